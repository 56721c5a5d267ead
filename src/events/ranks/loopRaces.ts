import type { ItemPair } from '../../app/cfg/rows'
import { localized } from '../../app/items/texts'
import type { RankRow } from '../../app/ranks'
import { models, type Words } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import type { LoopRanking } from '../loop/tables'
import { bandOf } from './bands'
import type { Race } from './Race'

const { Type } = RankEnum

/** type of ranking -> badge for likes; then type of ranking -> its event */
export const SawRedConst: { readonly [type: number]: number } = {
  [Type.hatchLogs]: 70200506,
  [Type.XianlingLogs]: 70200508,
  [Type.TreeLoopLogs]: 70201701,
  [Type.BaoCangLogs]: 70202001,
  [Type.XunXianLogs]: 70202101,
  [Type.NewVelmoraLogs]: 70200510,
}
export const SawActConst: { readonly [type: number]: number } = {
  [Type.hatchLogs]: 1,
  [Type.XianlingLogs]: 2,
  [Type.TreeLoopLogs]: 13,
  [Type.BaoCangLogs]: 15,
  [Type.XunXianLogs]: 17,
  [Type.NewVelmoraLogs]: 3,
}

/** text keys for values that aren't a number of times */
const UNITS: { readonly [type: number]: keyof Words | undefined } = {
  [Type.SawingLogs]: 'rank.guan',
  [Type.TowerLogs]: 'rank.ceng',
  [Type.NewVelmoraLogs]: 'rank.jade',
}

/** Gives the rows of a ranking: that of a recurring event, or of the tower. */
export const placesOf = (type: number): readonly LoopRanking[] =>
  type === Type.TowerLogs
    ? (zq.cfg.get('Rankingact').get('Ranking')?.get(type)?.values ?? [])
    : (models.ActLoopModel.getCfg()
        ?.get('Ranking')
        ?.get(SawActConst[type] ?? 0)?.values ?? [])

/** Gives the award of a place at the present stage of the events. */
export const awardOfRow = (row: LoopRanking | undefined): readonly ItemPair[] =>
  row?.[`award_${models.ActLoopModel.state}`] ?? row?.award_1 ?? []

/** The ranking of a recurring event. */
export class LoopRace implements Race {
  constructor(private readonly type: number) {}

  get liked(): readonly string[] {
    return models.RankingModel.likedIn(this.type)
  }

  get likeLimit(): number {
    return zq.cfg.get('Rankingact').get('Config').good_limit ?? 0
  }

  get likesLeft(): number {
    return Math.max(0, this.likeLimit - this.liked.length)
  }

  getRankAward(place: number): readonly ItemPair[] {
    return awardOfRow(bandOf(placesOf(this.type), place))
  }

  worthOf({ value = '0' }: RankRow): string {
    return `${localized(`rank.saw_${this.type}`)}${MathUtls.toOneSimple(value)}`
  }

  needOf(place: number): string {
    const rows = placesOf(this.type)
    const { limit } = (place > 0 ? rows[place - 1] : rows.at(-1)) ?? {}
    const unit = localized(UNITS[this.type] ?? 'rank.times')
    return limit ? localized('rank.dec_shang', [`${limit}${unit}`]) : ''
  }

  reqLike(role: string): void {
    zq.proxy.activity.reqChongbangLike(this.type, Number(role))
  }
}
