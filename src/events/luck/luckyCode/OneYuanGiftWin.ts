/*
 * Shows the running round with its packs and countdown, and opens the list of winners once a round
 * is over. `openRecord` runs when the window is shown, when the model changes and when records
 * arrive, since any of these can come last; two round numbers in storage keep it from opening a
 * list twice. The rows are OneYuanGiftItem, which is registered by name and finds the model
 * itself.
 */
import type { ChargeConfigRow } from '../../../app/cfg/rows'
import { YunActId } from '../../../app/events/YunyingConst'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { Tip } from '../../../app/tips'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { ChargeBtn } from '../../../commerce/charge/ChargeBtn'
import { register } from '../../../engine'
import { storage } from '../../../framework'
import { BaseItem, XListItem } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import type { OneYuanGiftModel } from './OneYuanGiftModel'

interface CodePack {
  readonly cfg: ChargeConfigRow
  /** 0 if the pack isn't bought */
  readonly code: number
}

/** Sells packs with a code. After the round some codes win the big prize. */
export class OneYuanGiftWin extends YunBasePanel<OneYuanGiftModel> {
  override initEvents(): void {
    this.onModelEvent(this.actId, this.openRecord)
    // the winners can arrive after the data of the new round
    this.addEvent('YunyingRecordUpdate', (_, { id }) => id === this.actId && this.openRecord())
    this.setOnClickButton('btnRecord', () => zq.module.open(UIID.OneYuanRecordWin))
  }

  override initShow(): void {
    this.keepDrawn(this.drawRound)
    this.onSecond()
    this.openRecord()
  }

  /**
   * Joins each charge with its config. A charge without a config is dropped, so the list has no
   * row for it.
   */
  private get packs(): readonly CodePack[] {
    return Object.entries(this.actModel.getShopLst()).flatMap(([charge, code]): CodePack[] => {
      const cfg = models.ChargeModel.getChargeCfg(Number(charge))
      return cfg ? [{ cfg, code }] : []
    })
  }

  private drawRound(): void {
    const { actModel: model } = this
    this.updateBg()
    const [prize] = model.prizeOf(model.getNowLun())
    this.get('BaseItem', BaseItem, { data: prize ? GameUtils.createOneProp(prize) : null })
    this.updateXList('listView', this.packs)
    this.updateRichText('lbNum', this.localized('yunying.oneYuanNum', [model.getJoinNum(), model.getPrizeNum()]))
  }

  /**
   * Opens the winners of a round that has ended, once for each round. The last round for which the player has a code comes
   * first.
   */
  private openRecord(): void {
    const { actModel: model } = this
    // The round is stored while its codes are still in the shop list, because the next round
    // replaces them there.
    if (this.packs.some(({ code }) => code)) {
      storage.set(StorageKey.OneYuanLastBuy, model.getNowLun())
    }
    const shown = storage.getNumber(StorageKey.OneYuanLun)
    const bought = storage.getNumber(StorageKey.OneYuanLastBuy)
    // With 2 shown, 3 bought and 5 last over, round 3 opens first and is stored as shown. On a
    // later call 3 is no longer greater than 3, so 5 is next. A round without known winners is
    // passed over.
    const lun = [bought, model.lastOver].find((round) => round > shown && model.isOver(round))
    // Nothing is stored while a list is open, so a waiting round gets its turn on a later call.
    if (lun && !zq.module.has(UIID.OneYuanRecordWin)) {
      storage.set(StorageKey.OneYuanLun, lun)
      zq.module.open(UIID.OneYuanRecordWin, { lun })
    }
  }

  override onSecond(): void {
    const { actModel: model } = this
    // The time left turns negative once a round has ended, so it is held at 0. Only in the last
    // round does 0 mean the end; in earlier ones the clock stays at 0 until the next round's data
    // arrive.
    const [round, rounds, left] = [model.getNowLun(), model.windows.length, Math.max(0, model.getLeftTime())]
    const isEnd = round === rounds && left === 0
    const time = isEnd ? this.localized('yunying.oneYuanEndTime') : DateUtils.getFormatBySecond14(left)
    this.updateRichText('lbTime', this.localized('yunying.oneYuanTime', [`${round}/${rounds}`, time]))
  }
}

export class OneYuanGiftItem extends XListItem<CodePack> {
  private get model(): OneYuanGiftModel {
    return models.YunModel.getModel<OneYuanGiftModel>(YunActId.OneYUanGift)
  }

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override dataChanged(): void {
    const { cfg, code } = this.data
    this.updateLabel('lbName', cfg.name ?? '')
    this.get('BaseItem', BaseItem, { data: cfg.props?.[0] ? GameUtils.createOneProp(cfg.props[0]) : null })
    // The button and the code exclude each other: code 0 leaves the pack for sale, any other code
    // takes the button's place.
    this.setShown('btnBuy', !code)
    this.get('btnBuy', ChargeBtn)?.setChargetCfg(cfg).checkShowDsc()
    this.setShown('nodeCode', !!code)
    this.updateLabel('lbCode', code)
  }

  private onBuy(): void {
    const { id } = this.data.cfg
    // The hours are checked first, then the round itself. Both edges of the hours count as open:
    // with hours from 36000 to 43200 and a round begun on time, second 43200 passes the first
    // check, but the time left is 0 and the sale is refused.
    if (!this.model.enterOpen()) {
      zq.module.toast(Tip.saleIsShut)
    } else if (this.model.getLeftTime() <= 0) {
      zq.module.toast('yunying.oneYuanEnd', true)
    } else {
      models.ChargeModel.getGiftByChargeId(id, 0)
    }
  }
}

register('OneYuanGiftItem', OneYuanGiftItem)
