import { table } from '../table'

/** sounds of this kind end each other: only one speaks at a time */
const VOICE = 3

/** Whoever says something when he is looked at. */
export const voicesOf = (speakers: readonly { readonly voice: string }[]) =>
  table(
    'Resources',
    'ResourcesAudio',
    speakers.map(({ voice }) => ({ id: voice, type: VOICE })),
  )
