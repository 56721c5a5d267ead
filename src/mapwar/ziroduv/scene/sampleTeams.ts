// Teams for the samples of the war.
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { sampleState } from '../map/sampleWar'
import { TiledMapMeetContrller } from '../map/TiledMapMeetContrller'
import {
  battleKey,
  type TdhwBuildInfo,
  TdhwInfoUpdataType,
  TdhwMathStage,
  type TdhwPlayerInfo,
  TdhwTeamState,
  TdhwTipsType,
} from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'

const NAMES = ['听雪', '铁衣重重山外山', '青崖', '不系舟', '小楼夜雨', '孤鸿', '云中君', '陆吾']
const HEADS = [60010001, 60010002, 60010003, 60010004] as const
const { XingJun, Battle, Defend, Revive } = TdhwTeamState

const war = () => ZiroDuvMeetModel.ins

/**
 * Puts a made-up player into the model and returns the id, so a call can stand wherever a list
 * needs one. For 4 that is id '904', the fifth name, the first head, power 183000 * 625 =
 * 114375000 and vit 80 - 28 = 52. Names and heads repeat for higher numbers; vit stays above 0 up
 * to 11.
 */
function meet(at: number, guild_id: string, state: TdhwTeamState = Defend): string {
  const role_id = `${900 + at}`
  const player: TdhwPlayerInfo = {
    role_id,
    guild_id,
    isR: true,
    role_name: NAMES[at % NAMES.length],
    head: HEADS[at % HEADS.length],
    power: String(183000 * (at + 1) ** 4),
    vit: 80 - at * 7,
    teamState: { state },
  }
  // A second call with the same number replaces the player.
  war().playersMap[role_id] = player
  return role_id
}

/** Adds attackers, defenders and a fight to the building. */
function crowd(building: TdhwBuildInfo): void {
  const own = war().ownPlayerId
  // Teams 0 to 3 get the guilds 3, 4, 3 and 4, and only team 1 is still marching.
  const attackers = [0, 1, 2, 3].map((at) => meet(at, String(3 + (at % 2)), at === 1 ? XingJun : Defend))
  building.actList = [own, ...attackers]
  building.defendList = [4, 5].map((at) => meet(at, building.guild_id ?? '2'))
  const [left, right] = [meet(6, '3', Battle), meet(7, building.guild_id ?? '2', Battle)]
  building.battleList = [left, right]
  // The item of the fight counts time down, so it starts with 25 of the 30 seconds left.
  const fight = { build_id: building.id, attacker_id: left, defender_id: right, time: 25, allTime: 30 }
  war().teamBattleMap[building.id] = { [battleKey(left, right)]: fight }
}

/** The player's team and guild, as far as they are known without the map. */
export function ownTeam(state: TdhwTeamState, buildid: number, time = 0): void {
  const { ownPlayerId: role_id } = war()
  const guild_id = war().ownGuildId
  // The old entry is spread first: fields that aren't listed here survive, and the listed ones
  // win.
  war().playersMap[role_id] = {
    ...war().playersMap[role_id],
    role_id,
    guild_id,
    role_name: models.RoleModel.role_name,
    head: HEADS[1],
    vit: 64,
    lives: 2,
    power: '266000',
    isR: true,
    teamState: { state, buildid, time, allTime: 120 },
  }
}

/** A building with teams around it, without a land. */
export function sampleBuilding(): number {
  // Must be set before ownTeam, which copies it into the player. The building below has guild '2',
  // not this one.
  war().ownGuildId = '1'
  war().guildsMap = {
    1: { guild_id: '1', guild_name: '云隐宗' },
    2: { guild_id: '2', guild_name: '天剑阁' },
    3: { guild_id: '3', guild_name: '琅嬛福地小洞天' },
    4: { guild_id: '4', guild_name: '万妖谷' },
  }
  const building: TdhwBuildInfo = { id: 17, cellStr: '', typeId: 5, guild_id: '2' }
  war().buildsMap = { 17: building }
  // Only the id of the player's team goes into the list, so ownTeam may create the player
  // afterwards.
  crowd(building)
  ownTeam(Defend, 17)
  return building.id
}

/**
 * Sends the updates in the given order. The type is taken from dispatchEvent, so a wrong set of
 * values for this event doesn't compile.
 */
const tell = (...news: Parameters<typeof zq.gms.dispatchEvent<'ZiroDuvInfoUpate'>>[1][]) => {
  for (const one of news) {
    zq.gms.dispatchEvent('ZiroDuvInfoUpate', one)
  }
}

/** Fills the open scene: a battle is running, and the player takes part. */
function fill(state: TdhwTeamState): void {
  const { Own, Stage, Build } = TdhwInfoUpdataType
  // Comes first, since the home building and the marching teams are read from the model below.
  sampleState()
  const home = war().getOwnHomeBuildInfo()
  war().matchState = { stage: TdhwMathStage.HunBattle, time: 5025, apply_time: 1 }
  ownTeam(state, home?.id ?? 0, state === Revive ? 42 : 48)
  const own = war().ownPlayerId
  const attacker = Object.keys(war().teamXingJunMap)[1] ?? ''
  war().ownConntInfoMap = {
    [own]: { tagKey: own, state, buildId: home?.id ?? 0 },
    [attacker]: { tagKey: attacker, state: XingJun, buildId: home?.id ?? 0 },
  }
  // Only buildings with a guild and an even id get defenders: id 6 shows one head, id 4 two and id
  // 8 three.
  for (const building of Object.values(war().buildsMap)) {
    if (building?.guild_id && building.id % 2 === 0) {
      Object.assign(building, { head_defend: HEADS.slice(0, 1 + (building.id % 3)), hp: 30 })
    }
  }
  // The model is filled before the messages go out, so listeners find the new state.
  tell([Stage], [Own])
  TiledMapMeetContrller.ins?.dingWeiOwnPos()
  // flatMap drops missing entries of the map. Both flags are true for the home building only.
  for (const { id, guild_id = null } of Object.values(war().buildsMap).flatMap((one) => one ?? [])) {
    tell([Build, id, guild_id, id === home?.id, id === home?.id])
  }
  // The entry is in the list before the event announces it; the two calls of meet also create its
  // players.
  war().tipsInfoList.push({
    tipType: TdhwTipsType.Jsha,
    attackId: meet(0, '3'),
    defenseId: meet(1, '1'),
    kill_count: 1,
  })
  zq.gms.dispatchEvent('ZiroDuvShowTipsUpdat', [TdhwTipsType.Jsha])
}

/** Waits until the world's own messages have arrived. */
export function whenItStands(state: TdhwTeamState): void {
  // Looks every 0.05 seconds whether the scene was entered, then waits another 0.4. The flag is
  // checked again after that, since the scene may have been left in the meantime.
  const id = zq.timer.schedule(() => {
    if (war().isEnterSenen) {
      zq.timer.unschedule(id)
      zq.timer.scheduleOnce(() => war().isEnterSenen && fill(state), 0.4)
    }
  }, 0.05)
}
