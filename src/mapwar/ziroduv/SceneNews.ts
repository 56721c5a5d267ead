/*
 * Turns the server's messages about marches, buildings, queues and fights into changes of the
 * state inherited from SceneState, then tells the scene what changed. Most handlers follow one
 * path: look up or create the records, update the lists of the building, and send news through
 * `tell`. `ownConntInfoMap` keeps apart what concerns the player, namely marches under a role id
 * and fights under a battle key. Messages that add or change something are dropped while the scene
 * isn't entered.
 */
import type { Message } from '../../../proto'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import { SceneState } from './SceneState'
import {
  battleKey,
  type OwnNews,
  TdhwBuildTeamType,
  TdhwInfoUpdataType,
  type TdhwTeamBattleInfo,
  TdhwTeamState,
  TdhwTipsType,
  type WarNews,
} from './state'

const { Own, Build, TeamToDoChange, TeamToDoRemove } = TdhwInfoUpdataType
const { XingJun, Battle, Defend, View } = TdhwTeamState
/**
 * The last entry of the news about the player's own affairs: an entry was added or removed.
 */
const [COME, GONE] = [1, 2] as const

export const tell = (news: WarNews): void => zq.gms.dispatchEvent('ZiroDuvInfoUpate', news)

/** Handles the server's messages about marches, buildings and fights while the scene is open. */
export class SceneNews extends SceneState {
  isEnterSenen = false
  /** the player has paid for a faster march, and the server's message about it hasn't arrived yet */
  speedTag = false
  /** an attack on a guard is running */
  isAutoBattleSwei = false
  /** the own team's fight */
  ownTagBattle = ''
  /** the team attacks one guard after the other */
  isSetAutoBattle = false

  private tellOwn(state: TdhwTeamState, key: string, change: 1 | 2): void {
    tell([Own, state, key, change] satisfies OwnNews)
  }

  private dropOwn(state: TdhwTeamState, key: string): void {
    // Without an entry there is nothing to take back, so the scene hears of each removal just
    // once.
    if (this.ownConntInfoMap[key]) {
      delete this.ownConntInfoMap[key]
      this.tellOwn(state, key, GONE)
    }
  }

  // ---------------------------------------------------------------- marches

  updateTeamXingJunInfo(march: Message<'Tdhw_March'>): void {
    if (!this.isEnterSenen) {
      return
    }
    // The names change their meaning here: `id` is the building the march goes to, `src_id` the
    // one it comes from, and `pos` its whole duration.
    const { role_id, guild_id, id: tBuildId, src_id: sBuildId, time, pos: allTime } = march
    const state = march.state as TdhwTeamState
    const player = this.playerOf(role_id)
    // A guild that is already known is kept. An empty one becomes undefined, so that a later
    // message can still fill it in.
    player.guild_id ??= guild_id || undefined
    if (allTime <= 0) {
      log.custom.error('a march takes no time', role_id)
    }
    // The team takes over any state, whereas `teamXingJunMap` below holds just those that are
    // marching.
    Object.assign(this.teamOf(player), { state, time, tBuildId, sBuildId, allTime })
    this.joinGuild(role_id, player)
    if (state === XingJun) {
      this.teamXingJunMap[role_id] = { state, time, tBuildId, sBuildId, allTime }
      this.noteMarch(role_id, tBuildId, time)
    }
    tell([TeamToDoChange, tBuildId, state, role_id])
  }

  private noteMarch(role: string, target: number, time: number): void {
    const building = this.buildsMap[target]
    const guild = this.playersMap[role]?.guild_id
    const isOwn = role === this.ownPlayerId
    // Marching teams count as attackers before they arrive, unless the building belongs to their
    // own guild or no time is left.
    if (building && time > 0 && building.guild_id !== guild) {
      this.joinList(building, 'actList', role)
    }
    // Two kinds of march concern the player: their own, and one by another guild towards a
    // building connected with theirs.
    if (isOwn || (this.getIsConntOwnBuild(target) && guild !== this.ownGuildId)) {
      this.ownConntInfoMap[role] = { tagKey: role, state: XingJun, buildId: target }
      this.tellOwn(XingJun, role, COME)
    }
    // The first own march after the payment confirms it; clearing the flag keeps the message from
    // appearing twice.
    if (isOwn && this.speedTag) {
      this.speedTag = false
      zq.module.toast('ziroduvmeet.sped', true)
    }
  }

