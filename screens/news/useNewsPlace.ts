import { useState } from 'react'

import { useAppState } from '../../state/store'
import { getEnglishSchool } from '../../stores/school'
import { processFlags } from '../../utils/processFlags'

/** Whose news are on view: the teacher's, or those of the demo school, which has categories of its own. */
export function useNewsPlace() {
  const [demo] = useState(getEnglishSchool)
  const { currentSchool, currentClass } = useAppState((state) => state.userData)
  return processFlags.isEnglishSchoolForIOS ? { ...demo, demo } : { currentSchool, currentClass, demo: undefined }
}
