import { useState } from 'react'
import { Keyboard, ScrollView, StyleSheet } from 'react-native'

import { Card, CustomizeInput, Header, Page } from '../../components'
import { FootButton } from '../../components/FootButton'
import { space } from '../../components/styles'
import { news_continue, news_editTextNews, news_enterNewsExplain } from '../../texts/keys'
import { t } from '../../texts/translator'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { fragmentOf, textOf } from './newsText'

interface TextEditorProps {
  content?: string | null
  /** Each letter belongs to the item at once, whichever way leads back to it. */
  onChange: (content?: string | null) => void
  onClose: () => void
}

/** News are written as plain lines. A text that nobody changes stays as it came, whatever it holds. */
export function TextEditor({ content, onChange, onClose }: TextEditorProps) {
  const [before] = useState(() => ({ content, text: textOf(content) }))
  const close = () => {
    Keyboard.dismiss()
    onClose()
  }
  useHardwareBack(close)
  return (
    <Page>
      <Header type="Header" onPressBackIcon={close}>
        {news_editTextNews}
      </Header>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Card style={styles.card}>
          <CustomizeInput
            placeholder={news_enterNewsExplain}
            value={textOf(content)}
            onChangeText={(text) => onChange(text === before.text ? before.content : fragmentOf(text))}
            multiline
            autoFocus
            hasLine={false}
            textAlign="right"
            textStyle={styles.text}
          />
        </Card>
      </ScrollView>
      <FootButton onPress={close}>{t(news_continue)}</FootButton>
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { padding: space.m },
  card: { padding: space.s },
  text: { minHeight: 200 },
})
