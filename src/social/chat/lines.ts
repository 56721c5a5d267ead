import type { Message } from '../../../proto'

type Told = Message<'Chat_Info'>

/** A line of the chat: what the server told, and what the store adds. */
export type ChatInfo = Partial<Omit<Told, 'content'>> & {
  readonly content: string
  /** `ClassTypeEnum` */
  readonly class_type?: number
  /** tab of its channel */
  readonly type?: number
}

/** A line with its channel, as it comes. */
export interface ChatEntry {
  readonly type: number
  readonly chat_info: ChatInfo
  readonly class_type?: number
}

/** Whom the player talks with, as other screens know him. */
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

/** letters; the input takes a tenth of it, but others may have another client */
export const LONGEST_LINE = 300
export const NO_LINE = '0'
export const timeOf = ({ send_time = 0 }: ChatInfo): number => Number(send_time)
export const isQuoting = ({ use_chat_id }: ChatInfo): boolean => !!use_chat_id && use_chat_id !== NO_LINE
