import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { models } from '../../app/registry'
import { log } from '../../framework/log'
import { TdhwBuildIdColor, TdhwColor } from './land'
import {
  type TdhwBuildInfo,
  type TdhwConntInfo,
  type TdhwGuildInfo,
  type TdhwPlayerInfo,
  type TdhwTeamBattleInfo,
  type TdhwTeamInfo,
  TdhwTeamState,
  type TdhwTipInfo,
  type TdhwXingJunInfo,
} from './state'

export type ById<T> = { [id: string]: T | undefined }
type Id = number | string

const OWN_COLOUR = TdhwColor.B13 as string
/** Fields of a player's record that each message updates, and fields that only the first message sets. */
const CHANGES = ['vit', 'power', 'lives', 'role_name', 'score'] as const
const STAYS = ['guild_id', 'guild_name', 'head', 'head_frame', 'role_id'] as const

const addOnce = (list: string[] = [], key: string): string[] => (list.includes(key) ? list : [...list, key])

/** The records of the war's scene, with functions to find them. */
export class SceneState extends BaseModel {
  buildsMap: ById<TdhwBuildInfo> = {}
  playersMap: ById<TdhwPlayerInfo> = {}
  guildsMap: ById<TdhwGuildInfo> = {}
  /** building -> battle key -> fight */
  teamBattleMap: ById<ById<TdhwTeamBattleInfo>> = {}
  /** marches by the role id of the marching player */
  teamXingJunMap: ById<TdhwXingJunInfo> = {}
  /** by role or battle key */
  ownConntInfoMap: ById<TdhwConntInfo> = {}
  /** news that the scene shows one after the other */
  tipsInfoList: TdhwTipInfo[] = []
  tipsLabelList: TdhwTipInfo[] = []
  ownGuildId = ''
  /** the guild whose colour the player's guild takes */
  B14Guild = ''

  get ownPlayerId(): string {
    return String(models.RoleModel.role_id)
  }

  protected clearScene(buildsMap: ById<TdhwBuildInfo>): void {
    this.buildsMap = buildsMap
    this.playersMap = {}
    this.guildsMap = {}
    this.teamBattleMap = {}
    this.teamXingJunMap = {}
    this.ownConntInfoMap = {}
    this.tipsInfoList = []
    this.tipsLabelList = []
    this.B14Guild = ''
  }

  // ---------------------------------------------------------------- finding

  getOwnPlayerInfo(): TdhwPlayerInfo | undefined {
    return this.playersMap[this.ownPlayerId]
  }

  getPlayerInfoById(id: Id): TdhwPlayerInfo | undefined {
    return this.playersMap[id]
  }

  getGuildInfoById(id: Id): TdhwGuildInfo | undefined {
    return this.guildsMap[id]
  }

  getBuildInfoById(id: Id): TdhwBuildInfo | undefined {
    return this.buildsMap[id]
  }

  getOwnHomeBuildInfo(): TdhwBuildInfo | undefined {
    const own = this.ownGuildId
    return own ? Object.values(this.buildsMap).find((one) => one?.initHomeGuildId === own) : undefined
  }

  /** Without a building the guild's players can't revive, even with lives left. */
  get hasRefuge(): boolean {
    const own = this.ownGuildId
    return own !== '' && Object.values(this.buildsMap).some((one) => one?.guild_id === own)
  }

  getTeamBattleInfoById(buildId: Id): ById<TdhwTeamBattleInfo> | undefined {
    return this.teamBattleMap[buildId]
  }

  getBuildTeamBattleByTagKey(buildId: Id, key: string): TdhwTeamBattleInfo | undefined {
    return this.teamBattleMap[buildId]?.[key]
  }

  getOwnConntInfoByKey(key: string): TdhwConntInfo | undefined {
    return this.ownConntInfoMap[key]
  }

  /** The fight, march or team of an entry. */
  getConntOwnInfo(entry: TdhwConntInfo | undefined): TdhwTeamBattleInfo | TdhwXingJunInfo | TdhwTeamInfo | undefined {
    const found = entry && this.recordOf(entry)
    if (!found) {
      log.custom.error('nothing is known of', entry?.tagKey)
    }
    return found
  }

