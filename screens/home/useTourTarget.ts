import { useCallback } from 'react'
import type { View } from 'react-native'

import { appTour } from '../../components/guides'
import { getGuidTextsAndProps, isOfferedInTour, type GuidKey } from '../../config/appTour'
import { useAppState } from '../../state/store'

const tour = new appTour()

/** The reference by which the guided tour finds a control, for as long as the control still has to be explained. */
export function useTourTarget(key: GuidKey) {
  const usesCount = useAppState((state) => state.userData.userUsesAppCount)
  const numbers = useAppState((state) => state.settingData.numberShowGuid)
  return useCallback(
    (control: View | null) => {
      if (control && isOfferedInTour(key, usesCount, numbers)) {
        tour.addToAppTourTargetSequence(control, key, getGuidTextsAndProps(key))
      }
    },
    [key, usesCount, numbers],
  )
}
