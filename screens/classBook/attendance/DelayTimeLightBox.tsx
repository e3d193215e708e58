import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, CustomizeInput, TextComponent } from '../../../components'
import { BaseLightBox } from '../../../components/lightBoxes/BaseLightBox'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useParams } from '../../../navigation/navigation'
import { attendance_delayTime, global_submit } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { onlyNumber } from '../../../utils/digits'

/** Asks by how many minutes a student is late. Whoever opened it closes it with the answer. */
export function DelayTimeLightBox() {
  const { onClickSubmit } = useParams(screensKey.DelayTimeLightBox)
  const [text, setText] = useState('')
  const submit = () => onClickSubmit(text)
  return (
    <BaseLightBox verticalPercent={0.9}>
      <View style={styles.content}>
        <TextComponent type="label" color={colors.text_Black}>
          {attendance_delayTime}
        </TextComponent>
        <CustomizeInput
          name={t(attendance_delayTime)}
          value={text}
          onChangeText={(typed) => setText(onlyNumber(typed))}
          autoFocus
          keyboardType="numeric"
          returnKeyType="done"
          onSubmitEditing={submit}
          textStyle={styles.minutes}
        />
        <Button type="submitOrSave" onPress={submit} style={styles.submit}>
          {global_submit}
        </Button>
      </View>
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: space.l, padding: space.xl },
  minutes: { fontSize: 28, minHeight: 64 },
  submit: { width: '50%' },
})
