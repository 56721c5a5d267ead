/*
 * Ties the realms to the game: it answers the players' requests, runs the regular work and gives
 * the rankings their values. Requests first fetch the player's soldier, which refuses between
 * seasons and, for most actions, without a guild; then they change the soldier and copy its state
 * to the player with keep. The war is shared by all who fight in it, while energy and the daily
 * counts belong to the player. Each second the soldier is matched with its guild and due takeovers
 * end, so other code needn't report a change of guild.
 */
import { Ask, Tell } from '../../../../proto'
import { RealmsEnum, Refused, SCORE } from '../../../../src/mapwar/realms/RealmsVar'
import { recoveryCost, revivalCost } from '../../../../src/mapwar/realms/rules'
import { RankEnum } from '../../../../src/ranks/RankEnum'
import { neighbours } from '../../../neighbours'
import { type Player, Tip } from '../../../Player'
import { part } from '../../../part'
import { GuildTip } from '../../../tables/guild'
import { RealmsTip } from '../../../tables/mapwar/realms'
import { guildOf } from '../../guild/records'
import { placeCastInRealms } from './cast'
import { attack, isRested, setEnergy } from './fights'
import { gather, score, scoreOf, takeStock } from './income'
import { checkEntry, keep, moveTo, settleDue, takePart } from './moves'
import { eachHourOfAll, followAll, markHigh, rankRealms, skip } from './seasons'
import { homeOfRole, leaveMap, showGuild, tellBuilding, tellGuilds, tellPeople, tellSeason, watch } from './telling'
import { allPositions, isOpen, Keys, newRealms, REALMS, realmsOf, rowAt, rules, type Soldier, soldierOf } from './war'

const { MoveInType: Move } = RealmsEnum

/** The player's soldier, also without a guild, since its income can still be collected; refuses between seasons. */
function gathererHere(player: Player): Soldier {
  const war = realmsOf(player)
  if (!isOpen(player.world, war)) {
    player.refuse(RealmsTip.closed)
  }
  return soldierOf(war, player) ?? player.refuse(RealmsTip.closed)
}

/** The player's soldier; refuses without a guild. */
function soldierHere(player: Player): Soldier {
  const soldier = gathererHere(player)
  return soldier.guild ? soldier : player.refuse(GuildTip.gone)
}

function showMap(player: Player): void {
  // Cast and player take their places before anything is told, so the guilds and buildings sent
  // below already include them.
  placeCastInRealms(player.world, homeOfRole(player))
  takePart(player)
  watch(player)
  tellGuilds(player)
  for (const position of allPositions()) {
    tellBuilding(player, position)
  }
}

function enter(player: Player, position: number): void {
  const soldier = soldierHere(player)
  if (!rowAt(position)) {
    player.refuse(Tip.unknownRequest)
  }
  if (soldier.hp <= 0) {
    player.refuse(RealmsTip.noHp)
  }
  const result = checkEntry(player.world, realmsOf(player), soldier, position)
  if (result !== Move.CanMoveIn) {
    // The result is subtracted: a result of 2 gives the tip two below Refused.moveIn.
    player.refuse(Refused.moveIn - result)
  }
  moveTo(player, position)
}

function claim(player: Player): void {
  const soldier = gathererHere(player)
  // Brings the stock up to the last complete period; without this, only income counted by earlier
  // moves would be paid.
  gather(player.world, realmsOf(player), soldier)
  const things = takeStock(soldier)
  if (things.length === 0) {
    player.refuse(RealmsTip.nothing)
  }
  // Must follow takeStock, as the time sent to the client depends on whether stock still waits.
  keep(player)
  player.award(0, things)
}

function refresh(player: Player): void {
  const used = player.get(REALMS, Keys.Energy_Times)
  // Counts the uses before this one, so a limit of 3 allows three a day; the price also depends on
  // this number.
  if (isRested(player) || used >= rules().wakan_recover_limit) {
    player.refuse(RealmsTip.enough)
  }
  player.pay([recoveryCost(rules(), used)])
  player.set(REALMS, { [Keys.Energy_Times]: used + 1 })
  setEnergy(player, rules().wakan_limit)
}

