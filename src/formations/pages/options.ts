import type { DisplaySource, FormationDisplayVO } from '../FormationDisplayVO'

/** What the opener of a line-up page hands over. */
export interface LineUpOptions {
  /** the main line-up when absent */
  readonly formation_id?: number
  /** a team that faces the player's own */
  readonly enemies?: DisplaySource | null
  /** run when the player confirms; without it there is nothing to confirm */
  readonly succession?: (formationId: number) => unknown
  readonly sureText?: string
  /** run when the player goes back */
  readonly backhandler?: () => unknown
  /** run when the page closes and nothing was confirmed */
  readonly failure?: (formationId: number) => unknown
}

/** Monsters have no hero, but their fight has a name, a head and a power. */
export const hasHero = (team: FormationDisplayVO): boolean => team.getRoleIndex() > 0
