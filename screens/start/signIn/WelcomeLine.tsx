import { StyleSheet } from 'react-native'

import { TextComponent, TextComponentWithoutView } from '../../../components'
import { colors } from '../../../config/colors'
import { login_welcome } from '../../../texts/keys'
import { t } from '../../../texts/translator'

/** Greets by the product's name, which stands out. */
export function WelcomeLine({ onPress }: { onPress?: () => void }) {
  const [leadIn, product, closing] = t(login_welcome)
  return (
    <TextComponent
      type="description_large"
      color={colors.text_Black}
      isTranslate={false}
      onPress={onPress}
      style={styles.line}
    >
      {leadIn}
      <TextComponentWithoutView type="button" color={colors.colorPrimary} isTranslate={false}>
        {product}
      </TextComponentWithoutView>
      {closing}
    </TextComponent>
  )
}

const styles = StyleSheet.create({ line: { lineHeight: 30 } })
