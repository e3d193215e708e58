import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { Type_Sync } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import type { ExamModel } from '../../database/tables/exam'
import { navigate, useClose, useIsOpen } from '../../navigation/navigation'
import { WorkbookWarning_Type } from '../../navigation/params/common'
import {
  callGetWorkBookPartAndColumns,
  callGetWorkBooks,
  callPostWorkBookGrades,
  workBook_responseCode,
  type WorkBook,
  type WorkBookColumn,
  type WorkBookPart,
} from '../../server/endpoints/workBooks'
import { currentSession } from '../../server/session'
import { store } from '../../state/store'
import { Exam } from '../../stores/exam'
import { ExamClass } from '../../stores/examClass'
import { Grade } from '../../stores/grade'
import { examWorkBookrReplaceGradesDescription, message_notSent } from '../../texts/keys'
import { t } from '../../texts/translator'
import { Alerts } from '../../utils/alerts'
import { isAllowed } from '../common/rights'

interface Choice {
  readonly workBook?: WorkBook
  readonly part?: WorkBookPart
  readonly column?: WorkBookColumn
}

const isAnythingUnsent = () => [Exam, ExamClass, Grade].some((kind) => kind.GetNotSynced().length > 0)

/** Who asks, and about which exam: it may have got another id from the server since it was on view. */
function askerOf(exam: ExamModel) {
  const { userID = 0, token = '' } = store.getState().userData
  const examid = Exam.IsExistByClientExamID(exam.ClientExamID)?.ExamID ?? exam.ExamID ?? 0
  return { userID, token, examid }
}

/** For a teacher who has left meanwhile: nobody is there to ask whether other grades are to be replaced. */
function tellOfFailure({ Name }: ExamModel, answer: Awaited<ReturnType<typeof callPostWorkBookGrades>>) {
  if (answer.ok) return
  const isAsking = answer.code === workBook_responseCode.haseGrade
  const reason = isAsking ? `${t(message_notSent)}\n${t(examWorkBookrReplaceGradesDescription.part1)}` : answer.result
  Alerts.show(`${Name ?? ''}: ${reason}`, { translate: false })
}

/** The column of the report card that a class's grades of an exam go to, and their way there. */
export function useReportCard(exam: ExamModel, classid: number) {
  const close = useClose()
  const isOpen = useIsOpen()
  const [isAccess] = useState(() => isAllowed(menu_types.MOVE_GRADES_TO_WORKBOOK))
  const [workBooks, setWorkBooks] = useState<readonly WorkBook[]>()
  const [parts, setParts] = useState<readonly WorkBookPart[]>([])
  const [choice, setChoice] = useState<Choice>({})
  const [failure, setFailure] = useState<{ message: string; isRetry: boolean }>()
  const [isBusy, setIsBusy] = useState(false)
  const latest = useRef<Promise<unknown>>(undefined)
  const isMoving = useRef(false)

  /** The answer to the latest question; what was asked before doesn't matter any more. */
  async function answerTo<Answer>(question: Promise<Answer>) {
    latest.current = question
    setIsBusy(true)
    setFailure(undefined)
    const answer = await question
    if (latest.current !== question || !isOpen()) return undefined
    setIsBusy(false)
    return answer
  }

  async function getWorkBooks() {
    setWorkBooks(undefined)
    setParts([])
    setChoice({})
    const { userID, token, examid } = askerOf(exam)
    const answer = await answerTo(callGetWorkBooks(userID, token, classid, examid))
    if (answer?.ok) setWorkBooks(answer.result)
    else if (answer) setFailure({ message: answer.result, isRetry: answer.isRetry })
  }

  async function chooseWorkBook(workBook: WorkBook) {
    setParts([])
    setChoice({ workBook })
    const { userID, token } = askerOf(exam)
    const answer = await answerTo(callGetWorkBookPartAndColumns(userID, token, workBook.Value ?? ''))
    if (answer?.ok) setParts(answer.result)
    else if (answer) setFailure({ message: answer.result, isRetry: answer.isRetry })
  }

  async function move(ischeck: boolean) {
    const workbookid = choice.workBook?.Value
    const columnid = choice.column?.WorkPartCoulmnID
    if (!workbookid || columnid === undefined || isMoving.current) return
    isMoving.current = true
    const session = currentSession()
    const { userID, token, examid } = askerOf(exam)
    const target = { classid, examid, workbookid, columnid, ischeck }
    const moving = callPostWorkBookGrades(userID, token, target)
    const answer = await answerTo(moving)
    isMoving.current = false
    if (session.isEnded) return
    if (!answer) return tellOfFailure(exam, await moving)
    if (answer.ok) {
      navigate(screensKey.WarningLightBox, { pageType: WorkbookWarning_Type.success, onPressSubmit: close })
    } else if (answer.code === workBook_responseCode.haseGrade) {
      navigate(screensKey.WarningLightBox, {
        pageType: WorkbookWarning_Type.replace,
        onPressSubmit: () => void move(false),
      })
    } else setFailure({ message: answer.result, isRetry: answer.isRetry })
  }

  /** The service copies what it has: everything must be there first. */
  function begin() {
    if (!isAnythingUnsent()) return void getWorkBooks()
    navigate(screensKey.WarningLightBox, {
      pageType: WorkbookWarning_Type.syncData,
      onPressSubmit: () => navigate(screensKey.Sync, { type: Type_Sync.workbook, onGoBack: begin }),
      onPressBack: close,
      isOnPressBackWithGoBack: true,
    })
  }
  const open = useEffectEvent(() => {
    if (isAccess) begin()
  })
  useEffect(() => open(), [])

  /** What is under way was meant for the choice on view. */
  const unlessMoving =
    <Chosen>(choose: (chosen: Chosen) => void) =>
    (chosen: Chosen) => {
      if (!isMoving.current) choose(chosen)
    }
  return {
    isAccess,
    workBooks,
    parts,
    choice,
    failure,
    isBusy,
    close,
    retry: () => void getWorkBooks(),
    chooseWorkBook: unlessMoving((workBook: WorkBook) => void chooseWorkBook(workBook)),
    choosePart: unlessMoving((part: WorkBookPart) => setChoice({ workBook: choice.workBook, part })),
    chooseColumn: unlessMoving((column: WorkBookColumn) => setChoice({ ...choice, column })),
    move: () => void move(true),
  }
}
