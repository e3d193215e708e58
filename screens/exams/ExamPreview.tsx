/*
 * Lists the exams of the current class with a search and a button for a new one, or offers the
 * classes while none is chosen. The current class in the store decides which of the two is
 * rendered. The list reads its rows from the local database, while two hooks take care of what
 * this semester needs from the exam tables. Search text lives in the list and goes into the query
 * itself.
 */
import { useCallback, useEffect, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { Button, Header, iconsName, LoadingView, loadingStatus, Page, SearchInput } from '../../components'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { navigate, useIsCovered, useParams } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import type { ClassEntry } from '../../stores/class'
import { Exam } from '../../stores/exam'
import { useRows } from '../../stores/useRows'
import {
  exam_submit_new_exam,
  examPreview_empty,
  examPreview_label,
  examPreview_search,
  examPreview_search_hint,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { ClassChooser } from '../common/ClassChooser'
import { chooseClass } from '../common/lesson'
import { isAllowedOrTell } from '../common/rights'
import { useLeave } from '../common/useLeave'
import { needsOf, useChangesOfOthers, useNeeds } from '../common/useNeeds'
import { useNothingYet } from '../common/useNothingYet'
import { ExamPreviewItem } from './ExamPreviewItem'
import { LeftSheets } from './LeftSheets'

/**
 * The tables whose records are asked for by semester. The query below also watches exam types,
 * courses and students, which are not part of these needs.
 */
const examTables = ['Exam', 'ExamClass', 'Grade'] as const

/** The exams of a class. Everything about an exam starts from here. */
export function ExamPreview() {
  const params = useParams(screensKey.ExamPreview)
  // Other screens return to this one without parameters; whoever opened it still waits.
  const [{ onGoBack }] = useState(params)
  const { currentClass, currentSchool } = useAppState((state) => state.userData)
  // A missing class and a ClassID of 0 both lead to the chooser, so ExamList is never rendered
  // with the fallback 0.
  const isClassOpen = !currentClass?.ClassID

  const onPressBack = useLeave(onGoBack)

  function onPressClass(chosen: ClassEntry) {
    // The class is set before the opener is told, so that its callback runs after the choice.
    chooseClass(chosen)
    onGoBack?.()
  }
  // The title carries the school's name while a class is being chosen, and the class's name
  // afterwards.
  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={onPressBack}>
        {`${t(examPreview_label).trim()} ${(isClassOpen ? currentSchool : currentClass)?.Name ?? ''}`}
      </Header>
      <LeftSheets />
      {isClassOpen ? <ClassChooser onPress={onPressClass} /> : <ExamList classID={currentClass?.ClassID ?? 0} />}
    </Page>
  )
}

/**
 * A component of its own, so that its hooks start only once there is a class.
 */
function ExamList({ classID }: { classID: number }) {
  const semesterID = useAppState((state) => state.userData.currentSemesterID)
  // One value serves both hooks, so they cover the same tables and semester.
  const needs = needsOf(semesterID, examTables)
  useNeeds(needs)
  useChangesOfOthers(needs)
  const [searchExam, setSearchExam] = useState('')
  // Each change of class or search text makes a new callback and thereby a new query; the result
  // isn't filtered again here.
  const examList = useRows(
    ['Exam', 'ExamClass', 'ExamType', 'Course', 'Grade', 'Student'],
    useCallback(() => Exam.GetBySearchAndClassID(classID, searchExam), [classID, searchExam]),
  )
  // Where a school or a class is lacking, this sentence takes precedence over the one about having
  // no exams.
  const nothingYet = useNothingYet()

  function onPressNewExam() {
    if (!isAllowedOrTell(menu_types.SUBMIT_EXAM)) return
    // No page type and no exam are passed, unlike when the card of an exam opens the editor.
    navigate(screensKey.ExamAddOrEdit, {})
  }
  return (
    <FlatList
      data={examList}
      keyExtractor={({ ClientExamID }) => String(ClientExamID)}
      renderItem={({ item }) => <ExamPreviewItem item={item} classID={classID} />}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={
        <View style={styles.head}>
          <Button type="submitOrSave" icon={iconsName.add} onPress={onPressNewExam}>
            {exam_submit_new_exam}
          </Button>
          <ExamSearch value={searchExam} onChangeText={setSearchExam} />
        </View>
      }
      ListEmptyComponent={
        <LoadingView status={loadingStatus.NO_DATA.normal} message={nothingYet ?? examPreview_empty} />
      }
      contentContainerStyle={styles.list}
    />
  )
}

interface ExamSearchProps {
  value: string
  onChangeText: (text: string) => void
}

/** Whoever comes back from another screen finds all exams again, also the one just planned. */
function ExamSearch({ value, onChangeText }: ExamSearchProps) {
  const isCovered = useIsCovered()
  // The text is emptied as the screen gets covered, not on the return, so the full list is already
  // there. onChangeText has to be stable, as a state setter is; otherwise the effect would run at
  // every render.
  useEffect(() => {
    if (isCovered) onChangeText('')
  }, [isCovered, onChangeText])
  return (
    <SearchInput
      name={t(examPreview_search)}
      placeholder={examPreview_search_hint}
      value={value}
      onChangeText={onChangeText}
    />
  )
}

/**
 * flexGrow lets the content fill the height even when there are no exams, which gives the message
 * for the empty list its room.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: space.m, padding: space.m, paddingBottom: space.xl },
  head: { gap: space.m },
})
