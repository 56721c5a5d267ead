// The scenes that `npm run stage` plays.
import type { BattleInput, TeamRecord, UnitRecord } from '../../src/battle/BattleInput'
import { FightBouts } from '../../src/battle/FightBouts'
import type { SkillEntry } from '../../src/battle/report/BattleRecord'
import { runBattle } from '../../src/battle/runBattle'
import { StoreCfg } from '../../src/battle/StoreCfg'
import { cfg } from '../../world/config'
import { effectRows } from '../../world/tables/battle/design'
import { partnerSkills } from '../../world/tables/battle/skills'
import { statuses } from '../../world/tables/battle/statuses'
import { fairyDesigns } from '../../world/tables/companions/designs/fairies'
import { matrixDesigns } from '../../world/tables/companions/designs/matrices'
import { powerDesigns } from '../../world/tables/companions/designs/powers'
import { supportSkills } from '../../world/tables/companions/skills'
import { roster, skillOf } from '../../world/tables/partners/roster'
import type { Scene } from './play'

/** A skill that a scene shows; without an effect any sign of it will do. */
interface Shown {
  readonly name: string
  readonly skill: number
  /** the number of one effect of the skill */
  readonly part?: number
  /** the effect gives a status, and may fail by chance */
  readonly gives?: boolean
}

const BODY = { 1001: 5_000_000, 1002: 480_000, 1003: 110_000, 1004: 760, 2307: 0.4 }
/** the unit that shows a skill acts before all others */
const FIRST = { ...BODY, 1004: 2000 }
const LUCKY = { ...FIRST, 2305: 1 }
const MIGHTY = { ...BODY, 1002: 10 * BODY[1002] }
const NEARLY_DEAD = { hp: 1000 }

const partner = (name: string) => roster.find((one) => one.name === name) as (typeof roster)[number]
const skillsOf = ({ id, skills }: (typeof roster)[number]) => skills.map((_, at) => skillOf(id, at + 2))

function unit(pos: number, name: string, skills: readonly number[] = [], base_attribute = BODY): UnitRecord {
  const { id } = partner(name)
  const all = [skillOf(id, 1), ...skills]
  return { pos, code: id, name, level: 100, base_attribute, skills: Object.fromEntries(all.map((one) => [one, 1])) }
}
const skilled = (pos: number, name: string, attributes?: typeof BODY): UnitRecord =>
  unit(pos, name, skillsOf(partner(name)), attributes)

const team = (units: readonly UnitRecord[], more: Partial<TeamRecord> = {}): TeamRecord => ({
  stance: Object.fromEntries(units.map((one) => [one.pos, one])),
  playinfos: { level: 100, name: '甲', isOpenShenTong: 1 },
  ...more,
})

const FRIENDS = [unit(2, '玄龟'), unit(4, '青鸾')]
const RIVALS = [unit(1, '金猊'), unit(2, '山魈'), unit(4, '鸣蛇')]

/** Some skills wait for an occasion. The first one that brings a skill about soon is shown. */
const OCCASIONS: readonly ((name: string) => readonly [own: readonly UnitRecord[], rivals: readonly UnitRecord[]])[] = [
  (name) => [[skilled(1, name, FIRST), ...FRIENDS], RIVALS],
  // a deadly blow
  (name) => [[{ ...skilled(1, name, FIRST), ...NEARLY_DEAD }, ...FRIENDS], RIVALS],
  // a weak friend who is struck
  (name) => [[{ ...unit(1, '青鸾'), ...NEARLY_DEAD }, skilled(2, name, FIRST)], RIVALS],
  // enemies who fall at once
  (name) => [[skilled(1, name, FIRST), ...FRIENDS], RIVALS.map((one) => ({ ...one, ...NEARLY_DEAD }))],
  // enemies who bless each other, and take away control
  (name) => [
    [skilled(1, name, FIRST), ...FRIENDS],
    [skilled(1, '玄龟'), skilled(2, '九尾'), skilled(4, '山魈')],
  ],
  // friends who heal, and take away control
  (name) => [[skilled(1, name, FIRST), skilled(2, '九尾'), skilled(4, '青鸾')], RIVALS],
  // a heavy blow
  (name) => [[skilled(1, name, FIRST), ...FRIENDS], [unit(1, '金猊', [], MIGHTY)]],
  // critical hits
  (name) => [[skilled(1, name, LUCKY), ...FRIENDS], RIVALS],
]
const SEEDS = [5, 6, 7]
/** bouts before the skill is seen */
const SOON = 15

const fightOf = (own: TeamRecord, rival: TeamRecord, seed = 5): BattleInput => ({
  id: 99900001,
  round_max: 15,
  condition: 0,
  seed,
  challenge_team: own,
  rival_team: rival,
})

