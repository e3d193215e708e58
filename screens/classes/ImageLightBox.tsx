import { Image } from 'expo-image'
import { FlatList, StyleSheet, View } from 'react-native'

import { LoadingView, loadingStatus, Touchable } from '../../components'
import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { corner, globalStyles, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { SCREEN } from '../../config/sizes'
import { useClose, useParams } from '../../navigation/navigation'
import { callGetImagePackes } from '../../server/endpoints/classManagement'
import { credentials, store } from '../../state/store'
import { ImagePack_Section } from '../../stores/class'
import { gallery_photo } from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetNormalisedSource_forFastImage } from '../../utils/files'
import { useOnlineList } from './useOnlineList'

/** The ready-made pictures for classes or for students. A tap chooses one. */
export function ImageLightBox() {
  const params = useParams(screensKey.ChooseClassImageLightBox)
  const { title, imageType = ImagePack_Section.classImage, onGoBack } = params
  const close = useClose()
  const known = params.imageList?.length ? params.imageList : undefined
  const { rows, failure } = useOnlineList(known ? undefined : imageType, (section) =>
    callGetImagePackes(...credentials(), store.getState().userData.currentSchool?.SchoolID, section),
  )
  const imageList = known ?? rows
  const back = () => {
    onGoBack({ imageList: imageList?.length ? imageList : undefined })
    close()
  }

  return (
    <BaseLightBox title={title} verticalPercent={0.9} onPressBack={back}>
      <View style={styles.content}>
        {failure && (
          <LoadingView status={loadingStatus.RETRY.normal} message={failure.reason} isTranslate={false} isSmall />
        )}
        {!failure && !imageList && <LoadingView status={loadingStatus.old.LOADING} />}
        {imageList && (
          <FlatList
            data={imageList}
            numColumns={columns}
            keyExtractor={({ ImagePackID }) => String(ImagePackID)}
            style={globalStyles.reverse}
            columnWrapperStyle={styles.row}
            contentContainerStyle={styles.grid}
            renderItem={({ item, index }) => (
              <Touchable
                name={`${t(gallery_photo)} ${index + 1}`}
                onPress={() => {
                  onGoBack({ image: item, imageList })
                  close()
                }}
                style={[styles.cell, globalStyles.reverse]}
              >
                <Image
                  accessibilityLabel=""
                  source={GetNormalisedSource_forFastImage(item.ImageUrl)}
                  contentFit="cover"
                  style={styles.image}
                />
              </Touchable>
            )}
          />
        )}
      </View>
    </BaseLightBox>
  )
}

const columns = 4

const styles = StyleSheet.create({
  content: { flexShrink: 1, minHeight: 160, maxHeight: SCREEN.HEIGHT * 0.55 },
  grid: { gap: space.s, padding: space.m },
  row: { gap: space.s },
  cell: {
    width: '23%',
    flexShrink: 1,
    aspectRatio: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: corner.m,
    borderColor: colors.colorGray_v5,
    backgroundColor: colors.colorWhite,
  },
  image: { flex: 1 },
})
