import { Ask, Tell } from '../../proto'
import { DAY } from '../../src/app/spans'
import type { LifeCardRow } from '../../src/welfare/tables'
import { CARD_CYCLE, CARD_DAYS, CardState, WelfareVal } from '../../src/welfare/WelfareVal'
import { cfg } from '../config'
import { dayOf } from '../days'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { uiidOf } from '../views'
import { keepOwed, nameOfCharge } from './dues'
import { keepEarned } from './idleIncome'

declare module '../Player' {
  interface State {
    /** card -> time at which it ends; 0 for a lifelong one */
    cards: { [id: number]: number }
    /** card -> the day of its last daily award */
    cardAwards?: { [id: number]: number }
    /** lifelong cards: the day of the first one, and the day of the last extra award */
    cardForLife?: { since: number; extra: number }
  }
}

const { fulicard } = WelfareVal.ActId
/** tab of the page that sells lifelong cards */
const LIFE_TAB = `${uiidOf('PrivilegePage')}#12`
/** kind of the messages that are sent again after a broken connection */
const KIND = 'card'

const lifeCards = () => cfg.get('Privilege').get('lifelong')

/** The daily award of a card. */
function dailyOf(id: number): readonly Reward[] {
  const tables = cfg.get('Privilege')
  const row = (['Privilege', 'lifelong', 'Mine', 'TreeWeek'] as const)
    .map((one) => tables.get(one).get(id))
    .find(Boolean)
  return row?.rewards_daily ?? []
}

/** Days since the last extra award was due; 0 on such a day. The day is the player's own, which may end only with his return. */
const dayOfCycle = ({ facts: { cardForLife, day } }: Player): number => (day - (cardForLife?.since ?? day)) % CARD_CYCLE

/** Whether an extra award is open, also one of the last days. */
const isExtraDue = (player: Player): boolean =>
  (player.facts.cardForLife?.extra ?? 0) < player.facts.day - dayOfCycle(player)

/** The extra award that a lifelong card gives today. */
const extraOf = (player: Player, id: number): readonly Reward[] =>
  (isExtraDue(player) && lifeCards().get(id)?.extra_bonus) || []

const isWaiting = ({ facts: { cards, cardAwards, day } }: Player, id: number): boolean =>
  dailyOf(id).length > 0 && cards[id] !== undefined && cardAwards?.[id] !== day

function payDaily(player: Player, id: number): void {
  if (!isWaiting(player, id)) {
    player.refuse(Tip.alreadyTaken)
  }
  const today = player.facts.day
  const extra = extraOf(player, id)
  player.state.cardAwards = { ...player.state.cardAwards, [id]: today }
  if (extra.length > 0) {
    player.state.cardForLife = { since: today, ...player.state.cardForLife, extra: today }
  }
  player.award(0, [...dailyOf(id), ...extra])
}

function claimDaily(player: Player, id: number): void {
  payDaily(player, id)
  tell(player, id)
}

/** Days until the next extra award, and whether the last one was claimed. */
function extraDays(player: Player): { days: number; param: number } {
  const isDue = isExtraDue(player)
  return { days: isDue ? 0 : (CARD_CYCLE - dayOfCycle(player)) % CARD_CYCLE, param: Number(!isDue) }
}

const daysLeft = ({ facts, world }: Player, id: number): number =>
  CARD_DAYS[id] ? Math.ceil(((facts.cards[id] ?? 0) - world.now()) / DAY) : 0

function tell(player: Player, id: number): void {
  const state = isWaiting(player, id) ? CardState.waits : 0
  const rest = lifeCards().get(id) ? extraDays(player) : { days: daysLeft(player, id) }
  player.push(Tell.privilegeCard, { id, state, ...rest })
}

const heldBy = ({ facts }: Player): number[] => Object.keys(facts.cards).map(Number)

function tellHeld(player: Player): void {
  for (const id of heldBy(player)) {
    tell(player, id)
  }
}