/** Whether a part of a report contains the skill, or this effect of it. */
function tells(told: unknown, shown: Shown): boolean {
  if (typeof told !== 'object' || told === null) {
    return false
  }
  const { skillid, skillId = skillid, cid, addStatus } = told as Partial<SkillEntry & { skillId: number }>
  const isPart = !shown.part || (cid === shown.part && (!shown.gives || Boolean(addStatus)))
  return (skillId === shown.skill && isPart) || Object.values(told).some((one) => tells(one, shown))
}

/** The bout in which a skill is seen first, as playback counts them; -1 without one. */
function boutOf(fight: BattleInput, shown: Shown): number {
  const { waves } = runBattle(structuredClone(fight), new StoreCfg(cfg))
  new FightBouts().changeMatrixPassie(waves)
  return waves.filter(({ isNeed }) => isNeed).findIndex((wave) => tells(wave, shown))
}

const STRIP = { pictures: 20, every: 125, columns: 5, width: 380 }

function sceneOf(shown: Shown, actor: string, more?: Partial<TeamRecord>): Scene {
  for (const occasion of OCCASIONS) {
    const [own, rivals] = occasion(actor)
    for (const seed of SEEDS) {
      const fight = fightOf(team(own, more), team(rivals), seed)
      const bout = boutOf(fight, shown)
      if (bout >= 0 && bout <= SOON) {
        return { ...STRIP, name: shown.name, fight, bout }
      }
    }
  }
  throw new Error(`${shown.name} happens in no fight: add an occasion to tools/stage/scenes.ts`)
}

/** A strip for each skill; a skill that works by itself has one for each effect that shows its name. */
const ofPartner = (name: string): Scene[] => {
  const { skills } = partner(name)
  const all = skillsOf(partner(name))
  const rows = effectRows(partnerSkills.filter((skill) => all.includes(skill.id)))
  return skills.flatMap(([, title], at) => {
    const skill = all[at] as number
    const said = rows.filter((row) => row.id === skill && 'skill_words' in row)
    const shown: readonly Shown[] =
      said.length > 0
        ? said.map(({ cid, status_rate }) => ({
            name: `${name} ${title} ${cid - 100}`,
            skill,
            part: cid,
            gives: status_rate !== undefined,
          }))
        : [{ name: `${name} ${title}`, skill }]
    return shown.map((one) => sceneOf(one, name))
  })
}

const KINDS = [
  ['couple_stance', powerDesigns],
  ['beauty_stance', fairyDesigns],
  ['matrix_stance', matrixDesigns],
] as const

/** A strip for each skill that no other companion has. */
const ofCompanion = (name: string): Scene[] =>
  KINDS.flatMap(([stance, designs]) => {
    const id = designs.find((one) => one.name === name)?.id ?? 0
    const isOwn = ({ kind }: (typeof supportSkills)[number]) =>
      supportSkills.filter((skill) => skill.kind === kind).length === 1
    const his = supportSkills.filter((skill) => Math.floor(skill.id / 100) === Math.floor((id + 30_000_000) / 100))
    const skills = Object.fromEntries(his.map((skill) => [skill.id, 1]))
    return his.filter(isOwn).map((skill) => {
      const slot_skills = [[skill.id, 1]] as const
      const one = { pos: 1, code: id, name, base_attribute: {}, skills, slot_skills }
      return sceneOf({ name: `${name} ${skill.name}`, skill: skill.id }, '炎麟', { [stance]: [one] })
    })
  })

const five = (...names: string[]): TeamRecord => team(names.map((name, at) => skilled(at + 1, name)))

/** The scenes of a partner or a companion; "ten" and "states" stand for scenes of their own. */
export function scenesOf(asked: string): readonly Scene[] {
  const fight = fightOf(five('应龙', '九尾', '青鸾', '毕方', '刑天'), five('烛龙', '白蛟', '素娥', '蛊雕', '霸下'))
  if (asked === 'ten') {
    return [{ name: 'ten', fight, bout: 0, pictures: 60, every: 500, columns: 6, width: 360 }]
  }
  if (asked === 'states') {
    const slots = [1, 2, 3, 4, 5, 101, 102, 103, 104, 105]
    const states = statuses.map(({ id, max_num }, at) => [slots[at % slots.length] as number, id, max_num] as const)
    return [{ name: 'states', fight, bout: 0, states, pictures: 1, every: 1000, columns: 1, width: 720 }]
  }
  return roster.some(({ name }) => name === asked) ? ofPartner(asked) : ofCompanion(asked)
}
