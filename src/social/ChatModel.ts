import { BaseModel } from '../app/BaseModel'

/** The server's numbers of the channels. */
export const ChatSerTypeEnum = { system: 1, guild: 3, cross: 10 } as const

export class ChatModel extends BaseModel {
  declare static readonly ins: ChatModel

  /** channel -> its lines */
  private readonly lines = new Map<number, unknown[]>()
  /** line-ups and partners that players share, by their id on the battle-log service */
  private readonly records = new Map<string, object>()

  setChatInfo(line: unknown, channel: number): void {
    this.lines.set(channel, [...(this.lines.get(channel) ?? []), line])
  }

  setRecord(id: string, record: object): void {
    this.records.set(id, record)
  }

  getRecord(id: string): object | null {
    return this.records.get(id) ?? null
  }
}
