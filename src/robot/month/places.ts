// Changes the order and the members of a line-up: they decide fights between equals, so a player who loses tries others.
import { Ask } from '../../../proto'
import type { Player } from '../../../world/Player'
import { dice } from '../../engine/testing'
import { type Asking, MAIN, membersOf } from './gathering'
import { idleOf, ofRace } from './partners'

/** idle partners that the player considers */
const BENCH = 12
/** pairs that the player tries in a mode, at most */
const MOST_A_DAY = 29
/** pairs that have won and are tried before others */
const REMEMBERED = 4

const LUCK = 11

type Vibes = NonNullable<Player['facts']['vibes'][number]>

/** a place of the line-up and its partner */
export interface Place {
  readonly key: number
  readonly value: number
}

interface Pair {
  /** the member that leaves, and the partner that takes his place */
  readonly away: number
  readonly code: number
}

export class Places {
  private changes = 0
  private readonly roll = dice(LUCK)
  private days = 0
  private now: Pair | undefined
  /** pairs that won where the usual line-up had lost, the last one first */
  private helpful: readonly Pair[] = []

  constructor(
    private readonly player: Player,
    private readonly ask: Asking,
  ) {}

  /** Swaps two neighbours of a line-up. */
  change(formation_id: number = MAIN): void {
    const { formations, vibes } = this.player.facts
    if (vibes[formation_id]) {
      this.changeCamp(vibes[formation_id])
      return
    }
    const places = (formations[formation_id]?.formation_data ?? []).map(({ key }) => key)
    // chosen by chance, because a fixed turn would come back to the same few orders
    const at = Math.floor(this.roll() * Math.max(1, places.length - 1))
    this.ask(Ask.swapPartners, { formation_id, first_index: places[at], second_index: places[at + 1] })
  }

  /** Returns the order of the main line-up. */
  get order(): readonly Place[] {
    return (this.player.facts.formations[MAIN]?.formation_data ?? []).map((one) => ({ ...one }))
  }

  /** Restores an order, as far as its partners are still in the line-up. */
  takeOrder(order: readonly Place[]): void {
    for (const { key, value } of order) {
      const place = this.order.find((one) => one.value === value)?.key
      if (place !== undefined && place !== key) {
        this.ask(Ask.swapPartners, { formation_id: MAIN, first_index: place, second_index: key })
      }
    }
  }

  /**
   * Moves all members up by one place; now and then another partner of the race takes the last place and the borrowed growth.
   */
  private changeCamp({ formation_data, resonance, ...team }: Vibes): void {
    const race = team.formation_id % 10
    const members = formation_data.map(({ value }) => value)
    const [first = 0, ...others] = members
    const bench = ofRace(this.player, race).filter((code) => !members.includes(code))
    const next = bench[this.changes++ % (2 * bench.length + 1)] ?? first
    this.ask(Ask.saveVibes, {
      ...team,
      formation_data: [...others, next].map((value, at) => ({ key: at + 1, value })),
      resonance: resonance.map(({ key, value }) => ({ key: key === first ? next : key, value })),
    })
  }

  beginDay(): void {
    this.days++
  }

  /** Returns the same pairs in each mode, and others tomorrow. */
  private next(tried: number): Pair {
    const [members, bench] = [membersOf(this.player), idleOf(this.player).slice(0, BENCH)]
    const turn = this.days * MOST_A_DAY + tried
    return { away: members[turn % members.length] ?? 0, code: bench[turn % bench.length] ?? 0 }
  }

  private replace(away: number, code: number): boolean {
    const places = this.player.facts.formations[MAIN]?.formation_data ?? []
    const index = places.find(({ value }) => value === away)?.key
    return !!index && this.ask(Ask.replacePartner, { formation_id: MAIN, index, code })
  }

  /**
   * Replaces a member by an idle partner, who takes over all growth: a little weaker, but maybe the right one. Returns whether
   * other line-ups have to follow the main one.
   */
  sendAnother(tried: number, lineUp: number = MAIN): boolean {
    if (this.player.facts.vibes[lineUp]) {
      this.change(lineUp)
      return false
    }
    this.comeBack()
    const pair = this.helpful[tried] ?? this.next(tried)
    this.now = this.replace(pair.away, pair.code) ? pair : undefined
    return true
  }

  /** Remembers the replacement that has won. */
  remember(): void {
    const { now } = this
    if (now) {
      const others = this.helpful.filter(({ away, code }) => away !== now.away || code !== now.code)
      this.helpful = [now, ...others].slice(0, REMEMBERED)
    }
  }

  /** Restores the usual line-up. */
  comeBack(): void {
    if (this.now) {
      this.replace(this.now.code, this.now.away)
      this.now = undefined
    }
  }
}
