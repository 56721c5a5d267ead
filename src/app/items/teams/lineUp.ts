import type { AttributesVO } from '../../attributes/AttributesVO'
import type { ReportTeam } from '../../cfg/fights'
import { models, shared } from '../../registry'

/** A unit of a line-up, as power and native records need it. */
export interface LineUpUnit {
  readonly code: number
  /** power that counts in place of that of its attributes; empty for none */
  readonly givenPower?: string
  getHpRate(): number
  getAttributes(options?: unknown, debug?: boolean): AttributesVO
}

export interface LineUpRole extends LineUpUnit {
  readonly click_hurt?: number | string
}

type Positions<Unit> = { readonly [position: string]: Unit } | ReadonlyMap<number, Unit>

/** A line-up value object of any kind. */
export interface LineUp {
  readonly code: number
  getRole(): LineUpRole | null
  getRoleIndex(): number
  getMembers(asList: true): readonly LineUpUnit[]
  getMembers(asList?: false): Positions<LineUpUnit>
  getBeauties(): Positions<{ readonly code: number }>
  getFairies(): Positions<{ readonly code: number }>
  /** position of a partner; 0 or less when he is not there */
  getMemberIndex(code: number): number
  cacheAttributes(on: boolean): void
}

export interface PooledLineUp extends LineUp {
  recover(): void
}

declare module '../../registry' {
  interface Shared {
    /** line-ups that only show a team, from a pool */
    FormationDisplayVO: {
      create(team: ReportTeam): PooledLineUp
      lend<T>(team: ReportTeam, use: (lineUp: LineUp) => T): T
    }
  }
}

export type AnyTeam = LineUp | ReportTeam

const isLineUp = (team: AnyTeam): team is LineUp => typeof (team as Partial<LineUp>).getRoleIndex === 'function'

/** Works on any team as a line-up; one that has to be made for it goes back to its pool. */
export function withLineUp<T>(team: AnyTeam | number, use: (lineUp: LineUp | null) => T): T {
  if (typeof team === 'number') {
    return use(models.FormModel.getOne(team))
  }
  if (isLineUp(team)) {
    return use(team)
  }
  return shared.FormationDisplayVO ? shared.FormationDisplayVO.lend(team, use) : use(null)
}
