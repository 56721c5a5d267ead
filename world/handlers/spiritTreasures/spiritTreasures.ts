/*
 * Runs a grove of treasures for each server, which players and roles of the cast hold while they
 * grow. A player's request looks a treasure up by uid, goes through its checks, changes the grove,
 * and then tells the player's own treasures, the open lists of others on the server, or both. A
 * refusal ends the request on the spot, so the checks stand before the costs and changes. Once a
 * minute the cast harvests, takes free treasures and attacks those of players, under the same
 * grove rules but by chance.
 */
import { Ask, Tell } from '../../../proto'
import { MINUTE } from '../../../src/app/spans'
import { TreasureVal } from '../../../src/social/spirit_treasures/TreasureVal'
import { willingCast } from '../../cast/cast'
import { isOfCast } from '../../cast/people'
import { cfg } from '../../config'
import { isShownLast, tellLineUp } from '../../lineUps'
import { isOpen } from '../../openings'
import { type Player, type Reward, Tip } from '../../Player'
import { part } from '../../part'
import { TreasureTip } from '../../tables/social/treasures'
import { uiidOf } from '../../views'
import type { World } from '../../World'
import { dropCopy } from '../formations'
import { opened } from '../items'
import { tire } from '../servants/stamina'
import { challenge, holderOf, strike, tellRecords, toAvenge } from './fights'
import {
  groveOf,
  type HeldTreasure,
  hasFree,
  hasLike,
  heldBy,
  hold,
  isGrown,
  kindOf,
  release,
  takerOf,
  tellList,
  tellOwn,
  treasuresOf,
} from './grove'
import { showTreasures } from './show'

const { List, Fight, Harvest, haste, teams } = TreasureVal
/** chances within a minute: that the cast takes a free treasure, and that it attacks a player's treasure */
const [TAKES, ROBS] = [0.15, 0.004]
/** attacks on a player's treasures in a day */
const MOST_STRIKES = 3

/** players that have the list open */
const watching = new WeakSet<Player>()

const groveOfPlayer = ({ world, state }: Player) => groveOf(world, state.nid)
/**
 * The count belongs to the kind, not to a single treasure, and harvest is what raises it here.
 * With a day_time of 3, a count of 2 still passes and 3 is used up.
 */
const usedUp = ({ state }: Player, { id }: HeldTreasure): boolean =>
  (state.treasures.used[id] ?? 0) >= kindOf({ id }).day_time

/**
 * A player's list can be out of date, so a uid that is no longer in the grove is an expected case
 * and gets a tip.
 */
function find(player: Player, uid: string): HeldTreasure {
  return groveOfPlayer(player).list.find((one) => one.uid === uid) ?? player.refuse(TreasureTip.gone)
}

/**
 * Leaving and harvesting go through here. Another holder's treasure gets the same tip as a
 * vanished one, which fits a player whose treasure has just been robbed.
 */
function findOwn(player: Player, uid: string): HeldTreasure {
  const one = find(player, uid)
  return one.holder === player.state.role_id ? one : player.refuse(TreasureTip.gone)
}

/** Sends the treasures to the players that have the list open. */
function show(world: World, nid: number): void {
  // Lists are per server, so players elsewhere are skipped, as are those offline or with the list
  // closed.
  for (const player of world.players.values()) {
    if (player.isOnline && player.state.nid === nid && watching.has(player)) {
      tellList(player)
    }
  }
}

/** Checks whether the player can take a treasure with this line-up, and takes the stamina for it. */
function prepare(player: Player, one: HeldTreasure, team: number): void {
  const grove = groveOfPlayer(player)
  // A team guards one treasure at a time. It must also be one of the known teams and have a copied
  // line-up, which occupying doesn't create by itself.
  const isBusy = heldBy(grove, player).some((own) => own.team === team)
  if (!(teams as readonly number[]).includes(team) || isBusy || !player.state.copies[team]) {
    player.refuse(Tip.unknownRequest)
  }
  const { name } = kindOf(one)
  if (hasLike(grove, player, one)) {
    player.refuse(TreasureTip.hasLike, name)
  }
  if (usedUp(player, one)) {
    player.refuse(TreasureTip.usedUp, name)
  }
  // Stays behind all the checks above, so that a refusal by them doesn't cost stamina.
  tire(player)
}

