/*
 * Draws one link in the chain of targets and reports taps on its chest. The drawing uses only the
 * `Target` that `chainOf` has computed. A tap leaves as the global event `ClickUUIDWin`, and the
 * panel that hears it shows the contents.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ProgressBar, register, type Vec2 } from '../../engine'
import { XListItem } from '../../ui'
import type { Target } from './chain'

/** A tapped chest with its position. */
export interface Chest {
  readonly index: number
  readonly awards: readonly ItemPair[]
  /**
   * World position at the time of the tap; the panel converts it to its own coordinates.
   */
  readonly pos: Vec2
}

/**
 * `chainOf` does not limit its shares: damage 50 on a bar from 75 to 100 gives -1, which is drawn
 * as 0.
 */
const share = (part: number): { progress: number } => ({ progress: Math.min(1, Math.max(0, part)) })
/**
 * `line('2', true)` gives `ancientgod4#line_liang2`.
 */
const line = (part: string, isLit: boolean): string => `ancientgod4#line_${isLit ? 'liang' : 'an'}${part}`

/** A damage target with its chest, in the chain of all targets. */
export class AncientGodAwardListItem extends XListItem<Target> {
  override initEvents(): void {
    this.setOnClickButton('btnChest', () => {
      const { index, awards } = this.data
      zq.gms.dispatchEvent('ClickUUIDWin', { index, awards, pos: this.node.worldPosition })
    })
  }

  override dataChanged(): void {
    const { hit, state, isFirst, isEnd, leftPb, rightPb } = this.data
    const isGiven = state > 0
    this.updateLabel('labHit', MathUtls.toOneSimple(hit))
    this.setShown('imgFirst', isFirst)
    this.updateImg('imgFirst', line('1', leftPb > 0))
    this.updateImg('imgPoint', line('2', isGiven))
    this.updateImg('imgIcon', `ancientgod1#${isGiven ? 'img_baoxiang_kai' : 'chest'}`)
    this.get('pbLeft', ProgressBar, share(leftPb))
    this.setShown('pbRight', !isEnd)
    this.get('pbRight', ProgressBar, share(rightPb))
  }
}

register('AncientGodAwardListItem', AncientGodAwardListItem)
