/*
 * Stages the entrance of a fight's boss and reports through the shared done flag when playback may
 * go on. isDue only tests the special mark in the fight's config; show does the work and first
 * destroys the box that an earlier entrance left on the blackboard. The result of show tells
 * whether there was a boss to handle, not whether a banner is seen: it is also true when the scene
 * is not to be shown or effects are turned off.
 */
import { BlackBoardEnum } from '../../battle/blackboard'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { Node } from '../../engine'
import { DisplayUtils } from '../../ui/display/DisplayUtils'
import { BigBossFlutter } from '../flutters/BigBossFlutter'
import { noOverGuaJiHandler } from '../scene/idleFight'
import { addBannerEffect, BIG_BOSS, BOSS_EFFECTS, bossOf, bossPicture, LONGEST_BANNER } from './bossBanner'
import type { FightBaseBeHavior } from './FightBaseBeHavior'

/** The boss of a fight enters before the first bout. */
export class BossEntry {
  constructor(
    private readonly node: FightBaseBeHavior,
    private readonly done: { value: boolean },
  ) {}

  isDue({ fightId }: FightDataVO): boolean {
    return Boolean(FightCtr.ins.fightCfg(fightId)?.special)
  }

  /** False when there is nothing to show, and no guide either. */
  show({ fightId }: FightDataVO): boolean {
    const { node, done } = this
    const cfg = FightCtr.ins.fightCfg(fightId)
    const boss = cfg && bossOf(cfg)
    const scene = node.battleSence?.node
    // The idle box hangs beside the scene node, the other one inside it.
    const parent = node.idle ? scene?.parent : scene
    if (!boss?.kind || !parent) {
      return false
    }
    const board = node.blackboard
    board.read<Node>(BlackBoardEnum.BossFlutter)?.destroy()
    const box = DisplayUtils.createNode('effect', false, parent)
    board.write(BlackBoardEnum.BossFlutter, box)
    // Read before the next line stores the id; after it the comparison would hold for any idle
    // fight.
    const isSeen = node.idle && board.read(BlackBoardEnum.CurGuaJiBattleId) === fightId
    board.write(BlackBoardEnum.CurGuaJiBattleId, fightId)
    const quietly = () => {
      done.value = true
      if (boss.kind === BIG_BOSS && !node.guaJiSetVaule) {
        this.addBorders(box)
      }
    }
    if (!noOverGuaJiHandler(node.senceType, quietly, 0, isSeen)) {
      return true
    }
    if (node.guaJiSetVaule) {
      done.value = true
      return true
    }
    if (boss.kind === BIG_BOSS) {
      this.addBorders(box)
      const picture = bossPicture(boss.code)
      const holder = DisplayUtils.createNode('flutterBox', false, box)
      holder.addComponent(BigBossFlutter).updateData([picture, `${picture}_n`], null, node.timeScale)
    }
    addBannerEffect(box, boss.kind === BIG_BOSS ? BOSS_EFFECTS.BIG_BOSS : BOSS_EFFECTS.BOSS, { done })
    // Raises the flag even if no effect has done so by then. The call is dropped if another fight
    // has begun or the idle fight is over.
    node.later(() => {
      done.value = true
    }, LONGEST_BANNER)
    return true
  }

  private addBorders(box: Node): void {
    const margin = this.node.idle ? 48 : 68
    addBannerEffect(box, BOSS_EFFECTS.UPPER_BORDER, { loop: true, side: 1, margin })
    addBannerEffect(box, BOSS_EFFECTS.LOWER_BORDER, { loop: true, side: -1, margin })
  }
}
