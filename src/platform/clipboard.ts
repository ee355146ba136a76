import { showToast } from './notice'

/** Fallback for plain HTTP, where the Clipboard API is unavailable. */
function copyBySelection(text: string) {
  const area = document.createElement('textarea')
  area.value = text
  area.readOnly = true
  area.style.cssText = 'position:fixed;top:0;opacity:0'
  document.body.append(area)
  area.select()
  const isDone = document.execCommand('copy')
  area.remove()
  return isDone
}

async function write(text: string) {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copyBySelection(text)
  }
}

/** Copies the text and shows a toast with the result. A caller's own toast replaces it. */
export async function copyText(text: string) {
  const isDone = await write(text)
  showToast({ title: isDone ? '已复制' : '复制失败，请长按文字复制' })
  return isDone
}
