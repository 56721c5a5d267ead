// The war of guilds on the hexagon map: its stages and the requests of players.

import { Ask, Tell } from '../../../proto'
import { DAY, MINUTE } from '../../../src/app/spans'
import { TdhwBuildTeamType, TdhwMathStage, TdhwTeamState } from '../../../src/mapwar/ziroduv/state'
import { ownTeam } from '../../lineUps'
import { hostOf } from '../../neighbours'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { BEGINS, config, PAUSE } from '../../tables/ziroduv/config'
import { ZiroDuvTip } from '../../tables/ziroduv/tips'
import { endOfStep, type Step, stepAfter, stepOf } from '../../tournament'
import type { World } from '../../World'
import { guildsOf } from '../guild/castGuilds'
import { guildOf, isFull, join, rolesOf, tellData } from '../guild/records'
import { ContestOfTheDay } from '../pvp/contests'
import { forgetNames, forgetTeam } from './faces'
import { attack, isWonBy, spared } from './fights'
import { goOn, goOnMinutes } from './going'
import { ground } from './ground'
import * as looking from './looking'
import { comeHome, keptFrom, march, speedUp, stopOn } from './moves'
import { endSeason, seasonOf, tellGuildRanks, tellPeopleRanks } from './seasons'
import * as guilds from './signUp'
import { marchTold, tellArrival, tellBuilding, tellOwn, tellScene } from './telling'
import {
  isFighting,
  isOnMap,
  keptWar,
  lookOn,
  newWar,
  refugeOf,
  rules,
  type Scene,
  sceneOf,
  type Team,
  teamsOf,
  type War,
} from './war'

const { Unkown, BaoMing, EndBaoMing, BattleBef, SafeBattle, HunBattle, EndMath } = TdhwMathStage
const { Buzhen, Revive, XingJun, Battle, View, Defend } = TdhwTeamState
const { Attack, Defend: Defence } = TdhwBuildTeamType
/** request with which a member signs in at the guild */
const SIGN_IN = Ask.signInAtGuild
const MAP = 1

/** The stages of a day, from half past midnight to half an hour before midnight. */
const STEPS: readonly Step[] = [
  { stage: Unkown, seconds: BEGINS },
  { stage: BaoMing, seconds: config.apply_continue_time },
  { stage: EndBaoMing, seconds: PAUSE },
  { stage: BattleBef, seconds: config.ready_time },
  { stage: SafeBattle, seconds: config.safe_time - config.ready_time },
  { stage: HunBattle, seconds: config.fight_time },
  { stage: EndMath, seconds: 30 * MINUTE },
]

/**
 * Ties the table of steps to this war. The hooks `end` and `enter` get a world and a home, which
 * `sceneOf` turns into the scene that the stage functions below work on.
 */
const contest = new ContestOfTheDay<War>({
  page: 'ZiroDuvSearonWin',
  steps: STEPS,
  kept: keptWar,
  fresh: newWar,
  end: (world, home) => endBattle(sceneOf(world, home)),
  enter: (world, home) => enter(sceneOf(world, home)),
  tell: announce,
  join: takePart,
})

const { sceneFor } = looking
/**
 * A negative step lies before the first entry of STEPS, so it counts as Unkown and the contest
 * isn't asked for a step that doesn't exist.
 */
const stageOf = (war: War): number => (war.step < 0 ? Unkown : contest.stepIn(war).stage)

/** Returns the stage of the war at a time. */
const stageAt =
  (war: War) =>
  (time: number): number =>
    STEPS[stepAfter(STEPS, time - war.began)]?.stage ?? Unkown

// ---------------------------------------------------------------- stages

