// Climbs the ladders as a sensible player does: floor after floor until one is too hard, and again when he is stronger.
import { fightAll } from '../../../world/battles'
import { ownTeam } from '../../../world/lineUps'
import type { Player } from '../../../world/Player'
import { isSameStamp, type Stamp, stampOf } from '../../../world/standIn'
import { hpsOf } from '../../../world/teams'
import { FormConst } from '../../app/items/teams/FormConst'
import type { TeamRecord } from '../../battle/BattleInput'
import { WON } from '../../battle/rules'
import type { BattleOutcome } from '../../battle/runBattle'
import type { Asking } from './gathering'
import { type Challenge, isThere, type Ladder, ladders } from './ladders'
import type { Place, Places } from './places'

/** growth of power that makes another try on the same day worthwhile */
const STRONGER = 1.03
/** fights for one floor before the player gives up, and as many more for each day without a win in the mode */
const TRIES = 3
/** days without a win before the player changes his line-up, and further changes for each of these days */
const [PATIENCE, OTHERS] = [3, 8]
/** number of days after which the number of tries stops growing */
const HARDEST = 7
/** fights of one line-up before the player changes it, because luck differs from fight to fight */
const ALIKE = 2
const MOST_KNOWN = 64

export interface Effort {
  /** floors of a ladder in one visit */
  readonly most: number
  readonly tries: number
}
export const EAGER: Effort = { most: Number.POSITIVE_INFINITY, tries: TRIES }
export const QUIET: Effort = { most: 2, tries: 1 }

interface Fought {
  readonly isWon: boolean
  /** battles of the challenge, and the enemies' HP after the last one */
  readonly battles: number
  readonly left: number
  readonly rounds: number
  readonly told: { readonly result: number; readonly begin_seed: number; readonly last_seed: number }
}

const isCloser = (one: Fought, other: Fought): boolean =>
  one.isWon || one.battles > other.battles || (one.battles === other.battles && one.left < other.left)

interface Known {
  readonly lineUp: number
  readonly stamp: Stamp
  readonly team: TeamRecord
}

/** Keeps computed line-ups, because the player uses the same ones in several modes. */
class Teams {
  private known: readonly Known[] = []

  constructor(private readonly player: Player) {}

  of(lineUp: number): TeamRecord {
    const stamp = stampOf(this.player)
    const isSame = (one: Known): boolean => one.lineUp === lineUp && isSameStamp(one.stamp, stamp)
    const now = this.known.find(isSame) ?? { lineUp, stamp, team: ownTeam(this.player, lineUp) }
    this.known = [now, ...this.known.filter((one) => one !== now)].slice(0, MOST_KNOWN)
    return now.team
  }
}

/** The enemies' HP after a fight. */
export const enemiesLeft = ({ stats }: BattleOutcome): number =>
  Object.values(hpsOf(stats.preUnitVo, 1)).reduce((sum, hp) => sum + hp, 0)

/** Fights as the player's client does. */
function fight(player: Player, { fights, carriesOn }: Challenge, seed: number, teams: Teams): Fought {
  const orders = fights.map((one) => {
    const isPlain = !one.own && !one.shares && !one.prepare
    return { ...one, seed, ...(isPlain && { asItWas: teams.of(one.lineUp ?? FormConst.PASS) }) }
  })
  const outcomes = fightAll(player, orders, carriesOn) ?? []
  const last = outcomes.at(-1)
  return {
    isWon: outcomes.length === fights.length && outcomes.every(({ result }) => result === WON),
    battles: outcomes.length,
    left: last ? enemiesLeft(last) : 0,
    rounds: Math.max(0, ...outcomes.map(({ round }) => round)),
    told: { result: last?.result ?? 0, begin_seed: seed, last_seed: last?.endSeed ?? 0 },
  }
}

export class Climber {
  /** ladder -> power at the last loss */
  private readonly lostWith = new Map<string, number>()
  /** days played, and mode -> the last day with a win */
  private days = 0
  private readonly wonOn = new Map<string, number>()
  private seed = 1000
  private order: readonly Place[] = []
  private readonly teams: Teams
  /** rounds of the hardest fights won, and of the fights lost */
  private edge: number[] = []

