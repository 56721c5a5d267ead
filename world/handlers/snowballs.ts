import { goOnWithSnow } from '../eventKinds/snowballs'
import { part } from '../part'

/** The snowball fight between two servers. */
export const snowballs = part({
  name: 'snowballs',
  commons: { snowballs: () => ({ day: 0, isPaid: true, handedIn: {} }) },
  clock: { minute: goOnWithSnow },
})
