import { useRef } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import {
  Button,
  Card,
  CustomizeInput,
  DropDownWithLabelRow,
  Footer,
  Header,
  iconsName,
  Page,
  TitleRow,
} from '../../components'
import { HelpButton } from '../../components/guides'
import type { SheetHandle } from '../../components/modals'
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
  global_choose,
  global_choosePhoto,
  global_delete2,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { ClassField } from '../common/ClassField'
import { SendingPanel, WaitingView } from '../common/SendingPanel'
import { photoGrid, PhotoItem, photoItemType, photosInRow } from './PhotoItem'
import { useAlbumEditor } from './useAlbumEditor'
import { keyOf } from './useAlbumPhotos'

/** Makes an album, changes or deletes one. */
export function AlbumEditAdd() {
  const editor = useAlbumEditor()
  const { isEdit, photos, isSending } = editor
  const title = isEdit ? gallery_editAlbum : gallery_submitNewAlbum
  return (
    <Page>
      {isEdit ? (
        <Header
          type="Header_news"
          onPressBackIcon={editor.back}
          dropdownProps={{ options: [t(global_delete2)], onSelect: editor.askToRemove }}
        >
          {title}
        </Header>
      ) : (
        <Header type="Header" onPressBackIcon={editor.back}>
          {title}
        </Header>
      )}
      {isSending ? (
        <SendingPanel message={isEdit ? gallery_editing : gallery_sending} />
      ) : editor.waiting ? (
        <WaitingView {...editor.waiting} />
      ) : (
        <>
          <FlatList
            numColumns={photosInRow}
            data={photos.all}
            keyExtractor={keyOf}
            keyboardShouldPersistTaps="handled"
            ListHeaderComponent={<Form editor={editor} />}
            columnWrapperStyle={photoGrid.row}
            contentContainerStyle={styles.page}
            renderItem={({ item, index }) => (
              <PhotoItem
                address={item.Image?.Url ?? item.ImageUrl}
                index={index}
                type={photoItemType.editAdd}
                isMarked={item.temp_isChecked}
                onPress={photos.mark}
              />
            )}
          />
          {photos.selected > 0 ? (
            <Footer number={photos.selected} onPress={photos.removeSelected} />
          ) : (
            <Button type="submitOrSave" onPress={editor.save} style={styles.save}>
              {isEdit ? gallery_editAlbum : gallery_submitAlbum}
            </Button>
          )}
        </>
      )}
    </Page>
  )
}

function Form({ editor }: { editor: ReturnType<typeof useAlbumEditor> }) {
  const { isEdit, fields, change, photos } = editor
  const classSheet = useRef<SheetHandle>(null)
  return (
    <View style={styles.form}>
      <HelpButton pageName={GUIDE.GUIDE_TYPES.Gallery} />
      <Card style={styles.card}>
        <DropDownWithLabelRow
          label={gallery_allGalleryCategory}
          isTranslateValue={false}
          hint={fields.categoryName || t(global_choose)}
          onPress={editor.chooseCategory}
          style={styles.category}
        />
        <CustomizeInput
          label={gallery_albumTitle}
          placeholder={gallery_enterAlbumName}
          value={fields.title ?? ''}
          onChangeText={(title) => change({ title })}
          returnKeyType="next"
          onSubmitEditing={() => classSheet.current?.open()}
        />
        <ClassField
          links={editor.links}
          choices={editor.classes}
          onChange={(classes) => change({ classes })}
          sheet={classSheet}
        />
      </Card>
      {!isEdit && photos.all.length === 0 ? (
        <Card style={styles.card}>
          <Button
            type="transparent_boldText_withBorder"
            icon={iconsName.addPicture}
            description={gallery_mostChosenPhoto}
            onPress={photos.choose}
          >
            {global_choosePhoto}
          </Button>
        </Card>
      ) : (
        <TitleRow
          title={isEdit ? gallery_photos : gallery_selectedPics}
          titleIcon={iconsName.picture}
          buttonText={gallery_addPhoto}
          onPress={photos.choose}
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
