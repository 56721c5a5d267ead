// Plays a day without screens: the player takes free things, grows and climbs, and leaves the idle battle running.

import { Ask, Tell } from '../../../proto'
import { fightAgain } from '../../../world/battles'
import { cfg } from '../../../world/config'
import { wavesAhead } from '../../../world/handlers/awayBattle'
import { goTo } from '../../../world/handlers/explore'
import { asItComes } from '../../../world/handlers/partnerRecords'
import { lineUpOf } from '../../../world/lineUps'
import { achieve } from '../../../world/measures'
import { stageOf as placeOf } from '../../../world/openings'
import type { Player } from '../../../world/Player'
import { stageOf } from '../../../world/tables/explore/stages'
import type { Visitor } from '../../../world/testing'
import { JADE } from '../../app/items/things'
import type { FightRow } from '../../battle/BattleCfg'
import { Climber, EAGER, enemiesLeft, QUIET } from './climbing'
import { type Duels, duel } from './duels'
import { searchRuins, searchWonderland, type Walk, walkFairyland } from './expeditions'
import { type Asking, claim, openBags } from './gathering'
import { growAll } from './growing'
import { Places } from './places'

const REFUSED = Tell.tip
/** actions and keys of claims and draws that the player tries in each event */
const [ACTIONS, KEYS] = [3, 7]
/** waves of the road in ten minutes, and tries for each */
const [WAVES, TRIES] = [30, 3]
/** changes of the line-up before the player leaves a stage for later, at most */
const CHANGES = 32
/** visits at the same stage before a player who leaves the road to the idle battle changes his line-up himself */
const PATIENCE = 4
const TYPES = 5
/** seeds of the fights that tell line-ups apart */
const SEEDS = [11, 222, 3333] as const

export const askingFor =
  (visitor: Visitor): Asking =>
  (id, body) =>
    !visitor.ask(id as typeof Ask.gmCharge, body).some((one) => one.id === REFUSED)

/** Returns the events that run for the player. */
export const eventsOf = ({ facts }: Player): number[] =>
  Object.entries(facts.events ?? {}).flatMap(([id, { isTold }]) => (isTold ? [Number(id)] : []))

/** Tries all requests that may be free, while the player can't spend jade. */
export function takeFree(player: Player, ask: Asking): void {
  const jade = player.count(JADE)
  player.putUp([[JADE, jade]])
  const packs = cfg.get('Charge').get('ChargeConfig').values
  for (const { id } of packs.filter(({ money, currency }) => !money && !currency)) {
    ask(Ask.buyForThings, { recharge_id: id, amount: 1 })
  }
  for (const id of eventsOf(player)) {
    for (let action = 1; action <= ACTIONS; action++) {
      for (let key = 0; key <= KEYS; key++) {
        ask(Ask.eventAction, { id, action, key })
      }
    }
  }
  for (const type of [1, 2]) {
    ask(Ask.huntTreasure, { type, cnt: 1 })
    ask(Ask.seekTreasure, { type, cnt: 1 })
  }
  ask(Ask.drawPrecious, { cnt: 1 })
  ask(Ask.drawImmortal, { cnt: 1 })
  player.give([[JADE, jade]])
}

/** Takes the sweeps and awards of the modes that are open. */
function sweep(ask: Asking): void {
  ask(Ask.takeTreeGathered, { msg: 0 })
  ask(Ask.claimKunlunDay, { msg: 1 })
  for (const id of cfg.get('Forbidden').get('ForbiddenCarnetAward').keys.map(Number)) {
    ask(Ask.claimKunlunPass, { id })
  }
  for (const id of cfg.get('Nine').get('Chapter').keys.map(Number)) {
    ask(Ask.claimTrialStars, { id })
  }
  ask(Ask.sweepDemons, { type: 1, one_key: 1 })
  ask(Ask.sweepCamp, { camp: 1, one_key: 1 })
  ask(Ask.sweepTrials, { msg: 1 })
  for (let type = 1; type <= TYPES; type++) {
    while (ask(Ask.sweepSoulArea, { type, num: 1 })) {
      // repeated as long as it is free or the player has tickets
    }
  }
}

