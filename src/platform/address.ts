/** The query of a page. The runtime has decoded its values: pages never decode. */
export type Query = Record<string, string>

export interface PageAddress {
  /** Path without a leading slash. */
  route: string
  query: Query
}

/** Decodes the query in `url` once and adds `params`, which may hold any character; missing ones are left out. */
export function parseAddress(url: string, params: object = {}): PageAddress {
  const [path = '', ...rest] = url.split('?')
  const query: Query = Object.fromEntries(new URLSearchParams(rest.join('?')))
  for (const [key, value] of Object.entries(params))
    if (value !== undefined && value !== null) query[key] = String(value)
  return { route: path.replace(/^\/+/, ''), query }
}

/** The address as the browser shows it. */
export function formatAddress({ route, query }: PageAddress) {
  const search = new URLSearchParams(query).toString()
  return `/${route}${search && `?${search}`}`
}
