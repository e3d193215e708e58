/*
 * Tries out the work with files: choosing, recording, downloading and viewing. The two light boxes
 * are opened by `navigate` and give their results back through callbacks, which put them in the
 * state of the page, where they are listed or played. A download row keeps its own status instead,
 * so rows do not affect one another. The samples of the last two sections come from the host in
 * `profile_hostUrl`.
 */
import { useState } from 'react'

import { profile_hostUrl } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { global_download_error, recordVoice_gallery } from '../../texts/keys'
import { allowedFiles, calculateLength, FILE_TYPES, type ChosenFile } from '../../utils/files'
import { SnackBars } from '../../utils/snackBars'
import { Button } from '../Button'
import { DownloadButton, DownloadButton_download, DownloadButton_loading, DownloadButton_see } from '../DownloadButton'
import { downloadFile, openFile } from '../fileActions'
import { TextComponent } from '../Text'
import { Touchable } from '../Touchable'
import { CustomizeMedia } from '../viewers/CustomizeMedia'
import { Section } from './Section'

/**
 * The name is appended as it is, with no slash between, so `profile_hostUrl` has to end where a
 * file name can follow.
 */
const sample = (name: string) => profile_hostUrl + name

/** A file of a conversation: the first press brings it, the next one shows it. */
function DownloadRow({ address, type }: { address: string; type: number }) {
  // Goes from download to loading, then to see on success or back to download on failure, so a
  // failed file can be tried again.
  const [status, setStatus] = useState<number>(DownloadButton_download)
  const press = async () => {
    // Leaves before the status is touched: a file already brought is opened, not downloaded a
    // second time.
    if (status === DownloadButton_see) return openFile(address, type)
    // Set before the wait, so that the row shows loading and is announced as busy while the file
    // is on its way.
    setStatus(DownloadButton_loading)
    const { IsError, Message } = await downloadFile(address, type)
    // `Message` can be absent from a failed answer, and then the general download text is shown.
    if (IsError) SnackBars.show('error', Message ?? global_download_error)
    setStatus(IsError ? DownloadButton_download : DownloadButton_see)
  }
  return (
    <Touchable aria-busy={status === DownloadButton_loading} onPress={() => void press()}>
      <DownloadButton status={status} />
    </Touchable>
  )
}

export function FilePages() {
  const [chosen, setChosen] = useState<readonly ChosenFile[]>([])
  const [voice, setVoice] = useState<string>()
  // One opener with two callbacks, because a single file and several files come back in different
  // shapes. Both end in the same `chosen` list and replace what was there.
  const choose = () =>
    navigate(screensKey.ChooseFileLightBox, {
      isImage: true,
      isMultiFile: true,
      isDocument: true,
      // The light box can answer with something other than a chosen file; without `isChooseFile`
      // the list stays as it was. The one answer is wrapped in an array because `allowedFiles`
      // filters lists, and a refused file therefore leaves an empty list.
      onGoBack: (answer) => answer.isChooseFile && setChosen(allowedFiles([answer]).map(({ res }) => res)),
      onGoBackMultiFile: (answer) => setChosen(allowedFiles(answer).map(({ res }) => res)),
    })
  // Only the address of the recording is kept. Until there is one, the player is not drawn, and a
  // new recording takes the place of the last.
  const record = () => navigate(screensKey.recordVoiceLightBox, { onGoBack: (answer) => setVoice(answer.voiceUri) })
  return (
    <>
      <Section title="Choosing files">
        <Button type="darkColor_boldText" isTranslate={false} onPress={choose}>
          انتخاب فایل
        </Button>
        {chosen.map(({ uri, name, size }) => (
          <TextComponent key={uri} isTranslate={false} numberOfLines={1}>
            {`${name} · ${calculateLength(size)}`}
          </TextComponent>
        ))}
      </Section>
      <Section title="A voice note">
        <Button type="darkColor_boldText" onPress={record}>
          {recordVoice_gallery}
        </Button>
        {voice && <CustomizeMedia type={FILE_TYPES.AUDIO} source={voice} />}
      </Section>
      <Section title="Downloading and opening a file" row>
        <DownloadRow address={sample('voice-2.wav')} type={FILE_TYPES.AUDIO} />
      </Section>
      <Section title="CustomizeMedia">
        <CustomizeMedia type={FILE_TYPES.IMAGE} source={sample('landscape-7.png')} />
        <CustomizeMedia type={FILE_TYPES.AUDIO} source={sample('voice-1.wav')} />
        <CustomizeMedia type={FILE_TYPES.VIDEO} source={sample('voice-1.wav')} />
      </Section>
    </>
  )
}
