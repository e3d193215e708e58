import type { SessionTabProps } from '../session'

export const AttendanceTab = (_props: SessionTabProps) => null
