// A card with awards for each day of a week, and a gift in an envelope.
import { type WeekConfig, WeeklyCardVar } from '../../src/events/weekCard/WeeklyCardModel'
import { type Envelope, Yunying50Val } from '../../src/events/weekCard/Yunying50Model'
import { dayOf, midnightOf } from '../days'
import { awardOf, type EventRules, eventTable } from '../events'
import type { Goods } from '../handlers/charges'
import { forget, type Place, purchasesOf, tally } from '../handlers/counts'
import { type Player, Tip } from '../Player'
import { LETTER, WEEK_CARD } from '../tables/events/weekCard'

declare module '../Player' {
  interface State {
    /** the values of the player's last weekly card, which has ended: late payments continue it */
    endedWeekCard?: { readonly [key: number]: number | string }
  }
}

const { Start_Time, End_Time, Last_Get_Time } = WeeklyCardVar.Keys
const TERM = 7
/** days of the event, which practically never ends: a card always has its whole term */
const ALWAYS = 3650

const weekOf = (id: number): WeekConfig => eventTable(id, 'Week')

const isHeld = (player: Player, id: number): boolean => player.get(id, Start_Time) > 0

/**
 * Sets the end of the card. The days are counted from the first one on, so the card ends at midnight, also after the clock was
 * set back.
 */
function setEnd(player: Player, id: number): void {
  const terms = 1 + player.get(id, weekOf(id).recharge_id_3)
  player.set(id, { [End_Time]: midnightOf(dayOf(player.get(id, Start_Time)) + terms * TERM) })
}

function begin(player: Player, id: number): void {
  player.set(id, { [Start_Time]: player.world.now() })
  setEnd(player, id)
}

const isTakenToday = (player: Player, id: number): boolean =>
  dayOf(player.get(id, Last_Get_Time)) >= player.world.today()

/** Gives the upgrade's award of today, if the card's award of today was already claimed. Otherwise the claim brings both. */
function addToday(player: Player, id: number): void {
  if (isTakenToday(player, id)) {
    awardOf(player, id, weekOf(id).award_2)
  }
}

/** The goods of a charge of the card. */
const offer = (id: number, charge: number, deliver: () => void): { readonly [charge: number]: Goods } => ({
  [charge]: { counts: [[id, charge]], deliver },
})

/** Continues the ended card as if its last day had been `lastDay`: the player loses no award, and gets none twice. */
function resume(player: Player, id: number, lastDay: number): void {
  const ended = player.facts.endedWeekCard ?? {}
  const days = lastDay + 1 - dayOf(Number(ended[End_Time]))
  const later = (key: number) => midnightOf(dayOf(Number(ended[key])) + days)
  player.set(id, { [Start_Time]: later(Start_Time), [Last_Get_Time]: later(Last_Get_Time) })
  const { recharge_id_1, recharge_id_2 } = weekOf(id)
  for (const charge of [recharge_id_1, recharge_id_2]) {
    tally(player, [id, charge], Number(ended[charge] ?? 0))
    tally(player, purchasesOf(charge), Number(ended[charge] ?? 0))
  }
  setEnd(player, id)
}

/** Sells the upgrade or the longer term of a card that has ended since the order. */
function sellLate(player: Player, id: number, ordered: number): ReturnType<typeof offer> {
  const { recharge_id_2: upgrade, recharge_id_3: longer } = weekOf(id)
  const ended = player.facts.endedWeekCard
  const today = player.world.today()
  if (!ended || ordered >= Number(ended[End_Time]) || ended[longer]) {
    return {}
  }
  return ended[upgrade]
    ? offer(id, longer, () => resume(player, id, today - 1))
    : offer(id, upgrade, () => {
        // the longer term can still be bought, as on the evening of the order
        resume(player, id, today)
        addToday(player, id)
      })
}

/** Removes a card that has ended, so that it can be bought again. */
function end(player: Player, id: number): void {
  player.state.endedWeekCard = { ...player.facts.modules[id] }
  const { recharge_id_1, recharge_id_2, recharge_id_3 } = weekOf(id)
  forget(player, [
    ...[Start_Time, End_Time, Last_Get_Time].map((key): Place => [id, key]),
    ...[recharge_id_1, recharge_id_2, recharge_id_3].flatMap((charge): Place[] => [[id, charge], purchasesOf(charge)]),
  ])
}

export const weekCard: EventRules = {
  kind: 24,
  plans: [{ id: WEEK_CARD, days: ALWAYS }],
  day(player, id) {
    if (isHeld(player, id) && !player.get(id, Last_Get_Time)) {
      // the term begins again each day until the first claim: a card bought just before midnight has all its days
      begin(player, id)
    } else if (isHeld(player, id)) {
      setEnd(player, id)
    }
    if (isHeld(player, id) && player.get(id, End_Time) <= player.world.now()) {
      end(player, id)
    }
  },
  // before the first claim no award is lost, since the term begins again
  ofDay: (player, id) => (player.get(id, Last_Get_Time) ? [{}] : []),
  catchUp(player, id) {
    if (isHeld(player, id)) {
      setEnd(player, id)
    }
  },
  /** Sells the upgrade only to owners of the card, and the longer term only with the upgrade. */
  sells(player, id, ordered = player.world.now()) {
    const { recharge_id_1: card, recharge_id_2: upgrade, recharge_id_3: longer } = weekOf(id)
    const [hasCard, isUpgraded] = [card, upgrade].map((charge) => player.get(id, charge) > 0)
    return {
      ...offer(id, card, () => begin(player, id)),
      ...(hasCard ? offer(id, upgrade, () => addToday(player, id)) : sellLate(player, id, ordered)),
      ...(hasCard && isUpgraded && offer(id, longer, () => setEnd(player, id))),
    }
  },
  act(player, id) {
    const { world } = player
    const { recharge_id_1, recharge_id_2, award_1, award_2 } = weekOf(id)
    if (!player.get(id, recharge_id_1)) {
      player.refuse(Tip.notOpen)
    }
    if (isTakenToday(player, id)) {
      player.refuse(Tip.alreadyTaken)
    }
    player.set(id, { [Last_Get_Time]: world.now() })
    awardOf(player, id, [...award_1, ...(player.get(id, recharge_id_2) ? award_2 : [])])
  },
}

export const letter: EventRules = {
  kind: 50,
  plans: [{ id: LETTER, weight: 10, days: 10, since: 2 }],
  unclaimed: () => [{}],
  act(player, id) {
    const { get_reward } = Yunying50Val.Keys
    if (player.get(id, get_reward)) {
      player.refuse(Tip.alreadyTaken)
    }
    player.set(id, { [get_reward]: 1 })
    const { award }: Envelope = eventTable(id, 'Envelope')
    awardOf(player, id, award)
  },
}
