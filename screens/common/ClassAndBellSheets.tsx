import { type Ref, useCallback, useImperativeHandle, useLayoutEffect, useRef } from 'react'

import { BellListModal, ClassListModal, type SheetHandle } from '../../components/modals'
import { useAppState } from '../../state/store'
import { Class } from '../../stores/class'
import { useRows } from '../../stores/useRows'
import { bellsOf, chooseBell, chooseClass, keepBell } from './lesson'

export interface ClassAndBellChoices {
  openClassList: () => void
  openBellList: () => void
}

interface ClassAndBellSheetsProps {
  setRef: Ref<ClassAndBellChoices>
  /** Offers all classes together, too. */
  hasAllClasses?: boolean
}

/** The sheets from which the teacher chooses class and bell. As long as they stand, the chosen bell is one of the day. */
export function ClassAndBellSheets({ setRef, hasAllClasses }: ClassAndBellSheetsProps) {
  const { currentSchool, currentClass, currentDate, currentBell } = useAppState((state) => state.userData)
  const classes = useRef<SheetHandle>(null)
  const bells = useRef<SheetHandle>(null)
  const schoolID = currentSchool?.SchoolID ?? 0
  const date = currentDate?.date
  const classList = useRows(
    ['Class'],
    useCallback(() => Class.getClassList(schoolID, hasAllClasses) ?? [], [schoolID, hasAllClasses]),
  )
  const bellList = useRows(
    ['School', 'SchoolBell'],
    useCallback(() => bellsOf(schoolID, date), [schoolID, date]),
  )

  // Before the tabs read their lists: none of them shows what the school doesn't offer.
  useLayoutEffect(keepBell, [bellList, currentBell?.SchoolBellID])

  useImperativeHandle(setRef, () => ({
    openClassList: () => classes.current?.open(),
    openBellList: () => bells.current?.open(),
  }))

  return (
    <>
      <ClassListModal
        setRef={classes}
        classList={classList}
        isCurrent={({ ClassID }) => ClassID === currentClass?.ClassID}
        onPress={(chosen) => {
          chooseClass(chosen)
          classes.current?.close()
        }}
      />
      <BellListModal
        setRef={bells}
        bellList={bellList}
        isCurrent={({ SchoolBellID }) => SchoolBellID === currentBell?.SchoolBellID}
        onPress={(bell) => {
          chooseBell(bell)
          bells.current?.close()
        }}
      />
    </>
  )
}
