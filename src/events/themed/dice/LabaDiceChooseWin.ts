/*
 * Lets the player pick a big award from tiers and sends the pick to the server once it is
 * confirmed. The window turns the tiers of the model into rows, each row lists its awards, and a
 * tap on an open award stores its cid in chooseBigAward of the shared model. The window reads that
 * field again on confirming or cancelling, so a pick stays local until reqSetBigAward is called. A
 * tap also dispatches LabaDiceChoose, by which the awards update their marks without a redraw of
 * the list.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import { BaseItem, BaseWinComp, XListItem } from '../../../ui'
import { type DiceWinData, diceModel } from './DiceWin'
import { type IncidentRow, Incidents, type LabaDiceModel } from './LabaDiceModel'

const LONG_PRESS = 1

interface TierRow {
  /** number of the tier, from 1 */
  readonly number: number
  readonly lock_count: number
  readonly cfgs: readonly IncidentRow[]
  readonly actId: number
}

/** Shows tiers of big awards. The player chooses the award that the cards will hide. */
export class LabaDiceChooseWin extends BaseWinComp<DiceWinData> {
  private get model(): LabaDiceModel {
    return diceModel(this._vdata.actId)
  }

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onSure)
    this.setOnClickButton('btnCancel', this.onCancel)
  }

  override initView(): void {
    const { model } = this
    const { actId } = this._vdata
    // Start from the confirmed award, so that closing without a new pick finds both values equal
    // and asks nothing.
    model.chooseBigAward = model.bigAward
    const rows = model.tiers.map(({ lock_count, cids }, at): TierRow => {
      // A cid without a row in the table is left out of the tier.
      const cfgs = cids.flatMap((cid) => model.incident(Incidents.big, cid) ?? [])
      return { number: at + 1, lock_count, cfgs, actId }
    })
    this.updateXList('listView', rows)
  }

  private ask(words: string, func: () => void): void {
    GameUtils.openAlertWin({ content: this.localized(words), sureObj: { func } })
  }

  private onCancel(): void {
    const { chooseBigAward, bigAward } = this.model
    if (chooseBigAward === bigAward) {
      this.close()
    } else {
      this.ask('yunying.xinyuantip', () => this.close())
    }
  }

  /**
   * With an unconfirmed pick, closing takes the same question as the cancel button.
   */
  override onClickClose(): void {
    const { chooseBigAward, bigAward } = this.model
    if (chooseBigAward === bigAward) {
      super.onClickClose()
    } else {
      this.onCancel()
    }
  }

  override onDarkClose(): void {
    this.onCancel()
  }

  private onSure(): void {
    const { model } = this
    // Read before the question opens, so that the request carries the award the player was asked
    // about.
    const cid = model.chooseBigAward
    const choose = () => {
      // The answer to the question may come when this window is already closing.
      if (!this.isClosing) {
        model.reqSetBigAward(cid)
        this.close()
      }
    }
    if (!cid) {
      zq.module.toast('bag.xuanzedaoju', true)
    } else if (model.isHightestId(cid)) {
      choose()
    } else {
      this.ask('yunying.xinyuanuptip', choose)
    }
  }
}

interface Choice {
  readonly cfg: IncidentRow
  readonly tier: TierRow
}

/** Shows a tier with its awards. */
export class LabaDiceChooseItem extends XListItem<TierRow> {
  override dataChanged(): void {
    const { number, lock_count, cfgs, actId } = this.data
    // With lock_count 3 and 2 awards won, the second text gets [number, 3, 2, 3]; from 3 won
    // awards on, the tier is open.
    const { bigAwardsWon } = diceModel(actId)
    this.updateLabel(
      'labTitle',
      lock_count <= bigAwardsWon
        ? this.localized('yunying.cendajiang', [number])
        : this.localized('yunying.cendajiang2', [number, lock_count, bigAwardsWon, lock_count]),
    )
    const choices = cfgs.map((cfg): Choice => ({ cfg, tier: this.data }))
    this.updateSimpleList('listAward', choices, ({ node, data }: { readonly node: Node; readonly data: Choice }) => {
      this.get(node, LabaDiceChoice, { data })
    })
  }
}

/** Shows a big award of a tier. */
export class LabaDiceChoice extends XListItem<Choice> {
  override initEvents(): void {
    this.setOnClickButton('btnNode', this.onTap)
    this.setOnClickButton('btnNode', this.showTips, undefined, LONG_PRESS)
    // Each listening choice compares itself with the tapped one, so the new choice gains its mark
    // and the former one loses it.
    this.addEvent('LabaDiceChoose', (_, { lock_count, cid }) => {
      this.mark(lock_count === this.data.tier.lock_count && cid === this.data.cfg.cid)
    })
  }

  private get model(): LabaDiceModel {
    return diceModel(this.data.tier.actId)
  }

  private get isLocked(): boolean {
    return this.data.tier.lock_count > this.model.bigAwardsWon
  }

  /**
   * A quantity of 3 with 1 won leaves 2; a missing quantity counts as 0, so such an award can't be
   * picked.
   */
  private get left(): number {
    return this.model.leftOf(this.data.cfg)
  }

  override dataChanged(): void {
    const { cfg } = this.data
    const { left } = this
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp(cfg.award?.[0]), canClick: false })
    this.updateLabel('labNum', this.localized('common.left', [left]))
    this.setShown('imgLock', this.isLocked)
    this.setShown('imgGot', left === 0)
    this.mark(this.model.chooseBigAward === cfg.cid)
  }

  /**
   * An exhausted award shows no mark, even while it is the stored choice.
   */
  private mark(isChosen: boolean): void {
    this.setShown('imgSelected', isChosen && this.left > 0)
  }

  private showTips(): void {
    const thing = GameUtils.createOneProp(this.data.cfg.award?.[0])
    if (thing) {
      zq.display.openTips(thing)
    }
  }

  /**
   * A locked award only shows its tips, and an exhausted one ignores the tap.
   */
  private onTap(): void {
    const { cfg, tier } = this.data
    if (this.isLocked) {
      this.showTips()
    } else if (this.left > 0) {
      this.model.chooseBigAward = cfg.cid
      this.dispatchEvent('LabaDiceChoose', { lock_count: tier.lock_count, cid: cfg.cid })
    }
  }
}

register('LabaDiceChooseItem', LabaDiceChooseItem)
register('LabaDiceChoice', LabaDiceChoice)