/** Fights waves of the road with the line-up as it is. */
function push(player: Player): void {
  player.attempt(() => {
    const won = wavesAhead(player, WAVES, TRIES)
    const last = won.at(-1)
    if (last) {
      const isStageOver = last.cid === stageOf(last.id).waves.length
      goTo(player, last.id + Number(isStageOver), isStageOver ? 0 : last.cid)
      player.give(
        asItComes(
          player,
          won.flatMap(({ reward }) => reward),
        ),
      )
      achieve(player, 'waves', won.length)
    }
  })
}

/** A day's results in modes with other players, or in modes that begin again each period. */
export interface Adventures {
  readonly walk?: Walk
  /** layers of the ruins */
  readonly ruins?: number
  readonly duels?: Duels
}

/** A player who comes back each day. */
export class Regular {
  readonly climber: Climber
  readonly ask: Asking
  adventures: Adventures = {}
  private readonly places: Places
  /** the stage of the road at the end of the last visit, and the number of visits in a row that ended there */
  private leftAt = 0
  private held = 0

  constructor(
    readonly visitor: Visitor,
    private readonly isQuiet: boolean,
  ) {
    this.ask = askingFor(visitor)
    this.places = new Places(visitor.player, this.ask)
    this.climber = new Climber(visitor.player, this.ask, this.places)
  }

  get power(): number {
    return Number(lineUpOf(this.visitor.player).power)
  }

  private grow(): void {
    const { player } = this.visitor
    this.ask(Ask.claimIdleIncome, { msg: 1 })
    openBags(player, this.ask)
    growAll(player, this.ask)
  }

  /** The HP of the boss of a stage after lost fights with the present line-up. */
  private bossLeft(stage: number): number {
    const enemies = stageOf(stage).fights.at(-1) as FightRow
    const own = lineUpOf(this.visitor.player)
    const fights = SEEDS.map((seed) => fightAgain(null, { fightId: enemies.id, seed, own, enemies }))
    return fights.reduce((sum, fight) => sum + (fight ? enemiesLeft(fight) : 0), 0)
  }

  /**
   * Fights on the road. At a stage that holds the player he changes the line-up, more often with each visit, and goes on from
   * the one that came closest to a victory.
   */
  private walkOn(): void {
    const { player } = this.visitor
    const stage = placeOf(player)
    push(player)
    let closest = this.held > 0 && placeOf(player) === stage ? this.bossLeft(stage) : 0
    for (let changes = 0; changes < Math.min(CHANGES, 2 * this.held) && placeOf(player) === stage; changes++) {
      if (changes % 2 === 0) {
        this.places.change()
      } else {
        this.places.sendAnother(Math.floor(changes / 2))
      }
      push(player)
      const left = placeOf(player) === stage ? this.bossLeft(stage) : 0
      if (left < closest) {
        this.places.keep()
        closest = left
      }
    }
    this.places.remember(placeOf(player) !== stage)
    this.places.comeBack()
  }

  /** Plays for ten minutes; the first visit of a day takes the day's awards. */
  sit(isFirst: boolean): void {
    const { player } = this.visitor
    // the world grants some things by itself within a second
    this.visitor.wait(1)
    if (isFirst) {
      this.climber.beginDay()
      takeFree(player, this.ask)
      claim(player, this.ask)
    }
    this.grow()
    const stage = this.isQuiet ? this.leftAt : placeOf(player)
    if (!this.isQuiet || this.held >= PATIENCE) {
      this.walkOn()
      this.grow()
    }
    if (placeOf(player) === stage) {
      this.places.change()
    }
    if (isFirst || !this.isQuiet) {
      this.climber.climb(this.power, this.isQuiet ? QUIET : EAGER)
      sweep(this.ask)
    }
    if (!(isFirst || this.isQuiet)) {
      this.venture()
    }
    this.grow()
    this.held = placeOf(player) === this.leftAt ? this.held + 1 : 0
    this.leftAt = placeOf(player)
  }

  private venture(): void {
    const { visitor, ask } = this
    const { player } = visitor
    searchWonderland(player, ask)
    this.adventures = {
      walk: walkFairyland(visitor, ask),
      ruins: searchRuins(player, ask),
      duels: duel(visitor, this.places, this.adventures.duels),
    }
  }

  leaveFor(seconds: number): void {
    this.visitor.close()
    this.visitor.wait(seconds)
    this.visitor.reconnect()
  }
}
