/*
 * Shows the controls that stand for people: attendance buttons, user rows and headers, the contact
 * row and the footer. The first section joins two attendance buttons and a user item in one row,
 * as in the list of a class, and lets absence be marked. The rest are single controls in their
 * types, with one that can be folded open. State is kept only for the marked student and that
 * fold.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { attendance_absent, attendance_delay, attendance_Justified, global_delete } from '../../texts/keys'
import { AttendanceButton } from '../AttendanceButton'
import { ContactRow } from '../ContactRow'
import { contactType } from '../contacts'
import { Footer } from '../Footer'
import { iconsName } from '../Icon'
import { space } from '../styles'
import { TextComponent } from '../Text'
import { UserInfo } from '../UserInfo'
import { Section } from './Section'

/**
 * The names serve as React keys and as the value of the absence mark, so they must differ. The
 * second is long, to test how the row shares its width.
 */
const students = ['زهرا محمدی', 'فاطمه سادات حسینی نژاد طباطبایی', 'نرگس کریمی']

export function PeoplePages() {
  // One name, not a list: marking another student takes the mark from the one before, and pressing
  // a marked student again removes it. The third student starts as marked, so both looks of the
  // button are there from the beginning.
  const [absent, setAbsent] = useState('نرگس کریمی')
  // Drives the first `addStudent` control only, whose press turns it over. The second is passed a
  // constant `isOpen` and a `titleView` in place of a name, so it stays open.
  const [isOpen, setIsOpen] = useState(false)
  // The icon buttons get a `name` that includes the student, because their visible word is the
  // same in every row. The notification mark is set at `index` 1, so just the second row has it.
  // In the gray cards, `name` is given where there is no text inside the button.
  return (
    <>
      <Section title="A row of the class: UserInfo item, AttendanceButton">
        {students.map((name, index) => (
          <View key={name} style={styles.row}>
            <AttendanceButton
              icon={iconsName.delay}
              name={`تاخیر ${name}`}
              isIconNotif={index === 1}
              onPress={() => {}}
            >
              {attendance_delay}
            </AttendanceButton>
            <AttendanceButton
              icon={iconsName.attendance}
              name={`غیبت ${name}`}
              isSelected={absent === name}
              onPress={() => setAbsent(absent === name ? '' : name)}
            >
              {attendance_absent}
            </AttendanceButton>
            <UserInfo type="item" firstText="دهم تجربی" secondText={name} onPress={() => {}} style={styles.person} />
          </View>
        ))}
      </Section>
      <Section title="UserInfo: header, without picture, without texts">
        <UserInfo type="header" firstText="زهرا محمدی" secondText="دهم تجربی" />
        <UserInfo type="headerWithoutImage" firstText="زهرا محمدی" secondText="دهم تجربی" />
        <UserInfo type="itemWithoutText" onPress={() => {}}>
          <TextComponent isTranslate={false}>محتوای آزاد</TextComponent>
        </UserInfo>
      </Section>
      <Section title="UserInfo addStudent">
        <UserInfo type="addStudent" name="افزودن دانش آموز" isOpen={isOpen} onPress={() => setIsOpen(!isOpen)}>
          <TextComponent isTranslate={false} type="item">
            افزودن دانش آموز
          </TextComponent>
        </UserInfo>
        <UserInfo
          type="addStudent"
          isOpen
          onPress={() => {}}
          titleView={
            <TextComponent isTranslate={false} type="label">
              دانش آموز تازه
            </TextComponent>
          }
        >
          <TextComponent isTranslate={false}>فرم</TextComponent>
        </UserInfo>
      </Section>
      <Section title="AttendanceButton grayCard" row>
        <AttendanceButton type="grayCard" icon={iconsName.pen} name="ویرایش" onPress={() => {}} />
        <AttendanceButton type="grayCard" icon={iconsName.trash} iconColor={colors.colorRed} onPress={() => {}}>
          {global_delete}
        </AttendanceButton>
        <AttendanceButton type="grayCard" icon={iconsName.circleCheck} isSelected onPress={() => {}}>
          {attendance_Justified}
        </AttendanceButton>
        <AttendanceButton
          type="grayCard"
          icon={iconsName.message2}
          name="پیام"
          isSelected
          isIconNotif
          onPress={() => {}}
        />
      </Section>
      <Section title="ContactRow">
        <ContactRow type={contactType.public} onPress={() => {}} />
      </Section>
      <Section title="Footer">
        <Footer number={3} onPress={() => {}} />
      </Section>
    </>
  )
}

/**
 * `flex: 1` gives the person the width that the two buttons leave, and `minWidth: 0` allows it to
 * become narrower than its text. Without that, the long name could push the row past the edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  person: { flex: 1, minWidth: 0 },
})
