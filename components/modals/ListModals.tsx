import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { TypesOfTesting } from '../../config/constants'
import { BUTTON, ICON, MARGIN } from '../../config/sizes'
import { ClassesManagement } from '../../texts/keys'
import { t } from '../../texts/translator'
import { Button } from '../Button'
import { Icon, iconsName } from '../Icon'
import { touch } from '../styles'
import { Touchable } from '../Touchable'
import { BaseModal, type BaseModalProps } from './BaseModal'

type SheetProps = Pick<BaseModalProps, 'setRef' | 'style'>

/** What a list modal adds to its sheet. A press hands back the row's own object; closing is the screen's step. */
interface PickProps<Item> extends SheetProps {
  onPress: (item: Item) => void
}

type Named = { readonly Name?: string | null }

interface RowsProps<Item> extends PickProps<Item> {
  items?: readonly Item[]
  textOf: (item: Item) => string
  children?: ReactNode
}

const Rows = <Item,>({ items = [], textOf, onPress, children, ...sheet }: RowsProps<Item>) => (
  <BaseModal {...sheet}>
    {items.map((item, place) => (
      <Button key={place} type="transparent_boldText" isTranslate={false} onPress={() => onPress(item)}>
        {textOf(item)}
      </Button>
    ))}
    {children}
    <View style={styles.end} />
  </BaseModal>
)

const nameOf = ({ Name }: Named) => Name ?? ''

interface ClassListModalProps<Item> extends PickProps<Item> {
  classList?: readonly Item[]
  hasAddButton?: boolean
  addButtonOnPress?: () => void
}

export const ClassListModal = <Item extends Named>(props: ClassListModalProps<Item>) => {
  const { classList, hasAddButton, addButtonOnPress, ...rest } = props
  return (
    <Rows {...rest} items={classList} textOf={nameOf}>
      {hasAddButton && (
        <Touchable name={t(ClassesManagement.Classes.newClass)} onPress={addButtonOnPress} style={styles.add}>
          <Icon
            name={iconsName.add}
            width={ICON.HEIGHT.SMALL}
            height={ICON.HEIGHT.SMALL}
            fill={colors.colorWhite}
          />
        </Touchable>
      )}
    </Rows>
  )
}

export const SchoolListModal = <Item extends Named>({
  schoolList,
  ...rest
}: PickProps<Item> & { schoolList?: readonly Item[] }) => <Rows {...rest} items={schoolList} textOf={nameOf} />

export const CourseListModal = <Item extends Named>({
  courseList,
  ...rest
}: PickProps<Item> & { courseList?: readonly Item[] }) => <Rows {...rest} items={courseList} textOf={nameOf} />

export const BellListModal = <Item extends Named & { readonly ShiftTypeName?: string | null }>({
  bellList,
  ...rest
}: PickProps<Item> & { bellList?: readonly Item[] }) => (
  <Rows {...rest} items={bellList} textOf={(bell) => `${nameOf(bell)}- ${bell.ShiftTypeName ?? ''}`} />
)

/** Any list; `name` is the field that its rows show. */
export const ListModal = <Item extends object>({
  list,
  name,
  ...rest
}: PickProps<Item> & { list?: readonly Item[]; name?: keyof Item }) => (
  <Rows {...rest} items={name && list} textOf={(item) => (name ? String(item[name] ?? '') : '')} />
)

type TestServer = (typeof TypesOfTesting)[number]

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

const styles = StyleSheet.create({
  end: { height: MARGIN.modalBottom },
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
