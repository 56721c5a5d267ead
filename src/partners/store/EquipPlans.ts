/*
 * Works out how many levels and breaks the materials allow for a partner's pieces, and sends the
 * result to the server. `onOneKeyUpEquip` starts a plan, which either breaks pieces or first evens
 * out the lower ones and then raises them together. The steps share `budget`, which they draw down
 * as they go, so their order decides what can still be paid, and `breakLevelMap`, which notes the
 * break levels reached on the way.
 */
import type { CfgTable } from '../../app/cfg/CfgTable'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import type { EquipVO } from '../../equipment/EquipVO'
import type { EquipBreakRow, EquipUpgradeRow } from '../../equipment/tables'
import { Budget } from '../../items/Budget'
import { levelBatch } from '../../items/levelBatch'
import type { CardVO } from '../CardVO'
import { WornGear } from './WornGear'

/** part -> levels, or 1 for a break */
export type PartList = { key: number; value: number }[]
type OneKeyResult = { upList: PartList } | { tupo: PartList } | undefined

/** levels that the common phase tries at once */
const STRIDE = 10

const upgrades = (): CfgTable<EquipUpgradeRow> => zq.cfg.get('Equip').get('EquipUpgrade')
const breaks = (): CfgTable<EquipBreakRow> => zq.cfg.get('Equip').get('EquipBreak')
const partOf = (piece: EquipVO): number => piece.cfg?.part ?? 0

/** Rows have the total cost up to them: this is the cost from one row to another. */
const between = (from: readonly ItemPair[] | undefined, to: readonly ItemPair[] | undefined): ItemPair[] =>
  GameUtils.combineItems(
    to,
    from?.map(([code, count]) => [code, -count]),
  )

/** Plans how far a partner's equipment can be strengthened with the things in the bag. */
export abstract class EquipPlans extends WornGear {
  /**
   * Replaced at the start of each one-key plan. A counting method called outside such a plan draws
   * on whatever the current budget has left.
   */
  private budget = new Budget()
  /** piece -> break level at which the plan leaves it */
  private breakLevelMap = new Map<number, number>()

  /** The piece to strengthen first has the lowest value. */
  equipSort(piece: EquipVO): number {
    // The level weighs a hundredfold, so breaks below 100 only settle ties: level 20 with break 2
    // gives 2002 and comes before level 21 with break 0 at 2100.
    return 100 * piece.levelId + piece.break_level
  }

  protected sortedEquips(partner: CardVO): EquipVO[] {
    return partner.getEquips().sort((a, b) => this.equipSort(a) - this.equipSort(b))
  }

  /** The effect of one press on a piece: a break that is due, or several levels. */
  getEquipCanUpLvByCode(
    level: number,
    _partner: CardVO,
    piece: EquipVO,
  ): [levels: number, cost: readonly ItemPair[], ready: boolean] {
    const heroLevel = models.RoleModel.vo.level
    const rows = upgrades()
    const breakLevel = piece.break_level
    const next = rows.get(level + 1)
    const isBreakDue = !!next && next.break_limit !== breakLevel
    // At the hero's level a piece is ready only for a due break, and only while its current row
    // still has the piece's break level.
    const ready = piece.level !== heroLevel || (isBreakDue && rows.get(level)?.break_limit === breakLevel)
    if (isBreakDue) {
      return [1, breaks().get(next.break_limit ?? 0)?.break_cost ?? [], ready]
    }
    // A piece at the hero's level 30 gets rows up to 31, so its next level stays in the list
    // although `ready` is false.
    const cap = piece.level === heroLevel ? heroLevel + 1 : heroLevel
    const { upLevel, cost } = levelBatch({
      rows: { values: rows.values.filter(({ id }) => id <= cap) },
      level,
      batches: zq.cfg.get('Equip').get('Config').upgrade_number,
      costOf: ({ upgrade_cost = [] }) => upgrade_cost,
      // This marks a row where a new break limit begins that the piece hasn't reached.
      isShut: ({ id, break_limit }) => break_limit !== rows.get(id, -1)?.break_limit && break_limit !== breakLevel,
    })
    return [upLevel, cost, ready]
  }

  // each of these reserves all materials of a step, or none

  /** All levels at once, or none. */
  oneCountCost(start: number, levels: number, pieces = 1, _unused?: unknown, allowsZero = true): number {
    if (levels === 0 && !allowsZero) {
      return 0
    }
    const rows = upgrades()
    const goal = rows.get(Math.min(start + levels, rows.keys.length))?.reborn_upgrade_cost
    if (!goal?.length) {
      return 0
    }
    // The running totals are subtracted: 100 at the start and 160 at the goal cost 60, reserved
    // once for each of the `pieces`.
    const cost = between(rows.get(start)?.reborn_upgrade_cost, goal)
    return this.budget.reserve(cost, pieces) ? levels : 0
  }

