/*
 * Draws sheets from which one entry is picked. Each list modal gives `Rows` its items, a title and
 * a way to turn an item into text, and `Rows` sets one radio row per item into a `BaseModal`. The
 * choice isn't kept here: a press goes out through `onPress`, and the mark moves once the caller
 * renders again with a different `isCurrent`. The sheet of test servers goes without `Rows` and
 * shows plain buttons.
 */
import { useContext, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { colors } from '../../config/colors'
import { TypesOfTesting } from '../../config/constants'
import { BUTTON, ICON, MARGIN } from '../../config/sizes'
import type { TextKey } from '../../texts/fa'
import { bell_choose, course_chooseCourse, class_choose, ClassesManagement, school_choose } from '../../texts/keys'
import { t } from '../../texts/translator'
import { Button } from '../Button'
import { Icon, iconsName } from '../Icon'
import { corner, space, tint, touch } from '../styles'
import { TextComponent } from '../Text'
import { Touchable } from '../Touchable'
import { BaseModal, type BaseModalProps } from './BaseModal'

/**
 * `height` is left out on purpose of the types: these sheets are as high as their content and
 * scroll as a whole.
 */
type SheetProps = Pick<BaseModalProps, 'setRef' | 'style'>

/** What a list modal adds to its sheet. A press hands back the row's own object; closing is the screen's step. */
interface PickProps<Item> extends SheetProps {
  onPress: (item: Item) => void
  /** Tells the row that is chosen now, which is marked. */
  isCurrent: (item: Item) => boolean
}

/**
 * The name may be null or absent; `nameOf` turns both into an empty text, so the row is still
 * drawn and can be pressed.
 */
type Named = { readonly Name?: string | null }

interface RowsProps<Item> extends PickProps<Item> {
  title: TextKey
  items?: readonly Item[]
  textOf: (item: Item) => string
  children?: ReactNode
}

/**
 * The comma in `<Item,>` keeps the parser of a tsx file from reading it as a tag. Rows are keyed
 * by their place, because an item needs no id and two may bear the same name. The default list
 * covers only undefined. What remains in `sheet` is the title, the handle and the style for
 * `BaseModal`.
 */
const Rows = <Item,>({ items = [], textOf, onPress, isCurrent, children, ...sheet }: RowsProps<Item>) => (
  <BaseModal {...sheet}>
    {items.map((item, place) => (
      <Row key={place} text={textOf(item)} isCurrent={isCurrent(item)} onPress={() => onPress(item)} />
    ))}
    {children}
    <End />
  </BaseModal>
)

/** The sheet has left a part of this room free already, where a phone's own buttons lie over it. */
function End() {
  // With a margin of 50 and an inset of 34, for example, 16 are left to add; an inset above the
  // margin gives 0 instead of a negative height. Without a provider the context is empty and the
  // whole margin is added.
  const insets = useContext(SafeAreaInsetsContext)
  return <View style={{ height: Math.max(0, MARGIN.modalBottom - (insets?.bottom ?? 0)) }} />
}

/** A name takes as many lines as it needs: two schools may differ in their last words. */
const Row = ({ text, isCurrent, onPress }: { text: string; isCurrent: boolean; onPress: () => void }) => (
  <Touchable
    role="radio"
    aria-checked={isCurrent}
    name={text}
    onPress={onPress}
    style={[styles.row, isCurrent && styles.current]}
  >
    <TextComponent type={isCurrent ? 'label' : 'labelMedium'} isTranslate={false} style={styles.text}>
      {text}
    </TextComponent>
    <View style={styles.mark}>
      {isCurrent && <Icon name={iconsName.check} width={20} height={20} fill={colors.text_Blue} />}
    </View>
  </Touchable>
)

const nameOf = ({ Name }: Named) => Name ?? ''

interface ClassListModalProps<Item> extends PickProps<Item> {
  classList?: readonly Item[]
  hasAddButton?: boolean
  addButtonOnPress?: () => void
}

export const ClassListModal = <Item extends Named>(props: ClassListModalProps<Item>) => {
  // The three props that `Rows` doesn't know are taken out first. The add button goes in as a
  // child, so it stands below the last row and scrolls with the list; `hasAddButton` alone decides
  // whether it is drawn.
  const { classList, hasAddButton, addButtonOnPress, ...rest } = props
  return (
    <Rows {...rest} title={class_choose} items={classList} textOf={nameOf}>
      {hasAddButton && (
        <Touchable name={t(ClassesManagement.Classes.newClass)} onPress={addButtonOnPress} style={styles.add}>
          <Icon name={iconsName.add} width={ICON.HEIGHT.SMALL} height={ICON.HEIGHT.SMALL} fill={colors.colorWhite} />
        </Touchable>
      )}
    </Rows>
  )
}

/**
 * Title and items stand after the spread, so nothing in `rest` can replace them.
 */
export const SchoolListModal = <Item extends Named>({
  schoolList,
  ...rest
}: PickProps<Item> & { schoolList?: readonly Item[] }) => (
  <Rows {...rest} title={school_choose} items={schoolList} textOf={nameOf} />
)

export const CourseListModal = <Item extends Named>({
  courseList,
  ...rest
}: PickProps<Item> & { courseList?: readonly Item[] }) => (
  <Rows {...rest} title={course_chooseCourse} items={courseList} textOf={nameOf} />
)

/**
 * Bells may share a name, so the shift is part of the text: "First" and "Morning" give "First-
 * Morning". Without a shift the dash still stands.
 */
export const BellListModal = <Item extends Named & { readonly ShiftTypeName?: string | null }>({
  bellList,
  ...rest
}: PickProps<Item> & { bellList?: readonly Item[] }) => (
  <Rows
    {...rest}
    title={bell_choose}
    items={bellList}
    textOf={(bell) => `${nameOf(bell)}- ${bell.ShiftTypeName ?? ''}`}
  />
)

/** Any list; `name` is the field that its rows show. */
export const ListModal = <Item extends object>({
  list,
  name,
  ...rest
}: PickProps<Item> & { title: TextKey; list?: readonly Item[]; name?: keyof Item }) => (
  <Rows {...rest} items={name && list} textOf={(item) => (name ? String(item[name] ?? '') : '')} />
)

type TestServer = (typeof TypesOfTesting)[number]

/**
 * Passes on the place in `TypesOfTesting` beside the entry itself. Titles are shown as they are,
 * not looked up as text keys.
 */
export const HostUrlsForTestingModel = ({
  onPress,
  ...sheet
}: SheetProps & { onPress: (server: TestServer, place: number) => void }) => (
  <BaseModal {...sheet}>
    {TypesOfTesting.map((server, place) => (
      <Button key={place} type="transparent_boldText" isTranslate={false} onPress={() => onPress(server, place)}>
        {server.title}
      </Button>
    ))}
  </BaseModal>
)

/**
 * `mark` keeps its width when it is empty, so a name has the same room whether its row is chosen
 * or not. The tint of 0.08 becomes 20 of 255, which appends "14" to the colour. The add button
 * never gets smaller than `touch.least`.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.m,
    minHeight: touch.main,
    marginHorizontal: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
  },
  current: { backgroundColor: tint(colors.colorPrimary, 0.08) },
  text: { flex: 1, textAlign: 'right' },
  mark: { width: 20 },
  add: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: Math.max(BUTTON.HEIGHT.normal, touch.least),
    height: Math.max(BUTTON.HEIGHT.normal, touch.least),
    borderRadius: BUTTON.RADIUS.small,
    backgroundColor: colors.button_Blue,
  },
})
