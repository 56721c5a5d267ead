import {
  coveringCloud,
  droppedDie,
  gatheredCard,
  standingHere,
  thrownDie,
  turnedCard,
  waitingTicket,
} from '../rig/effects/dice'
import type { Effects } from '../shown'

/** the board of dice: one die and ten dice, the token's place, unused tickets, and cards */
export const effects: Effects = {
  51060503: { effect: thrownDie, tone: 'gold' },
  51060504: { effect: standingHere, tone: 'gold' },
  51060505: { effect: droppedDie, tone: 'gold' },
  51060506: { effect: turnedCard, tone: 'gold' },
  51060507: { effect: gatheredCard, tone: 'gold' },
  51060508: { effect: waitingTicket, tone: 'gold' },
  51060509: { effect: coveringCloud, tone: 'sky' },
}
