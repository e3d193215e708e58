import { createDrawerNavigator } from '@react-navigation/drawer'
import {
  createNavigatorFactory,
  DefaultTheme,
  NavigationContainer,
  StackRouter,
  useNavigationBuilder,
  type EventArg,
  type NavigationAction,
  type NavigationContainerRef,
  type ParamListBase,
} from '@react-navigation/native'
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack'
import { useEffect, useState, type ReactElement, type ReactNode } from 'react'
import { Animated } from 'react-native'

import { ErrorBoundary } from '../components/ErrorBoundary'
import { colors } from '../config/colors'
import { isBrowser } from '../config/platform'
import { rootsName, screensKey } from '../config/routes'
import { closeDrawer, goBack, navigate, navigationRef } from '../navigation/navigation'
import { lightBoxRoutes, mainRoutes, startRoutes, type ScreenName } from '../navigation/routes'
import { onHardwareBack, playBackButton } from '../platform/hardwareBack'
import { listenToPush } from '../push/listenToPush'
import { PushController } from '../push/PushController'
import { useAppState } from '../state/store'
import { global_back } from '../texts/keys'
import { t } from '../texts/translator'
import { processFlags } from '../utils/processFlags'
import { BesideDrawer } from './BesideDrawer'
import { DrawerLayout } from './DrawerLayout'
import { showsKit } from './KitScreen'
import { screenOf } from './registry'
import { useScreenAnalytics } from './screenAnalytics'

/** A screen is as high as the window, also in a browser: its lists scroll, the page itself doesn't. */
const noHeader: StackNavigationOptions = { headerShown: false, cardStyle: { flex: 1 } }

/** Light boxes dim the screen below, which stays as it is. No swipe takes them away: they wait for an answer, or for the end of a download. */
const overScreen: StackNavigationOptions = {
  gestureEnabled: false,
  presentation: 'transparentModal',
  animation: 'fade',
  cardStyle: { flex: 1, backgroundColor: 'transparent' },
}

/** The photo that a swipe takes away. It stands there at once and darkens what is below by itself; only its end is a fade (`useFadeOut`). */
const photo: StackNavigationOptions = {
  ...overScreen,
  animation: 'none',
  cardStyleInterpolator: ({ current, closing }) => ({
    cardStyle: { opacity: Animated.subtract(1, Animated.multiply(closing, Animated.subtract(1, current.progress))) },
  }),
}

/** Besides the photo these are boxes of the start-up, which has no stack of light boxes around it. */
const seeThrough: Partial<Record<ScreenName, StackNavigationOptions>> = {
  [screensKey.AppUpdateLightBox]: overScreen,
  [screensKey.SurveyLightBox]: overScreen,
  [screensKey.PhotoSlider]: photo,
}

type Closing = EventArg<'beforeRemove', true, { action: NavigationAction }>

/**
 * An iPhone's swipe from the edge is its back button. A screen that answers that button in its own way (one step back in a
 * page, a question about what was typed) does so here too, and comes back under the finger if it stays.
 */
const answerSwipe = (event: Closing) => {
  if (event.data.action.type === 'POP' && playBackButton()) event.preventDefault()
}

/** What can't be drawn leaves the other screens alone. Where there is a home, it leads there. */
const guarded = (goHome?: () => void, home?: ScreenName) =>
  function Guarded({ children, route }: { children: ReactElement; route: { name: string } }) {
    return <ErrorBoundary goHome={route.name === home ? undefined : goHome}>{children}</ErrorBoundary>
  }

/** A stack of routes, each with its screen. `goHome` leads to the first one. */
function stackOf(routes: readonly ScreenName[], goHome?: () => void, own: typeof seeThrough = {}) {
  const Stack = createStackNavigator()
  const screenLayout = guarded(goHome, routes[0])
  const options = { ...seeThrough, ...own }
  return () => (
    <Stack.Navigator
      screenOptions={noHeader}
      screenLayout={screenLayout}
      screenListeners={{ beforeRemove: answerSwipe }}
    >
      {routes.map((name) => (
        <Stack.Screen key={name} name={name} component={screenOf(name)} options={options[name]} />
      ))}
    </Stack.Navigator>
  )
}

