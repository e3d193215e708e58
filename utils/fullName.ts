export interface Named {
  readonly FirstName?: string | null
  readonly LastName?: string | null
}

/** Somebody's name in one line, whatever is known of it. */
export const fullName = ({ FirstName, LastName }: Named) => [FirstName, LastName].filter(Boolean).join(' ')

/** Whether neither part of a name is missing or blank. */
export const isWholeName = ({ FirstName, LastName }: Named) => Boolean(FirstName?.trim() && LastName?.trim())
