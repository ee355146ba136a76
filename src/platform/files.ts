/** Picked and generated files are passed around as temporary paths. This maps each path to its file. */
const files = new Map<string, File>()

export function keepFile(file: File) {
  const path = URL.createObjectURL(file)
  files.set(path, file)
  return path
}

export async function fileAt(path: string): Promise<File> {
  const kept = files.get(path)
  if (kept) return kept
  const answer = await fetch(path)
  if (!answer.ok) throw new Error(`no file at ${path.split('?')[0]}`)
  const blob = await answer.blob()
  return new File([blob], path.split('/').pop() || 'file', { type: blob.type })
}

/** Saves the file to the browser's downloads. */
export async function saveFile(path: string) {
  const file = await fileAt(path)
  const link = document.createElement('a')
  link.href = isTemporary(path) ? path : keepFile(file)
  link.download = file.name
  link.click()
}

export const isTemporary = (path: string) => /^(blob|data):/.test(path)
