// Companions of the cast: each role has its own choice of those that its stage has opened.
import { SystemType } from '../../src/app/items/GameEnum'
import type { TeamRecord, UnitRecord } from '../../src/battle/BattleInput'
import { asSkills } from '../../src/battle/service/netTeam'
import { BeautyVO } from '../../src/companions/BeautyVO'
import { FairyVO } from '../../src/companions/FairyVO'
import { MatrixVO } from '../../src/companions/MatrixVO'
import { isPassiveKind, isPassiveSlot } from '../../src/companions/rules'
import { cfg } from '../config'
import { luck } from '../luck'
import { asAnybody } from '../standIn'
import { companionStages, foundBy } from '../tables/companions/road'
import { breakFor } from '../tables/plan'
import { usualAt, usualStage } from './course'

/** the most that a role's taste can add to the quality of a companion */
const TASTE = 2
/** highest share by which a companion is less developed than usual */
const UNEVEN = 0.2
/** levels of divine powers in relation to those of fairies */
const POWER_LEVELS = 0.4

interface Known {
  readonly id: number
  readonly quality?: number
}
interface Chosen {
  readonly code: number
  readonly pos: number
}

/** The role that owns the companions. */
export interface Owner {
  readonly role_id: number
  readonly stage: number
  readonly power: number
}

/** The stage that counts for companions. For a role with a high power it is the usual stage of that power. */
const reachOf = ({ stage, power }: Owner): number => Math.max(stage, usualStage(power))

/** Chooses companions for the open slots by quality and taste; `fits` tells whether one can stand in a slot. */
function choose(
  owner: Owner,
  opens: number,
  things: readonly Known[],
  unlocks: readonly number[],
  fits = (_thing: Known, _slot: number): boolean => true,
): Chosen[] {
  const { role_id, stage } = owner
  const found = foundBy(stage > opens ? reachOf(owner) : 0)
  const break_level = breakFor(usualAt(reachOf(owner), 'level'))
  const worth = ({ id, quality = 0 }: Known) => quality + TASTE * luck(role_id, id)
  const left = things.filter(({ id }) => found.has(id)).sort((a, b) => worth(b) - worth(a))
  return unlocks.flatMap((unlock, at) => {
    const next = unlock <= break_level ? left.findIndex((thing) => fits(thing, at + 1)) : -1
    return next < 0 ? [] : left.splice(next, 1).map(({ id: code }) => ({ code, pos: at + 1 }))
  })
}

type Support = Pick<Required<TeamRecord>, 'couple_stance' | 'beauty_stance' | 'matrix_stance'>

function make(owner: Owner): Support {
  const [beauty, fairy, matrix] = [cfg.get('Beauty'), cfg.get('Fairy'), cfg.get('Matrix')]
  const raised = (what: 'companion' | 'companionStar', { code }: Chosen, most: number, times = 1): number => {
    const usual = times * usualAt(reachOf(owner), what) * (1 - UNEVEN * luck(owner.role_id, code, times))
    return Math.min(most, Math.round(usual))
  }
  const powers = choose(
    owner,
    companionStages.power,
    beauty.get('Beauty').values,
    beauty.get('Config').embattle_unlock.map(([level]) => level),
    ({ id }, slot) => isPassiveKind(beauty.get('Beauty').get(id)?.skill_type) === isPassiveSlot(slot),
  )
  const [powerStar = 0] = beauty.get('Config').restrict
  const [fairyStar = 0] = fairy.get('Config').restrict
  const recordOf = (one: Chosen, vo: BeautyVO | FairyVO | MatrixVO, level: number): Omit<UnitRecord, 'skills'> => ({
    ...one,
    base_attribute: vo.getAttributes().toFinally(),
    star: vo.star,
    level,
  })
  return {
    couple_stance: powers.map((one) => {
      const vo = BeautyVO.getTemp<BeautyVO>().update({
        code: one.code,
        level_id: Math.max(1, raised('companion', one, beauty.get('BeautyLv').getLast()?.id ?? 0, POWER_LEVELS)),
        star: raised('companionStar', one, powerStar),
      })
      return { ...recordOf(one, vo, vo.level), skills: Object.fromEntries(vo.getSkills(true, SystemType.Skill)) }
    }),
    beauty_stance: choose(
      owner,
      companionStages.fairy,
      fairy.get('Fairy').values,
      fairy.get('Config').embattle_unlock,
    ).map((one) => {
      const level = Math.max(1, raised('companion', one, fairy.get('Lv').getLast()?.id ?? 0))
      const { skills = [] } = fairy.get('Fairy').get(one.code) ?? {}
      const vo = FairyVO.getTemp<FairyVO>().update({
        code: one.code,
        level,
        break_level: fairy.get('Lv').get(level)?.lv_id ?? 0,
        star: raised('companionStar', one, fairyStar),
        skills: skills.map((value, at) => ({ key: at + 1, value })),
      })
      const slot_skills = vo.getUseSkills(one.pos)
      const { break_level } = vo
      return { ...recordOf(one, vo, level), break_level, slot_skills, skills: asSkills(slot_skills) }
    }),
    matrix_stance: choose(
      owner,
      companionStages.matrix,
      matrix.get('Matrix').values,
      matrix.get('Config').embattle_unlock,
    ).map((one) => {
      const star = raised('companionStar', one, matrix.get('Star').getLast()?.id ?? 0)
      const vo = MatrixVO.getTemp<MatrixVO>().update({ code: one.code, star })
      const slot_skills = vo.getUseSkills(one.pos)
      return { ...recordOf(one, vo, 1), slot_skills, skills: asSkills(slot_skills) }
    }),
  }
}

/** The companions of a role, with skills and attributes as a player's would have. */
export const companionsOf = (owner: Owner): Support => asAnybody(() => make(owner))
