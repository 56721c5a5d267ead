// Whom the robot plays.
import { Ask } from '../../../proto'
import { collector, newcomer, veteran } from '../../../world/testing'

/** Somebody who has come that far, with what the way has brought him. */
function traveller(stage: number) {
  const one = newcomer({ gm: true })
  one.told.push(...one.visitor.ask(Ask.gmCommand, { command: `stage ${stage}` }), ...one.visitor.wait(1))
  return one
}

export const players = {
  'at stage 1': () => newcomer({ gm: true }),
  'at stage 8': () => traveller(8),
  'at stage 20': () => traveller(20),
  rich: collector,
} as const

export type PlayerName = keyof typeof players

/** who looks at every view: at the beginning, in the middle and at the end of all ladders */
export const lookers = {
  newcomer: players['at stage 1'],
  collector: { hasAllEvents: true },
  veteran: () => veteran({ hasAllEvents: true }),
} as const

export type Looker = keyof typeof lookers
