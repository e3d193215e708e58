import { useRef } from 'react'
import { Keyboard, ScrollView, StyleSheet } from 'react-native'

import {
  Button,
  CardWithImageHeader,
  ClassList,
  CustomizeInput,
  DropDownWithLabelRow,
  Header,
  LoadingView,
  loadingStatus,
  Page,
} from '../../components'
import { ClassChooseModal, ListModal, type SheetHandle } from '../../components/modals'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { GUIDE } from '../../database/tables/guide'
import { navigate } from '../../navigation/navigation'
import { ImagePack_Section } from '../../stores/class'
import { ClassesManagement, global_choose, global_edit, global_NoInternet } from '../../texts/keys'
import { t } from '../../texts/translator'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { useKeyboardShown } from '../../utils/useKeyboardShown'
import { MissingList } from './MissingList'
import { useClassEditor } from './useClassEditor'
import { usePictures } from './usePictures'

const texts = ClassesManagement.AddEditClass

/** Makes a class of the teacher's own, or changes it. */
export function AddEditClass() {
  const editor = useClassEditor()
  const { isEdit, wasOnline, form, change, bases, courses, failure } = editor
  const choosePicture = usePictures(
    { title: texts.chooseImageDialogTitle, imageType: ImagePack_Section.classImage },
    (picture) => change({ picture }),
  )
  const baseSheet = useRef<SheetHandle>(null)
  const courseSheet = useRef<SheetHandle>(null)
  const isTyping = useKeyboardShown()
  useHardwareBack(editor.back)

  const openBases = () => {
    Keyboard.dismiss()
    if (bases.rows) baseSheet.current?.open()
    else if (!wasOnline) SnackBars.show(snackBarTypes.error, global_NoInternet)
  }
  const openCourses = () => {
    Keyboard.dismiss()
    if (courses.rows?.length) courseSheet.current?.open()
    else SnackBars.show(snackBarTypes.error, wasOnline ? texts.snackBar.noExistCourse : global_NoInternet)
  }
  const suggestCourse = () =>
    navigate(screensKey.GuideLightBox, {
      PageName: GUIDE.GUIDE_TYPES.CourseSuggestion,
      showPostTicket: true,
      isCourseSuggestion: true,
      classBaseName: form.base?.Name ?? undefined,
    })

  return (
    <Page>
      <Header type="Header_classManagement" onPressBackIcon={editor.back}>
        {isEdit ? global_edit : texts.title}
      </Header>
      {editor.isBusy ? (
        <LoadingView status={loadingStatus.LOADING.normal} />
      ) : failure ? (
        <MissingList failure={failure} onRetry={editor.retry} />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <CardWithImageHeader
            cardImageType="classImage"
            imageUrl={form.picture?.ImageUrl}
            onPressChangeImage={choosePicture}
          >
            <CustomizeInput
              label={texts.nameTitle}
              placeholder={texts.nameHint}
              value={form.name}
              onChangeText={(name) => change({ name })}
              returnKeyType="done"
              onSubmitEditing={openBases}
            />
            <DropDownWithLabelRow
              label={texts.classBaseTitle}
              isTranslateValue={false}
              hint={form.base?.Name ?? t(global_choose)}
              isLoading={wasOnline && !bases.rows}
              onPress={openBases}
            />
            {!!form.base?.Name && (
              <DropDownWithLabelRow
                label={texts.courseTitle}
                hint={form.courses.length > 0 ? texts.courseEdit : global_choose}
                isLoading={wasOnline && !courses.rows}
                onPress={openCourses}
              />
            )}
            <ClassList isColumn classList={form.courses} onPress={editor.dropCourse} style={styles.courses} />
          </CardWithImageHeader>
          {!!form.base?.Name && (
            <Button type="transparent_smallText" onPress={suggestCourse} textStyle={styles.suggestion}>
              {texts.courseSuggestion}
            </Button>
          )}
          {!isTyping && (
            <Button type="submitOrSave" onPress={editor.save} style={styles.save}>
              {isEdit ? texts.edit : texts.add}
            </Button>
          )}
        </ScrollView>
      )}
      <ListModal
        setRef={baseSheet}
        title={texts.snackBar.noClassBase}
        list={bases.rows}
        name="Name"
        isCurrent={({ ClassBaseID }) => ClassBaseID === form.base?.ClassBaseID}
        onPress={(base) => {
          editor.chooseBase(base)
          baseSheet.current?.close()
        }}
      />
      <ClassChooseModal
        isCourseList
        setRef={courseSheet}
        classList={courses.rows ?? []}
        isCheckedDefaultList={form.courses}
        onPress={(chosen) => {
          change({ courses: chosen })
          courseSheet.current?.close()
        }}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: space.m, paddingVertical: space.l },
  courses: { paddingTop: space.m },
  suggestion: { textDecorationLine: 'underline' },
  save: { marginTop: 'auto', marginHorizontal: '5%' },
})
