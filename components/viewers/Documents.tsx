/*
 * Shows the document that the route names in a frame, and hands links from it to `openOutside`.
 */
import { screensKey } from '../../config/routes'
import { useParams } from '../../navigation/navigation'
import { FileFrame } from '../../platform/FileFrame'
import { nameOfFile } from '../../utils/files'
import { openOutside } from '../../utils/links'
import { mimeTypeOf } from '../../utils/mimeTypes'
import { useShownAddress } from '../useShownAddress'
import { NotShown } from './NotShown'
import { Viewer } from './Viewer'

export function Documents() {
  const { res } = useParams(screensKey.Documents)
  // Empty until a device file is found, so the frame mounts only with an address. Type and title
  // come from `res`, which names the file itself.
  const address = useShownAddress(res)
  return (
    <Viewer>
      {address && (
        <FileFrame
          address={address}
          type={mimeTypeOf(res)}
          title={nameOfFile(res)}
          onLink={(link) => void openOutside(link)}
          fallback={<NotShown path={res} />}
        />
      )}
    </Viewer>
  )
}
