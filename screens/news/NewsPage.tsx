import { useCallback, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Button, CardCustomize, Header, iconsName, LoadingView, loadingStatus, Page, TitleRow } from '../../components'
import { globalStyles, space } from '../../components/styles'
import { NumberOfLastNews } from '../../config/constants'
import { SCREEN } from '../../config/sizes'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { CATEGORY } from '../../database/tables/category'
import { navigate, useClose } from '../../navigation/navigation'
import { categoryLightBoxType } from '../../navigation/params/common'
import {
  callGetSubjectClassBySemesterID,
  callGetSubjectsBySemesterID,
  callSubjectClassOfSchools,
  callSubjectsOfSchools,
} from '../../server/endpoints/news'
import { News } from '../../stores/news'
import { useRows } from '../../stores/useRows'
import {
  category_createButton2,
  category_empty,
  global_categories,
  global_newCategory,
  news_dontUpdate,
  news_emptyLastNews,
  news_lastNews,
  news_submitNewNews,
  news_TitleNews,
  news_update,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { processFlags } from '../../utils/processFlags'
import { EndedSession } from '../common/FailedView'
import { isAllowed, isAllowedOrTell } from '../common/rights'
import { useFirstPull } from '../common/useFirstPull'
import { CategoryItem } from './CategoryItem'
import { NewsItem } from './NewsItem'
import { useNewsPlace } from './useNewsPlace'

/** For so long after a tap on the title of the categories the demo school's way out is open. */
const secretTime = 12_000

function openSecretLogin() {
  processFlags.isForSecretLogin = true
  setTimeout(() => (processFlags.isForSecretLogin = false), secretTime)
}

const addNews = () => isAllowedOrTell(menu_types.INSERT_NEWS) && navigate(screensKey.NewsAddOrEdit, {})

const addCategory = () =>
  navigate(screensKey.CategoryLightBox, {
    displayType: categoryLightBoxType.addCategory,
    section: CATEGORY.CATEGORY_SECTIONS.NEWS,
  })

/** The latest news of the current class, and all categories of news. */
export function NewsPage() {
  const close = useClose()
  const { currentSchool, currentClass, demo } = useNewsPlace()
  const [isAccessAddCategory] = useState(() => isAllowed(menu_types.SUBMIT_CATEGORY_FOR_NEWS_GALLERY))
  const schoolID = currentSchool?.SchoolID
  const classID = currentClass?.ClassID
  const { lastNews, categories } = useRows(
    ['News', 'NewsClass', 'Category'],
    useCallback(() => {
      if (classID === undefined) return {}
      return {
        lastNews: News.GetLastNews(undefined, schoolID, classID, NumberOfLastNews),
        categories: demo?.categories ?? News.GetNewsCategory(schoolID ?? 0, classID),
      }
    }, [schoolID, classID, demo]),
  )
  const { isPulling, stopWaiting } = useFirstPull({
    calls: demo
      ? [callGetSubjectsBySemesterID, callGetSubjectClassBySemesterID].map(
          (call) => () => call(demo.data.UserID, demo.data.Token, demo.currentSemesterID),
        )
      : [callSubjectsOfSchools, callSubjectClassOfSchools],
    done: news_update,
    failed: news_dontUpdate,
  })

  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={demo ? undefined : close}>
        {demo ? '' : `${t(news_TitleNews)} ${currentClass?.Name ?? ''}`}
      </Header>
      {isPulling && !lastNews ? (
        <LoadingView status={loadingStatus.LOADING.fullScreen} onPress={stopWaiting} />
      ) : (
        <ScrollView contentContainerStyle={styles.page}>
          <EndedSession />
          <CardCustomize
            type="dark_with_title"
            title={news_lastNews}
            icon={iconsName.news}
            renderButton={() =>
              !demo && (
                <Button type="darkColor_normalText" icon={iconsName.addNews} onPress={addNews} style={styles.add}>
                  {news_submitNewNews}
                </Button>
              )
            }
          >
            {lastNews ? (
              <ScrollView
                horizontal
                showsHorizontalScrollIndicator={false}
                style={[globalStyles.reverse, styles.latest]}
                contentContainerStyle={styles.strip}
              >
                {lastNews.map((_, index) => (
                  <NewsItem key={index} newsList={lastNews} index={index} style={styles.item} />
                ))}
              </ScrollView>
            ) : (
              <LoadingView
                status={loadingStatus.NO_DATA.normal}
                message={news_emptyLastNews}
                isLight
                style={styles.nothing}
              />
            )}
          </CardCustomize>
          <View style={styles.categories}>
            <TitleRow
              title={global_categories}
              titleIcon={iconsName.note}
              onPressTitle={openSecretLogin}
              buttonText={isAccessAddCategory ? global_newCategory : undefined}
              onPress={addCategory}
            />
            {categories?.map((category) => (
              <CategoryItem key={category.CategoryID} category={category} />
            ))}
            {!categories && (
              <LoadingView
                status={loadingStatus.NO_DATA.card}
                message={category_empty}
                buttonText={isAccessAddCategory ? category_createButton2 : ''}
                onPress={addCategory}
              />
            )}
          </View>
        </ScrollView>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { paddingBottom: space.xl },
  add: { marginRight: 'auto' },
  /** From one edge of the screen to the other. */
  latest: { marginHorizontal: -space.l },
  strip: { gap: space.m, paddingHorizontal: space.l },
  // Two cards and a part of the third, which tells that there are more.
  item: { ...globalStyles.reverse, width: SCREEN.WIDTH * 0.42 },
  nothing: { minHeight: 160 },
  categories: { gap: space.s, padding: space.l },
})
