import type { Message } from '../../proto'
import { CfgUtils } from '../app/cfg/CfgUtils'
import { SystemType } from '../app/items/GameEnum'
import { MsgAction } from '../app/items/GlobalConst'
import { isOver } from '../app/items/seasons'
import { KnownMap } from '../app/reads'
import { GameEvent, models } from '../app/registry'
import { zq } from '../app/zq'
import { log } from '../framework/log'
import { BAG_TYPE } from './BagEnum'
import { BagVal } from './BagVal'
import { followBag } from './bagFollowers'
import { hasDrop, isBoxFull, isFull, isJudgedUsable, isMerged } from './bagRules'
import { BagSouls } from './gear/BagSouls'
import type { HeldRecord } from './gear/BagStores'
import { FIELDS, type HeldKind } from './gear/kinds'
import { ItemVO } from './ItemVO'
import { checkOutStars } from './lookBadges'

export { BagVal } from './BagVal'

type ItemRecord = Message<'Res_Item_Info'>
type GearRecord = HeldRecord & { readonly action?: number }

const { Red } = BagVal

/** All things of the player that aren't worn. */
export class BagModel extends BagSouls {
  declare static readonly ins: BagModel

  /** item -> the amount that automatic processes have reserved */
  private readonly _reduceFake = new KnownMap<number, number>()

  /** badge -> the function that counts it, in this order */
  private readonly checks: ReadonlyMap<number, () => void> = new Map([
    [Red.gift, () => this.checkGiftRed()],
    [Red.compose, () => this.checkComposeRed()],
    [Red.sell, () => this.checkSellRed()],
    [Red.outStars, () => this.checkOutStarsRed()],
    [Red.treasureUpStar, () => this.checkTreasuresCanUpStar()],
    [Red.plaidWearedForge, () => this.checkWearedPlaidCompose()],
    [Red.plaidUnwearedForge, () => this.checkUnwearedPlaidCompose()],
    [Red.soulWearedForge, () => this.checkWearedSoulCompose()],
    [Red.soulUnwearedForge, () => this.checkUnwearedSoulCompose()],
    [Red.relicUpStar, () => this.checkRelicsCanUpStarRed()],
    [Red.spiritForge, () => this.checkWearedSpiritCompose()],
    [Red.propsOneKey, () => this.checkPropsUseOneKey()],
  ])

  constructor() {
    super()
    this.hooks.set(SystemType.Treasured, [this.updateMountedSpirits, this.logArtifactStar])
    this.hooks.set(SystemType.Relic, [this.updateMountedSpirits, this.logArtifactStar])
    this.hooks.set(SystemType.Soul, [this.updateMountedFlame])
  }

  // messages of the server

  updateItem(record: ItemRecord): void {
    const { code } = record
    const count = Number(record.count)
    const row = zq.cfg.get('Prop').get('Prop').get(code)
    if (!row) {
      log.model.warn(`没有找到id为${code}的配置`)
      return
    }
    const isFirst = row.mark === BAG_TYPE.SURFACE && count > 0 && this.getItemCount(code) === 0
    // an item of a look that the player has already is for the look's stars
    const isNewLook = isFirst && !ItemVO.getTemp().update(record).getMappingVO()
    if (isNewLook && models.RoleModel.loginSuccess) {
      models.RoleModel.showNewWin(row.image ?? 0)
    }
    const stored = this.updateOneProp(SystemType.Item, { ...record }, [], count > 0 ? MsgAction.Update : MsgAction.Del)
    const item = (stored ?? ItemVO.getTemp().update(record)) as ItemVO
    // a full update has just wiped it
    item.update({ _isBag: count > 0 }, true)
    followBag(record, item, row)
  }

  private updateGear(kind: Exclude<HeldKind, 200>, record: GearRecord): void {
    const piece = this.updateOneProp(kind, record, FIELDS[kind], record.action ?? MsgAction.Update)
    if (piece) {
      zq.gms.dispatchEvent(GameEvent.BagItemUpdate, piece)
    }
  }

  updateTreasured(record: Message<'Artifact'>): void {
    this.updateGear(SystemType.Treasured, { ...record })
  }

  updateRelic(record: Message<'Relic'>): void {
    this.updateGear(SystemType.Relic, { ...record })
  }

  updateSpirit(record: Message<'Spirit'>): void {
    this.updateGear(SystemType.Spirit, { ...record })
  }

  updatePlaid(record: Message<'Plaid'>): void {
    this.updateGear(SystemType.Plaid, { ...record })
  }

  updateSoul(record: Message<'Soul'>): void {
    this.updateGear(SystemType.Soul, { ...record })
  }