/** days that are left of the player's cards, as they were sent */
const known = new WeakMap<Player, string>()

/** Sends the cards when their number of days has changed. A day ends at the hour of the purchase. */
function countDays(player: Player): void {
  const days = heldBy(player)
    .map((id) => daysLeft(player, id))
    .join()
  if (known.get(player) !== days) {
    known.set(player, days)
    tellHeld(player)
  }
}

/** Sends by mail the award of this day that the owner of a card hasn't claimed. Days of absence give none. */
function keepDaily(player: Player, id: number): void {
  if (id !== fulicard) {
    keepOwed(player, { name: nameOfCharge(id), claims: [() => payDaily(player, id)] })
  }
}

function end(player: Player, id: number, until: number): void {
  // the income up to the end of the card keeps its rate
  keepEarned(player, until)
  for (const part of player.world.parts) {
    part.cardEnds?.(player, until)
  }
  delete player.state.cards[id]
  player.lose(KIND, id)
  player.push(Tell.privilegeCard, { id, state: CardState.ended })
}

/** Ends cards. `wasHere`: the player has played today before their end, so that the award of this day is his. */
function endOld(player: Player, wasHere = true): void {
  // in order of their ends, since the common rate of two cards ends with the first one
  for (const [id, until] of Object.entries(player.state.cards).sort(([, one], [, other]) => one - other)) {
    if (until > 0 && until <= player.world.now()) {
      if (wasHere && dayOf(until) === player.facts.day) {
        keepDaily(player, Number(id))
      }
      end(player, Number(id), until)
    }
  }
}

/** Whether a lifelong card can be bought: each one once, after the card below it. */
function isForSale({ state: { cards } }: Player, { id, unlock_up }: LifeCardRow): boolean {
  const isHeld = (card: number) => cards[card] !== undefined
  const isReplaced = lifeCards().values.some((above) => above.unlock_up === id && isHeld(above.id))
  return !isHeld(id) && !isReplaced && (!unlock_up || isHeld(unlock_up))
}

function extend(player: Player, id: number, days: number): void {
  const { cards } = player.state
  cards[id] = Math.max(cards[id] ?? 0, player.world.now()) + days * DAY
  tell(player, id)
}

function grantForLife(player: Player, { id, unlock_up }: LifeCardRow): void {
  const { cards } = player.state
  if (unlock_up) {
    keepDaily(player, unlock_up)
    delete cards[unlock_up]
  }
  cards[id] = 0
  const { since = player.world.today(), extra = 0 } = player.state.cardForLife ?? {}
  // on the day on which the card below has given its extra award, the better card gives its own, too
  player.state.cardForLife = { since, extra: extra === player.facts.day ? 0 : extra }
  tell(player, id)
}

/** Cards that give privileges for a time or for life. */
export const privilegeCards = part({
  name: 'privilegeCards',
  begin(player) {
    player.state.cards = { [fulicard]: 0 }
  },
  login(player) {
    endOld(player)
    // the message about its end may have been lost with the connection
    for (const id of player.lost(KIND).map(Number)) {
      player.push(Tell.privilegeCard, { id, state: CardState.ended })
    }
    tellHeld(player)
  },
  dayEnds(player) {
    for (const id of heldBy(player)) {
      keepDaily(player, id)
    }
  },
  day(player) {
    endOld(player, false)
    tellHeld(player)
  },
  requests: { [Ask.claimPrivilegeCard]: (player, { id }) => claimDaily(player, id) },
  second(player) {
    endOld(player)
    countDays(player)
  },
  sells(player, { id }) {
    const days = CARD_DAYS[id]
    const life = lifeCards().get(id)
    if (days) {
      return { deliver: (times) => extend(player, id, times * days) }
    }
    return life && isForSale(player, life)
      ? { systems: [LIFE_TAB], deliver: () => grantForLife(player, life) }
      : undefined
  },
})