  updateTeamXingJunRomve({ role_id }: { readonly role_id: string }): void {
    const march = this.teamXingJunMap[role_id]
    const team = this.teamOf(this.playerOf(role_id))
    // Also done if no march is known, so that the team doesn't stay on the road.
    team.state = Defend
    if (march) {
      // The team now stands at the target of its march. The news goes out while the map still has
      // the march.
      team.tBuildId = march.tBuildId
      this.dropOwn(XingJun, role_id)
      tell([TeamToDoRemove, march.tBuildId, XingJun, role_id])
      delete this.teamXingJunMap[role_id]
    }
  }

  // ---------------------------------------------------------------- buildings and the teams at them

  updateBuildInfo({ id, guild_id, guild_name, head_defend, hp, state }: Message<'Tdhw_Build'>): void {
    if (!this.isEnterSenen) {
      return
    }
    // Both '0' and an empty id mean that no guild holds the building; the state keeps null for
    // that.
    const owner = guild_id === '0' || !guild_id ? null : guild_id
    Object.assign(this.buildingOf(id), { guild_id: owner, head_defend, hp, state })
    if (owner) {
      this.guildOf(owner, guild_name)
    }
    const own = this.getOwnPlayerInfo()
    const isOwnHome = own?.build_id === id
    // The last flag is true only for the player's home building with state 1, and not while their
    // team is in the `View` state.
    tell([Build, id, owner, isOwnHome, isOwnHome && own?.teamState?.state !== View && state === 1])
  }

  updateTeamInfoInBuild({ queue_type, id, role_info }: Message<'Tdhw_Queued'>): void {
    if (!this.isEnterSenen) {
      return
    }
    // Renamed because `Defend` already stands for the state of a team in this module; here it is
    // the kind of queue.
    const { Attack, Defend: Defending } = TdhwBuildTeamType
    const isAttack = queue_type === Attack
    const { role_id } = role_info
    this.joinList(this.buildingOf(id), isAttack ? 'actList' : 'defendList', role_id)
    const player = this.synPlayerInfo(role_info)
    if (player) {
      this.joinGuild(role_id, player)
    }
    tell([TeamToDoChange, id, Defend, role_id, isAttack ? Attack : Defending])
  }

  updateTeamBattleInBuild({ id, attacker_info, defender_info, time }: Message<'Tdhw_Fight'>): void {
    if (!this.isEnterSenen) {
      return
    }
    // A fight is stored under both ids, so a message that lacks one is logged and dropped before
    // anything changes.
    const [attacker_id, defender_id] = [attacker_info?.role_id, defender_info?.role_id]
    if (!attacker_id || !defender_id) {
      log.custom.error('a fight lacks one of its sides', id)
      return
    }
    const key = battleKey(attacker_id, defender_id)
    // Several fights can go on at one building. The new object keeps the others and adds or
    // replaces the one with this key.
    this.teamBattleMap[id] = {
      ...this.teamBattleMap[id],
      [key]: { build_id: id, attacker_id, defender_id, time, allTime: time },
    }
    const building = this.buildingOf(id)
    for (const info of [attacker_info, defender_info]) {
      this.synPlayerInfo(info)
      this.joinList(building, 'battleList', info.role_id)
    }
    tell([TeamToDoChange, id, Battle, key, TdhwBuildTeamType.Battle])
    if (attacker_id === this.ownPlayerId || defender_id === this.ownPlayerId) {
      // The player's march gives way to the fight, which is kept under the battle key instead of
      // the role id.
      delete this.ownConntInfoMap[this.ownPlayerId]
      this.ownTagBattle = key
      this.ownConntInfoMap[key] = { tagKey: key, state: Battle, buildId: id }
      this.tellOwn(Battle, key, COME)
    }
  }

