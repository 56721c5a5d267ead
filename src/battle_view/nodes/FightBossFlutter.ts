/*
 * Plays the entrance of a boss at bout 0 and holds the tree until it is over. The start looks for
 * a boss in the fight's config and builds the banner in a box node, while the update polls a
 * shared flag and then destroys that box. Without a boss the flag stays true, so the node succeeds
 * at the first update that isn't pushed.
 */
import { FightCtr } from '../../battle/FightCtr'
import type { Node } from '../../engine'
import { DisplayUtils } from '../../ui/display/DisplayUtils'
import { TaskStatus } from '../bt/constants'
import { BigBossFlutter } from '../flutters/BigBossFlutter'
import { addBannerEffect, BIG_BOSS, BOSS_EFFECTS, bossOf, bossPicture, LONGEST_BANNER } from './bossBanner'
import { FightBaseBeHavior } from './FightBaseBeHavior'

const MARGIN = 68

/** At the first bout of a boss fight: the boss enters. */
export class FightBossFlutter extends FightBaseBeHavior {
  private done = { value: true }
  private box: Node | null = null

  override onStart(): boolean {
    // A new object for each start: a timer or effect left from an earlier start can only set the
    // old flag.
    this.done = { value: true }
    const fight = this.getFightData()
    if (!fight) {
      return false
    }
    const cfg = fight.currentBout === 0 ? FightCtr.ins.fightCfg(fight.fightId) : null
    const boss = cfg?.special && bossOf(cfg)
    const scene = this.battleSence?.node
    const parent = this.idle ? scene?.parent : scene
    if (boss && parent) {
      // Has to come before show, which hands this very object to the timer and the effects.
      this.done = { value: false }
      this.show(parent, boss.code, boss.kind)
    }
    return true
  }

  private show(parent: Node, code: number, kind: number): void {
    const { done, timeScale } = this
    const box = DisplayUtils.createNode('effect', true, parent)
    this.box = box
    // Ends the wait after LONGEST_BANNER even if no effect has set the flag by then.
    this.later(() => {
      done.value = true
    }, LONGEST_BANNER)
    if (kind !== BIG_BOSS) {
      addBannerEffect(box, BOSS_EFFECTS.BOSS, { timeScale, done })
      return
    }
    const margin = this.idle ? 0 : MARGIN
    addBannerEffect(box, BOSS_EFFECTS.UPPER_BORDER, { loop: true, side: 1, margin, timeScale })
    addBannerEffect(box, BOSS_EFFECTS.LOWER_BORDER, { loop: true, side: -1, margin, timeScale })
    const picture = bossPicture(code)
    // the box itself stays until this node has seen the end
    const holder = DisplayUtils.createNode('flutterBox', false, box)
    holder.addComponent(BigBossFlutter).updateData([picture, `${picture}_n`], done, timeScale)
  }

  override onUpdate(): TaskStatus {
    if (this.isPushed || !this.done.value) {
      return TaskStatus.Running
    }
    this.box?.destroy()
    this.box = null
    return TaskStatus.Success
  }
}