function enter(scene: Scene): void {
  const { world, home, war } = scene
  switch (stageOf(war)) {
    case Unkown:
      forgetReports(world, home)
      break
    case BaoMing:
      guilds.signWilling(scene)
      break
    case EndBaoMing:
      // Signs the willing guilds a second time, because a guild may have gathered enough sign-ins
      // since BaoMing began. It must stay ahead of `settleHomes`, or such a guild would still be
      // unsigned when the homes are settled.
      guilds.signWilling(scene)
      guilds.settleHomes(scene)
      break
    case BattleBef:
      forgetNames(world)
      guilds.musterAll(scene)
      break
    case SafeBattle:
      // Sets the minute from which the battle is run to the planned end of BattleBef, not to the
      // present time. If the stage is entered late, the minutes in between still count as not yet
      // run. An end at second 72,030, for example, gives minute 1200.
      war.minute = Math.floor((war.began + endOfStep(STEPS, stepOf(STEPS, BattleBef))) / MINUTE)
      break
    case EndMath:
      // also runs the minutes that no player has seen
      goOnMinutes(scene, stageAt(war))
      // Must follow `goOnMinutes`, so that the season is closed with the results of the last
      // minutes.
      endBattle(scene)
      break
  }
}

/** Removes the reports of the last season. */
function forgetReports(world: World, home: number): void {
  const reports = world.common('ziroduvReports', home)
  // `Object.keys` gives the role ids as strings, so they are turned back into numbers. The record
  // is emptied in place and not replaced, since `world.common` hands it out to others too.
  for (const role of Object.keys(reports)) {
    delete reports[Number(role)]
  }
}

function endBattle(scene: Scene): void {
  // BattleBef is step 3, counted from 0. A war that stops at steps 0 to 2 has had no battle, so no
  // season is ended for it.
  if (scene.war.step >= stepOf(STEPS, BattleBef)) {
    endSeason(scene)
  }
}

function tellSeason(player: Player, war: War): void {
  const { world, state } = player
  const { guild = 0 } = state
  const home = hostOf(world, state.nid)
  const own = guildOf(player)
  // A player without a guild has guild 0 here and gets 0 for the sign-ins. `signed` has no entry
  // for a guild that hasn't signed up, which is sent as 0. The remaining time is kept from going
  // below 0 when the war's end has passed but its step hasn't moved yet.
  player.push(Tell.ziroDuvSeason, {
    stage: stageOf(war),
    season: seasonOf(war),
    time: Math.max(0, contest.endOf(war) - world.now()),
    start_time: war.until - DAY,
    sign_num: own ? guilds.signInsOf(world, home, own) : 0,
    apply_time: war.signed[guild] ?? 0,
    auto: guilds.signsUpAlone(world, home, guild),
  })
}

function tellStage(player: Player, war: War): void {
  if (isOnMap(stageOf(war))) {
    // the player may have joined a guild that is already fighting
    guilds.muster(sceneFor(player), player)
  }
  // Comes after the muster above, so that a team made just now is already part of what the player
  // is told.
  tellOwn(player, war)
  tellSeason(player, war)
}

/** Sends the state with the guild's present power, since only strong guilds can take part. */
function tellWithGuild(player: Player): void {
  const guild = guildOf(player)
  if (guild) {
    ownTeam(player)
    tellData(player, guild)
  }
  tellStage(player, contest.of(player))
}

/** Sends a new stage, but not one that the world makes up for after a pause. */
function announce(player: Player, war: War): void {
  // A step begins where the one before it ends, and step 0 begins with the war itself. For step 3
  // that is `began` plus the lengths of steps 0, 1 and 2.
  const begun = war.began + (war.step > 0 ? endOfStep(STEPS, war.step - 1) : 0)
  // A stage reached 119 seconds after its planned start is still announced, one reached after 120
  // seconds is not. Without this limit, a world that catches up on several stages would send each
  // of them.
  if (player.world.now() < begun + 2 * MINUTE) {
    tellStage(player, war)
  }
}

function tellClock(player: Player, war: War): void {
  // The same remaining time as in `tellSeason`, in a smaller message that goes to the watchers
  // every minute.
  const time = Math.max(0, contest.endOf(war) - player.world.now())
  player.push(Tell.ziroDuvClock, {
    stage: stageOf(war),
    time,
    apply_time: war.signed[player.state.guild ?? 0] ?? 0,
    map_id: MAP,
  })
}

