import { useCallback } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { Button, ClassList, Header, iconsName, Page, TextComponent } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { pageType } from '../../navigation/params/common'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage } from '../../stores/galleryImage'
import { useRows } from '../../stores/useRows'
import {
  gallery_album,
  gallery_allAlbumsPhotos,
  gallery_editAlbum,
  gallery_number,
  gallery_relativeTo,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { isAllowed, tellNoAccess } from '../common/rights'
import { photoGrid, PhotoItem, photoItemType, photosInRow } from './PhotoItem'

/** The photos of one album. */
export function AlbumPage() {
  const { album: opened, schoolId } = useParams(screensKey.AlbumPage)
  const close = useClose()
  const { GalleryID } = opened
  const { album, photos, classes } = useRows(
    ['Gallery', 'GalleryImage', 'GalleryClass', 'Class', 'Image'],
    useCallback(
      () => ({
        album: Gallery.GetByGalleryID(GalleryID) ?? opened,
        photos: GalleryImage.GetByGalleryID(GalleryID),
        classes: GalleryClass.getClassesByGalleryID(GalleryID)?.filter((one) => one !== undefined),
      }),
      [GalleryID, opened],
    ),
  )

  const openPhoto = useCallback((index: number) => navigate(screensKey.PhotoSlider, { photos, index }), [photos])
  const edit = () => {
    if (isAllowed(menu_types.INSERT_GALLERY, { SchoolID: schoolId })) {
      navigate(screensKey.AlbumEditAdd, { pageType: pageType.edit, album })
    } else tellNoAccess()
  }
  return (
    <Page>
      <Header type="Header" isTranslate={false} hideShadow onPressBackIcon={close}>
        {`${t(gallery_album)} ${album.Title ?? ''}`}
      </Header>
      <FlatList
        numColumns={photosInRow}
        data={photos}
        keyExtractor={(_, place) => String(place)}
        initialNumToRender={4} // Rows; what lies below a small screen follows after the first drawing.
        windowSize={5}
        ListHeaderComponent={
          <View style={styles.head}>
            <View style={styles.line}>
              <Button type="noDataCard" icon={iconsName.setting} onPress={edit}>
                {gallery_editAlbum}
              </Button>
              <TextComponent type="description" isTranslate={false} style={styles.count}>
                {`${t(gallery_allAlbumsPhotos)} ${photos.length} ${t(gallery_number)}`}
              </TextComponent>
            </View>
            <TextComponent type="description" style={styles.label}>
              {gallery_relativeTo}
            </TextComponent>
            <ClassList classList={classes} isClickable={false} />
          </View>
        }
        columnWrapperStyle={photoGrid.row}
        renderItem={({ item, index }) => (
          <PhotoItem
            address={item.Image?.Url ?? item.ImageUrl}
            index={index}
            type={photoItemType.album}
            onPress={openPhoto}
          />
        )}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  head: { gap: space.s, padding: space.m, backgroundColor: colors.colorWhite },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  count: { flex: 1, textAlign: 'right' },
  label: { textAlign: 'right' },
})