  /** One level after the other, with the breaks between them; tells how many. */
  lvCostAllByLv(start: number, levels: number, pieces = 1): number {
    const rows = upgrades().values
    for (let gained = 0; gained < levels; gained++) {
      const row = rows[start + gained]
      const cost = row?.upgrade_cost ?? []
      // Ends at the table's end, at a row without cost or at the first level that can't be paid.
      // What earlier levels reserved stays reserved.
      if (!row || cost.length === 0 || !this.budget.reserve(cost, pieces)) {
        return gained
      }
      const next = rows[start + gained + 1]
      const breakLevel = row.break_limit ?? 0
      if (next && next.break_limit !== row.break_limit) {
        // A changed limit in the next row means that a break lies between. If it can't be paid,
        // the level just bought still counts, hence `gained + 1`.
        if (!this.isCanBreak(breakLevel, breakLevel + 1, pieces)) {
          return gained + 1
        }
        for (const [piece, reached] of this.breakLevelMap) {
          this.breakLevelMap.set(piece, Math.max(reached, breakLevel + 1))
        }
      }
    }
    return levels
  }

  /**
   * Not a mere question: a true answer has reserved the material, so asking twice pays twice. A
   * `from` below 0 counts as 0, and a `to` outside the table gives false without reserving.
   */
  isCanBreak(from: number, to = Math.max(from, 0) + 1, pieces = 1): boolean {
    const rows = breaks()
    const spent = rows.get(Math.max(from, 0))?.reborn_break_cost
    return rows.has(to) && this.budget.reserve(between(spent, rows.get(to)?.reborn_break_cost), pieces)
  }

  // one key for all four pieces

  /** Strengthens all pieces as far as the material goes, the lowest first, and asks the server for it. */
  onOneKeyUpEquip(partner: CardVO): OneKeyResult {
    const pieces = this.sortedEquips(partner)
    // Budget and break levels start afresh, so an earlier plan doesn't limit this one.
    this.budget = new Budget()
    this.breakLevelMap = new Map(pieces.map((piece) => [piece.code, piece.break_level]))
    const [lowest] = pieces
    if (!lowest) {
      return undefined
    }
    const growing = pieces.filter((piece) => piece.getLvCfg(1))
    const canGoOn = (piece: EquipVO) =>
      piece.break_level === lowest.break_level && (piece.getLvCfg(1)?.break_limit ?? 0) <= piece.break_level
    // If no piece that has a next level can go on without a break, this press makes breaks alone
    // and plans no levels.
    if (growing.length > 0 && !growing.some(canGoOn)) {
      return this.breakAll(partner, growing, lowest)
    }
    const plan = new Map(pieces.map((piece) => [piece, 0]))
    const { isEven, shutLevel, cap } = this.evenOut(pieces, plan)
    this.raiseTogether(pieces, plan, isEven, cap)
    // An untouched budget means that no step could be paid, so the player gets a message and no
    // request goes out.
    if (this.budget.isUntouched) {
      this.tellNothingBought(partner, lowest, growing.length > 0, shutLevel)
      return undefined
    }
    // Pieces that gain nothing are sent as well, with 0.
    const upList = partner.getEquips().map((piece) => ({ key: partOf(piece), value: plan.get(piece) ?? 0 }))
    zq.proxy.partner.reqAllEquipUpgrade({ uid: partner.code, equipments: upList, break_list: [] })
    return { upList }
  }

  private breakAll(partner: CardVO, growing: readonly EquipVO[], lowest: EquipVO): OneKeyResult {
    const tupo: PartList = []
    for (const piece of growing) {
      const { break_level } = piece
      // With the lowest piece at break 2, a piece at 2 whose next level asks for 3 is due, while
      // one already at 3 waits.
      const isDue = break_level === lowest.break_level && (piece.getLvCfg(1)?.break_limit ?? 0) > break_level
      if (isDue && this.isCanBreak(break_level)) {
        this.breakLevelMap.set(piece.code, break_level + 1)
        tupo.push({ key: partOf(piece), value: 1 })
      }
    }
    if (tupo.length === 0) {
      GameUtils.isEnoughItem(breaks().get(lowest.break_level + 1)?.break_cost ?? [], true)
      return undefined
    }
    zq.proxy.partner.Req_All_Sub_Equipment_Break(partner.code, tupo)
    return { tupo }
  }

