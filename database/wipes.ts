import type { Filter } from './filter'
import { tableNames, tables, type TableName } from './tables'
import { anyTable, clearMarks, tableOf, write } from './transactions'

interface WipeOptions {
  /** Rows that the server lacks stay, unless the teacher has agreed to lose them. */
  readonly unsentToo?: boolean
  readonly filter?: Filter
}

/** Empties tables, so that the next download brings everything again. */
export const wipe = (names: readonly TableName[], { unsentToo = false, filter }: WipeOptions = {}) =>
  write(() => {
    for (const name of names) {
      const table = anyTable(name)
      const rows = filter ? table.select(filter) : table.all()
      table.remove(unsentToo ? rows : rows.filter(({ IsSync }) => IsSync !== false))
      clearMarks(name)
    }
  })

/** What goes with the session; settings, guides and channels outlive it. Unsent chat messages are among it, too. */
export const contents = tableNames.filter((name) => name !== 'User' && !('outlivesSession' in tables[name]))

type Unsent = Pick<WipeOptions, 'unsentToo'>

export const DeleteTable = (name: TableName, options?: Unsent) => wipe([name], options)

/** The end of a session. Channels stay without their dates, so that the next session joins their topics again. */
export const DeleteAllTable = (options?: Unsent) =>
  write(() => {
    wipe([...contents, 'User'], options)
    const channels = tableOf('UserChannel')
    for (const { ChannelId } of channels.all()) channels.put({ ChannelId, UpdateDate: null })
  })

export const DeleteAllTableExpectUser = (options?: Unsent) => wipe(contents, options)
export const DeleteAllExamTables = (options?: Unsent) => wipe(['Exam', 'ExamClass', 'ExamType'], options)
export const DeleteCapabilityTable = () => wipe(['Capability'])
export const DeleteAllCourseTables = () => wipe(['ClassCourse'])

export const DeleteAllAssignment_ClassCourse_Exam = (options?: Unsent) =>
  wipe(['Exam', 'ExamClass', 'ExamType', 'ClassCourse', 'Assignment'], options)

/** Without the teacher's word there is nothing to delete: unsent records are all that this concerns. */
export const DeleteNotSyncedAssignments_Attachments = (options?: Unsent) =>
  wipe(['Assignment', 'AssignmentClass', 'AssignmentStudent', 'AssignmentAttachment', 'Attachment'], {
    ...options,
    filter: { IsSync: false },
  })

export const DeleteRelationalTables = (options?: Unsent) =>
  wipe(
    [
      'NewsClass',
      'GalleryImage',
      'GalleryClass',
      'AssignmentClass',
      'AssignmentStudent',
      'AssignmentAttachment',
      'Attachment',
      'ExamClass',
      'ClassCourse',
    ],
    options,
  )
