import { ApiLabel } from '../../config/constants'
import { global_Error_Fa } from '../../texts/keys'
import { anything, listOf, number, record, text, textOrNumber, type Reader } from '../../utils/reading'
import { ask, type Envelope } from '../envelope'
import { reason, type Call } from '../wrappers'

/** Moving an exam's grades into a column of the school's report card. Nothing of it is stored here. */

export const workBook_response = { workBookSuccess: 'workBookSuccess', workBookError: 'workBookError' } as const

/** `haseGrade`: the chosen column already holds grades; the same call with `ischeck` false replaces them. */
export const workBook_responseCode = { haseGrade: 6 } as const

const workBook = record({ Text: text, Value: text })
const column = record({ WorkPartCoulmnID: textOrNumber, Title: text })
const part = record({ WorkPartID: number, Title: text, Coulmns: listOf(column) })

export type WorkBook = NonNullable<ReturnType<typeof workBook>>
export type WorkBookPart = NonNullable<ReturnType<typeof part>>
export type WorkBookColumn = NonNullable<ReturnType<typeof column>>

const refusal = (envelope: Envelope, isRetry: boolean) => ({
  ok: false as const,
  type: workBook_response.workBookError,
  result: reason(envelope),
  isRetry,
  code: envelope.Code,
})

/** `isRetry` tells whether asking again may help; an answer that is no list won't become one. */
async function askWorkBook<Value>(call: Call, read: Reader<Value>) {
  const { envelope, failure } = await ask(call, read)
  if (failure)
    return {
      ok: false as const,
      type: workBook_response.workBookError,
      result: global_Error_Fa,
      isRetry: true,
      code: undefined,
    }
  if (envelope.IsError) return refusal(envelope, true)
  if (envelope.Value === undefined) return refusal(envelope, false)
  return { ok: true as const, type: workBook_response.workBookSuccess, result: envelope.Value }
}

export const callGetWorkBooks = (userID: number, token: string, classid: number, examid: number) =>
  askWorkBook(
    { userID, token, path: `${ApiLabel()}WorkBook/GetForUser`, query: { baseid: 0, classid, examid } },
    listOf(workBook),
  )

export const callGetWorkBookPartAndColumns = (userID: number, token: string, workbookid: string) =>
  askWorkBook({ userID, token, path: `${ApiLabel()}WorkBook/GetPartAndCoulmns`, query: { workbookid } }, listOf(part))

interface WorkBookExport {
  classid: number
  examid: number
  workbookid: string
  columnid: string | number
  /** False replaces grades that the column holds. */
  ischeck?: boolean
}

export function callPostWorkBookGrades(userID: number, token: string, target: WorkBookExport) {
  const { classid, examid, workbookid, columnid, ischeck = true } = target
  const path = `${ApiLabel()}WorkBook/ExportScoreToWorkbookScore`
  const query = { classid, examid, workbookid, columnid, ischeck }
  return askWorkBook({ userID, token, method: 'POST', path, query }, (value) => anything(value) ?? null)
}
