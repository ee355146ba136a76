import type { ServerResponse } from 'node:http'
import { samplePages } from './registry'

const escape = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

/** A tap signs in with the row's account first, as the sign-in page would. */
const script = `document.onclick = async (event) => {
  const link = event.target.closest('a')
  if (!link) return
  event.preventDefault()
  localStorage.removeItem('loginInfo')
  if (link.dataset.account) {
    const answer = await fetch('/api/login?pwd=demo123&platform=2001&tname=' + link.dataset.account)
    localStorage.loginInfo = JSON.stringify((await answer.json()).data)
  }
  location = link.href
}`

/** `/demo/pages`: a link to every page of the app, also to those that no other page leads to. */
export function servePageList(response: ServerResponse) {
  const rows = samplePages.map(({ domain, address, account = 'owner', text }, index) => {
    const heading = domain === samplePages[index - 1]?.domain ? '' : `<h2>${domain}</h2>`
    const link = `<a href="/${escape(address)}" data-account="${account}">${escape(address)}</a>`
    return `${heading}<p>${link}<br><small>${account || 'signed out'} · ${escape(text)}</small>`
  })
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' })
  response.end(`<!doctype html><meta name="viewport" content="width=device-width"><title>Pages</title>
<body style="font:15px/1.4 system-ui;overflow-wrap:anywhere">${rows.join('\n')}<script>${script}</script>`)
}
