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
  /** bases for the prize of each open card, for the number of wins of each big award, and for purchases of each product */
  Place: { card: 100, won: 300, product: 1_000_000 },
  _default: { 1: 0, 2: 1, 3: 0, 4: 0, 5: 0, 6: 0, 7: 0, 8: 0, 9: 0 },
  Red: { item: 1 },
  /** types of incidents on a cell; `juan` brings tickets for the cards */
  EventType: { normal: 1, shop: 2, juan: 3 },
} as const
const { Keys, Place, Red } = LabaDiceVal

/** Actions of the event. A throw has the number of its dice as action. */
export const DiceAct = { one: 1, card: 2, buy: 3, choose: 4, allCards: 5, high: 6, ten: 10 } as const

/** Groups in the table of incidents. */
export const Incidents = { normal: 1, shop: 2, card: 3, big: 99 } as const

export interface DiceConfig extends DrawConfig {
  /** item of the high die */
  readonly prop_1?: number
  /** number of thrown dice from which on ten can be thrown at once */
  readonly open_ten?: number
  /** scale of the moving head, and distance by which the resting token is lower */
  readonly argument?: readonly [scale: number, offset: number]
  /** seconds for which the shop is open */
  readonly continue?: number
}

/** A cell of the ring. */
export interface CellRow {
  readonly id: number
  /** one of `EventType`; without it the cell has an award */
  readonly incident?: number
  readonly award?: readonly ItemPair[]
}

/** An incident; `id` is its group. */
export interface IncidentRow {
  readonly id: number
  readonly cid: number
  /** text; {0} is its award */
  readonly dec?: string
  readonly award?: readonly ItemPair[]
  /** goods of the shop */
  readonly product?: number
  /** `BIG`: stands for the chosen big award */
  readonly feature?: number
  /** number of times that a big award can be won */
  readonly quantity?: number
}

/** Value of `feature` for the card that hides the chosen big award. */
export const BIG = 2

/** Big awards that are open after a number of won ones. */
export interface Tier {
  readonly lock_count: number
  readonly cids: readonly number[]
}

/** Holds a ring of cells for dice, a shop that is open at times, and cards that hide a chosen award. */
export class LabaDiceModel extends DrawModel<DiceConfig> {
  protected override readonly defaults = LabaDiceVal._default
  /** award that is selected in the window of big awards */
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

  /** Gives the text of a column for today. */
  textOf(column: 'explain' | 'incident'): string | undefined {
    return (this.config as { readonly [name: string]: unknown })[`${column}${this.getKeyByDay}`] as string | undefined
  }

  get cells(): readonly CellRow[] {
    return this.tableOfDay(this.TreasureHunt)?.values ?? []
  }

  private groupOf(group: number): CfgTable<IncidentRow> | null | undefined {
    return this.tableOfDay(this.Incident)?.get(group)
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

  // ---------------------------------------------------------------- data of the server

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

  /** Gives how often a product was bought; undefined or null if it isn't for sale. */
  getBuyCount(product: number): number | null | undefined {
    return this.get(Place.product + product)
  }

  getCardCid(index: number): number {
    return this.get(Place.card + index) ?? 0
  }

  getBigCount(cid: number): number {
    return this.get(Place.won + cid) ?? 0
  }

  /** Gives the remaining number of a big award. */
  leftOf({ cid, quantity = 0 }: IncidentRow): number {
    return Math.max(0, quantity - this.getBigCount(cid))
  }

  getAllShopItem(): { readonly cfg: IncidentRow; readonly actId: number }[] {
    return this.incidents(Incidents.shop)
      .filter(({ product = 0 }) => (this.getBuyCount(product) ?? null) !== null)
      .map((cfg) => ({ cfg, actId: this.type }))
  }

  /** Gives the remaining seconds of the shop; below 0 when it is closed. */
  getShopLeftTime(): number {
    return (this.config.continue ?? 0) - (zq.timer.getServerTime() - (this.get(Keys.reset_time) ?? 0))
  }

  /** Tells whether the award (by default the chosen one) is from the highest open tier. */
  isHightestId(cid = this.bigAward): boolean {
    const { tiers, bigAwardsWon } = this
    const own = tiers.find(({ cids }) => cids.includes(cid))?.lock_count ?? 0
    const open = tiers.filter(({ lock_count }) => lock_count <= bigAwardsWon).at(-1)?.lock_count ?? 0
    return own >= open
  }

  /** Number of dice for the next throw. */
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
