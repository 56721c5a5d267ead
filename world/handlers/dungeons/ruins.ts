/*
 * Leads a player through layers of connected lattices, with the run kept in the player's state and
 * the wounds in the copy of the line-up. Saving a line-up or opening the page starts a run once.
 * Each move is checked by `towards`, takes effect according to the lattice's event, and ends in
 * `stepOn`, which also tells the client. At the end of a layer its award must be claimed before
 * the next layer is laid out. When the period is over, an open award is settled first and the run
 * is then removed.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { FormConst } from '../../../src/app/items/teams/FormConst'
import { models } from '../../../src/app/registry'
import { WON } from '../../../src/battle/rules'
import { LATTICES, LEVELS, levelOf, numberOf, START, waysFrom } from '../../../src/dungeons/ruins/map'
import { goodsKey, isFight, RuinsEnum, RuinsKeys } from '../../../src/dungeons/ruins/RuinsEnum'
import { bestBuffs, unlikeBuffs, withIncome } from '../../../src/dungeons/ruins/rules'
import { ExploreVal } from '../../../src/home/ExploreVal'
import { ResAwardType } from '../../../src/items/gain/award'
import { FULL_HP } from '../../../src/items/rules'
import { cfg } from '../../config'
import { ModuleId } from '../../modules'
import { isOpen, openDaysOf, stageOf } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { asAnybody } from '../../standIn'
import { LAYERS, ruinsFight, ruinsGuards, TRADERS } from '../../tables/dungeons/ruins'
import { uiidOf } from '../../views'
import { settleFight } from '../battle'
import { settle } from '../dues'
import { changeCopy, removeCopy, woundedIn } from '../formationCopies'
import { EXPLORE } from '../idleIncome'
import { seedOf } from '../pvp/seats'
import { mustBeOpen } from './ground'
import { helpersFor, offerOf } from './ruinsHelpers'
import { monsterTeam, woundsOf } from './wounds'

export interface RuinsRun {
  /** number of the period in which the run began, and the player's stage at that time */
  readonly period: number
  /**
   * Guards are built from this stage, so progress made elsewhere during the run doesn't make them
   * stronger.
   */
  readonly stage: number
  layer: number
  /** the present lattice, and the lattices of this layer that were passed */
  lattice: number
  passed: number[]
  /**
   * The start has no entry, since nothing happens there.
   */
  events: { [lattice: number]: number }
  /** `goodsKey` -> goods of a trader */
  goods: { [key: number]: number }
  /** lattice -> partners that the player can choose from there */
  helpers: { [lattice: number]: number[] }
  buffs: number[]
  /**
   * While buffs wait here for a choice, fights are refused; choosing one empties the list.
   */
  offered: number[]
  /**
   * Layers whose award was paid in this run; `goDeeper` requires the present layer to be among
   * them.
   */
  claimed: number[]
}

declare module '../../Player' {
  interface State {
    ruins?: RuinsRun
    /** number of layers that were ever passed */
    ruinsPassed?: number
  }
}

const { Common, Elite, Boss, Assist, Recover, Revive, Trader } = RuinsEnum.EventType
const { Ruins } = FormConst
const MODULE = ModuleId.RuinsModel
const { lastResetTime, lastLevel, FunctionCheck } = RuinsKeys
/**
 * Largest number of helpers, goods or buffs in one choice; there are fewer if the source runs out.
 */
const OFFERED = 3

/** Types of the lattices on each level after the first; their order within a level is random. */
const PLAN: readonly (readonly number[])[] = [
  [Common, Common, Common],
  [Common, Assist, Common],
  [Common, Elite, Recover],
  [Elite, Trader, Common],
  [Common, Assist, Elite],
  [Elite, Revive, Common],
  [Recover, Trader, Revive],
  [Boss],
]

/**
 * Numbers periods from the count of open days. With a `reset_time` of 3, days 3, 4 and 5 are all
 * period 1, and day 6 begins period 2.
 */
const periodOf = (player: Player): number =>
  Math.floor(openDaysOf(player) / cfg.get('AncientRuins').get('Config').reset_time)

const runOf = (player: Player): RuinsRun => player.state.ruins ?? player.refuse(Tip.unknownRequest)

/** Takes random entries out of a list. */
const takenFrom = <T>({ world }: Player, rest: T[], count: number): T[] =>
  Array.from({ length: Math.min(count, rest.length) }, () =>
    rest.splice(Math.floor(world.random() * rest.length), 1),
  ).flat()