  updateFlame(record: Message<'Soul_Fire'>): void {
    this.updateGear(SystemType.Flame, { ...record })
  }

  updateBeast(record: Message<'Monster_Soul'>): void {
    this.updateGear(SystemType.beast, { ...record })
  }

  // counts and look-ups

  /** Held of a plain item. */
  getItemCount(code: number | string): number {
    return this.getPropInBag(SystemType.Item, Number(code))?.count ?? 0
  }

  getItemInfo(code: number | string, _raw = false): ItemVO | null {
    return this.getPropInBag(SystemType.Item, Number(code))
  }

  /** Also of gear, by item code or, with a bare kind, of the whole kind; `fold` counts every star and level. */
  getPropsCount(code: number, fold = false): number {
    const isItem = code >= 1000 && CfgUtils.getCodeType(code) === SystemType.Item
    return isItem
      ? Math.max(this.getItemCount(code) - (this._reduceFake.get(code) ?? 0), 0)
      : this.countGear(code, fold)
  }

  /** Sets some of an item aside: `getPropsCount` no longer tells it. */
  setReduceFake(code: number, count: number): void {
    this._reduceFake.set(code, count)
  }

  getItemByMark(mark: number): ItemVO[] {
    return this.getPropsInBag(SystemType.Item).filter(({ cfg }) => cfg?.mark === mark)
  }

  /** Drawers of a tab: "10" things, "20" chips. */
  getItemByBagType(tab: string | number): ItemVO[][] {
    const marks = Object.values(BAG_TYPE).filter((mark) => String(mark).startsWith(String(tab)))
    return marks.map((mark) => this.getItemByMark(mark)).filter(({ length }) => length > 0)
  }

  // badges

  override get badgeChecks(): readonly (() => void)[] {
    return [...this.checks.values()]
  }

  private light(badge: number, on: boolean): void {
    zq.rd.setRdTimes(badge, on ? 1 : 0)
  }

  checkGiftRed(): void {
    const isReady = (item: ItemVO) => isBoxFull(item) || (this.checkJudgeUseProp(item) && isFilled(item))
    this.light(Red.gift, this.getPropsInBag(SystemType.Item).some(isReady))
  }

  /** Whether the item is one that the bag wants used. */
  checkJudgeUseProp(item: ItemVO): boolean {
    return isJudgedUsable(item)
  }

  checkComposeRed(): void {
    const isReady = ({ code }: ItemVO) =>
      CfgUtils.getCodeType(code, false) === SystemType.TreasureChip && this.checkTreasureChipCanCamp(code)
    this.light(Red.compose, this.getPropsInBag(SystemType.Item).some(isReady))
  }

  /** Whether the item belongs to an event that doesn't run. */
  isOutOfSeason(code: number): boolean {
    const activity = zq.cfg.get('Prop').get('Prop').get(code)?.activity_id
    return !!activity && isOver(activity)
  }

  /** 1 when the item's event is over for good: nothing is left but to sell it. */
  checkCanSell(code: number): number {
    return this.isOutOfSeason(code) && zq.cfg.get('Prop').get('Prop').get(code)?.return_prop ? 1 : 0
  }

  checkSellRed(): void {
    const isOver = ({ code }: ItemVO) => this.checkCanSell(code) > 0
    this.light(Red.sell, this.getPropsInBag(SystemType.Item).some(isOver))
  }

  checkOutStarsRed(): void {
    checkOutStars(this.getPropsInBag(SystemType.Item))
  }

  /** Items that the one-key window can use: whether there are any, or which. */
  checkPropsOneKeyUse(prefix: number | string, wantList: true): ItemVO[]
  checkPropsOneKeyUse(prefix: number | string, wantList?: false): boolean
  checkPropsOneKeyUse(prefix: number | string, wantList = false): ItemVO[] | boolean {
    const fits = (item: ItemVO) => {
      const { mark = 0, use_type } = item.cfg ?? {}
      const isUsable = use_type === 1 || use_type === 3
      return isUsable && String(mark).startsWith(String(prefix)) && hasDrop(item) && isMerged(item) && isFull(item)
    }
    const items = this.getPropsInBag(SystemType.Item)
    return wantList ? items.filter(fits) : items.some(fits)
  }

  checkPropsUseOneKey(): void {
    this.light(Red.propsOneKey, this.checkPropsOneKeyUse(10))
  }
}

/** as `isFull`, for items that are used several at a time */
const isFilled = ({ count, cfg }: ItemVO): boolean => !!cfg?.use_number && count >= cfg.use_number