/** For developers: lets the player take part, with a guild if the player has none. */
function takePart(player: Player, war: War): void {
  const { world, state } = player
  // Prefers the player's own guild, then the first one on the player's server that has room. If
  // there is none, nobody is joined and `admit` below gets a player without a guild.
  const open = guildOf(player) ?? guildsOf(world, state.nid).find((one) => !isFull(one))
  if (open && !guildOf(player)) {
    join(player, open)
  }
  guilds.admit(sceneFor(player), player, stageOf(war))
}

/** minutes of the battle that developers skip, and fights that they have had in this time */
const [SKIPPED, SPARRED] = [15, 4] as const

/** "4": goes to that stage. A battle has already run for some minutes. */
function goTo(player: Player, words: readonly string[]): void {
  contest.goTo(player, words)
  // Read after `contest.goTo`, so that the scene holds the war at its new step.
  const scene = sceneFor(player)
  const stage = stageOf(scene.war)
  if (isFighting(stage)) {
    // Puts the battle 15 minutes behind the clock, which the next call makes up for at once: at
    // minute 1200 it goes on from 1185. The stage is given as a constant, because `stageAt` could
    // place these earlier minutes in a stage before the chosen one.
    scene.war.minute = Math.floor(player.world.now() / MINUTE) - SKIPPED
    goOnMinutes(scene, () => stage)
    addFights(scene, player.state.role_id)
  }
}

/** Gives a developer some fights, which only change the number of victories. */
function addFights(scene: Scene, role: number): void {
  const { war, world } = scene
  const rivals = teamsOf(war).filter(([, { guild }]) => guild !== war.teams[role]?.guild)
  // A player without a team gets no fights: the filter above would then let every team through,
  // but the slice is empty.
  for (const [at, [rival, team]] of rivals.slice(0, war.teams[role] ? SPARRED : 0).entries()) {
    // The player attacks in fights 0 and 2 and defends in fights 1 and 3, so both sides of
    // `isWonBy` are used.
    const [attacker, defender] = at % 2 === 0 ? [role, rival] : [rival, role]
    const isWon = isWonBy(scene, { at: team.at, attacker, defender, until: world.now() })
    const winner = war.teams[isWon ? attacker : defender]
    Object.assign(winner ?? {}, { kills: (winner?.kills ?? 0) + 1 })
  }
}

function everyMinute(world: World): void {
  contest.minute(world)
  // Several servers can share one host, and the set keeps each host once. Without it, two servers
  // with the same host would run the war twice a minute and send each watcher two clocks.
  for (const home of new Set(world.servers.map(({ id }) => hostOf(world, id)))) {
    const scene = sceneOf(world, home)
    const { war, watchers } = scene
    if (isFighting(stageOf(war))) {
      // Runs whether or not anyone looks on, unlike `everySecond`, so a battle without watchers
      // advances too.
      goOnMinutes(scene, stageAt(war))
    }
    for (const player of watchers) {
      tellClock(player, war)
    }
  }
}

/** Runs the war once a second, also with several players that look on. */
function everySecond(player: Player): void {
  const scene = sceneFor(player)
  const { war, watchers, world } = scene
  // Called for each player, but the first watcher in a second does the work for all. With three
  // watchers at second 500, the first sets `ticked` to 500 and the other two find it equal and
  // stop.
  if (watchers.includes(player) && war.ticked !== world.now()) {
    war.ticked = world.now()
    goOn(scene, stageOf(war))
  }
}

// ---------------------------------------------------------------- the player's team

/** The player's team; refuses at a stage or in a state in which it can't act. */
function teamFor(player: Player, mayPrepare = false): { scene: Scene; team: Team; role: number } {
  const scene = sceneFor(player)
  const stage = stageOf(scene.war)
  // With `mayPrepare`, being on the map is enough, which `lineUp` needs; the other requests ask
  // for a stage with fighting.
  if (!(mayPrepare ? isOnMap(stage) : isFighting(stage))) {
    player.refuse(ZiroDuvTip.wrongStage)
  }
  // `refuse` doesn't return, so `team` is set from here on and callers need no check of their own.
  const team = guilds.muster(scene, player) ?? player.refuse(ZiroDuvTip.cannotEnter)
  if (team.state === View) {
    player.refuse(ZiroDuvTip.out)
  }
  return { scene, team, role: player.state.role_id }
}

