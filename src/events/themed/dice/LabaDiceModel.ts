import type { CfgTable } from '../../../app/cfg/CfgTable'
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { DrawModel } from '../../draws/DrawModel'
import type { DrawConfig } from '../../draws/tables'

export const LabaDiceVal = {
  Keys: {
    quan: 1,
    lat: 2,
    dice_num: 3,
    double: 4,
    reset_time: 5,
    award_quan: 6,
    big_award_num: 7,
    juan_count: 8,
    big_award: 9,
  },
  /** from here on: what lies open on each card, how often each big award was won, and each product bought */
  Place: { card: 100, won: 300, product: 1_000_000 },
  _default: { 1: 0, 2: 1, 3: 0, 4: 0, 5: 0, 6: 0, 7: 0, 8: 0, 9: 0 },
  Red: { item: 1 },
  /** what may happen on a cell; `juan` brings tickets for the cards */
  EventType: { normal: 1, shop: 2, juan: 3 },
} as const
const { Keys, Place, Red } = LabaDiceVal

/** What players do there; the number of dice that are thrown is an action of its own. */
export const DiceAct = { one: 1, card: 2, buy: 3, choose: 4, allCards: 5, high: 6, ten: 10 } as const

/** Groups of the table of incidents. */
export const Incidents = { normal: 1, shop: 2, card: 3, big: 99 } as const

export interface DiceConfig extends DrawConfig {
  /** the high die */
  readonly prop_1?: number
  /** dice that must have been thrown before ten go at once */
  readonly open_ten?: number
  /** size of the head on its way, and how much lower the token stands when it rests */
  readonly argument?: readonly [scale: number, offset: number]
  /** seconds for which the shop stays */
  readonly continue?: number
}

/** A cell of the ring. */
export interface CellRow {
  readonly id: number
  /** one of `EventType`; an award lies there when absent */
  readonly incident?: number
  readonly award?: readonly ItemPair[]
}

/** Something that happens; `id` is its group. */
export interface IncidentRow {
  readonly id: number
  readonly cid: number
  /** what is told of it; {0} is what it brings */
  readonly dec?: string
  readonly award?: readonly ItemPair[]
  /** goods of the dice shop */
  readonly product?: number
  /** `BIG` stands for the chosen big award */
  readonly feature?: number
  /** how often a big award can be won */
  readonly quantity?: number
}

/** The card that hides the chosen big award. */
export const BIG = 2

/** Big awards that can be chosen from so many won ones on. */
export interface Tier {
  readonly lock_count: number
  readonly cids: readonly number[]
}

/** A ring of cells to walk with dice, a shop that comes and goes, and cards that hide a chosen award. */
export class LabaDiceModel extends DrawModel<DiceConfig> {
  protected override readonly defaults = LabaDiceVal._default
  /** marked in the window for big awards */
  chooseBigAward = 0

  protected override checkRed(): void {
    this.showRed(Red.item, GameUtils.isEnoughItem(this.token, 1))
  }

  // ---------------------------------------------------------------- tables

  get TreasureHunt(): string {
    return `TreasureHunt${this.getKeyByDay}`
  }

  get Incident(): string {
    return `Incident${this.getKeyByDay}`
  }

  get award_type(): string {
    return `award_type${this.getKeyByDay}`
  }

  get explain(): string {
    return `explain${this.getKeyByDay}`
  }

  /** Of the column for today, whatever it holds. */
  textOf(column: 'explain' | 'incident'): string | undefined {
    return (this.config as { readonly [name: string]: unknown })[`${column}${this.getKeyByDay}`] as string | undefined
  }

  get cells(): readonly CellRow[] {
    return this.getCfg()?.get(this.TreasureHunt)?.values ?? []
  }

  private groupOf(group: number): CfgTable<IncidentRow> | null | undefined {
    return this.getCfg()?.get(this.Incident)?.get(group)
  }

  incidents(group: number): readonly IncidentRow[] {
    return this.groupOf(group)?.values ?? []
  }

  incident(group: number, cid: number): IncidentRow | null | undefined {
    return this.groupOf(group)?.get(cid)
  }

  get tiers(): readonly Tier[] {
    const tiers = (this.config as { readonly [name: string]: unknown })[this.award_type] ?? {}
    return Object.entries(tiers as { readonly [count: string]: readonly number[] })
      .map(([count, cids]) => ({ lock_count: Number(count), cids }))
      .sort((one, other) => one.lock_count - other.lock_count)
  }

  // ---------------------------------------------------------------- what the server told

  get lat(): number {
    return this.get(Keys.lat) || 1
  }

  get bigAward(): number {
    return this.get(Keys.big_award) ?? 0
  }

  get tickets(): number {
    return this.get(Keys.juan_count) ?? 0
  }

  get bigAwardsWon(): number {
    return this.get(Keys.big_award_num) ?? 0
  }

  /** Absent unless the product is on sale. */
  getBuyCount(product: number): number | null | undefined {
    return this.get(Place.product + product)
  }

  getCardCid(index: number): number {
    return this.get(Place.card + index) ?? 0
  }

  getBigCount(cid: number): number {
    return this.get(Place.won + cid) ?? 0
  }

  /** What is left of a big award. */
  leftOf({ cid, quantity = 0 }: IncidentRow): number {
    return Math.max(0, quantity - this.getBigCount(cid))
  }

  getAllShopItem(): { readonly cfg: IncidentRow; readonly actId: number }[] {
    return this.incidents(Incidents.shop)
      .filter(({ product = 0 }) => (this.getBuyCount(product) ?? null) !== null)
      .map((cfg) => ({ cfg, actId: this.type }))
  }

  /** Seconds; below 0 when it has gone. */
  getShopLeftTime(): number {
    return (this.config.continue ?? 0) - (zq.timer.getServerTime() - (this.get(Keys.reset_time) ?? 0))
  }

  /** Whether no better tier is open than that of the big award, which is the chosen one when absent. */
  isHightestId(cid = this.bigAward): boolean {
    const { tiers, bigAwardsWon } = this
    const own = tiers.find(({ cids }) => cids.includes(cid))?.lock_count ?? 0
    const open = tiers.filter(({ lock_count }) => lock_count <= bigAwardsWon).at(-1)?.lock_count ?? 0
    return own >= open
  }

  /** How many dice go at once. */
  get diceCount(): number {
    const { open_ten = 0 } = this.config
    const isOpen = (this.get(Keys.dice_num) ?? 0) >= open_ten
    return isOpen && GameUtils.isEnoughItem(this.token, DiceAct.ten) ? DiceAct.ten : DiceAct.one
  }

  // ---------------------------------------------------------------- requests

  private ask(action: number, key?: number, value?: string): void {
    zq.proxy.yunProxy.reqAction({ id: this.type, action, key, value })
  }

  reqDice(count: number): void {
    this.ask(count)
  }

  reqHighDice(face: number): void {
    this.ask(DiceAct.high, face)
  }

  reqCard(index: number, all = false): void {
    this.ask(all ? DiceAct.allCards : DiceAct.card, all ? 0 : index)
  }

  reqShop(goods: number, count: number): void {
    this.ask(DiceAct.buy, goods, String(count))
  }

  reqSetBigAward(cid: number): void {
    this.ask(DiceAct.choose, cid)
  }
}
