import { BottomSheetFlatList } from '@gorhom/bottom-sheet'
import { memo, useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { SCREEN } from '../../config/sizes'
import { modal_button_all_choose, modal_button_choose } from '../../texts/keys'
import { Button } from '../Button'
import { CheckMark } from '../CheckMark'
import { space } from '../styles'
import { TextComponent } from '../Text'
import { Touchable } from '../Touchable'

interface CheckItem {
  readonly Name?: string | null
  readonly isChecked: boolean
}

interface CheckListFormProps<Item> {
  list: readonly Item[]
  /** Receives the ticked items in the order of the list. */
  onPress: (ticked: Item[]) => void
}

/** Room for a name of two lines. All rows are equally high, so that a long list draws only what is near. */
const rowHeight = 48
/** The title above the rows and the buttons below them. */
const around = 140

/** How high a sheet is in which all rows stand. */
export const checkListHeight = (rows: number) => rows * rowHeight + around

/** Those that half a screen has room for below its title; the rest follows once the sheet is there. */
const firstRows = Math.ceil((SCREEN.HEIGHT / 2 - 50) / rowHeight)

const CheckRow = memo(function CheckRow({
  item,
  place,
  flip,
}: {
  item: CheckItem
  place: number
  flip: (place: number) => void
}) {
  return (
    <Touchable role="checkbox" aria-checked={item.isChecked} onPress={() => flip(place)} style={styles.row}>
      <TextComponent
        type="description_large"
        color={colors.text_Blue}
        isTranslate={false}
        numberOfLines={2}
        style={styles.name}
      >
        {item.Name}
      </TextComponent>
      <CheckMark isTicked={item.isChecked} />
    </Touchable>
  )
})

/** Ticks several of many. It starts with the ticks that the list brings and keeps its own from then on. */
export function CheckListForm<Item extends CheckItem>({ list, onPress }: CheckListFormProps<Item>) {
  const [items, setItems] = useState(list)
  const flip = useCallback(
    (place: number) =>
      setItems((before) => before.map((item, at) => (at === place ? { ...item, isChecked: !item.isChecked } : item))),
    [],
  )
  return (
    <>
      <BottomSheetFlatList
        data={items}
        keyExtractor={(_: Item, place: number) => String(place)}
        getItemLayout={(_: unknown, index: number) => ({ index, length: rowHeight, offset: rowHeight * index })}
        initialNumToRender={firstRows}
        maxToRenderPerBatch={4}
        windowSize={5}
        renderItem={({ item, index }: { item: Item; index: number }) => (
          <CheckRow item={item} place={index} flip={flip} />
        )}
      />
      <View style={styles.buttons}>
        <Button
          type="submitOrSave"
          onPress={() => onPress(items.filter((item) => item.isChecked))}
          style={styles.button}
        >
          {modal_button_choose}
        </Button>
        <Button
          type="transparent_boldText"
          onPress={() => setItems(items.map((item) => ({ ...item, isChecked: true })))}
          style={styles.button}
        >
          {modal_button_all_choose}
        </Button>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    width: '80%',
    height: rowHeight,
    gap: space.m,
  },
  name: { flex: 1, textAlign: 'right' },
  buttons: { flexDirection: 'row-reverse', justifyContent: 'space-evenly', paddingVertical: space.m },
  button: { width: '45%' },
})
