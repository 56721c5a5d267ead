// Changes the order and the members of a line-up: they decide fights between equals, so a player who loses tries others.
import { Ask } from '../../../proto'
import type { Player } from '../../../world/Player'
import { dice } from '../../engine/testing'
import { bestExchanges, type Exchange, exchange, exchanges } from './companions'
import { type Asking, MAIN, membersOf } from './gathering'
import { idleOf, ofRace } from './partners'

/** idle partners that the player considers */
const BENCH = 12
/** partners that the player exchanges in a mode, at most */
const MOST_A_DAY = 17
/** exchanges that have helped and are tried before others */
const REMEMBERED = 4
/** the kind of partners */
const PARTNER = 120

const LUCK = 11

type Vibes = NonNullable<Player['facts']['vibes'][number]>

/** a place of the line-up and its partner */
export interface Place {
  readonly key: number
  readonly value: number
}

export class Places {
  private changes = 0
  private readonly roll = dice(LUCK)
  private days = 0
  private readonly now: Exchange[] = []
  /** number of the present exchanges that came closest to a victory: further ones are added to them */
  private kept = 0
  /** exchanges that did better than the usual line-up, the last ones first */
  private helpful: readonly (readonly Exchange[])[] = []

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

  /**
   * Returns the same exchanges in each mode: first those that set the best companions, then single companions and partners in
   * turn, other partners tomorrow.
   */
  private next(tried: number): readonly Exchange[] {
    if (tried === 0) {
      return bestExchanges(this.player)
    }
    const at = Math.floor((tried - 1) / 2)
    if (tried % 2 === 1) {
      return exchanges(this.player).slice(at, at + 1)
    }
    const [members, bench] = [membersOf(this.player), idleOf(this.player).slice(0, BENCH)]
    const turn = this.days * MOST_A_DAY + at
    const [away = 0, code = 0] = [members[turn % members.length], bench[turn % bench.length]]
    return [{ kind: PARTNER, away, code, gain: 0 }]
  }

  private make(change: Exchange): boolean {
    if (change.kind !== PARTNER) {
      return exchange(this.player, this.ask, change)
    }
    const places = this.player.facts.formations[MAIN]?.formation_data ?? []
    const index = places.find(({ value }) => value === change.away)?.key
    return !!index && this.ask(Ask.replacePartner, { formation_id: MAIN, index, code: change.code })
  }

  /**
   * Exchanges companions, or a member for an idle partner, who takes over all growth: a little weaker, but maybe the right one.
   * Returns whether other line-ups have to follow the main one.
   */
  sendAnother(tried: number, lineUp: number = MAIN): boolean {
    if (this.player.facts.vibes[lineUp]) {
      this.change(lineUp)
      return false
    }
    this.undo(this.kept)
    const changes = this.helpful[tried] ?? this.next(tried - this.helpful.length)
    this.now.push(...changes.filter((change) => this.make(change)))
    return true
  }

  /** Sets an exchange until the player comes back to the usual line-up. */
  set(change: Exchange | undefined): void {
    if (change && this.make(change)) {
      this.now.push(change)
    }
  }

  /** The exchange of one partner with the highest value; none if no other line-up is better than the usual one. */
  best(value: () => number): Exchange | undefined {
    const idle = idleOf(this.player).slice(0, BENCH)
    const tried = membersOf(this.player).flatMap((away) =>
      idle.map((code) => {
        const change = { kind: PARTNER, away, code, gain: 0 }
        this.set(change)
        const gain = value()
        this.comeBack()
        return { ...change, gain }
      }),
    )
    const [best] = tried.sort((a, b) => b.gain - a.gain)
    return best && best.gain > value() ? best : undefined
  }

  /** Goes on from the present line-up, because it came closer to a victory than those before. */
  keep(): void {
    this.kept = this.now.length
  }

  private undo(from: number): void {
    for (const { away, code, ...change } of this.now.splice(from).reverse()) {
      this.make({ ...change, away: code, code: away })
    }
  }

  /** Remembers the exchanges that have won, or those that came closest. */
  remember(isWon = true): void {
    if (!isWon) {
      this.undo(this.kept)
    }
    const now = [...this.now]
    if (now.length > 0) {
      const others = this.helpful.filter((one) => JSON.stringify(one) !== JSON.stringify(now))
      this.helpful = [now, ...others].slice(0, REMEMBERED)
    }
  }

  /** Restores the usual line-up. */
  comeBack(): void {
    this.undo(0)
    this.kept = 0
  }
}
