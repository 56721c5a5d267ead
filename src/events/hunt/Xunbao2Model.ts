import { BaseModel } from '../../app/BaseModel'
import { GameUtils } from '../../app/items/GameUtils'
import { followFields } from '../../app/reads'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { lastDraw } from '../../items/gain/lastDraw'
import {
  getFreeTime,
  huntConfig,
  SOONER_ARTIFACTS,
  sooner,
  type TaskRecord,
  TwinKeys,
  tokenOf,
  XunbaoType,
} from './kinds'
import { TwinHunt } from './TwinHunt'
import { XunbaoShopModel } from './XunbaoShopModel'

export const Xunbao2Var = {
  Keys: { free: 2, score: 3, high_num: 4, low_num: 5, free_time: 6, ...TwinKeys },
  _default: { 2: 0, 3: 0, 4: 0, 5: 0, 6: 0, 21: 0, 22: 0, 23: 0 },
  Red: { low: 70070101, high: 70070103, shop: 70070104, score: 70070105 },
} as const

const { Keys, Red } = Xunbao2Var
/** number of draws that lights a badge */
const MANY = 10

/** shops of packs: condition, hunt and badge */
const SHOPS = [
  { openId: '827', kind: XunbaoType.xunbao, red: Red.shop },
  { openId: '827#2', kind: XunbaoType.canbao, red: 70070204 },
  { openId: '827#3', kind: XunbaoType.xunxian, red: 70070304 },
] as const

const light = (red: number, isOn: boolean): void => zq.rd.setRdTimes(red, isOn ? 1 : 0)

/** Holds the hunts for artifacts and divine powers. */
export class Xunbao2Model extends BaseModel {
  declare static readonly ins: Xunbao2Model

  /** data of the last draw, see `lastDraw()` */
  declare againItemId: number
  declare againNum: number
  declare clickTime: number
  declare clickCool: number

  readonly getFreeTime = getFreeTime
  readonly powers = followFields(
    new TwinHunt(this, XunbaoType.canbao, { free: 70070201, many: 70070202, task: 70070205 }),
  )

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(Xunbao2Var._default, notify)
  }

  /** task -> progress @public */
  get canbaoTask(): ReadonlyMap<number, TaskRecord> {
    return this.powers.tasks
  }

  get score(): number {
    return this.get(Keys.score) ?? 0
  }

  /** Gives the seconds until the next free draw of artifacts. */
  getXunbaoFreeTime(): number {
    return this.getFreeTime(this.get(Keys.free_time) ?? 0, sooner(huntConfig().free_time, SOONER_ARTIFACTS))
  }

  /** @public */
  getCanbaoFreeTime(): number {
    return this.powers.freeIn
  }

  // ---------------------------------------------------------------- badges

  protected override checkRed(): void {
    this.checkXunbaoRed()
    this.powers.lightBadges()
    for (const shop of SHOPS) {
      this.checkShopRed(shop.openId, shop.kind, shop.red)
    }
  }

  private checkXunbaoRed(): void {
    if (!GameUtils.checkOpenLimit('827', false)) {
      return
    }
    const { low_cost, high_cost, transition_cost } = huntConfig()
    light(Red.low, this.getXunbaoFreeTime() === 0 || GameUtils.isEnoughItem(tokenOf(low_cost), MANY))
    light(Red.high, GameUtils.isEnoughItem(tokenOf(high_cost), MANY))
    light(Red.score, this.score >= transition_cost)
  }

  /** Lights the badge while a free pack can be claimed. */
  private checkShopRed(openId: string, kind: number, red: number): void {
    if (GameUtils.checkOpenLimit(openId, false)) {
      const packs = zq.cfg.get('Treasure').get('Shop').get(kind)?.values ?? []
      light(
        red,
        packs.some(({ recharge_id }) => isFreePack(recharge_id)),
      )
    }
  }
}

function isFreePack(chargeId: number): boolean {
  const row = models.ChargeModel.getChargeCfg(chargeId)
  const { vip_limit = 0, money = 0, currency, buy_time = 0 } = row ?? {}
  const isFree = !!row && money === 0 && !currency
  return isFree && vip_limit <= models.RoleModel.vip && XunbaoShopModel.ins.bought(chargeId) < buy_time
}

for (const name of ['againItemId', 'againNum', 'clickTime', 'clickCool'] as const) {
  Object.defineProperty(Xunbao2Model.prototype, name, {
    get: () => lastDraw()[name],
    set: (value: number) => {
      lastDraw()[name] = value
    },
  })
}
