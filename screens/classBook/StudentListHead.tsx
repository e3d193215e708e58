import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { iconsName, SearchInput, TitleRow } from '../../components'
import { HelpButton } from '../../components/guides'
import { space } from '../../components/styles'
import type { GuidePageName } from '../../database/tables/guide'
import { useAppState } from '../../state/store'
import { class_choose, student_search, student_search_students, student_students_list } from '../../texts/keys'
import { t } from '../../texts/translator'

export interface StudentListHeadProps {
  pageName: GuidePageName
  searchText: string
  onSearch: (text: string) => void
  openClassList: () => void
  /** Stand between the class and its students. */
  children?: ReactNode
}

/** Above the students of a class: the search, and the class itself. */
export function StudentListHead({ pageName, searchText, onSearch, openClassList, children }: StudentListHeadProps) {
  const currentClass = useAppState((state) => state.userData.currentClass)
  return (
    <View style={styles.head}>
      <HelpButton pageName={pageName} />
      <SearchInput
        name={t(student_search_students)}
        placeholder={student_search}
        value={searchText}
        onChangeText={onSearch}
      />
      <TitleRow
        title={student_students_list}
        titleIcon={iconsName.students}
        buttonText={currentClass?.Name ?? t(class_choose)}
        isTranslateButtonText={false}
        onPress={openClassList}
      />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ head: { paddingBottom: space.s } })
