// Plays the modes in which wounds last: the fairyland for a day, the ruins for three days, the wonderland for a week.

import { Ask, Tell } from '../../../proto'
import { fightAgain } from '../../../world/battles'
import { cfg } from '../../../world/config'
import { woundedIn } from '../../../world/handlers/formationCopies'
import { ModuleId } from '../../../world/modules'
import type { Player } from '../../../world/Player'
import type { NetTeam } from '../../../world/teams'
import type { Visitor } from '../../../world/testing'
import { FormConst } from '../../app/items/teams/FormConst'
import { HOUR } from '../../app/spans'
import { WON } from '../../battle/rules'
import { Keys } from '../../dungeons/fairyland/keys'
import { LATTICES, levelOf, waysFrom } from '../../dungeons/ruins/map'
import { RuinsEnum } from '../../dungeons/ruins/RuinsEnum'
import { WonderLandBoxstate as Cell } from '../../dungeons/wonderland/board'
import { FULL_HP } from '../../items/rules'
import { type Asking, membersOf } from './gathering'
import { isThere, lineUpAsMain } from './ladders'

const HERO = 6

const mainTeam = ({ facts }: Player) => {
  const {
    formation_data = [],
    beauties_data = [],
    fairies_data = [],
    matrixs_data = [],
  } = facts.formations[FormConst.PASS] ?? {}
  return { role: HERO, formation_data, beauties_data, fairies_data, matrixs_data }
}

// ---------------------------------------------------------------- fairyland

const FAIRYLAND = ModuleId.FairylandModel
const path = () => cfg.get('Fairyland').get('Fairyland').get(1)?.values ?? []
/** the rounds of the last third tell whether the end of the path is interesting */
const LAST_THIRD = 2 / 3

export interface Walk {
  /** share of the path that was passed */
  readonly share: number
  /** rounds of the fights in the last third of the path */
  readonly rounds: readonly number[]
}

/** Walks the path until a fight is lost; undefined while the fairyland isn't open. */
export function walkFairyland(visitor: Visitor, ask: Asking): Walk | undefined {
  const { player } = visitor
  if (!isThere(player, 'FairylandMainView')) {
    return undefined
  }
  lineUpAsMain(player, ask, FormConst.FairyLand)
  const teams = new Map<number, NetTeam>()
  for (const { id, body } of visitor.ask(Ask.fairyland, { hard: 1 })) {
    if (id === Tell.fairylandGuards) {
      teams.set(body.level, body.team)
    }
  }
  const passed = (): number => player.get(FAIRYLAND, Keys.passed)
  const rounds: number[] = []
  // a new seed each hour: with one seed a path would be finished on all days, or on none
  for (let seed = Math.floor(player.world.now() / HOUR), isWon = true; isWon && passed() < path().length; seed++) {
    const node = passed() + 1
    const hps = Object.entries(player.facts.modules[FAIRYLAND] ?? {}).filter(
      ([key]) => player.facts.partners[Number(key)],
    )
    const order = {
      fightId: cfg.get('Fairyland').get('Config').normal,
      lineUp: FormConst.FairyLand,
      rival: teams.get(node),
      shares: { left_hps: Object.fromEntries(hps) as { [code: number]: number } },
      seed,
    }
    const { result = 0, endSeed: last_seed = 0, round = 0 } = (order.rival && fightAgain(player, order)) || {}
    isWon =
      ask(Ask.endFairylandFight, { hand: 1, verify_data: { result, begin_seed: seed, last_seed } }) && result === WON
    rounds.push(...(node > LAST_THIRD * path().length ? [round] : []))
  }
  return { share: passed() / path().length, rounds }
}

// ---------------------------------------------------------------- ruins

const { Common, Elite, Boss, Assist, Recover, Revive, Trader } = RuinsEnum.EventType
/** preferred kinds of nodes while all partners are well, and when one is hurt */
const WELL: readonly number[] = [Assist, Elite, Common, Trader, Recover, Revive]
const HURT: readonly number[] = [Recover, Revive, Assist, Trader, Common, Elite]

