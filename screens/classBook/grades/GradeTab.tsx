import type { SessionTabProps } from '../session'

export const GradeTab = (_props: SessionTabProps) => null
