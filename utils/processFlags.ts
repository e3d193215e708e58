/** Flags of this run that no stored state knows: each start of the process begins with these values. */
export const processFlags = {
  /** The start-up has ended once in this run; without it the start-up screens show whatever was stored. */
  splashLoadFinish: false,
  /** The demo school of the iOS store build is on view; undefined until the start-up has decided. */
  isEnglishSchoolForIOS: undefined as boolean | undefined,
  /** An upgrade or a change of semester asks the home screen for a full download. */
  callSyncDataFromSplash: false,
  /** Somebody has just signed in: the home screen greets them once. */
  showWelcome: false,
  /** Whether the public school is the right one is asked once in a run, and not after a school was chosen. */
  showedErrorHasMainSchool: false,
  /** The hint to the end of attendance: gone once closed, back with the next choice of a class or bell. */
  showAttendanceGuid: true,
  /** The hidden way out of the demo school was taken. */
  isForSecretLogin: false,
  /** A chat lets its attach button be pressed again once the box that it opened has answered or closed. */
  messageDetail: { canClickAction: true },
  /** The conversation whose arrivals the teacher has seen while its chat was open: its row shows no badge. */
  MessengerIDForDontShowUnreadMessage: undefined as number | undefined,
}
