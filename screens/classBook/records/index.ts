export const recordScreens = {}
