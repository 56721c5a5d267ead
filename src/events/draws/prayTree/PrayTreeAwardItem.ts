/*
 * Draws one target on the strip of awards and handles a tap on it. A cell receives its row
 * together with the model, and works out its state and its neighbours from them whenever its data
 * changes. pressTarget stands outside the class, so that the view can use it for the enlarged
 * award too.
 */
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { BaseItem, XListItem } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { CLAIM } from '../rules'
import type { PrayTreeModel, TreeTargetRow } from './PrayTreeModel'

const DUE = 50000009

interface Milestone {
  readonly row: TreeTargetRow
  readonly model: PrayTreeModel
}

/** Handles a tap on a target: claims a due award, or explains the item. */
export function pressTarget(model: PrayTreeModel, row: TreeTargetRow): void {
  const thing = GameUtils.createOneProp(row.reward?.[0])
  if (model.getState(row) === Claim.ready) {
    // The request names the event but not the target.
    zq.proxy.yunProxy.reqAction({ id: model.type, action: CLAIM })
  } else if (thing) {
    zq.display.openTips(thing)
  }
}

/** Shows an award for a number of prayers. Its bar comes from the previous award. */
export class PrayTreeAwardItem extends XListItem<Milestone> {
  override initEvents(): void {
    this.makeButton(this.node, () => pressTarget(this.data.model, this.data.row))
  }

  override dataChanged(): void {
    const { row, model } = this.data
    const state = model.getState(row)
    const at = model.rows.indexOf(row)
    const isLast = at === model.rows.length - 1
    // The first cell has no predecessor, so its bar starts from 0.
    const from = model.rows[at - 1]?.schedule ?? 0
    this.node.name = `pitem${at + 1}`
    this.get('baseItem', BaseItem, { data: GameUtils.createOneProp(row.reward?.[0]), canClick: false })
    this.updateLabel('labCount', row.schedule)
    // From 10 to 30, 15 draws give 5 / 20 = 0.25 and 40 draws give 20 / 20 = 1. With 5 draws the
    // share is -0.25, which the next line raises to 0.
    const share = Math.min(model.times - from, row.schedule - from) / (row.schedule - from)
    this.get('bar', ProgressBar, { progress: Math.max(0, share) })
    this.setShown('imgDianS', at === 0 || model.times >= from)
    this.setShown('imgEndDian', isLast)
    this.setShown('imgEndDianS', isLast && model.times >= row.schedule)
    this.setShown('imgGot', state === Claim.claimed)
    this.setShown('nodeEff', state === Claim.ready)
    shine(this.get('nodeEff'), DUE)
  }
}

register('PrayTreeAwardItem', PrayTreeAwardItem)
