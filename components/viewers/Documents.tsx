import { screensKey } from '../../config/routes'
import { useParams } from '../../navigation/navigation'
import { FileFrame } from '../../platform/FileFrame'
import { nameOfFile } from '../../utils/files'
import { openOutside } from '../../utils/links'
import { mimeTypeOf } from '../../utils/mimeTypes'
import { useShownAddress } from '../useShownAddress'
import { Viewer } from './Viewer'

export function Documents() {
  const { res } = useParams(screensKey.Documents)
  const address = useShownAddress(res)
  const frame = { type: mimeTypeOf(res), title: nameOfFile(res), onLink: (link: string) => void openOutside(link) }
  return <Viewer>{address && <FileFrame address={address} {...frame} />}</Viewer>
}
