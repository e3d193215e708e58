import { useCallback, useRef, useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'

import { FloatButton, Header, LoadingView, loadingStatus, Page } from '../../components'
import { space } from '../../components/styles'
import { numberOfClickForWorkingSecretLoginForIos } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { CATEGORY } from '../../database/tables/category'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { categoryLightBoxType } from '../../navigation/params/common'
import type { ShownCategory } from '../../navigation/params/news'
import { News } from '../../stores/news'
import { useRows } from '../../stores/useRows'
import { category_choose, news_emptyLastNews } from '../../texts/keys'
import { t } from '../../texts/translator'
import { processFlags } from '../../utils/processFlags'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { leaveDemo } from './leaveDemo'
import { NewsItem } from './NewsItem'
import { useNewsPlace } from './useNewsPlace'

/** The news of one category. */
export function NewsList() {
  const params = useParams(screensKey.NewsList)
  const close = useClose()
  const { currentSchool, currentClass, demo } = useNewsPlace()
  const [category, setCategory] = useState<ShownCategory>(params.category)
  const taps = useRef(0)
  const { CategoryID } = category
  const schoolID = currentSchool?.SchoolID || undefined
  const classID = currentClass?.ClassID
  const newsList = useRows(
    ['News', 'NewsClass'],
    useCallback(() => News.GetByCategoryID(CategoryID, schoolID, classID) ?? [], [CategoryID, schoolID, classID]),
  )
  const isWayOut = () => !!category.FOR_LOGIN_IN_IOS && processFlags.isForSecretLogin

  const back = () => (isWayOut() ? navigate(screensKey.NewsPage) : close())
  useHardwareBack(back)

  function tapSign() {
    taps.current += 1
    if (taps.current !== numberOfClickForWorkingSecretLoginForIos) return
    taps.current = 0
    leaveDemo()
  }
  const chooseCategory = () =>
    navigate(screensKey.CategoryLightBox, {
      displayType: categoryLightBoxType.showCategories,
      categorySection: CATEGORY.CATEGORY_SECTIONS.NEWS,
      onGoBack: setCategory,
    })

  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={back}>
        {category.Name ?? ''}
      </Header>
      {newsList.length === 0 ? (
        <LoadingView
          status={loadingStatus.NO_DATA.normal}
          message={news_emptyLastNews}
          secretOnPressForIosLogin={isWayOut() ? tapSign : undefined}
        />
      ) : (
        <FlatList
          data={newsList}
          numColumns={2}
          keyExtractor={(_, index) => String(index)}
          renderItem={({ index }) => <NewsItem newsList={newsList} index={index} style={styles.item} />}
          columnWrapperStyle={styles.row}
          contentContainerStyle={styles.list}
        />
      )}
      {!demo && <FloatButton name={t(category_choose)} onPress={chooseCategory} />}
    </Page>
  )
}

const styles = StyleSheet.create({
  // The button at the foot leaves the last row free.
  list: { gap: space.m, padding: space.m, paddingBottom: 96 },
  row: { flexDirection: 'row-reverse', gap: space.m },
  item: { flex: 1, maxWidth: '48.5%' },
})
