import { uiidOf } from '../ui/names'

/** The id under which the game tables say when the hero's place for an artifact opens. */
export const heroArtifact = (): string => `${uiidOf('RoleInfoWin')}#4`
