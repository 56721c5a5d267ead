// npm run skills: measures the worth of each partner's skills, and lets five line-ups fight each other. npm run skills --
// NAME…: only these partners or companions; "companions" stands for all companions. A number sets how often each pair of
// sides fights.
import type { BattleInput, TeamRecord, UnitRecord } from '../src/battle/BattleInput'
import { runBattle } from '../src/battle/runBattle'
import { TableCfg } from '../src/battle/TableCfg'
import { battleRows } from '../world/tables/battle'
import { effectRows, type SkillDesign, skillRows } from '../world/tables/battle/design'
import { type SkillKind, skillKinds } from '../world/tables/battle/skillKinds'
import { WEARING } from '../world/tables/battle/skills'
import { fairyDesigns } from '../world/tables/companions/designs/fairies'
import { matrixDesigns } from '../world/tables/companions/designs/matrices'
import { powerDesigns } from '../world/tables/companions/designs/powers'
import { supportSkills } from '../world/tables/companions/skills'
import { type PartnerDesign, roster, skillOf } from '../world/tables/partners/roster'

const words = process.argv.slice(2)
const FIGHTS = Number(words.find((word) => Number(word) > 0) ?? 100)
const only = words.filter((word) => !Number(word))

/** The intended worth of skills by quality, and how far a partner may be from it. */
const AIMS: { readonly [quality: number]: number } = { 3: 0.95, 4: 1, 5: 1.05 }
const NEAR = 0.05
/** The error of measurement that is caused by chance. */
const NOISE = 0.015
/** A line-up that wins more than this share against all others is too strong. */
const MOST = 0.8

const LINES = {
  fire: '应龙 炎麟 烛龙 毕方 凤皇',
  poison: '当康 梼杌 鸣蛇 蛊雕 谛听',
  burst: '山魈 穷奇 狰 夜叉 青鸾',
  stand: '玄龟 霸下 刑天 白泽 天马',
  control: '玄龟 混沌 九尾 魇狸 鲛人',
}

/**
 * The skills of a fighter for comparison. They belong to no partner, so that changes of partners don't affect the measurement.
 */
type Kit = readonly SkillKind[]
const NORMAL = 42000101
const kinds = Object.keys(skillKinds) as SkillKind[]
const idOf = (kind: SkillKind): number => 49_000_000 + kinds.indexOf(kind) * 10
const kits: readonly SkillDesign[] = kinds.map((kind) => {
  const { dec: _, ...design } = skillKinds[kind](NORMAL)
  return { id: idOf(kind), name: kind, ...design }
})
const isCompanions = ({ id }: { readonly id: number }): boolean => supportSkills.some((skill) => skill.id === id)
const { SkillConfig, SkillEffect, ...otherSkillTables } = battleRows.Skill
const added = [...kits, ...supportSkills.map(({ kind: _, ...skill }) => skill)]
const known = (designs: readonly { readonly id: number; readonly name: string }[]) =>
  designs.map(({ id, name }) => ({ id, name }))
const tables = new TableCfg({
  ...battleRows,
  Fairy: { Fairy: known(fairyDesigns) },
  Matrix: { Matrix: known(matrixDesigns) },
  Beauty: { Beauty: known(powerDesigns) },
  Skill: {
    ...otherSkillTables,
    // without companions' skills, because sample battles have companions of their own
    SkillConfig: [...SkillConfig.filter((row) => !isCompanions(row)), ...skillRows(added)],
    SkillEffect: [...SkillEffect.filter((row) => !isCompanions(row)), ...effectRows(added)],
  },
})

const MEASURE: Kit = ['crush', 'savage']
/**
 * Two groups of fighters, one with a healer and one without: beside a healer other skills are worth more than a second healer,
 * and without one less.
 */
const FRIENDS: readonly (readonly Kit[])[] = (['mend', 'crush'] as const).map((other) => [
  ['guard', 'shelter'],
  [other, other === 'mend' ? 'cleanse' : 'pursue'],
  ['rend', 'savage'],
  ['charm', 'allure'],
])
const PLACE = 2

const BODY = { 1001: 5e6, 1002: 480e3, 1003: 110e3, 1004: 760, 2305: 0.25, 2307: 0.4, 2301: 0.05, 2302: 0.03 }

function fighter(pos: number, code: number, skills: readonly number[], strength = 1): UnitRecord {
  const attributes = {
    ...BODY,
    1001: BODY[1001] * strength,
    1002: BODY[1002] * strength,
    1004: BODY[1004] + pos * 3,
  }
  return {
    pos,
    code,
    level: 100,
    base_attribute: attributes,
    skills: Object.fromEntries([...skills, WEARING].map((id) => [id, 1])),
  }
}
const withKit = (pos: number, kit: Kit, strength?: number): UnitRecord =>
  fighter(pos, 12000100, [NORMAL, ...kit.map(idOf)], strength)
const partner = (pos: number, { id, skills }: PartnerDesign): UnitRecord =>
  fighter(
    pos,
    id,
    [1, ...skills.map((_, at) => at + 2)].map((place) => skillOf(id, place)),
  )

