/*
 * Runs the page on which packs are bought and their draws used. The tabs set one index, and the
 * prizes, the offer and the key of a draw all follow from it. A draw is sent to the server, and
 * the event for that action starts the opening of the chest. Awards come through an event of their
 * own and are handed to the base panel, which calls back to open the gain window. When the opening
 * ends, the resting chest is put back.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { ChargeBtn } from '../../../commerce/charge/ChargeBtn'
import { register } from '../../../engine'
import type { Award } from '../../../items/gain/award'
import { playEffect, XButton, XList, XListItem } from '../../../ui'
import { DrawPanel } from '../../draws/DrawPanel'
import { XueZhaoGiftIcon } from './XueZhaoGiftIcon'
import { DRAW, type GiftPackRow, type XueZhaoGiftModel, XueZhaoGiftVal } from './XueZhaoGiftModel'

const [IDLE, OPENS] = [51060801, 51060802] as const
/** seconds until the chest counts as open, even if its effect has failed */
const OPENING = 1.6
/**
 * Matches the nodes item1 to item8; prizes after the eighth aren't drawn.
 */
const BUBBLES = 8
/** scale of the chest, which leaves room for the prizes */
const SCALE = 0.66

/**
 * What a tab needs: the pack, and the id of the badge that tells of its draws.
 */
interface Tab {
  readonly row: GiftPackRow
  readonly red: number
}

/** Sells packs with a draw. The prizes of the selected pack float around a chest. */
export class XueZhaoGiftView extends DrawPanel<XueZhaoGiftModel> {
  protected override readonly skipKey = StorageKey.XueZhaoGiftJump
  /**
   * Index of the selected pack, shared by the offer, the purchase and the draw.
   */
  private at = 0

  override initEvents(): void {
    this.addEvent('XuezhaoAward', (_, award) => this.holdAward(award))
    // Compares both the event and the action, since other ones must not open this chest.
    this.addEvent('YunAction', (_, { id, action }) => id === this.actId && action === DRAW && this.playOpening())
    this.get('listPack', XList)?.setSelectHandler((_: unknown, at: number) => this.select(at))
    this.setOnClickButton('btnBuy', this.onClickBuy)
    this.setOnClickButton('btnDraw', () => this.drawPrizes(1))
    this.setOnClickButton('btnFree', this.onClickFree)
  }

  override initShow(): void {
    const { actModel: model } = this
    // Starts on the first pack that has a draw left. With none, `findIndex` gives -1 and the first
    // pack is taken.
    const due = model.packs.findIndex(({ prize }) => model.getLeftChouCount(prize) > 0)
    this.at = Math.max(0, due)
    this.bindRed(this.setRedId(XueZhaoGiftVal.Red.redFree), undefined, 'btnFree')
    // Badge numbers are the index plus 1, as in the model's check. The free badge is 9, so the
    // numbers stay apart for up to eight packs.
    this.updateXList(
      'listPack',
      model.packs.map((row, at): Tab => ({ row, red: this.setRedId(at + 1) })),
    ).selectedId = this.at
    this.rest()
    // Called directly, because `select` ignores an index that is already the current one.
    this.showPack()
    this.showTimeLeft('labTime')
  }

  private get row(): GiftPackRow | undefined {
    return this.actModel.packs[this.at]
  }

  private select(at: number): void {
    if (at !== this.at) {
      this.at = at
      this.showPack()
    }
  }

  // ---------------------------------------------------------------- the selected pack

  private showPack(): void {
    const prizes = this.row ? this.actModel.prizesOf(this.row) : []
    // Goes through all places and not just the prizes, so that bubbles of an earlier pack
    // disappear: with five prizes, item6 to item8 are hidden.
    for (let place = 0; place < BUBBLES; place++) {
      const { award: itemId = 0, award_num: count = 1, radio } = prizes[place] ?? {}
      this.setShown(`item${place + 1}`, itemId > 0)
      if (itemId > 0) {
        this.get(`item${place + 1}`, XueZhaoGiftIcon)?.setData({ itemId, count, index: place + 1, radio })
      }
    }
    this.keepDrawn(this.drawOffer)
  }

