import { zq } from '../../app/zq'
import type { SkillEntry } from '../../battle/report/BattleRecord'
import type { FightBaseBeHavior } from './FightBaseBeHavior'
import { showWords } from './statuses'

/** Shows the names of skills that act by themselves over their units: each once, however many targets it has. */
export class SkillWords {
  private readonly said = new Set<string>()

  constructor(private readonly node: FightBaseBeHavior) {}

  /** Another moment of the fight begins. */
  begin(): void {
    this.said.clear()
  }

  show(slot: number, skillId: number, cid: number): void {
    const words = this.rowOf(skillId, cid)?.skill_words
    const key = `${slot} ${words?.[0]}`
    if (words?.length && !this.said.has(key)) {
      this.said.add(key)
      showWords(this.node, slot, words)
    }
  }

  /**
   * Of a skill that acts by itself: words may need an outcome. An entry that only takes statuses or shields from another unit can
   * belong to that unit's own skill: the unit has taken a hit for somebody else.
   */
  showPassive({ idx, actIdx, skillid, cid, hurt, addStatus, removeStatus }: SkillEntry): void {
    const [, , needsOutcome] = this.rowOf(skillid, cid)?.skill_words ?? []
    const hasHit = Boolean(hurt?.length || addStatus?.length)
    if (hasHit || (needsOutcome ? removeStatus?.length : idx === actIdx)) {
      this.show(actIdx, skillid, cid)
    }
  }

  private rowOf(skillId: number, cid: number) {
    const effects = zq.cfg.get('Skill').get('SkillEffect')
    return (effects.has(skillId) ? effects.get(skillId) : null)?.get(cid)
  }
}
