/*
 * Draws one level of a track as two lists of awards, free and paid, with a bar towards the next
 * level. PrivilegeLevel asks the track model for the state of each side and hands every award to a
 * PrivilegeItem as its own TrackReward. The item turns that state into a mark and sends the claim
 * when tapped.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { Claim } from '../../app/claims'
import type { Words } from '../../app/registry'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { markedAward, markOf } from '../../items/marked'
import { BaseItem, XListItem } from '../../ui'
import type { TrackLevel, TrackModel } from './TrackModel'

export interface TrackReward {
  /** kind of the pass */
  readonly index: number
  /** place of the level in the list */
  readonly idx: number
  /** stage of the track */
  readonly id: number
  /**
   * Number of the level in the claim request: its cid if it has one, else its id.
   */
  readonly cid: number
  /**
   * PrivilegeLevel puts a single pair in here, and PrivilegeItem draws just the first.
   */
  readonly reward: readonly ItemPair[]
  readonly state: Claim
}

/** Shows an item of a level. A tap claims all awards that are due. */
export class PrivilegeItem extends XListItem<TrackReward> {
  override dataChanged(): void {
    const { index, idx, id, cid, reward, state } = this.data
    const claim = () => zq.proxy.activity.reqTequanAward(index, cid, 1, id)
    const [thing] = markedAward(reward, markOf(state === Claim.ready, state === Claim.claimed), claim)
    this.get('baseItem', BaseItem, { data: thing })
    if (idx === 0) {
      this.registerGuide('PrivilegeItem.free_btnNode1', 'baseItem')
    }
  }
}

/** A level of a track, for the tab that shows its stage. */
export interface OpenLevel extends TrackLevel {
  readonly model: TrackModel
  readonly stage: number
  readonly unit: keyof Words
}

export class PrivilegeLevel extends XListItem<OpenLevel> {
  override dataChanged(): void {
    const { conf, progress, next, model, stage, unit } = this.data
    const { id, cid, exp } = conf
    // A missing award list gives an empty row. All awards on one side of a level share one state.
    const rewards = (award: readonly ItemPair[] | undefined, state: Claim): TrackReward[] =>
      (award ?? []).map((pair) => ({
        index: model.ladder.index,
        idx: this.listId ?? 0,
        id: stage,
        cid: cid ?? id,
        reward: [pair],
        state,
      }))
    // Levels with a cid are labelled by the progress they need, the others by their id.
    this.updateLabel('labLevel', `${cid === undefined ? id : exp}${this.localized(unit)}`)
    // The hint about missing progress is only for levels labelled by id, as the others already
    // show that number.
    const isNeeded = cid === undefined && progress < exp
    this.setShown('labNeed', isNeeded)
    this.updateLabel('labNeed', isNeeded ? this.localized('act.need_exp', [exp]) : '')
    this.setShown('imgUnlock', model.isLocked(conf, progress))
    this.updateXList('freeAward', rewards(conf.free_award, model.getFreeState(conf, progress)))
    this.updateXList('payAward', rewards(conf.pay_award, model.getPayState(conf, progress)))
    this.setShown('expBar', next !== undefined)
    if (next) {
      // Share of the way from this level to the next: with levels at 100 and 300, a progress of
      // 150 gives 50 / 200 = 0.25. Progress outside this span would fall below 0 or above 1, so it
      // is clamped.
      const done = (progress - exp) / (next.exp - exp)
      this.get('expBar', ProgressBar, { progress: Math.min(1, Math.max(0, done)) })
    }
  }
}

register('PrivilegeItem', PrivilegeItem)
register('PrivilegeLevel', PrivilegeLevel)
