import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import type { ItemPair } from '../../app/cfg/rows'
import type { RankRow } from '../../app/ranks'
import { Known, KnownMap } from '../../app/reads'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import { GuildVal } from '../GuildVal'
import { costAfter, MORE_CHALLENGES, rangeOf } from './rules'

type BossHit = Message<'Guild_Boss_Rank'>
type RoleId = number | string

export interface BossRecord {
  readonly id: number
  readonly max_hp: number
  readonly hp: number
  /** role id -> damage of this player */
  readonly rankMap: Map<string, BossHit>
}

const { Tag, Type } = RankEnum
const { Keys } = GuildVal

const newRecord = (id = 0, max_hp = 0, hp = 0): BossRecord => ({ id, max_hp, hp, rankMap: new KnownMap() })
const byDamage = (a: BossHit, b: BossHit): number => Number(b.value) - Number(a.value) || a.time - b.time

/** The part of the guild's model for the guild's bosses. */
export abstract class GuildBosses extends BaseModel {
  private readonly fought = new Known(0)
  private readonly onView = new Known(1)
  readonly bossList = new KnownMap<number, BossRecord>()

  get nowBossId(): number {
    return this.fought.value
  }

  set nowBossId(id: number) {
    this.fought.value = id
  }

  /** the boss that is shown */
  get curBossId(): number {
    return this.onView.value
  }

  set curBossId(id: number) {
    this.onView.value = id
  }

  // ---------------------------------------------------------------- messages of the server

  setBossInfo({ id, now_boss_id, max_hp, hp }: Message<'Guild_Boss'>): void {
    this.nowBossId = now_boss_id
    // the first answer in a new guild: its present boss is on view
    this.curBossId ||= now_boss_id
    this.bossList.set(id, newRecord(id, Number(max_hp), Number(hp)))
    zq.gms.dispatchEvent('GuildBossData')
  }

  setBossRank(hit: BossHit): void {
    this.getBossDt(hit.boss_id).rankMap.set(String(hit.role_id), hit)
    zq.gms.dispatchEvent('GuildBossRank')
  }

  /** Forgets the bosses when the player changes the guild. */
  protected forgetBosses(): void {
    this.bossList.clear()
    this.nowBossId = 0
    this.curBossId = 1
  }

  // ---------------------------------------------------------------- damage and places

  /** The record of a boss; without an id, of the present boss. */
  getBossDt(id = 0): BossRecord {
    return this.bossList.get(id || this.nowBossId) ?? newRecord()
  }

  /** Of the boss on view. */
  getBossRank(tag: typeof Tag.Rank): readonly RankRow[]
  getBossRank(tag: typeof Tag.RankMine): RankRow
  getBossRank(tag: number): readonly RankRow[] | RankRow | undefined {
    const list = this.ranking()
    const isMine = ({ role_id }: { role_id?: RoleId }) => String(role_id) === String(models.RoleModel.role_id)
    return { [Tag.Rank]: list, [Tag.RankMine]: list.find(isMine) ?? this.unranked() }[tag]
  }

  private ranking(): readonly RankRow[] {
    return [...this.getBossDt(this.curBossId).rankMap.values()]
      .sort(byDamage)
      .map((hit, at) => ({ ...hit, type: Type.GuildBoss, index: at + 1 }))
  }

  private unranked(): RankRow & { boss_id: number } {
    const { vo, role_id } = models.RoleModel
    return {
      type: Type.GuildBoss,
      index: 0,
      role_id: Number(role_id),
      boss_id: this.curBossId,
      name: vo.getMeta('name'),
      head: vo.getMeta('head'),
      sex: vo.getMeta('sex'),
      title: vo.getMeta('title'),
      power: vo.power,
      role_skin: vo.curDresses,
      code: vo.code,
      refining_id: vo.refining_level,
    }
  }

  /** The awards for a place; places behind all ranges get the awards of the last range. */
  getBossAwards(place: number): readonly ItemPair[] {
    const { boss_rank } = zq.cfg.get('Guild').get('Config')
    const range = rangeOf(boss_rank, place) || boss_rank.length
    return models.ExploreModel.byTime(zq.cfg.get('Guild').get('Boss').get(this.curBossId)?.[`rank_award_${range}`])
  }

  // ---------------------------------------------------------------- challenges

  private get added(): number {
    return models.RoleModel.vo.getPrivilege(MORE_CHALLENGES)
  }

  get bossMax(): number {
    return zq.cfg.get('Guild').get('Config').boss_max + this.added
  }

  get freeNum(): number {
    return zq.cfg.get('Guild').get('Config').boss_free + this.added
  }

  get usedCount(): number {
    return (this.get(Keys.fight_count) ?? 0) + (this.get(Keys.privilegeFreeNum) ?? 0)
  }

  /** The cost of the next challenge that isn't free. */
  get nextBossCost(): readonly ItemPair[] {
    return costAfter(zq.cfg.get('Guild').get('Config').boss_item, this.usedCount, this.added)
  }
}