/** Draws random entries of a list, each at most once. */
const drawn = <T>(player: Player, from: readonly T[], count: number): T[] => takenFrom(player, [...from], count)

// ---------------------------------------------------------------- layers

function layOut(
  player: Player,
  layer: number,
): Pick<RuinsRun, 'layer' | 'lattice' | 'passed' | 'events' | 'goods' | 'helpers'> {
  // Drawing as many entries as a row has shuffles the row and keeps its events.
  const rows = PLAN.map((row) => drawn(player, row, row.length))
  // Level 2 uses the first row of the plan, hence the 2 that is subtracted. Lattice 503 reads the
  // fourth row at its third place, and 901 finds the boss in the last row.
  const events: { [lattice: number]: number } = Object.fromEntries(
    LATTICES.slice(1).map((lattice) => [lattice, rows[levelOf(lattice) - 2]?.[numberOf(lattice) - 1] ?? Common]),
  )
  // Searches the events at the time of the call, so traders that take the place of helpers below
  // are found as well.
  const at = (type: number) =>
    Object.keys(events)
      .map(Number)
      .filter((lattice) => events[lattice] === type)
  // One list serves the whole layer: `takenFrom` removes what it draws, so no partner is offered
  // at two places.
  const strangers = helpersFor(player)
  const helpers = Object.fromEntries(at(Assist).map((lattice) => [lattice, takenFrom(player, strangers, OFFERED)]))
  for (const lattice of at(Assist).filter((one) => helpers[one]?.length === 0)) {
    // without partners to choose from, a trader takes the place
    events[lattice] = Trader
  }
  const wares = cfg.get('Shop').get('Goods').get(TRADERS)?.values ?? []
  // Runs after the exchange above, so that the new traders get goods too. Each thing is stored
  // under a key made of its lattice and its slot, counted from 0.
  const goods = at(Trader).flatMap((lattice) =>
    drawn(player, wares, OFFERED).map(({ cid }, slot) => [goodsKey(lattice, slot), cid]),
  )
  return { layer, lattice: START, passed: [], events, goods: Object.fromEntries(goods), helpers }
}

/**
 * Starts on layer 1 and clears the wounds and helpers in the copy, which could otherwise carry
 * over into the new run.
 */
function begin(player: Player): void {
  player.state.ruins = {
    period: periodOf(player),
    stage: stageOf(player),
    buffs: [],
    offered: [],
    claimed: [],
    ...layOut(player, 1),
  }
  changeCopy(player, Ruins, { hps: {}, helpers: [] })
}

/**
 * Saving the line-up again or opening the page must not restart a run that is under way.
 */
function beginOnce(player: Player): void {
  if (!player.state.ruins) {
    begin(player)
  }
}

/** Ends a run when its period is over, after its open layer award was sent by mail. */
function endOld(player: Player): void {
  const { ruins: run } = player.state
  if (run && run.period !== periodOf(player)) {
    // Must come before the run is removed, because the claim reads the layer and the lattice from
    // it.
    settle(player, MODULE)
    player.state.ruins = undefined
    removeCopy(player, Ruins)
    // `run` still refers to the removed run, which is how the last layer reached can be stored.
    player.set(MODULE, { [lastResetTime]: player.world.now(), [lastLevel]: run.layer, [FunctionCheck]: 0 })
  }
}

// ---------------------------------------------------------------- messages

const pairs = (values: { readonly [key: number]: number }) =>
  Object.entries(values).map(([key, value]) => ({ key: Number(key), value }))

/**
 * Sends the whole run, so callers change what they need first and call this once at the end.
 * Without a run it does nothing, which makes it fit for every login.
 */
function tell(player: Player): void {
  const run = player.state.ruins
  if (run) {
    player.push(Tell.ruins, {
      layer: run.layer,
      lattice_id: run.lattice,
      history_lattice_id: run.passed,
      pass_event: pairs(run.events),
      goods_list: pairs(run.goods),
      skill_id: run.buffs,
      choose_skill_list: run.offered,
      awards: run.claimed,
      pass_id: player.get(EXPLORE, ExploreVal.Keys.gain_level),
      is_clearance: player.state.ruinsPassed ?? 0,
    })
  }
}

/**
 * Used for both the preview and the real fight, with the same inputs, so that the player meets the
 * guards that were shown.
 */
const guardsAt = ({ layer, events, stage }: RuinsRun, lattice: number) =>
  monsterTeam(ruinsGuards(layer, lattice, events[lattice] ?? Common, stage))

