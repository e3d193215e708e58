/*
 * The assignments of one course are listed here for the current class and semester, each card
 * leading to its details. The course comes with the route, the class and semester from the app
 * state. The screen asks for the semester's tables and draws what is stored. The button in the
 * list's head shows the date from which assignments are present and opens the dialog for fetching
 * others.
 */
import { memo, useCallback } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import {
  Header,
  Icon,
  iconsName,
  LoadingView,
  loadingStatus,
  Page,
  Tag,
  TextComponent,
  TitleRow,
  Touchable,
} from '../../components'
import { corner, shadow, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { SCREEN } from '../../config/sizes'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import { Assignment } from '../../stores/assignment'
import { useRows } from '../../stores/useRows'
import {
  assignment_deliveryTime,
  assignment_withAttachment,
  assignments,
  global_submit,
  homework_HomeWork_date_from,
  noData,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetShamsDate8 } from '../../utils/dates'
import { needsOf, useNeeds } from '../common/useNeeds'

/** An ordinary card with the space below it, and what stands above the first one. */
const [cardHeight, headHeight] = [138, 124]
/** What lies below the screen follows after the first drawing. */
const firstCards = Math.ceil((SCREEN.HEIGHT - headHeight) / cardHeight)

/**
 * Shared with the screen of courses, which watches the same tables for changes. A table added here
 * therefore affects both screens.
 */
export const assignmentTables = [
  'Assignment',
  'AssignmentAttachment',
  'AssignmentClass',
  'AssignmentStudent',
  'Attachment',
] as const

/**
 * Taken from the query's result, so the cards follow its columns and a renamed one shows up as a
 * type error.
 */
type ListedAssignment = ReturnType<typeof Assignment.GetAssignmentsOfClass>[number]

/** The assignments that a class or one of its students has in a course. Older ones are fetched on demand. */
export function AssignmentPreview() {
  const { item: course } = useParams(screensKey.AssignmentPreview)
  const close = useClose()
  const { currentClass, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const classID = currentClass?.ClassID ?? 0
  // What is needed depends on the semester alone; another course or class asks for the same
  // tables.
  useNeeds(needsOf(currentSemesterID, assignmentTables))
  // List and date are read together, so the date in the head belongs to the same state of the
  // tables as the cards. The date covers the whole semester, not just this course.
  const { assignmentList, firstDate } = useRows(
    ['Assignment', 'AssignmentAttachment', 'AssignmentClass', 'AssignmentStudent', 'Class', 'Student'],
    useCallback(
      () => ({
        assignmentList: Assignment.GetAssignmentsOfClass(currentSemesterID, course.CourseID, classID),
        firstDate: Assignment.GetFirstUpdateDate(currentSemesterID),
      }),
      [currentSemesterID, course.CourseID, classID],
    ),
  )
  // The first drawing covers one screen: at a height of 800, (800 - 124) / 138 is about 4.9,
  // rounded up to 5 cards. Further ones follow in batches of at most 4.
  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={close}>
        {course.Name}
      </Header>
      <FlatList
        data={assignmentList}
        keyExtractor={({ ClientAssignmentID }) => String(ClientAssignmentID)}
        renderItem={({ item }) => <AssignmentPreviewItem item={item} />}
        initialNumToRender={firstCards}
        maxToRenderPerBatch={4}
        ListHeaderComponent={
          <TitleRow
            title={assignments}
            isTranslateButtonText={false}
            buttonText={`${t(homework_HomeWork_date_from)} ${GetShamsDate8(firstDate)}`}
            onPress={() => navigate(screensKey.SyncWithDateLightBox, { dataNameList: ['Assignment'] })}
          />
        }
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.normal} message={noData} />}
        contentContainerStyle={styles.list}
      />
    </Page>
  )
}

/**
 * Because of memo, a card is drawn again only when its item is another object, not whenever the
 * screen is.
 */
const AssignmentPreviewItem = memo(function AssignmentPreviewItem({ item }: { item: ListedAssignment }) {
  // Content is turned into a boolean before it decides on its line: an empty text would otherwise
  // itself become a child of the card, and React Native accepts text only inside a text component.
  const { ClientAssignmentID, Title, Content, DueDate, IsDone, WithAttachment } = item
  return (
    <Touchable
      onPress={() => navigate(screensKey.AssignmentDetail, { assignmentID: ClientAssignmentID })}
      style={styles.card}
    >
      <View style={styles.line}>
        <TextComponent type="label" isTranslate={false} color={colors.text_Black} numberOfLines={2} style={styles.text}>
          {Title}
        </TextComponent>
        {IsDone && <Tag style={styles.done}>{t(global_submit)}</Tag>}
      </View>
      <TextComponent type="date" isTranslate={false} style={styles.end}>
        {`${t(assignment_deliveryTime)} ${GetShamsDate8(DueDate)}`}
      </TextComponent>
      {!!Content && (
        <TextComponent type="description" isTranslate={false} numberOfLines={2} ellipsizeMode="tail" style={styles.end}>
          {Content}
        </TextComponent>
      )}
      {WithAttachment && (
        <View style={styles.line}>
          <Icon name={iconsName.documentType} width={18} height={18} fill={colors.text_Blue} />
          <TextComponent type="date" color={colors.text_Blue}>
            {assignment_withAttachment}
          </TextComponent>
        </View>
      )}
    </Touchable>
  )
})

/**
 * As the title takes the free width, a long one wraps beside the tag instead of pushing it out.
 * With flexGrow the content fills the screen even when the list is empty.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: space.m, padding: space.m, paddingBottom: space.xl },
  card: { gap: space.xs, padding: space.m, borderRadius: corner.m, backgroundColor: colors.colorWhite, ...shadow.low },
  line: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.s },
  text: { flex: 1, textAlign: 'right' },
  end: { textAlign: 'right' },
  done: { backgroundColor: colors.colorGreen_v4 },
})
