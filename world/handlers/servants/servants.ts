/*
 * Connects the requests and clock events of the servants feature with the code that answers them.
 * Fights, tribute and stamina are handled by neighbouring modules, while candidates, training and
 * calls to the guild are handled here. The bonds of a player hold the servants, the candidates
 * shown, the losses and the logs; counters and times, such as the stamina and the day's trainings,
 * are in the `FRIENDS` module. Requests check their conditions first and change state afterwards,
 * so a refusal leaves these records as they were.
 */
import { Ask, Tell } from '../../../proto'
import { FriendVal } from '../../../src/social/friends/FriendVal'
import { castOf, updatedCast } from '../../cast/cast'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { tellLineUp } from '../../lineUps'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { FriendTip } from '../../tables/social/friends'
import { guildIdOf } from '../chatLines'
import { roleBy } from '../friends/records'
import { hunt, release, rescue, revolt } from './fights'
import { ask, hour, minute, settleCast } from './life'
import { bondsOf, idOf, isRelated, masterOf, type Servant, servantOf, takesPart, tellServants } from './records'
import { buyStamina, FRIENDS, friendRules } from './stamina'
import { collect, countTribute } from './tribute'

const { trainNum: TRAINED, stamina: STAMINA, staminaTime: SINCE, helpTime: CALLED } = FriendVal.Keys
/** number of candidates, and how many of them are stronger than the player */
const [MOST, STRONGER] = [8, 3]
/**
 * Tolerance for waiting times, so that a client whose clock runs slightly ahead isn't refused.
 * With a wait of 3600, a request is accepted from 3598 on.
 */
const SLACK = 2
/**
 * Number of trainings kept in a player's list; older ones drop out.
 */
const LONGEST = 10

// ---------------------------------------------------------------- candidates

function chooseCandidates(player: Player): Player[] {
  const { world, state } = player
  const cast = castOf(world, state.nid)
  // a player who has just opened this feature finds roles of the cast with servants
  settleCast(cast.filter(takesPart).length < MOST ? updatedCast(world, state.nid) : cast)
  const others = [...world.players.values()].filter((one) => one.facts.nid === state.nid)
  // A free role stands for itself in the last comparison, so this leaves out the player as well as
  // roles whose overlord is the player.
  const able = others.filter((one) => takesPart(one) && !isRelated(player, one) && (masterOf(one) ?? one) !== player)
  const powerOf = (one: Player) => Number(faceOf(one).power)
  const own = powerOf(player)
  // Each role draws its random number once, before the sort. Drawing inside the comparison would
  // give contradictory answers about the same pair.
  const mixed = able.map((one) => ({ one, at: world.random() })).sort((a, b) => a.at - b.at)
  const roles = mixed.map(({ one }) => one)
  const weaker = roles.filter((one) => powerOf(one) <= own)
  const stronger = roles.filter((one) => powerOf(one) > own)
  // Stronger roles also fill the places that weaker ones can't. With 20 weaker roles there are 3
  // stronger and 5 weaker; with 2 weaker ones up to 6 stronger follow. If just one is stronger, 7
  // weaker ones are taken.
  const few = stronger.slice(0, Math.max(STRONGER, MOST - weaker.length))
  return [...weaker.slice(0, MOST - few.length), ...few]
}

function tellCandidates(player: Player, wantsOthers: boolean): void {
  const bonds = bondsOf(player)
  const now = player.world.now()
  // The waiting time applies to a wish for other candidates, not to opening the list again.
  if (wantsOthers && now < bonds.shownAt + friendRules().catch_cd - SLACK) {
    player.refuse(FriendTip.tooSoon)
  }
  // The list is stored as ids, so roles that have left the world or become related to the player
  // since then drop out. New ones are chosen once nobody is left.
  let shown = bonds.shown.flatMap((id) => player.world.players.get(id) ?? []).filter((one) => !isRelated(player, one))
  if (wantsOthers || shown.length === 0) {
    shown = chooseCandidates(player)
    bonds.shown = shown.map(idOf)
    // A list that was refilled because it was empty doesn't start the waiting time.
    bonds.shownAt = wantsOthers ? now : bonds.shownAt
  }
  player.push(Tell.servantCandidates, {
    role_info: shown.map((one) => ({ ...faceOf(one), is_master: Number(!!masterOf(one)) })),
  })
}

