/*
 * Opens the dialogs of the app with sample content. There are two ways in: light boxes are routes,
 * reached with `navigate` or through `Alerts`, while the modals are mounted at the end of the page
 * and opened through their references. The guides are not opened at all but drawn in place, inside
 * a box of fixed height. Answers that a dialog hands back are dropped, since no state is kept
 * here.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import { kelvoraOffer } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { SCREEN } from '../../config/sizes'
import { navigate } from '../../navigation/navigation'
import {
  class_choose,
  DrawerMenu_offer,
  exam_add_dateHour,
  global_askQuestion,
  global_Error,
  global_insertSuccessfully,
} from '../../texts/keys'
import { Alerts } from '../../utils/alerts'
import { SnackBars } from '../../utils/snackBars'
import { Button } from '../Button'
import { Guide, guideType } from '../guides'
import { BaseModal, BellListModal, ClassListModal, type SheetHandle } from '../modals'
import { CheckListForm, checkListHeight } from '../modals/CheckListForm'
import { Section } from './Section'

/**
 * Long on purpose of use: as the third class it shows what the lists do with a name that does not
 * fit on one line.
 */
const longName = 'دبیرستان دخترانه غیر دولتی شهیدان راه آزادی منطقه ده تهران، پایه دهم تجربی'
/**
 * Only the second entry, at `place` 1, is checked. Both the class list and the tick list are given
 * this array, and `ClassListModal` finds its current row by the same flag.
 */
const classes = ['هفتم الف', 'هفتم ب', longName, 'هشتم ب'].map((Name, place) => ({ Name, isChecked: place === 1 }))
const bells = [{ Name: 'زنگ اول', ShiftTypeName: 'صبح' }]
/**
 * Stands where a dialog asks for `onGoBack` or a guide for `onPress` but the answer is of no use
 * here.
 */
const nothing = () => undefined

/**
 * The key becomes both the label of the button and its React key, and the function runs on its
 * press. A further light box needs only an entry here.
 */
const lightBoxes = {
  question: () =>
    navigate(screensKey.Dialog_alert, {
      title: global_askQuestion,
      // Passed as the submit action, so the message belongs to that button and not to the opening
      // of the dialog.
      onPressSubmit: () => SnackBars.show('success', global_insertSuccessfully),
    }),
  error: () => navigate(screensKey.Dialog_alert, { title: global_Error, isErrorAlert: true }),
  vertical: () => navigate(screensKey.Dialog_alert, { isVerticalButtons: true }),
  'typed grades': () => navigate(screensKey.Dialog_alert, { isAlertFromClassOffice: true }),
  time: () => navigate(screensKey.Dialog_time, { title: exam_add_dateHour, time: '08:30', onGoBack: nothing }),
  waiting: () => navigate(screensKey.LoadingLightBox),
  'choose a file': () =>
    navigate(screensKey.ChooseFileLightBox, {
      isImage: true,
      isDocument: true,
      isRecordVoice: true,
      isShowCamera: true,
      onGoBack: nothing,
    }),
  'record a voice note': () => navigate(screensKey.recordVoiceLightBox, { onGoBack: nothing }),
  // The one entry that does not call `navigate` itself, so that the helper is tried as well.
  alert: () => Alerts.show(global_Error),
  'a page of the web': () => navigate(screensKey.ShowWebView, { url: kelvoraOffer, title: DrawerMenu_offer }),
}

/**
 * Passes `isTranslate={false}` because the names are plain English labels, not text keys.
 */
const Opener = ({ name, onPress }: { name: string; onPress: () => void }) => (
  <Button type="darkColor_normalText" isTranslate={false} onPress={onPress}>
    {name}
  </Button>
)

/** Dialogs open over the page; those that are routes need the router around them. */
export function DialogPages() {
  // The three handles are null until the modals below have mounted, hence `?.` on each call. A
  // modal is closed through the same handle that opened it, by the press handler of its own
  // content.
  const list = useRef<SheetHandle>(null)
  const bell = useRef<SheetHandle>(null)
  const ticks = useRef<SheetHandle>(null)
  return (
    <>
      <Section title="light boxes" row>
        {Object.entries(lightBoxes).map(([name, onPress]) => (
          <Opener key={name} name={name} onPress={onPress} />
        ))}
      </Section>
      <Section title="modals" row>
        <Opener name="ClassListModal" onPress={() => list.current?.open()} />
        <Opener name="BellListModal" onPress={() => bell.current?.open()} />
        <Opener name="CheckListForm" onPress={() => ticks.current?.open()} />
      </Section>
      {Object.values(guideType).map((type) => (
        <Section key={type} title={`Guide: ${type}`}>
          <View style={styles.guide}>
            <Guide type={type} title="مریم رضایی" onPress={nothing} />
          </View>
        </Section>
      ))}
      <ClassListModal
        setRef={list}
        classList={classes}
        isCurrent={({ isChecked }) => isChecked}
        hasAddButton
        onPress={() => list.current?.close()}
      />
      <BellListModal setRef={bell} bellList={bells} isCurrent={() => true} onPress={() => bell.current?.close()} />
      <BaseModal setRef={ticks} title={class_choose} height={checkListHeight(classes.length)}>
        <CheckListForm list={classes} onPress={() => ticks.current?.close()} />
      </BaseModal>
    </>
  )
}

/**
 * The height follows the width of the screen: a width of 400 gives 220. It is worked out once,
 * when the module loads, and not again on later renders.
 */
const styles = StyleSheet.create({ guide: { height: SCREEN.WIDTH * 0.55 } })
