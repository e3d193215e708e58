/*
 * Shows the fields, switches and labelled rows through which a form is filled in, in their main
 * variations. Two pieces of state make it live: the text of the first field and one flag shared by
 * the switches. The remaining controls get fixed props, and their presses do nothing. Several rows
 * are repeated with fewer props, so that what is left out can be compared with the full form.
 */
import { useState } from 'react'

import { exam_add_global, global_emptyName, global_information, global_choose, student_search } from '../../texts/keys'
import { Card } from '../Card'
import { ClassList } from '../ClassList'
import { iconsName } from '../Icon'
import { CustomizeInput, ErrorInput } from '../Input'
import { DropDownWithLabelRow, SearchInput, TitleRow } from '../Rows'
import { space } from '../styles'
import { CustomizeSwitch } from '../Switch'
import { Section } from './Section'

/**
 * The first section of `ClassList` shows the four, and the other two take `slice(0, 2)`, so the
 * order decides which names they show.
 */
const classes = [{ Name: 'دهم تجربی' }, { Name: 'یازدهم ریاضی' }, { Name: 'دوازدهم انسانی' }, { Name: 'هفتم الف' }]

export function InputPages() {
  // Belongs to the first field alone, which is controlled: its `value` comes from here, and
  // without `onChangeText` writing back, typing would not last. The other `CustomizeInput` fields
  // are given no `value`.
  const [text, setText] = useState('زهرا محمدی')
  // One flag for three switches, with the second reversed, so both positions are in view at any
  // time. It starts as on, off, on; a press on any of the three turns them to off, on, off. The
  // fourth gets neither `switchOn` nor `onPress` and does not follow.
  const [on, setOn] = useState(true)
  // The field is drawn both inside a card and straight on the page, since its surroundings change
  // how it looks. Labels and placeholders are text keys, so the literal ones are passed with
  // `isTranslateValue={false}`.
  return (
    <>
      <Section title="CustomizeInput, ErrorInput">
        <Card style={{ padding: space.l, gap: space.l }}>
          <CustomizeInput label={global_information} value={text} onChangeText={setText} />
          <CustomizeInput label={global_information} placeholder={student_search} />
          <ErrorInput isVisible>{global_emptyName}</ErrorInput>
          <CustomizeInput placeholder={student_search} leftIcon={iconsName.search} iconPress={() => {}} />
          <CustomizeInput placeholder={student_search} multiline textAlign="right" />
          <CustomizeInput isTranslateValue={false} placeholder="hasLine false" hasLine={false} />
        </Card>
        <CustomizeInput label={global_information} placeholder={student_search} />
      </Section>
      <Section title="SearchInput">
        <SearchInput placeholder={student_search} value="" />
        <SearchInput label={global_information} icon={iconsName.students} placeholder={student_search} />
      </Section>
      <Section title="CustomizeSwitch">
        <Card style={{ padding: space.l }}>
          <CustomizeSwitch label={exam_add_global} switchOn={on} onPress={() => setOn(!on)} />
          <CustomizeSwitch label={exam_add_global} switchOn={!on} onPress={() => setOn(!on)} />
          <CustomizeSwitch label={exam_add_global} isSmall isShowSwitch switchOn={on} onPress={() => setOn(!on)} />
          <CustomizeSwitch label={exam_add_global} isSmall />
        </Card>
      </Section>
      <Section title="TitleRow">
        <TitleRow
          title={global_information}
          titleIcon={iconsName.students}
          buttonText={global_choose}
          onPress={() => {}}
        />
        <TitleRow title={global_information} titleIcon={iconsName.bell} isLightColor buttonText={global_choose} />
        <TitleRow title={global_information} />
      </Section>
      <Section title="DropDownWithLabelRow">
        <DropDownWithLabelRow label={global_information} hint={global_choose} onPress={() => {}} />
        <DropDownWithLabelRow
          label={global_information}
          isTranslateValue={false}
          hint="دبیرستان دخترانه شهیدان راه آزادی"
        />
      </Section>
      <Section title="ClassList">
        <ClassList classList={classes} onPress={() => {}} />
        <ClassList classList={classes.slice(0, 2)} isClickable={false} />
        <ClassList classList={classes.slice(0, 2)} isColumn />
      </Section>
    </>
  )
}
