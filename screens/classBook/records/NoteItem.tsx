import { StyleSheet, View } from 'react-native'

import { AttendanceButton, iconsName, TextComponent, Touchable } from '../../../components'
import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { NOTE, type NoteModel } from '../../../database/tables/note'
import { global_delete, note_done } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { dateTextOf } from './remarks'

type Press = (note: NoteModel) => void

export interface NoteItemProps {
  note: NoteModel
  onPressStatus: Press
  onPressDelete: Press
  onPress: () => void
}

/** One note: done or not, when it was written and what it says. */
export function NoteItem({ note, onPressStatus, onPressDelete, onPress }: NoteItemProps) {
  const { Description, Date } = note
  const isDone = note.Status === NOTE.NOTE_STATUS.DONE
  return (
    <View style={styles.row}>
      <AttendanceButton
        type="grayCard"
        icon={isDone ? iconsName.done : iconsName.undone}
        iconColor={isDone ? colors.colorGreen_v4 : colors.colorRed}
        name={`${t(note_done)}، ${Description}`}
        onPress={() => onPressStatus(note)}
      />
      <AttendanceButton
        type="grayCard"
        icon={iconsName.removeIcon}
        name={`${t(global_delete)}، ${Description}`}
        onPress={() => onPressDelete(note)}
      />
      <Touchable onPress={onPress} style={styles.card}>
        <TextComponent type="date" isTranslate={false} style={styles.line}>
          {dateTextOf(Date)}
        </TextComponent>
        {!!Description && (
          <TextComponent
            color={colors.text_Black}
            isTranslate={false}
            numberOfLines={1}
            ellipsizeMode="tail"
            style={styles.line}
          >
            {Description}
          </TextComponent>
        )}
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  card: {
    flex: 1,
    minWidth: 0,
    minHeight: 56,
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
    backgroundColor: colors.colorWhite,
  },
  line: { textAlign: 'right' },
})
