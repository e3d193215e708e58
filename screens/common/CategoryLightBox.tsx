/*
 * Shows one of two light boxes, by the displayType in the params: a list whose pressed category
 * goes back to the opener, or a form that sends a new one. The list follows the stored categories
 * through useRows. The form makes one sender when it mounts and uses it for every attempt, so a
 * repeated press continues the same draft. The sender answers undefined on success, which closes
 * the box, or the words that the form shows as its error.
 */
import { useCallback, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Button, CustomizeInput, ErrorInput, TextComponent, Touchable } from '../../components'
import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { corner, shadow, space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import type { ToStore } from '../../database/tables'
import { useClose, useParams } from '../../navigation/navigation'
import { categoryLightBoxType, type CategoryParams } from '../../navigation/params/common'
import { callGetCategories, callPostCategory } from '../../server/endpoints/news'
import { sendMissing } from '../../server/publishing'
import { useAppState } from '../../state/store'
import { Category } from '../../stores/category'
import { useRows } from '../../stores/useRows'
import {
  category_add,
  category_choose,
  category_createButton,
  category_name,
  global_cancel,
  global_emptyName,
  global_Error_Fa,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetCurrentDate } from '../../utils/dates'

/**
 * Picks the member of the union with this displayType, so the list gets categorySection and
 * onGoBack, and the form gets section.
 */
type Params<Type> = Extract<CategoryParams, { displayType: Type }>

/** The categories of news or of albums: one is chosen, or a new one is added. */
export function CategoryLightBox() {
  const params: CategoryParams = useParams(screensKey.CategoryLightBox)
  return params.displayType === categoryLightBoxType.showCategories ? (
    <Choice {...params} />
  ) : (
    <NewCategory {...params} />
  )
}

function Choice({ categorySection, onGoBack }: Params<'showCategories'>) {
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID)
  const close = useClose()
  // The reader stays the same function until school or section changes. Without a school it gives
  // undefined, and the list below is simply empty.
  const categories = useRows(
    ['Category'],
    useCallback(
      () => (schoolID ? Category.GetBySection(schoolID, categorySection) : undefined),
      [schoolID, categorySection],
    ),
  )
  return (
    <BaseLightBox title={category_choose} verticalPercent={0.9}>
      <ScrollView contentContainerStyle={styles.list}>
        {categories?.map((category) => (
          <Touchable
            key={category.CategoryID}
            onPress={() => {
              // The opener has the category before the box begins to close.
              onGoBack(category)
              close()
            }}
            style={styles.category}
          >
            <TextComponent type="labelMedium" isTranslate={false} numberOfLines={1} style={styles.name}>
              {category.Name}
            </TextComponent>
            <View style={styles.mark} />
          </Touchable>
        ))}
      </ScrollView>
    </BaseLightBox>
  )
}

/** Sends the new category of one form, once, however often it is asked to. Answers why it didn't succeed. */
function createCategorySender() {
  // Taken once for each sender, not for each attempt: all drafts of one form carry the same
  // CreateDate.
  const CreateDate = GetCurrentDate()
  // Shared by the two functions below. What sendMissing gives back is used only as a yes or no, so
  // post leaves the reason of the service here.
  let failure = ''
  // Takes the first row only; the list that is built below never holds more than one.
  async function post(userID: number, token: string, [category = {}]: readonly ToStore<'Category'>[]) {
    const answer = await callPostCategory(userID, token, category)
    if (!answer.ok) failure = answer.result
    return answer
  }
  return async (fields: Pick<ToStore<'Category'>, 'Name' | 'FK_SchoolID' | 'Section'>) => {
    const draft = Category.addCategory({ ...fields, CreateDate })
    // Set anew before each attempt. It replaces the reason of an earlier one and is the answer
    // when the attempt fails without post having left its own.
    failure = global_Error_Fa
    const isSent = await sendMissing({ fetch: callGetCategories, post }, () => {
      // Says what still has to be sent. A stored row with the same name means nothing. Otherwise
      // it is one row: the draft, covered by the fields of the stored row if there is one, with
      // the name as typed now. If "Sport" was stored and the form now says "Sports", the names
      // differ, so the stored fields go out again with the Name "Sports".
      const stored = Category.GetCreated(draft)
      return stored?.Name === fields.Name ? [] : [{ ...draft, ...stored, Name: fields.Name }]
    })
    return isSent ? undefined : failure
  }
}

function NewCategory({ section }: Params<'addCategory'>) {
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID)
  const close = useClose()
  // Passed, not called: useState runs it on mount and keeps the sender that it returns. If it were
  // called here, useState would take the sender itself for an initializer and run it without
  // fields.
  const [send] = useState(createCategorySender)
  const [name, setName] = useState('')
  const [error, setError] = useState('')
  const [isSending, setSending] = useState(false)
  const isUnderWay = useRef(false) // Two presses can come before the button is drawn anew.

  const submit = async () => {
    if (isUnderWay.current) return
    // Leaves before the flag is set, so an empty name doesn't block the next press.
    if (!name) return setError(t(global_emptyName))
    isUnderWay.current = true
    setSending(true)
    // A schoolID of 0 goes out as undefined, just like a missing one.
    const failure = await send({ Name: name, FK_SchoolID: schoolID || undefined, Section: section })
    // Released before the answer is looked at, so that a failed attempt can be repeated from the
    // same form.
    isUnderWay.current = false
    setSending(false)
    if (failure) return setError(failure)
    close()
  }

  return (
    <BaseLightBox title={category_add} verticalPercent={0.9}>
      <View style={styles.form}>
        <CustomizeInput
          label={category_name}
          value={name}
          autoFocus
          returnKeyType="done"
          onChangeText={(text) => {
            // The last error belongs to the former text and goes as soon as that changes.
            setName(text)
            setError('')
          }}
          onSubmitEditing={() => void submit()}
        />
        <ErrorInput isVisible={!!error} isTranslate={false}>
          {error}
        </ErrorInput>
        <View style={styles.buttons}>
          <Button type="submitOrSave" isLoading={isSending} onPress={() => void submit()} style={styles.create}>
            {category_createButton}
          </Button>
          <Button type="transparent_boldText" onPress={close} style={styles.cancel}>
            {global_cancel}
          </Button>
        </View>
      </View>
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  list: {
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: space.s,
    padding: space.m,
  },
  category: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    width: '48.5%',
    minHeight: touch.main,
    paddingLeft: space.m,
    paddingRight: space.s,
    borderRadius: corner.m,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  name: { flex: 1, textAlign: 'right' },
  mark: { width: 4, height: 24, borderRadius: 2, backgroundColor: colors.colorBlue_v2 },
  form: { gap: space.s, padding: space.l },
  buttons: { flexDirection: 'row-reverse', gap: space.m, marginTop: space.m },
  create: { flex: 2 },
  cancel: { flex: 1 },
})
