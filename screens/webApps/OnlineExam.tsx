/*
 * Shows the online exams in a `WebSection`. The section's address, with the caller's data in it,
 * is built once from the store. In the test mode the page gets a plain address instead, taken from
 * the setting or from the field above the page, while the section's own address remains the one
 * copied at opening.
 */
import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { CustomizeInput, IconButton, iconsName } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { useParams } from '../../navigation/navigation'
import { store } from '../../state/store'
import { AppVariable } from '../../stores/appVariable'
import { global_submit, global_test_url, onlineExam_label } from '../../texts/keys'
import { t } from '../../texts/translator'
import { secureAddress } from '../../utils/secureAddress'
import { addressFor, onlineExam_WebAppUrl, plainAddress } from './addresses'
import { answerRecord } from './sections'
import { WebSection } from './WebSection'

const completed = (typed: string) => secureAddress(/https?:\/\/./.test(typed) ? typed : `https://${typed}`)

/** The online exams. In the test mode, which developers open, the page comes from whatever address they type. */
export function OnlineExam() {
  // The hook runs on each render, but state keeps the first answer, so the mode can't change while
  // the screen is open.
  const [isTestWebApp] = useState(useParams(screensKey.OnlineExam).isTestWebApp === true)
  // Read without subscribing: a later change in the store doesn't alter the address under an open
  // page.
  const [section] = useState(() => addressFor(onlineExam_WebAppUrl, store.getState().userData))
  const [webAppUrl, setWebAppUrl] = useState(AppVariable.GetHostCheckVersionWebAppUrl)
  const [testUrl, setTestUrl] = useState('')

  function onPressOnlineExamTestUrl() {
    Keyboard.dismiss()
    const typed = testUrl.trim()
    // An empty field leads back to the address from the setting. The result is also written into
    // the field, so it shows what was really opened.
    const address = typed ? completed(typed) : AppVariable.GetHostCheckVersionWebAppUrl()
    setWebAppUrl(address)
    setTestUrl(address ?? '')
  }

  // `WebSection` calls this as a function. Used as a component, it would be a new type on each
  // render and the field would lose its focus.
  const renderUrlInputForTest = () => (
    <View style={styles.test}>
      <CustomizeInput
        label={global_test_url}
        placeholder={webAppUrl}
        isTranslateValue={false}
        value={testUrl}
        onChangeText={setTestUrl}
        autoCapitalize="none"
        returnKeyType="done"
        onSubmitEditing={onPressOnlineExamTestUrl}
        style={styles.field}
      />
      <IconButton
        icon={iconsName.tik}
        name={t(global_submit)}
        fill={colors.colorPrimary}
        onPress={onPressOnlineExamTestUrl}
      />
    </View>
  )
  return (
    <WebSection
      title={onlineExam_label}
      address={isTestWebApp ? plainAddress(webAppUrl) : section}
      copiedAtOpening={section}
      isNativeApp
      onMessage={answerRecord}
      renderTop={isTestWebApp ? renderUrlInputForTest : undefined}
    />
  )
}

const styles = StyleSheet.create({
  test: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.s, padding: space.m },
  field: { flex: 1 },
})
