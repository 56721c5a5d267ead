/*
 * Draws a list of days and the packs of the chosen day. Both redraw through keepDrawn: drawDays
 * falls back to the event's current day while nothing is chosen and hands it to select, which sets
 * `chosen` before drawPacks reads it. Days count from 1 and list indexes from 0, so each crossing
 * adds or subtracts 1. Marks in the local store tell which days were seen; they are written when
 * the player leaves a day or the view is disabled, and the pack items read them for their badges.
 */
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, BgTypes, ComBuyButton, stampGone, XList, XListItem } from '../../ui'
import { SevenGoalModel, seenPacks } from './SevenGoalModel'
import { SevenGoalShopModel } from './SevenGoalShopModel'

const MUST_HAVE = 1

interface Pack {
  readonly cfg: ChargeConfigRow
  readonly day: number
  readonly tag: number
  readonly order: number
  readonly bought: number
  readonly isSoldOut: boolean
}

/**
 * Day 0 stands for "nothing chosen yet" and is never stored. The store is written only if the day
 * isn't marked yet.
 */
const markSeen = (day: number): boolean => {
  const isNews = day > 0 && !seenPacks.isSeen(day)
  if (isNews) {
    seenPacks.set(day, true)
  }
  return isNews
}

/** Sells the packs of each of the seven days. */
export class SevenGoalBuyView extends BasePanelComp {
  private chosen = 0

  override initShow(): void {
    this.get('listLeft', XList)?.setSelectHandler((_: unknown, index: number) => this.select(index + 1))
    this.keepDrawn(this.drawDays)
  }

  override onDisable(): void {
    super.onDisable()
    // select marks only the day that the player leaves, so the day still open has to be marked
    // here.
    markSeen(this.chosen)
  }

  private get day(): number {
    return SevenGoalModel.ins.day
  }

  private drawDays(): void {
    const { maxDay } = SevenGoalModel.ins
    const days = Array.from({ length: maxDay }, (_, at) => ({ day: at + 1, isLocked: at + 1 > this.day }))
    const list = this.updateXList('listLeft', days)
    // With `chosen` 0 and event day 3, this gives 3: index 2 is selected and select(3) runs. Later
    // redraws keep the player's choice.
    const day = this.chosen || this.day
    if (list && list.selectedId !== day - 1) {
      list.selectedId = day - 1
    }
    if (day !== this.chosen) {
      this.select(day)
    }
  }

  private select(day: number): void {
    // A locked day leaves `chosen` as it was and puts the selection back, so day 2 returns to
    // index 1. Without a choice, Math.max keeps the index at 0.
    if (day > this.day) {
      zq.module.toast(Tip.notYet)
      this.get('listLeft', XList, { selectedId: Math.max(1, this.chosen) - 1 })
      return
    }
    const before = this.chosen
    this.chosen = day
    this.keepDrawn(this.drawPacks)
    if (before !== day) {
      markSeen(before)
    }
  }

  private drawPacks(): void {
    this.updateXList('listView', packsOf(this.chosen))
  }
}

/** Returns the packs of a day; packs that are sold out come last. */
function packsOf(day: number): Pack[] {
  const model = SevenGoalShopModel.ins
  return model
    .getWeeksPack(day)
    .flatMap(({ id, tag = 0, order = 0 }): Pack | [] => {
      const cfg = model.getChargeCfg(id)
      const bought = model.getBuyTime(id)
      // With a limit of 3, the third purchase makes a pack sold out. A missing limit counts as 0,
      // which gives sold out too. Ids without a charge row are dropped.
      return cfg ? { cfg, day, tag, order, bought, isSoldOut: bought >= (cfg.buy_time ?? 0) } : []
    })
    .sort((a, b) => Number(a.isSoldOut) - Number(b.isSoldOut) || a.order - b.order)
}

export class SevenGoalBuyDay extends XListItem<{ readonly day: number; readonly isLocked: boolean }> {
  override dataChanged(): void {
    const { day, isLocked } = this.data
    this.updateLabel('labName', this.localized('charge.day', [StringUtils.translateNumber2(day)]))
    this.setShown('imgLock', isLocked)
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgOn', this.selected)
  }
}

export class SevenGoalBuyItem extends XListItem<Pack> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', () => {
      models.ChargeModel.getGiftByChargeId(this.data.cfg.id, this.data.bought)
    })
  }

  override dataChanged(): void {
    const { cfg, day, tag, bought, isSoldOut } = this.data
    const { name = '', props = [], buy_time = 0, money = 0, currency } = cfg
    const isFree = money === 0 && !currency
    const word = isFree
      ? this.localized('hatch.free')
      : money > 0
        ? this.localized('common.yuan1', [money])
        : this.localized('welfare.buy')
    this.updateLabel('labDec', name)
    this.updateLabel('labLimit', this.localized('welfare.xiangou_4', [buy_time - bought, buy_time]))
    this.updateXList('listAward', GameUtils.createProps(props))
    this.setShown('imgMark', tag !== 0)
    this.updateImg('imgMark', `common1_zh#img_${tag === MUST_HAVE ? 'bimai' : 'chaozhi'}`)
    this.setShown('btnGet', !isSoldOut)
    stampGone(this, 'imgGot', isSoldOut, cfg)
    // Free packs keep their badge. Packs for a currency show it until their day is marked as seen,
    // and packs for money don't show it.
    this.get('btnGet', ComBuyButton)
      ?.setActionText(word)
      .setBgImg(BgTypes.Small_Yellow)
      .setCost(money === 0 && currency ? [currency] : null)
      .showRed(isFree || (money === 0 && !seenPacks.isSeen(day)))
  }
}

register('SevenGoalBuyView', SevenGoalBuyView)
register('SevenGoalBuyDay', SevenGoalBuyDay)
register('SevenGoalBuyItem', SevenGoalBuyItem)
