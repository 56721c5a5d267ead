import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import type { ModuleRecord } from '../../app/BaseModuleData'
import { GameUtils } from '../../app/items/GameUtils'
import { KnownMap } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { goodsOfKey, HARD, isPartner, Keys, shopKey } from './keys'
import type { NodeRow } from './tables'

type Team = Message<'Battle_Report_Team'>

const BADGE = 70051501
const NOTHING: ReadonlyMap<number, number> = new Map()

/** The nodes of the path in their order. */
export const pathOf = (hard = HARD): readonly NodeRow[] =>
  zq.cfg.get('Fairyland').get('Fairyland').get(hard)?.values ?? []

/** The player's progress on today's path, and the partners' remaining HP. */
export class FairylandModel extends BaseModel {
  declare static readonly ins: FairylandModel

  private readonly enemies = new Map<number, Team>()
  private readonly hps = new KnownMap<number, number>()
  /** node -> goods -> number of purchases */
  private readonly goods = new KnownMap<number, KnownMap<number, number>>()
  private lastPassed = 0
  /** the path is finished, and the player has not been congratulated yet */
  isOver = false

  /** Each message of the server contains all values. */
  override setDatas(record: ModuleRecord, notify = true): void {
    this.hps.clear()
    this.goods.clear()
    this.clearData()
    if ((Number(record[Keys.passed]) || 0) < pathOf().length) {
      this.isOver = false
    }
    for (const [key, value] of Object.entries(record)) {
      this.setData(Number(key), value, notify)
    }
  }

  override setData(key: number, value: number | string, notify = true): void {
    if (key === Keys.passed && !this.isOver) {
      this.isOver = this.lastPassed > 0 && value === pathOf().length
      this.lastPassed = Number(value)
    }
    super.setData(key, value, notify)
    if (isPartner(key)) {
      this.hps.set(key, Number(value))
    }
    const own = goodsOfKey(key)
    if (own) {
      const shop = this.goods.get(own.node) ?? new KnownMap<number, number>()
      this.goods.set(own.node, shop.set(own.goods, Number(value)))
    }
  }

  get hard(): number {
    return this.get(Keys.hard) || HARD
  }

  /** the node to take next */
  get newLevel(): number {
    return (this.get(Keys.passed) ?? 0) + 1
  }

  isOpenOver(): boolean {
    return this.isOver
  }

  updateEnemyDate({ level, team }: Message<'Res_Fairyland_Formation'>): void {
    this.enemies.set(level, team)
  }

  getEnemyByLevel(node: number): Team | undefined {
    return this.enemies.get(node)
  }

  /** partner -> remaining HP in ten-thousandths; partners that are missing here have full HP */
  getPartnerHps(): ReadonlyMap<number, number> {
    return this.hps
  }

  getShopLstById(node: number): ReadonlyMap<number, number> {
    return this.goods.get(node) ?? NOTHING
  }

  getShopRewardState(node: number): number | undefined {
    return this.get(shopKey(node))
  }

  /** Fallen partners stay out until the next day. */
  canFight(partner: number): boolean {
    return this.hps.get(partner) !== 0
  }

  private get hasFighters(): boolean {
    return models.CardModel.getAllCards().some(({ code }) => this.canFight(code))
  }

  protected override checkRed(): void {
    const isOpen = GameUtils.checkOpenLimit(UIID.FairylandMainView, false)
    const isDone = this.get(Keys.finished) === 1 || this.isOver
    zq.rd.setRdTimes(BADGE, Number(isOpen && !isDone && this.hasFighters))
  }
}
