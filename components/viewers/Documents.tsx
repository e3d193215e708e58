import { screensKey } from '../../config/routes'
import { useParams } from '../../navigation/navigation'
import { WebFrame } from '../../platform/WebFrame'
import { nameOfFile } from '../../utils/files'
import { useShownAddress } from '../useShownAddress'
import { Viewer } from './Viewer'

export function Documents() {
  const { res } = useParams(screensKey.Documents)
  const address = useShownAddress(`file://${res}`)
  return <Viewer>{address && <WebFrame address={address} title={nameOfFile(res)} />}</Viewer>
}
