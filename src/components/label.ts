/** A row sets its label apart from its value by itself, so a closing colon is not drawn. */
export const withoutColon = (label?: string | null) => (label ?? '').replace(/\s*[:：]\s*$/, '')
