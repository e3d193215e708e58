/*
 * Draws one row in two forms: the class choice with the caller's children and a search button, or
 * a text input with a close button. It keeps no state itself: the open flag and handlers come from
 * useSearch, the text from the caller, the class name from the app state.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Choice, IconButton, iconsName, SearchInput } from '../../../components'
import { corner, field, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { useAppState } from '../../../state/store'
import { class_choose, class_label, spoken_close, student_search, student_search_students } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import type { useSearch } from './useSearch'

interface StudentListHeadProps {
  /**
   * Has to come from the same useSearch call whose isSearching StudentList reads, or the list
   * would not notice focus in this field.
   */
  search: Pick<ReturnType<typeof useSearch>, 'isOpen' | 'field'>
  searchText: string
  onSearch: (text: string) => void
  openClassList: () => void
  /** Stands beside the class: what else the entries are for, or the tab's own action. */
  children?: ReactNode
}

/** The one row above a tab's students: whose they are, and the search, which takes the row while it is open. */
export function StudentListHead({ search, searchText, onSearch, openClassList, children }: StudentListHeadProps) {
  const className = useAppState((state) => state.userData.currentClass?.Name)
  const { open, close, onFocus, onBlur } = search.field
  // Text alone keeps the input on view, so a search still in force can be seen and cleared. It
  // takes the focus by itself only when isOpen is set.
  if (search.isOpen || searchText) {
    return (
      <View style={styles.head}>
        <SearchInput
          name={t(student_search_students)}
          placeholder={student_search}
          value={searchText}
          onChangeText={onSearch}
          onFocus={onFocus}
          onBlur={onBlur}
          autoFocus={search.isOpen}
          styleComponent={styles.search}
        />
        <IconButton
          icon={iconsName.close}
          name={t(spoken_close)}
          size={20}
          onPress={() => {
            // Both calls are needed: close() resets only the flags in useSearch, and leftover text
            // would hold the row in its search form.
            onSearch('')
            close()
          }}
        />
      </View>
    )
  }
  return (
    <View style={styles.head}>
      <Choice label={class_label} value={className ?? t(class_choose)} onPress={openClassList} />
      {children}
      <IconButton
        icon={iconsName.search}
        name={t(student_search_students)}
        fill={colors.colorPrimary}
        onPress={open}
        style={styles.open}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.s,
    padding: space.s,
    paddingHorizontal: space.m,
  },
  search: { flex: 1 },
  open: { ...field, borderRadius: corner.m, backgroundColor: colors.colorWhite },
})
