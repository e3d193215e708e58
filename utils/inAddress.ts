/** A text as a part of an address. Half a pictogram, which a text field that is full leaves behind, can't stand there. */
export const inAddress = (text: string) => encodeURIComponent(text.replace(/[\ud800-\udfff]/gu, '\ufffd'))

/** The text that such a part stands for. What can't be one, such as "100%", stays as it is. */
export function fromAddress(part: string) {
  try {
    return decodeURIComponent(part)
  } catch {
    return part
  }
}