function tellLost(player: Player): void {
  const { players } = player.world
  // Shows the list in reverse, from a copy, because `reverse` would turn the stored one around. A
  // record is left out if the servant or the holder is no longer in the world.
  player.push(Tell.lostServants, {
    list: [...bondsOf(player).lost].reverse().flatMap(({ id, by, time }) => {
      const [servant, holder] = [players.get(id), players.get(by)]
      return servant && holder ? { id, time, info: faceOf(holder), name: servant.state.name } : []
    }),
  })
}

// ---------------------------------------------------------------- training

function train(player: Player, id: number, kind: number): void {
  const { num_train, time_train, reward_train } = friendRules()
  const servant: Servant = servantOf(player, id) ?? player.refuse(FriendTip.free)
  const now = player.world.now()
  const isKnown = cfg.get('Friend').get('Train').has(kind)
  // The waiting time belongs to the servant, while the count below is shared by all servants of
  // the player and starts again each day.
  if (!isKnown || now < servant.trained + time_train) {
    player.refuse(Tip.unknownRequest)
  }
  const count = player.get(FRIENDS, TRAINED)
  if (count >= num_train) {
    player.refuse(Tip.soldOut)
  }
  servant.trained = now
  player.set(FRIENDS, { [TRAINED]: count + 1 })
  const bonds = bondsOf(player)
  // The newest training comes first. The name is stored as text, so the entry doesn't need the
  // servant later.
  bonds.trainings = [{ key: kind, value: roleBy(player, id).state.name }, ...bonds.trainings].slice(0, LONGEST)
  player.push(Tell.servantTrainings, { list: bonds.trainings })
  // Codes and amounts are paired by position, and a missing amount means 1: codes A and B with the
  // amounts [5] give 5 of A and 1 of B.
  const { drop_list_c = [], drop_num = [] } = cfg.get('Prop').get('Drop').get(reward_train) ?? {}
  player.award(
    0,
    drop_list_c.map((code, at) => [code, drop_num[at] ?? 1]),
  )
}

function callGuild(player: Player): void {
  const now = player.world.now()
  if (!guildIdOf(player)) {
    player.refuse(FriendTip.noGuild)
  }
  if (!masterOf(player)) {
    player.refuse(FriendTip.noOverlord)
  }
  if (now < player.get(FRIENDS, CALLED) + friendRules().help_cd - SLACK) {
    player.refuse(FriendTip.tooSoon)
  }
  player.set(FRIENDS, { [CALLED]: now })
  ask(player)
}

/** Players catch each other as servants, who pay tribute and can free themselves. */
export const servants = part({
  name: 'servants',
  isOnlyShown: true,
  begin(player) {
    player.set(FRIENDS, { [STAMINA]: friendRules().ability_limit, [SINCE]: player.world.now() })
  },
  day: (player) => player.set(FRIENDS, { [TRAINED]: 0 }),
  // The tribute of the absence is counted before the servants are told, so that the client sees
  // the present amounts.
  login(player) {
    const { log, trainings } = bondsOf(player)
    countTribute(player)
    tellServants(player)
    player.push(Tell.servantLogs, { list: log })
    player.push(Tell.servantTrainings, { list: trainings })
  },
  clock: { minute, hour },
  requests: {
    [Ask.servantCandidates]: (player, { is_refresh }) => tellCandidates(player, is_refresh === 1),
    [Ask.endServantFight]: (player, { target_uid, verify_data }) => hunt(player, target_uid, verify_data),
    [Ask.servants]: tellServants,
    [Ask.freeServant]: (player, { target_uid }) => release(player, target_uid),
    [Ask.revolt]: (player, { verify_data }) => revolt(player, verify_data),
    [Ask.lostServants]: tellLost,
    [Ask.servantsTeam]: (player, { target_uid }) =>
      player.push(Tell.servantsTeam, { formation: tellLineUp(player, roleBy(player, target_uid), 'overlord') }),
    [Ask.buyServantFights]: (player, { num }) => buyStamina(player, num),
    [Ask.collectTribute]: (player, { one_keys, target_uid }) =>
      collect(player, one_keys ? undefined : (target_uid ?? 0)),
    [Ask.trainServant]: (player, { target_uid, type }) => train(player, target_uid, type),
    [Ask.rescueFriend]: (player, { target_uid, verify_data }) => rescue(player, target_uid, verify_data),
    [Ask.callGuildForHelp]: callGuild,
  },
})
