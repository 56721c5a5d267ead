import { BaseModel } from '../app/BaseModel'
import { KnownMap } from '../app/reads'
import { models } from '../app/registry'
import { DAY } from '../app/spans'
import { zq } from '../app/zq'
import { RankEnum } from '../ranks/RankEnum'
import type { LoopRanking } from './loop/tables'
import { idsIn } from './ranks/bands'
import { LoopRace, SawActConst, SawRedConst } from './ranks/loopRaces'
import type { Race } from './ranks/Race'
import { lastPlaceKey, likesKey } from './rules'
import { hasClaimable, TARGET_REDS, type TargetRecord } from './targets/targetActs'

/** Sub-tables of `Rankingact` whose rows are valid on certain days of a server. */
type Dated = 'GiftConfig' | 'TargetConfig' | 'RankingConfig'

/** keys of a ranking's values, after the number of the ranking */
const { Type } = RankEnum
/** rankings of a server's first days */
const DAYS = [
  'SawingLogs',
  'TowerLogs',
  'hatchLogs',
  'PowerLogs',
  'XianlingLogs',
  'VelmoraLogs',
  'XuedanLogs',
  'TreeLogs',
] as const
const LOOPS = ['XuedanLoopLogs', 'XianlingLoopLogs', 'VelmoraLoopLogs', 'TreeLoopLogs'] as const

export class RankingModel extends BaseModel {
  declare static readonly ins: RankingModel

  readonly sawOpenKeys: readonly number[] = DAYS.map((name) => Type[name])
  readonly sawOpenLoopKeys: readonly number[] = LOOPS.map((name) => Type[name])
  /** time of the last message about the player's place in the ranking of the tower */
  towerSaveTime: number | undefined = undefined
  private readonly targets = new KnownMap<number, TargetRecord>()

  /** Tells whether the row is valid today. Only days before a merge of servers count. */
  getDaBiaoActInfo(subTable: Dated, id: number): boolean {
    const [first, last] = zq.cfg.get('Rankingact').get(subTable)?.get(id)?.open_time ?? []
    const { beforeCombineOpenDays: days } = models.ServerModel
    return first !== undefined && last !== undefined && first <= days && days <= last
  }

  /** Gives the seconds until the end of the row's last day. */
  getDaBiaoTime(subTable: Dated, id: number): number {
    const [, last = 0] = zq.cfg.get('Rankingact').get(subTable)?.get(id)?.open_time ?? []
    return (last - models.ServerModel.open_days) * DAY + zq.timer.getTodayLeftTime()
  }

  /** Gives the seconds of the ranking of the first days that ends first; 0 if none is running. @public */
  getDaBiaoMinTime(): number {
    const running = this.sawOpenKeys.filter((type) => this.getDaBiaoActInfo('RankingConfig', type))
    return running.length > 0 ? Math.min(...running.map((type) => this.getDaBiaoTime('RankingConfig', type))) : 0
  }

  /** @public */
  getDaBiaoActOpenLoop(): boolean {
    return this.sawOpenLoopKeys.some((type) => this.getDaBiaoActInfo('RankingConfig', type))
  }

  // ---------------------------------------------------------------- rankings of recurring events

  private get rankings(): readonly LoopRanking[] {
    const all = models.ActLoopModel.getCfg()?.get('Ranking')
    return all?.values.flatMap((rows) => rows.values[0] ?? []) ?? []
  }

  /** Tells whether the ranking of an event is open. */
  getActOpenById(kind: number): boolean {
    const about = this.rankings.find(({ id }) => id === kind)
    const isOpen = models.ServerModel.open_days >= (about?.restrict ?? 0)
    return about !== undefined && isOpen && models.ActLoopModel.getIsOpenById(about.id)
  }

  getActOpens(): number {
    return this.rankings.filter(({ id }) => this.getActOpenById(id)).length
  }

  /** @public */
  getDaBiaoActOpen(): boolean {
    return this.getActOpens() > 0
  }

  /** Gives the ranking for an icon of the home page. */
  private rankingOf(iconId: number): LoopRanking | undefined {
    return this.rankings.filter(({ screen_icon }) => screen_icon === iconId).at(-1)
  }

  getActOpenId(iconId: number): boolean {
    return this.getActOpenById(this.rankingOf(iconId)?.id ?? 0)
  }

  /** Gives the seconds until the ranking ends. */
  getLeftTimeById(iconId: number): number {
    return models.ActLoopModel.getLeftTime(this.rankingOf(iconId)?.id ?? 0)
  }

  raceOf(type: number): Race {
    return new LoopRace(type)
  }

  getZanLog(type: number): string {
    return String(this.get<string>(likesKey(type)) || '')
  }

  likedIn(type: number): readonly string[] {
    return idsIn(this.getZanLog(type))
  }

  /** Gives the place that the player was last told; 0 for none. */
  lastPlaceIn(type: number): number {
    return this.get(lastPlaceKey(type)) ?? 0
  }

  private checkSawZanRed(type: number, redId: number): void {
    const isOpen = this.getActOpenById(SawActConst[type] ?? 0)
    zq.rd.setRdTimes(redId, isOpen && this.raceOf(type).likesLeft > 0 ? 1 : 0)
  }

  protected override checkRed(): void {
    for (const [type, redId] of Object.entries(SawRedConst)) {
      this.checkSawZanRed(Number(type), redId)
    }
    for (const record of this.targets.values()) {
      zq.rd.setRdTimes(TARGET_REDS[record.id] ?? 0, hasClaimable(record) ? 1 : 0)
    }
  }

  // ---------------------------------------------------------------- activities with targets

  set targetActData(record: TargetRecord) {
    this.targets.set(record.id, record)
  }

  getTargetActData(id: number): TargetRecord | undefined {
    return this.targets.get(id)
  }
}
