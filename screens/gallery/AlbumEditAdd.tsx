import { useRef } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import {
  Button,
  Card,
  ClassList,
  CustomizeInput,
  DropDownWithLabelRow,
  Footer,
  Header,
  iconsName,
  LoadingView,
  loadingStatus,
  Page,
  TitleRow,
} from '../../components'
import { HelpButton } from '../../components/guides'
import { ClassChooseModal, type SheetHandle } from '../../components/modals'
import { space } from '../../components/styles'
import { GUIDE } from '../../database/tables/guide'
import {
  gallery_addPhoto,
  gallery_albumTitle,
  gallery_allGalleryCategory,
  gallery_editAlbum,
  gallery_editing,
  gallery_enterAlbumName,
  gallery_mostChosenPhoto,
  gallery_photos,
  gallery_selectedPics,
  gallery_sending,
  gallery_submitAlbum,
  gallery_submitNewAlbum,
  global_appointmentClass,
  global_choose,
  global_choosePhoto,
  global_delete2,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { photoGrid, PhotoItem, photoItemType, photosInRow } from './PhotoItem'
import { useAlbumEditor } from './useAlbumEditor'

/** Makes an album, changes or deletes one. */
export function AlbumEditAdd() {
  const editor = useAlbumEditor()
  const { isEdit, photos, marked, isSending, progress } = editor
  const classSheet = useRef<SheetHandle>(null)
  const openClasses = () => classSheet.current?.open()

  const title = isEdit ? gallery_editAlbum : gallery_submitNewAlbum
  return (
    <Page>
      {isEdit ? (
        <Header
          type="Header_news"
          onPressBackIcon={editor.back}
          dropdownProps={{ options: [t(global_delete2)], onSelect: () => void editor.askToRemove() }}
        >
          {title}
        </Header>
      ) : (
        <Header type="Header" onPressBackIcon={editor.back}>
          {title}
        </Header>
      )}
      {isSending ? (
        <LoadingView
          status={loadingStatus.SENDING.normal}
          progress={progress?.Progress}
          message={progress?.Message || t(isEdit ? gallery_editing : gallery_sending)}
        />
      ) : (
        <>
          <HelpButton pageName={GUIDE.GUIDE_TYPES.Gallery} />
          <FlatList
            numColumns={photosInRow}
            data={photos}
            keyExtractor={({ GalleryImageID, picked }, place) => String(GalleryImageID ?? picked?.res.uri ?? place)}
            keyboardShouldPersistTaps="handled"
            ListHeaderComponent={<Form editor={editor} openClasses={openClasses} />}
            columnWrapperStyle={photoGrid.row}
            contentContainerStyle={styles.page}
            renderItem={({ item, index }) => (
              <PhotoItem
                address={item.Image?.Url ?? item.ImageUrl}
                index={index}
                type={photoItemType.editAdd}
                isMarked={item.temp_isChecked}
                onPress={editor.mark}
              />
            )}
          />
          {marked.length > 0 ? (
            <Footer number={marked.length} onPress={editor.removeMarked} />
          ) : (
            <Button type="submitOrSave" onPress={editor.save} style={styles.save}>
              {isEdit ? gallery_editAlbum : gallery_submitAlbum}
            </Button>
          )}
        </>
      )}
      <ClassChooseModal
        setRef={classSheet}
        classList={editor.offered}
        isCheckedDefaultList={editor.classes}
        onPress={(ticked) => {
          editor.chooseClasses(ticked)
          classSheet.current?.close()
        }}
      />
    </Page>
  )
}

function Form({ editor, openClasses }: { editor: ReturnType<typeof useAlbumEditor>; openClasses: () => void }) {
  const { isEdit, category, photos } = editor
  const addPhotos = () => void editor.addPhotos()
  return (
    <View style={styles.form}>
      <Card style={styles.card}>
        <DropDownWithLabelRow
          label={gallery_allGalleryCategory}
          isTranslateValue={false}
          hint={category?.Name || t(global_choose)}
          onPress={editor.chooseCategory}
          style={styles.category}
        />
        <CustomizeInput
          label={gallery_albumTitle}
          placeholder={gallery_enterAlbumName}
          value={editor.title}
          onChangeText={editor.setTitle}
          returnKeyType="next"
          onSubmitEditing={openClasses}
        />
        <Button type="transparent_boldText_withBorder" onPress={openClasses}>
          {global_appointmentClass}
        </Button>
        <ClassList classList={editor.classes} onPress={editor.removeClass} />
      </Card>
      {!isEdit && photos.length === 0 ? (
        <Card style={styles.card}>
          <Button
            type="transparent_boldText_withBorder"
            icon={iconsName.addPicture}
            description={gallery_mostChosenPhoto}
            onPress={addPhotos}
          >
            {global_choosePhoto}
          </Button>
        </Card>
      ) : (
        <TitleRow
          title={isEdit ? gallery_photos : gallery_selectedPics}
          titleIcon={iconsName.picture}
          buttonText={gallery_addPhoto}
          onPress={addPhotos}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { paddingBottom: space.xl },
  form: { gap: space.m, padding: space.m },
  card: { gap: space.m, padding: space.l },
  category: { paddingTop: 0 },
  save: { margin: space.m },
})
