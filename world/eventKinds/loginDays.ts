// Events with awards for days with a login.
import { Claim, RecordedClaim } from '../../src/app/claims'
import {
  LoginDailyVal,
  LoginDay2Val,
  LoginDayVal,
  paidKey,
  type RegisterRow,
} from '../../src/events/days/LoginDayModel'
import { awardOf, type EventRules, eventTable } from '../events'
import { type Player, type Reward, Tip } from '../Player'

const rowsOf = (id: number): readonly RegisterRow[] => eventTable(id, 'Register')?.values ?? []
const unlockOf = (id: number): { award_g?: number; award_h?: number } => eventTable(id, 'Config')?.unlock ?? {}
/**
 * Adds one with each call, so the value is the number of days counted and not the day of the
 * event.
 */
const count = (player: Player, id: number, key: number): void => player.set(id, { [key]: player.get(id, key) + 1 })

/** Gives the awards; refuses if there are none. */
function pay(player: Player, id: number, due: readonly Reward[]): void {
  // Callers mark their claims before they come here, but with nothing due they have marked nothing
  // in the two events that collect several days.
  if (due.length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  awardOf(player, id, due)
}

export const loginDays: EventRules = {
  kind: 11,
  plans: [
    { id: 201101, weight: 50, days: 7, since: 2 },
    { id: 101101, days: 7, since: 1 },
  ],
  day: (player, id) => count(player, id, LoginDayVal.Keys.day),
  unclaimed: (_, id) => rowsOf(id).map(({ id: key }) => ({ key })),
  act(player, id, { key = 0 }) {
    const row = rowsOf(id).find((one) => one.id === key)
    // The id of a row is also the number of days it needs: row 3 is refused while only two days
    // are counted.
    if (!row || player.get(id, key) === RecordedClaim.claimed || player.get(id, LoginDayVal.Keys.day) < key) {
      player.refuse(Tip.unknownRequest)
    }
    player.set(id, { [key]: RecordedClaim.claimed })
    pay(player, id, row?.award ?? [])
  },
}

export const loginTwice: EventRules = {
  kind: 19,
  plans: [
    { id: 201901, weight: 40, days: 7, since: 2 },
    { id: 301901, weight: 10, days: 7, since: 4 },
  ],
  day: (player, id) => count(player, id, LoginDay2Val.Keys.day),
  sells: (_, id) => {
    // Without award_g in Config the event sells nothing. Otherwise the purchase is counted under
    // isBuy, which the claim reads.
    const { award_g } = unlockOf(id)
    return award_g ? { [award_g]: { counts: [[id, LoginDay2Val.Keys.isBuy]], limit: 1 } } : {}
  },
  unclaimed: () => [{}],
  act(player, id) {
    const day = player.get(id, LoginDay2Val.Keys.day)
    const isBought = player.get(id, LoginDay2Val.Keys.isBuy) === 1
    // Free and paid awards of a day have separate keys. Someone who has claimed days 1 to 3 and
    // then buys the pack still gets the paid awards of all three days.
    const due = rowsOf(id)
      .filter((row) => row.id <= day)
      .flatMap((row) => [
        { key: row.id, things: row.award },
        ...(isBought ? [{ key: paidKey(row.id), things: row.award_g ?? [] }] : []),
      ])
      .filter(({ key }) => player.get(id, key) !== Claim.claimed)
    player.set(id, Object.fromEntries(due.map(({ key }) => [key, Claim.claimed])))
    pay(
      player,
      id,
      due.flatMap(({ things }) => things),
    )
  },
}

/**
 * The order is part of the saved data: the position plus 1 is the key of a track's progress, so
 * award uses 1, award_g 2 and award_h 3.
 */
const TRACKS = ['award', 'award_g', 'award_h'] as const

export const loginDaily: EventRules = {
  kind: 21,
  plans: [
    { id: 202101, weight: 30, days: 10, since: 3 },
    { id: 302101, weight: 5, days: 7, since: 2 },
  ],
  day: (player, id) => count(player, id, LoginDailyVal.Keys.day),
  sells: (_, id) => {
    // Each charge is counted under its own id, which is how a claim finds out whether a track was
    // bought.
    const charges = Object.values(unlockOf(id))
    return Object.fromEntries(charges.map((charge) => [charge, { counts: [[id, charge] as const], limit: 1 }]))
  },
  unclaimed: () => [{}],
  act(player, id) {
    const day = player.get(id, LoginDailyVal.Keys.day)
    const due = TRACKS.flatMap((track, at) => {
      const charge = track === 'award' ? undefined : unlockOf(id)[track]
      // A track that isn't bought is skipped and its progress stays, so its earlier days can be
      // claimed after the purchase.
      if (track !== 'award' && !(charge && player.get(id, charge))) {
        return []
      }
      // Holds the last day claimed on this track, not a mark. With 2 stored and 5 days counted,
      // rows 3, 4 and 5 are due and 5 is stored.
      const claimed = player.get(id, at + 1)
      const rows = rowsOf(id).filter((row) => row.id > claimed && row.id <= day)
      if (rows.length > 0) {
        player.set(id, { [at + 1]: day })
      }
      return rows.flatMap((row) => row[track] ?? [])
    })
    pay(player, id, due)
  },
}
