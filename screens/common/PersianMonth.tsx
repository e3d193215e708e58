/*
 * Draws one month of the Persian calendar in seven columns and reports the day that is pressed.
 * Which month is shown is its own state, which the arrows change; the selected day and today stay
 * with the caller. The length of the month and the weekday of its first day are worked out with
 * jalaali-js at each render, and empty places push the first day under its weekday.
 */
import { jalaaliMonthLength, toGregorian } from 'jalaali-js'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { IconButton, iconsName, TextComponent, Touchable } from '../../components'
import { corner, space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { calendar_last_month, calendar_next_month, getMonthArray, getWeekArray } from '../../texts/keys'
import { t } from '../../texts/translator'

/** A day of the Persian calendar; the month counts from 1. */
export interface PersianDay {
  year: number
  month: number
  day: number
}

interface PersianMonthProps {
  selected: PersianDay
  today: PersianDay
  onPress: (day: PersianDay) => void
}

/**
 * Compares the parts, because the days of the grid are new objects at each render and never equal
 * by reference.
 */
const isSame = (a: PersianDay, b: PersianDay) => a.year === b.year && a.month === b.month && a.day === b.day

/** How many empty places stand before the first of the month; the week begins on Saturday. */
function placesBefore(year: number, month: number) {
  const first = toGregorian(year, month, 1)
  // Date counts months from 0 and toGregorian from 1, hence the minus one. getDay gives 0 for
  // Sunday and 6 for Saturday; adding one and taking the rest by 7 makes Saturday 0. The first of
  // 1403/1 is 2024-03-20, a Wednesday: (3 + 1) % 7 leaves 4 empty places.
  return (new Date(first.gy, first.gm - 1, first.gd).getDay() + 1) % 7
}

/** One month at a time, read from the right. */
export function PersianMonth({ selected, today, onPress }: PersianMonthProps) {
  // The selected day only sets the month at the start: a later change of the prop moves the mark
  // but doesn't turn the page.
  const [{ year, month }, setShown] = useState(selected)
  const turn = (by: 1 | -1) => {
    // Counts months through from year 0, so the year turns by itself. Forward from 1403/12: 1403 *
    // 12 + 11 + 1 = 16848, which gives year 1404 and rest 0, so month 1. Back from 1403/1: 16835
    // gives year 1402 and rest 11, so month 12.
    const months = year * 12 + (month - 1) + by
    // The day is there only because the state is a whole PersianDay; nothing reads it.
    setShown({ year: Math.floor(months / 12), month: (months % 12) + 1, day: 1 })
  }
  // The length depends on the year, too: the twelfth month has 29 days, or 30 in a leap year.
  const days = Array.from({ length: jalaaliMonthLength(year, month) }, (_, index) => index + 1)
  // The names are counted from 0 and the months from 1. The name also goes into what each day is
  // called, so the spaces around it are cut off.
  const name = (getMonthArray()[month - 1] ?? '').trim()

  return (
    <View style={styles.month}>
      <View style={styles.head}>
        <IconButton icon={iconsName.arrowRight} name={t(calendar_last_month)} onPress={() => turn(-1)} />
        <TextComponent type="label" role="heading" aria-live="polite" color={colors.colorGray_v1} isTranslate={false}>
          {`${name} ${year}`}
        </TextComponent>
        <IconButton icon={iconsName.arrowLeft} name={t(calendar_next_month)} onPress={() => turn(1)} />
      </View>
      <View style={styles.days}>
        {getWeekArray().map((weekday) => (
          <View key={weekday} style={styles.place}>
            <TextComponent type="description" color={colors.text_GrayDark} isTranslate={false}>
              {weekday.trim().slice(0, 1)}
            </TextComponent>
          </View>
        ))}
        {Array.from({ length: placesBefore(year, month) }, (_, index) => (
          <View key={`before-${index}`} style={styles.place} />
        ))}
        {days.map((day) => {
          // Built from the shown month, not from the selected day, so a press after turning
          // reports the month in view.
          const date = { year, month, day }
          const isSelected = isSame(date, selected)
          return (
            <Touchable
              key={day}
              name={`${day} ${name}`}
              role="radio"
              aria-checked={isSelected}
              onPress={() => onPress(date)}
              style={styles.place}
            >
              <View style={[styles.day, isSame(date, today) && styles.today, isSelected && styles.selected]}>
                <TextComponent
                  type="description"
                  color={isSelected ? colors.colorWhite : colors.colorGray_v1}
                  isTranslate={false}
                >
                  {String(day)}
                </TextComponent>
              </View>
            </Touchable>
          )
        })}
      </View>
    </View>
  )
}

/**
 * The height of the days is seven rows: one for the weekday letters and up to six for the weeks.
 * Six empty places and 31 days make 37, more than the 35 that five rows hold.
 */
const styles = StyleSheet.create({
  month: { padding: space.l, gap: space.m },
  head: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between' },
  // Room for six weeks: turning the months moves nothing.
  days: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignContent: 'flex-start', minHeight: 7 * touch.least },
  place: { width: `${100 / 7}%`, height: touch.least, alignItems: 'center', justifyContent: 'center' },
  day: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: corner.round },
  today: { borderWidth: 1, borderColor: colors.button_Blue },
  selected: { backgroundColor: colors.button_Blue },
})
