import { table } from '../table'

/** sounds of this kind end each other: only one speaks at a time */
const VOICE = 3

/** The voices of characters who speak when their page opens. */
export const voicesOf = (speakers: readonly { readonly voice: string }[]) =>
  table(
    'Resources',
    'ResourcesAudio',
    speakers.map(({ voice }) => ({ id: voice, type: VOICE })),
  )
