import { useEffect, useState } from 'react'

/** What a tab's list is searched for, until the teacher leaves the tab. */
export function useSearchText() {
  const [searchText, setSearchText] = useState('')
  useEffect(() => () => setSearchText(''), [])
  return { searchText, onSearch: setSearchText }
}
