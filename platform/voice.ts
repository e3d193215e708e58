import {
  AudioQuality,
  createAudioPlayer,
  IOSOutputFormat,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
  useAudioRecorder,
  type AudioMode,
  type AudioStatus,
  type RecordingOptions,
} from 'expo-audio'
import { useMemo } from 'react'
import { Platform } from 'react-native'

/** Speech as AAC, which every phone plays. A browser without it records in its own format. */
const recording: RecordingOptions = {
  extension: '.m4a',
  sampleRate: 44100,
  numberOfChannels: 2,
  bitRate: 64000,
  isMeteringEnabled: false,
  android: { extension: '.aac', outputFormat: 'aac_adts', audioEncoder: 'aac', audioSource: 'mic' },
  ios: { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.HIGH },
  web: { mimeType: 'audio/mp4;codecs=mp4a.40.2', bitsPerSecond: 64000 },
}

const sounds: AudioMode = {
  allowsRecording: false,
  playsInSilentMode: true,
  interruptionMode: 'doNotMix',
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
}

/** The ending that a recording's own file carries here. */
export const recordingExtension = Platform.OS === 'android' ? 'aac' : 'm4a'

interface VoiceRecorder {
  /** Resolves once the microphone records; false when it is closed to us. */
  start: () => Promise<boolean>
  /** Ends the recording and answers where the system has put it; nothing where that can't be played. */
  stop: () => Promise<string | undefined>
  /** Milliseconds of the running recording; nothing while none runs. */
  elapsed: () => number | undefined
}

/** The microphone, for as long as the calling component is on view. */
export function useVoiceRecorder(): VoiceRecorder {
  const recorder = useAudioRecorder(recording)
  return useMemo(
    () => ({
      async start() {
        if (!(await requestRecordingPermissionsAsync()).granted) return false
        await setAudioModeAsync({ ...sounds, allowsRecording: true })
        await recorder.prepareToRecordAsync()
        recorder.record()
        return true
      },
      async stop() {
        // What Android couldn't finish has no address in this answer, but still one in the recorder.
        const ended: unknown = await recorder.stop()
        // Left on, iOS would play the recording through the earpiece.
        await setAudioModeAsync(sounds)
        const isBroken = typeof ended === 'object' && ended !== null && !('url' in ended)
        return isBroken ? undefined : (recorder.uri ?? undefined)
      },
      elapsed() {
        const { isRecording, durationMillis } = recorder.getStatus()
        return isRecording ? durationMillis : undefined
      },
    }),
    [recorder],
  )
}

interface Playback {
  /** Milliseconds; a length of 0 is not known yet. */
  position: number
  length: number
  ended: boolean
}

/** Plays a sound and reports about ten times a second. The function that it answers ends it. */
export function playSound(address: string, report: (playback: Playback) => void) {
  const player = createAudioPlayer(address, { updateInterval: 100 })
  const listener = player.addListener('playbackStatusUpdate', (status: AudioStatus) =>
    report({
      position: status.currentTime * 1000,
      length: Number.isFinite(status.duration) ? status.duration * 1000 : 0,
      ended: status.didJustFinish,
    }),
  )
  player.play()
  return () => {
    listener.remove()
    player.pause()
    player.remove()
  }
}
