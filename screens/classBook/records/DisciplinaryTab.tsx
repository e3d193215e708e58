import type { SessionTabProps } from '../session'

export const DisciplinaryTab = (_props: SessionTabProps) => null
