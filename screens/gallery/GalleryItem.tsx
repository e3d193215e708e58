import { StyleSheet, View } from 'react-native'

import { CustomizeImage, TextComponent, Touchable } from '../../components'
import { corner, shadow, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { SCREEN } from '../../config/sizes'
import { navigate } from '../../navigation/navigation'
import type { Album } from '../../stores/gallery'

export const itemType = { gallery: 0, album: 1 } as const

interface GalleryItemProps {
  item: Album
  /** In the strip of the latest albums the card also names its category. */
  type: (typeof itemType)[keyof typeof itemType]
  schoolId?: number
}

/** An album with its cover. */
export const GalleryItem = ({ item, type, schoolId }: GalleryItemProps) => (
  <Touchable
    onPress={() => navigate(screensKey.AlbumPage, { album: item, schoolId })}
    style={[styles.card, type === itemType.gallery ? styles.inStrip : styles.inGrid]}
  >
    <View style={styles.cover}>
      <CustomizeImage
        source={item.Image}
        type="loading"
        resizeMode="cover"
        viewStyle={styles.full}
        emptyStyle={styles.full}
      />
    </View>
    <View style={styles.texts}>
      <TextComponent type="item" isTranslate={false} numberOfLines={1} style={styles.text}>
        {item.Title}
      </TextComponent>
      {type === itemType.gallery && (
        <TextComponent type="description" isTranslate={false} numberOfLines={1} style={styles.text}>
          {item.CategoryName}
        </TextComponent>
      )}
    </View>
  </Touchable>
)

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: corner.m, backgroundColor: colors.colorWhite, ...shadow.low },
  /** Two and a half to the width: the next one peeks in. */
  inStrip: { width: SCREEN.WIDTH * 0.4 },
  inGrid: { width: '48%' },
  cover: { aspectRatio: 1, backgroundColor: colors.emptyImageBackground },
  full: { width: '100%', height: '100%' },
  texts: { gap: 2, padding: space.s },
  text: { textAlign: 'right' },
})