  constructor(
    private readonly player: Player,
    private readonly ask: Asking,
    private readonly places: Places,
  ) {
    this.teams = new Teams(player)
  }

  /** Forgets the losses, because each ladder is worth a try on a new day. */
  beginDay(): void {
    this.days++
    this.lostWith.clear()
    this.edge = []
    this.places.beginDay()
  }

  get rounds(): readonly number[] {
    return this.edge
  }

  /** Climbs with the order of the line-up that won the last floors, then restores the order for the road. */
  climb(power: number, effort: Effort): void {
    const road = this.places.order
    this.places.takeOrder(this.order)
    this.climbAll(power, effort)
    this.order = this.places.order
    this.places.takeOrder(road)
  }

  private climbAll(power: number, effort: Effort): void {
    for (const [name, ladder] of Object.entries(ladders).filter(([, { view }]) => isThere(this.player, view))) {
      if (power >= STRONGER * (this.lostWith.get(name) ?? 0)) {
        const before = ladder.won(this.player)
        // some modes have several ladders
        const mode = name.replace(/ .*/, '')
        const since = this.wonOn.get(mode) ?? this.days
        const held = Math.min(HARDEST, this.days - since)
        const tries = effort.tries * (1 + held)
        const isLost = this.climbOne(ladder, { ...effort, tries }, held >= PATIENCE ? OTHERS * held : 0)
        this.places.comeBack()
        this.wonOn.set(mode, ladder.won(this.player) > before ? this.days : since)
        this.lostWith.set(name, isLost ? power : 0)
      }
    }
  }

  /** Climbs a ladder; returns whether a floor was too hard. */
  private climbOne(ladder: Ladder, { most, tries }: Effort, others: number): boolean {
    const { next, won, earned = won, countsTries } = ladder
    const { player, ask } = this
    let hardest: number | undefined
    for (let floors = 0; floors < most; floors++) {
      this.places.comeBack()
      ladder.prepare?.(player, ask)
      const before = earned(player)
      const challenge = next(player)
      // behind the floor that held him the player goes on with his usual line-up
      const fought = challenge && this.tryAll(ladder, challenge, tries, floors === 0 ? others : 0)
      // a lost fight isn't sent to the server, unless the mode counts tries
      const isGranted =
        fought &&
        (fought.isWon || countsTries) &&
        ask(challenge.request, { ...challenge.body, verify_data: fought.told })
      if (!fought?.isWon || !isGranted) {
        this.edge.push(...(hardest ? [hardest] : []), ...(fought && !fought.isWon ? [fought.rounds] : []))
        return !!fought
      }
      hardest = fought.rounds
      if (earned(player) === before) {
        // the fight brought nothing that the player wanted: he tries again tomorrow
        return false
      }
    }
    return false
  }

  /** Tries the usual line-up, then others, each like the one that came closest to a victory. */
  private tryAll(ladder: Ladder, challenge: Challenge, tries: number, others: number): Fought {
    let fought = this.try(challenge, tries)
    let closest = fought
    for (let tried = 0; tried < others && !fought.isWon; tried++) {
      if (this.places.sendAnother(tried, challenge.fights[0]?.lineUp)) {
        ladder.prepare?.(this.player, this.ask)
      }
      fought = this.try(challenge, ALIKE)
      if (isCloser(fought, closest)) {
        this.places.keep()
        closest = fought
      }
    }
    if (fought.isWon) {
      this.places.remember()
    }
    return fought
  }

  /** Returns the last fight, which the server can repeat, as close to a victory as the closest one. */
  private try(challenge: Challenge, tries: number): Fought {
    let fought = fight(this.player, challenge, ++this.seed, this.teams)
    for (let tried = 1; tried < tries && !fought.isWon; tried++) {
      if (tried % ALIKE === 0) {
        this.places.change(challenge.fights[0]?.lineUp)
      }
      const again = fight(this.player, challenge, ++this.seed, this.teams)
      const { battles, left } = isCloser(again, fought) ? again : fought
      fought = { ...again, battles, left }
    }
    return fought
  }
}
