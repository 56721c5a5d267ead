import { BaseModel } from '../../app/BaseModel'
import { models } from '../../app/registry'
import type { TdhwBuildInfo, TdhwGuildInfo, TdhwMatchState, TdhwPlayerInfo, TdhwXingJunInfo } from './state'

type ById<T> = { [id: string]: T | undefined }

/**
 * The state of the war. The map reads it here and hears of changes by `ZiroDuvInfoUpate` and `ZiroDuvSecondUpdate`; the
 * war's messages write it.
 */
export class ZiroDuvMeetModel extends BaseModel {
  declare static readonly ins: ZiroDuvMeetModel

  matchState: TdhwMatchState = {}
  buildsMap: ById<TdhwBuildInfo> = {}
  playersMap: ById<TdhwPlayerInfo> = {}
  guildsMap: ById<TdhwGuildInfo> = {}
  /** by the role that marches */
  teamXingJunMap: ById<TdhwXingJunInfo> = {}
  ownGuildId = ''
  isEnterSenen = false
  /** the map draws only what is in sight, for phones that are too slow */
  isOpenFTP = false

  get ownPlayerId(): string {
    return String(models.RoleModel.role_id)
  }

  /** The map was read: these are its buildings. */
  enterSenen(buildsMap: ById<TdhwBuildInfo>): void {
    this.clearSence(buildsMap)
    this.ownGuildId = String(models.GuildModel.guild_id)
    this.isEnterSenen = true
  }

  exitSence(): void {
    this.clearSence({})
    this.isEnterSenen = false
  }

  private clearSence(buildsMap: ById<TdhwBuildInfo>): void {
    this.buildsMap = buildsMap
    this.playersMap = {}
    this.guildsMap = {}
    this.teamXingJunMap = {}
  }

  getOwnPlayerInfo(): TdhwPlayerInfo | undefined {
    return this.playersMap[this.ownPlayerId]
  }

  getPlayerInfoById(id: number | string): TdhwPlayerInfo | undefined {
    return this.playersMap[id]
  }

  getGuildInfoById(id: number | string): TdhwGuildInfo | undefined {
    return this.guildsMap[id]
  }

  getBuildInfoById(id: number | string): TdhwBuildInfo | undefined {
    return this.buildsMap[id]
  }

  getOwnHomeBuildInfo(): TdhwBuildInfo | undefined {
    return Object.values(this.buildsMap).find((one) => one?.initHomeGuildId === this.ownGuildId)
  }
}
