// Who meets whom in a contest, and how it ends: rounds have the names of their sizes.
import type { Message } from '../../proto'
import { localized } from '../app/items/texts'
import { followFields } from '../app/reads'
import { StringUtils } from '../app/utils/StringUtils'

export interface Racer extends Message<'Peak_Racer'> {
  /** the smallest round that he has reached */
  lastGroup: number
}

interface Rules {
  /** what those have reached who have won nothing yet */
  readonly first: number
  /** they are a round of the bracket already, in its order */
  readonly isRound: boolean
  /** size of the round that the server calls so */
  sizeOf(type: number): number
}

const SIZES = [1, 2, 4, 8, 16, 32, 64] as const

export class Bracket {
  private racers = new Map<string, Racer>()
  private rounds = new Map<number, readonly Racer[]>()
  /** size -> who has come there, as told */
  private promoted = new Map<number, ReadonlySet<string>>()
  private reports = new Map<string, string>()
  /** the champion first; who has fallen in the same round stands as in the bracket */
  order: readonly Racer[] = []

  constructor(private readonly rules: Rules) {
    followFields(this)
  }

  /** A contest of other people begins anew, and one that has nobody yet. */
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

  /** One winner for each report; nobody knows others than the entrants. */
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

  /** Who has come there, in the order of the round before. */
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

  /** The smallest round in which anybody is. */
  get reached(): number | undefined {
    return SIZES.find((size) => (this.rounds.get(size)?.length ?? 0) > 0)
  }

  /** Whom the player met there. */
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
