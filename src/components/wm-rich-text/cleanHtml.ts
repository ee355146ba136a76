import createPurifier from 'dompurify'

const purifier = createPurifier(window)

/** Links leave the app in a tab of their own. */
purifier.addHook('afterSanitizeAttributes', (node) => {
  if (node.tagName !== 'A') return
  node.setAttribute('target', '_blank')
  node.setAttribute('rel', 'noopener noreferrer')
})

/** Text from the backend without scripts, event attributes, unsafe links or fields to type in. */
export const cleanHtml = (html: string) =>
  purifier.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'textarea', 'select', 'button'],
    RETURN_DOM_FRAGMENT: true,
  })
