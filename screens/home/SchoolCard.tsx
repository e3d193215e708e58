import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import { CardCustomize, Icon, iconsName, TextComponent, Touchable, type IconName } from '../../components'
import { ClassListModal, SchoolListModal, type SheetHandle } from '../../components/modals'
import { corner, space } from '../../components/styles'
import type { GuidKey } from '../../config/appTour'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { pageType } from '../../navigation/params/common'
import { setCurrentClass } from '../../state/actions'
import { chooseSchool } from '../../state/selection'
import { useAppDispatch } from '../../state/store'
import { class_notExistClass, Dashboard_personalClasses, school_noneYet, school_notSchoolExist } from '../../texts/keys'
import { t } from '../../texts/translator'
import { processFlags } from '../../utils/processFlags'
import { useNothingYet } from '../common/useNothingYet'
import { isTall } from './look'
import type { Home } from './useDashboard'
import { useTourTarget } from './useTourTarget'

/** The current school and class. Each line opens the sheet in which another one is chosen. */
export function SchoolCard({ home }: { home: Home }) {
  const { userData, isPublicSchool, schoolSheet, onGoBack } = home
  const { currentSchool, currentClass, currentSchoolList, currentClassList } = userData
  const dispatch = useAppDispatch()
  const classSheet = useRef<SheetHandle>(null)

  const nothingYet = useNothingYet()
  const semester = currentSchool?.CurrentSemesterName
  return (
    <View>
      <CardCustomize type={isPublicSchool ? 'gradientTwoCornerRadius' : 'gradient'} style={styles.card}>
        {nothingYet !== school_noneYet && (
          <>
            <Line
              icon={iconsName.dashboardSchool}
              tourKey="SchoolList"
              onPress={currentSchoolList && home.openSchoolList}
              text={currentSchool?.Name ?? t(school_notSchoolExist)}
              detail={semester}
            />
            <View style={styles.divider} />
          </>
        )}
        {nothingYet && !isPublicSchool ? (
          <TextComponent type="label" color={colors.text_White} style={styles.nothing}>
            {nothingYet}
          </TextComponent>
        ) : (
          <Line
            icon={iconsName.dashboardClass}
            tourKey="ClassList"
            onPress={currentClassList || isPublicSchool ? () => classSheet.current?.open() : undefined}
            text={currentClass?.Name || t(class_notExistClass)}
          />
        )}
      </CardCustomize>

      {isPublicSchool && (
        <Touchable onPress={() => navigate(screensKey.ClassesManagePages.Classes, { onGoBack })}>
          <CardCustomize type="gradientGreen" style={styles.ownClasses}>
            <TextComponent type="label" color={colors.text_White}>
              {Dashboard_personalClasses}
            </TextComponent>
            <Icon name={iconsName.personalClass} width={22} height={22} fill={colors.colorWhite} />
          </CardCustomize>
        </Touchable>
      )}

      <SchoolListModal
        setRef={schoolSheet}
        schoolList={currentSchoolList}
        isCurrent={({ SchoolID }) => SchoolID === currentSchool?.SchoolID}
        onPress={(choice) => {
          schoolSheet.current?.close()
          processFlags.showedErrorHasMainSchool = true // It is answered by the choice.
          if (choice.SchoolID !== currentSchool?.SchoolID) chooseSchool(choice)
        }}
      />
      <ClassListModal
        setRef={classSheet}
        classList={currentClassList}
        isCurrent={({ ClassID }) => ClassID === currentClass?.ClassID}
        onPress={({ ClassID, Name }) => {
          dispatch(setCurrentClass(ClassID, Name))
          classSheet.current?.close()
        }}
        hasAddButton={isPublicSchool}
        addButtonOnPress={() => {
          classSheet.current?.close()
          navigate(screensKey.ClassesManagePages.AddEditClass, { pageType: pageType.add, onGoBack })
        }}
      />
    </View>
  )
}

interface LineProps {
  icon: IconName
  text: string
  /** Stands below in a quieter voice. */
  detail?: string
  tourKey: GuidKey
  onPress?: () => void
}

function Line({ icon, text, detail, tourKey, onPress }: LineProps) {
  const target = useTourTarget(tourKey)
  return (
    <Touchable ref={target} onPress={onPress} style={styles.line}>
      <Icon name={icon} width={22} height={22} fill={colors.colorWhite} />
      <View style={styles.texts}>
        <TextComponent type="label" isTranslate={false} color={colors.text_White} numberOfLines={2} style={styles.text}>
          {text}
        </TextComponent>
        {!!detail && (
          <TextComponent type="date" isTranslate={false} color={colors.text_White} style={styles.text}>
            {detail}
          </TextComponent>
        )}
      </View>
      <Icon name={iconsName.triangle} width={20} height={20} fill={colors.colorWhite} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: { paddingVertical: isTall ? space.s : 0 },
  line: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.m,
    minHeight: isTall ? 64 : 48,
    paddingHorizontal: space.l,
    paddingVertical: space.xs,
  },
  texts: { flex: 1 },
  text: { textAlign: 'right' },
  nothing: { padding: space.l, textAlign: 'right', lineHeight: 26 },
  divider: { height: 1, marginHorizontal: space.l, backgroundColor: colors.colorWhite, opacity: 0.16 },
  ownClasses: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.m,
    minHeight: isTall ? 52 : 44,
    paddingHorizontal: space.l,
    borderBottomLeftRadius: corner.xl,
    borderBottomRightRadius: corner.xl,
  },
})
