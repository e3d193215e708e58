/*
 * Draws a round record button, a clock and, once there is something to hear, a play button with a
 * progress bar. It keeps no state of its own: useSoundRecorder supplies the phase, the times and
 * both press handlers, and the phase picks icon, spoken name and colour. While a recording runs
 * the hook reports none to play, so the player row stands empty.
 */
import { StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { recordSoundName } from '../../config/constants'
import { ICON, SCREEN } from '../../config/sizes'
import { recordVoice_gallery, stopTheRecord } from '../../texts/keys'
import { t } from '../../texts/translator'
import { Icon, iconsName } from '../Icon'
import { corner, space, touch } from '../styles'
import { TextComponent } from '../Text'
import { Touchable } from '../Touchable'
import { useSoundRecorder, type SoundRecorderProps } from './useSoundRecorder'

/**
 * Rounds down, so a unit moves on only when it is full. clock hands over fractions: 67,450 ms
 * become 1.12 minutes, 7.45 seconds and 45 hundredths, shown as "01:07:45". Longer numbers are not
 * cut: 100 minutes show as "100".
 */
const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')

/** Minutes, seconds and hundredths: "01:07:45". */
export const clock = (milliseconds: number) =>
  [milliseconds / 60_000, (milliseconds / 1000) % 60, (milliseconds / 10) % 100].map(twoDigits).join(':')

/** The round record button with its clock, and the recording to listen to. */
export function SoundRecorder(props: SoundRecorderProps) {
  const { phase, recordTime, progress, hasRecording, pressRecord, pressPlay } = useSoundRecorder(props)
  // In the phases "starting" and "stopping" the button looks as it does at rest, though the hook
  // ignores presses then.
  const isRecording = phase === 'recording'
  const isPlaying = phase === 'playing'
  return (
    <View style={styles.recorder}>
      <Touchable
        name={t(isRecording ? stopTheRecord : recordVoice_gallery)}
        onPress={pressRecord}
        style={[styles.record, isRecording && styles.recording]}
      >
        <Icon
          name={isRecording ? iconsName.stop2 : iconsName.voice}
          width={ICON.HEIGHT.BIG}
          height={ICON.HEIGHT.BIG}
          fill={colors.colorWhite}
        />
      </Touchable>
      <TextComponent type="label" color={colors.colorBlack} isTranslate={false} style={styles.clock}>
        {clock(recordTime)}
      </TextComponent>
      <View style={styles.player}>
        {hasRecording && (
          <>
            <Touchable name={recordSoundName} aria-busy={isPlaying} onPress={pressPlay} style={styles.play}>
              <Icon
                name={isPlaying ? iconsName.stop2 : iconsName.play}
                width={28}
                height={28}
                fill={colors.colorPrimary}
              />
            </Touchable>
            <View
              role="progressbar"
              aria-label={recordSoundName}
              aria-valuenow={Math.round(progress * 100)}
              style={styles.track}
            >
              <View style={[styles.played, { width: `${progress * 100}%` }]} />
            </View>
          </>
        )}
      </View>
    </View>
  )
}

/**
 * The player row has a fixed height, so nothing shifts when its content comes and goes. Tabular
 * digits are equally wide, which keeps the running clock from trembling.
 */
const styles = StyleSheet.create({
  recorder: { alignItems: 'center', gap: space.xs, paddingTop: space.xl },
  record: {
    width: 88,
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.round,
    backgroundColor: colors.colorBlue_v5,
  },
  recording: { backgroundColor: colors.colorRed },
  clock: { fontSize: SCREEN.WIDTH * 0.06, fontVariant: ['tabular-nums'] },
  player: { flexDirection: 'row', alignItems: 'center', width: '80%', height: touch.least },
  play: { width: touch.least, height: touch.least, alignItems: 'center', justifyContent: 'center' },
  track: { flex: 1, height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: colors.colorGray_v9 },
  played: { height: '100%', backgroundColor: colors.colorPrimary },
})
