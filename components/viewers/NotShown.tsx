import { file_notShown, file_otherApplications } from '../../texts/keys'
import { Button } from '../Button'
import { offerFile } from '../fileActions'
import { Obstacle } from '../Obstacle'

/** Stands in place of a file that can't be shown here. Another application may know it. */
export const NotShown = ({ path }: { path: string }) => (
  <Obstacle reason={file_notShown}>
    <Button type="submitOrSave" onPress={() => void offerFile(path)}>
      {file_otherApplications}
    </Button>
  </Obstacle>
)
