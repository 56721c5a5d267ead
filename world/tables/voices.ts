import { VOICE } from '../../src/ui/rules'
import { table } from '../table'

/** The voices of characters who speak when their page opens. */
export const voicesOf = (speakers: readonly { readonly voice: string }[]) =>
  table(
    'Resources',
    'ResourcesAudio',
    speakers.map(({ voice }) => ({ id: voice, type: VOICE })),
  )
