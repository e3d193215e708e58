/** A text as a part of an address. Half a pictogram, which a text field that is full leaves behind, can't stand there. */
export const inAddress = (text: string) => encodeURIComponent(text.replace(/[\ud800-\udfff]/gu, '\ufffd'))
