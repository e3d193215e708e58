import { useEffect, useEffectEvent, useRef, useState, type RefObject } from 'react'
import { AppState } from 'react-native'

import { isAndroid, isBrowser } from '../../config/platform'
import { useClose, useIsOpen } from '../../navigation/navigation'
import { copyText } from '../../platform/clipboard'
import { getConnectivity, onConnectivity } from '../../platform/connectivity'
import type { WebFrameHandle } from '../../platform/webFrameProps'
import { HeaderModel } from '../../server/header'
import { global_done, global_Error, global_permission_storage_error } from '../../texts/keys'
import { t } from '../../texts/translator'
import { openLink } from '../../utils/links'
import { debugLog } from '../../utils/masking'
import { RequestPermissionStorage } from '../../utils/permissions'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useHardwareBack } from '../../utils/useHardwareBack'
import type { SectionAddress } from './addresses'

const beforeSecondLook = 1000

/** For developers: the address without the teacher's values. */
function copyAddress(address: string | undefined, done: string) {
  if (!address) return
  void copyText(address)
  if (isAndroid && !isBrowser) SnackBars.show(snackBarTypes.success, done, { translate: false })
}

/**
 * The steps that the page has taken within itself. They decide what "back" means, not the frame's own history. The browser's
 * button leads back to the first address, too, of which a page on a phone says nothing.
 */
function useSteps(first: string | undefined) {
  const urls = useRef<readonly string[]>(isBrowser && first && URL.canParse(first) ? [new URL(first).href] : [])
  const firstUrl = useRef<string>(undefined)
  return {
    hasMany: () => urls.current.length > 1,
    top: () => urls.current.at(-1),
    /** An address that was there before is returned to. One to which a page has gone by itself replaces the one before. */
    add(address: string, isByItself = false) {
      const place = urls.current.indexOf(address)
      const before = isByItself ? urls.current.slice(0, -1) : urls.current
      urls.current = place < 0 ? [...before, address] : urls.current.slice(0, place + 1)
    },
    drop: () => void (urls.current = urls.current.slice(0, -1)),
    /** A redirection before the page has any history begins anew. */
    follow(address: string, canGoBack: boolean) {
      if (!firstUrl.current || firstUrl.current === address || canGoBack) firstUrl.current = address
      else urls.current = [address]
    },
  }
}

/** A page of the service as a screen: back, a missing network, a page that doesn't load. */
export function useWebSection(
  frame: RefObject<WebFrameHandle | null>,
  address: SectionAddress,
  copiedAtOpening: SectionAddress,
) {
  const close = useClose()
  const isOpen = useIsOpen()
  const steps = useSteps(address.full)
  const isFailed = useRef(false)
  const secondLook = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [isAllowed, setAllowed] = useState(false)
  const [view, setView] = useState<'waiting' | 'shown' | 'missing'>('waiting')
  const [isConnected, setConnected] = useState(true)

  const [asked, setAsked] = useState(address.full)
  if (asked !== address.full) {
    setAsked(address.full)
    setView('waiting')
  }

  function reload() {
    clearTimeout(secondLook.current) // It was about the page before.
    isFailed.current = false
    setView('waiting')
    frame.current?.reload(steps.top())
  }

  const open = useEffectEvent(async () => {
    if (HeaderModel.getPressedUrlCopy()) copyAddress(copiedAtOpening.copyForm, `${t(global_done)} :)`)
    if (!address.full) {
      SnackBars.show(snackBarTypes.error, global_Error)
      return close()
    }
    if (await RequestPermissionStorage()) return setAllowed(true)
    if (!isOpen()) return
    SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    close()
  })
  const hear = useEffectEvent((isNowConnected: boolean) => {
    setConnected(isNowConnected)
    if (isNowConnected && isFailed.current) reload()
  })
  useEffect(() => {
    void open()
    const stop = onConnectivity((now) => hear(now.isConnected))
    // Phones report nothing while the application sleeps.
    const { remove } = AppState.addEventListener('change', (state) => void (state === 'active' && getConnectivity()))
    return () => {
      stop()
      remove()
    }
  }, [])

  async function lookAgain(isCopied: boolean) {
    const now = await getConnectivity()
    if (!isOpen()) return
    // A browser opens nothing that nobody has pressed.
    if (!now.isConnected || steps.hasMany() || isBrowser) {
      isFailed.current = true
      return setConnected(now.isConnected)
    }
    if (!isCopied) copyAddress(address.copyForm, `${t(global_done)} :(`)
    if (!(await openLink(address.full ?? ''))) debugLog('web section', 'An error occurred')
  }

  function handleBackButtonClick() {
    if (!steps.hasMany()) return close()
    steps.drop()
    frame.current?.goBack(steps.top() ?? '')
    if (!isConnected) isFailed.current = true
  }
  useHardwareBack(handleBackButtonClick)

  return {
    isAllowed,
    view,
    isConnected,
    setStatusUrls: steps.add,
    onNavigationStateChange: steps.follow,
    handleBackButtonClick,
    hideSpinner: () => setView('shown'),
    onLoadFail() {
      setView('missing')
      const isCopied = HeaderModel.getPressedUrlCopy()
      secondLook.current = setTimeout(() => void lookAgain(isCopied), beforeSecondLook)
    },
    onPressReload: () => isConnected && reload(),
  }
}
