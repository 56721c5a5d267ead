// A card with awards for each day of a week, and a gift in an envelope.
import { type WeekConfig, WeeklyCardVar } from '../../src/events/weekCard/WeeklyCardModel'
import { type Envelope, Yunying50Val } from '../../src/events/weekCard/Yunying50Model'
import { dayOf, midnightOf } from '../days'
import { awardOf, type EventRules, eventTable } from '../events'
import { forget, type Place, purchasesOf } from '../handlers/counts'
import { type Player, Tip } from '../Player'
import { LETTER, WEEK_CARD } from '../tables/events/weekCard'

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

/** Gives the upgrade's award of today, if the card's award of today was already claimed. */
function addToday(player: Player, id: number): void {
  if (isTakenToday(player, id)) {
    awardOf(player, id, weekOf(id).award_2)
  }
}

/** Removes a card that has ended, so that it can be bought again. */
function end(player: Player, id: number): void {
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
  catchUp(player, id) {
    if (isHeld(player, id)) {
      setEnd(player, id)
    }
  },
  /** Sells the upgrade only to owners of the card, and the longer term only with the upgrade. */
  sells(player, id) {
    const { recharge_id_1: card, recharge_id_2: upgrade, recharge_id_3: longer } = weekOf(id)
    const [hasCard, isUpgraded] = [card, upgrade].map((charge) => player.get(id, charge) > 0)
    const offer = (charge: number, deliver?: () => void) => ({ counts: [[id, charge] as const], deliver })
    return {
      [card]: offer(card, () => begin(player, id)),
      ...(hasCard && { [upgrade]: offer(upgrade, () => addToday(player, id)) }),
      ...(hasCard && isUpgraded && { [longer]: offer(longer, () => setEnd(player, id)) }),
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
