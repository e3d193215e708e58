/*
 * Takes a voice note through the phases ready, starting, recording, stopping and back to ready;
 * playing begins and ends at ready. The two press handlers choose the step from the phase. Refs
 * hold what slow steps must see up to date after waiting: whether the component is still there,
 * how to end the sound, and when the last recording stopped.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { files } from '../../platform/files'
import { playSound, recordingExtension, useVoiceRecorder } from '../../platform/voice'
import type { TextKey } from '../../texts/fa'
import { global_notStored, global_permission_storage_error, recordVoice_tooShort } from '../../texts/keys'
import { freshPath } from '../../utils/files'
import {
  RequestPermissionMicrophone,
  RequestPermissionStorage,
  RequestWritePermissionStorage,
} from '../../utils/permissions'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

export interface SoundRecorderProps {
  /** The microphone records. */
  onStartRecord: () => void
  /**
   * Called when stopping begins, so also for a recording that is then refused.
   */
  onStopRecord: () => void
  /** Receives the address of each finished recording. */
  callBack: (voiceUri: string) => void
  /**
   * Follows callBack, so a refused recording never gets here.
   */
  onStop?: () => void
}

const tick = 100
/** Milliseconds after a recording in which a further press means its end, and not a new one over it. */
const untilNext = 1500
/** In less, in milliseconds, phones record nothing that could be played. */
const shortest = 500
const ignore = () => undefined

async function mayRecord() {
  const mayRead = await RequestPermissionStorage()
  const mayListen = await RequestPermissionMicrophone()
  // The request stands first in the condition, so all three permissions are asked for even after a
  // refusal.
  return (await RequestWritePermissionStorage()) && mayRead && mayListen
}

type Phase = 'ready' | 'starting' | 'recording' | 'stopping' | 'playing'

/** Records one voice note at a time and plays it; a new one takes the place of the last. */
export function useSoundRecorder({ onStartRecord, onStopRecord, callBack, onStop }: SoundRecorderProps) {
  const recorder = useVoiceRecorder()
  const [phase, setPhase] = useState<Phase>('ready')
  const [recordTime, setRecordTime] = useState(0)
  const [voice, setVoice] = useState<{ uri: string; length: number }>()
  const [progress, setProgress] = useState(0)
  // Present while a sound plays; it stops the sound and releases its address.
  const endPlayback = useRef<() => void>(undefined)
  const isOnView = useRef(true)
  // Minus infinity lets the very first press through.
  const stoppedAt = useRef(-Infinity)

  const stopPlaying = () => {
    endPlayback.current?.()
    endPlayback.current = undefined
    setProgress(0)
    setPhase('ready')
  }

  const start = async () => {
    if (endPlayback.current) stopPlaying()
    setPhase('starting')
    const hasStarted = (await mayRecord()) && isOnView.current && (await recorder.start().catch(() => false))
    // The component may have gone while permissions were asked. Its cleanup stops only the phase
    // "recording", so a late start is stopped here.
    if (!isOnView.current) {
      if (hasStarted) await recorder.stop().catch(ignore)
      return
    }
    if (!hasStarted) {
      setPhase('ready')
      SnackBars.show(snackBarTypes.error, global_permission_storage_error)
      return
    }
    setRecordTime(0)
    setPhase('recording')
    onStartRecord()
  }

  const stop = async () => {
    const length = recorder.elapsed() ?? recordTime
    const refuse = (reason: TextKey) => {
      // The earlier recording is still kept, so the clock returns to its length.
      setRecordTime(voice?.length ?? 0)
      SnackBars.show(snackBarTypes.error, reason)
    }
    setPhase('stopping')
    onStopRecord()
    try {
      const recorded = await recorder.stop()
      if (!recorded || length < shortest) return refuse(recordVoice_tooShort)
      const path = freshPath(recordingExtension)
      await files.keep(recorded, path)
      const uri = `file://${path}`
      setVoice({ uri, length })
      callBack(uri)
      onStop?.()
    } catch {
      refuse(global_notStored)
    } finally {
      // Runs after refusals too, as finally follows every return above.
      stoppedAt.current = Date.now()
      setPhase('ready')
    }
  }

  const play = async () => {
    const shown = voice && (await files.shownAddress(voice.uri))
    if (!shown) return
    // Left while the address was being fetched: nothing will play it, so it is released here.
    if (!isOnView.current) return files.release(shown)
    setPhase('playing')
    // At 600 of 1200 ms the progress is 0.5. If the player gives no length, the recorded time is
    // used.
    const end = playSound(shown, ({ position, length, ended }) => {
      if (ended) stopPlaying()
      else setProgress(Math.min(1, position / (length || recordTime)))
    })
    endPlayback.current = () => {
      end()
      files.release(shown)
    }
  }

  useEffect(() => {
    if (phase !== 'recording') return
    const timer = setInterval(() => setRecordTime((last) => recorder.elapsed() ?? last), tick)
    return () => clearInterval(timer)
  }, [phase, recorder])

  // An effect event sees the latest phase, although the effect that returns it runs only on
  // mounting.
  const leave = useEffectEvent(() => {
    isOnView.current = false
    endPlayback.current?.()
    if (phase === 'recording') void recorder.stop().catch(ignore)
  })
  useEffect(() => {
    // Set again because React's strict mode runs cleanup and effect a second time on the same
    // refs.
    isOnView.current = true
    return leave
  }, [])

  const isIdle = phase === 'ready' || phase === 'playing'
  return {
    phase,
    recordTime,
    progress,
    hasRecording: !!voice && isIdle,
    pressRecord() {
      if (phase === 'recording') void stop()
      else if (isIdle && Date.now() - stoppedAt.current > untilNext) void start()
    },
    pressPlay() {
      if (phase === 'playing') stopPlaying()
      else void play()
    },
  }
}
