import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { askRank } from '../../ranks/askRank'
import { RankEnum } from '../../ranks/RankEnum'
import type { RankRow } from '../../ranks/rankValue'
import { BaseViewComp } from '../../ui'
import '../../pvp/serverArea'
import { type Race, raceOf } from './Race'
import { RaceFigure } from './RaceFigure'
import { RaceItem } from './RaceItem'

const { Rank, RankMine } = RankEnum.Tag
const RANKINGS = [Ask.ranking, Ask.guildRanking, Ask.eventRanking] as const
const PODIUM = [1, 2, 3] as const
const ACKNOWLEDGE_DELAY = 1
const [LABEL, LEFT, NONE_LEFT, TIME] = ['ebeae7', '8aff92', 'ff7272', 'c2ff87'] as const
const OUTLINE = { outlineColor: '623c0c', outlineSize: 2 } as const

/** Data and actions of a ranking for its board. */
export interface RacePlan {
  /** type of the ranking */
  readonly type: number
  readonly title: string
  secondsLeft(): number
  openAwards(ownPlace: number): void
  /** opens a view in which the player can rise */
  jump?(): void
  /** called when the ranking has ended */
  ended?(): void
  /** taking part: numbers of servers, or ids of one player each; without it the servers of the ranked players are listed */
  servers?(): readonly (number | string)[]
  /** Gives the place that the player was last told. With it the player is told about a change. */
  lastPlace?(): number
}

/** Shows a ranking: the figures of the best three, the list, the player's own place, and the remaining time. */
export class RaceBoard extends BaseViewComp<RacePlan | undefined> {
  private hasComparedPlaces = false

  override initEvents(): void {
    this.setOnClickButton('btnAward', () => this._vdata?.openAwards(this.ownRow?.index ?? 0))
    this.setOnClickButton('btnGo', () => this._vdata?.jump?.())
    this.setOnClickButton('labArea', this.toggleServers)
    this.setOnClickButton('boxArea', () => this.setShown('boxArea', false))
    for (const request of RANKINGS) {
      this.onResActionSuc(request, this.tellMove)
    }
  }

  override initShow(): void {
    this.begin()
  }

  override setViewData(plan: RacePlan | undefined): this {
    super.setViewData(plan)
    if (this.isShow) {
      this.begin()
    }
    return this
  }

  private begin(): void {
    const plan = this._vdata
    if (plan) {
      models.RankModel.deleteRankDatas(Rank, plan.type)
      this.setShown('btnGo', !!plan.jump)
      // the player's own place only changes with an answer, so the ranking is requested again and again
      this.keepDrawn(this.drawRace)
      this.keepAsked(this.ask)
      this.tellTimeLeft('labTime', () => plan.secondsLeft(), {
        words: 'copy.fight_last_time1',
        spell: DateUtils.getFormatBySecond3,
        over: 'copy.isend',
        colours: ['ffffff', TIME],
        ended: () => plan.ended?.(),
      })
    }
  }

  ask(): void {
    if (this._vdata) {
      askRank(this._vdata.type)
    }
  }

  private get race(): Race {
    return raceOf(this._vdata?.type ?? 0)
  }

  private get rows(): readonly (RankRow | undefined)[] {
    return models.RankModel.getRankDatas(Rank, this._vdata?.type ?? 0)
  }

  private get ownRow(): RankRow | undefined {
    return models.RankModel.getRankDatas(RankMine, this._vdata?.type ?? 0)
  }

  // ---------------------------------------------------------------- drawing

  private drawRace(): void {
    const { rows, ownRow: own, _vdata: plan } = this
    if (!plan) {
      return
    }
    const places = Array.from({ length: Math.max(PODIUM.length, rows.length) }, (_, at) => at)
    this.updateLabel('labelTitle', plan.title)
    this.updateXList(
      'listView',
      places.map((at): RankRow => rows[at] ?? { index: at + 1, type: plan.type }),
    )
    this.get('myRank', RaceItem, { data: own ?? { index: 0, type: plan.type } })
    for (const place of PODIUM) {
      this.get(`modelItem${place}`, RaceFigure)?.setViewData(rows[place - 1])
    }
    this.drawLikes()
  }

  private drawLikes(): void {
    const { likesLeft, likeLimit } = this.race
    this.updateRichText('labZanNum', [
      { text: this.localized('welfare.canzan'), textColor: LABEL, props: OUTLINE },
      { text: `${likesLeft}/${likeLimit}`, textColor: likesLeft > 0 ? LEFT : NONE_LEFT, props: OUTLINE },
    ])
  }

  /** Tells the player that he has risen or fallen, once each time the board opens. */
  private tellMove(): void {
    const { ownRow: own } = this
    const { type = 0, lastPlace } = this._vdata ?? {}
    if (this.hasComparedPlaces || !lastPlace || Number(own?.value ?? 0) <= 0) {
      return
    }
    this.hasComparedPlaces = true
    const place = own?.index ?? 0
    const last = lastPlace()
    if (place > 0 && place !== last) {
      zq.module.open(UIID.SawingLogsTip, { rankType: type, last })
    }
    if (!last) {
      this.scheduleOnce(() => zq.proxy.activity.reqChongbangRank(type, place), ACKNOWLEDGE_DELAY)
    }
  }

  // ---------------------------------------------------------------- servers

  private toggleServers(): void {
    this.setShown('boxArea', !this.get('boxArea')?.active)
    const servers = this._vdata?.servers?.() ?? this.rankedServers()
    this.updateXList('listArea', servers.length > 0 ? servers : [models.RoleModel.role_id])
  }

  /** Gives the servers of the ranked players, each by the id of its last player. */
  private rankedServers(): readonly (number | string)[] {
    const known = this.rows.flatMap((row) => (row?.role_id ? [[row.server_id ?? 0, row.role_id] as const] : []))
    return [...new Map(known)].sort(([a], [b]) => a - b).map(([, role]) => role)
  }
}

register('RaceBoard', RaceBoard)
