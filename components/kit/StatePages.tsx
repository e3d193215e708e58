/*
 * Shows snack bars, loading states, pills, overlays and picture placeholders side by side for
 * checking by eye. The statuses are read from `loadingStatus` once, when the module loads, and
 * split into large ones, drawn in a frame of fixed height, and small ones, drawn bare. Snack bars
 * appear only on a press, through the shared `SnackBars`; the rest is drawn at once with fixed
 * sample values.
 */
import { StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { global_insertSuccessfully, global_retry, global_Error, global_fillFields } from '../../texts/keys'
import { SnackBars } from '../../utils/snackBars'
import { Button } from '../Button'
import { DownloadButton } from '../DownloadButton'
import { iconsName } from '../Icon'
import { CustomizeImage, EmptyImage } from '../Images'
import { LoadingView, loadingStatus, type LoadingStatus } from '../LoadingView'
import { corner } from '../styles'
import { IsDebugMode, NoInternet } from '../StatusOverlays'
import { Section } from './Section'

/**
 * `old` is taken out because its values are drawn as pills without a frame. A group added to
 * `loadingStatus` later lands among the large ones without a change here.
 */
const { old, ...kinds } = loadingStatus
/**
 * Two levels are flattened into one list, so `loadingStatus.LOADING.normal` stands beside the
 * values of the other groups. The values also serve as React keys and must differ from each other.
 */
const large = Object.values(kinds).flatMap((group) => Object.values(group)) as LoadingStatus[]
const small = Object.values(old)
/**
 * Makes the samples pressable without any effect. Statuses containing `LOADING_normal` get
 * undefined in its place, which shows them without a handler.
 */
const onPress = () => {}

/**
 * The frame's height follows from the status text: 480 when it contains `fullScreen`, otherwise
 * 300. Only `old.MESSAGE` is given a message among the pills.
 */
export const StatePages = () => (
  <>
    <Section title="SnackBars" row>
      <Button type="darkColor_normalText" isTranslate={false} onPress={() => SnackBars.show('error', global_Error)}>
        error
      </Button>
      <Button
        type="darkColor_normalText"
        isTranslate={false}
        onPress={() => SnackBars.show('warning', global_fillFields)}
      >
        warning
      </Button>
      <Button
        type="darkColor_normalText"
        isTranslate={false}
        onPress={() => SnackBars.show('success', global_insertSuccessfully)}
      >
        success
      </Button>
      <Button type="darkColor_normalText" isTranslate={false} onPress={() => SnackBars.show('noInternet')}>
        noInternet
      </Button>
      <Button
        type="darkColor_normalText"
        isTranslate={false}
        onPress={() =>
          SnackBars.show('notification', 'پیام تازه ای از خانم احمدی دارید', {
            translate: false,
            actionText: 'نمایش',
            onPress,
          })
        }
      >
        notification
      </Button>
    </Section>
    {large.map((status) => (
      <Section key={status} title={status}>
        <View style={[styles.frame, { height: status.includes('fullScreen') ? 480 : 300 }]}>
          <LoadingView
            status={status}
            progress={64}
            buttonText={global_retry}
            onPress={status.includes('LOADING_normal') ? undefined : onPress}
          />
        </View>
      </Section>
    ))}
    <Section title="Small pills">
      {small.map((status) => (
        <LoadingView key={status} status={status} message={status === old.MESSAGE ? 'موردی نیست' : undefined} />
      ))}
    </Section>
    <Section title="NoInternet, IsDebugMode">
      <View style={[styles.frame, { height: 260 }]}>
        <NoInternet buttonText={global_retry} onPress={onPress} />
      </View>
      <IsDebugMode isVpn />
      <IsDebugMode isDebugMode>test server</IsDebugMode>
    </Section>
    <Section title="Pictures: missing, coming; downloads" row>
      <View style={styles.picture}>
        <EmptyImage />
      </View>
      <View style={styles.picture}>
        <EmptyImage type="loading" isLoading />
      </View>
      <View style={styles.picture}>
        <CustomizeImage emptyIcon={iconsName.user} emptyStyle={styles.whole} />
      </View>
      {[0, 1, 2].map((status) => (
        <DownloadButton key={status} status={status} />
      ))}
    </Section>
  </>
)

/**
 * `overflow: 'hidden'` cuts a sample off at the rounded frame. `whole` lets the empty picture fill
 * its box of 88 by 88.
 */
const styles = StyleSheet.create({
  frame: { overflow: 'hidden', borderRadius: corner.m, borderWidth: 1, borderColor: colors.colorGray_v9 },
  picture: {
    width: 88,
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.colorWhite,
  },
  whole: { width: '100%', height: '100%' },
})
