/*
 * Presents a haul of fish, popping the cells in one by one. The data is either an array of fresh
 * catches or a report of what was caught while away, and isLive tells the two apart. initShow
 * turns both into the same cells and sets the size, fill loads the list a moment later, and popIn
 * then raises revealed step by step. The counter and isDone are shared by the animation, the
 * render handler and the taps, so a tap can finish the animation at any time.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import { Layout, type Node, stopTweens, TouchEventName, tween } from '../../engine'
import { log } from '../../framework/log'
import { hideFirstRecharge } from '../../items/gain/firstRecharge'
import { playHeadline } from '../../items/gain/headline'
import { rich, XList, XToggle } from '../../ui'
import type { FishCell } from './FishItem'
import './FishItem'
import { FishingPanel } from './FishingPanel'
import type { Catch } from './FishPackage'
import type { AwayReport, GainData } from './GainQueue'

const TITLE = 50000121
const COLUMNS = 5
const [CELL, GAP, SIDES] = [112.5, 20, 50] as const
const [ROW, LINE, HEAD] = [150, 10, 250] as const
const [FILL_AFTER, BEGIN_AFTER, POP] = [0.2, 0.1, 0.16] as const
/** seconds by which the animations of two cells overlap */
const OVERLAP = 0.3
/**
 * Index of the cell at which the list starts to scroll along, thus the 13th fish.
 */
const FOLLOWS_FROM = 12
const BEST = 9

const isLive = (data: GainData): data is readonly Catch[] => Array.isArray(data)

/** Shows the caught fish one after the other. */
export class FishingGainView extends FishingPanel<GainData> {
  protected override readonly closeButton = ''
  private fish: readonly FishCell[] = []
  private revealed = 0
  private isDone = false
  /**
   * Does nothing until initShow replaces it, so onDispose can call it in either case.
   */
  private bringBackOffer = () => {}

  private get isLive(): boolean {
    return isLive(this._vdata)
  }

  override initEvents(): void {
    for (const name of ['nodeMask', 'nodeTitle']) {
      this.get(name)?.on(TouchEventName.End, this.onTap, this)
    }
    this.get('listView', XList)?.setRenderHandler((node: Node, id: number) => {
      // The list may draw a node again for another index. An old tween would go on scaling it, so
      // it is stopped, and the counter alone decides between full size and hidden.
      stopTweens(node)
      node.setScale(id < this.revealed ? 1 : 0)
    })
  }

  override initShow(): void {
    this.bringBackOffer = hideFirstRecharge()
    zq.sound.playEffect('ui_currency_award')
    playHeadline(this.get('nodeTitle'), TITLE)
    this.setShown('toggle', this.isLive)
    this.setShown('labContent', !this.isLive)
    this.fish = this.cells()
    if (this.fish.length === 0) {
      this.showNothing()
    }
    this.setSize(0)
    // Filling waits briefly, so the cells and the text of an away report appear after the window
    // itself.
    this.scheduleOnce(this.fill, FILL_AFTER)
  }

  override onDispose(): void {
    const model = this.actModel
    // Only fresh catches show the toggle, so an away report must not overwrite the stored choice.
    if (this.isLive) {
      model.isUnPopopenWinGainView = this.get('toggle', XToggle)?.isChecked ?? false
    }
    this.bringBackOffer()
    // Cleared before the event goes out, so whoever hears of the closing already finds the flag
    // false.
    model.isOpenGainView = false
    this.dispatchEvent('FishingGainPopViewClose')
  }

  private cells(): FishCell[] {
    const data = this._vdata
    const caught = isLive(data)
      ? data.map(({ id, perfect, order }) => ({ id, percent: perfect, rankTag: order }))
      : data.record.map(({ key, value }) => ({ id: key, percent: value, rankTag: 0 }))
    const look = { showName: true, nameColType: QualityType.TipsName, tipsShowRank: true, tipsShowShare: true }
    // Entries without a valid fish id are dropped, so the list can be empty although the data was
    // not.
    return caught.filter(({ id }) => id > 0).map((one) => ({ ...one, ...look, actId: this.actId }))
  }

  private showNothing(): void {
    // Fresh catches without a fish are an error and close the window. An away report may be empty:
    // it shows a text, and isDone lets the first tap close it.
    if (this.isLive) {
      log.business.error('item length = 0 error !')
      this.closeWin()
    } else {
      this.isDone = true
      this.setShown('kongLabel', true)
      this.updateLabel('kongLabel', this.text('wxjl'))
    }
  }