/** Revives the player's soldier; the rest of the waiting time has a price. */
function revive(player: Player): void {
  const soldier = soldierHere(player)
  const { hp_limit, resurgence_limit } = rules()
  if (soldier.fell === 0) {
    player.refuse(RealmsTip.lives)
  }
  // With a fall at 1000, a limit of 600 and the present at 1300, 300 seconds are left to pay for.
  // From 1600 on the revival is free and isn't counted.
  const wait = soldier.fell + resurgence_limit - player.world.now()
  if (wait > 0) {
    player.pay([revivalCost(rules(), wait)])
    player.set(REALMS, { [Keys.Revivie_Times]: player.get(REALMS, Keys.Revivie_Times) + 1 })
  }
  Object.assign(soldier, { hp: hp_limit, fell: 0 })
  keep(player)
}

/** Guilds of two servers fight for the realms, season by season. */
export const realms = part({
  name: 'realms',
  isOnlyShown: true,
  commons: { realms: newRealms },
  gives: {
    // Points given as a thing go to the soldier and its guild; a player without a soldier gets
    // none.
    [SCORE](player, _, count) {
      const soldier = soldierOf(realmsOf(player), player)
      if (soldier) {
        score(realmsOf(player), soldier, count)
      }
    },
  },
  ranks: {
    [RankEnum.Type.RealmsMine]: {
      value: (role) => scoreOf(role.world, realmsOf(role), soldierOf(realmsOf(role), role)),
      servers: neighbours,
    },
    [RankEnum.Type.GuildRealms]: (player) => rankRealms(player.world, homeOfRole(player), player.state.guild),
  },
  begin(player) {
    player.set(REALMS, { [Keys.Energy]: rules().wakan_limit, [Keys.Left_HP]: rules().hp_limit })
  },
  login(player) {
    // A new login watches no map until the client asks for it again.
    leaveMap(player)
    tellSeason(player)
    tellGuilds(player)
  },
  day(player) {
    player.set(REALMS, { [Keys.Energy_Times]: 0, [Keys.Revivie_Times]: 0 })
  },
  second(player) {
    // Comes first, so that a soldier who changed guild is counted for the right one when takeovers
    // end.
    takePart(player)
    settleDue(player.world, homeOfRole(player))
  },
  clock: { minute: followAll, hour: eachHourOfAll, day: markHigh },
  // Shows a changed guild to those who have the map open.
  did(player, { id }) {
    const guild = id === Ask.changeGuild ? guildOf(player) : undefined
    if (guild) {
      showGuild(player.world, homeOfRole(player), guild)
    }
  },
  requests: {
    [Ask.enterRealm]: (player, { pos_id }) => enter(player, pos_id),
    [Ask.fightInRealm](player, { target_id }) {
      // Called only for its refusals: the season must be open and the player in a guild.
      soldierHere(player)
      attack(player, target_id)
    },
    [Ask.leaveRealm](player) {
      const { guild } = soldierHere(player)
      // Leaving a building means going back to the guild's home.
      moveTo(player, realmsOf(player).homes[guild] ?? 0)
    },
    [Ask.claimRealmAwards]: claim,
    [Ask.realmsMap]: showMap,
    [Ask.realmPeople]: (player, { pos_id }) => tellPeople(player, pos_id),
    [Ask.recoverRealmsEnergy]: refresh,
    [Ask.realmsLog](player) {
      // Sends one message for each entry, in the order of the log.
      for (const log of realmsOf(player).logs) {
        player.push(Tell.realmsLog, log)
      }
    },
    [Ask.reviveInRealms]: revive,
    // Type 1 starts watching, and other values stop it.
    [Ask.watchRealms]: (player, { type }) => (type === 1 ? watch(player) : leaveMap(player)),
  },
  texts: {
    /** "realms next": ends the season, or begins the next one */
    realms(player, [word]) {
      if (word !== 'next') {
        player.refuse(Tip.unknownRequest)
      }
      skip(player.world, homeOfRole(player))
    },
  },
})
