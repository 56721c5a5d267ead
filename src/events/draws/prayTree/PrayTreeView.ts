/*
 * Runs the panel of the tree: the draw buttons, the strip of awards, the items that take turns on
 * the tree, and a large award shown beside the strip. Scrolling calls findBig, which puts the next
 * large award out of sight into bigRow, and drawBig shows it. A tap on it goes through
 * pressTarget, as in the cells. The items on the tree keep themselves going, as the end of each
 * tween starts the next.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { tween } from '../../../engine'
import { BaseItem, XList } from '../../../ui'
import { DrawPanel } from '../DrawPanel'
import { PrayTreeAwardItem, pressTarget } from './PrayTreeAwardItem'
import { type PrayTreeModel, PrayTreeVal, type TreeTargetRow } from './PrayTreeModel'

const RECORDS = 900653
const [WORDS, NUMBERS] = ['f8ebaf', 'b0ff63'] as const
/** seconds and opacity of the items on the tree */
const SHOWN = { comes: 0.4, stays: 3, goes: 0.8, faint: 80, apart: 1.6 } as const
/** distance beyond the edge at which a target is out of sight */
const BEYOND = 33
const { Red } = PrayTreeVal

/** Shows the tree of prayers. */
export class PrayTreeView extends DrawPanel<PrayTreeModel> {
  protected override readonly buttons = {
    one: 'btnChou1',
    many: 'btnChou2',
    words: 'act.prayBtn',
    reds: [Red.chou1, Red.chou10],
  } as const
  protected override readonly skipKey = StorageKey.PrayTreeJump
  protected override readonly unskipped = ''
  /**
   * The row now shown large. It stays undefined as long as the table has no row of rank 1, and
   * then bigItem is hidden and a tap does nothing.
   */
  private bigRow: TreeTargetRow | undefined

  protected override get batch(): number {
    return this.actModel.multMark
  }

  protected override get coolMilliseconds(): number {
    return 200
  }

  protected override get rules(): string | undefined {
    return this.actModel.rules
  }

  /**
   * If tokens are missing, the draw is refused and the player is led to a way of getting them.
   */
  protected override mayDraw(count: number): boolean {
    const isEnough = GameUtils.isEnoughItem(this.token, count)
    if (!isEnough) {
      zq.display.openWayOrShop(this.token)
    }
    return isEnough
  }

  override initEvents(): void {
    this.setOnClickButton('btnRecord', () =>
      zq.module.open(UIID.PrayTreeRecordWin, { actId: this.actId, recordId: RECORDS }),
    )
    this.makeButton('bigItem', () => this.bigRow && pressTarget(this.actModel, this.bigRow))
  }

  override initShow(): void {
    // Has to be set before scrollTo below, which relies on it to find the first large award.
    this.get('scrollAward', XList)?.setScollHandler(() => this.findBig())
    this.keepDrawn(this.drawTree)
    this.keepDrawn(this.drawBig)
    this.tellTimeLeft('labTime', () => models.YunModel.getActLeftTime(this.actId), {
      words: () => this.localized('yunying.endsIn'),
      colours: [WORDS, NUMBERS],
    })
    // scrolling calls the handler again after the layout
    this.get('scrollAward', XList)?.scrollTo(0)
    const { normal1 = [], normal2 = [], ultimate = [] } = this.actModel.showcase ?? {}
    this.get('baseItem0', BaseItem, { data: GameUtils.createOneProp(ultimate[0]) })
    this.takeTurns('baseItem1', normal1)
    // Starts the second place 1.6 seconds late, so that the two places do not fade at the same
    // moment.
    this.scheduleOnce(() => this.takeTurns('baseItem2', normal2), SHOWN.apart)
  }

  private drawTree(): void {
    const { actModel: model } = this
    this.updateLabel('labCount', model.times)
    this.updateLabel('labBigscore', model.left)
    this.updateXList(
      'scrollAward',
      model.rows.map((row) => ({ row, model })),
    )
  }

  // ---------------------------------------------------------------- showcase

  private takeTurns(place: string, things: readonly ItemPair[], at = 0): void {
    // The index wraps around: with three items, turn 4 shows item 4 % 3 = 1. For an empty list 0 %
    // 0 is NaN, which finds nothing, so the turns end there.
    const thing = things[at % things.length]
    const node = this.get(place)
    if (!thing || !node) {
      return
    }
    this.get(place, BaseItem, { data: GameUtils.createOneProp(thing) })
    // One turn lasts 0.4 + 3 + 0.8 = 4.2 seconds. The item is exchanged while the node is at its
    // faintest.
    tween(node)
      .to(SHOWN.comes, { opacity: 255 })
      .delay(SHOWN.stays)
      .to(SHOWN.goes, { opacity: SHOWN.faint })
      .call(() => this.takeTurns(place, things, at + 1))
      .start()
  }

  // ---------------------------------------------------------------- the next large award

  /** Shows the first large award whose cell is out of sight at the end of the strip. */
  private findBig(): void {
    const list = this.get('scrollAward', XList)
    if (!list) {
      return
    }
    const { rows } = this.actModel
    const beyond = (row: TreeTargetRow, at: number) => {
      const cell = list.getItemByListId(at)
      const edge = list.node.width
      // Position within the visible strip: at a width of 600, a cell at 740 scrolled by 100 stands
      // at 640, beyond 633, and so is out of sight. A cell that the list does not give counts as x
      // 0.
      const place = (cell?.x ?? 0) - list.getScrollNowVal().x
      return row.rank === 1 && place > edge + BEYOND
    }
    const found = rows.find(beyond)
    // If nothing lies beyond the edge, the last award stays. An unchanged row is not drawn again,
    // since this runs on scrolling.
    if (found && found !== this.bigRow) {
      this.bigRow = found
      this.keepDrawn(this.drawBig)
    }
  }

  private drawBig(): void {
    const { actModel: model } = this
    // Until findBig has chosen a row, the last one of rank 1 stands in.
    this.bigRow ??= model.rows.filter(({ rank }) => rank === 1).at(-1)
    const { bigRow } = this
    this.setShown('bigItem', !!bigRow)
    if (bigRow) {
      this.get('bigPrize', BaseItem, { data: GameUtils.createOneProp(bigRow.reward?.[0]), canClick: false })
      this.updateLabel('labBigCount', bigRow.schedule)
      this.setShown('imgBigGot', model.getState(bigRow) === Claim.claimed)
    }
  }
}

// keeps the import, since the layout names this class
void PrayTreeAwardItem
