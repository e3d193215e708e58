import { useEffect, useEffectEvent } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { Button, Header, iconsName, Page } from '../../components'
import { greenGradient } from '../../components/Gradient'
import { Guide } from '../../components/guides'
import { space } from '../../components/styles'
import { CARD } from '../../config/sizes'
import { screensKey } from '../../config/routes'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { pageType } from '../../navigation/params/common'
import { callGetOnlineSchoolClasses } from '../../server/endpoints/classManagement'
import { callGetSchools } from '../../server/endpoints/schools'
import { setCurrentSchoolList } from '../../state/actions'
import { chooseSchool } from '../../state/selection'
import { credentials, store } from '../../state/store'
import { School } from '../../stores/school'
import { ClassesManagement, school_notHasPublicSchool, school_notSchoolExist } from '../../texts/keys'
import { t } from '../../texts/translator'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { ClassItem, NewClassItem } from './ClassItem'
import { classChanges } from './followClass'
import { MissingList } from './MissingList'
import { useOnlineList } from './useOnlineList'

/** The schools that the application knows, else those of the service; or why there are none. */
async function findSchools() {
  const { currentSchoolList } = store.getState().userData
  if (currentSchoolList?.length) return currentSchoolList
  const { ok, result } = await callGetSchools(...credentials(), '')
  if (!ok) return result
  const schools = School.GetCurrentSchoolList(School.Get())
  if (schools.length === 0) return t(school_notSchoolExist)
  store.dispatch(setCurrentSchoolList(schools))
  return schools
}

/** The teacher's own classes live in the public school, which becomes the current one. */
async function readClasses() {
  const schools = await findSchools()
  if (typeof schools === 'string') return { result: schools }
  const school = School.GetPublicSchool(schools)
  if (!school) return { result: t(school_notHasPublicSchool) }
  const { currentSchool, currentSemesterID } = store.getState().userData
  const isCurrent = currentSchool?.SchoolID === school.SchoolID && currentSemesterID === school.FK_CurrentSemesterID
  if (!isCurrent) chooseSchool(school)
  return callGetOnlineSchoolClasses(...credentials(), school.FK_CurrentSemesterID ?? 0)
}

/** The classes that a teacher has made, and the way to a new one. */
export function Classes() {
  const { isNewTeacher, onGoBack } = useParams(screensKey.ClassesManagePages.Classes)
  const close = useClose()
  const { rows, failure, read } = useOnlineList('classes', readClasses)
  const follow = useEffectEvent(read)
  useEffect(() => classChanges.listen(() => follow()), [])
  const back = () => {
    onGoBack?.(true)
    close()
  }
  useHardwareBack(back)
  const openNew = () => navigate(screensKey.ClassesManagePages.AddEditClass, { pageType: pageType.add })

  const hasOffice = isNewTeacher && !!rows?.length
  return (
    <Page>
      <Header type="Header_classManagement" onPressBackIcon={isNewTeacher ? undefined : back}>
        {ClassesManagement.Classes.title}
      </Header>
      {rows ? (
        <FlatList
          data={rows}
          keyExtractor={({ ClassID }) => String(ClassID)}
          contentContainerStyle={styles.list}
          ListHeaderComponent={<NewClassItem onPress={openNew} />}
          renderItem={({ item }) => (
            <ClassItem
              schoolClass={item}
              onPress={() => navigate(screensKey.ClassesManagePages.ClassStudents, { schoolClass: item })}
            />
          )}
        />
      ) : (
        <MissingList failure={failure} isDetailed onRetry={read} />
      )}
      {hasOffice && (
        <View style={styles.foot}>
          <Button
            type="gradientColor_lowRadius"
            gradientColors={greenGradient}
            icon={iconsName.classBook}
            onPress={() => navigate(screensKey.Dashboard)}
          >
            {ClassesManagement.Classes.dashboard}
          </Button>
        </View>
      )}
      {rows?.length === 0 && <Guide type="addClass" hasCloseButton={false} onPress={openNew} />}
    </Page>
  )
}

const styles = StyleSheet.create({
  /** The last class can be scrolled clear of what floats above the list. */
  list: { gap: space.m, padding: space.m, paddingBottom: CARD.height.helpMinHeight },
  foot: { position: 'absolute', right: '5%', bottom: '3%', width: '90%' },
})
