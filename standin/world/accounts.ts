/** Every phone number gets this code. */
export const confirmationCode = '1234'

/** The people who can sign in; tests know them by these names. */
export const teachers = {
  /** Two schools: an ordinary one and her own. */
  maryam: { userID: 200_000_001, cellphone: '09121234567', FirstName: 'مریم', LastName: 'رضایی', picture: 1 },
  /** Another ordinary school, without the right to albums, and his own school, with it. */
  omid: { userID: 200_000_002, cellphone: '09351234567', FirstName: 'امید', LastName: 'کاظمی', picture: 2 },
  /** A colleague of Maryam's who signs in by e-mail. */
  sara: {
    userID: 200_000_003,
    email: 'sara.ahmadi@example.com',
    password: 'Gol&Bahar+1405#',
    FirstName: 'سارا',
    LastName: 'احمدی',
    picture: 3,
  },
} as const

/** A number that nobody has registered. */
export const freeCellphone = '09190000000'

export const schools = {
  ordinary: { schoolID: 101, semesterID: 1101 },
  maryamsOwn: { schoolID: 102, semesterID: 1102 },
  withoutAlbums: { schoolID: 103, semesterID: 1103 },
  omidsOwn: { schoolID: 104, semesterID: 1104 },
} as const