  private drawOffer(): void {
    const { actModel: model, row } = this
    // Without a pack or its charge the offer is left as it was.
    const cfg = row && models.ChargeModel.getChargeCfg(row.id)
    if (!cfg) {
      return
    }
    // These are separate counts: purchases still allowed, and draws not yet used. With a limit of
    // 5 and 2 bought, `left` is 3 and the label reads 3/5, whatever the draws are.
    const [left, draws] = [model.leftOf(row), model.getLeftChouCount(row.prize)]
    this.updateLabel('labName', cfg.name ?? '')
    this.updateLabel('labLimit', this.localized('act.xiangou', [`${left}/${cfg.buy_time ?? 0}`]))
    this.updateXList('listAward', GameUtils.createProps(cfg.props))
    const button = this.get('btnBuy', ChargeBtn)
      ?.setChargetCfg(cfg)
      .setClickEnable(left > 0, true)
    // Set after the charge has been given to the button, so that this text has the last word.
    if (left === 0) {
      button?.setBtnLabel(this.localized('welfare.yigoumai'))
    }
    this.get('btnDraw', XButton)
      ?.setBtnLabel(this.localized('money.open', [draws]))
      .setGrayScale(draws === 0)
      .showRed(draws > 0)
    // The free charge is offered only while its number of purchases is 0.
    this.setShown('btnFree', model.getBuyCount() === 0)
  }

  private onClickBuy(): void {
    const { row } = this
    if (row) {
      models.ChargeModel.getGiftByChargeId(row.id, models.ChargeModel.getChargeData(row.id) ?? 0)
    }
  }

  private onClickFree(): void {
    const { freeId } = this.actModel
    // The count comes from the event's own data here, while a pack takes its count from the charge
    // model.
    models.ChargeModel.getGiftByChargeId(freeId, this.actModel.getBuyCount())
  }

  // ---------------------------------------------------------------- drawing

  protected override mayDraw(): boolean {
    const isDue = this.actModel.getLeftChouCount(this.row?.prize ?? 0) > 0
    if (!isDue) {
      zq.module.toast('money.noDraws', true)
    }
    return isDue
  }

  protected override sendDraw(): void {
    // The key is the group of prizes, under which the draws left are counted too, and not the
    // charge of the pack.
    zq.proxy.yunProxy.reqAction({ id: this.actId, action: DRAW, key: this.row?.prize ?? 0 })
  }

  /** Does nothing, since each draw needs a new pack. */
  protected override drawAgain(): void {}

  private rest(): void {
    zq.display.addSkeleton(IDLE, this.get('nodeChest'), { isAutoPlay: true, loop: true, scale: SCALE })
  }

  private playOpening(): void {
    // A skipped animation begins no play, so the chest simply goes on resting.
    if (this.isSkipped) {
      return
    }
    // after a return to the view the next chest can already be open, so a late effect must not end it
    let isOpening = true
    // Runs when the play ends. It clears the flag first, so that the end of the effect can't end a
    // play twice, and then returns the chest to its idle loop.
    this.beginPlay(() => {
      isOpening = false
      this.rest()
    })
    const longest = OPENING
    // Uses the scale of the resting chest, so that its size doesn't jump when it opens.
    playEffect(this, [OPENS, this.get('nodeChest')], () => isOpening && this.endPlay(), { scale: SCALE, longest })
  }

  protected override openAward(award: Award): void {
    zq.module.open(UIID.CommonGainWin, award)
  }
}

/** Shows the tab of a pack, with a badge if a draw of it is left. */
export class XueZhaoPackItem extends XListItem<Tab> {
  override dataChanged(): void {
    const { row, red } = this.data
    const { name = '' } = models.ChargeModel.getChargeCfg(row.id) ?? {}
    this.updateLabel('labTab', name)
    this.bindRed(red, [6, 6])
    // Sets the picture of the tab along with new data, and not only when the selection changes.
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgTab', `skin#${this.selected ? 'tabOn' : 'tabOff'}`)
  }
}

// The name under which a layout can refer to this class as the cell of the tabs.
register('XueZhaoPackItem', XueZhaoPackItem)
