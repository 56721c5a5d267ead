// The usual growth at each stage of the road, so that all things of the cast fit its stage. The numbers are those of an
// active player who pays nothing, as `npm run month` prints them.
import { along, planned, plannedDay } from '../tables/plan'

const STAGES = [1, 12, 32, 68, 112, 247, 445, 677, 992, 1500] as const
const COURSE = {
  /** of the line-up; on the first days this is twice the recommended power */
  power: [1e3, 15e3, 37e3, 74e3, 112e3, 2.2e5, 720e3, 2.05e6, 5e6, 12e6],
  level: [2, 33, 46, 61, 66, 84, 117, 154, 186, 212],
  /** levels of equipment */
  gear: [1, 17, 25, 33, 38, 62, 109, 153, 186, 212],
  /** stars of partners */
  star: [0.1, 0.9, 4, 6, 7, 8, 10, 13, 17, 24],
  /** levels of fairies, and stars of all companions */
  companion: [1, 1, 3, 6, 8, 12, 21, 32, 50, 74],
  companionStar: [0.1, 0.1, 0.4, 0.8, 1.3, 3, 5, 6.5, 8.5, 10],
  stones: [1, 1, 2, 3, 3, 4, 5, 6, 7, 8],
  /** share of the floors of each mode that are won */
  floors: [0.004, 0.03, 0.06, 0.085, 0.13, 0.205, 0.37, 0.59, 0.9, 1],
} as const satisfies { readonly [what: string]: readonly number[] }

/** The usual value at a stage. */
export const usualAt = (stage: number, what: keyof typeof COURSE): number =>
  along(STAGES, COURSE[what], Math.max(1, stage))

/** The usual stage of a player with this power. */
export const usualStage = (power: number): number => along(COURSE.power, STAGES, Math.max(1, power))

/** The share of the hero's steps through the realms that are taken at this stage. */
export const realmAt = (stage: number): number => planned('realm', plannedDay('stage', Math.max(1, stage)))

/** Damage for each point of power, in ten rounds against an enemy that doesn't fall. */
const BLOWS = { powers: [1, 15e3, 90e3, 200e3, 1e12], damage: [13, 13, 17, 28, 28] } as const

/** The usual damage against a god, which never falls. */
export const damageWith = (power: number): number => power * along(BLOWS.powers, BLOWS.damage, Math.max(1, power))
