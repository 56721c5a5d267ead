/*
 * Runs the lantern draw for the layer whose tab is selected. `showTabs` takes the current layer
 * from the model, and `drawCurrent` then draws prizes, big award, next target and costs for
 * `curId`, which differs from the model's layer while the player looks at a later one. `mayDraw`
 * demands a big award and enough items, and `playBefore` lets the lantern burst before the request
 * goes out. The answer comes back as `YunAction`, after which `followLayer` moves the tabs if a
 * new layer has opened.
 */
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import type { Award } from '../../../items/gain/award'
import { BaseItem, ComBuyButton, XList } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { DrawPanel } from '../DrawPanel'
import { DRAW } from '../rules'
import type { TargetRow } from '../tables'
import { showNextTarget } from '../targets/nextTarget'
import { leftOf, YuanxiaoItem } from './YuanxiaoItem'
import { type YuanxiaoModel, YuanxiaoVal } from './YuanxiaoModel'

const TEN = 10
const BURST = 51003010
const [RECORDS, ROW] = [900628, 35] as const
const { Red } = YuanxiaoVal

/** Shows layers of lanterns, each with its prizes and a big award that the player has chosen. */
export class YuanxiaoView extends DrawPanel<YuanxiaoModel> {
  protected override readonly buttons = { one: 'btnOne', many: 'btnTen', words: 'act.yxBtn' } as const
  protected override readonly skipKey = StorageKey.YuanxiaoJump
  /** the visible layer, and the current layer at the last drawing of the tabs */
  private curId = 1
  /**
   * Lets `followLayer` notice that the model has moved on since the tabs were drawn.
   */
  private oldId = 1

  protected override get token(): number {
    return this.actModel.priceOf(this.curId)[0]
  }

  protected override get batch(): number {
    return TEN
  }

  protected override get rules(): string | undefined {
    const { layers, getKeyByDay } = this.actModel
    // The key is `explain` or `explain1`, as `getKeyByDay` is empty or "1".
    return layers[`explain${getKeyByDay}`]
  }

  override initEvents(): void {
    this.addEvent('YuanxiaoAward', (_, award) => this.holdAward(award))
    // Answers to other actions, such as the choice of a big award, leave the tabs alone.
    this.addEvent('YunAction', (_, { id, action }) => id === this.actId && action === DRAW && this.followLayer())
    this.setOnClickButton('boxBig', this.onTapBig)
    this.setOnClickButton('btnTarget', this.openTargets)
    this.get('tabList', XList)?.setSelectHandler((_: unknown, at: number) => this.showLayer(at + 1))
  }

  override initShow(): void {
    this.bindRed(this.setRedId(Red.target), undefined, 'btnTarget')
    this.showRecords({ recordId: RECORDS, itemH: ROW })
    this.showTabs()
    this.showTimeLeft('labTime')
  }

  // ---------------------------------------------------------------- layers

  /** Draws the tabs and selects the current layer. Completed ones are closed. */
  private showTabs(): void {
    const { actModel: model } = this
    // Both fields are set before the list is touched. If setting `selectedId` calls the select
    // handler, `showLayer` finds the layer unchanged and doesn't draw it a second time.
    this.curId = model.curId
    this.oldId = model.curId
    // `Object.keys` gives whole numbers in ascending order. Tabs are matched to layers by
    // position, tab 0 to layer 1, so the keys must run from 1 without gaps.
    const layers = Object.keys(model.layers.prop ?? {}).map(Number)
    const list = this.updateXList(
      'tabList',
      layers.map((layer) => ({
        text: this.localized('yunying.lanternLayer', [StringUtils.translateNumber(layer)]),
        isPassed: layer < model.curId,
      })),
    )
    list.selectedId = this.curId - 1
    this.drawCurrent()
  }

  private showLayer(layer: number): void {
    if (layer !== this.curId) {
      this.curId = layer
      this.drawCurrent()
    }
  }

  private drawCurrent(): void {
    this.keepDrawn(this.drawLayer)
    this.keepDrawn(this.drawCosts)
  }

  private drawLayer(): void {
    const { actModel: model, curId } = this
    // The first row holds the big awards and is drawn by `showBig`; the second row goes to
    // `item1`, the third to `item2`.
    const [, ...prizes] = model.rowsOf(curId)
    for (const [at, row] of prizes.entries()) {
      this.get(`item${at + 1}`, YuanxiaoItem)?.setData({ row, model })
    }
    this.showBig()
    this.updateImg('imgTitle', `yunying26_1#img_title_${curId}`)
    // Draws are possible only in the model's current layer, so the buttons vanish while a later
    // one is viewed.
    this.setShown('btnNode', curId === model.curId)
    const stateOf = (row: TargetRow) => model.getTargetState(row)
    showNextTarget(this, { rows: model.targets, progress: model.progress, stateOf })
  }

