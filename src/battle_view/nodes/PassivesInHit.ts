/*
 * Handles the report entries of passive skills that come up during a hit. For each entry the hp in
 * the fight data changes at once, while the effect, the numbers and the statuses follow through
 * timers of the owning behaviour. Effects and targets are remembered for one list, to space the
 * entries out and to avoid repeating an effect in the scene's centre.
 */
import { Assert } from '../../battle/battleLog'
import { BlackBoardEnum } from '../../battle/blackboard'
import type { SkillEntry } from '../../battle/report/BattleRecord'
import { EFFECT_CONST } from '../scene/EFFECT_CONST'
import { effectRow } from '../scene/effectRows'
import { getSkillEffectByCid, getSkillEffectHurtType } from '../scene/skillLooks'
import { SkillWords } from './SkillWords'
import { applyHit, isPresence } from './shownHp'
import { giveStatus, takeStatus } from './statuses'
import type { UnitHurtBehavior } from './UnitHurtBehavior'
import { playUntilHit } from './untilHit'

const LONGEST_COMBO_GAP = 0.03

/** Passive skills that answer in the middle of a hit. */
export class PassivesInHit {
  private readonly effects = new Set<number>()
  private readonly targets = new Set<number>()

  private readonly words: SkillWords

  constructor(private readonly node: UnitHurtBehavior) {
    this.words = new SkillWords(node)
  }

  /** Another moment of the fight begins. */
  begin(): void {
    this.words.begin()
  }

  show(entries: readonly SkillEntry[] = []): void {
    this.effects.clear()
    this.targets.clear()
    for (const entry of entries) {
      // Hp goes first and without delay; an entry whose struck unit is missing isn't shown either.
      if (this.changeHp(entry)) {
        this.showOne(entry)
      }
    }
  }

  /** False when the struck unit isn't there. */
  private changeHp(entry: SkillEntry): boolean {
    const { node } = this
    const fight = node.getFightData()
    const unit = node.unitAt(entry.idx)
    // Nothing to apply, but the entry may still carry statuses or words, so it counts as showable.
    if (!entry.hurt?.length) {
      return true
    }
    if (!fight || !unit?.vo) {
      return false
    }
    // In an idle fight the hits on slots listed here aren't applied again to the hp, though the
    // entry is still shown.
    const burnt = node.idle && node.blackboard.read<number[]>(BlackBoardEnum.FireDieEmyIdxs)?.includes(entry.idx)
    for (const hit of entry.hurt) {
      if (!isPresence(hit) && !burnt) {
        applyHit(node, fight, unit, hit)
      }
    }
    return true
  }

  private showOne(entry: SkillEntry): void {
    const { node } = this
    const row = node.skillRow(entry.skillid, entry.actIdx)
    if (entry.isPassive) {
      this.words.showPassive(entry)
    }
    const effect = entry.isPassive
      ? getSkillEffectByCid(row, entry.cid, true, getSkillEffectHurtType(entry))
      : undefined
    if (!effect) {
      // Without an effect there is no strike to wait for, so the result follows after a tenth of a
      // second at timeScale 1, or with no delay when the node isn't shown.
      node.later(() => this.showResult(entry), node.isShown ? 0.1 / node.timeScale : 0)
      return
    }
    const look = effectRow(effect)
    Assert(2, look, 'EffectConfig has no effect %$', effect)
    // One effect in the centre serves the whole list; its repeats run hidden and still lead to
    // their own result.
    const isAgain = this.effects.has(effect) && look?.pos === EFFECT_CONST.POS.SCENE_CENTER
    const isHide = !entry.hurt?.length || isAgain
    this.effects.add(effect)
    if (!isHide) {
      this.targets.add(entry.idx)
    }
    const gap = node.combo ? Math.min(row?.delay ?? 0, LONGEST_COMBO_GAP) : (row?.delay ?? 0)
    const play = () => {
      // Asked when the timer fires, since the node may have stopped being shown in the meantime.
      if (!node.isShown) {
        this.showResult(entry)
        return
      }
      const options = { atkIdx: entry.actIdx, aimIdx: entry.idx, timeScale: node.comboScale, isHide }
      playUntilHit(node, effect, options, () => this.showResult(entry))
    }
    // Every visible target adds one gap, the first included: outside a combo, a delay of 200 lets
    // the second one start after 0.4 seconds at timeScale 1.
    node.later(play, (this.targets.size * gap) / (1000 * node.timeScale))
  }

  private showResult(entry: SkillEntry): void {
    const { node } = this
    // Looked up again, because the unit may have gone while the effect was under way.
    const unit = node.unitAt(entry.idx)
    if (!unit?.vo) {
      return
    }
    if (entry.hurt?.length) {
      node.updateUnitHp(unit, entry, entry.actIdx, false)
    } else {
      node.showUnhurt(unit, entry)
    }
    for (const status of entry.addStatus ?? []) {
      giveStatus(node, entry.idx, status)
    }
    for (const status of entry.removeStatus ?? []) {
      takeStatus(node, entry.idx, status)
    }
  }
}
