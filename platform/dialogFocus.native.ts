import { useRef } from 'react'
import type { View } from 'react-native'

/** On phones the system keeps its screen reader inside a view that is marked as modal. */
export const useDialogFocus = () => useRef<View>(null)
