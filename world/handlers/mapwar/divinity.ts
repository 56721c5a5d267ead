/*
 * Connects the war for places to the server: it answers the players' requests, keeps energy and HP
 * up to date at logins and new days, and drives the war by the clock. Fights and changes of places
 * happen in the modules it calls; here their outcome is counted for quests, paid out and told to
 * the client. The war belongs to a home shared by neighbouring servers, while energy, HP and the
 * counters of recoveries are stored with the player. Handlers refuse first, then change state, and
 * tell the new state last.
 */
import { Ask, Tell } from '../../../proto'
import { ResAwardType } from '../../../src/items/gain/award'
import { DivinityEnum } from '../../../src/mapwar/divinity/DivinityVar'
import { FULL, recoveryCost } from '../../../src/mapwar/divinity/rules'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { hostOf, neighbours } from '../../neighbours'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { together } from '../../rewards'
import { DIVINITY_ORDER } from '../../tables/mapwar/divinityOrder'
import { call, eachHour, eachMinute } from './castWar'
import { collect, free } from './deeds'
import { fight, regrow, rescue, resist } from './fights'
import { harvestAt, lootAt, pairs, scoreOf, takeTribute, taxedPeriods, tributeOf } from './harvest'
import { beginPass, claimOrder, claimQuest, count, countMerit, isPassBought, openPass, owedByPass } from './order'
import { followAll, prepareWar, skip } from './seasons'
import { begins, tellHistory, tellOwn, tellPlace, tellSeason } from './telling'
import { allPositions, DIVINITY, Keys, newWar, placeOf, rules, standingOf, warOf } from './war'

const { FightType: Fight } = DivinityEnum
/**
 * As strings, because they are sent as parameters of an award.
 */
const [OF_GUARD, TO_MASTER] = [String(Tip.guardPaid), String(Tip.paidTribute)]
/** kinds of requests: the player's own harvest, the loot at a place, the loot at all places */
const Asked = { own: 1, place: 2, all: 3 } as const

const homeOfPlayer = ({ world, state }: Player): number => hostOf(world, state.nid)

function showMap(player: Player): void {
  // The war must be prepared before anything is told, since the places sent below are read from
  // it.
  prepareWar(player.world, homeOfPlayer(player))
  begins(player)
  player.state.lostPlace = 0
  for (const position of allPositions()) {
    tellPlace(player, position)
  }
  tellOwn(player)
  tellHistory(player)
}

// ---------------------------------------------------------------- the harvest

/** Gives what the player's place and guard have yielded. A guard also pays a master without a place. */
function claim(player: Player): void {
  const { world, state } = player
  const war = warOf(player)
  const position = placeOf(war, state.role_id)
  const seat = war.seats[position]
  // Asked before the collection, which takes the harvest and with it the periods that this counts.
  const isTaxed = !!seat && taxedPeriods(world, war, seat) > 0
  const { own, tribute } = collect(player)
  // An empty result is refused with a tip that depends on whether the player holds a place. A
  // player without one can still succeed here through a guard's tribute.
  if (own.length + tribute.length === 0) {
    player.refuse(seat ? Tip.nothingGained : Tip.noPlace)
  }
  if (seat) {
    tellPlace(player, position)
  }
  // Tribute from a guard comes before a tax paid to a master: if both apply, the guard is named.
  const tip = tribute.length > 0 ? OF_GUARD : isTaxed ? TO_MASTER : undefined
  const type = tip ? ResAwardType.Divinity : ResAwardType.CommonWin
  const awards = together([...own, ...tribute])
  countMerit(player, awards)
  player.award(type, awards, { params: tip ? [tip] : [] })
  tellOwn(player)
  count(player, 'claims')
}

/** Releases the player's guard, and gives the tribute that the guard has yielded. */
function release(player: Player): void {
  const { world, state } = player
  const war = warOf(player)
  // The guard is 0 when there is none, which finds no player and ends in a refusal.
  const guard = world.players.get(standingOf(war, state.role_id).guard) ?? player.refuse(Tip.unknownRequest)
  // Freeing first puts aside what the guard has yielded for its master, and then cuts the bond.
  // The tribute taken afterwards includes that sum.
  free(world, guard)
  const tribute = takeTribute(world, war, state.role_id)
  if (tribute.length > 0) {
    countMerit(player, tribute)
    player.award(ResAwardType.CommonWin, tribute)
  }
}

function tellAwards(player: Player, type: number, position: number): void {
  const { world, state } = player
  const war = warOf(player)
  const own = placeOf(war, state.role_id)
  if (type === Asked.own) {
    const { master } = standingOf(war, state.role_id)
    // What the player's master would receive, shown beside the player's own harvest; empty without
    // a master.
    const pay_awards = master ? pairs(tributeOf(world, war, master)) : []
    player.push(Tell.placeAwards, { type, pos_id: own, awards: pairs(harvestAt(world, war, own)), pay_awards })
    return
  }
  // A player without a guard has 0 here, which matches no holder.
  const isGuard = (one: number) => war.seats[one]?.role === standingOf(war, state.role_id).guard
  // A single place is shown as asked. The list for all places leaves out empty ones, the player's
  // own and the guard's.
  const positions =
    type === Asked.place ? [position] : allPositions().filter((one) => war.seats[one] && one !== own && !isGuard(one))
  for (const pos_id of positions) {
    player.push(Tell.placeAwards, { type, pos_id, awards: pairs(lootAt(world, war, pos_id)), pay_awards: [] })
  }
}

