/*
 * Plays the route's file on a dark page. Only the player gets the address from `useShownAddress`;
 * the title and the fallback, which offers the file to other applications, work from the path
 * itself.
 */
import { StyleSheet } from 'react-native'

import { screensKey } from '../../config/routes'
import { useParams } from '../../navigation/navigation'
import { MediaPlayer } from '../../platform/MediaPlayer'
import { nameOfFile } from '../../utils/files'
import { useShownAddress } from '../useShownAddress'
import { NotShown } from './NotShown'
import { Viewer } from './Viewer'

/** Also for sounds. It was opened to be seen or heard, and begins at once. */
export function Videos() {
  const { res } = useParams(screensKey.Videos)
  const address = useShownAddress(res)
  return (
    <Viewer isDark>
      <MediaPlayer
        isPlaying
        address={address}
        title={nameOfFile(res)}
        fallback={<NotShown path={res} />}
        style={styles.player}
      />
    </Viewer>
  )
}

const styles = StyleSheet.create({ player: { flex: 1, width: '100%' } })
