import { useCallback } from 'react'

import { useAppState } from '../../state/store'
import { Class } from '../../stores/class'
import { School } from '../../stores/school'
import { useRows } from '../../stores/useRows'
import { class_noneOfOwnYet, class_noneYet, school_noneYet } from '../../texts/keys'

/** The sentence for a teacher without a school, or a school without classes; nothing where there is a class to work with. */
export function useNothingYet() {
  const school = useAppState((state) => state.userData.currentSchool)
  return useRows(
    ['School', 'Class'],
    useCallback(() => {
      if (!School.Get()) return school_noneYet
      if (Class.getClassList(school?.SchoolID)) return undefined
      return School.IsPublicSchool(school) ? class_noneOfOwnYet : class_noneYet
    }, [school]),
  )
}
