/** The version that people read. Start-up compares such names as decimal numbers: 3.8 is above 3.46. */
export const appVersionName = '4.00'

/** The number that requests carry and that updates are compared by. */
export const appBuildNumber = 400
