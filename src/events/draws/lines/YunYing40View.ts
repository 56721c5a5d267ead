/*
 * Runs the page of the line board, from the press of a draw button to the award. A draw needs a
 * wish and enough tokens; its answer arrives as `YunAction` with the cells drawn. The model then
 * looks for full lines and reports them by event, and the view queues them. Cells light up one by
 * one, the queued lines flash after them, and the end of the play makes way for the award. Each
 * delayed step carries the number of its animation and does nothing once that number is outdated.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import type { Award } from '../../../items/gain/award'
import { XList, XToggle } from '../../../ui'
import { DrawPanel } from '../DrawPanel'
import { DRAW } from '../rules'
import { CELLS, type LineRow, type YunYing40Model, YunYing40Val } from './YunYing40Model'
import { Yunying40Item } from './Yunying40Item'
import { YunyingLine40Item } from './YunyingLine40Item'
import { type LineTarget, YunyingTarget40Item } from './YunyingTarget40Item'

const NEXT = 5
const [LIT, IN_LINE, RENEWS] = [51061001, 51061002, 51061003] as const
const [CELL_SECONDS, FLASH_SECONDS, LINE_SECONDS] = [0.2, 0.1, 1] as const
/** from this number of draws on the cells light up without an animation of each */
const MANY = 100
/**
 * The row height below equals the one that the prefab gives to its `RecordTicker`.
 */
const RECORDS = 900649
const RECORD_HEIGHT = 39
const { Red } = YunYing40Val

/** Plays the draws, which light the cells of a board and fill its lines. The award is shown afterwards. */
export class YunYing40View extends DrawPanel<YunYing40Model> {
  protected override readonly buttons = {
    one: 'btnOne',
    many: 'btnTen',
    words: 'yunying.xunbao',
    reds: [Red.item1, Red.item10],
  } as const
  /**
   * `sendDraw` writes the same key when it turns skipping on by itself.
   */
  protected override readonly skipKey = StorageKey.Yunying40Jump
  /** full lines whose animation hasn't played yet */
  private lines: LineRow[] = []
  /** number of the current animation, so that an interrupted one doesn't go on */
  private play = 0

  protected override get coolMilliseconds(): number {
    return 0
  }

  override initEvents(): void {
    // Lines are queued only while the panel is busy. Those found when data arrive outside a draw,
    // such as the full lines of a board that was already in progress, therefore don't flash with
    // the next draw.
    this.addEvent('Yunying40Eff', (_, event) => event.id === this.actId && this.isBusy && this.lines.push(event.row))
    this.addEvent('Yunying40Award', (_, award) => this.holdAward(award))
    this.addEvent('YunAction', (_, { id, action, params }) => {
      if (id === this.actId && action === DRAW) {
        this.showDrawn(params)
      }
    })
    this.setOnClickButton('btnNext', this.onClickNext)
  }

  override initShow(): void {
    this.showRecords({ recordId: RECORDS, itemH: RECORD_HEIGHT })
    // The board is drawn apart from the lines and targets, since only the board has to stand still
    // during an animation.
    this.keepDrawn(this.drawLines)
    this.keepDrawn(this.drawBoard)
    this.showTimeLeft('labTime')
  }

  // ---------------------------------------------------------------- drawing

  private drawLines(): void {
    const { actModel: model, actId } = this
    for (const cfg of model.lines) {
      const isGet = model.checkReawarlineById(cfg.cid)
      this.get(`targetItem${cfg.cid}`, YunyingLine40Item)?.setData({ actId, cfg, isGet })
    }
    // Once all lines are full, the draw buttons give way to the button for the next board.
    this.setShown('btnNext', model.isEnd)
    this.setShown('btnNode', !model.isEnd)
    this.updateLabel('lbLineCnt', this.localized('draws.lines', [model.lightLineCnt]))
    this.updateXList(
      'listAward',
      model.targets.map(
        (cfg): LineTarget => ({ cfg, actId, model, isGet: model.getTargetState(cfg), selectedId: model.wish }),
      ),
    )
  }

  private cellOf(idx: number): Yunying40Item | null {
    return this.get(`item${idx}`, Yunying40Item)
  }

