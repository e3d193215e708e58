import { StyleSheet } from 'react-native'

import { Button, CardCustomize, TextComponent } from '../../components'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { sentTables } from '../../server/sync/upload'
import { tryToStore } from '../../stores/common/saving'
import { discardUnsent, leftSchools } from '../../stores/common/semesters'
import { useRows } from '../../stores/useRows'
import { sync_askDiscardLeft, sync_discardLeft, sync_leftSchool } from '../../texts/keys'
import { t } from '../../texts/translator'

/** What waits for schools that the teacher has left can only be discarded. */
export function LeftSchools() {
  const left = useRows(['School', ...sentTables], leftSchools)
  return left.map(({ school, rows }) => (
    <CardCustomize key={school.SchoolID} style={styles.card}>
      <TextComponent type="description" isTranslate={false} style={styles.text}>
        {`${t(sync_leftSchool)} ${school.Name ?? ''} (${rows.length})`}
      </TextComponent>
      <Button
        type="transparent_boldText"
        onPress={() =>
          navigate(screensKey.Dialog_alert, {
            title: sync_askDiscardLeft,
            onPressSubmit: () => void tryToStore(() => discardUnsent(school)),
          })
        }
      >
        {sync_discardLeft}
      </Button>
    </CardCustomize>
  ))
}

const styles = StyleSheet.create({
  card: { padding: space.m, gap: space.s },
  text: { textAlign: 'right' },
})
