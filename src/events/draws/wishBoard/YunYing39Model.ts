import { models } from '../../../app/registry'
import type { TargetRow } from '../tables'
import { type BoardConfig, BoardModel, BoardVal, type BubbleRow } from './BoardModel'

export const YunYing39Val = { Keys: { leiji_count: 1, phase: 3 }, Red: BoardVal.Red } as const

export interface PhaseConfig extends BoardConfig {
  /** draws until a big prize is sure -> for the first, second, … of them from here to there */
  readonly baodi_phase_1?: { readonly [draws: number]: readonly [first: number, last: number] }
}

/** Treasures that change with the phase; the more of one were won, the longer the next one takes. */
export class YunYing39Model extends BoardModel<PhaseConfig> {
  override get getKeyByDay(): number | undefined {
    const day = this.get(YunYing39Val.Keys.phase)
    return models.YunModel.getKeyByFly({ actId: this.type, ...(day !== undefined && { day }) })
  }

  get Befall(): string {
    return `Befall${this.getKeyByDay}`
  }

  get Achieve(): string {
    return `Achieve${this.getKeyByDay}`
  }

  override get bubbles(): readonly BubbleRow[] {
    return this.ofCycle(this.Befall)
  }

  override get targets(): readonly TargetRow[] {
    return this.ofCycle(this.Achieve)
  }

  override sureAfter(cid: number): number | undefined {
    return sureAfter(this.config, this.getBigCntById(cid))
  }
}

/** Beyond all ranges the last one goes on. */
export function sureAfter({ baodi_phase_1 = {} }: PhaseConfig, won: number): number | undefined {
  const ranges = Object.entries(baodi_phase_1)
  const [draws] = ranges.find(([, [first, last]]) => first <= won + 1 && won + 1 <= last) ?? ranges.at(-1) ?? []
  return draws === undefined ? undefined : Number(draws)
}
