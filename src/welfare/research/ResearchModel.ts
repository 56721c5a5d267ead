import type { Ask, Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { KnownMap } from '../../app/reads'
import type { MessageBody } from '../../app/registry'
import { zq } from '../../app/zq'
import { log } from '../../framework'

/** How a question is answered. */
export const QsType = { single: 1, multiple: 2, text: 3, list: 4, several: 7 } as const
export const SurveyStatus = { answered: 1, finished: 2 } as const

/** no limit for the number of options */
const ANY = 99
const CHOICES: readonly number[] = [QsType.multiple, QsType.several]

export interface Problem {
  readonly qs_type: number
  readonly qs_number?: number | string
  readonly qs_title: string
  readonly content?: readonly string[]
  readonly qs_limit?: number
  /** the player has to answer before the next question; if `number` is 1, also before sending the answers */
  readonly qs_nec?: number | boolean
  readonly number?: number
  /** whether this is the last page */
  readonly blanks?: number | boolean
  /** option -> question that it opens */
  readonly add_qs?: readonly (number | null | undefined)[]
}

export type SurveyInfo = Message<'Res_Survey'>
type Answer = (number | undefined)[] | string

interface Survey {
  readonly problems: Map<number, Problem>
  readonly answers: Map<number, Answer>
  /** questions that the answers to a question have opened */
  readonly followUps: Map<number, number[]>
}

function decoded(text: string): Problem {
  const problem = JSON.parse(text) as Problem & { add_qs?: unknown }
  const more = typeof problem.add_qs === 'string' && problem.add_qs ? JSON.parse(problem.add_qs) : problem.add_qs
  return { ...problem, add_qs: more || undefined }
}

/** The questionnaires of the server, and the player's answers so far. */
export class ResearchModel extends BaseModel {
  declare static readonly ins: ResearchModel

  private readonly offered = new KnownMap<string, SurveyInfo>()
  private readonly surveys = new Map<string, Survey>()

  private survey(code: string): Survey {
    const known = this.surveys.get(code) ?? { problems: new Map(), answers: new Map(), followUps: new Map() }
    this.surveys.set(code, known)
    return known
  }

  setQuestionnaireInfo(info: SurveyInfo): void {
    if (info.status === SurveyStatus.finished) {
      this.surveys.delete(info.code)
      this.offered.delete(info.code)
    } else {
      this.offered.set(info.code, info)
    }
  }

  setQuestionnaireProblem({ code, q_index, poblem_data }: Message<'Res_Survey_Question'>): void {
    try {
      this.survey(code).problems.set(q_index, decoded(poblem_data))
    } catch (error) {
      log.business.error(`question ${q_index} of ${code} can't be read`, error)
    }
  }

  reloadQuestionnaire(): void {
    this.surveys.clear()
    this.offered.clear()
  }

  getProblem(code: string): void {
    zq.proxy.research.reqQuestionnaireProblem(code)
  }

  get infos(): SurveyInfo[] {
    return [...this.offered.values()]
  }

  getQuestionnaireInfo(code: string): SurveyInfo | undefined {
    return this.offered.get(code)
  }

  getQuestionnaireProblem(code: string, index: number): Problem | undefined {
    return this.surveys.get(code)?.problems.get(index)
  }

  getProblemLength(code: string): number {
    return this.surveys.get(code)?.problems.size ?? 0
  }

  // ---------------------------------------------------------------- answers

  /** Returns the answer to a question with options: 1 for each chosen option. */
  getAnswertList(code: string, index: number): (number | undefined)[] {
    const { answers } = this.survey(code)
    const known = answers.get(index)
    if (Array.isArray(known)) {
      return known
    }
    const list: (number | undefined)[] = []
    answers.set(index, list)
    return list
  }

  getText(code: string, index: number): string {
    const answer = this.surveys.get(code)?.answers.get(index)
    return typeof answer === 'string' ? answer : ''
  }

  setText(code: string, index: number, text: string): void {
    this.survey(code).answers.set(index, text)
  }

  getAnswertListAdd(code: string, index: number): number[] {
    const { followUps } = this.survey(code)
    const list = followUps.get(index) ?? []
    followUps.set(index, list)
    return list
  }

  /** Whether the player may choose one more option. */
  isAnswertLimit(code: string, index: number): boolean {
    const { qs_type, qs_limit, content = [] } = this.getQuestionnaireProblem(code, index) ?? { qs_type: 0 }
    const usual = qs_type === QsType.single ? ANY : CHOICES.includes(qs_type) ? content.length : 0
    const chosen = this.getAnswertList(code, index).filter(Boolean).length
    return chosen < (qs_limit || usual)
  }

  choose(code: string, index: number, option: number): void {
    this.getAnswertList(code, index)[option] = 1
    const more = this.getQuestionnaireProblem(code, index)?.add_qs?.[option]
    const list = this.getAnswertListAdd(code, index)
    if (more && !list.includes(more)) {
      list.push(more)
      list.sort((a, b) => a - b)
    }
  }

  /** Drops an option, and the question that it has opened, unless another chosen option opens the same question. */
  clearOption(code: string, index: number, option: number): void {
    const chosen = this.getAnswertList(code, index)
    chosen[option] = 0
    const { add_qs = [] } = this.getQuestionnaireProblem(code, index) ?? {}
    const more = add_qs[option]
    if (more && !chosen.some((one, at) => one && add_qs[at] === more)) {
      this.survey(code).answers.delete(more)
      const list = this.getAnswertListAdd(code, index)
      this.survey(code).followUps.set(
        index,
        list.filter((one) => one !== more),
      )
    }
  }

  /** Deletes the answers to a question and to all questions that it has opened. */
  reset(code: string, index: number): void {
    const { answers, followUps } = this.survey(code)
    for (const one of [index, ...this.getAnswertListAdd(code, index)]) {
      answers.delete(one)
    }
    followUps.delete(index)
  }

  dropAnswers(code: string): void {
    const { answers, followUps } = this.survey(code)
    answers.clear()
    followUps.clear()
  }

  private isAnswered(code: string, index: number): boolean {
    const answer = this.surveys.get(code)?.answers.get(index)
    return typeof answer === 'string' ? answer !== '' : (answer?.some(Boolean) ?? false)
  }

  /** Whether the player may go on to the next question. */
  testAnswer(code: string, index: number): boolean {
    return !this.getQuestionnaireProblem(code, index)?.qs_nec || this.isAnswered(code, index)
  }

  /** Returns all answers for the server. Returns null if a required answer is missing, or if nothing was answered. */
  getAnswerToSend(code: string): MessageBody<typeof Ask.answerSurvey>['answer'] | null {
    const { problems, answers } = this.survey(code)
    if (answers.size === 0) {
      return null
    }
    const opened = new Set([...problems.values()].flatMap(({ add_qs = [] }) => add_qs))
    const asked = new Set([...this.survey(code).followUps.values()].flat())
    const list: MessageBody<typeof Ask.answerSurvey>['answer'] = []
    for (const key of [...problems.keys()].sort((a, b) => a - b)) {
      const { qs_type, qs_nec, number } = problems.get(key) as Problem
      const wasAsked = !opened.has(key) || asked.has(key)
      if (qs_nec && number === 1 && wasAsked && !this.isAnswered(code, key)) {
        return null
      }
      if (qs_type === QsType.text) {
        list.push({ key, value: this.getText(code, key) })
      } else if (this.isAnswered(code, key)) {
        const chosen = this.getAnswertList(code, key).flatMap((one, option) => (one ? option + 1 : []))
        list.push({ key, value: chosen.join('|') })
      }
    }
    return list.length > 0 ? list : null
  }
}
