import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { BaseWinComp, ComBuyButton, TabBarCom, XList, XToggle } from '../../ui'
import { DemonItem } from './DemonItem'
import { DemonModel, type DemonTab } from './DemonModel'
import './DemonTabBarItem'
import { DemonVal } from './DemonVal'

const { State, Red } = DemonVal
const Way = { free: 1, paid: 2 } as const
const BEFORE_EFFECT = 0.2
const BLOCKED = 2

interface SweepCost {
  readonly hasCount: boolean
  readonly costNum: number
  readonly costId: number
}

/** `tabIdx`: the first dungeon to show; `fromFight`: the player returns from a fight */
export type DemonPageData = { readonly tabIdx?: number; readonly fromFight?: boolean } | undefined

/** The page of six dungeons for resources of growth. */
export class DemonPage extends BaseWinComp<DemonPageData> {
  private readonly model = DemonModel.ins
  private type = 0
  /** The barrier whose fight has led here. The page may still stand below a later fight, whose result needs that barrier. */
  private fought = 0

  override initEvents(): void {
    this.onModelEvent(this.model.type, this.unlockSoon)
    this.addEvent('DemonLockEffComplete', () => this.block(false))
    this.setOnClickButton('btnSweep', this.onSweepAll)
    this.setOnClickButton('checkBox1', () => zq.module.toast('copy.freeSweepStays', true))
    this.get('checkBox2', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => {
      storage.set(StorageKey.DemonVelmoraSweep, isChecked ? '1' : '')
      this.keepDrawn(this.drawCost)
    })
  }

  override initView(): void {
    const { model } = this
    if (!this._vdata?.fromFight) {
      model.passId = 0
    }
    this.fought = model.passId
    const tabs = model.getOpenList()
    const strip = this.get('tabBar', TabBarCom)
      ?.setTabData(tabs)
      .setRed(tabs.map(({ rdID }) => rdID))
    strip?.tab.setSelectHandler((_: unknown, index: number, tab: DemonTab) => this.onTab(index, tab))
    const wanted = tabs.findIndex(({ id }) => id === this._vdata?.tabIdx)
    this.scheduleOnce(() => {
      if (strip) {
        strip.tab.selectedId = model.lastIdx || Math.max(0, wanted)
      }
    })
    this.block(false)
    this.setShown('sweepBar', this.canSweepAll)
  }

  private get canSweepAll(): boolean {
    const { isFly, open_days } = models.ServerModel
    const [first, last] = this.model.getConfig().open_all_mpo
    return !!isFly || (open_days >= first && open_days <= last)
  }

  private block(isBlocked: boolean): void {
    this.setShown('blocker', isBlocked)
  }

  // ---------------------------------------------------------------- the chosen dungeon

  private onTab(index: number, { id: type }: DemonTab): void {
    this.type = type
    const list = this.updateXList('listView', this.model.getCfgsByType(type))
    list.INDEX = index
    this.keepDrawn(this.drawCost)
    this.get('checkBox2', XToggle, { isChecked: this.pays })
    this.unlockSoon()
    this.updateImg('imgScene', `picture@treasury/bg${type}`)
    this.updateImg('imgDemon', `picture@treasury/demon${type}`, false)
    this.get('listView', XList)?.scrollTo(this.currentPlace())
  }

  /** The index of the barrier that can be swept, otherwise of the next one. */
  private currentPlace(): number {
    const states = this.model.getCfgsByType(this.type).map(({ type, id }) => this.model.getState(type, id))
    const last = states.indexOf(State.last)
    return Math.max(0, last < 0 ? states.indexOf(State.next) : last)
  }

  private unlockSoon(): void {
    this.unschedule(this.unlock)
    this.scheduleOnce(this.unlock, BEFORE_EFFECT)
  }

  /** Plays the animation that opens the barrier after the one that was just won. */
  private readonly unlock = (): void => {
    const isOwn = this.fought > 0 && this.fought === this.model.passId
    const cells = (isOwn && this.get('listView', XList)?.displayData) || []
    if (cells.some(({ item }) => item.getComponent(DemonItem)?.playLockEff())) {
      this.block(true)
      this.scheduleOnce(() => this.block(false), BLOCKED)
    }
  }

  // ---------------------------------------------------------------- all at once

  private get pays(): boolean {
    return storage.get(StorageKey.DemonVelmoraSweep) !== ''
  }

  /** The cost of all remaining sweeps in all dungeons. */
  getSweepCost(): SweepCost {
    const { model } = this
    const prices = model
      .getOpenList()
      .filter(({ id }) => model.getCfgsByType(id).some((row) => model.getState(id, row.id) === State.last))
      .flatMap(({ id }) => model.pricesOf(id))
    const costNum = prices.reduce((sum, [, count]) => sum + count, 0)
    return { hasCount: prices.length > 0, costNum, costId: model.getConfig().mop_cost[0]?.[0] ?? 0 }
  }

  private drawCost(): void {
    const { hasCount, costId, costNum } = this.getSweepCost()
    const cost: ItemPair = [costId, costNum]
    const hasFree = this.model.getOpenList().some((tab) => this.model.checkSweepRed(tab))
    const button = this.get('btnSweep', ComBuyButton)
    // without free sweeps the button is grey, and a tap tells the reason
    button?.setClickEnable(hasCount).setGray(!hasCount || !(this.pays || hasFree))
    button?.setCost(this.pays ? [cost] : null)
    button?.bindRed(this.pays ? 0 : Red.sweep)
    if (this.pays) {
      button?.showRed(hasCount && GameUtils.isEnoughItem([cost]))
    }
  }

  private onSweepAll(): void {
    const { hasCount, costId, costNum } = this.getSweepCost()
    if (!this.pays) {
      if ((zq.rd.checkRedTimes(Red.sweep) ?? 0) > 0) {
        zq.proxy.main.reqDemonSweep(0, Way.free)
      } else {
        zq.module.toast('copy.mfsdcsxz', true)
      }
    } else if (!hasCount) {
      zq.module.toast(Tip.nothingToSweep)
    } else if (GameUtils.isEnoughItem(costId, costNum, true)) {
      zq.proxy.main.reqDemonSweep(0, Way.paid)
    }
  }

  /** A fight closes the page without this method, so that it opens again in the same state. */
  override close(): void {
    this.model.lastIdx = 0
    this.model.passId = 0
    super.close()
  }
}