function lineUp(player: Player): void {
  const { scene, team, role } = teamFor(player, true)
  if (team.state !== Buzhen) {
    player.refuse(ZiroDuvTip.notNow)
  }
  forgetTeam(player.world, role)
  // `refugeOf` gives 0 for a guild without a building, hence `||` and not `??`. The team is
  // changed after this last refusal, so a refused player stays in Buzhen and can try again.
  const at = refugeOf(scene.war, team.guild) || player.refuse(ZiroDuvTip.noRefuge)
  Object.assign(team, { state: Defend, at })
  tellOwn(player, scene.war)
  tellArrival(scene, role)
  tellBuilding(scene, at)
}

function revive(player: Player): void {
  const { scene, team, role } = teamFor(player)
  if (team.state !== Revive) {
    player.refuse(ZiroDuvTip.notFallen)
  }
  if (!refugeOf(scene.war, team.guild)) {
    player.refuse(ZiroDuvTip.noRefuge)
  }
  // Paid after all checks and before the return, so a refused request costs nothing and a player
  // who can't pay stays fallen.
  player.pay([rules().revive_item])
  comeHome(scene, role, team)
}

/** Heals the team completely, for a life or for a price. It returns home if its guild has a building. */
function beReborn(player: Player): void {
  const { scene, team, role } = teamFor(player)
  // A team that hasn't lined up yet or is in a fight can't be healed. One that has fallen, marches
  // or defends goes on to the checks below.
  if (team.state === Buzhen || team.state === Battle) {
    player.refuse(ZiroDuvTip.notNow)
  }
  const refuge = refugeOf(scene.war, team.guild)
  // Without a building there is nowhere to return to, so just a defending team may go on; it is
  // healed where it stands.
  if (!refuge && team.state !== Defend) {
    player.refuse(ZiroDuvTip.noRefuge)
  }
  // Refuses when nothing would be gained: full `vit` and already at the refuge, or no refuge at
  // all. A team with full `vit` at 7 whose refuge is 9 may still pay to get home.
  if (team.state === Defend && team.vit >= rules().vit && (!refuge || team.at === refuge)) {
    player.refuse(ZiroDuvTip.notFallen)
  }
  // Lives are used up before the item is asked for: a team with 1 life goes to 0 free of charge,
  // and the next time the player pays.
  if (team.lives > 0) {
    team.lives--
  } else {
    player.pay([rules().revive_item])
  }
  if (refuge) {
    comeHome(scene, role, team)
  } else {
    team.vit = rules().vit
    tellOwn(player, scene.war)
  }
}

function hurry(player: Player): void {
  const { scene, team, role } = teamFor(player)
  // Too little time left is refused like not marching at all. With a minimum of 10 seconds, 9
  // seconds left are refused and 10 are accepted.
  if (team.state !== XingJun || team.until - player.world.now() < rules().speed_up_min_time) {
    player.refuse(ZiroDuvTip.nearlyThere)
  }
  player.pay([rules().speed_up_cost])
  speedUp(scene, role, team)
}

function setOut(player: Player, target: number): void {
  const { scene, team, role } = teamFor(player)
  const to = stopOn(scene, team, target)
  // The place is looked up first, so `keptFrom` never has to judge one that the ground doesn't
  // know. An empty tip means that the way is free.
  const tip = ground().types.has(to) ? keptFrom(scene, team, to, stageOf(scene.war)) : Tip.unknownRequest
  if (tip) {
    player.refuse(tip)
  }
  march(scene, role, team, to)
}

function strike(player: Player, rival: number): void {
  const { scene, team, role } = teamFor(player)
  const tip = spared(scene, team, rival)
  if (tip) {
    player.refuse(tip)
  }
  attack(scene, role, team, rival)
}

/** Sends the season to the online members of the player's guild. */
function tellGuild(player: Player): void {
  const guild = guildOf(player)
  // Each member gets a message of their own, built from that member's scene. Without a guild the
  // list is empty and nothing is sent.
  for (const one of guild ? rolesOf(player.world, guild).filter(({ isOnline }) => isOnline) : []) {
    tellSeason(one, sceneFor(one).war)
  }
}

