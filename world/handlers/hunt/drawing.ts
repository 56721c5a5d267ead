// What all standing draws do: pay, draw by the chances that windows list, and show what is rare.
import { getCodeType } from '../../../src/app/cfg/kinds'
import { SystemType } from '../../../src/app/items/GameEnum'
import type { HuntPrize, TreasureRules } from '../../../src/events/hunt/tables'
import { cfg } from '../../config'
import { drawOne } from '../../draws'
import { type Player, type Reward, Tip } from '../../Player'
import { together } from '../../rewards'
import { isMaterial } from '../../tables/gear/treasures'

/** so many things have a place of their own; more of them are added up */
const FEW = 10
/** from this quality on a thing steps forward */
const SHOWN_FROM = 4
const CHIPS: readonly number[] = [SystemType.BeautyChip, SystemType.FairyChip]

export const treasure = () => cfg.get('Treasure')

/** Refuses what no button offers. */
export function checkCount(player: Player, count: number): void {
  if (!Number.isSafeInteger(count) || count < 1 || count > treasure().get('Config').guaran_limit) {
    player.refuse(Tip.unknownRequest)
  }
}

export const priceOf = (cost: Reward | undefined, count: number): Reward[] => (cost ? [[cost[0], cost[1] * count]] : [])

/** `sure` is asked before each draw, and gives the prize that the counter has announced. */
export function drawHunt<Row extends HuntPrize>(
  player: Player,
  rows: readonly Row[],
  count: number,
  sure: () => Row | undefined = () => undefined,
): Row[] {
  const weighted = rows.map((row) => ({ row, weight: row.show_prob }))
  return Array.from({ length: count }, () => sure() ?? drawOne(player.world, weighted)?.row).filter((row) => !!row)
}

/** One of the things that a counter promises: the wished one, else by their chances. */
export function surePrize<Row extends HuntPrize>(player: Player, rows: readonly Row[], wish = 0): Row | undefined {
  const sure = rows.filter((row) => row.prob_baodi === 1)
  const weighted = sure.map((row) => ({ row, weight: row.show_prob }))
  return sure.find((row) => row.drop === wish) ?? drawOne(player.world, weighted)?.row
}

/** Counts draws: the first sure prize comes after a number of its own, then one every so many. */
export class SureCounter {
  constructor(
    private readonly rules: TreasureRules,
    public count: number,
    public mini: number,
  ) {}

  readonly next = (): boolean => {
    const [first = 0] = this.rules.first_guaranteed
    this.count++
    if (this.count <= first) {
      return this.count === first
    }
    this.mini = (this.mini + 1) % this.rules.guaranteed
    return this.mini === 0
  }
}

/** Only artifacts and chips of companions step forward, nothing that merely raises others. */
function isShown(code: number): boolean {
  if (isMaterial(code)) {
    return false
  }
  const kind = getCodeType(code, false)
  const artifact = kind === SystemType.Treasured ? cfg.get('Equip').get('EquipTreasure').get(code) : null
  const thing = artifact ?? (CHIPS.includes(kind) ? cfg.get('Prop').get('Prop').get(code) : null)
  return (thing?.quality ?? 0) >= SHOWN_FROM
}

/** What is rare steps forward; what was wished for bears its mark. */
export function awardHunt(player: Player, type: number, prizes: readonly HuntPrize[], wish = 0): void {
  const rewards = prizes.map(({ drop, number = 1 }): Reward => [drop, number])
  const things = rewards.length > FEW ? together(rewards) : rewards
  const codes = [...new Set(things.map(([code]) => code))]
  player.award(type, things, {
    show: codes.filter(isShown).map((key) => ({ key, value: 1 })),
    params: things.filter(([code]) => code === wish).map(([code]) => String(code)),
  })
}