/** Goes one step; false after a defeat or at the end. */
function stepInRuins(player: Player, ask: Asking): boolean {
  const run = player.facts.ruins
  if (!run) {
    return false
  }
  if (run.offered.length > 0) {
    ask(Ask.chooseRuinsBuff, { id: 1 })
  }
  const hps = woundedIn(player, FormConst.Ruins)
  const members = membersOf(player)
  const health = members.reduce((sum, code) => sum + (hps[code] ?? FULL_HP), 0) / members.length / FULL_HP
  const order = health < 0.6 ? HURT : WELL
  const [next] = waysFrom(run.lattice).sort(
    (a, b) => order.indexOf(run.events[a] ?? 0) - order.indexOf(run.events[b] ?? 0),
  )
  switch (next && run.events[next]) {
    case undefined:
    case 0:
      ask(Ask.claimRuinsLayer, { msg: 1 })
      return ask(Ask.goDeeper, { msg: 1 })
    case Common:
    case Elite:
    case Boss:
      return ask(Ask.fightInRuins, { id: next }) && player.facts.ruins?.lattice === next
    case Assist:
      return ask(Ask.chooseRuinsHelper, { id: next, num: 1 })
    case Trader:
      return ask(Ask.tradeInRuins, { id: next, shop_index: 0 })
    default:
      return ask(Ask.reviveInRuins, { id: next })
  }
}

/** Returns the layers that the player has passed in this period. */
export function searchRuins(player: Player, ask: Asking): number | undefined {
  if (!isThere(player, 'RuinsLevelPage')) {
    return undefined
  }
  if (!player.facts.copies[FormConst.Ruins]) {
    ask(Ask.saveFormationCopy, { formation_id: FormConst.Ruins, operation: [], ...mainTeam(player) })
  }
  for (let steps = LATTICES.length; steps > 0 && stepInRuins(player, ask); ) {
    steps--
  }
  const { layer = 1, lattice = 0 } = player.facts.ruins ?? {}
  return layer - 1 + Number(levelOf(lattice) === levelOf(LATTICES.at(-1) ?? 0))
}

// ---------------------------------------------------------------- wonderland

/** Returns this week's floors; the player finds lords and boxes without hitting a bomb. */
export function searchWonderland(player: Player, ask: Asking): void {
  const { WonderLand } = FormConst
  if (!isThere(player, 'WonderLandPage')) {
    return
  }
  if (!player.facts.wonderland?.map.length) {
    ask(Ask.jumpInWonderland, { msg: 1 })
    ask(Ask.saveWonderFormation, { formation_id: WonderLand, ...mainTeam(player) })
  }
  for (let seed = 1, isWon = true; isWon; seed++) {
    isWon = clearFloor(player, ask, seed)
  }
}

function clearFloor(player: Player, ask: Asking, seed: number): boolean {
  const visit = player.facts.wonderland
  if (!visit) {
    return false
  }
  const { level, layouts } = visit
  const hidden =
    cfg
      .get('Demon')
      .get('LevelConfig')
      .get(layouts[level] ?? 0)?.coordinate ?? {}
  const cells = Object.keys(hidden).map(Number)
  const lord = cells.find((cell) => hidden[cell] === Cell.Boss) ?? 0
  ask(Ask.uncoverCell, { index: lord })
  const { fight_id: fightId = 0 } = cfg.get('Demon').get('Maze').get(level) ?? {}
  const order = { fightId, lineUp: FormConst.WonderLand, shares: { left_hps: { ...visit.hps } }, seed }
  const { result = 0, endSeed: last_seed = 0 } = fightAgain(player, order) ?? {}
  ask(Ask.endWonderFight, { index: lord, verify_data: { result, begin_seed: seed, last_seed } })
  for (const index of cells.filter((cell) => hidden[cell] === Cell.Box)) {
    ask(Ask.openWonderBox, { index })
  }
  return ask(Ask.leaveWonderFloor, { index: lord })
}
