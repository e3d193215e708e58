export interface Named {
  readonly FirstName?: string | null
  readonly LastName?: string | null
}

/** Somebody's name in one line, whatever is known of it. */
export const fullName = ({ FirstName, LastName }: Named) => [FirstName, LastName].filter(Boolean).join(' ')
