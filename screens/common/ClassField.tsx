import { type RefObject } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { Button, ClassList } from '../../components'
import { ClassChooseModal, type SheetHandle } from '../../components/modals'
import { space } from '../../components/styles'
import type { ClassModel } from '../../database/tables/class'
import { useAppState } from '../../state/store'
import { Class } from '../../stores/class'
import { chosenClassIDs, withTicks, type ClassChoices } from '../../stores/common/classLinks'
import { useRows } from '../../stores/useRows'
import type { TextKey } from '../../texts/fa'
import { global_appointmentClass } from '../../texts/keys'

interface ClassFieldProps {
  /** What the button says. */
  label?: TextKey
  /** The stored links of what is edited. */
  links: Parameters<typeof chosenClassIDs>[0]
  choices: ClassChoices
  /** What the sheet offers in place of all classes of the school. */
  classes?: readonly ClassModel[]
  /** False keeps the sheet closed: something else must be chosen first. */
  isReady?: () => boolean
  onChange: (choices: ClassChoices) => void
  /** Opens the sheet from elsewhere, too. */
  sheet: RefObject<SheetHandle | null>
}

/** The classes that something is published to. A colleague's class, which the sheet doesn't offer, goes only by its own chip. */
export function ClassField({ label = global_appointmentClass, links, choices, classes, isReady, onChange, sheet }: ClassFieldProps) {
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID)
  const classIDs = chosenClassIDs(links, choices)
  const { offered, chosen } = useRows(
    ['Class'],
    () => ({
      offered: classes ?? Class.getClassList(schoolID) ?? [],
      chosen: classIDs.flatMap((classID) => Class.GetByClassID(classID) ?? []),
    }),
    [schoolID, classes, classIDs.join()],
  )

  function choose(ticked: readonly { ClassID: number }[]) {
    sheet.current?.close()
    const idsOf = (classes: readonly { ClassID: number }[]) => classes.map(({ ClassID }) => ClassID)
    onChange(withTicks(choices, { offered: idsOf(offered), before: classIDs, ticked: idsOf(ticked) }))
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
      <ClassList
        classList={chosen}
        onPress={({ ClassID }) => onChange({ ...choices, [ClassID]: false })}
        style={styles.chosen}
      />
      <ClassChooseModal setRef={sheet} classList={offered} isCheckedDefaultList={chosen} onPress={choose} />
    </View>
  )
}

const styles = StyleSheet.create({ chosen: { marginTop: space.s } })
