import { BaseModel } from '../app/BaseModel'

/** The server's numbers of the channels. */
export const ChatSerTypeEnum = { system: 1, guild: 3, cross: 10 } as const

export class ChatModel extends BaseModel {
  declare static readonly ins: ChatModel

  /** channel -> its lines */
  private readonly lines = new Map<number, unknown[]>()

  setChatInfo(line: unknown, channel: number): void {
    this.lines.set(channel, [...(this.lines.get(channel) ?? []), line])
  }
}
