import { StyleSheet, View } from 'react-native'

import { Button, Card, CustomizeImage, Tag, TextComponent } from '../../components'
import { useKeptClear } from '../../components/keptClear'
import { corner, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { isBrowser } from '../../config/platform'
import { screensKey } from '../../config/routes'
import type { NewsModel } from '../../database/tables/news'
import { navigate } from '../../navigation/navigation'
import { news_allTextNews } from '../../texts/keys'
import { GetShamsDate11 } from '../../utils/dates'
import { CustomizeWebView } from './CustomizeWebView'

/** One page of the pager. In a browser its text stands still, since a frame would keep the swipes to itself. */
export function NewsDisplay({ news }: { news: NewsModel }) {
  const { Title, Content, ImageUrl, CategoryName, CreateDate } = news
  return (
    <View style={styles.page}>
      <Card style={styles.picture}>
        <CustomizeImage
          source={ImageUrl}
          type="loading"
          resizeMode="cover"
          viewStyle={styles.image}
          emptyStyle={styles.image}
          iconSize={48}
        />
        {!!CategoryName && <Tag style={styles.category}>{CategoryName}</Tag>}
      </Card>
      <Card style={styles.head}>
        <TextComponent type="title" role="heading" isTranslate={false} numberOfLines={3} style={styles.line}>
          {Title}
        </TextComponent>
        <TextComponent type="date" isTranslate={false} style={styles.line}>
          {GetShamsDate11(CreateDate)}
        </TextComponent>
      </Card>
      <Card style={styles.text}>
        <CustomizeWebView htmlContent={Content} isStill={isBrowser} />
        <View ref={useKeptClear()}>
          <Button
            type="transparent_boldText"
            textStyle={styles.all}
            onPress={() => navigate(screensKey.NewsContentPage, { Title, Content })}
          >
            {news_allTextNews}
          </Button>
        </View>
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: space.m, padding: space.m },
  picture: { height: '32%', overflow: 'hidden' },
  image: { width: '100%', height: '100%', borderRadius: corner.l, overflow: 'hidden' },
  category: { position: 'absolute', left: space.m, bottom: space.m, maxWidth: '65%' },
  head: { gap: space.xs, padding: space.m },
  line: { textAlign: 'right' },
  text: { flex: 1, overflow: 'hidden' },
  all: { color: colors.text_Blue },
})
