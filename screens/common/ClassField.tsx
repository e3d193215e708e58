import { useCallback } from 'react'
import type { RefObject } from 'react'

import { ClassChooseModal, type SheetHandle } from '../../components/modals'
import type { ClassModel } from '../../database/tables/class'
import { useAppState } from '../../state/store'
import { Class } from '../../stores/class'
import { chosenClassIDs, type ClassChoices } from '../../stores/common/classLinks'
import { useRows, useUnchanged } from '../../stores/useRows'
import type { TextKey } from '../../texts/fa'
import { global_appointmentClass } from '../../texts/keys'
import { ChoiceField } from './ChoiceField'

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

/** The classes that something is published to. */
export function ClassField({
  label = global_appointmentClass,
  links,
  choices,
  classes,
  isReady,
  onChange,
  sheet,
}: ClassFieldProps) {
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID)
  const classIDs = useUnchanged(chosenClassIDs(links, choices))
  const { offered, chosen } = useRows(
    ['Class'],
    useCallback(
      () => ({
        offered: classes ?? Class.getClassList(schoolID) ?? [],
        chosen: classIDs.flatMap((classID) => Class.GetByClassID(classID) ?? []),
      }),
      [schoolID, classes, classIDs],
    ),
  )

  return (
    <ChoiceField
      {...{ label, choices, onChange, isReady, sheet, offered, chosen }}
      idOf={({ ClassID }: { ClassID: number }) => ClassID}
      chosenIDs={classIDs}
    >
      {(choose) => (
        <ClassChooseModal setRef={sheet} classList={offered} isCheckedDefaultList={chosen} onPress={choose} />
      )}
    </ChoiceField>
  )
}
