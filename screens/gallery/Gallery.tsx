import { useCallback } from 'react'
import { FlatList, ScrollView, StyleSheet, View } from 'react-native'

import {
  Button,
  CardCustomize,
  CustomizeImage,
  Header,
  Icon,
  iconsName,
  LoadingView,
  loadingStatus,
  Page,
  TextComponent,
  TitleRow,
  Touchable,
} from '../../components'
import { corner, globalStyles, shadow, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { NumberOfLastNews } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { TEXT_SIZE } from '../../config/sizes'
import { CATEGORY } from '../../database/tables/category'
import { menu_types } from '../../database/tables/capability'
import { navigate, useClose } from '../../navigation/navigation'
import { categoryLightBoxType, pageType } from '../../navigation/params/common'
import {
  callGalleriesOfSchools,
  callGalleryClassOfSchools,
  callGalleryImageOfSchools,
} from '../../server/endpoints/gallery'
import { useAppState } from '../../state/store'
import { Gallery as Albums, type Album, type GalleryCategory } from '../../stores/gallery'
import { useRows } from '../../stores/useRows'
import {
  category_createButton2,
  category_empty,
  gallery_add_category,
  gallery_categories,
  gallery_dontUpdate,
  gallery_emptyAlbum,
  gallery_lastGallery,
  gallery_submitNewAlbum,
  gallery_Title_fa,
  gallery_update,
} from '../../texts/keys'
import { EndedSession } from '../common/FailedView'
import { isAllowed, isAllowedOrTell } from '../common/rights'
import { useFirstPull } from '../common/useFirstPull'
import { countsOf } from './counts'
import { GalleryItem, itemType } from './GalleryItem'

const calls = [callGalleriesOfSchools, callGalleryClassOfSchools, callGalleryImageOfSchools]

const addAlbum = () => {
  if (isAllowedOrTell(menu_types.INSERT_GALLERY)) navigate(screensKey.AlbumEditAdd, { pageType: pageType.add })
}

const addCategory = () =>
  navigate(screensKey.CategoryLightBox, {
    displayType: categoryLightBoxType.addCategory,
    section: CATEGORY.CATEGORY_SECTIONS.GALLERY,
  })

/** The latest albums and the categories of a class, or of the whole school. */
export function Gallery() {
  const { currentSchool, currentClass, currentSemesterID } = useAppState((state) => state.userData)
  const close = useClose()
  const { isPulling, stopWaiting } = useFirstPull({ calls, done: gallery_update, failed: gallery_dontUpdate })

  const schoolID = currentSchool?.SchoolID
  const classID = currentClass?.ClassID
  const { albums, categories, mayAddCategory } = useRows(
    ['Gallery', 'GalleryClass', 'GalleryImage', 'Category', 'Capability'],
    useCallback(
      () => ({
        albums: Albums.GetLastGallery(currentSemesterID, schoolID, classID, NumberOfLastNews),
        categories: schoolID ? Albums.GetGalleryCategory(schoolID, classID) : undefined,
        mayAddCategory: isAllowed(menu_types.SUBMIT_CATEGORY_FOR_NEWS_GALLERY, currentSchool),
      }),
      [currentSchool, schoolID, classID, currentSemesterID],
    ),
  )

  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={close}>
        {`${gallery_Title_fa} ${currentClass?.Name ?? ''}`}
      </Header>
      {isPulling && !albums ? (
        <LoadingView status={loadingStatus.LOADING.fullScreen} onPress={stopWaiting} />
      ) : (
        <ScrollView contentContainerStyle={styles.page}>
          <EndedSession />
          <CardCustomize
            type="dark_with_title"
            title={gallery_lastGallery}
            icon={iconsName.folder}
            renderButton={() => (
              <Button type="darkColor_normalText" onPress={addAlbum} style={styles.add}>
                {gallery_submitNewAlbum}
              </Button>
            )}
          >
            <Latest albums={albums} schoolId={schoolID} />
          </CardCustomize>
          <TitleRow
            title={gallery_categories}
            titleIcon={iconsName.note}
            buttonText={mayAddCategory ? gallery_add_category : undefined}
            onPress={addCategory}
            style={styles.title}
            textStyle={styles.titleText}
          />
          {categories?.map((category) => <CategoryCard key={category.CategoryID} category={category} />) ?? (
            <LoadingView
              status={loadingStatus.NO_DATA.card}
              message={category_empty}
              buttonText={mayAddCategory ? category_createButton2 : undefined}
              onPress={addCategory}
            />
          )}
        </ScrollView>
      )}
    </Page>
  )
}

const Latest = ({ albums, schoolId }: { albums?: readonly Album[]; schoolId?: number }) =>
  albums ? (
    <FlatList
      horizontal
      data={albums}
      keyExtractor={({ GalleryID }) => String(GalleryID)}
      showsHorizontalScrollIndicator={false}
      style={[globalStyles.reverse, styles.latest]}
      contentContainerStyle={styles.strip}
      renderItem={({ item }) => (
        <View style={globalStyles.reverse}>
          <GalleryItem item={item} type={itemType.gallery} schoolId={schoolId} />
        </View>
      )}
    />
  ) : (
    <LoadingView status={loadingStatus.NO_DATA.normal} message={gallery_emptyAlbum} isLight style={styles.nothing} />
  )

const CategoryCard = ({ category }: { category: GalleryCategory }) => (
  <Touchable onPress={() => navigate(screensKey.Albums, { category })} style={styles.category}>
    <Icon name={iconsName.arrowLeft} width={20} height={20} fill={colors.text_GrayLight} />
    <View style={styles.texts}>
      <TextComponent type="item" isTranslate={false} numberOfLines={1} style={styles.text}>
        {category.Name}
      </TextComponent>
      <TextComponent type="description" isTranslate={false} style={styles.text}>
        {countsOf(category)}
      </TextComponent>
    </View>
    <View style={styles.cover}>
      <CustomizeImage
        source={category.Image}
        type="loading"
        resizeMode="cover"
        viewStyle={styles.full}
        emptyStyle={styles.full}
      />
    </View>
  </Touchable>
)

const styles = StyleSheet.create({
  page: { gap: space.m, paddingBottom: space.xl },
  add: { marginRight: 'auto' },
  /** From one edge of the screen to the other. */
  latest: { marginHorizontal: -space.l },
  strip: { gap: space.m, paddingHorizontal: space.l },
  nothing: { minHeight: 160 },
  title: { paddingHorizontal: space.l },
  titleText: { fontSize: TEXT_SIZE.LABEL },
  category: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    marginHorizontal: space.m,
    paddingLeft: space.s,
    overflow: 'hidden',
    borderRadius: corner.m,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  texts: { flex: 1, gap: space.xs },
  text: { textAlign: 'right' },
  cover: { width: 80, height: 80 },
  full: { width: '100%', height: '100%' },
})
