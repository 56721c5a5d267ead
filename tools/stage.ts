// npm run stage -- 九尾 青梧: shows all skills of a partner, or of a companion alone, as strips of pictures in shots/; "states"
// shows every status on a figure, "ten" a whole fight of ten units at single speed.
import { mkdirSync, writeFileSync } from 'node:fs'
import { GamePage } from '../e2e/GamePage'
import type { TeamRecord, UnitRecord } from '../src/battle/BattleInput'
import { effectRows, WHEN_DEAD } from '../world/tables/battle/design'
import { partnerSkills } from '../world/tables/battle/skills'
import { statuses } from '../world/tables/battle/statuses'
import { fairyDesigns } from '../world/tables/companions/designs/fairies'
import { matrixDesigns } from '../world/tables/companions/designs/matrices'
import { powerDesigns } from '../world/tables/companions/designs/powers'
import { supportSkills } from '../world/tables/companions/skills'
import { roster, skillOf } from '../world/tables/partners/roster'
import { play, type Scene } from './stage/play'

const BODY = { 1001: 5_000_000, 1002: 480_000, 1003: 110_000, 1004: 760, 2307: 0.4 }
/** the unit that shows a skill acts before all others */
const FIRST = { ...BODY, 1004: 2000 }

const partner = (name: string) => roster.find((one) => one.name === name) as (typeof roster)[number]

function unit(pos: number, name: string, skills: readonly number[] = [], base_attribute = BODY): UnitRecord {
  const { id } = partner(name)
  const all = [skillOf(id, 1), ...skills]
  return { pos, code: id, name, level: 100, base_attribute, skills: Object.fromEntries(all.map((one) => [one, 1])) }
}

const team = (units: readonly UnitRecord[], more: Partial<TeamRecord> = {}): TeamRecord => ({
  stance: Object.fromEntries(units.map((one) => [one.pos, one])),
  playinfos: { level: 100, name: '甲', isOpenShenTong: 1 },
  ...more,
})
const FRIENDS = [unit(2, '玄龟'), unit(4, '青鸾')]
const RIVALS = team([unit(1, '金猊'), unit(2, '山魈'), unit(4, '鸣蛇')])
const STRIP = { rival: RIVALS, pictures: 20, every: 125, columns: 5, width: 380 }

/** A strip for each skill; a skill that works by itself has one for each effect that shows its name. */
const ofPartner = (name: string): Scene[] => {
  const { id, skills } = partner(name)
  const all = skills.map((_, at) => skillOf(id, at + 2))
  const rows = effectRows(partnerSkills.filter((skill) => all.includes(skill.id)))
  return skills.flatMap(([, skill], at) => {
    const code = all[at] as number
    const said = rows.filter((row) => row.id === code && 'skill_words' in row)
    // for skills that work after their owner's death: the first attack kills him
    const hp = said.some(({ flag }) => flag === WHEN_DEAD) ? { hp: 1000 } : {}
    const scene = { ...STRIP, skill: code, own: team([{ ...unit(1, name, all, FIRST), ...hp }, ...FRIENDS]) }
    return said.length > 0
      ? said.map(({ cid, status_rate }) => ({
          ...scene,
          name: `${name} ${skill} ${cid - 100}`,
          part: cid,
          gives: status_rate !== undefined,
        }))
      : [{ ...scene, name: `${name} ${skill}` }]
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
      const own = team([unit(1, '炎麟'), ...FRIENDS], { [stance]: [one] })
      return { ...STRIP, name: `${name} ${skill.name}`, skill: skill.id, own }
    })
  })

const TEN = [
  ['应龙', '九尾', '青鸾', '毕方', '刑天'],
  ['烛龙', '白蛟', '素娥', '蛊雕', '霸下'],
] as const
const five = (names: readonly string[]) =>
  team(
    names.map((name, at) =>
      unit(
        at + 1,
        name,
        partner(name).skills.map((_, place) => skillOf(partner(name).id, place + 2)),
      ),
    ),
  )

function scenesOf(asked: string): Scene[] {
  const [own, rival] = [five(TEN[0]), five(TEN[1])]
  if (asked === 'ten') {
    return [{ name: 'ten', own, rival, pictures: 60, every: 500, columns: 6, width: 360 }]
  }
  if (asked === 'states') {
    const slots = [1, 2, 3, 4, 5, 101, 102, 103, 104, 105]
    const states = statuses.map(({ id, max_num }, at) => [slots[at % slots.length] as number, id, max_num] as const)
    return [{ name: 'states', own, rival, states, pictures: 1, every: 1000, columns: 1, width: 720 }]
  }
  return roster.some(({ name }) => name === asked) ? ofPartner(asked) : ofCompanion(asked)
}

const scenes = process.argv.slice(2).flatMap(scenesOf)
mkdirSync('shots', { recursive: true })
const game = await GamePage.open()
await game.enter()
for (const scene of scenes) {
  const picture = await game.page.evaluate(play, scene)
  if (!picture) {
    console.log(`${scene.name} didn't happen in this fight`)
    continue
  }
  const file = `shots/${scene.name}.png`
  writeFileSync(file, Buffer.from(picture.split(',')[1] ?? '', 'base64'))
  console.log(file)
}
for (const problem of game.problems) {
  console.log(problem.slice(0, 400))
}
await game.close()
process.exit()
