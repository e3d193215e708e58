import { useRef, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native'

import { Button, Card, CustomizeInput, DropDownWithLabelRow, Header, Page, Touchable } from '../../components'
import { HelpButton } from '../../components/guides'
import { useKeptClear } from '../../components/keptClear'
import type { SheetHandle } from '../../components/modals'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { CATEGORY } from '../../database/tables/category'
import { GUIDE } from '../../database/tables/guide'
import { navigate } from '../../navigation/navigation'
import { categoryLightBoxType } from '../../navigation/params/common'
import {
  global_choose,
  news_editing,
  news_editTextNews,
  news_enterNewsTitle,
  news_newsCategory,
  news_newsEdit,
  news_sending,
  news_submitNews,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { ClassField } from '../common/ClassField'
import { SendingPanel, WaitingView } from '../common/SendingPanel'
import { CustomizeWebView } from './CustomizeWebView'
import { NewsPicture } from './NewsPicture'
import { TextEditor } from './TextEditor'
import { useNewsEditor } from './useNewsEditor'

/** Writes a news item, or changes one. */
export function NewsAddOrEdit() {
  const editor = useNewsEditor()
  const { fields, change, isEdit } = editor
  const [visibleEditor, setVisibleEditor] = useState(false)
  const classSheet = useRef<SheetHandle>(null)
  const form = useRef<ScrollView>(null)
  const isBackFromText = useRef(false)
  const keptClear = useKeptClear()

  const openText = () => {
    Keyboard.dismiss()
    setVisibleEditor(true)
  }
  const openCategories = () => {
    Keyboard.dismiss()
    navigate(screensKey.CategoryLightBox, {
      displayType: categoryLightBoxType.showCategories,
      categorySection: CATEGORY.CATEGORY_SECTIONS.NEWS,
      onGoBack: editor.chooseCategory,
    })
  }
  const showEnd = () => {
    if (isBackFromText.current) form.current?.scrollToEnd({ animated: false })
    isBackFromText.current = false
  }

  if (visibleEditor) {
    return (
      <TextEditor
        content={fields.content}
        onChange={(content) => change({ content })}
        onClose={() => {
          isBackFromText.current = true
          setVisibleEditor(false)
        }}
      />
    )
  }
  return (
    <Page>
      <Header type="Header" onPressBackIcon={editor.close}>
        {isEdit ? news_newsEdit : news_submitNews}
      </Header>
      {editor.isSending ? (
        <SendingPanel message={isEdit ? news_editing : news_sending} />
      ) : editor.waiting ? (
        <WaitingView {...editor.waiting} />
      ) : (
        <ScrollView
          ref={form}
          onContentSizeChange={showEnd}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.page}
        >
          <HelpButton pageName={GUIDE.GUIDE_TYPES.NewsAddOrEdit} />
          <NewsPicture
            address={fields.picture?.res.uri ?? fields.imageUrl}
            onPressChoose={editor.choosePicture}
            onPressRemove={editor.removePicture}
          />
          <Card style={styles.card}>
            <DropDownWithLabelRow
              label={news_newsCategory}
              isTranslateValue={false}
              hint={fields.categoryName || t(global_choose)}
              onPress={openCategories}
              style={styles.picker}
            />
            <CustomizeInput
              placeholder={news_enterNewsTitle}
              value={fields.title ?? ''}
              onChangeText={(title) => change({ title })}
              textAlign="right"
              returnKeyType="next"
              onSubmitEditing={() => classSheet.current?.open()}
            />
            <ClassField
              links={editor.links}
              choices={editor.classes}
              onChange={(classes) => change({ classes })}
              sheet={classSheet}
            />
          </Card>
          <Card style={fields.content ? styles.text : undefined}>
            <Touchable role="none" onPress={openText} style={fields.content ? styles.words : undefined}>
              <CustomizeWebView htmlContent={fields.content} isStill />
            </Touchable>
            <View ref={keptClear}>
              <Button type="transparent_boldText" onPress={openText}>
                {news_editTextNews}
              </Button>
            </View>
          </Card>
          <Button type="submitOrSave" onPress={editor.save}>
            {isEdit ? news_newsEdit : news_submitNews}
          </Button>
        </ScrollView>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { gap: space.m, padding: space.m, paddingBottom: space.xl },
  card: { gap: space.m, padding: space.m },
  picker: { paddingTop: 0 },
  text: { height: 300, overflow: 'hidden' },
  words: { flex: 1 },
})
