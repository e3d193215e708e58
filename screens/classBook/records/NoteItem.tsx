/*
 * Draws one note as a RecordItem card with a delete button and a done button beside it. It keeps
 * no state and stores nothing: the two buttons hand the whole note to the caller's handlers, and
 * the card itself only reports the press.
 */
import { AttendanceButton, iconsName } from '../../../components'
import { colors } from '../../../config/colors'
import { NOTE, type NoteModel } from '../../../database/tables/note'
import { global_delete, note_done } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { RecordItem } from './RecordItem'
import { dateTextOf } from './remarks'

type Press = (note: NoteModel) => void

interface NoteItemProps {
  note: NoteModel
  /**
   * Gets the note as it is shown, thus still with its old status.
   */
  onPressStatus: Press
  onPressDelete: Press
  onPress: () => void
}

/** One note: done or not, when it was written and what it says. */
export function NoteItem({ note, onPressStatus, onPressDelete, onPress }: NoteItemProps) {
  const { Description, Date } = note
  // Every status but DONE, a missing one included, is shown as undone.
  const isDone = note.Status === NOTE.NOTE_STATUS.DONE
  return (
    <RecordItem dateText={dateTextOf(Date)} text={Description} onPress={onPress}>
      <AttendanceButton
        type="grayCard"
        icon={iconsName.removeIcon}
        name={`${t(global_delete)}، ${Description ?? ''}`}
        onPress={() => onPressDelete(note)}
      />
      <AttendanceButton
        type="grayCard"
        icon={isDone ? iconsName.done : iconsName.undone}
        iconColor={isDone ? colors.colorGreen_v4 : colors.colorRed}
        isChecked={isDone}
        name={`${t(note_done)}، ${Description ?? ''}`}
        style={{ width: 72 }}
        onPress={() => onPressStatus(note)}
      >
        {note_done}
      </AttendanceButton>
    </RecordItem>
  )
}
