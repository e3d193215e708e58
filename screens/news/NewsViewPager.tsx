import { useCallback, useEffect, useState } from 'react'
import { TabView } from 'react-native-tab-view'

import { Header, LoadingView, loadingStatus, Page, TabScene } from '../../components'
import { SCREEN } from '../../config/sizes'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { pageType } from '../../navigation/params/common'
import { callPostSubjects } from '../../server/endpoints/news'
import { credentials } from '../../state/store'
import { News } from '../../stores/news'
import { useRows } from '../../stores/useRows'
import {
  dropDawn_delete,
  dropDawn_edit,
  global_NoInternet,
  news_deleteSuccess,
  news_deleteTitle,
  news_editing,
  news_errorNews,
  news_newsExplain,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'
import { isAllowedOrTell } from '../common/rights'
import { isBeingSaved } from '../common/usePublishing'
import { NewsDisplay } from './NewsDisplay'
import { draftOf } from './useNewsEditor'

/** The news of a list one by one, as they are stored now. The next one lies to the left. */
export function NewsViewPager() {
  const { newsList, index = 0 } = useParams(screensKey.NewsViewPager)
  const close = useClose()
  const isConnected = useConnected()
  // An item can stand twice in a list: its place there names its page, also after others have gone.
  const [place, setPlace] = useState(index)
  const [isDeleting, setDeleting] = useState(false)
  const pages = useRows(
    ['News'],
    useCallback(
      () =>
        newsList.flatMap(({ NewsID }, at) => {
          const news = News.GetByNewsID(NewsID)
          return news ? [{ key: String(at), at, news }] : []
        }),
      [newsList],
    ),
  )
  const routes = pages.toReversed()
  // Whoever has lost the page on view sees the one that followed it, else the last one.
  const shown = Math.min(pages.filter(({ at }) => at < place).length, pages.length - 1)
  const news = pages[shown]?.news

  const isEmpty = pages.length === 0
  useEffect(() => {
    if (isEmpty) close()
  }, [isEmpty, close])

  async function remove() {
    if (!news) return
    setDeleting(true)
    const { ok } = await callPostSubjects(...credentials(), [{ ...news, IsDeleted: true }])
    setDeleting(false)
    if (ok) SnackBars.show(snackBarTypes.success, news_deleteSuccess)
    else SnackBars.show(snackBarTypes.error, news_errorNews)
  }

  function onSelect(entry: number) {
    if (!isAllowedOrTell(menu_types.INSERT_NEWS) || !news || isDeleting) return
    if (entry === 0) return navigate(screensKey.NewsAddOrEdit, { pageType: pageType.edit, news })
    if (!isConnected) return SnackBars.show(snackBarTypes.error, global_NoInternet)
    // A change that arrives later would bring the item back.
    if (isBeingSaved(draftOf(news))) return SnackBars.show(snackBarTypes.warning, news_editing)
    navigate(screensKey.Dialog_alert, { title: news_deleteTitle, onPressSubmit: () => void remove() })
  }

  return (
    <Page>
      <Header
        type="Header_news"
        onPressBackIcon={close}
        dropdownProps={{ options: [t(dropDawn_edit), t(dropDawn_delete)], onSelect }}
      >
        {news_newsExplain}
      </Header>
      {isDeleting || isEmpty ? (
        <LoadingView status={loadingStatus.LOADING.normal} />
      ) : (
        <TabView
          navigationState={{ index: routes.length - 1 - shown, routes }}
          onIndexChange={(to) => setPlace(routes[to]?.at ?? place)}
          initialLayout={{ width: SCREEN.WIDTH }}
          lazy
          renderTabBar={() => null}
          renderScene={({ route }) => (
            <TabScene isShown={route === pages[shown]}>
              <NewsDisplay news={route.news} />
            </TabScene>
          )}
        />
      )}
    </Page>
  )
}
