import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { screensKey } from '../../config/routes'
import { BUTTON } from '../../config/sizes'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { deviceFacts } from '../../platform/deviceFacts'
import { pickDocument, pickImage, pickImages, takePhoto } from '../../platform/pickers'
import { useAppState } from '../../state/store'
import type { TextKey } from '../../texts/fa'
import {
  assignment_choose_attachment,
  chooseImageDialog_camera,
  chooseImageDialog_gallery,
  file_noMemory,
  global_chooseFile,
  global_file_error,
  global_permission_storage_error,
  recordVoice_gallery,
} from '../../texts/keys'
import { forgetFile, sendType, type FileRecord } from '../../utils/files'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { Button } from '../Button'
import { space } from '../styles'
import { BaseLightBox } from './BaseLightBox'
import { fitsIntoMemory, prepare } from './chosenFiles'
import { WaitingCover } from './WaitingCover'

function useChooser() {
  const params = useParams(screensKey.ChooseFileLightBox)
  const { isImage, isCompress, onGoBack, onGoBackMultiFile } = params
  const mayCompress = useAppState((state) => state.userData.isCompress) && isCompress
  const close = useClose()
  const [isLoading, setLoading] = useState(false)

  /** The screen below has the file before anybody can save there without it. */
  const answer = (record?: FileRecord) => {
    if (!record) return
    close()
    onGoBack(record)
  }

  /** A choice that fails leaves the box open for another one. */
  const choose = (pick: () => Promise<void>) => async () => {
    try {
      await pick()
    } catch {
      SnackBars.show(snackBarTypes.error, global_file_error)
    } finally {
      setLoading(false)
    }
  }

  const gallery = async () => {
    const picked = await pickImage()
    if (!picked) return
    setLoading(true)
    answer(await prepare(picked, { sendType: sendType.sendPhoto, quality: mayCompress ? 0.8 : undefined }))
  }

  const severalImages = async () => {
    const picked = await pickImages()
    if (picked.length === 0) return
    setLoading(true)
    const preparation = { sendType: sendType.sendPhoto, quality: mayCompress ? 0.3 : undefined }
    const records: FileRecord[] = []
    // One after the other: a phone's memory doesn't hold a dozen of its own photos at once.
    for (const image of picked) {
      const record = await prepare(image, preparation)
      if (!record) return records.forEach(({ res }) => forgetFile(res))
      records.push(record)
    }
    close()
    onGoBackMultiFile?.(records)
  }

  const document = async () => {
    const picked = await pickDocument()
    if (!picked) return
    const willShrink = mayCompress && picked.type?.includes('image')
    if (!willShrink && !fitsIntoMemory(picked.size, await deviceFacts.largestMemory())) {
      SnackBars.show(snackBarTypes.error, file_noMemory)
      return
    }
    setLoading(true)
    answer(
      await prepare(picked, {
        sendType: isImage ? sendType.sendPhoto : sendType.sendFile,
        isDocumentPickerFile: true,
        quality: mayCompress ? 0.8 : undefined,
      }),
    )
  }

  const camera = async () => {
    const photo = await takePhoto()
    if (photo === 'refused') SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    else if (photo) answer(await prepare(photo, { sendType: sendType.sendDirectPhoto }))
  }

  const recordVoice = () => {
    params.onPressRecord?.(true)
    close()
    setTimeout(() => navigate(screensKey.recordVoiceLightBox, { onGoBack }), 0)
  }

  const back = () => {
    if (isLoading) return
    onGoBack({})
    close()
  }

  const offers: [isOffered: boolean | undefined, label: TextKey, onPress: () => unknown][] = [
    [isImage, chooseImageDialog_gallery, choose(params.isMultiFile ? severalImages : gallery)],
    [params.isDocument, global_chooseFile, choose(document)],
    [params.isRecordVoice, recordVoice_gallery, recordVoice],
    [params.isShowCamera, chooseImageDialog_camera, choose(camera)],
  ]
  return { offers: offers.filter(([isOffered]) => isOffered), isLoading, back }
}

/** Attaches a file: pictures, a document, a new photo or a voice note, whatever the opening screen asks for. */
export function ChooseFileLightBox() {
  const { offers, isLoading, back } = useChooser()
  useHardwareBack(back)
  return (
    <>
      <BaseLightBox title={assignment_choose_attachment} onPressBack={back} verticalPercent={0.9}>
        <View style={styles.offers}>
          {offers.map(([, label, onPress]) => (
            <Button key={label} type="transparent_boldText" onPress={() => void onPress()} style={styles.offer}>
              {label}
            </Button>
          ))}
        </View>
      </BaseLightBox>
      {isLoading && <WaitingCover />}
    </>
  )
}

const styles = StyleSheet.create({
  offers: { alignItems: 'center', gap: space.s, paddingVertical: space.l },
  offer: { width: '90%', height: BUTTON.HEIGHT.big },
})
