import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { modal_button_all_choose, modal_button_choose } from '../../texts/keys'
import { Button } from '../Button'
import { CheckMark } from '../CheckMark'
import { space, touch } from '../styles'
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

/** Ticks several of many. It starts with the ticks that the list brings and keeps its own from then on. */
export function CheckListForm<Item extends CheckItem>({ list, onPress }: CheckListFormProps<Item>) {
  const [items, setItems] = useState(list)
  const flip = (flipped: Item) =>
    setItems(items.map((item) => (item === flipped ? { ...item, isChecked: !item.isChecked } : item)))

  return (
    <>
      <BottomSheetScrollView>
        {items.map((item, place) => (
          <Touchable
            key={place}
            role="checkbox"
            aria-checked={item.isChecked}
            onPress={() => flip(item)}
            style={styles.row}
          >
            <TextComponent type="description_large" color={colors.text_Blue} isTranslate={false} style={styles.name}>
              {item.Name}
            </TextComponent>
            <CheckMark isTicked={item.isChecked} />
          </Touchable>
        ))}
      </BottomSheetScrollView>
      <View style={styles.buttons}>
        <Button type="submitOrSave" onPress={() => onPress(items.filter((item) => item.isChecked))} style={styles.button}>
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
    minHeight: touch.least,
    gap: space.m,
  },
  name: { flex: 1, textAlign: 'right' },
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: space.m },
  button: { width: '45%' },
})
