import {
  CommonActions,
  createNavigationContainerRef,
  DrawerActions,
  StackActions,
  useNavigation,
  useNavigationState,
  useRoute,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native'
import { useCallback, useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react'

import { rootsName } from '../config/routes'
import { afterDrawing } from '../platform/afterDrawing'
import { viewChanged } from '../utils/taps'
import { lightBoxRoutes, mainRoutes, startRoutes, type RouteName, type RouteParams, type ScreenName } from './routes'

export { useFocusEffect, useIsFocused } from '@react-navigation/native'

/** The container's reference; only the router hands it to the container. */
export const navigationRef = createNavigationContainerRef<ParamListBase>()

const isOneOf = (routes: readonly string[], name: string) => routes.includes(name)

/** The way from the outermost navigator to the one that holds a route. */
function pathTo(name: string): string[] | undefined {
  const root = navigationRef.getRootState()?.routeNames[0]
  if (root === rootsName.Splash_AppStore && isOneOf(startRoutes, name)) return [root]
  if (isOneOf(lightBoxRoutes, name)) return [rootsName.Drawer, rootsName.Root]
  if (isOneOf(mainRoutes, name)) return [rootsName.Drawer, rootsName.Root, rootsName.Main]
  return undefined
}

type Arguments<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]]

/** The navigator that the way ends at, if it is on view. */
const holderAt = (path: readonly string[]) =>
  path.reduce<NavigationState | PartialState<NavigationState> | undefined>(
    (state, step) => state?.routes.find(({ name }) => name === step)?.state,
    navigationRef.getRootState(),
  )

/**
 * Opens a route, from anywhere. A route that is already open is returned to: what lies above it closes, and it gets
 * the new parameters. A name that no navigator on view holds opens nothing.
 */
export function navigate<Name extends RouteName>(name: Name, ...[params]: Arguments<Name>) {
  if (!navigationRef.isReady()) return
  const path = pathTo(name)
  const [outermost = '', ...inner] = [...(path ?? []), name]
  if (!path || !navigationRef.getRootState()?.routeNames.includes(outermost)) return
  viewChanged()
  const target = holderAt(path)?.key
  if (target) {
    // Told from the outermost navigator on, each one would pass it on after drawing, and all would be drawn twice.
    navigationRef.dispatch({ ...CommonActions.navigate(name, params, { pop: true }), target })
  } else {
    const nested = inner.reduceRight<object | undefined>(
      (within, screen) => ({ screen, params: within, pop: true, initial: false }),
      params,
    )
    navigationRef.dispatch(CommonActions.navigate(outermost, nested, { pop: true }))
  }
  if (outermost === rootsName.Drawer) closeDrawer() // An open one would hold the new screen aside.
}

/** Closes the screen or light box on top. */
export function goBack() {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return
  viewChanged()
  navigationRef.goBack()
}

/** Closes all full screens above the home screen. */
export function closeToHome() {
  viewChanged()
  navigationRef.dispatch(StackActions.popToTop())
}

/** The name of the screen or light box on top. */
export const routeOnView = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined)
export const useRouteOnView = () =>
  useSyncExternalStore((changed) => navigationRef.addListener('state', changed), routeOnView, routeOnView)

export const openDrawer = () => navigationRef.dispatch(DrawerActions.openDrawer())
export const closeDrawer = () => navigationRef.dispatch(DrawerActions.closeDrawer())

/** The parameters that the calling screen was opened with; `navigate` has checked them against the route. */
export function useParams<Name extends ScreenName>(_name: Name) {
  return (useRoute().params ?? {}) as NonNullable<RouteParams[Name]>
}

/** Changes some of the parameters with which the calling screen is open. */
export function useSetParams<Name extends ScreenName>(_name: Name) {
  const navigation = useNavigation()
  return useCallback((params: Partial<NonNullable<RouteParams[Name]>>) => navigation.setParams(params), [navigation])
}

/** For a screen that opens without a move: once it stands there, it is told to fade when it closes. */
export function useFadeOut() {
  const navigation = useNavigation()
  useEffect(() => afterDrawing(() => navigation.setOptions({ animation: 'fade' })), [navigation])
}

/** Whether another screen stands over the calling one. A light box doesn't count: what is below shows through. */
export function useIsCovered() {
  const { key } = useRoute()
  return useNavigationState(({ routes, index }) => routes[index]?.key !== key)
}

/** Tells whether the calling screen is still open. A closed one stays alive for a moment, while its picture leaves. */
export function useIsOpen() {
  const navigation = useNavigation()
  const { key } = useRoute()
  return useCallback(() => !!navigation.getState()?.routes.some((route) => route.key === key), [navigation, key])
}

/**
 * Closes the calling screen itself, wherever it stands by then. A dialog whose answer has opened another screen
 * closes below it instead of taking the new screen away.
 */
export function useClose() {
  const navigation = useNavigation()
  const { key } = useRoute()
  const isOpen = useIsOpen()
  return useCallback(() => {
    if (!isOpen()) return
    viewChanged()
    navigation.dispatch({ ...CommonActions.goBack(), source: key, target: navigation.getState()?.key })
  }, [navigation, key, isOpen])
}

/**
 * Asks before the teacher leaves the calling screen by its arrow, the back button or a swipe. `mayLeave` answers, or keeps
 * `leave` for later. A screen that another one takes away, such as that of a tapped message, isn't left.
 */
export function useBeforeLeaving(mayLeave: (leave: () => void) => boolean) {
  const navigation = useNavigation()
  const close = useClose()
  const isDecided = useRef(false)
  const decide = useEffectEvent(() =>
    mayLeave(() => {
      isDecided.current = true
      close()
    }),
  )
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        // The back button's own answer to a swipe has come first, and may have asked already.
        const isLeft = !event.defaultPrevented && ['GO_BACK', 'POP'].includes(event.data.action.type)
        if (isLeft && !isDecided.current && !decide()) event.preventDefault()
      }),
    [navigation],
  )
}
