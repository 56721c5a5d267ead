// npm run groups [-- FILE …]: measures with players saved in `built/lives` which guards make their floors harder than others.
// Prints by number of guards how much more power than its neighbours such a floor needs, in percent, and the part of each foe.
// A foe with 5% needs about 10% less attack in `SHARES` of `world/tables/fights/even.ts`. Six players take some five minutes.
import type { FightRow } from '../src/battle/BattleCfg'
import { dice } from '../src/engine/testing'
import { keptLives } from '../src/robot/month/kept'
import { fightAgain } from '../world/battles'
import { cfg } from '../world/config'
import { lineUpOf } from '../world/lineUps'
import type { State } from '../world/Player'
import { roster } from '../world/tables/partners/roster'
import { returning } from '../world/testing'
import { withPower } from '../world/yardstick'

/** the floors of the towers, the resource dungeons, the soul area, the camps and the nine trials */
const FLOORS = /^(10201|125|109|11[1-59]|131|123)/
/** the floors of the second month and later ones, named by their power; each player tries one in so many */
const [FROM, TO, ONE_IN] = [250e3, 6e6, 3] as const
/** shares of the named power between which a fight is won, and the wins and losses that decide */
const [LEAST, MOST, STEPS, WINS, LOSSES] = [0.6, 1.7, 6, 3, 8] as const
/** floors on each side with which a floor is compared */
const NEIGHBOURS = 25
const ROUNDS = 20
const USUAL = 'built/lives/eager-130.json'
const WON = 1

interface Tried {
  readonly who: readonly string[]
  /** the logarithm of the needed share of the named power */
  readonly needed: number
}

const nameOf = (id: number): string => roster.find((one) => one.id === id)?.name ?? ''
const mean = (values: readonly number[]): number =>
  values.reduce((sum, one) => sum + one, 0) / Math.max(1, values.length)

type Team = ReturnType<typeof lineUpOf>

function wins(own: Team, enemies: FightRow): boolean {
  let won = 0
  for (let fight = 1; won < WINS && fight - won <= LOSSES; fight++) {
    won += Number(fightAgain(null, { fightId: enemies.id, seed: 7919 * fight, own, enemies })?.result === WON)
  }
  return won >= WINS
}

function neededFor(team: Team, floor: FightRow): number {
  let [low, high]: [number, number] = [LEAST, MOST]
  for (let step = 0; step < STEPS; step++) {
    const share = Math.sqrt(low * high)
    if (wins(withPower(team, share * Number(floor.power)), floor)) {
      high = share
    } else {
      low = share
    }
  }
  return Math.log(low * high) / 2
}

const floors = (cfg.get('Fight').get('FightConfig').values as readonly unknown[] as readonly FightRow[])
  .filter(({ id, power }) => FLOORS.test(`${id}`) && Number(power) > FROM && Number(power) < TO)
  .sort((a, b) => Number(a.power) - Number(b.power))

/** Tries floors, each compared with those that name about as much power. */
function tryAll(state: State, turn: number): Tried[] {
  const { player } = returning(state, { gm: true, random: dice(1) })
  const team = lineUpOf(player)
  const own = floors.filter((_, at) => at % ONE_IN === turn % ONE_IN)
  const needed = own.map((floor) => neededFor(team, floor))
  return own.map(({ formation }, at) => ({
    who: formation.map(([id]) => nameOf(id)),
    needed: (needed[at] ?? 0) - mean(needed.slice(Math.max(0, at - NEIGHBOURS), at + NEIGHBOURS + 1)),
  }))
}

/** Divides what floors need among their guards. */
function partsOf(tried: readonly Tried[]): ReadonlyMap<string, number> {
  const usual = mean(tried.map(({ needed }) => needed))
  const parts = new Map([...new Set(tried.flatMap(({ who }) => who))].map((name) => [name, 0]))
  for (let round = 0; round < ROUNDS; round++) {
    for (const name of parts.keys()) {
      const own = tried.filter(({ who }) => who.includes(name))
      const rest = own.map(({ who, needed }) => needed - usual - mean(who.map((one) => parts.get(one) ?? 0)))
      parts.set(name, (parts.get(name) ?? 0) + mean(rest))
    }
  }
  return parts
}

const percent = (share: number): string => `${share < 0 ? '' : '+'}${Math.round(100 * share)}`

const files = process.argv.slice(2)
const tried = [...keptLives(files.length > 0 ? files : [USUAL]).values()].flatMap(tryAll)
for (const count of [1, 2, 3, 4, 5]) {
  const own = tried.filter(({ who }) => who.length === count)
  const parts = [...partsOf(own)].sort(([, a], [, b]) => b - a)
  console.log(
    count,
    percent(mean(own.map(({ needed }) => needed))),
    ...parts.map(([name, part]) => name + percent(part)),
  )
}
