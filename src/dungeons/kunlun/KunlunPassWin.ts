/*
 * Lists the awards for reaching certain floors, with the unclaimed ones first. The window builds
 * each entry with its own action, and the item draws the entry and calls that action, so requests
 * are sent by the window alone.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { BaseWinComp, ClaimButton, claimOf, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { passRows } from './floors'
import { KunlunModel } from './KunlunModel'
import type { PassRow } from './tables'

const CLAIM = Ask.claimKunlunPass

/**
 * Carries the action along with the row, as the cell has no other link to its window.
 */
interface PassEntry {
  readonly row: PassRow
  /** claims the award, or opens the fight */
  readonly act: () => void
}

/** Lists the awards for won floors. */
export class KunlunPassWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepDrawn(this.drawFloors)
  }

  private drawFloors(): void {
    const model = KunlunModel.ins
    // Copied first, because sort works in place and would reorder the shared table. The sort is
    // stable: once award 1 is claimed, the order 1, 2, 3 becomes 2, 3, 1.
    const rows = [...passRows()].sort((a, b) => Number(model.isPassClaimed(a)) - Number(model.isPassClaimed(b)))
    this.updateXList(
      'listView',
      rows.map((row): PassEntry => ({ row, act: () => this.act(row) })),
    )
  }

  private act({ id, explore }: PassRow): void {
    // An unreached award sends no request; its button just closes this window.
    if (KunlunModel.ins.progress >= explore) {
      this.reqModuleAction(CLAIM, { id })
    } else {
      this.close()
    }
  }
}

export class KunlunPassItem extends XListItem<PassEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', () => this.data.act())
  }

  override dataChanged(): void {
    const { row } = this.data
    const { progress } = KunlunModel.ins
    const isReached = progress >= row.explore
    const isClaimed = KunlunModel.ins.isPassClaimed(row)
    const colour = isReached ? COLOUR.good : COLOUR.bad
    const words = this.localized('kunlun.passed', [row.explore])
    // With 3 floors won and 5 needed, the text ends in (3/5) in the colour for "bad".
    this.updateRichText('labDesc', `${words}<color=${colour}>(${progress}/${row.explore})</color>`)
    this.updateXList('listAward', GameUtils.createProps(row.award))
    this.get('btnGet', ClaimButton, { state: claimOf(isReached, isClaimed) })
  }
}

register('KunlunPassItem', KunlunPassItem)
