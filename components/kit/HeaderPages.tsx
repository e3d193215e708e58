/*
 * Shows the headers and the tab bars. One loop draws a header for each value of `headerType` with
 * the same broad set of props, followed by a few headers with fewer props, for their edge cases.
 * Of the two tab bars, the first works together with a real tab view through shared state, and the
 * second is given a fixed navigation state.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { TabView } from 'react-native-tab-view'

import { attendance_label, disciplinary, global_files, global_information, global_report_label } from '../../texts/keys'
import { Button } from '../Button'
import { Header, headerType } from '../Header'
import { Icon, iconsName } from '../Icon'
import { TabBar } from '../TabBar'
import { Section } from './Section'

const types = Object.values<keyof typeof headerType>(headerType)
/**
 * Serves the second tab bar too, which is why a press there does not move its selection from index
 * 1.
 */
const onPress = () => {}
/**
 * `title` is a text key, used both by the tab bar and as the label of the button in the scene;
 * `key` tells the routes apart.
 */
const tabs = [
  { key: 'information', title: global_information },
  { key: 'files', title: global_files },
]

export function HeaderPages() {
  // The tab view does not keep the index itself. A swipe reports through `onIndexChange` and a
  // press on the bar through `onPress`; both must set this state, or the bar and the scene would
  // stay where they are.
  const [tab, setTab] = useState(0)
  return (
    <>
      {types.map((type) => (
        <Section key={type} title={type}>
          <Header
            type={type}
            onPressBackIcon={type === 'Header_dashboard' ? undefined : onPress}
            rightIcon={iconsName.userInfo}
            onPressRightIcon={onPress}
            onPressSearchIcon={onPress}
            onPressSubmitIcon={onPress}
            dropdownProps={{ options: ['ویرایش', 'حذف'] }}
            dateText="۱۴۰۴/۰۷/۱۲"
            onPressDate={onPress}
            renderProfile={() => <Icon name={iconsName.user} width={32} height={32} />}
            isOnline
            showOffer
            onPressOffer={onPress}
            onPressHamburgerMenu={onPress}
          >
            {global_report_label}
          </Header>
        </Section>
      ))}
      <Section title="A long title; without back; offline">
        <Header type="Header" isTranslate={false} onPressBackIcon={onPress}>
          نمره های مستمر کلاس دهم تجربی دبیرستان دخترانه شهیدان راه آزادی
        </Header>
        <Header type="Header">{global_report_label}</Header>
        <Header type="Header_dashboard" onPressHamburgerMenu={onPress} />
      </Section>
      <Section title="TabBar, above a tab view and as wide as its titles">
        <TabView
          navigationState={{ index: tab, routes: tabs }}
          onIndexChange={setTab}
          renderTabBar={(props) => <TabBar props={props} onPress={setTab} />}
          renderScene={({ route }) => (
            <Button type="transparent_boldText" onPress={onPress}>
              {route.title}
            </Button>
          )}
          style={styles.tabs}
        />
        <TabBar
          SameWidth={false}
          props={{
            navigationState: {
              index: 1,
              routes: [
                { key: 'disciplinary', title: disciplinary },
                { key: 'attendance', title: attendance_label },
              ],
            },
          }}
          onPress={onPress}
        />
      </Section>
    </>
  )
}

/**
 * A tab view fills the height it is given, and inside a scrolling page there is none to fill, so
 * it needs one of its own.
 */
const styles = StyleSheet.create({ tabs: { height: 104 } })