const team = (units: readonly UnitRecord[]): TeamRecord => ({
  stance: Object.fromEntries(units.map((unit) => [unit.pos, unit])),
  playinfos: {},
})
const among = (one: UnitRecord, friends: readonly Kit[]): TeamRecord =>
  team([one, ...friends.map((kit, at) => withKit(at + 1 < PLACE ? at + 1 : at + 2, kit))])

/** The share of fights that the first side wins, fought from both sides of the field. */
function wins(own: TeamRecord, rival: TeamRecord, fights = FIGHTS): number {
  let won = 0
  for (let seed = 1; seed <= fights; seed++) {
    for (const swapped of [false, true]) {
      const [challenge, other] = swapped ? [rival, own] : [own, rival]
      const input: BattleInput = {
        id: 10500001,
        seed,
        round_max: 30,
        challenge_team: structuredClone(challenge),
        rival_team: structuredClone(other),
        pvp: true,
      }
      const isWon = runBattle(input, tables).result === 1
      won += isWon === swapped ? 0 : 1
    }
  }
  return won / fights / 2
}

/** How often the fighter for comparison wins against itself at each strength. */
const scales = FRIENDS.map((friends) => {
  const measured = among(withKit(PLACE, MEASURE), friends)
  const steps = [0.4, 0.6, 0.8, 0.9, 1, 1.1, 1.25, 1.5, 1.8, 2.2].map((strength) => ({
    strength,
    won: strength === 1 ? 0.5 : wins(among(withKit(PLACE, MEASURE, strength), friends), measured),
  }))
  return { friends, measured, steps }
})

/** The strength at which the fighter for comparison wins as often. */
function strengthFor(won: number, steps: (typeof scales)[number]['steps']): number {
  const above = Math.max(
    steps.findIndex((step) => won <= step.won),
    1,
  )
  const [low, high] = [steps[above - 1], steps[above]]
  if (!low || !high || won > high.won || high.won <= low.won) {
    return steps.at(-1)?.strength ?? 1
  }
  return low.strength + ((won - low.won) * (high.strength - low.strength)) / (high.won - low.won)
}

const worthOf = (one: UnitRecord): number =>
  scales.reduce(
    (sum, { friends, measured, steps }) =>
      sum + strengthFor(wins(among(one, friends), measured), steps) / scales.length,
    0,
  )

let faults = 0
const chosen = roster.filter(({ name }) => only.length === 0 || only.includes(name))
for (const design of [...chosen].sort((a, b) => b.quality - a.quality)) {
  const { name, quality, skills } = design
  const worth = worthOf(partner(PLACE, design))
  const aim = AIMS[quality] ?? 1
  const isFar = Math.abs(worth - aim) > NEAR + NOISE
  faults += isFar ? 1 : 0
  const said = isFar ? `wants ${aim.toFixed(2)}` : ''
  console.log(
    quality,
    name,
    worth.toFixed(2),
    skills
      .map(([kind]) => kind)
      .join(' + ')
      .padEnd(28),
    said,
  )
}

/** A companion's worth: the strength that one of five partners needs to win as often without the companion. */
function besideWorth(stance: 'beauty_stance' | 'matrix_stance' | 'couple_stance', code: number): number {
  const slot_skills = supportSkills
    .filter(({ id }) => Math.floor(id / 100) === Math.floor((code + 30_000_000) / 100))
    .slice(0, MAIN_SLOTS)
    .map(({ id }) => [id, 1] as const)
  const unit = { pos: 1, code, base_attribute: {}, skills: Object.fromEntries(slot_skills), slot_skills }
  return scales.reduce(
    (sum, { measured, steps }) =>
      sum + strengthFor(wins({ ...measured, [stance]: [unit] }, measured), steps) / scales.length,
    0,
  )
}
const MAIN_SLOTS = 4
const companions = [
  ...fairyDesigns.map((one) => ['beauty_stance', one] as const),
  ...matrixDesigns.map((one) => ['matrix_stance', one] as const),
  ...powerDesigns.map((one) => ['couple_stance', one] as const),
]
for (const [stance, { id, name, quality }] of companions) {
  if (only.includes('companions') || only.includes(name)) {
    console.log(quality, name, besideWorth(stance, id).toFixed(2))
  }
}

if (only.length === 0) {
  const lines = Object.entries(LINES).map(([line, names]) => ({
    line,
    side: team(
      names.split(' ').map((name, at) => partner(at + 1, roster.find((one) => one.name === name) as PartnerDesign)),
    ),
  }))
  console.log(`\n${''.padEnd(9)}${lines.map(({ line }) => line.padStart(8)).join('')}  all`)
  for (const own of lines) {
    const shares = lines.map((rival) => (rival === own ? 0.5 : wins(own.side, rival.side)))
    const others = shares.filter((_, at) => lines[at] !== own)
    const all = others.reduce((sum, share) => sum + share, 0) / others.length
    const isFault = all > MOST || others.every((share) => share >= 0.5)
    faults += isFault ? 1 : 0
    const columns = shares.map((share, at) => (lines[at] === own ? '–' : share.toFixed(2)).padStart(8)).join('')
    console.log(own.line.padEnd(9) + columns, ` ${all.toFixed(2)}`, isFault ? 'too strong against all others' : '')
  }
}
process.exitCode = faults > 0 ? 1 : 0
