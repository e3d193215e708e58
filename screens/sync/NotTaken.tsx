import { useCallback } from 'react'
import { StyleSheet } from 'react-native'

import { Button, CardCustomize, TextComponent } from '../../components'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { sentTables } from '../../server/sync/upload'
import { countRefusedChanges, discardRefusedChanges } from '../../stores/common/refusals'
import { tryToStore } from '../../stores/common/saving'
import { discardUnsent, leftSchools } from '../../stores/common/semesters'
import { useRows } from '../../stores/useRows'
import type { TextKey } from '../../texts/fa'
import {
  sync_askDiscardLeft,
  sync_askDiscardRefused,
  sync_discardLeft,
  sync_discardRefused,
  sync_leftSchool,
  sync_ofColleague,
} from '../../texts/keys'
import { t } from '../../texts/translator'

interface OfferProps {
  title: string
  button: TextKey
  question: TextKey
  discard: () => void
}

const Offer = ({ title, button, question, discard }: OfferProps) => (
  <CardCustomize style={styles.card}>
    <TextComponent type="description" isTranslate={false} style={styles.text}>
      {title}
    </TextComponent>
    <Button
      type="transparent_boldText"
      onPress={() =>
        navigate(screensKey.Dialog_alert, { title: question, onPressSubmit: () => void tryToStore(discard) })
      }
    >
      {button}
    </Button>
  </CardCustomize>
)

/**
 * What waits without much hope, and can be discarded: for schools that the teacher has left, and changes of colleagues'
 * records that the service has refused.
 */
export function NotTaken() {
  const { left, refused } = useRows(
    ['School', ...sentTables],
    useCallback(() => ({ left: leftSchools(), refused: countRefusedChanges() }), []),
  )
  return (
    <>
      {left.map(({ school, count }) => (
        <Offer
          key={school.SchoolID}
          title={`${t(sync_leftSchool)} ${school.Name ?? ''} (${count})`}
          button={sync_discardLeft}
          question={sync_askDiscardLeft}
          discard={() => discardUnsent(school)}
        />
      ))}
      {refused > 0 && (
        <Offer
          title={`${t(sync_ofColleague)} ${refused}`}
          button={sync_discardRefused}
          question={sync_askDiscardRefused}
          discard={discardRefusedChanges}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  card: { padding: space.m, gap: space.s },
  text: { textAlign: 'right' },
})
