/*
 * Shows the notes about a student or a class, with the field for writing at the top of the same
 * list. The hook useNotes holds the text, the notes and the actions; this page only connects them
 * to the field, the save row and the items. Pressing a note loads it into the field for editing.
 * Head picks its form by pageType and adds the count of done notes.
 */
import { useCallback, useRef, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { CustomizeInput, Header, LoadingView, loadingStatus, Page, TitleRow, UserInfo } from '../../../components'
import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { NOTE, type NoteModel } from '../../../database/tables/note'
import { useParams } from '../../../navigation/navigation'
import { Class } from '../../../stores/class'
import { useRows } from '../../../stores/useRows'
import {
  disciplinary_enterText,
  note_done,
  note_edit,
  note_noData,
  note_noteClass,
  note_previousNotes,
  note_submit,
  note_text,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { Figure } from '../Figure'
import { SaveRow } from '../SaveRow'
import { StudentHead } from '../../common/students/StudentHead'
import { useLeave } from '../../common/useLeave'
import { needsOf, useNothing } from '../../common/useNeeds'
import { NoteItem } from './NoteItem'
import { useNotes } from './useNotes'

/** The notes about one student or one class, the newest first, below the field for the next one. */
export function StudentOrClassNotes() {
  const { isAccess, onGoBack } = useParams(screensKey.StudentOrClassNotes)
  const notes = useNotes()
  const { summary, semesterID } = notes
  const nothing = useNothing(needsOf(semesterID, ['Note']), note_noData)
  // Kept from the first render: a page that opens without notes puts the cursor in the field, and
  // notes added or deleted later do not change that.
  const [isFirstNote] = useState(!summary)
  const list = useRef<FlatList<NoteModel>>(null)
  const leave = useLeave(onGoBack)
  // The list header is passed as an element, since a component defined inline would be a new type
  // at each render and remount the field, losing its focus. Taps are persisted when handled, so a
  // press on the save row works at once while the keyboard is open.
  return (
    <Page>
      <Header type="Header" hideShadow onPressBackIcon={leave} />
      <Head doneCount={summary?.DoneCount} />
      <FlatList
        ref={list}
        data={summary?.NoteList}
        keyExtractor={({ ClientNoteID }) => String(ClientNoteID)}
        renderItem={({ item }) => (
          <NoteItem
            note={item}
            onPressStatus={notes.onPressStatus}
            onPressDelete={notes.onPressDelete}
            onPress={() => {
              notes.onPressEdit(item)
              // The field scrolls with the list, so after a press far down it would be out of
              // sight.
              list.current?.scrollToOffset({ offset: 0 }) // Its text stands in the field.
            }}
          />
        )}
        ListHeaderComponent={
          <View style={styles.writing}>
            {isAccess && (
              <CustomizeInput
                name={t(note_text)}
                placeholder={disciplinary_enterText}
                value={notes.text}
                onChangeText={notes.setText}
                autoFocus={isFirstNote}
                multiline
                textAlign="right"
                textStyle={styles.field}
              />
            )}
            {isAccess && notes.isDue && (
              <SaveRow
                saveText={notes.isEditing ? note_edit : note_submit}
                onPressSave={notes.save}
                onPressCancel={notes.cancel}
              />
            )}
            {summary && <TitleRow title={note_previousNotes} />}
          </View>
        }
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.normal} message={nothing} />}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
      />
    </Page>
  )
}

/** Whom the notes are about, and how many of them are done. */
function Head({ doneCount }: { doneCount?: number }) {
  // Kept whole, so that testing pageType tells TypeScript whether classModel or student is there.
  const params = useParams(screensKey.StudentOrClassNotes)
  // Worked out before the branch below, because the hooks must run in the same order for both
  // kinds of page. For a student it is undefined.
  const classID = params.pageType === NOTE.NOTE_TYPE.CLASS ? params.classModel.ClassID : undefined
  const className = useRows(
    ['Class'],
    useCallback(() => Class.GetByClassID(classID)?.Name, [classID]),
  )
  // Compared with undefined, so a count of 0 is still shown. Without a summary this is false,
  // which React draws as nothing.
  const done = doneCount !== undefined && (
    <Figure label={note_done} value={doneCount} color={colors.text_green} style={styles.done} />
  )
  if (params.pageType === NOTE.NOTE_TYPE.CLASS) {
    return (
      <UserInfo
        type="headerWithoutImage"
        firstText={className && `${t(note_noteClass).trim()} ${className}`}
        style={styles.head}
      >
        {done}
      </UserInfo>
    )
  }
  return (
    <StudentHead student={params.student} style={styles.head}>
      {done}
    </StudentHead>
  )
}

const styles = StyleSheet.create({
  head: { paddingBottom: space.m, backgroundColor: colors.colorWhite },
  done: {
    minWidth: 80,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
    backgroundColor: colors.colorBackgroundMedium,
  },
  list: { flexGrow: 1, gap: space.s, padding: space.m, paddingBottom: space.xxl },
  writing: { gap: space.s },
  field: { fontSize: 14 },
})
