import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { language } from '../../framework'
import { rechargeText } from '../../net/host/prices'
import { ClassTypeEnum } from './channels'
import type { ChatInfo, ChatPartner } from './lines'
import type { AssistantRow } from './tables'

/** the speaker of a line in the conversation with the assistant */
export const ChatHelpEnum = { self: 1, other: 2 } as const
export type ChatHelpEnum = (typeof ChatHelpEnum)[keyof typeof ChatHelpEnum]

const FACE = { name: 'dizo', head: 60020161 }
const FALLBACK = 1

type ServerAnswer = { readonly name?: string } | null

export const assistantRows = (): readonly AssistantRow[] => zq.cfg.get('Tips').get('Assistant').values

/** Answers the player's questions out of the tables, without asking a server. */
export class Assistant {
  readonly partner: ChatPartner = { role_id: '0', role_name: FACE.name, head: FACE.head }
  private readonly lines: ChatInfo[] = []
  /** server -> the name of the newest server beside it */
  private readonly _recordNames = new Map<number, string>()

  /** Greets the player before the first question. */
  setChatZhuShou(): void {
    if (this.lines.length === 0) {
      this.setHelpChat(ChatHelpEnum.other, this.replaceSearchStr(FALLBACK))
    }
  }

  setHelpChat(speaker: ChatHelpEnum, text: string): void {
    this.lines.push(this.setHelpChatData(speaker, text, zq.timer.getServerTime()))
  }

  getHelpRealChat(): readonly ChatInfo[] {
    return this.lines
  }

  setHelpChatData(speaker: ChatHelpEnum, content: string, send_time: number): ChatInfo {
    const { role_id, role_name, head, head_frame, vip, vo } = models.RoleModel
    if (speaker === ChatHelpEnum.other) {
      const none = { vip: 0, refining_id: 0, title: 0, id: '0' }
      return { ...FACE, ...none, content, send_time, class_type: ClassTypeEnum.answer }
    }
    const own = { role_id: String(role_id), id: String(role_id), name: role_name, head, head_frame, vip }
    const title = models.RoleModel.title
    return { ...own, refining_id: vo.refining_level, title, content, send_time, class_type: ClassTypeEnum.question }
  }

  /** Answers a question that stands in the table word for word; all other questions get the same answer. */
  ask(question: string): void {
    const row = assistantRows().find(({ keyword_dec }) => keyword_dec === question)
    this.setHelpChat(ChatHelpEnum.self, question)
    this.setHelpChat(ChatHelpEnum.other, this.replaceSearchStr(row?.id ?? FALLBACK))
  }

  /** The questions that begin with these words. */
  suggest(words: string): AssistantRow[] {
    return words
      ? assistantRows().filter(
          ({ id, type, keyword_dec }) => id !== FALLBACK && type === 1 && keyword_dec.includes(words),
        )
      : []
  }

  replaceSearchStr(id: number): string {
    const row = zq.cfg.get('Tips').get('Assistant').get(id)
    return row ? rechargeText(StringUtils.substitute(row.answer_dec, ...this.valuesOf(row))) : ''
  }

  private valuesOf({ id, activity_id = [] }: AssistantRow): readonly unknown[] {
    const { realCharget, dayTotalCharge } = models.ChargeModel
    const { start_date = 0, open_days, serverList } = models.ServerModel
    const nameOf = (server: number | string) => models.ServerModel.getServerNameById(server)
    const values: { readonly [row: number]: () => readonly unknown[] } = {
      2: () => [realCharget, dayTotalCharge],
      3: () => [realCharget],
      4: () => [dayTotalCharge],
      5: () => [nameOf(models.RoleModel.role_id), this.getNewOpenServer() ?? ''],
      6: () => [DateUtils.getFormatBySecond8(Number(start_date), 3), open_days],
      7: () => [serverList.map(nameOf).filter(Boolean).join('、')],
      8: () => activity_id.flatMap((event) => models.YunModel.getStartEndTime(event)),
    }
    return values[id]?.() ?? []
  }

  /** Requests the names of servers early, so that the assistant knows them for an answer. */
  learnNames(): void {
    for (const server of [models.RoleModel.role_id, ...models.ServerModel.serverList]) {
      models.ServerModel.getServerNameById(server)
    }
    this.getNewOpenServer()
  }

  /** The name if it is known; otherwise it is requested, and the handler gets it. */
  getNewOpenServer(handler?: (name: string) => void): string | undefined {
    const { id } = models.ServerModel.server
    const known = this._recordNames.get(id)
    if (known !== undefined || !id) {
      return known
    }
    const { gcid } = models.AccountModel
    // after a failure the name stays unknown, so the next call requests it again
    zq.http.service.getWithParams('sd/info', { nid: id, gcid }, (answer: ServerAnswer) => {
      const name = answer?.name || language.t('common.noNewServer')
      this._recordNames.set(id, name)
      handler?.(name)
    })
    return undefined
  }
}
