// The bracket of a contest: its rounds, named by their sizes, and its result.
import type { Message } from '../../proto'
import { localized } from '../app/items/texts'
import { followFields } from '../app/reads'
import { StringUtils } from '../app/utils/StringUtils'

export interface Racer extends Message<'Peak_Racer'> {
  /** the smallest round that the racer has reached */
  lastGroup: number
}

interface Rules {
  /** the round of racers who have not won a fight yet */
  readonly first: number
  /** the entrants are already a round of the bracket, in its order */
  readonly isRound: boolean
  /** size of the round that has this type in the server's messages */
  sizeOf(type: number): number
}

const SIZES = [1, 2, 4, 8, 16, 32, 64] as const

export class Bracket {
  private racers = new Map<string, Racer>()
  private rounds = new Map<number, readonly Racer[]>()
  /** size -> ids of the racers in this round, as the server has sent them */
  private promoted = new Map<number, ReadonlySet<string>>()
  private reports = new Map<string, string>()
  /** the champion first; racers who have lost in the same round keep the bracket's order */
  order: readonly Racer[] = []

  constructor(private readonly rules: Rules) {
    followFields(this)
  }

  /** Stores the entrants. Other entrants, or an empty list, mean that a new contest begins. */
  begin(list: readonly Message<'Peak_Racer'>[]): void {
    if (list.length === 0 || list.some(({ role_id }) => !this.racers.has(String(role_id)))) {
      this.clear()
      this.reports.clear()
      this.order = []
    }
    const { first, isRound } = this.rules
    const racers = list.map((one): Racer => ({ ...one, lastGroup: first }))
    this.racers = new Map(racers.map((one) => [String(one.role_id), one]))
    if (isRound) {
      this.rounds.set(first, racers)
    }
  }

  clear(): void {
    this.racers.clear()
    this.rounds.clear()
    this.promoted.clear()
  }

  /** Stores a round: one winner for each report. Racers who are not among the entrants are ignored. */
  goOn({ type, role_list, report_list }: Message<'Res_Peak_Upgrade'>): void {
    const size = this.rules.sizeOf(type)
    const winners = report_list.flatMap((report, at) => {
      const racer = this.get(role_list[at] ?? 0)
      if (racer) {
        reach(racer, size)
        this.reports.set(`${racer.role_id} ${size}`, report)
      }
      return racer ?? []
    })
    this.rounds.set(size, winners)
    this.promoted.set(size, new Set(role_list.map(String)))
    this.order = [...new Set(SIZES.flatMap((one) => this.rounds.get(one) ?? []))]
  }

  get(roleId: number | string): Racer | undefined {
    return this.racers.get(String(roleId))
  }

  round(size: number): readonly Racer[] | null {
    return this.rounds.get(size) ?? null
  }

  /** The winners of a round, in the order of the round before. */
  winnersIn(size: number): readonly Racer[] {
    const winners = this.promoted.get(size)
    const racers = [...new Set(this.rounds.get(2 * size))].filter(({ role_id }) => winners?.has(String(role_id)))
    for (const racer of racers) {
      reach(racer, size)
    }
    return racers
  }

  report(roleId: number | string, size: number): string | undefined {
    return this.reports.get(`${roleId} ${size}`)
  }

  /** The smallest round that has racers. */
  get reached(): number | undefined {
    return SIZES.find((size) => (this.rounds.get(size)?.length ?? 0) > 0)
  }

  /** The player's opponent in a round. */
  rivalIn(size: number, roleId: number | string): Racer | undefined {
    const racers = this.rounds.get(size) ?? []
    const at = racers.findIndex((one) => String(one.role_id) === String(roleId))
    return at < 0 ? undefined : racers[at % 2 === 0 ? at + 1 : at - 1]
  }
}

function reach(racer: Racer, size: number): void {
  racer.lastGroup = Math.min(racer.lastGroup, size)
}

const FINAL = 2

export const roundTitle = (size: number): string =>
  size === FINAL ? localized('common.final') : localized('peakDuel.saicheng', [StringUtils.translateNumber(size)])
