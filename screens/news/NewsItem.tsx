import { memo } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { CustomizeImage, Tag, TextComponent, Touchable } from '../../components'
import { corner, shadow, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import type { NewsModel } from '../../database/tables/news'
import { navigate } from '../../navigation/navigation'
import { GetShamsDate11 } from '../../utils/dates'

interface NewsItemProps {
  newsList: readonly NewsModel[]
  /** The card's place in the list. */
  index: number
  style?: StyleProp<ViewStyle>
}

/** A news item as a card, which opens the whole list at its place. */
export const NewsItem = memo(function NewsItem({ newsList, index, style }: NewsItemProps) {
  const news = newsList[index]
  if (!news) return null
  return (
    <Touchable onPress={() => navigate(screensKey.NewsViewPager, { newsList, index })} style={[styles.card, style]}>
      <View style={styles.picture}>
        <CustomizeImage
          source={news.ImageUrl}
          type="loading"
          resizeMode="cover"
          viewStyle={styles.full}
          emptyStyle={styles.full}
        />
      </View>
      <View style={styles.texts}>
        <TextComponent type="item" isTranslate={false} numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
          {news.Title}
        </TextComponent>
        <View style={styles.foot}>
          {news.CategoryName ? <Tag style={styles.category}>{news.CategoryName}</Tag> : <View />}
          <TextComponent type="date" isTranslate={false}>
            {GetShamsDate11(news.CreateDate)}
          </TextComponent>
        </View>
      </View>
    </Touchable>
  )
})

const styles = StyleSheet.create({
  card: { borderRadius: corner.l, overflow: 'hidden', backgroundColor: colors.colorWhite, ...shadow.low },
  picture: { aspectRatio: 1.5 },
  full: { width: '100%', height: '100%' },
  texts: { gap: space.xs, padding: space.s },
  title: { textAlign: 'right' },
  foot: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between', gap: space.xs },
  category: { maxWidth: '65%' },
})
