import { useRef } from 'react'
import type { ScrollView, TextInput, View } from 'react-native'

import { space } from '../../components/styles'
import type { FieldName, Refusal } from './examForm'

/** Leads the eye to the field that keeps an exam from being stored, and puts the cursor there where one can type. */
export function useExamFields() {
  const page = useRef<ScrollView>(null)
  const content = useRef<View>(null)
  const fields = useRef<{ [name in FieldName]?: View | null }>({})
  const inputs = useRef<{ [name in FieldName]?: TextInput | null }>({})
  return {
    page,
    content,
    fields,
    inputs,
    show({ field }: Refusal) {
      const scroll = (_left: number, top: number) => page.current?.scrollTo({ y: Math.max(0, top - space.xl) })
      if (content.current) fields.current[field]?.measureLayout(content.current, scroll)
      inputs.current[field]?.focus()
    },
  }
}
