export const gradeScreens = {}