function occupy(player: Player, uid: string, team: number): void {
  const one = find(player, uid)
  if (one.holder) {
    player.refuse(TreasureTip.taken)
  }
  // Must come before hold: afterwards the treasure itself would make the team busy.
  prepare(player, one, team)
  hold(one, player, team, player.world.now())
  tellOwn(player)
  show(player.world, player.state.nid)
}

function rob(player: Player, uid: string, team: number, type: number): void {
  const { world, state } = player
  const one = find(player, uid)
  const holder = holderOf(world, one)
  // The player must fight the guards last shown to them. If the treasure changed hands in between,
  // its new holder doesn't match and the robbery is refused before stamina is taken. A free
  // treasure has no holder and fails here too.
  const isChosen = holder && isShownLast(player, holder, 'treasure', one.team)
  if (!isChosen || holder === player || isGrown(world, one)) {
    player.refuse(TreasureTip.gone)
  }
  // Revenge needs one of the player's own records to lead to this very treasure; a plain robbery
  // doesn't look at the result.
  const isWronged = state.treasures.records.some((record) => toAvenge(player, record) === one)
  if (type === Fight.revenge && !isWronged) {
    player.refuse(TreasureTip.gone)
  }
  prepare(player, one, team)
  // The type comes from the request, so anything other than revenge is treated as a robbery.
  challenge(player, one, holder, team, type === Fight.revenge ? type : Fight.robbery)
  show(world, state.nid)
}

function letGo(player: Player, one: HeldTreasure): void {
  // Frees the team: with its copy gone, a new line-up has to be saved before the team can guard
  // again.
  dropCopy(player, one.team)
  release(groveOfPlayer(player), one)
  tellOwn(player)
  show(player.world, player.state.nid)
}

function harvest(player: Player, uid: string, type: number): void {
  const { world, state } = player
  const one = findOwn(player, uid)
  const { name, receive, reward_1, reward_2, reward_3 } = kindOf(one)
  // The time left in begun minutes, which is also the price in haste. With 61 seconds left it is
  // 2, with 60 it is 1, and a treasure that was ready long ago gives 0 instead of a negative
  // number.
  const minutes = Math.max(0, Math.ceil((one.since + receive - world.now()) / MINUTE))
  if (usedUp(player, one)) {
    player.refuse(TreasureTip.usedUp, name)
  }
  if (minutes > 0) {
    // Haste is spent just for a request that asks for an early harvest. One that took the treasure
    // for grown, perhaps by a clock running ahead, is refused and pays nothing.
    if (type !== Harvest.early) {
      player.refuse(TreasureTip.growing)
    }
    player.pay([[haste, minutes]])
  }
  state.treasures.used[one.id] = (state.treasures.used[one.id] ?? 0) + 1
  const gift: Reward = [cfg.get('Friend').get('Friend').gift_award_id, reward_3]
  // The drops of reward_2 are opened into their contents first, so that all the rewards go out in
  // a single award.
  player.award(0, [reward_1, ...reward_2.flatMap((drop) => opened(player, drop, 1, undefined)), gift])
  letGo(player, one)
}

// ---------------------------------------------------------------- the cast

/** Lets the cast harvest grown treasures and take free ones; tells whether something has changed. */
function letCastHarvest(world: World, nid: number): boolean {
  // Players' grown treasures are left alone and wait for their holder. The grown ones are gathered
  // before the first release, so changes to the grove's list can't disturb the loop.
  const grove = groveOf(world, nid)
  const isOfPeople = (one: HeldTreasure) => {
    const holder = holderOf(world, one)
    return !!holder && isOfCast(holder)
  }
  const grown = grove.list.filter((one) => isOfPeople(one) && isGrown(world, one))
  for (const one of grown) {
    release(grove, one)
  }
  const free = grove.list.find((one) => one.holder === 0 && hasFree(grove, one))
  // At most one treasure is taken per call. The chance is drawn once a free one has been found: at
  // 0.15 a minute, that is about one in seven minutes, if a taker can be found.
  const taker = free && world.random() < TAKES && takerOf(world, willingCast(world, nid, 'fierce'), grove, free)
  if (taker) {
    hold(free, taker, teams[0], world.now())
  }
  return grown.length > 0 || !!taker
}