export const ziroduv = part({
  name: 'ziroduv',
  commons: {
    ziroduv: contest.none,
    ziroduvGuilds: () => ({ auto: {}, week: 0, signs: {} }),
    ziroduvReports: () => ({}),
    ziroduvSeasons: () => ({}),
  },
  prepare() {
    ground()
  },
  login(player) {
    // A player who logs in isn't a watcher until the request for the homes comes, even if the last
    // connection ended while looking on.
    lookOn(player, false)
    const war = contest.known(player)
    if (war) {
      tellStage(player, war)
      tellClock(player, war)
    }
  },
  did(player, { id }) {
    if (id === SIGN_IN) {
      // Counted before the guild is told, so that the message holds the new number of sign-ins.
      guilds.countSignIn(player, hostOf(player.world, player.state.nid))
      const war = contest.known(player)
      if (war && stageOf(war) === BaoMing) {
        // the guild may have enough of them now to sign up
        tellGuild(player)
      }
    }
  },
  // What is kept about the team would show the old line-up, so it is dropped at each change.
  linedUp: ({ world, state }) => forgetTeam(world, state.role_id),
  second: everySecond,
  clock: { minute: everyMinute },
  texts: { ziroduv: goTo },
  requests: {
    [Ask.signUpForZiroDuv](player) {
      if (stageOf(contest.of(player)) !== BaoMing) {
        player.refuse(ZiroDuvTip.signUpOver)
      }
      guilds.signUp(player, sceneFor(player))
      tellGuild(player)
    },
    [Ask.ziroDuv](player) {
      const scene = sceneFor(player)
      const team = isOnMap(stageOf(scene.war)) ? guilds.muster(scene, player) : undefined
      // A marching team is sent its march ahead of its own state.
      if (team?.state === XingJun) {
        player.push(Tell.ziroDuvMarch, marchTold(player.world, player.state.role_id, team))
      }
      tellOwn(player, scene.war)
    },
    [Ask.standUpInZiroDuv]: revive,
    [Ask.beRebornInZiroDuv]: beReborn,
    [Ask.lineUpForZiroDuv]: lineUp,
    [Ask.hurryInZiroDuv]: hurry,
    [Ask.ziroDuvSeason]: tellWithGuild,
    [Ask.ziroDuvBuilding]: (player, { id }) => looking.tellPlace(player, id),
    [Ask.ziroDuvAttackers]: (player, { id }) => looking.tellQueue(player, id, Attack),
    [Ask.ziroDuvDefenders]: (player, { id }) => looking.tellQueue(player, id, Defence),
    [Ask.ziroDuvFights]: (player, { id }) => looking.tellFights(player, id),
    [Ask.marchInZiroDuv]: (player, { id }) => setOut(player, id),
    // A missing or unreadable id becomes 0 instead of NaN.
    [Ask.strikeInZiroDuv]: (player, { role_id }) => strike(player, Number(role_id) || 0),
    [Ask.ziroDuvPeopleRanks]: (player, { season }) => tellPeopleRanks(player, sceneFor(player), season),
    [Ask.ziroDuvGuildRanks]: (player, { season }) => tellGuildRanks(player, sceneFor(player), season),
    [Ask.ziroDuvHomes](player) {
      // From here on the player gets the clock each minute and helps to drive the war each second,
      // until `leaveZiroDuv`.
      lookOn(player, true)
      tellScene(player, sceneFor(player))
    },
    [Ask.leaveZiroDuv]: (player) => lookOn(player, false),
    [Ask.ziroDuvMembers]: looking.tellMembers,
    [Ask.ziroDuvReports]: (player, { role_id }) => looking.tellReports(player, Number(role_id)),
    [Ask.ziroDuvTeam]: (player, { role_id }) => looking.tellTeam(player, Number(role_id)),
    [Ask.signUpByItself](player, { auto }) {
      guilds.signUpAlone(player, hostOf(player.world, player.state.nid), auto)
      // Sends the choice back, as the season message carries `auto`.
      tellSeason(player, contest.of(player))
    },
  },
})