  /** Draws the cells. During an animation they stay as they are, since the animation lights them. */
  private drawBoard(): void {
    for (let idx = 1; idx <= CELLS && !this.isPlaying; idx++) {
      // The model keeps each cell under its own number, so keys 1 to 25 are the board, and a
      // missing value means unlit.
      this.cellOf(idx)?.setData({ isDraw: this.actModel.get(idx) ?? 0, idx })
    }
  }

  // ---------------------------------------------------------------- drawing

  protected override mayDraw(count: number): boolean {
    // The wish is checked before the tokens, and only if the last target offers a choice. The
    // finger goes to that target: with six targets it is the list's index 5.
    const { wishes, wish, targets } = this.actModel
    if (wishes.length > 0 && !wish) {
      zq.module.toast('draws.wishLine', true)
      const cell = this.get('listAward', XList)?.getItemByListId(targets.length - 1)
      cell?.getComponent(YunyingTarget40Item)?.pointHere()
      return false
    }
    return GameUtils.isEnoughItem(this.token, count, true, true)
  }

  protected override sendDraw(count: number): void {
    // At 0.2 seconds a cell, 100 cells would take 20 seconds. The skip setting is stored and the
    // check box follows it, so it also applies to later, smaller draws until it is changed.
    if (count >= MANY) {
      storage.set(StorageKey.Yunying40Jump, '1')
      this.get('checkBox', XToggle, { isChecked: true })
    }
    super.sendDraw(count)
  }

  /** Plays a result. The data have already changed, so new full lines are found first. */
  private showDrawn(cells: readonly number[]): void {
    // The play has to begin first, because full lines are queued only while the panel is busy.
    // Checking at once also gets ahead of the model's own delayed check, which then finds these
    // lines already marked and doesn't report them again.
    this.beginPlay(() => this.stopAll())
    this.actModel.checkLightLine()
    if (this.isSkipped) {
      this.endPlay()
    } else {
      this.onPlayEffDraw(cells, this.play)
    }
  }

  /**
   * Raising the number disarms all delayed steps: those scheduled with 3 return without effect
   * once the number is 4. The board is then drawn from the data, which also covers cells that
   * weren't lit yet.
   */
  private stopAll(): void {
    this.play++
    this.lines = []
    this.keepDrawn(this.drawBoard)
  }

  /**
   * Lights the first cell and calls itself with the rest. Ten cells light up from 0 to 1.8
   * seconds, and the lines follow at 2 seconds; an empty list goes straight to the lines.
   */
  private onPlayEffDraw([cell, ...others]: readonly number[], play: number): void {
    if (play !== this.play) {
      return
    }
    if (cell === undefined) {
      this.playLineEff(play)
    } else {
      this.cellOf(cell)?.playDrayEff(LIT)
      this.scheduleOnce(() => this.onPlayEffDraw(others, play), CELL_SECONDS)
    }
  }

  /** Plays the full lines one after the other, then shows the award. */
  private playLineEff(play: number): void {
    if (play !== this.play) {
      return
    }
    const line = this.lines.shift()
    if (!line) {
      this.endPlay()
      return
    }
    // The cells flash in the order of the row: five of them at 0.1 to 0.5 seconds, before the next
    // line starts at 1 second. Each timer checks the number itself, since it may fire after a
    // stop.
    for (const [at, cell] of line.ligature.entries()) {
      this.scheduleOnce(() => play === this.play && this.cellOf(cell)?.playEff(IN_LINE), FLASH_SECONDS * (at + 1))
    }
    this.scheduleOnce(() => this.playLineEff(play), LINE_SECONDS)
  }

  protected override openAward(award: Award): void {
    zq.module.open(UIID.CommonGainWin, award)
  }

  private onClickNext(): void {
    if (!this.isBusy) {
      // Only asks for the new board and plays the effect at once. The cells and lines change when
      // data with another `now_lun` reach the model.
      this.ask(() => zq.proxy.yunProxy.reqAction({ id: this.actId, action: NEXT }))
      zq.display.addSkeletonNode(RENEWS, this.get('effReset'), { isAutoPlay: true, isAutoRemove: true })
    }
  }
}