/** Sends the lattices that can still be reached. */
function tellLattices(player: Player): void {
  const run = runOf(player)
  for (const lattice of LATTICES.filter((one) => one > run.lattice)) {
    const type = run.events[lattice] ?? 0
    // Fights need their guards and helpers their details. The remaining events get no message of
    // their own here; their types and goods are sent by `tell`.
    if (isFight(type)) {
      const fight_id = ruinsFight(run.layer, lattice, type)
      player.push(Tell.ruinsLattice, { lattice_id: lattice, fight_id, team: guardsAt(run, lattice) })
    } else if (type === Assist) {
      player.push(Tell.ruinsLattice, {
        lattice_id: lattice,
        assist_partners: offerOf(player, run.helpers[lattice] ?? []),
      })
    }
  }
}

function tellAll(player: Player): void {
  tellLattices(player)
  tell(player)
}

// ---------------------------------------------------------------- steps

/** Returns the player's run; refuses if the lattice can't be reached now, or if its event has another type. */
function towards(player: Player, lattice: number, ...types: readonly number[]): RuinsRun {
  // Checks the way as well as the type, so a request can't treat a fight as a spring, for example.
  // A lattice without an event counts as type 0.
  mustBeOpen(player, 'RuinsLevelPage')
  const run = runOf(player)
  if (!waysFrom(run.lattice).includes(lattice) || !types.includes(run.events[lattice] ?? 0)) {
    player.refuse(Tip.unknownRequest)
  }
  return run
}

/**
 * Files the lattice being left under the passed ones and moves on: from 101 to 202, `passed`
 * becomes [101]. It comes last in an action, since its message also carries the changes made
 * before it.
 */
function stepOn(player: Player, run: RuinsRun, lattice: number): void {
  run.passed = [...run.passed, run.lattice]
  run.lattice = lattice
  tell(player)
}

/** Offers buffs that would improve the buffs that the player owns. */
function offerBuffs(player: Player, run: RuinsRun): void {
  const all = cfg.get('AncientRuins').get('AncientRuinsSkill').keys.map(Number)
  // A buff is an improvement if it remains in the selection when it is added to the owned ones.
  const isBetter = (id: number) => bestBuffs([...run.buffs, id]).some((row) => row.id === id)
  const news = asAnybody(() => all.filter((id) => !run.buffs.includes(id) && isBetter(id)))
  // Shuffles before similar buffs are sorted out, so that chance has a part in which of them are
  // offered. If no buff would be an improvement, the offer is empty and the next fight isn't held
  // up.
  const shuffled = drawn(player, news, news.length)
  run.offered = asAnybody(() => unlikeBuffs(shuffled)).slice(0, OFFERED)
}

/** Gives buffs that work for only one unit to a random living member; another one in each fight. */
function lendAtRandom(player: Player, run: RuinsRun): Message<'Int_Int'>[] {
  const hps = woundedIn(player, Ruins)
  // Members without an entry for wounds have full HP. The pairs below name a member by its place
  // in the line-up, not by its code. The draw is made for each buff separately, so one member may
  // receive several.
  const standing = (player.state.copies[Ruins]?.formation_data ?? []).filter(({ value }) => (hps[value] ?? FULL_HP) > 0)
  return asAnybody(() => bestBuffs(run.buffs))
    .filter(({ random_add }) => random_add === 1)
    .flatMap(({ id }) => drawn(player, standing, 1).map(({ key }) => ({ key: id, value: key })))
}

/**
 * The event's type is part of the column names, so a boss and a common fight on the same level can
 * pay differently. Part of the award depends on the player's idle income.
 */
function awardsOf(player: Player, run: RuinsRun, lattice: number): ItemPair[] {
  const row = cfg.get('AncientRuins').get('AncientRuinsPoint').get(run.layer)?.get(levelOf(lattice))
  const type = run.events[lattice] ?? 0
  return withIncome(row?.[`award_firm_${type}`], row?.[`award_effic_${type}`], ratesOf(player))
}

const ratesOf = (player: Player): readonly ItemPair[] =>
  cfg.get('Explore').get('Idle').get(player.get(EXPLORE, ExploreVal.Keys.gain_level))?.income ?? []

