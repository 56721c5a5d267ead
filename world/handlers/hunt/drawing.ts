// Functions that all permanent draws share: prices, draws by the shown chances, and the presentation of rare things.
import { getCodeType } from '../../../src/app/cfg/kinds'
import { SystemType } from '../../../src/app/items/GameEnum'
import type { HuntPrize, TreasureRules } from '../../../src/events/hunt/tables'
import { cfg } from '../../config'
import { drawOne } from '../../draws'
import { type Player, type Reward, Tip } from '../../Player'
import { together } from '../../rewards'
import { isMaterial } from '../../tables/gear/treasures'

/** more awards than these are added up by thing */
const MOST_SINGLE = 10
/** lowest quality that is presented */
const SHOWN_FROM = 4
const CHIPS: readonly number[] = [SystemType.BeautyChip, SystemType.FairyChip]

export const treasure = () => cfg.get('Treasure')

/** Refuses a number of draws that the client doesn't offer. */
export function checkCount(player: Player, count: number): void {
  if (!Number.isSafeInteger(count) || count < 1 || count > treasure().get('Config').guaran_limit) {
    player.refuse(Tip.unknownRequest)
  }
}

export const priceOf = (cost: Reward | undefined, count: number): Reward[] => (cost ? [[cost[0], cost[1] * count]] : [])

/** Ends a batch when the player can choose a wish, since guaranteed prizes depend on it. `open`: the draws before the first wish. */
export const upToWish = (count: number, made: number, open: number): number =>
  made < open ? Math.min(count, open - made) : count

/** Draws prizes. `sure` runs before each draw and gives a guaranteed prize when one is due. */
export function drawHunt<Row extends HuntPrize>(
  player: Player,
  rows: readonly Row[],
  count: number,
  sure: () => Row | undefined = () => undefined,
): Row[] {
  const weighted = rows.map((row) => ({ row, weight: row.show_prob }))
  return Array.from({ length: count }, () => sure() ?? drawOne(player.world, weighted)?.row).filter((row) => !!row)
}

/** Returns a guaranteed prize: the wished one, or one by the chances. */
export function surePrize<Row extends HuntPrize>(player: Player, rows: readonly Row[], wish = 0): Row | undefined {
  const sure = rows.filter((row) => row.prob_baodi === 1)
  const weighted = sure.map((row) => ({ row, weight: row.show_prob }))
  return sure.find((row) => row.drop === wish) ?? drawOne(player.world, weighted)?.row
}

/** Counts draws up to the next guaranteed prize; the first one comes after a number of its own. */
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

/** Whether a thing is presented: only artifacts and chips of companions are, not their materials. */
function isShown(code: number): boolean {
  if (isMaterial(code)) {
    return false
  }
  const kind = getCodeType(code, false)
  const artifact = kind === SystemType.Treasured ? cfg.get('Equip').get('EquipTreasure').get(code) : null
  const thing = artifact ?? (CHIPS.includes(kind) ? cfg.get('Prop').get('Prop').get(code) : null)
  return (thing?.quality ?? 0) >= SHOWN_FROM
}

/** Awards prizes: rare ones are presented, and the wished one is marked. */
export function awardHunt(player: Player, type: number, prizes: readonly HuntPrize[], wish = 0): void {
  const rewards = prizes.map(({ drop, number = 1 }): Reward => [drop, number])
  const things = rewards.length > MOST_SINGLE ? together(rewards) : rewards
  const codes = [...new Set(things.map(([code]) => code))]
  player.award(type, things, {
    show: codes.filter(isShown).map((key) => ({ key, value: 1 })),
    params: things.filter(([code]) => code === wish).map(([code]) => String(code)),
  })
}
