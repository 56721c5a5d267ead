// Battle teams of the cast, made from a player's team of similar power, with the role's own partners.
import { velmora } from '../../proto'
import type { Facts } from '../attempts'
import { cfg } from '../config'
import type { PartnerState } from '../handlers/partnerRecords'
import { luck } from '../luck'
import { skillOf } from '../tables/partners/roster'
import { along } from '../tables/plan'
import type { NetTeam } from '../teams'

type Unit = NetTeam['stance'][number]
type Pairs = Unit['attribute']

export interface Fighter {
  readonly code: number
  readonly pos: number
  readonly growth: Facts<PartnerState> | undefined
}

/** attributes that the power measures: HP at the beginning, full HP, attack and defence */
const STRENGTH: readonly number[] = [1000, 1001, 1002, 1003]
const SPEED = 1004
const SKILLS_EACH = 100
/** Random part of a partner's speed, so that the attacker isn't always the first among equals. */
const UNEVEN = 0.05
/**
 * Factor of the cast's attributes by power, so that each side wins about half of the even fights. Roles of the cast have one
 * partner of each class. New players have better teams than that, and experienced ones slightly worse.
 */
const BALANCE = {
  powers: [1, 15e3, 60e3, 150e3, 1e6, 2e6, 5e6, 1e12],
  strength: [1.11, 1.1, 1.02, 0.965, 1.01, 1.03, 1.015, 1.015],
} as const

type Beside = Pick<NetTeam, 'couple_stance' | 'beauty_stance' | 'matrix_stance'>
/** effect of a level of a companion's skill, as a share of the partners' strength */
const HELP = 0.007

const helpOf = ({ couple_stance, beauty_stance, matrix_stance }: Beside): number =>
  [...couple_stance, ...beauty_stance, ...matrix_stance]
    .flatMap(({ skills }) => skills)
    .reduce((help, { value }) => help + HELP * value, 1)

const grown = (attribute: Pairs, times: number, pace = 1): Pairs =>
  attribute.map(({ key, value }) => {
    const by = STRENGTH.includes(key) ? times : key === SPEED ? pace : undefined
    return { key, value: by ? String(Math.ceil(Number(value) * by)) : value }
  })

/** The partner's own skills, with the levels of the model's skills in the same places. Skills from gear stay. */
function skillsLike({ code: from, skills }: Unit, code: number): Unit['skills'] {
  const { normal_attack = 0, skill = [] } = cfg.get('Partner').get('Partner').get(code) ?? {}
  return skills.flatMap(({ key, value }) => {
    const place = key - skillOf(from, 0)
    if (place <= 0 || place >= SKILLS_EACH) {
      return { key, value }
    }
    const own = skillOf(code, place)
    return own === normal_attack || skill.includes(own) ? { key: own, value } : []
  })
}

const paceOf = (role: number, code: number): number => 1 + UNEVEN * (2 * luck(role, code) - 1)

/**
 * Makes the role's team from another line-up: the partners get the attributes of those in `model`, scaled to the role's power.
 * Better companions reduce the scale.
 */
export function teamLike(
  role: number,
  model: NetTeam,
  power: number,
  fighters: readonly Fighter[],
  beside: Beside,
): NetTeam {
  const { stance } = model
  const share = stance.length / fighters.length
  const even = (along(BALANCE.powers, BALANCE.strength, power) * helpOf(model)) / helpOf(beside)
  const times = (even * power) / Math.max(1, Number(model.power))
  return velmora.pass('Battle_Report_Team', {
    ...model,
    ...beside,
    power: String(power),
    stance: fighters.map(({ code, pos, growth }, at) => {
      const unit = stance[at % stance.length] as Unit
      return {
        ...unit,
        code,
        pos,
        level: growth?.level ?? unit.level,
        star: growth?.star ?? unit.star,
        dresses: [],
        skills: skillsLike(unit, code),
        attribute: grown(unit.attribute, times * share, paceOf(role, code)),
      }
    }),
  })
}
