/*
 * Gathers the selection, connection, reminders and one-time flags into a single object for the
 * home screen. The messages that compete for space are ranked here: unsent work holds back the
 * greeting, the greeting holds back the guide to a first class, and any of the three holds back
 * the banner.
 */
import { useCallback, useEffect, useRef, useState } from 'react'

import type { SheetHandle } from '../../components/modals'
import { useFocusEffect } from '../../navigation/navigation'
import { pendingKinds, sentTables } from '../../server/sync/upload'
import { fillValues } from '../../state/selection'
import { isSignedIn, useAppState } from '../../state/store'
import { School } from '../../stores/school'
import { useRows } from '../../stores/useRows'
import { processFlags } from '../../utils/processFlags'
import { needsOfSchool, useNeeds } from '../common/useNeeds'
import type { OnGoBack } from './features'
import { useReminders } from './useReminders'
import { useAccessToken, useConnection, useMainSchoolQuestion, useUpkeep } from './useUpkeep'

/** What the home screen knows and does. */
export function useDashboard() {
  const userData = useAppState((state) => state.userData)
  const { currentSchool, currentClass, currentClassList } = userData
  const hasTeacher = useAppState(isSignedIn)
  const isPublicSchool = School.IsPublicSchool(currentSchool)
  const hasClass = currentClassList !== undefined && currentClass?.ClassID !== undefined

  const schoolSheet = useRef<SheetHandle>(null)
  const openSchoolList = () => schoolSheet.current?.open()

  const [isExtraOpen, setExtraOpen] = useState(false)
  const [isBannerClosed, setBannerClosed] = useState(false)
  // Uses nothing but setters and an import, so the empty list is enough and the function keeps its
  // identity for the screens that hold it. Called without arguments, it passes false to fillValues
  // and leaves a closed banner closed.
  const onGoBack: OnGoBack = useCallback((isForced, hasNewNotes) => {
    fillValues(Boolean(isForced))
    setExtraOpen(false)
    if (hasNewNotes) setBannerClosed(false)
  }, [])

  const connection = useConnection()
  useNeeds(hasTeacher ? needsOfSchool(userData) : [])
  useUpkeep(onGoBack)
  useAccessToken(connection.isConnected)
  useMainSchoolQuestion(openSchoolList)

  // The hook has to stay left of &&. With hasTeacher first it would be skipped while nobody is
  // signed in, and the order of hooks would change between renders.
  const hasUnsent =
    useRows(
      sentTables,
      useCallback(() => pendingKinds().length > 0, []),
    ) && hasTeacher
  const reminders = useReminders()

  // Whoever has just signed in is greeted, until the greeting is closed.
  const [isGreeting, setGreeting] = useState(processFlags.showWelcome)
  // The flag is a plain variable that causes no render, so it is read again at each focus.
  useFocusEffect(useCallback(() => setGreeting(processFlags.showWelcome), []))
  // Clears the flag and the state together; with the state alone the greeting would return at the
  // next focus.
  const closeWelcome = () => setGreeting((processFlags.showWelcome = false))
  const isWelcome = isGreeting && hasTeacher && !hasUnsent

  // In the public school teachers begin by making a class.
  const isAddClassGuide = isPublicSchool && !hasClass && !isWelcome

  // A closed banner comes back with the next look at the reminders that finds none.
  const hasReminders = reminders.length > 0
  // Depends on whether there are reminders, not on how many: going from two to one leaves the
  // banner closed, from one to none brings it back.
  useEffect(() => setBannerClosed(false), [hasReminders, currentClass])
  const isBannerShown =
    !hasReminders && !isBannerClosed && !(hasTeacher && isExtraOpen) && !hasUnsent && !isWelcome && !isAddClassGuide

  return {
    ...connection,
    userData,
    isSignedIn: hasTeacher,
    isPublicSchool,
    hasClass,
    schoolSheet,
    openSchoolList,
    onGoBack,
    hasUnsent,
    reminders,
    isExtraOpen,
    onPressArrow() {
      setExtraOpen((isOpen) => !isOpen)
      if (isWelcome) closeWelcome()
    },
    isWelcome,
    closeWelcome,
    isAddClassGuide,
    isBannerShown,
    closeBanner: () => setBannerClosed(true),
  }
}

/**
 * Inferred, so a field added to the returned object is known wherever a Home is taken.
 */
export type Home = ReturnType<typeof useDashboard>