  private showBig(): void {
    const { actModel: model, curId } = this
    const [row] = model.rowsOf(curId)
    const big = model.bigAwardOf(curId)
    // A single award is fixed and gets no mark for a change. With several, the finger points to
    // the choice until one is made, and then the mark for a change appears.
    const canChoose = (row?.award.length ?? 0) > 1
    this.get('bigItem', BaseItem, { data: big ? GameUtils.createOneProp(big) : null, canClick: false })
    this.setShown('btnAdd', !big)
    this.setShown('imgChange', canChoose && !!big)
    shine(this.get('fingerEff'), canChoose && !big ? GameUtils.getGuideEff() : 0)
    this.updateRichText('labBigCount', row ? leftOf(model, row).text : '')
  }

  protected override drawCosts(): void {
    const { buttons, actModel: model } = this
    // A price of 3 gives costs of 3 and 30. Each badge is checked against its own total, so with
    // 12 items only the button for one draw has a badge.
    const [code, each] = model.priceOf(this.curId)
    for (const [name, count] of [[buttons.one, 1] as const, [buttons.many, TEN] as const]) {
      this.get(name, ComBuyButton)
        ?.setCost([[code, count * each]])
        .setActionText(this.localized(buttons.words, [count]))
        .showRed(model.enoughItem([code, count * each]))
    }
  }

  // ---------------------------------------------------------------- further windows

  private onTapBig(): void {
    const { actId, actModel: model, curId } = this
    const big = model.bigAwardOf(curId)
    const thing = big && GameUtils.createOneProp(big)
    // Several awards open the window even after a choice, so that the player can change it; a
    // fixed award only shows its tips.
    if ((model.rowsOf(curId)[0]?.award.length ?? 0) > 1) {
      zq.module.open(UIID.YuanxiaoChooseWin, { actId, curId })
    } else if (thing) {
      zq.display.openTips(thing)
    }
  }

  private openTargets(): void {
    const { actId, actModel: model } = this
    zq.module.open(UIID.SpringTargetWin, { actId, model, decKey: 'act.xiaohao' })
  }

  // ---------------------------------------------------------------- drawing

  protected override mayDraw(count: number): boolean {
    const { actModel: model, curId } = this
    // Without a choice among several awards, `bigAwardOf` looks at position -1 and gives
    // undefined. This comes before the check of the items, so the player is first told to choose.
    if (!model.bigAwardOf(curId)) {
      zq.module.toast('act.qingxian', true)
      return false
    }
    const [code, each] = model.priceOf(curId)
    return GameUtils.isEnoughItem(code, count * each, true, true)
  }

  /** Plays the burst of the lantern before the request. */
  protected override playBefore(over: () => void): void {
    // Runs when the effect has ended: the lantern comes back first, then `over` lets the request
    // go.
    const burst = () => {
      this.onFree()
      over()
    }
    zq.display.addSkeletonNode(BURST, this.get('effNode'), {
      isAutoPlay: true,
      isAutoRemove: true,
      // the old lantern is hidden only when the bursting one is loaded
      loadCompeletCall: Handler.create(this, () => this.setShown('imgLantern', false), null, true),
      playCompeletCall: Handler.create(this, burst, null, true),
    })
  }

  /**
   * Undoes the hiding in `playBefore`.
   */
  protected override onFree(): void {
    this.setShown('imgLantern', true)
  }

  /** Draws the tabs anew if the server has opened the next layer. */
  private followLayer(): void {
    const { curId } = this.actModel
    // Either the model has moved on or another tab is selected. When it goes from 1 to 2, `oldId`
    // is still 1, so the tabs are rebuilt with layer 1 closed and layer 2 selected.
    if (curId !== this.oldId || curId !== this.curId) {
      this.showTabs()
    }
  }

  protected override openAward(award: Award): void {
    // A parameter above 0 marks a big award. The window then gets a special text, and `offer` is
    // left out.
    const hasBig = award.params.some((kind) => Number(kind) > 0)
    // The window gets a deep copy, so changes it makes to the message don't reach the award held
    // here.
    zq.module.open(UIID.PrayTreeGainWin, {
      msg: structuredClone(award),
      btnText: 'act.yxBtn',
      multMark: TEN,
      itemNumOne: this.actModel.priceOf(this.curId)[1],
      ...(hasBig ? { shieldBtnNode: true } : this.offer),
      imgDecStr: hasBig ? this.localized('act.yuanxiao') : '',
    })
  }
}
