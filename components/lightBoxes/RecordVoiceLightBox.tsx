/*
 * Records a voice note and passes it on in one of two ways. `SoundRecorder` reports start, stop
 * and the finished file to `useVoiceNote`, which keeps the file's address and guards the buttons
 * while recording runs. Sending either gives the local file to the opening screen or uploads it
 * and gives back the relay's value. A ref tracks who owns the file, so that one nobody took over
 * is removed when the box goes away.
 */
import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { recordSoundName, recordVoiceMimeType } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { BUTTON } from '../../config/sizes'
import { useClose, useParams } from '../../navigation/navigation'
import type { RecordVoiceParams } from '../../navigation/params/kit'
import { files } from '../../platform/files'
import { uploadFileHortel } from '../../server/fileHost'
import { global_cancel, global_pleaseWaite, recordVoice_gallery, send_files, stopTheRecord } from '../../texts/keys'
import { sendType } from '../../utils/files'
import { processFlags } from '../../utils/processFlags'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { Button } from '../Button'
import { LoadingView, loadingStatus } from '../LoadingView'
import { space } from '../styles'
import { BaseLightBox } from './BaseLightBox'
import { SoundRecorder } from './SoundRecorder'

const ignore = () => undefined

/** The recording goes to the relay of the web pages; the value that it answers, or nothing after an error. */
async function sendToRelay(voiceUri: string, accessToken: string) {
  // A missing size counts as 0, and the same number goes into both `size` and `Length`, so the two
  // descriptions agree.
  const { size = 0 } = await files.look(voiceUri)
  const file = { name: recordSoundName, uri: voiceUri, size, type: recordVoiceMimeType }
  const attachment = {
    Uri: voiceUri,
    MimeType: recordVoiceMimeType,
    SendType: sendType.sendVoice,
    Length: size,
    Name: recordSoundName,
  }
  const answer = await uploadFileHortel(file, attachment, accessToken)
  const type = answer.isError ? snackBarTypes.error : snackBarTypes.success
  SnackBars.show(type, answer.message, { translate: false })
  // Undefined tells `upload` to leave the box open, so the same recording can be sent again.
  return answer.isError ? undefined : answer
}

function useVoiceNote(params: RecordVoiceParams) {
  const close = useClose()
  const [voiceUri, setVoiceUri] = useState<string>()
  const [isStart, setStart] = useState(false)
  const [isSending, setSending] = useState(false)
  /** The recording that nobody has taken over yet: it goes when the box closes or a new one takes its place. */
  const untaken = useRef<string>(undefined)
  // A ref and not state: an upload that ends later must see the present value, not the one from
  // the render that started it.
  const isOpen = useRef(true)

  const dropUntaken = () => {
    // Nobody awaits the removal, so its failure is swallowed here; otherwise it would surface as
    // an unhandled rejection.
    if (untaken.current) void files.remove(untaken.current).catch(ignore)
  }
  useEffect(() => {
    // Set again on mounting because React's strict mode runs the cleanup and then the effect once
    // more in development; without this the box would count as closed.
    isOpen.current = true
    return () => {
      isOpen.current = false
      dropUntaken()
    }
  }, [])

  const keep = (uri: string) => {
    // The old file must go before the ref changes. After recording A and then B, A is removed and
    // B is kept; in the other order B would be deleted.
    dropUntaken()
    untaken.current = uri
    setVoiceUri(uri)
  }

  /** Whatever the teacher presses, a running recording is ended first. */
  const unlessRecording = (step: () => void) => () => {
    // `isStart` is true between the recorder's start and stop reports; meanwhile the press only
    // shows a message and the step is dropped.
    if (isStart) SnackBars.show(snackBarTypes.error, stopTheRecord)
    else step()
  }

  const upload = async (uri: string, accessToken: string, onGoBack: (value: unknown) => void) => {
    setSending(true)
    const answer = await sendToRelay(uri, accessToken)
    setSending(false)
    // After an error the box stays open; after it was left, the answer is dropped. On success
    // `untaken` is still set, so closing removes the local copy that the relay no longer needs.
    if (!answer || !isOpen.current) return
    onGoBack(answer.value)
    close()
  }

  const send = () => {
    // Without a recording the press does nothing, and a second press during an upload doesn't send
    // it twice.
    if (!voiceUri || isSending) return
    if (params.isUploadHortel) {
      void upload(voiceUri, params.accessToken, params.onGoBack)
      return
    }
    // The opening screen owns the file from here on. The ref is cleared before closing, or the
    // cleanup would delete the file just handed over.
    untaken.current = undefined
    params.onGoBack({ voiceUri, isChooseFile: false, isChooseSound: true, sendType: sendType.sendVoice })
    close()
  }

  const leave = (step: () => void) => () => {
    processFlags.messageDetail = { canClickAction: true }
    step()
  }

  // `cancel` prefers the route's `onPressBack`, which then has to close the box itself, while
  // `back` always closes. Both are refused during a recording.
  return {
    isSending,
    recorder: { onStartRecord: () => setStart(true), onStopRecord: () => setStart(false), callBack: keep },
    send: unlessRecording(send),
    cancel: unlessRecording(leave(params.onPressBack ?? close)),
    back: unlessRecording(leave(close)),
  }
}

/** Records a voice note, lets it be heard, and hands it to the opening screen or to the relay. */
export function RecordVoiceLightBox() {
  const params: RecordVoiceParams = useParams(screensKey.recordVoiceLightBox)
  const { isSending, recorder, send, cancel, back } = useVoiceNote(params)
  useHardwareBack(() => {
    processFlags.messageDetail = { canClickAction: true }
    back()
  })
  return (
    <BaseLightBox title={recordVoice_gallery} onPressBack={back} verticalPercent={0.9}>
      <ScrollView>
        <SoundRecorder {...recorder} />
      </ScrollView>
      {isSending && (
        <View style={styles.sending}>
          <LoadingView status={loadingStatus.LOADING.normal} message={global_pleaseWaite} />
        </View>
      )}
      <View style={styles.buttons}>
        <Button type="gradientColor_lowRadius" onPress={send} style={styles.button}>
          {params.submitButtonText ?? send_files}
        </Button>
        <Button type="transparent_boldText" onPress={cancel} style={styles.button}>
          {params.cancelButtonText ?? global_cancel}
        </Button>
      </View>
    </BaseLightBox>
  )
}

/**
 * The waiting sign is placed absolutely, so it lies over the recorder and the buttons don't move
 * when it appears.
 */
const styles = StyleSheet.create({
  sending: { position: 'absolute', top: space.s, alignSelf: 'center' },
  buttons: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-evenly', padding: space.m },
  button: { width: '45%', height: BUTTON.HEIGHT.normal },
})
