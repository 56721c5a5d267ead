import { models } from '../../../app/registry'
import type { TargetRow } from '../tables'
import { type BoardConfig, BoardModel, BoardVal, type BubbleRow } from './BoardModel'

export const YunYing39Val = { Keys: { leiji_count: 1, phase: 3 }, Red: BoardVal.Red } as const

export interface PhaseConfig extends BoardConfig {
  /** draws until a big prize is guaranteed -> range of big prizes (first, second and so on) for which the number is valid */
  readonly baodi_phase_1?: { readonly [draws: number]: readonly [first: number, last: number] }
}

/** Holds treasures that change with the phase. The more of a treasure the player has won, the more draws the next one needs. */
export class YunYing39Model extends BoardModel<PhaseConfig> {
  override get getKeyByDay(): number | undefined {
    const day = this.get(YunYing39Val.Keys.phase)
    return models.YunModel.getKeyByFly({ actId: this.type, ...(day !== undefined && { day }) })
  }

  /** The phase is unknown before and after the event. */
  protected override ofCycle(name: string): ReturnType<BoardModel['ofCycle']> {
    return this.getKeyByDay === undefined ? [] : super.ofCycle(name)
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

/** Gives the draws until a big prize is guaranteed. The last range also counts for all higher numbers. */
export function sureAfter({ baodi_phase_1 = {} }: PhaseConfig, won: number): number | undefined {
  const ranges = Object.entries(baodi_phase_1)
  const [draws] = ranges.find(([, [first, last]]) => first <= won + 1 && won + 1 <= last) ?? ranges.at(-1) ?? []
  return draws === undefined ? undefined : Number(draws)
}
