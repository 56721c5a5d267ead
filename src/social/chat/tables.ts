import type { ImageRow, ItemPair, Single } from '../../app/cfg/rows'

export interface ChatConfig {
  /** letters of a line at most */
  readonly word_limit: number
  /** seconds between two lines */
  readonly send_time: number
  /** the text below a private talk */
  readonly hint_text: string
  /** lines on the home page until a player has spoken */
  readonly initial_chat_1: readonly [name: string, content: string]
  readonly initial_chat_2: readonly [name: string, content: string]
  /** tab -> its name in the settings */
  readonly channel_name: { readonly [tab: number]: string }
  /** kind of ranking that players like -> tab that shows it */
  readonly push_channel: { readonly [likeType: number]: number }
  /** head shown beside rankings */
  readonly show_head: number
  readonly [title: `title_dec_${number}`]: string | undefined
}

/** A question that the assistant answers; the first row answers all other questions. */
export interface AssistantRow {
  readonly id: number
  /** 1: suggested while the player writes */
  readonly type?: number
  readonly keyword_dec: string
  readonly answer_dec: string
  /** events whose times the answer contains */
  readonly activity_id?: readonly number[]
}

/** A big emote; an emote with a condition must be unlocked with that item. */
export interface EmojiRow extends ImageRow {
  readonly dec?: string
}

/** The quiz. */
export interface QuizConfig {
  /** when the quiz begins and ends, "hh:mm:ss" */
  readonly answer_time: readonly [from: string, to: string]
  /** questions, and seconds for each */
  readonly answer_detail: readonly [count: number, seconds: number]
  readonly answer_reward: readonly ItemPair[]
  /** number of right answers in a day -> extra awards */
  readonly answer_reward1: { readonly [answers: number]: readonly ItemPair[] }
  readonly answer_explain: string
}

declare module '../../ui/tips/ToastComp' {
  interface TipsTables {
    ChatConfig: Single<ChatConfig>
    Assistant: AssistantRow
  }
}
declare module '../../app/cfg/rows' {
  interface ImageTables {
    Emoji: EmojiRow
  }
}
declare module '../../home/frame/notices/tables' {
  interface CityConfig extends QuizConfig {}
  interface CityTables {
    Answer: { readonly id: number; readonly question: string }
  }
}