const goToDashboard = () => navigate(screensKey.Dashboard)
/** Here the news belong to the demo school. Below them lies only the start, which has ended. */
const StartStack = stackOf(startRoutes, undefined, { [screensKey.NewsPage]: { gestureEnabled: false } })
const PresentationStack = stackOf([screensKey.Presentation])
const MainStack = stackOf(mainRoutes, goToDashboard)

const LightBoxes = createStackNavigator()
const aboveHome = guarded(goToDashboard)
const LightBoxStack = () => (
  <LightBoxes.Navigator screenOptions={noHeader} screenLayout={aboveHome}>
    <LightBoxes.Screen name={rootsName.Main} component={MainStack} />
    {lightBoxRoutes.map((name) => (
      <LightBoxes.Screen key={name} name={name} component={screenOf(name)} options={overScreen} />
    ))}
  </LightBoxes.Navigator>
)

const Screens = () => (
  <BesideDrawer>
    <LightBoxStack />
  </BesideDrawer>
)

const Drawer = createDrawerNavigator()
const DrawerScreens = () => (
  <>
    <PushController />
    <Drawer.Navigator
      drawerContent={() => (
        <ErrorBoundary goHome={closeDrawer}>
          <DrawerLayout />
        </ErrorBoundary>
      )}
      screenOptions={{
        headerShown: false,
        drawerPosition: 'right',
        drawerType: 'back',
        drawerStyle: { width: '78%' },
        overlayAccessibilityLabel: t(global_back),
        swipeEnabled: false,
      }}
    >
      <Drawer.Screen name={rootsName.Root} component={Screens} />
    </Drawer.Navigator>
  </>
)

/** Its routes replace each other without a move. A stack would draw its own frame anew with every screen that opens inside. */
function SingleScreen(props: { children: ReactNode }) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, props)
  return render(descriptors[state.routes[state.index]?.key ?? '']?.render())
}

const Root = createNavigatorFactory(SingleScreen)()

/** One of three: the start-up until it has ended in this run, then the presentation or the working application. */
function RootStack() {
  const displayPresentation = useAppState((state) => state.settingData.displayPresentation)
  const hasStarted = useAppState((state) => state.settingData.splashLoadFinish && processFlags.splashLoadFinish)
  const [, lookAgain] = useState(false)
  useEffect(() => {
    // The flag of this run changes without telling anyone.
    const timer = setTimeout(() => lookAgain(true), 2000)
    return () => clearTimeout(timer)
  }, [])

  return (
    <Root.Navigator>
      {!hasStarted && !showsKit ? (
        <Root.Screen name={rootsName.Splash_AppStore} component={StartStack} />
      ) : displayPresentation && !showsKit ? (
        <Root.Screen name={rootsName.PresentationRoot} component={PresentationStack} />
      ) : (
        <Root.Screen name={rootsName.Drawer} component={DrawerScreens} />
      )}
    </Root.Navigator>
  )
}

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colors.colorBackgroundMedium } }

// Phones close the screen on top when nobody answers the back button. A browser leaves that to us.
if (isBrowser) {
  onHardwareBack(() => {
    const canClose = navigationRef.isReady() && navigationRef.canGoBack()
    goBack()
    return canClose
  })
}

/** When Android makes the window anew, the old root ends only after the new one stands there. */
function holdContainer(container: NavigationContainerRef<ParamListBase> | null) {
  navigationRef.current = container
  return () => {
    if (navigationRef.current === container) navigationRef.current = null
  }
}

export function Router() {
  const analytics = useScreenAnalytics()
  useEffect(listenToPush, [])
  return (
    <NavigationContainer
      ref={holdContainer}
      theme={theme}
      documentTitle={{ enabled: false }}
      onReady={analytics.onReady}
      onStateChange={analytics.onStateChange}
    >
      <RootStack />
    </NavigationContainer>
  )
}
