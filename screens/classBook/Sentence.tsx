import { StyleSheet, View, type ViewProps } from 'react-native'

import { space } from '../../components/styles'
import { translator } from '../../texts/translator'

/** Words and fields that make one sentence, in the order in which the language is read. All lines keep to the right. */
export const Sentence = ({ style, ...rest }: ViewProps) => (
  <View {...rest} style={[styles.line, translator.locale === 'en' && styles.fromLeft, style]} />
)

const styles = StyleSheet.create({
  line: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'center', columnGap: space.xs },
  fromLeft: { flexDirection: 'row', justifyContent: 'flex-end' },
})
