import type { UserRow } from '../../../../database/tables/user'
import { deviceFacts } from '../../../../platform/deviceFacts'
import type { CurrentSchool } from '../../../../state/userData'
import { fa, type TextKey } from '../../../../texts/fa'
import { guid_be_added, guid_courses, guid_in_base } from '../../../../texts/keys'
import { t } from '../../../../texts/translator'

interface SupportRequest {
  ticketTitle: TextKey
  PageName?: string
  description: string
  /** Only the suggestion of a course names a class base, and must. */
  classBase?: string
}

interface Teacher {
  userID: number
  data?: UserRow
  currentSchool?: CurrentSchool
}

const blanks = ' '.repeat(20)

function deviceLine() {
  const { brand, model, systemName, systemVersion, isTablet } = deviceFacts.device
  return ` ${brand}/${model} _ ${systemName}/${systemVersion} _ isTablet? ${isTablet} `
}

/**
 * What the teacher pastes into the messenger: the request, and who and where they are. The support desk reads it by
 * its fixed Persian lines. Empty while something is missing.
 */
export function supportText(request: SupportRequest, { userID, data, currentSchool }: Teacher) {
  const { ticketTitle, PageName, description, classBase } = request
  if (!description || !PageName || classBase === '') return ''
  const name = data && `${data.FirstName ?? ''} ${data.LastName ?? ''} / ${data.Cellphone ?? ''}`
  const wish =
    classBase === undefined
      ? description
      : t(guid_in_base) + classBase + t(guid_courses) + description + t(guid_be_added)
  return [
    '',
    `${blanks}${fa.global_title}: ${ticketTitle}`,
    blanks,
    `${fa.guide_device}: ${deviceLine()}`,
    blanks,
    `${fa.guid_schoolID}: ${currentSchool?.SchoolID ?? ''} ${currentSchool?.Name ?? ''}`,
    blanks,
    `${fa.guid_userID}: ${userID}`,
    `${blanks}${name ?? ''}`,
    blanks,
    `${fa.guid_name_page} : ${PageName}`,
    blanks,
    `${fa.global_description}: ${wish}`,
    blanks,
  ].join('\n')
}
