import { useRef, type ReactNode } from 'react'
import { View, type ScrollView, type TextInput } from 'react-native'

import type { TextKey } from '../texts/fa'
import { ErrorInput } from './Input'
import { space } from './styles'

/** What keeps a form from being stored, and where. */
export interface Refusal<Name extends string> {
  readonly field: Name
  readonly reason: TextKey
}

/**
 * The fields of a form on a page that scrolls. `show` leads the eye to the one that keeps it from being stored, and puts
 * the cursor there where one can type.
 */
export function useFormFields<Name extends string>() {
  const page = useRef<ScrollView>(null)
  const content = useRef<View>(null)
  const fields = useRef<{ [name in Name]?: View | null }>({})
  const inputs = useRef<{ [name in Name]?: TextInput | null }>({})
  return {
    page,
    content,
    /** For the `setRef` of an input. */
    input: (name: Name) => (input: TextInput | null) => void (inputs.current[name] = input),
    focus: (name: Name) => inputs.current[name]?.focus(),
    /** A field with the reason for its refusal below it. */
    field: (name: Name, refusal: Refusal<Name> | undefined, children: ReactNode) => (
      <View ref={(view) => void (fields.current[name] = view)}>
        {children}
        <ErrorInput isVisible={refusal?.field === name}>{refusal?.reason}</ErrorInput>
      </View>
    ),
    show({ field }: Refusal<Name>) {
      const scroll = (_left: number, top: number) => page.current?.scrollTo({ y: Math.max(0, top - space.xl) })
      if (content.current) fields.current[field]?.measureLayout(content.current, scroll)
      inputs.current[field]?.focus()
    },
  }
}
