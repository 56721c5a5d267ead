// The players of the robot.
import { Ask } from '../../../proto'
import { collector, newcomer, veteran } from '../../../world/testing'

/** Returns a player at a stage of the road with the awards of the stages before. */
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

/** players for checks of every view: at the beginning, in the middle and at the end of all ladders */
export const lookers = {
  newcomer: players['at stage 1'],
  collector: { hasAllEvents: true },
  veteran: () => veteran({ hasAllEvents: true }),
} as const

export type Looker = keyof typeof lookers
