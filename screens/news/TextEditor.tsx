import { Keyboard, ScrollView, StyleSheet } from 'react-native'

import { Card, CustomizeInput, Header, Page } from '../../components'
import { FootButton } from '../../components/FootButton'
import { space } from '../../components/styles'
import { useDraft } from '../../state/useDraft'
import { news_continue, news_editTextNews, news_enterNewsExplain } from '../../texts/keys'
import { t } from '../../texts/translator'
import { fragmentOf, textOf } from './newsText'

interface TextEditorProps {
  htmlContent?: string | null
  /** Names what is typed, so that it is there again when the editor was left without "continue". */
  draftKey: string
  onPress: (isOpen: false, fragment: string) => void
  /** What is typed waits for the next time. */
  onPressBack: () => void
}

/** News are written as plain lines. A text that nobody changes goes back as it came, whatever it holds. */
export function TextEditor({ htmlContent, draftKey, onPress, onPressBack }: TextEditorProps) {
  const before = textOf(htmlContent)
  const { fields, change, drop } = useDraft(draftKey, { text: before })

  function finish() {
    Keyboard.dismiss()
    drop()
    onPress(false, htmlContent && fields.text === before ? htmlContent : fragmentOf(fields.text))
  }
  return (
    <Page>
      <Header type="Header" onPressBackIcon={onPressBack}>
        {news_editTextNews}
      </Header>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Card style={styles.card}>
          <CustomizeInput
            placeholder={news_enterNewsExplain}
            value={fields.text}
            onChangeText={(text) => change({ text })}
            multiline
            autoFocus
            hasLine={false}
            textAlign="right"
            textStyle={styles.text}
          />
        </Card>
      </ScrollView>
      <FootButton onPress={finish}>{t(news_continue)}</FootButton>
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { padding: space.m },
  card: { padding: space.s },
  text: { minHeight: 200 },
})
