/*
 * Loads older records of the current semester for the data names passed in the params, from a
 * start day held in state. A passed `params.date` fixes that day and starts the download on
 * opening; otherwise the calendar may set it and the button starts the download. `isLoading` swaps
 * the button for the spinner meanwhile. Success closes the box, while a failure leaves it open
 * with the button back for another try.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, iconsName, LoadingView, loadingStatus, TextComponent } from '../../components'
import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { DateOfOrigin } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { getOlderData } from '../../server/sync/download'
import { useAppState } from '../../state/store'
import {
  global_descriptionChooseDateForGetData,
  global_descriptionForGetData,
  global_fromDate,
  global_getErrorData,
  global_getOldData,
  global_getSuccessData,
  global_notChosen,
  global_pleaseWaite,
  global_sync,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { DayStartTime, GetSomeDayBefore } from '../../utils/dates'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

/**
 * The first ten characters must be the day: '2026-12-23T08:15' becomes '2026-12-23' followed by
 * `DayStartTime`, so the time that came with a date has no influence.
 */
const startOf = (date: string) => `${date.slice(0, 10)} ${DayStartTime}`

/** Fetches records of the current semester that are older than what the device holds, from a day on. */
export function SyncWithDateLightBox() {
  const params = useParams(screensKey.SyncWithDateLightBox)
  const { userID, token, currentSemesterID } = useAppState((state) => state.userData)
  // Worked out once, on opening; params that change later don't move the day. Without a passed
  // date and without a choice, the download begins at `DateOfOrigin`.
  const [date, setDate] = useState(() => ({
    Name: t(global_notChosen),
    Normal: params.date ? GetSomeDayBefore(startOf(params.date), 1) : DateOfOrigin,
  }))
  // With a day passed, the download begins only after the first render, so the spinner has to
  // stand there from the start.
  const [isLoading, setIsLoading] = useState(params.date !== undefined)
  const close = useClose()

  async function download() {
    setIsLoading(true)
    const hasArrived = await getOlderData(userID, token, currentSemesterID, params.dataNameList, date.Normal)
    setIsLoading(false)
    // Three outcomes: undefined ends silently and keeps the box open, false warns and keeps it
    // open, true reports success and closes. Loading has already been switched off, so the button
    // is back in the first two.
    if (hasArrived === undefined) return
    if (!hasArrived) return SnackBars.show(snackBarTypes.warning, global_getErrorData)
    SnackBars.show(snackBarTypes.success, global_getSuccessData)
    close()
  }
  // An effect event reads current values without being a dependency, so the effect below can run
  // on mount alone.
  const open = useEffectEvent(() => void (params.date && download()))
  useEffect(() => open(), [])

  const onPressDate = () =>
    navigate(screensKey.Dialog_calendar, {
      returnType: true,
      // Leaving the calendar without a day keeps the earlier choice; a day without a name shows as
      // an empty text.
      onGoBack: (chosen) => {
        if (chosen.date) setDate({ Name: chosen.dateName ?? '', Normal: startOf(chosen.date) })
      },
    })

  // During a download the day is plain text instead of a button, so what is shown stays the day
  // that was asked for.
  return (
    <BaseLightBox title={global_getOldData} verticalPercent={0.9}>
      <View style={styles.content}>
        <TextComponent type="description" style={styles.line}>
          {params.date ? global_descriptionForGetData : global_descriptionChooseDateForGetData}
        </TextComponent>
        {!params.date && (
          <View style={styles.date}>
            {isLoading ? (
              <TextComponent type="button" color={colors.text_Black} isTranslate={false}>
                {date.Name}
              </TextComponent>
            ) : (
              <Button
                type="transparent_boldText"
                icon={iconsName.triangle}
                iconSize={18}
                isTranslate={false}
                onPress={onPressDate}
              >
                {date.Name}
              </Button>
            )}
            <TextComponent type="description" color={colors.text_Black}>
              {global_fromDate}
            </TextComponent>
          </View>
        )}
        {isLoading ? (
          <LoadingView
            status={loadingStatus.LOADING.normal}
            isSmall
            message={global_pleaseWaite}
            style={styles.loading}
          />
        ) : (
          <Button type="submitOrSave" onPress={() => void download()}>
            {global_sync}
          </Button>
        )}
      </View>
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  content: { padding: space.l, gap: space.m },
  line: { textAlign: 'right' },
  date: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.s,
    minHeight: touch.least,
  },
  loading: { backgroundColor: colors.colorBackground },
})
