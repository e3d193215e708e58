import * as keys from '../../texts/keys'
import type { TextKey } from '../../texts/fa'
import { createChannel } from '../../utils/channel'
import type { Session } from '../session'

/** The states of a row in a progress list; the last three are those of rows that wait for a run. */
export const state = {
  loading: 'loading',
  success: 'success',
  failed: 'failed',
  send: 'send',
  normal: 'normal',
  receive: 'receive',
} as const

export type State = (typeof state)[keyof typeof state]

/** What a run tells about one of its steps. A list keeps one row per `DataTypeID`, which takes the later states. */
export interface DataType {
  /** The kind of data, or the device id of a file. */
  DataTypeID: number
  State: State
  /** A text key, or the name of a file. */
  Name: string
  /** How much of the whole run is done, from 0 to 1; exactly 1 ends it. */
  Progress: number
  /** Only on rows of files. */
  ExtensionType?: number
  /** A finished text: why the step failed, or what the service said. */
  Message?: string
}

/** How much of one file has been sent. */
export interface UploadProgress {
  /** Whole percent. */
  Progress: number
  /** "File 2 of 3", where several are sent. */
  Message: string
}

/** What a run has told up to now, as its list shows it. */
export interface Progress {
  readonly rows: readonly DataType[]
  /** From 0 to 1; exactly 1 once the run has ended. */
  readonly progress: number
  /** Whose run it is; nothing once it has ended. */
  readonly session?: Session
}

const nothing: Progress = { rows: [], progress: 0 }

export const isUnderWay = ({ session }: Progress) => session?.isEnded === false

/** A known row only changes its state and message; the first record of a kind appends one. */
const withRecord = (rows: readonly DataType[], record: DataType) =>
  rows.some(({ DataTypeID }) => DataTypeID === record.DataTypeID)
    ? rows.map((row) =>
        row.DataTypeID === record.DataTypeID ? { ...row, State: record.State, Message: record.Message } : row,
      )
    : [...rows, record]

/**
 * Keeps what a run tells while it is under way, so that a screen that opens later shows it. How it has ended is for the
 * screens that saw it: once the last of them has closed, nothing of the run is kept.
 */
export function createProgressListener() {
  const changes = createChannel()
  let now = nothing
  let screens = 0
  const change = (next: Progress) => {
    now = next
    changes.send()
  }
  const forget = () => {
    if (!isUnderWay(now)) change(nothing)
  }
  return {
    now: () => now,
    subscribe(onChange: () => void) {
      const stop = changes.listen(onChange)
      screens++
      return () => {
        stop()
        if (--screens === 0) forget()
      }
    },
    /** A new run starts with an empty list. What this gives back ends it. */
    begin(session: Session) {
      change({ ...nothing, session })
      return () => {
        if (now.session !== session) return
        change({ ...now, progress: 1, session: undefined })
        if (screens === 0 || session.isEnded) forget()
      }
    },
    tell: (record: DataType) => change({ ...now, rows: withRecord(now.rows, record), progress: record.Progress }),
    /** The list goes back to what waits; a run under way stays on view. */
    forget,
  }
}

export type ProgressListener = ReturnType<typeof createProgressListener>

// From the runs to the screens

/** The full download. */
export const GetProgressListener = createProgressListener()
/** The upload, and the download that follows it. */
export const SyncDataListener = createProgressListener()
/** Files that are sent one by one, each with a row of its own. */
export const SyncAttachmentListener = createProgressListener()
/** Files have been sent: what still waits is to be listed anew. */
export const RefreshDataListener = createChannel()
/** The same for the list of files, after everything was sent. */
export const RefreshAttachmentListener = createChannel()
export const UploadProgressListener = createChannel<UploadProgress>()

/** What a step moves: the id and the label of its row. */
export interface DataKind {
  DataTypeID: number
  Name: TextKey
}

const kind = (DataTypeID: number, Name: TextKey): DataKind => ({ DataTypeID, Name })

export const DataType_School = kind(1, keys.syncDialog_getSchools)
export const DataType_Class = kind(2, keys.syncDialog_getSchoolClass)
export const DataType_Course = kind(3, keys.syncDialog_getCourse)
export const DataType_Student = kind(4, keys.syncDialog_getStudents)
export const DataType_Capability = kind(5, keys.syncDialog_getCapability)
export const DataType_GetCategory = kind(6, keys.syncDialog_getCategory)
export const DataType_GetExamType = kind(7, keys.syncDialog_getExamType)
export const DataType_GetExam = kind(8, keys.syncDialog_getExam)
export const DataType_GetGrade = kind(9, keys.syncDialog_getGrade)
export const DataType_GetAttendance = kind(10, keys.syncDialog_getAttendance)
export const DataType_GetDisciplinary = kind(11, keys.syncDialog_getDisciplinary)
export const DataType_GetAttachment = kind(12, keys.syncDialog_getAttachment)
export const DataType_GetAssignment = kind(13, keys.syncDialog_getAssignment)
export const DataType_Post_Exam = kind(14, keys.syncDialog_PostExam)
export const DataType_Post_Grade = kind(15, keys.syncDialog_PostGrade)
export const DataType_Post_Disciplinary = kind(16, keys.syncDialog_PostDisciplinaries)
export const DataType_Post_Assignment = kind(17, keys.syncDialog_PostAssignment)
export const DataType_Post_Attachment = kind(18, keys.syncDialog_PostAttachment)
export const DataType_Post_Attendance = kind(19, keys.syncDialog_PostAttendance)
export const DataType_GetNote = kind(20, keys.syncDialog_getNote)
export const DataType_Post_Note = kind(21, keys.syncDialog_PostNote)
export const DataType_SchoolAppearance = kind(22, keys.syncDialog_getSchoolAppearance)
export const DataType_SchoolBell = kind(23, keys.syncDialog_getSchoolBell)

/** To two decimals. Shares of a run add up to a hair less or more than 1, which must still read as 1. */
const rounded = (progress: number) => Math.round(progress * 100 + 1e-9) / 100

export const callListener = (listener: ProgressListener, record: DataType) =>
  listener.tell({ ...record, Progress: rounded(record.Progress) })
