import { Ask } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'

/** Kinds of news: of the host's club, notices, and the feed. */
export const MwlRedType = { WxGameClub: 1, GongGao: 2, Mwl: 3 } as const
export const MwlVal = {
  Keys: {},
  _default: {},
  Red: { WxGameClue: 701504, GongGao: 701503, MwlA: 701504, Mwl: 702701 },
} as const

const CLUB = 70090402
const REDS = {
  [MwlRedType.WxGameClub]: MwlVal.Red.WxGameClue,
  [MwlRedType.GongGao]: MwlVal.Red.GongGao,
  [MwlRedType.Mwl]: MwlVal.Red.Mwl,
} as const

export interface FeedEntry {
  /** address of a picture */
  readonly banner: string
  /** addresses of pictures, separated by ";" */
  readonly detail: string
}

/** A feed of pictures with news from outside the game, and the kinds that the player has not seen yet. */
export class MwlModel extends BaseModel {
  declare static readonly ins: MwlModel
  infos: readonly FeedEntry[] = []
  private isFetched = false
  private types: string[] = []

  getInfos(handler: (answer: { infos: readonly FeedEntry[] }) => void): void {
    if (this.isFetched) {
      handler({ infos: this.infos })
      return
    }
    const params = { server_id: models.ServerModel.server.id, gcid: models.AccountModel.gcid }
    zq.http.service2.getWithParams('material/lists', params, (answer: { lists?: FeedEntry[] } | null) => {
      this.keep(answer?.lists ?? [])
      handler({ infos: this.infos })
    })
  }

  keep(infos: readonly FeedEntry[]): void {
    this.isFetched = true
    this.infos = infos
  }

  resMwlRed({ type = '' }: { type?: string }): void {
    this.types = type.split('|').filter((one) => one !== '')
  }

  hasRed(type: number): boolean {
    return this.types.includes(String(type))
  }

  /** Takes the kind's badge away once the player has seen the news. */
  removeRedByType(type: number): void {
    if (this.hasRed(type)) {
      this.types = this.types.filter((one) => one !== String(type))
      zq.net.sendMsg(Ask.readNews, { type })
    }
  }

  protected override checkRed(): void {
    for (const [type, red] of Object.entries(REDS)) {
      const isClub = Number(type) === MwlRedType.WxGameClub
      if (isClub && !shared.SdkUtils?.gameClubEnable()) {
        continue
      }
      const count = this.hasRed(Number(type)) ? 1 : 0
      zq.rd.setRdTimes(red, count)
      if (isClub) {
        zq.rd.setRdTimes(CLUB, count)
      }
    }
  }
}
