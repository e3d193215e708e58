import { StyleSheet } from 'react-native'

import { Card, TextComponent, TextComponentWithoutView } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { TEXT_SIZE } from '../../../config/sizes'
import {
  infoKelvora_product_of_tovik,
  infoKelvora_tovik_description_section1,
  infoKelvora_tovik_description_section2,
  infoKelvora_tovik_register_code,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'

const [before, subject, after] = infoKelvora_product_of_tovik

/** Who makes the application, and by which right. */
export const Maker = () => (
  <Card style={styles.card}>
    <TextComponent type="label" isTranslate={false} color={colors.text_Black}>
      {t(before)}
      <TextComponentWithoutView type="title" color={colors.colorGreen_v4} style={styles.subject}>
        {subject}
      </TextComponentWithoutView>
      {t(after)}
    </TextComponent>
    <TextComponent type="description">{infoKelvora_tovik_register_code}</TextComponent>
    <TextComponent type="description">{infoKelvora_tovik_description_section1}</TextComponent>
    <TextComponent type="description">{infoKelvora_tovik_description_section2}</TextComponent>
  </Card>
)

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch', alignItems: 'center', gap: space.xs, padding: space.l },
  subject: { fontSize: TEXT_SIZE.VERY_Big },
})