function fight(player: Player, lattice: number): void {
  const run = towards(player, lattice, Common, Elite, Boss)
  // The HP from before the fight; they are needed again afterwards to merge in the new wounds.
  const hps = woundedIn(player, Ruins)
  const members = player.state.copies[Ruins]?.formation_data ?? []
  // Refuses while a choice of buffs is open, and also if nobody in the line-up is left standing.
  if (run.offered.length > 0 || !members.some(({ value }) => (hps[value] ?? FULL_HP) > 0)) {
    player.refuse(Tip.unknownRequest)
  }
  const seed = seedOf(player.world)
  // Drawn once and then used twice, for the battle here and in the message to the client, so that
  // both lend the buffs to the same members.
  const rand_skill = lendAtRandom(player, run)
  const order = {
    fightId: ruinsFight(run.layer, lattice, run.events[lattice] ?? 0),
    seed,
    lineUp: Ruins,
    rival: guardsAt(run, lattice),
    prepare: () => models.RuinsModel.prepareMyTeam(rand_skill),
  }
  // Filled inside the callback, where the result is first known, and given out after the wounds
  // are saved.
  let awards: readonly ItemPair[] = []
  // the client fights with the HP that it knows: this message must come before the new HP
  const outcome = settleFight(player, order, ({ result }) => {
    awards = result === WON ? awardsOf(player, run, lattice) : []
    const told = awards.map(([key, value]) => ({ key, value: String(value) }))
    player.push(Tell.ruinsFight, { lattice_id: lattice, rand_skill, begin_seed: seed, awards: told })
  })
  if (!outcome) {
    player.refuse(Tip.unknownRequest)
  }
  // New values replace old ones for those who fought, and the others keep theirs. From 4000 and
  // 2000, a fight that leaves the first partner at 1500 gives 1500 and 2000.
  changeCopy(player, Ruins, { hps: { ...hps, ...woundsOf(outcome) } })
  if (outcome.result === WON) {
    player.give(awards)
    // The offer is made before `stepOn`, so it goes out in the same message. A win over the boss
    // brings no offer.
    if (run.events[lattice] !== Boss) {
      offerBuffs(player, run)
    }
    stepOn(player, run, lattice)
  } else {
    // After a defeat the player stays on the same lattice, but the wounds remain for the next
    // attempt.
    tell(player)
  }
}

/** Heals at a spring the living members, and at an altar the fallen ones. */
function rest(player: Player, lattice: number): void {
  const run = towards(player, lattice, Recover, Revive)
  const isSpring = run.events[lattice] === Recover
  const healed = Object.entries(woundedIn(player, Ruins)).map(([code, hp]) => {
    // The comparison with 0 is evaluated first, so this is true for the living at a spring and for
    // the fallen at an altar. A spring raises 2000 to 7000 and 8000 only to the full 10000; an
    // altar raises 0 to 5000.
    const isMeant = hp > 0 === isSpring
    return [code, isMeant ? Math.min(FULL_HP, hp + FULL_HP / 2) : hp]
  })
  changeCopy(player, Ruins, { hps: Object.fromEntries(healed) })
  stepOn(player, run, lattice)
}

function trade(player: Player, lattice: number, slot: number): void {
  const run = towards(player, lattice, Trader)
  // Slot 0 means passing by without buying. Other slots count from 1, while the goods are stored
  // from 0.
  if (slot !== 0) {
    const id = run.goods[goodsKey(lattice, slot - 1)] ?? player.refuse(Tip.unknownRequest)
    const {
      item,
      number = 1,
      cost,
    } = cfg.get('Shop').get('Goods').get(TRADERS)?.get(id) ?? player.refuse(Tip.unknownRequest)
    // Payment comes before the award and the step, so a player who can't pay gets nothing and
    // stays in place. Goods without a price cost nothing.
    player.pay(cost ? [cost] : [])
    player.award(ResAwardType.CommonWin, [[item, number]])
  }
  stepOn(player, run, lattice)
}

/**
 * Choices count from 1, and 0 moves on without a helper. The chosen code is added to the earlier
 * helpers, so several can be collected in a run.
 */
function takeAlong(player: Player, lattice: number, num: number): void {
  const run = towards(player, lattice, Assist)
  if (num !== 0) {
    const code = run.helpers[lattice]?.[num - 1] ?? player.refuse(Tip.unknownRequest)
    const known = player.state.copies[Ruins]?.helpers ?? []
    changeCopy(player, Ruins, { helpers: [...known, code] })
  }
  stepOn(player, run, lattice)
}

function claimLayer(player: Player): void {
  const run = runOf(player)
  // Standing on the last level is enough as proof, since outside of commands it is reached only by
  // a win there.
  if (levelOf(run.lattice) !== LEVELS) {
    player.refuse(Tip.unknownRequest)
  }
  if (run.claimed.includes(run.layer)) {
    player.refuse(Tip.alreadyTaken)
  }
  // Marked before the award is paid, so a repeated request is refused and the settlement at the
  // end of the period can't pay it again.
  run.claimed = [...run.claimed, run.layer]
  // Keeps the highest layer: claiming layer 1 in a later run doesn't lower a record of 3.
  player.state.ruinsPassed = Math.max(player.state.ruinsPassed ?? 0, run.layer)
  tell(player)
  const { award, award_effic } = cfg.get('AncientRuins').get('AncientRuinsAward').get(run.layer) ?? {}
  player.award(ResAwardType.CommonWin, withIncome(award, award_effic, ratesOf(player)))
}

