import type { ReactNode, RefObject } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { Button, ClassList } from '../../components'
import type { SheetHandle } from '../../components/modals'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { withTicks, type ClassChoices } from '../../stores/common/classLinks'
import type { TextKey } from '../../texts/fa'

interface ChoiceFieldProps<Item> {
  /** What the button says. */
  label: TextKey
  idOf: (item: Item) => number
  offered: readonly NoInfer<Item>[]
  /** What is chosen now: the ids, and those that are stored here, each with a chip of its own. */
  chosenIDs: readonly number[]
  chosen: readonly (NoInfer<Item> & { readonly Name?: string | null })[]
  choices: ClassChoices
  onChange: (choices: ClassChoices) => void
  /** False keeps the sheet closed: something else must be chosen first. */
  isReady?: () => boolean
  sheet: RefObject<SheetHandle | null>
  /** Draws the sheet, which hands over what is ticked. */
  children: (choose: (ticked: readonly Item[]) => void) => ReactNode
}

/** For whom something is meant. What the sheet doesn't offer, since it is a colleague's, goes only by its own chip. */
export function ChoiceField<Item>(props: ChoiceFieldProps<Item>) {
  const { label, idOf, offered, chosenIDs, chosen, choices, onChange, isReady, sheet, children } = props
  function choose(ticked: readonly Item[]) {
    sheet.current?.close()
    onChange(withTicks(choices, { offered: offered.map(idOf), before: chosenIDs, ticked: ticked.map(idOf) }))
  }
  function takeAway(item: Item) {
    const remove = () => onChange({ ...choices, [idOf(item)]: false })
    if (offered.some((other) => idOf(other) === idOf(item))) remove()
    else navigate(screensKey.Dialog_alert, { onPressSubmit: remove }) // No sheet brings it back.
  }
  return (
    <View>
      <Button
        type="transparent_boldText_withBorder"
        onPress={() => {
          Keyboard.dismiss()
          if (isReady?.() !== false) sheet.current?.open()
        }}
      >
        {label}
      </Button>
      <ClassList classList={chosen} onPress={takeAway} style={styles.chosen} />
      {children(choose)}
    </View>
  )
}

const styles = StyleSheet.create({ chosen: { marginTop: space.s } })
