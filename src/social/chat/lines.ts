import type { Message } from '../../../proto'

type Told = Message<'Chat_Info'>

/** A chat line: the server's fields, and those that the store adds. */
export type ChatInfo = Partial<Omit<Told, 'content'>> & {
  readonly content: string
  /** `ClassTypeEnum` */
  readonly class_type?: number
  /** tab of the line's channel */
  readonly type?: number
}

/** A line with its channel, as the server sends it. */
export interface ChatEntry {
  readonly type: number
  readonly chat_info: ChatInfo
  readonly class_type?: number
}

/** The partner of a private talk, with the data that other screens have. */
export interface ChatPartner {
  readonly role_id: number | string
  readonly role_name: string
  readonly head?: number
  readonly head_frame?: number
  readonly refining?: number
  readonly title?: number
  readonly vip_level?: number
  readonly sex?: number
}

/** letters; the input allows a tenth of it, but other clients may allow more */
export const LONGEST_LINE = 300
export const NO_LINE = '0'
export const timeOf = ({ send_time = 0 }: ChatInfo): number => Number(send_time)
export const isQuoting = ({ use_chat_id }: ChatInfo): boolean => !!use_chat_id && use_chat_id !== NO_LINE
