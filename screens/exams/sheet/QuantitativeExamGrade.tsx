import { useEffectEvent, useLayoutEffect, useRef } from 'react'
import { Platform, StyleSheet, View, type TextInput, type TextInputProps } from 'react-native'

import { CustomizeInput, TextComponent } from '../../../components'
import { corner, fontPresets, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { minVersionForFocusInput } from '../../../config/constants'
import { isBrowser } from '../../../config/platform'
import { screensKey } from '../../../config/routes'
import { useParams } from '../../../navigation/navigation'
import { GetIsValidGrade } from '../../../stores/gradeRules'
import { global_score, grade_fillMaxScore, spoken_scoreFraction } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { SignButton } from '../../common/SignButton'
import type { PageProps } from './GradePager'
import { boxesOf, partsOf, rowOfBoxes, type ScoreBoxes } from './scoreBoxes'

/** Old Android versions open no keyboard for a field that takes the cursor by itself. */
const takesCursor = isBrowser || Platform.OS === 'ios' || Number(Platform.Version) > minVersionForFocusInput

interface QuantitativeExamGradeProps extends PageProps {
  maximum?: number
  isNegativeAllowed: boolean
  /** The return key of the last box. */
  onDone: () => void
}

/**
 * The boxes for a student's score. They stay while the students change, and the cursor goes back to the first one: the
 * keyboard never closes in between.
 */
export function QuantitativeExamGrade(props: QuantitativeExamGradeProps) {
  const { student, maximum, isEditable, isNegativeAllowed, enter, onDone } = props
  const whole = useRef<TextInput>(null)
  const fraction = useRef<TextInput>(null)
  const boxes = boxesOf(student)
  const isNegative = boxes.isNegative
  const shownWhole = isNegative && boxes.whole ? `-${boxes.whole}` : boxes.whole
  const isTooMuch = maximum !== undefined && Math.abs(Number(`${boxes.whole || 0}.${boxes.fraction}`)) > maximum

  // The summary leads back here, also to the student who is on view already.
  const opened = useParams(screensKey.ExamScoreViewPager)
  const isMarked = useRef(false) // As the cursor comes it marks what stands there.
  const takeCursor = useEffectEvent(() => {
    const field = whole.current
    if (!field || !isEditable || !takesCursor) return
    // Where the cursor was there already a focus alone marks nothing. On phones a blur would close the keyboard.
    if (isBrowser) field.blur()
    field.focus()
    if (!isBrowser) field.setSelection(0, shownWhole.length)
    isMarked.current = true
  })
  useLayoutEffect(() => takeCursor(), [student.StudentID, opened])

  const write = (change: Partial<ScoreBoxes>) =>
    enter(student, rowOfBoxes({ ...boxes, isNegative: isNegative && isNegativeAllowed, ...change }))

  function typeWhole(text: string) {
    if (!maximum) return SnackBars.show(snackBarTypes.warning, grade_fillMaxScore)
    const [digits = '', digitsBehind] = partsOf(text)
    const { isValidGrade, isNextStep } = GetIsValidGrade(String(Math.trunc(maximum)), digits)
    if (!isValidGrade) return
    const isBegunAnew = digits.length <= boxes.whole.length
    write({ whole: digits, fraction: digitsBehind || (isBegunAnew ? '' : boxes.fraction) })
    if (isNextStep || digitsBehind !== undefined) fraction.current?.focus()
  }

  /** A digit that is typed over itself changes nothing, so the field doesn't tell of it. */
  const typeOverItself: TextInputProps['onKeyPress'] = (event) => {
    const isSame = isMarked.current && event.nativeEvent.key === shownWhole
    isMarked.current = false
    if (!isSame) return
    typeWhole(shownWhole)
    if (!whole.current?.isFocused()) event.preventDefault() // A browser would type it where the cursor is now.
  }

  /** The cursor goes on by itself after the digit that can be the last one. That may have been a slip: it is taken back. */
  const goBackToWhole: TextInputProps['onKeyPress'] = (event) => {
    if (event.nativeEvent.key !== 'Backspace' || boxes.fraction) return
    event.preventDefault() // A browser would take the digits there away.
    whole.current?.focus()
    // On phones the focus has marked what stands there. A browser puts the cursor behind what is written anew.
    if (!isBrowser) whole.current?.setSelection(shownWhole.length, shownWhole.length)
    if (boxes.whole) write({ whole: boxes.whole.slice(0, -1) })
  }

  const field = {
    editable: isEditable,
    keyboardType: 'numeric',
    returnKeyType: 'next',
    submitBehavior: 'submit',
    selectTextOnFocus: true,
  } as const
  const look = [styles.digits, isTooMuch && styles.wrong]
  return (
    <View style={styles.boxes}>
      {isNegativeAllowed && <SignButton isNegative={isNegative} onPress={() => write({ isNegative: !isNegative })} />}
      <CustomizeInput
        {...field}
        setRef={whole}
        name={t(global_score)}
        value={shownWhole}
        onChangeText={typeWhole}
        onKeyPress={typeOverItself}
        onFocus={() => {
          isMarked.current = true
        }}
        onSubmitEditing={() => fraction.current?.focus()}
        style={styles.box}
        textStyle={look}
      />
      <TextComponent isTranslate={false} color={colors.text_Black} style={styles.point}>
        .
      </TextComponent>
      <CustomizeInput
        {...field}
        setRef={fraction}
        name={t(spoken_scoreFraction)}
        value={boxes.fraction}
        onChangeText={(text) => write({ fraction: partsOf(text).join('') })}
        onKeyPress={goBackToWhole}
        onSubmitEditing={onDone}
        style={styles.box}
        textStyle={look}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  boxes: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  box: { flex: 1, minWidth: 0 },
  digits: { minHeight: 64, paddingHorizontal: space.xs, borderRadius: corner.m, ...fontPresets.bold, fontSize: 26 },
  wrong: { color: colors.colorRed },
  point: { fontSize: 26 },
})