  // ---------------------------------------------------------------- size

  private setSize(textHeight: number): void {
    const columns = Math.min(COLUMNS, this.fish.length)
    // 7 fish make 5 columns and 2 rows: the height is 150 * 2 + 250 + 10 = 560 plus the text, the
    // width 112.5 * 5 + 20 * 4 + 50 = 692.5.
    const rows = Math.ceil(this.fish.length / COLUMNS)
    const height = ROW * rows + HEAD + LINE * Math.max(0, rows - 1) + textHeight
    const [least = 0, most = Number.POSITIVE_INFINITY] =
      (zq.cfg.get('Basics').get('Basics').rule_obtained as readonly number[] | undefined) ?? []
    // The limits from the tables are both raised by 100. Without them the height is only kept from
    // falling below 100.
    this.get('contentNode', Layout, { height: Math.min(Math.max(height, least + 100), most + 100) })
    this.get('listView', XList, { columns: Math.max(1, columns) })
    this.get('listView', Layout, { width: CELL * columns + GAP * Math.max(0, columns - 1) + SIDES })
  }

  private readonly fill = (): void => {
    if (!this.isLive) {
      // Must come before the list is filled, since the height of the text changes the size of the
      // window.
      this.tellCount(this._vdata as AwayReport)
    }
    if (this.fish.length > 0) {
      this.updateXList('listView', this.fish)
      this.scheduleOnce(() => void this.popIn(), BEGIN_AFTER)
    }
  }

  /** Shows the number of catches for each quality, the best first. */
  private tellCount({ count }: AwayReport): void {
    // Each entry counts as one, and a fish without a row counts as quality 0.
    const qualities = count.map(({ key }) => this.actModel.fishRow(key)?.quality ?? 0)
    // Runs from 9 down to 0 and skips qualities without a fish. Qualities 3, 5 and 3 give one part
    // for 5 with x1, then one for 3 with x2.
    const parts = Array.from({ length: BEST + 1 }, (_, at) => BEST - at).flatMap((quality) => {
      const number = qualities.filter((one) => one === quality).length
      const colour = CfgUtils.getQualityColor2(quality, QualityType.TipsName)
      const name = CfgUtils.getBasicCfg('fish_text', quality)
      return number > 0 ? [`<color=#${colour}>${name}x${number} </color>`] : []
    })
    const text = this.updateRichText('labContent', this.text('bcljhd', [rich(parts.join(''))]))
    this.setSize(text?.node.height ?? 0)
  }

  // ---------------------------------------------------------------- one after the other

  private async popIn(): Promise<void> {
    const list = this.get('listView', XList)
    // The conditions are checked again after each wait, because the window may have been closed or
    // a tap may have revealed the rest by then.
    for (let at = this.revealed; at < this.fish.length && this.isValid && !this.isDone; at++) {
      this.reveal(at)
      if (at === FOLLOWS_FROM) {
        // The argument grows with the cells still to come: with 20 fish it is 0.07 * 7 = 0.49.
        list?.scrollToBottom(0.07 * (this.fish.length - at - 1))
      }
      // Waits 0.16 * 0.3 = 0.048 seconds, so the next cell starts while the one before is still
      // growing for its 0.16 seconds.
      await new Promise<void>((goOn) => this.scheduleOnce(() => goOn(), POP * OVERLAP))
    }
    this.isDone = true
  }

  private reveal(at: number): void {
    // Raised even if the list has no node for the index. A node drawn later then appears at full
    // size through the render handler.
    this.revealed = at + 1
    const cell = this.get('listView', XList)?.getItemByListId(at)
    if (cell) {
      stopTweens(cell)
      tween(cell).to(POP, { scaleX: 1, scaleY: 1 }, { easing: 'quintOut' }).start()
    }
  }

  /** The first tap shows the remaining fish, the second closes the window. */
  private onTap(): void {
    if (this.isDone) {
      this.closeWin()
      return
    }
    // Ends the loop in popIn at its next check. If the list is not filled yet, the raised counter
    // makes its cells appear at full size at once.
    this.isDone = true
    for (let at = this.revealed; at < this.fish.length; at++) {
      this.reveal(at)
    }
    this.get('listView', XList)?.scrollToBottom(0.1)
  }
}
