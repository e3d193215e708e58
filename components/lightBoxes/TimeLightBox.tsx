/*
 * Lets the user set a time of day and hands it back as "HH:MM" text. The whole state is one
 * number, the minutes since midnight: the shown time and both grids are derived from it, and each
 * tap writes a new number. The opener hears of it through onGoBack from the route parameters, and
 * only when the choose button is pressed.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { useClose, useParams } from '../../navigation/navigation'
import type { TextKey } from '../../texts/fa'
import { modal_button_choose, spoken_minuteEarlier, spoken_minuteLater, time_hour, time_minute } from '../../texts/keys'
import { t } from '../../texts/translator'
import { Button } from '../Button'
import { iconsName } from '../Icon'
import { IconButton } from '../IconButton'
import { corner, space } from '../styles'
import { TextComponent } from '../Text'
import { Touchable } from '../Touchable'
import { BaseLightBox } from './BaseLightBox'

const hours = Array.from({ length: 24 }, (_, hour) => hour)
/**
 * 0, 5, 10 up to 55. A time such as 14:07 is still valid; then no minute in the grid is marked.
 */
const fives = Array.from({ length: 12 }, (_, index) => index * 5)
const minutesOfDay = 24 * 60

const two = (number: number) => String(number).padStart(2, '0')
/**
 * Expects 0 to 1439: 545 gives hour 9 and minute 5, so "09:05".
 */
const textOf = (minutes: number) => `${two(Math.floor(minutes / 60))}:${two(minutes % 60)}`

/**
 * The reverse of textOf: "09:05" gives 9 * 60 + 5 = 545. A missing part counts as 0, so "9" gives
 * 540.
 */
function minutesOf(time: string) {
  const [hour = 0, minute = 0] = time.split(':').map(Number)
  return hour * 60 + minute
}

/**
 * The label is a text key, used for the heading and for the spoken name of each number. The chosen
 * number needn't be among the numbers.
 */
interface ChoiceProps {
  label: TextKey
  numbers: readonly number[]
  chosen: number
  onPress: (number: number) => void
}

/** Numbers to tap, six in a row, read from the right. */
const Choice = ({ label, numbers, chosen, onPress }: ChoiceProps) => (
  <View>
    <TextComponent type="description" style={styles.label}>
      {label}
    </TextComponent>
    <View role="radiogroup" aria-label={t(label)} style={styles.numbers}>
      {numbers.map((number) => {
        const isChosen = number === chosen
        return (
          <Touchable
            key={number}
            role="radio"
            aria-checked={isChosen}
            name={`${t(label)} ${number}`}
            onPress={() => onPress(number)}
            style={[styles.number, isChosen && styles.chosen]}
          >
            <TextComponent type="item" color={isChosen ? colors.colorWhite : colors.text_Black} isTranslate={false}>
              {two(number)}
            </TextComponent>
          </Touchable>
        )
      })}
    </View>
  </View>
)

/** Chooses a time of day in two taps; single minutes are reached step by step. */
export function TimeLightBox() {
  const { title, time, onGoBack } = useParams(screensKey.Dialog_time)
  const close = useClose()
  // The parameter is read on the first render only; a later change of it doesn't overwrite what
  // the user has set.
  const [minutes, setMinutes] = useState(() => minutesOf(time))
  const [hour, minute] = [Math.floor(minutes / 60), minutes % 60]
  // A day is added before the remainder because % keeps the minus sign in JavaScript. From 00:00
  // one step back gives (0 - 1 + 1440) % 1440 = 1439, which is 23:59; one step on from there gives
  // 0 again.
  const step = (by: 1 | -1) => setMinutes((minutes + by + minutesOfDay) % minutesOfDay)

  return (
    <BaseLightBox title={title} verticalPercent={0.92}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.time}>
          <IconButton icon={iconsName.plus} name={t(spoken_minuteLater)} onPress={() => step(1)} />
          <TextComponent type="headerTitle" isTranslate={false} aria-live="polite" style={styles.clock}>
            {textOf(minutes)}
          </TextComponent>
          <IconButton icon={iconsName.minus} name={t(spoken_minuteEarlier)} onPress={() => step(-1)} />
        </View>
        <Choice
          label={time_hour}
          numbers={hours}
          chosen={hour}
          onPress={(chosen) => setMinutes(chosen * 60 + minute)}
        />
        <Choice
          label={time_minute}
          numbers={fives}
          chosen={minute}
          onPress={(chosen) => setMinutes(hour * 60 + chosen)}
        />
        <Button
          type="submitOrSave"
          onPress={() => {
            // The answer goes out before the box closes, so the opener has the time by then.
            onGoBack(textOf(minutes))
            close()
          }}
        >
          {modal_button_choose}
        </Button>
      </ScrollView>
    </BaseLightBox>
  )
}

/**
 * A sixth of the width for each number makes rows of six, and the reversed direction puts the
 * first one at the right.
 */
const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.m },
  time: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'center', gap: space.l },
  clock: { fontSize: 28, minWidth: 96 },
  label: { textAlign: 'right', paddingHorizontal: space.s },
  numbers: { flexDirection: 'row-reverse', flexWrap: 'wrap' },
  number: { width: `${100 / 6}%`, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: corner.m },
  chosen: { backgroundColor: colors.button_Blue },
})