/** Lets the cast attack players' treasures; tells whether something has changed. */
function letCastAttack(world: World, nid: number): boolean {
  const grove = groveOf(world, nid)
  let hasChanged = false
  for (const one of grove.list) {
    const owner = holderOf(world, one)
    // The limit counts attacks on the owner, not on one treasure: with 3 already suffered today,
    // all of the owner's treasures are left in peace.
    const isSafe = !owner || isOfCast(owner) || isGrown(world, one) || owner.state.treasures.struck >= MOST_STRIKES
    // Drawn separately for each treasure that can be attacked. At 0.004 a minute, one treasure
    // faces about 0.24 attacks in an hour.
    const thief = !isSafe && world.random() < ROBS && takerOf(world, willingCast(world, nid, 'fierce'), grove, one)
    if (owner && thief) {
      strike(thief, one, owner, teams[0])
      // Set whoever wins, so the lists are also sent again after a failed attack.
      hasChanged = true
    }
  }
  return hasChanged
}

function letCastAct(world: World): void {
  for (const { id: nid } of world.servers) {
    // treasures of other servers aren't needed yet
    if (treasuresOf(world, nid).end > 0) {
      // Both calls are made before the results are looked at. Joined with ||, a harvest would skip
      // the attacks of that minute.
      const changes = [letCastHarvest(world, nid), letCastAttack(world, nid)]
      if (changes.includes(true)) {
        show(world, nid)
      }
    }
  }
}

/** Treasures that grow for their holder, who must defend them. */
export const spiritTreasures = part({
  name: 'spiritTreasures',
  isOnlyShown: true,
  commons: { spiritTreasures: () => ({ end: 0, last: 0, list: [] }) },
  begin(player) {
    player.state.treasures = { used: {}, records: [], struck: 0 }
  },
  day(player) {
    // Records outlive the day; the harvest counts and the number of suffered attacks start again.
    Object.assign(player.state.treasures, { used: {}, struck: 0 })
    tellOwn(player)
  },
  login(player) {
    // A new session begins with the list closed, so a mark left over from the last one must go.
    watching.delete(player)
    tellOwn(player)
  },
  clock: { minute: letCastAct },
  texts: { lingbao_show: showTreasures },
  requests: {
    [Ask.spiritTreasures](player, { type }) {
      // Closing is handled before the check for openness and gets no answer.
      if (type === List.closed) {
        watching.delete(player)
        return
      }
      if (!isOpen(player, `${uiidOf('FriendMainWin')}#2`)) {
        player.refuse(Tip.notOpen)
      }
      // Another type still gets both answers below, but no later updates.
      if (type === List.open) {
        watching.add(player)
      }
      tellList(player)
      tellOwn(player)
    },
    [Ask.occupySpiritTreasure]: (player, { uiq_id, formation_id }) => occupy(player, uiq_id, formation_id),
    [Ask.spiritTreasureTeam](player, { uiq_id }) {
      const one = find(player, uiq_id)
      const holder = holderOf(player.world, one) ?? player.refuse(TreasureTip.gone)
      // Shows the guards under the same key and team that rob later hands to isShownLast.
      player.push(Tell.spiritTreasureTeam, { formation: tellLineUp(player, holder, 'treasure', one.team) })
    },
    [Ask.leaveSpiritTreasure]: (player, { uiq_id }) => letGo(player, findOwn(player, uiq_id)),
    [Ask.robSpiritTreasure]: (player, { uiq_id, formation_id, fight_type }) =>
      rob(player, uiq_id, formation_id, fight_type),
    [Ask.harvestSpiritTreasure]: (player, { uiq_id, type }) => harvest(player, uiq_id, type),
    [Ask.spiritTreasureRecords]: tellRecords,
  },
})
