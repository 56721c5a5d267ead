import type { DisplaySource, FormationDisplayVO } from '../FormationDisplayVO'

/** Data for line-up pages. */
export interface LineUpOptions {
  /** the main line-up when absent */
  readonly formation_id?: number
  /** enemies that are shown */
  readonly enemies?: DisplaySource | null
  /** called when the player confirms; without it the page has no button for that */
  readonly succession?: (formationId: number) => unknown
  readonly sureText?: string
  /** called when the player goes back */
  readonly backhandler?: () => unknown
  /** called when the page closes without a confirmation */
  readonly failure?: (formationId: number) => unknown
}

/** Tells whether the team has a hero. Monsters don't; the row of their fight has their name, head and power. */
export const hasHero = (team: FormationDisplayVO): boolean => team.getRoleIndex() > 0