/**
 * Replaces only the fields of the layout, so buffs, claimed layers, period and stage carry over,
 * and the wounds in the copy stay too. Refused on the last layer and before the award is claimed.
 */
function goDeeper(player: Player): void {
  const run = runOf(player)
  if (!run.claimed.includes(run.layer) || run.layer >= LAYERS) {
    player.refuse(Tip.unknownRequest)
  }
  Object.assign(run, layOut(player, run.layer + 1))
  tellAll(player)
}

/**
 * Overwrites fields of the run without the usual checks; only the text commands for buffs use it.
 */
function change(player: Player, changes: Partial<RuinsRun>): void {
  Object.assign(runOf(player), changes)
  tell(player)
}

/** Layers of ruins with fights, traders and places to rest. The line-up's wounds last until such a place heals them. */
export const ruins = part({
  name: 'ruins',
  day: endOld,
  login: tell,
  // Lets `settle` claim an open layer award when a run ends. The name given here shows up in the
  // title of the mail.
  owes: (player, module) => (module === MODULE ? { name: '太古遗迹', claims: [() => claimLayer(player)] } : undefined),
  // Line-ups for other purposes are ignored, as is one that is saved before the ruins are open.
  linedUp(player, formationId) {
    if (formationId === Ruins && isOpen(player, uiidOf('RuinsLevelPage') ?? 0)) {
      beginOnce(player)
    }
  },
  requests: {
    [Ask.fightInRuins]: (player, { id }) => fight(player, id),
    [Ask.chooseRuinsBuff](player, { id }) {
      const run = runOf(player)
      // Choices count from 1. A wrong number refuses before anything is assigned, so the offer
      // stays open.
      run.buffs = [...run.buffs, run.offered[id - 1] ?? player.refuse(Tip.unknownRequest)]
      run.offered = []
      tell(player)
    },
    [Ask.reviveInRuins]: (player, { id }) => rest(player, id),
    [Ask.buyRuinsRevival](player) {
      const { layer, lattice } = runOf(player)
      // Also true for an empty record, so a team without any wounds is refused before it pays.
      if (Object.values(woundedIn(player, Ruins)).every((hp) => hp >= FULL_HP)) {
        player.refuse(Tip.allWell)
      }
      if (layer >= LAYERS && levelOf(lattice) === LEVELS) {
        player.refuse(Tip.wayIsOver)
      }
      player.pay([cfg.get('AncientRuins').get('Config').recovery_exp])
      // An empty record means full HP for everybody, so this heals the living and the fallen
      // alike.
      changeCopy(player, Ruins, { hps: {} })
      tell(player)
    },
    [Ask.tradeInRuins]: (player, { id, shop_index }) => trade(player, id, shop_index),
    [Ask.goDeeper]: goDeeper,
    [Ask.ruins](player) {
      // the line-up may have been made before the ruins opened
      if (player.state.copies[Ruins] && isOpen(player, uiidOf('RuinsLevelPage') ?? 0)) {
        beginOnce(player)
        tellAll(player)
      }
    },
    [Ask.claimRuinsLayer]: claimLayer,
    [Ask.chooseRuinsHelper]: (player, { id, num }) => takeAlong(player, id, num),
  },
  texts: {
    /** "ruins 501 2": puts the player on lattice 501; the layer is optional */
    ruins(player, [lattice, layer]) {
      const run = runOf(player)
      if (layer) {
        // Without a layer in the command the present layout is kept and only the position changes.
        Object.assign(run, layOut(player, Number(layer)))
      }
      // Makes up a path through the first lattice of each earlier level: for 501 these are 101,
      // 201, 301 and 401.
      run.passed = LATTICES.filter((one) => numberOf(one) === 1 && one < Number(lattice))
      run.lattice = Number(lattice)
      tellAll(player)
    },
    /** "ruins_buffs 13 24" gives these buffs; "ruins_offer 14 45 203" offers these for a choice */
    ruins_buffs: (player, ids) => change(player, { buffs: ids.map(Number) }),
    ruins_offer: (player, ids) => change(player, { offered: ids.map(Number) }),
  },
})
