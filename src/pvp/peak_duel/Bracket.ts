// Who meets whom in a contest of 64, and how it ends: rounds have the names of their sizes.
import type { Message } from '../../../proto'

export interface Racer extends Message<'Peak_Racer'> {
  /** the smallest round that he has reached */
  lastGroup: number
}

export const ENTRANTS = 64
/** 1 is the round of 64, 7 the champion alone */
export const sizeOf = (type: number): number => 2 ** (7 - type)
const SIZES = [1, 2, 4, 8, 16, 32, ENTRANTS] as const

export class Bracket {
  private racers = new Map<string, Racer>()
  private rounds = new Map<number, readonly Racer[]>()
  private reports = new Map<string, string>()
  /** the champion first; who has fallen in the same round stands as in the bracket */
  order: readonly Racer[] = []

  /** A contest of other people begins anew. */
  begin(list: readonly Message<'Peak_Racer'>[]): void {
    if (list.some(({ role_id }) => !this.racers.has(String(role_id)))) {
      this.clear()
      this.reports.clear()
      this.order = []
    }
    const racers = list.map((one): Racer => ({ ...one, lastGroup: ENTRANTS }))
    this.racers = new Map(racers.map((one) => [String(one.role_id), one]))
    this.rounds.set(ENTRANTS, racers)
  }

  clear(): void {
    this.racers.clear()
    this.rounds.clear()
  }

  /** One winner for each report; nobody knows others than the entrants. */
  goOn({ type, role_list, report_list }: Message<'Res_Peak_Upgrade'>): void {
    const size = sizeOf(type)
    const winners = report_list.flatMap((report, at) => {
      const racer = this.get(role_list[at] ?? 0)
      if (racer) {
        racer.lastGroup = Math.min(racer.lastGroup, size)
        this.reports.set(`${racer.role_id} ${size}`, report)
      }
      return racer ?? []
    })
    this.rounds.set(size, winners)
    this.order = [...new Set(SIZES.flatMap((one) => this.rounds.get(one) ?? []))]
  }

  get(roleId: number | string): Racer | undefined {
    return this.racers.get(String(roleId))
  }

  round(size: number): readonly Racer[] | null {
    return this.rounds.get(size) ?? null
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