  /** Raises the lowest pieces to the next one's level, step by step. */
  private evenOut(pieces: readonly EquipVO[], plan: Map<EquipVO, number>) {
    const heroLevel = models.RoleModel.vo.level
    const limits = zq.cfg.get('Equip').get('Config').equip_limit
    // The pieces are sorted, so the first one's break level sets the limit: a limit of 40 and a
    // hero of level 35 give 35.
    const cap = Math.min(limits[pieces[0]?.break_level ?? 0] ?? heroLevel, heroLevel)
    const group: EquipVO[] = []
    let shutLevel = 0
    // The last piece has none above it to catch up with.
    for (const [at, piece] of pieces.slice(0, -1).entries()) {
      const above = pieces[at + 1] as EquipVO
      const next = piece.getLvCfg(1)
      if (!next) {
        break
      }
      if (next.id > heroLevel) {
        // The hero's level bars this piece, so it stays out of the group; the level is kept for
        // the message.
        shutLevel = next.id
        continue
      }
      group.push(piece)
      // Levels 10, 12 and 15 with a cap of 14: the first piece gains 2, then the first two gain 2
      // each, as 15 is cut to 14.
      const need = Math.max(Math.min(above.level, cap) - piece.level, 0)
      let gained = this.oneCountCost(piece.level, need, group.length)
      // A failed payment for the whole step has reserved nothing, so the budget is still there to
      // buy part of it level by level.
      if (gained < need) {
        gained = this.lvCostAllByLv(piece.level, need, group.length)
      } else {
        this.followBreaks(group, above)
      }
      addLevels(plan, group, gained)
      if (gained < need) {
        return { isEven: false, shutLevel, cap }
      }
    }
    return { isEven: true, shutLevel, cap }
  }

  private followBreaks(group: readonly EquipVO[], above: EquipVO): void {
    // A step paid at once doesn't walk through its breaks, so the group takes over the break level
    // noted for the piece above.
    const reached = this.breakLevelMap.get(above.code) ?? 0
    for (const { code } of group) {
      this.breakLevelMap.set(code, Math.max(this.breakLevelMap.get(code) ?? 0, reached))
    }
  }

  /** All four in strides, then level by level, at last one by one; the first that can't pay ends it. */
  private raiseTogether(pieces: readonly EquipVO[], plan: Map<EquipVO, number>, isEven: boolean, cap: number): void {
    const [lowest] = pieces
    const last = pieces.at(-1)
    const target = isEven ? cap : (last?.level ?? 0)
    // The start includes what evening out has given: level 10 with 4 planned begins at 14.
    let level = (lowest?.level ?? 0) + (lowest ? (plan.get(lowest) ?? 0) : 0)
    while (level < target) {
      const stride = Math.min(target - level, STRIDE)
      // The `||` relies on 0 for a stride that can't be paid whole; then all pieces try a single
      // level.
      const gained =
        this.oneCountCost(level, stride, pieces.length, undefined, false) || this.lvCostAllByLv(level, 1, pieces.length)
      addLevels(plan, pieces, gained)
      level += gained
      if (gained === 0) {
        const single = isEven ? pieces : pieces.slice(0, -1)
        // The filter pays while it tests: the pieces buy one level each in turn, the lowest first,
        // from what is left.
        const paid = single.filter(() => this.lvCostAllByLv(level, 1) > 0)
        addLevels(plan, paid, 1)
        level += 1
        if (paid.length < single.length) {
          return
        }
      }
    }
  }

  private tellNothingBought(partner: CardVO, lowest: EquipVO, canGrow: boolean, shutLevel: number): void {
    // The order matters: no next level at all comes first, then a hero of too low a level, and a
    // lack of material is left as the last reason.
    if (!canGrow) {
      zq.module.toast(Tip.gearIsTop)
    } else if (shutLevel > 0) {
      zq.module.toast(Tip.gearAboveHero, false, [partner.name, shutLevel])
    } else {
      GameUtils.isEnoughItem(lowest.getLvCfg(1)?.upgrade_cost ?? [], true)
    }
  }
}

function addLevels(plan: Map<EquipVO, number>, pieces: readonly EquipVO[], levels: number): void {
  for (const piece of pieces) {
    // Levels are added to those already planned, because evening out and raising together write to
    // the same plan.
    plan.set(piece, (plan.get(piece) ?? 0) + levels)
  }
}
