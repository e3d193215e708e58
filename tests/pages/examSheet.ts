import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { onView } from './onView'

/** The pager in which grades are entered student by student, and the summary behind it. */
export const examSheet = (page: Page) => {
  const { button, field } = onView(page)
  return {
    whole: field(fa.global_score),
    fraction: field(fa.spoken_scoreFraction),
    sign: page.getByRole('switch', { name: fa.spoken_negativeGrade }),
    absent: page.getByRole('checkbox', { name: fa.exam_absent }),
    level: (name: string) => page.getByRole('radio', { name: new RegExp(`^${name} `) }),
    previous: button(fa.spoken_previousStudent),
    next: button(fa.spoken_nextStudent),
    submit: button(fa.global_submit),
    back: button(fa.global_back),
    /** On the summary. */
    finish: button(fa.global_final_submit),
    edit: button(fa.global_edit),
    /** There too: the students without a grade, and those with a certain one, each of whom leads back to their page. */
    ungraded: page.getByRole('button').filter({ hasText: fa.examPreview_notSync }),
    graded: (score: string) => page.getByRole('button').filter({ has: page.getByText(score, { exact: true }) }),
    /** What stands on it. */
    result: (score: string) => page.getByText(score, { exact: true }),
  }
}