  // ---------------------------------------------------------------- teams that leave

  updateRemoveTeamStateInBuild({ queue_type, id, role_id }: Message<'Tdhw_Left'>): void {
    const building = this.buildsMap[id]
    const { Attack, Defend: Defending, Battle: Fighting } = TdhwBuildTeamType
    if (!building) {
      // the server also sends this to players who have closed the scene
      if (this.isEnterSenen) {
        log.custom.error('nothing is known of the building', id)
      }
      return
    }
    // A team that leaves the attackers may already be listed as a defender, so both lists are
    // searched, and news is sent only for a list it was in.
    if (queue_type === Attack) {
      if (this.leaveList(building, 'actList', role_id)) {
        tell([TeamToDoRemove, id, Defend, role_id, Attack])
      }
      if (this.leaveList(building, 'defendList', role_id)) {
        tell([TeamToDoRemove, id, Defend, role_id, Defending])
      }
    } else if (queue_type === Defending) {
      this.leaveList(building, 'defendList', role_id)
      tell([TeamToDoRemove, id, Defend, role_id, Defending])
    } else if (queue_type === Fighting) {
      this.endFight(id, role_id)
      tell([TeamToDoRemove, id, Battle, role_id, Fighting])
    }
  }

  private endFight(id: number, role: string): void {
    const fights = this.teamBattleMap[id] ?? {}
    const found = Object.entries(fights).find(([, fight]) => fight && sidesOf(fight).includes(role))
    // requesting a building's data empties its fights until the answer arrives, but the player's own fights are still known
    const key = found?.[0] ?? this.ownFightOf(id, role)
    // Three cases: a stored fight gives its two sides; a bare key such as '7_9' is split into 7
    // and 9; with neither, both stand for `role`, which then still leaves the list.
    const [attacker = role, defender = role] = found?.[1] ? sidesOf(found[1]) : (key?.split('_') ?? [])
    const building = this.buildingOf(id)
    this.leaveList(building, 'battleList', attacker)
    this.leaveList(building, 'battleList', defender)
    // The lists are already cleared at this point; without a key no stored fight can be removed.
    if (key === undefined) {
      return
    }
    // Only a fight of the player ends the running attack on a guard; fights of others at the same
    // building leave it alone.
    if (this.isAutoBattleSwei && [attacker, defender].includes(this.ownPlayerId)) {
      this.ownTagBattle = ''
      this.isAutoBattleSwei = false
    }
    delete fights[key]
    this.dropOwn(Battle, key)
  }

  private ownFightOf(id: number, role: string): string | undefined {
    // Building and state are compared too, because the map also holds marches and fights
    // elsewhere.
    return Object.values(this.ownConntInfoMap).find(
      (one) => one?.state === Battle && one.buildId === id && one.tagKey.split('_').includes(role),
    )?.tagKey
  }

  // ---------------------------------------------------------------- tips

  setTipsInfo({ tips_type, attack, defense, kill_count = 0 }: Message<'Tdhw_Tips'>): void {
    const tipType = tips_type as TdhwTipsType
    this.synPlayerInfo(attack)
    this.synPlayerInfo(defense)
    // These two kinds go to a list of their own. The tip is added before the event, so that
    // whoever handles it finds the tip there.
    const isLabel = tipType === TdhwTipsType.BeiZhe || tipType === TdhwTipsType.OwnZhen
    const list = isLabel ? this.tipsLabelList : this.tipsInfoList
    list.push({ tipType, attackId: attack?.role_id, defenseId: defense?.role_id, kill_count })
    zq.gms.dispatchEvent('ZiroDuvShowTipsUpdat', [tipType])
  }
}

/**
 * Attacker first, in the same order as in the battle key, so that `endFight` can use either
 * source.
 */
const sidesOf = ({ attacker_id, defender_id }: TdhwTeamBattleInfo): [string, string] => [attacker_id, defender_id]
