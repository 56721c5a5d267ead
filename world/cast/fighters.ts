// How the people of a server fight: as a player does who has their power, with partners of their own.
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

/** HP, with which fights begin, the whole of it, attack and defence: power is what these are worth */
const STRENGTH: readonly number[] = [1000, 1001, 1002, 1003]
const SPEED = 1004
const SKILLS_EACH = 100
/** Among equally quick ones the attacker's come first: theirs are a little quicker or slower than the other's. */
const UNEVEN = 0.05
/**
 * How strong people are for their power, so that each side wins about half of even fights. They have one partner of each
 * class: newcomers line up better teams than that, and players who have grown a little worse ones.
 */
const TOGETHER = {
  powers: [1, 15e3, 60e3, 150e3, 1e6, 2e6, 5e6, 1e12],
  strength: [1.11, 1.1, 1.03, 0.995, 1.045, 1.065, 1.05, 1.05],
} as const

type Beside = Pick<NetTeam, 'couple_stance' | 'beauty_stance' | 'matrix_stance'>
/** what a level of a companion's skill is worth, as a share of the partners' strength */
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

/** Each has learnt his own skills as far as the other has those at the same places; what gear teaches is the same. */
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
 * This role's partners with what those of the other line-up have, as much stronger or weaker as the power says; who has
 * better companions needs less.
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
  const even = (along(TOGETHER.powers, TOGETHER.strength, power) * helpOf(model)) / helpOf(beside)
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
