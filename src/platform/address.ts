/** The query of a page: raw texts, never decoded. */
export type Query = Record<string, string>

export interface PageAddress {
  /** Path without a leading slash. */
  route: string
  query: Query
}

export function parseQuery(text: string): Query {
  const query: Query = {}
  for (const pair of text.split('&')) {
    const cut = pair.indexOf('=')
    if (pair) query[cut < 0 ? pair : pair.slice(0, cut)] = cut < 0 ? '' : pair.slice(cut + 1)
  }
  return query
}

/** Values given as `params` may hold any character; missing ones are left out. */
export function parseAddress(url: string, params: object = {}): PageAddress {
  const [path = '', ...rest] = url.split('?')
  const query = parseQuery(rest.join('?'))
  for (const [key, value] of Object.entries(params))
    if (value !== undefined && value !== null) query[key] = String(value)
  return { route: path.replace(/^\/+/, ''), query }
}

/** The address as the browser shows it. */
export function formatAddress({ route, query }: PageAddress) {
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${value.replace(/&/g, '%26')}`)
  return encodeURI(`/${route}${pairs.length ? '?' + pairs.join('&') : ''}`).replace(/#/g, '%23')
}

/** Reads an address typed by hand or kept by the browser; what is reserved in a query stays as it is. */
export function readAddress(path: string): PageAddress {
  try {
    return parseAddress(decodeURI(path))
  } catch {
    return parseAddress(path)
  }
}
