import { useCallback } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { Button, Header, LoadingView, loadingStatus, Page, TextComponent } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { pageType } from '../../navigation/params/common'
import { useAppState } from '../../state/store'
import { Gallery } from '../../stores/gallery'
import { useRows } from '../../stores/useRows'
import {
  gallery_album,
  gallery_allAlbums,
  gallery_allPhotos,
  gallery_emptyAlbum,
  gallery_photo,
  gallery_submitNewAlbum,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { isAllowedOrTell } from '../common/rights'
import { GalleryItem, itemType } from './GalleryItem'

/** The albums of one category. */
export function Albums() {
  const { category: opened } = useParams(screensKey.Albums)
  const { currentSchool, currentClass } = useAppState((state) => state.userData)
  const close = useClose()

  const schoolID = currentSchool?.SchoolID
  const classID = currentClass?.ClassID
  const { category, albums } = useRows(
    ['Gallery', 'GalleryClass', 'GalleryImage', 'Category'],
    useCallback(() => {
      const [stored] = (schoolID && Gallery.GetGalleryCategoryByCategoryID(schoolID, classID, opened.CategoryID)) || []
      return stored
        ? { category: stored, albums: Gallery.GetByCategoryID(stored.CategoryID, schoolID, classID) }
        : { category: { ...opened, GalleryCount: 0, ImagesCount: 0 }, albums: undefined } // It has been deleted.
    }, [opened, schoolID, classID]),
  )

  const addAlbum = () => {
    if (isAllowedOrTell(menu_types.INSERT_GALLERY))
      navigate(screensKey.AlbumEditAdd, { pageType: pageType.add, category: opened })
  }
  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={close}>
        {category.Name}
      </Header>
      <FlatList
        numColumns={2}
        data={albums}
        keyExtractor={({ GalleryID }) => String(GalleryID)}
        ListHeaderComponent={
          <View style={styles.head}>
            <Button type="noDataCard" onPress={addAlbum}>
              {gallery_submitNewAlbum}
            </Button>
            <View style={styles.counts}>
              <TextComponent type="description" isTranslate={false} style={styles.text}>
                {`${t(gallery_allAlbums)} ${category.GalleryCount} ${t(gallery_album)}`}
              </TextComponent>
              <TextComponent type="description" isTranslate={false} style={styles.text}>
                {`${t(gallery_allPhotos)} ${category.ImagesCount} ${t(gallery_photo)}`}
              </TextComponent>
            </View>
          </View>
        }
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.normal} message={gallery_emptyAlbum} />}
        columnWrapperStyle={styles.row}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => <GalleryItem item={item} type={itemType.album} schoolId={schoolID} />}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: space.m, paddingBottom: space.xl },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: space.m,
    backgroundColor: colors.colorWhite,
  },
  counts: { gap: space.xs },
  text: { textAlign: 'right' },
  row: { flexDirection: 'row-reverse', gap: space.m, paddingHorizontal: space.m },
})