  private recordOf({ state, buildId, tagKey }: TdhwConntInfo) {
    if (state === TdhwTeamState.Battle) {
      return this.getBuildTeamBattleByTagKey(buildId, tagKey)
    }
    const team = this.playersMap[tagKey]?.teamState
    // the player's own march is known a moment before the server sends it to all players
    return state === TdhwTeamState.XingJun ? (this.teamXingJunMap[tagKey] ?? team) : team
  }

  /** Whether the building is the player's home, the place of the player's team, or the target of its march. */
  getIsConntOwnBuild(buildId: Id): boolean {
    const { build_id, teamState } = this.getOwnPlayerInfo() ?? {}
    const march = this.teamXingJunMap[this.ownPlayerId]
    const home = build_id ?? this.getOwnHomeBuildInfo()?.id
    return [home, teamState?.buildid, march?.tBuildId].some((one) => !!one && String(one) === String(buildId))
  }

  // ---------------------------------------------------------------- records, which are created at their first message

  protected buildingOf(id: Id): TdhwBuildInfo {
    this.buildsMap[id] ??= { id: Number(id), cellStr: '', typeId: 0 }
    return this.buildsMap[id]
  }

  protected playerOf(id: string): TdhwPlayerInfo {
    this.playersMap[id] ??= id === this.ownPlayerId ? this.newOwnPlayer() : {}
    return this.playersMap[id]
  }

  private newOwnPlayer(): TdhwPlayerInfo {
    const guild_id = String(models.GuildModel.guild_id)
    return { role_id: this.ownPlayerId, ...(guild_id && { guild_id }) }
  }

  protected teamOf(player: TdhwPlayerInfo): TdhwTeamInfo {
    player.teamState ??= {}
    return player.teamState
  }

  protected guildOf(id: string, name?: string): TdhwGuildInfo {
    this.guildsMap[id] ??= {}
    const guild = this.guildsMap[id]
    guild.guild_id ??= id
    guild.guild_name ??= name
    return guild
  }

  protected joinGuild(role: string, { guild_id, guild_name }: TdhwPlayerInfo): void {
    if (guild_id) {
      const guild = this.guildOf(guild_id, guild_name)
      guild.players = addOnce(guild.players, role)
    }
  }

  protected joinList(building: TdhwBuildInfo, list: 'actList' | 'defendList' | 'battleList', role: string): void {
    building[list] = addOnce(building[list], role)
  }

  /** Removes a role from a building's list; false when it wasn't in the list. */
  protected leaveList(building: TdhwBuildInfo, list: 'actList' | 'defendList' | 'battleList', role: string): boolean {
    const before = building[list] ?? []
    building[list] = before.filter((one) => one !== role)
    return building[list].length < before.length
  }

  synPlayerInfo(info: Message<'Tdhw_Role'> | undefined): TdhwPlayerInfo | undefined {
    if (!info?.role_id) {
      return undefined
    }
    const player = this.playerOf(info.role_id)
    for (const key of CHANGES) {
      Object.assign(player, info[key] !== undefined && { [key]: info[key] })
    }
    for (const key of STAYS) {
      Object.assign(player, player[key] === undefined && { [key]: info[key] })
    }
    player.isR = !!info.guild_id
    if (info.state !== undefined) {
      this.teamOf(player).state = info.state as TdhwTeamState
    }
    return player
  }

  // ---------------------------------------------------------------- colours

  /** The player's guild always has the same colour; the guild to which that colour belongs takes the other one. */
  protected paintOwnGuild(): void {
    const { build_id, guild_id } = this.getOwnPlayerInfo() ?? {}
    const colour = TdhwBuildIdColor[build_id ?? 0]
    if (!build_id || !guild_id || colour === OWN_COLOUR) {
      return
    }
    this.guildOf(guild_id).color = OWN_COLOUR
    const other = this.guildsMap[this.B14Guild]
    if (other && this.B14Guild !== guild_id) {
      other.color = colour
    }
  }
}
