/*
 * Works out the state of the feast from stored numbers and the Immortals tables: quests,
 * milestones, recharging tiers and packs. Progress, claims and bought counts are read with get,
 * under keys from the rules or the tables, and the getters derive their results anew on each call.
 * The views draw from these methods, and checkRed turns the same states into badges, so that both
 * agree. The one value kept here is immGiftCount, which checkImmGiftRedOnce compares and then
 * replaces.
 */
import { BaseModel } from '../../app/BaseModel'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { Claim } from '../../app/claims'
import { GlobalVar } from '../../app/GlobalVar'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import { isFree, needsVip, saleGroup } from '../../commerce/PackCell'
import { barRate } from '../../welfare/goals/barRate'
import { FeastKeys, questKey, tierKey } from './rules'
import type { ImmortalsGoal, ImmortalsQuest, ImmortalsTotal } from './tables'

export const ImmortalsVal = { Red: { task: 70200601, charge: 70200602, gift: 70200603 } } as const
/** badge: a new VIP level has opened another pack */
export const NEW_PACK = 70200604
const GIFTS = '2310#3'
const TYPES = [1, 2, 3, 4, 5, 6, 7, 8] as const
const LAST = 999_999

export const immortals = () => zq.cfg.get('Immortals')

export interface ImmortalsPack {
  readonly cfg: ChargeConfigRow
  readonly bought: number
  readonly tag?: number
}

/** Holds the immortals' feast: quests with milestones, rounds of recharging, and packs. */
export class ImmortalsModel extends BaseModel {
  declare static readonly ins: ImmortalsModel

  /** number of packs that the player's VIP level had opened at the last check */
  immGiftCount = 0

  /**
   * The end is the start plus the open days. With 7 days and a start 2 days ago, 5 days are left.
   * After the end the result is negative, and without a start it is 0.
   */
  getTimer(): number {
    const start = this.get(FeastKeys.start)
    return start ? start + immortals().get('Config').open_time * DAY - zq.timer.getServerTime() : 0
  }

  // ---------------------------------------------------------------- quests

  progressOf({ quest }: ImmortalsQuest): number {
    return this.get(quest) ?? 0
  }

  /**
   * The claim mark is checked before the progress, since a claimed quest can still have its target
   * reached.
   */
  stateOf(row: ImmortalsQuest): Claim {
    if (this.get(questKey(row.id))) {
      return Claim.claimed
    }
    return this.progressOf(row) >= row.target ? Claim.ready : Claim.pending
  }

  /** Lists one quest of each type: the next one, or the last one. Claimable quests come first. */
  getTaskList(): ImmortalsQuest[] {
    const all = immortals().get('ImmortalsQuest')?.values ?? []
    // A type without rows adds nothing. The search relies on the rows of a chain standing in the
    // order in which they are to be done.
    const shown = TYPES.flatMap((type) => {
      const chain = all.filter((row) => row.type === type)
      return chain.find((row) => this.stateOf(row) !== Claim.claimed) ?? chain.at(-1) ?? []
    })
    // The state is the index into the ranks, so their order must follow the numbers of Claim. A
    // claimable quest gets 0, a pending one its type, and a claimed one LAST.
    const rank = (row: ImmortalsQuest) => [row.type, 0, LAST][this.stateOf(row)] ?? 0
    return shown.sort((a, b) => rank(a) - rank(b))
  }

  // ---------------------------------------------------------------- milestones

  get score(): number {
    return models.BagModel.getItemCount(immortals().get('Config').points_1)
  }

  get goals(): readonly ImmortalsGoal[] {
    return immortals().get('ImmortalsGoal')?.values ?? []
  }

  /** id of the last claimed milestone */
  get claimedGoal(): number {
    return this.get(FeastKeys.goal) ?? 0
  }

  /**
   * One id stands for all claimed milestones, so ids must rise with the goals. With 3 claimed and
   * a score of 45, milestone 4 at 40 is ready, and milestone 5 at 50 is not.
   */
  isGoalReady({ id, goal }: ImmortalsGoal): boolean {
    return id > this.claimedGoal && goal <= this.score
  }

  /** Gives the filled share of a bar whose marks have equal distances. */
  getBarRateByVals(goals: readonly number[], value: number, base = 0): number {
    return barRate(goals, value, base)
  }

  // ---------------------------------------------------------------- recharging

  get round(): number {
    return this.get(FeastKeys.round) ?? 0
  }

  get charged(): number {
    return this.get(FeastKeys.charged) ?? 0
  }

  /**
   * Only tiers of the running round can be ready. The key of the mark joins round and tier, so
   * tier 3 of round 2 is looked up under 2003.
   */
  tierState({ id, cid, amount }: ImmortalsTotal): Claim {
    if (this.get(tierKey(id, cid))) {
      return Claim.claimed
    }
    return id === this.round && amount <= this.charged ? Claim.ready : Claim.pending
  }

  tiersOf(round: number): readonly ImmortalsTotal[] {
    return immortals().get('ImmortalsTotal')?.get(round)?.values ?? []
  }

  // ---------------------------------------------------------------- packs

  get packs(): ImmortalsPack[] {
    const rows = immortals().get('ImmortalsPack')?.values ?? []
    // A row whose charge has no config is left out. The charge id is also the key of the bought
    // count, which is 0 until something is stored.
    return rows.flatMap(({ id, tag }) => {
      const cfg = models.ChargeModel.getChargeCfg(id)
      return cfg ? { cfg, tag, bought: this.get(id) ?? 0 } : []
    })
  }

  private get canTakePack(): boolean {
    return this.packs.some((pack) => isFree(pack.cfg) && saleGroup(pack) === 0)
  }

  // ---------------------------------------------------------------- badges

  override get badgeChecks(): readonly (() => void)[] {
    // The methods are handed over unbound, and both use this, so they must be called on the model.
    return [this.checkRed, this.checkImmGiftRedOnce]
  }

  protected override checkRed(): void {
    // Before the game is entered, the badges stay as they are.
    if (!GlobalVar.isEnterGame) {
      return
    }
    const { Red } = ImmortalsVal
    const isRunning = this.getTimer() > 0
    // Once the time is up, each of these badges goes out, even if an award is still ready.
    const light = (id: number, isLit: boolean) => zq.rd.setRdTimes(id, isRunning && isLit ? 1 : 0)
    const hasQuest = this.getTaskList().some((row) => this.stateOf(row) === Claim.ready)
    light(Red.task, hasQuest || this.goals.some((goal) => this.isGoalReady(goal)))
    light(
      Red.charge,
      this.tiersOf(this.round).some((tier) => this.tierState(tier) === Claim.ready),
    )
    light(Red.gift, this.canTakePack)
  }

  /** Lights the badge if a new VIP level has opened a pack. */
  checkImmGiftRedOnce(): void {
    // While the badge is lit, the old count is kept; counting goes on after the gift view has put
    // the badge out.
    if (zq.rd.checkRedTimes(NEW_PACK) > 0) {
      return
    }
    const count = this.packs.filter(({ cfg }) => !needsVip(cfg)).length
    // With a count of 0 there is nothing to compare with, so the first check just stores one.
    // After that, 3 open packs growing to 4 light the badge, and the next check compares 4 with 4.
    const isNew = GameUtils.checkOpenLimit(GIFTS, false) && this.immGiftCount > 0 && count > this.immGiftCount
    zq.rd.setRdTimes(NEW_PACK, isNew ? 1 : 0)
    // Stored even if the limit is not met, so packs opened until then do not light the badge
    // later.
    this.immGiftCount = count
  }
}
