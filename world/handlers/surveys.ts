/*
 * Lets players answer surveys, claim the award for them, and redeem gift codes. A survey moves
 * from open to answered to finished, and each request accepts just the one status that fits it, so
 * no step can be repeated or skipped. The status is kept per survey code, and a survey without an
 * entry counts as open. Each change of status is told to the player at once.
 */
import { Ask, Tell } from '../../proto'
import { QsType, SurveyStatus } from '../../src/welfare/research/ResearchModel'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { GIFT_CODES, SURVEYS, type Survey } from '../tables/welfare/surveys'

declare module '../Player' {
  interface State {
    /** surveys by code: the player's progress */
    surveys?: { [code: string]: number }
    /** gift codes that the player has used */
    usedCodes?: string[]
  }
}

const OPEN = 0
const LONGEST = 2000
const CodeTip = { unknown: 900144, used: 900142 } as const

function surveyOf(player: Player, code: string, status: number): Survey {
  const survey = SURVEYS.find((one) => one.code === code)
  // An unknown code and a wrong status are refused alike. A claim asks for the answered status, so
  // it fails both before the answers and after the award.
  return survey && (player.state.surveys?.[code] ?? OPEN) === status ? survey : player.refuse(Tip.unknownRequest)
}

function tell(player: Player, { code, awards }: Survey): void {
  const status = player.state.surveys?.[code] ?? OPEN
  player.push(Tell.survey, { code, status, awards: awards.map(([key, value]) => ({ key, value })) })
}

function setStatus(player: Player, survey: Survey, status: number): void {
  player.state.surveys = { ...player.state.surveys, [survey.code]: status }
  tell(player, survey)
}

/** Whether the value is a possible answer to a question. */
function isAnswer({ problems }: Survey, index: number, value: string): boolean {
  const problem = problems[index]
  if (!problem || value.length > LONGEST) {
    return false
  }
  // A question without content has no options, so no choice can be valid for it.
  const options = problem.content?.length ?? 0
  // Options are counted from 1. With three options, 1|3 is accepted, while 0, 4 and 1.5 are not.
  const isOption = (text: string) => Number.isInteger(Number(text)) && Number(text) >= 1 && Number(text) <= options
  return problem.qs_type === QsType.text || value.split('|').every(isOption)
}

/** The questions that only certain answers open, if none of these answers was given. */
function unasked({ problems }: Survey, answer: readonly { key: number; value: string }[]): Set<number> {
  const closed = new Set<number>()
  const open = new Set<number>()
  for (const [index, { add_qs = [] }] of Object.entries(problems)) {
    // A question left unanswered has chosen nothing, so the questions that depend on it remain
    // closed.
    const chosen = answer.find(({ key }) => key === Number(index))?.value.split('|') ?? []
    // The place in add_qs stands for the option and the entry for the question it opens; 0 opens
    // none. With add_qs 0, 5, choosing option 2 opens question 5, and choosing option 1 leaves it
    // in the result.
    for (const [option, question] of add_qs.entries()) {
      if (question) {
        closed.add(question)
        if (chosen.includes(String(option + 1))) {
          open.add(question)
        }
      }
    }
  }
  // One fitting answer is enough: a question that several options can open isn't closed by those
  // that weren't chosen.
  return new Set([...closed].filter((question) => !open.has(question)))
}

/** Surveys and gift codes. */
export const surveys = part({
  name: 'surveys',
  isOnlyShown: true,
  login(player) {
    for (const survey of SURVEYS) {
      // Answered surveys are told as well, since their award is still to be claimed.
      if (player.state.surveys?.[survey.code] !== SurveyStatus.finished) {
        tell(player, survey)
      }
    }
  },
  requests: {
    [Ask.answerSurvey](player, { code, answer }) {
      const survey = surveyOf(player, code, OPEN)
      const left = unasked(survey, answer)
      // A necessary question isn't demanded if the given answers never opened it; otherwise the
      // player would have to answer something that wasn't asked.
      const needed = Object.entries(survey.problems).filter(
        ([index, { qs_nec, number }]) => qs_nec && number === 1 && !left.has(Number(index)),
      )
      const isGiven = ([index]: readonly [string, unknown]) =>
        answer.some(({ key, value }) => key === Number(index) && value !== '')
      // Checks both directions: what was given must be possible, and what is needed must be given.
      if (!answer.every(({ key, value }) => isAnswer(survey, key, value)) || !needed.every(isGiven)) {
        player.refuse(Tip.unknownRequest)
      }
      setStatus(player, survey, SurveyStatus.answered)
    },
    [Ask.surveyQuestion](player, { code }) {
      const { problems } = surveyOf(player, code, OPEN)
      for (const [index, { add_qs, ...problem }] of Object.entries(problems)) {
        // The follow-up questions are encoded as a string of their own inside the encoded problem,
        // and the field is left out if there are none.
        const poblem_data = JSON.stringify({ ...problem, ...(add_qs && { add_qs: JSON.stringify(add_qs) }) })
        player.push(Tell.surveyQuestion, { code, q_index: Number(index), poblem_data })
      }
    },
    [Ask.claimSurveyAward](player, { code }) {
      const survey = surveyOf(player, code, SurveyStatus.answered)
      // Set before the award, so that a second claim already finds the survey finished.
      setStatus(player, survey, SurveyStatus.finished)
      player.award(0, survey.awards)
    },
    [Ask.useGiftCode](player, { code: typed }) {
      // the code may have been copied with spaces or in small letters
      const code = typed.trim().toUpperCase()
      const { usedCodes = [] } = player.state
      const award = GIFT_CODES.get(code) ?? player.refuse(CodeTip.unknown)
      // Compares the cleaned-up code, so a used code typed in small letters or with spaces around
      // it is still recognised.
      if (usedCodes.includes(code)) {
        player.refuse(CodeTip.used)
      }
      // Noted as used before the award is given, in a new list that is also created on the first
      // use.
      player.state.usedCodes = [...usedCodes, code]
      player.award(0, award)
    },
  },
})
