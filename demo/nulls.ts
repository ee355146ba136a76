/** For `JSON.stringify`: null for each empty text and list, as the backend may also send them. */
export const withNull = (_key: string, value: unknown) =>
  value === '' || (Array.isArray(value) && !value.length) ? null : value
