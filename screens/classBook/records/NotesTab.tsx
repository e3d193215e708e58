import type { SessionTabProps } from '../session'

export const NotesTab = (_props: SessionTabProps) => null
