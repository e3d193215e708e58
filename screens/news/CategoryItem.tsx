import { StyleSheet } from 'react-native'

import { Icon, iconsName, TextComponent, Touchable } from '../../components'
import { corner, shadow, space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import type { ShownCategory } from '../../navigation/params/news'
import { news_label } from '../../texts/keys'
import { t } from '../../texts/translator'

/** A category with the number of its news. */
export const CategoryItem = ({ category }: { category: ShownCategory & { readonly NewsCount: number } }) => (
  <Touchable onPress={() => navigate(screensKey.NewsList, { category })} style={styles.card}>
    <TextComponent type="title" isTranslate={false} numberOfLines={1} ellipsizeMode="tail" style={styles.name}>
      {category.Name}
    </TextComponent>
    <TextComponent isTranslate={false}>{`${t(news_label).trim()} ${category.NewsCount}`}</TextComponent>
    <Icon name={iconsName.arrowLeft} width={20} height={20} fill={colors.text_GrayLight} />
  </Touchable>
)

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.s,
    minHeight: touch.main + space.s,
    paddingHorizontal: space.l,
    borderRadius: corner.l,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  name: { flex: 1, textAlign: 'right' },
})
