/*
 * Offers the classes of the school as buttons, in two settings that share one grid. In place of a
 * screen's content a press goes to the caller, who decides what follows. In the light box a press
 * makes the class current in the store and then leads on to the GRADE process. While useNothingYet
 * has a message, the grid gives way to it.
 */
import { ScrollView, StyleSheet, View } from 'react-native'

import { Button, LoadingView, loadingStatus, TextComponent } from '../../components'
import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { setCurrentClass } from '../../state/actions'
import { useAppDispatch, useAppState } from '../../state/store'
import { Capability } from '../../stores/capability'
import { Class, type ClassEntry } from '../../stores/class'
import { useRows } from '../../stores/useRows'
import { class_choose } from '../../texts/keys'
import { useOverlay } from '../../utils/taps'
import { useNothingYet } from './useNothingYet'

interface ClassGridProps {
  onPress: (chosen: ClassEntry) => void
}

/** The classes of the school, two in a row. */
function ClassGrid({ onPress }: ClassGridProps) {
  // A missing school is looked up as 0, and a missing list becomes an empty one, so the grid can
  // map without a check.
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID ?? 0)
  const classList = useRows(['Class'], () => Class.getClassList(schoolID) ?? [])
  const nothingYet = useNothingYet()
  // Stands after the hooks above: React needs the same hooks in the same order at every render,
  // whether or not there is a message.
  if (nothingYet) return <LoadingView status={loadingStatus.NO_DATA.normal} message={nothingYet} />
  return (
    <ScrollView contentContainerStyle={styles.grid}>
      {classList.map((item) => (
        <Button
          key={item.ClassID}
          type="lightColor_normalText_withoutIcon"
          isTranslate={false}
          numberOfLines={2}
          onPress={() => onPress(item)}
          style={styles.item}
        >
          {item.Name}
        </Button>
      ))}
    </ScrollView>
  )
}

/** Takes the place of a screen's content while no class is chosen. */
export function ClassChooser(props: ClassGridProps) {
  useOverlay(true)
  // The title goes while there is a message, since nothing can be chosen then. The hook inside the
  // markup is still called at every render, as no condition comes before it.
  return (
    <View style={styles.page}>
      {!useNothingYet() && (
        <TextComponent type="title" style={styles.title}>
          {class_choose}
        </TextComponent>
      )}
      <ClassGrid {...props} />
    </View>
  )
}

/** The same as a light box, for the home screen: the choice opens the class book. */
export function ClassLightBox() {
  const { onGoBack } = useParams(screensKey.Dialog_choose_class)
  const dispatch = useAppDispatch()
  const close = useClose()
  const school = useAppState((state) => state.userData.currentSchool)

  function onPressClass({ ClassID, Name }: ClassEntry) {
    // Comes before the check, so the class becomes current even where the school doesn't allow
    // GRADE. A Name of null is passed on as undefined.
    dispatch(setCurrentClass(ClassID, Name ?? undefined))
    if (!Capability.IsAllowed(school, menu_types.GRADE)) return
    close()
    // The opener's onGoBack isn't called here; it is handed on to the process.
    navigate(screensKey.Process, { currentProcess: menu_types.GRADE, onGoBack })
  }
  return (
    <BaseLightBox verticalPercent={0.9} title={class_choose}>
      <ClassGrid onPress={onPressClass} />
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: space.xl },
  title: { textAlign: 'center' },
  grid: { flexDirection: 'row-reverse', flexWrap: 'wrap', justifyContent: 'center', padding: space.l, gap: space.m },
  item: { width: '46%', paddingHorizontal: space.s },
})
