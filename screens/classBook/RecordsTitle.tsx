import { TitleRow } from '../../components'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import type { TextKey } from '../../texts/fa'
import { homework_HomeWork_date_from } from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetShamsDate8 } from '../../utils/dates'

interface RecordsTitleProps {
  title: TextKey
  table: 'Attendance' | 'Disciplinary'
  /** The oldest change that is stored. */
  since: string
}

/** Above a student's records: from when on they are here. A press brings older ones. */
export const RecordsTitle = ({ title, table, since }: RecordsTitleProps) => (
  <TitleRow
    title={title}
    textStyle={{ color: colors.text_Black }}
    buttonText={`${t(homework_HomeWork_date_from)} ${GetShamsDate8(since)}`}
    isTranslateButtonText={false}
    onPress={() => navigate(screensKey.SyncWithDateLightBox, { dataNameList: [table] })}
  />
)
