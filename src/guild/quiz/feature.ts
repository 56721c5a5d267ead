/*
 * Registers the quiz with the game: its views, its model and its proxy, along with the types for
 * its events and config tables. The code of the views is imported only when their load functions
 * run, while the model and the proxy are imported directly. The declarations at the end let the
 * registry's users reach all of this by name with checked types.
 */
import type { Message } from '../../../proto'
import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'
import { feature, LayerType } from '../../app/registry'
import { QuestionModel } from './QuestionModel'
import { QuestionProxy } from './QuestionProxy'
import type { QuizResult } from './windows'

/**
 * The views that share this loader get the same module, which is evaluated only once.
 */
const windows = () => import('./windows')

export default feature({
  name: 'question',
  endsWithGuild: true,
  views: {
    QuestionEnterWin: { id: 1740, needsGuild: true, hide_below: 0, load: windows },
    QuestionHelpWin: { id: 1741, hide_below: 0, load: windows },
    QuestionTaskWin: { id: 1742, hide_below: 0, load: windows },
    QuestionPage: {
      id: 1743,
      needsGuild: true,
      undisturbed: true,
      layer: LayerType.UI,
      load: () => import('./QuestionPage'),
    },
    QuestionCountdownWin: { id: 1744, hide_below: 0, load: windows },
    QuestionResultWin: { id: 1745, hide_below: 0, load: windows },
  },
  models: { 20: () => QuestionModel },
  proxies: { question: () => QuestionProxy },
})

/**
 * cid leads to the task's state through stateKey, and target is the progress at which a pending
 * task becomes ready.
 */
export interface QuizTask {
  readonly id: number
  readonly cid: number
  readonly target: number
  readonly award: readonly ItemPair[]
  readonly dec: string
}

/**
 * Merges into the registry's interfaces and has no effect at run time, so a new view needs an
 * entry both here and in views above.
 */
declare module '../../app/registry' {
  interface Models {
    QuestionModel: QuestionModel
  }
  interface Proxies {
    question: QuestionProxy
  }
  interface Views {
    QuestionEnterWin: undefined
    QuestionHelpWin: undefined
    QuestionTaskWin: undefined
    QuestionPage: undefined
    QuestionCountdownWin: undefined
    QuestionResultWin: QuizResult
  }
  interface GameEvents {
    /** all players have arrived */
    QuestionStart: undefined
    QuestionAnswerDispatch: Message<'Res_Question'>
    QuestionResult: Message<'Res_Question_Result'>
  }
  interface Tables {
    Question: {
      Config: Single<{
        /** questions of a challenge */
        readonly question_time: number
        readonly challenge_limit: number
        /** number of other figures in the crowd */
        readonly model: number
        /** seconds until the quiz begins, and seconds for each answer */
        readonly question_open: number
        readonly answer_cd: number
        readonly dec_title: string
        readonly dec_content: string
      }>
      /**
       * QuestionModel reads only the group under the key QUIZ.
       */
      Task: Grouped<QuizTask>
      Question: { readonly id: number; readonly title: string }
    }
  }
}
