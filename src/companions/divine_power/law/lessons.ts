// The skills of the law: some law levels bring a new skill, or raise the level of one.
import { zq } from '../../../app/zq'
import type { BeautyVO } from '../../BeautyVO'
import type { LawLvRow } from '../../tables'

/** Slots of the law skills that have risen between two law levels. */
function risenSlots(before: LawLvRow | null, after: LawLvRow | null): string[] {
  return Object.entries(after?.skill_activate ?? {})
    .filter(([slot, level = 0]) => level > (before?.skill_activate?.[slot] ?? 0))
    .map(([slot]) => slot)
}

/** The law skill that a law level teaches; 0 for none. */
export function lessonOf({ cfg }: BeautyVO, row: LawLvRow): number {
  const [slot = ''] = risenSlots(zq.cfg.get('Beauty').get('LawLv').get(row.id, -1), row)
  return cfg?.skill_law?.[slot] ?? 0
}

/** Lists the law skills that are new or have a higher level since `before`. */
export const newLessons = (before: BeautyVO, now: BeautyVO): number[] =>
  risenSlots(before.getRuleLevelCfg(), now.getRuleLevelCfg()).flatMap((slot) => now.cfg?.skill_law?.[slot] ?? [])

/** The law level that brings a law skill to a level. */
export function lawLevelFor({ cfg }: BeautyVO, skill: number, level: number): LawLvRow | undefined {
  const [slot = ''] = Object.entries(cfg?.skill_law ?? {}).find(([, code]) => code === skill) ?? []
  return zq.cfg
    .get('Beauty')
    .get('LawLv')
    .values.find(({ skill_activate }) => (skill_activate?.[slot] ?? 0) >= level)
}
