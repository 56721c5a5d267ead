// npm run even [-- NAME …]: checks that no guard makes a floor much harder than another guard would. Line-ups with different
// strengths and weaknesses fight each lord, and groups with each foe. Prints for each line-up the share of the guards' strength
// with which it wins one fight in five, then the mean. `SHARES` in `world/tables/fights/even.ts` makes the means of bosses
// equal; `npm run groups` measures the other guards with saved players. The differences between line-ups are intended. Most
// players field the partners with the greatest power, so that line-up counts most.
import type { FightRow } from '../src/battle/BattleCfg'
import { fightAgain } from '../world/battles'
import { guardsOf } from '../world/tables/dungeons/guards'
import { foes } from '../world/tables/explore/stages'
import { evenWith } from '../world/tables/fights/even'
import { roster } from '../world/tables/partners/roster'
import { planned, strengthAt } from '../world/tables/plan'
import { teamOf, withPower } from '../world/yardstick'

const LINE_UPS = {
  greatest: '炎麟 九尾 穷奇 鸣蛇 白泽',
  first: '炎麟 玄龟 狰 青鸾 九尾',
  burn: '应龙 炎麟 烛龙 毕方 凤皇',
  poison: '山魈 梼杌 鸣蛇 蛊雕 谛听',
  burst: '霸下 穷奇 白蛟 夜叉 青鸾',
  stand: '玄龟 当康 刑天 白泽 素娥',
  control: '混沌 九尾 魇狸 鲛人 洛宓',
} as const
const DAYS = [30, 90] as const
const FIGHT = 10_900_011
const [WON, FIGHTS, ONE_IN] = [1, 30, 5] as const
const [LEAST, MOST, TRIES] = [0.35, 2.2, 7] as const

const idOf = (name: string): number => roster.find((one) => one.name === name)?.id ?? 0
const teams = DAYS.map((day) => ({
  stage: planned('stage', day),
  teams: Object.values(LINE_UPS).map((names) => teamOf(names.split(' ').map(idOf), day)),
}))
type Team = ReturnType<typeof teamOf>

/** finds the share of the guards' strength with which a line-up wins one fight in five */
function neededBy(team: Team, enemies: FightRow, strength: number): number {
  let low: number = LEAST
  let high: number = MOST
  for (let tries = 0; tries < TRIES; tries++) {
    const share = Math.sqrt(low * high)
    const own = withPower(team, share * strength)
    const won = Array.from({ length: FIGHTS }, (_, seed) =>
      fightAgain(null, { fightId: FIGHT, seed: 7919 * (seed + 1), own, enemies }),
    ).filter((fight) => fight?.result === WON)
    if (won.length >= FIGHTS / ONE_IN) {
      high = share
    } else {
      low = share
    }
  }
  return Math.sqrt(low * high)
}

const mean = (values: readonly number[]): number =>
  Math.exp(values.reduce((sum, value) => sum + Math.log(value), 0) / values.length)
/** the part of the line-up that most players field */
const USUAL = 0.75
const meanOfLineUps = ([greatest = 1, ...others]: readonly number[]): number =>
  greatest ** USUAL * mean(others) ** (1 - USUAL)

function tell(name: string, guards: (stage: number) => FightRow): void {
  const needed = teams.map(({ stage, teams: own }) =>
    own.map((team) => neededBy(team, guards(stage), strengthAt(stage))),
  )
  const byLineUp = Object.keys(LINE_UPS).map((_, at) => mean(needed.map((day) => day[at] ?? 1)))
  const cells = byLineUp.map((share) => share.toFixed(2).padStart(9))
  console.log(
    name.padEnd(6),
    ...cells,
    meanOfLineUps(byLineUp).toFixed(3).padStart(8),
    needed.map((day) => meanOfLineUps(day).toFixed(2)).join(' '),
  )
}

const asked = process.argv.slice(2)
console.log('      ', ...Object.keys(LINE_UPS).map((name) => name.padStart(9)), '    mean', `days ${DAYS.join(' ')}`)
for (const lord of foes.filter(({ name }) => asked.length === 0 || asked.includes(name))) {
  tell(lord.name, (stage) => guardsOf({ fightId: FIGHT, floor: 0, lord, stage }) as FightRow)
}
/** Makes the row of a road boss. Only bosses at the end of a chapter have a skill of their own. */
function bossOf(lord: (typeof foes)[number], stage: number): FightRow {
  const row = guardsOf({ fightId: FIGHT, floor: 0, lord, stage }) as FightRow
  const [place = 2, skills = []] = Object.entries(row.enemy_skill ?? {})[0] ?? []
  const attribute = { ...row.attribute, ...evenWith(strengthAt(stage), [lord], true) }
  return { ...row, round: 30, attribute, enemy_skill: { [place]: skills.slice(-1) } }
}
for (const lord of foes.filter(({ name }) => asked.length === 0 || asked.includes(`boss:${name}`))) {
  tell(`boss:${lord.name}`, (stage) => bossOf(lord, stage))
}
const FLOORS = Array.from({ length: 59 }, (_, at) => at + 1).filter((floor) => floor % 5 > 0)
for (const floor of FLOORS.filter((one) => asked.length === 0 || asked.includes(String(one)))) {
  const row = (stage: number) => guardsOf({ fightId: FIGHT, floor, stage }) as FightRow
  const names = row(100).formation.map(([id]) => roster.find((one) => one.id === id)?.name)
  tell(`${floor} ${names.join(' ')}`, row)
}
