/*
 * Loads one figure, starts it standing, and moves on to the next animation at each press of a
 * button.
 */
import { ACT_TYPE } from '../../battle/FightConst'
import { Skeleton } from '../../engine'
import { BaseWinComp, SpineLoader } from '../../ui'

const { STAND, ATTACK, DIE, MOVE, SKILL, SKILL2 } = ACT_TYPE
const ACTIONS = [STAND, ATTACK, DIE, MOVE, SKILL, SKILL2]
const FIGURE = 'partner/61010100/61010100'
const LOOPED: readonly string[] = [STAND, MOVE]

/** Plays the animations of a figure, one after the other. */
export class TestSpineWin extends BaseWinComp {
  /**
   * Index of the present action; 0 matches the standing animation that the load handler starts.
   */
  private at = 0

  override initEvents(): void {
    this.setOnClickButton('btnChange', this.playNext)
  }

  override initView(): void {
    SpineLoader.setLoad(this.get('spine', Skeleton), FIGURE)?.setLoadedHandler(this, () =>
      this.get('spine', Skeleton)?.play(STAND, true, 0),
    )
  }

  private playNext(): void {
    // Wraps around: after index 5, (5 + 1) % 6 gives 0, standing again.
    this.at = (this.at + 1) % ACTIONS.length
    const action = ACTIONS[this.at] as string
    this.get('spine', Skeleton)?.play(action, LOOPED.includes(action), 0)
  }
}
