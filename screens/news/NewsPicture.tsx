import { StyleSheet, View } from 'react-native'

import { Button, Card, CustomizeImage, iconsName } from '../../components'
import { space } from '../../components/styles'
import { useShownAddress } from '../../components/useShownAddress'
import { global_choosePhoto, global_deleteImage } from '../../texts/keys'

interface NewsPictureProps {
  /** On the device or in the web. */
  address?: string | null
  onPressChoose: () => void
  onPressRemove: () => void
}

/** The one picture of a news item, to be chosen or taken away. */
export function NewsPicture({ address, onPressChoose, onPressRemove }: NewsPictureProps) {
  const shown = useShownAddress(address || undefined)
  return (
    <Card style={address ? styles.picture : styles.empty}>
      {address ? (
        <>
          <CustomizeImage
            source={shown}
            isFromServer={false}
            type="loading"
            resizeMode="cover"
            viewStyle={StyleSheet.absoluteFill}
            emptyStyle={styles.coming}
          />
          <View style={styles.remove}>
            <Button type="darkColor_boldText" icon={iconsName.close} onPress={onPressRemove} style={styles.button}>
              {global_deleteImage}
            </Button>
          </View>
        </>
      ) : (
        <Button type="transparent_boldText_withBorder" icon={iconsName.addPicture} onPress={onPressChoose}>
          {global_choosePhoto}
        </Button>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  picture: { height: 180, overflow: 'hidden' },
  empty: { padding: space.m },
  coming: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  remove: { position: 'absolute', left: space.m, bottom: space.m },
  button: { paddingHorizontal: space.m },
})
