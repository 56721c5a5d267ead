import { ofClient } from '../../framework/client'

/** Number of eggs in the last request, if the player has chosen it himself. */
export const single = ofClient((): { count: number | null } => ({ count: null }))
