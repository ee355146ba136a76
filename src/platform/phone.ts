/** Opens the phone's dialler. A text with anything but a number in it, such as a masked one, is not dialled. */
export function makePhoneCall(text: string | number) {
  const number = String(text).replace(/[\s()]/g, '')
  if (/^\+?[\d-]+$/.test(number)) location.href = `tel:${number}`
}