// ---------------------------------------------------------------- recovery

type Costs = { readonly [time: number]: readonly [code: number, count: number] }

/**
 * Pays for one more recovery of the day. The key says which counter is meant, and the price
 * follows from its value: with 2 used, the price is looked up for 2 and the counter becomes 3. The
 * caller fills up HP or energy after this returns.
 */
function recover(player: Player, times: number, limit: number, costs: Costs): void {
  const used = player.get(DIVINITY, times)
  if (used >= limit) {
    player.refuse(Tip.noMoreRests)
  }
  const cost = recoveryCost(costs, used) ?? player.refuse(Tip.unknownRequest)
  // A price of 0 is a free recovery, without a payment.
  if (cost[1] > 0) {
    player.pay([cost])
  }
  // Counted after the payment, so a refused payment uses up no recovery.
  player.set(DIVINITY, { [times]: used + 1 })
}

function beg(player: Player): void {
  const { world, state } = player
  const { master, beg: next } = standingOf(warOf(player), state.role_id)
  if (!master) {
    player.refuse(Tip.noMaster)
  }
  // The refusal carries the rest of the wait: with the next call allowed at 1090 and the time at
  // 1000, it says "90s".
  if (next > world.now()) {
    player.refuse(Tip.callLater, `${next - world.now()}s`)
  }
  call(player)
  tellOwn(player)
}

/** Two servers fight for the places of the gods, season by season. */
export const divinity = part({
  name: 'divinity',
  isOnlyShown: true,
  commons: { divinity: newWar },
  ranks: {
    [RankEnum.Type.Divinity]: {
      value: (role) => scoreOf(role.world, warOf(role), role.state.role_id),
      servers: neighbours,
    },
  },
  begin(player) {
    player.set(DIVINITY, { [Keys.Left_HP]: FULL, [Keys.Energy]: rules().wakan_limit })
    beginPass(player, warOf(player))
  },
  login(player) {
    // Comes first, so that energy grown during the absence is stored before the messages go out.
    regrow(player)
    tellSeason(player)
    tellOwn(player)
    tellHistory(player)
    // The mark isn't cleared here. The loss is told at each login until the player opens the map
    // or takes another place.
    if (player.state.lostPlace) {
      player.push(Tell.placeLost, { pos_id: player.state.lostPlace })
    }
  },
  day(player) {
    // Resets both counters of recoveries and heals fully. Energy is left alone, as it grows with
    // time.
    player.set(DIVINITY, { [Keys.Energy_Times]: 0, [Keys.Revivie_Times]: 0, [Keys.Left_HP]: FULL })
  },
  second: regrow,
  clock: {
    minute(world) {
      followAll(world)
      eachMinute(world)
    },
    hour: eachHour,
  },
  owes: owedByPass,
  sells(player, { id }) {
    // Offers nothing once the pass is bought, so it can't be delivered twice.
    return id === DIVINITY_ORDER && !isPassBought(player) ? { deliver: () => openPass(player) } : undefined
  },
  requests: {
    [Ask.divinityMap]: showMap,
    [Ask.fightForPlace](player, body) {
      const isWon = fight(player, body)
      if (isWon) {
        // Expelling a holder has no quest of its own in this table, but such a victory still
        // counts among the wins.
        const quest = { [Fight.Occupy]: 'occupied', [Fight.Rob]: 'robs', [Fight.Dominate]: 'dominated' } as const
        const kind = quest[body.type as keyof typeof quest]
        if (kind) {
          count(player, kind)
        }
      }
    },
    [Ask.claimPlaceAwards]: claim,
    [Ask.resistMaster](player, body) {
      if (resist(player, body)) {
        count(player, 'resisted')
      }
    },
    [Ask.leavePlace]: release,
    [Ask.healInDivinity](player) {
      // Checked before the recovery, so that nobody pays for HP that is already full.
      if (player.get(DIVINITY, Keys.Left_HP) >= FULL) {
        player.refuse(Tip.nothingGained)
      }
      recover(player, Keys.Revivie_Times, rules().hp_recover_limit, rules().hp_recover_cost)
      player.set(DIVINITY, { [Keys.Left_HP]: FULL })
    },
    [Ask.recoverDivinityEnergy](player) {
      const { wakan_limit, wakan_recover_limit, wakan_recover_cost } = rules()
      if (player.get(DIVINITY, Keys.Energy) >= wakan_limit) {
        player.refuse(Tip.nothingGained)
      }
      recover(player, Keys.Energy_Times, wakan_recover_limit, wakan_recover_cost)
      // Fills up to the limit, however much was left. Growth then stops until a fight spends
      // energy again.
      player.set(DIVINITY, { [Keys.Energy]: wakan_limit })
    },
    [Ask.begMaster]: beg,
    [Ask.placeAwards]: (player, { type, pos_id = 0 }) => tellAwards(player, type, pos_id),
    [Ask.rescueServantOfPlace](player, body) {
      if (rescue(player, body)) {
        count(player, 'helped')
      }
    },
    [Ask.divinityLog]: (player) => player.push(Tell.divinityLog, { logs: warOf(player).logs }),
    [Ask.claimDivinityPass]: claimOrder,
    [Ask.claimDivinityQuest]: (player, { id }) => claimQuest(player, id),
  },
  texts: {
    /** "divinity next": ends the season, or begins the next one */
    divinity(player, [word]) {
      if (word !== 'next') {
        player.refuse(Tip.unknownRequest)
      }
      skip(player.world, homeOfPlayer(player))
    },
  },
})
