/** Screen readers of phones speak the phone's own language. */
export const tellPageLanguage = (_code: string) => {}
