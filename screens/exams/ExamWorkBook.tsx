/*
 * Lets the user pick a report card, then a part of it, then a column, and move the grades of one
 * exam there. What has been chosen, loaded or refused is held by useReportCard; the screen only
 * draws it and passes presses on. Each picker appears once the choice before it is made, and the
 * move button needs a column. The pickers share a local row that opens its own list sheet.
 */
import { useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import {
  Button,
  Card,
  DropDownWithLabelRow,
  Header,
  Icon,
  iconsName,
  Page,
  Spinner,
  TextComponent,
} from '../../components'
import { ListModal, type SheetHandle } from '../../components/modals'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { useParams } from '../../navigation/navigation'
import { Class } from '../../stores/class'
import { Course } from '../../stores/course'
import type { TextKey } from '../../texts/fa'
import {
  exam_add_hint_dropDown,
  exam_work_book,
  examWorkBook_Choose,
  examWorkBook_Column,
  examWorkBook_Description,
  examWorkBook_MoveButton,
  examWorkBook_MoveFrom,
  examWorkBook_MoveTo,
  examWorkBook_Section,
  examWorkBookAccess,
  examWorkBookEmpty,
  global_retry,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetShamsDate8 } from '../../utils/dates'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { RunButton } from '../common/RunButton'
import { useReportCard } from './useReportCard'

interface PickerProps<Item> {
  label: TextKey
  /**
   * May be missing or empty, for instance before the list has been loaded. The row is drawn all
   * the same, but pressing it then opens nothing.
   */
  list?: readonly Item[]
  /**
   * Key of the field whose text stands for an item, both in the row and in the sheet.
   */
  name: keyof Item
  /**
   * Must be the same object as the one in list, since the sheet marks the current item by
   * identity. An equal copy would show its name in the row but have no mark in the sheet.
   */
  chosen?: Item
  onPress: (item: Item) => void
}

/** A row that opens its own sheet. */
function Picker<Item extends object>({ label, list = [], name, chosen, onPress }: PickerProps<Item>) {
  // Every picker has a ref of its own, so pressing one row can't open the sheet of another.
  const sheet = useRef<SheetHandle>(null)
  return (
    <>
      <DropDownWithLabelRow
        label={label}
        isTranslateValue={false}
        hint={chosen ? String(chosen[name]) : t(exam_add_hint_dropDown)}
        onPress={() => list.length > 0 && sheet.current?.open()}
        style={styles.picker}
      />
      <ListModal
        setRef={sheet}
        title={label}
        list={list}
        name={name}
        isCurrent={(item) => item === chosen}
        onPress={(item) => {
          // The sheet is told to close before the choice is passed on, as that choice can bring up
          // the next picker or start other work on the screen.
          sheet.current?.close()
          onPress(item)
        }}
      />
    </>
  )
}

/**
 * Takes a text key and not finished words. The message of a failure is already finished, so it is
 * drawn below with isTranslate off instead of through this component.
 */
const Warning = ({ children }: { children: TextKey }) => (
  <TextComponent type="description_large" color={colors.text_red} style={styles.warning}>
    {children}
  </TextComponent>
)

/** Moves the grades of an exam into the school's report card. */
export function ExamWorkBook() {
  const { examObject, classID } = useParams(screensKey.ExamWorkBook)
  // The rest, card, holds the lists, the access right and the actions. These are the steps of one
  // flow: chooseWorkBook, choosePart, chooseColumn, then move.
  const { choice, failure, isBusy, ...card } = useReportCard(examObject, classID)
  // Either record can be missing, and flatMap then drops it along with its separator. A course
  // "Algebra" and a class "7A" read "Algebra - 7A"; without the class only "Algebra" is left.
  const source = [Course.GetByCourseID(examObject.FK_CourseID), Class.GetByClassID(classID)]
  // The back key of the device takes the same way out as the icon in the header, so whatever close
  // does applies to both.
  useHardwareBack(card.close)

  // While work is going on, the spinner shows only until a column is chosen; from then on the
  // button shows it by isLoading. The text about an empty list needs a length of exactly 0, so a
  // list that is still undefined doesn't bring it up. A failure offers the retry button only if
  // its isRetry is set.
  return (
    <Page>
      <Header type="Header" onPressBackIcon={card.close}>
        {exam_work_book}
      </Header>
      <ScrollView contentContainerStyle={styles.content}>
        <Card style={styles.banner}>
          <Icon name={iconsName.workBookBanner} width={112} height={56} />
          <TextComponent type="description_large" color={colors.text_Black} style={styles.description}>
            {examWorkBook_Description}
          </TextComponent>
        </Card>

        <TextComponent type="label" style={styles.title}>
          {examWorkBook_MoveFrom}
        </TextComponent>
        <Card style={styles.exam}>
          <TextComponent type="label" color={colors.text_Black} isTranslate={false} style={styles.name}>
            {`${examObject.Name ?? ''} ( ${source.flatMap((record) => record?.Name ?? []).join(' - ')} )`}
          </TextComponent>
          <TextComponent type="date" isTranslate={false}>
            {GetShamsDate8(examObject.StartDate)}
          </TextComponent>
        </Card>

        <TextComponent type="label" style={styles.title}>
          {examWorkBook_MoveTo}
        </TextComponent>
        <Card style={styles.card}>
          {!card.isAccess && (
            <>
              <Icon name={iconsName.warning} width={48} height={48} fill={colors.colorRed} style={styles.sign} />
              <Warning>{examWorkBookAccess}</Warning>
            </>
          )}
          {card.isAccess && (
            <Picker
              label={examWorkBook_Choose}
              list={card.workBooks}
              name="Text"
              chosen={choice.workBook}
              onPress={card.chooseWorkBook}
            />
          )}
          {choice.workBook && (
            <Picker
              label={examWorkBook_Section}
              list={card.parts}
              name="Title"
              chosen={choice.part}
              onPress={card.choosePart}
            />
          )}
          {choice.part && (
            <Picker
              label={examWorkBook_Column}
              list={choice.part.Coulmns}
              name="Title"
              chosen={choice.column}
              onPress={card.chooseColumn}
            />
          )}
          {card.workBooks?.length === 0 && <Warning>{examWorkBookEmpty}</Warning>}
          {isBusy && !choice.column && <Spinner />}
          {failure && (
            <View aria-live="polite" style={styles.failure}>
              <TextComponent
                type="description_large"
                color={colors.text_red}
                isTranslate={false}
                style={styles.warning}
              >
                {failure.message}
              </TextComponent>
              {failure.isRetry && (
                <RunButton type="transparent_boldText_withBorder" icon={iconsName.retry} onPress={card.retry}>
                  {global_retry}
                </RunButton>
              )}
            </View>
          )}
        </Card>
        {choice.column && (
          <Button type="submitOrSave" isLoading={isBusy} onPress={card.move}>
            {examWorkBook_MoveButton}
          </Button>
        )}
      </ScrollView>
    </Page>
  )
}

/**
 * Rows run in row-reverse and texts align to the right, so the banner's icon and the exam's name
 * stand at the right edge.
 */
const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.m, paddingBottom: space.xl },
  banner: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.m, padding: space.m },
  description: { flex: 1, textAlign: 'right' },
  title: { textAlign: 'right', paddingHorizontal: space.xs },
  exam: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.m, padding: space.l },
  name: { flex: 1, textAlign: 'right' },
  card: { gap: space.m, padding: space.m },
  picker: { paddingTop: 0 },
  sign: { alignSelf: 'center' },
  warning: { textAlign: 'center' },
  failure: { gap: space.m },
})
