import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { Known } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { GuildFreepk2Model } from './GuildFreepk2Model'
import { GuildFreepkVal } from './GuildFreepkVal'
import { OneKeyRun } from './OneKeyRun'
import { hasFreePack } from './packs'
import { hasClaimable } from './quests'
import { type FreeMatches, freeMatches } from './rules'
import './tables'

const { Keys, Quest, Red } = GuildFreepkVal
/** "worth fighting for", on the tab of the guild */
const CONTESTED = 7

/** The states of the season. */
export const Season = { none: 0, ahead: 1, running: 2, over: 3 } as const
export type Season = (typeof Season)[keyof typeof Season]

/** The free fights between guilds: their season, and data that are valid only for the moment. */
export class GuildFreepkModel extends BaseModel {
  declare static readonly ins: GuildFreepkModel

  /** the opposing guild of the running match */
  private readonly match = new Known<Message<'Melee_Match'> | null>(null)
  /** further data of the opposing guild */
  private readonly rival = new Known<Message<'Melee_Guild'> | null>(null)
  /** the three players that can be fought */
  readonly threeEmyInfo = new Known<Message<'Melee_Rivals'> | null>(null)
  /** the points of the last fight, until a result window has shown them */
  pkBackInfo: Message<'Melee_Score'> | null = null
  /** the end of the last match, until a window has shown it */
  endBackInfo: Message<'Melee_End'> | null = null
  /** fights end without being shown, until the game is restarted */
  skipsFights = false
  /** above 0: the last victory has restored some HP */
  win_times = 0
  /** the player's guild was attacked, and the player has not looked at the attackers yet */
  beAckRed = false

  private readonly run = new OneKeyRun()

  get searchGuildInfo(): Message<'Melee_Match'> | null {
    return this.match.value
  }

  get rivalGuild(): Message<'Melee_Guild'> | null {
    return this.rival.value
  }

  set rivalGuild(guild: Message<'Melee_Guild'> | null) {
    this.rival.value = guild
  }

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(Object.fromEntries([...Object.values(Keys), ...Object.values(Quest)].map((key) => [key, 0])), notify)
  }

  override onSetMetaData(key: number, previous: number | string | undefined): void {
    if (key === Keys.myBeAck && this.get(key) !== previous) {
      this.beAckRed = (this.get(key) ?? 0) > 0
    }
  }

  // ---------------------------------------------------------------- the season

  get season(): Season {
    const now = zq.timer.getServerTime()
    const [start = 0, end = 0] = [this.get(Keys.startTime), this.get(Keys.endTime)]
    if (!start && !end) {
      return Season.none
    }
    return start > now ? Season.ahead : now < end ? Season.running : Season.over
  }

  get takesPart(): boolean {
    return (this.get(Keys.lockGuildId) ?? 0) > 0
  }

  /** When the next season begins; 0 while none is ahead. */
  getStarTime(): number {
    return this.season === Season.ahead ? (this.get(Keys.startTime) ?? 0) : 0
  }

  get freeMatches(): FreeMatches {
    const { challenge } = zq.cfg.get('Melee').get('Config')
    const [used = 0, since = 0] = [this.get(Keys.comPkCost), this.get(Keys.preRelCostTime)]
    return freeMatches(challenge, used, since, zq.timer.getServerTime())
  }

  private get canMatch(): boolean {
    const isFree = this.season === Season.running && this.takesPart && !GuildFreepk2Model.ins.isMatched
    return isFree && this.freeMatches.left > 0
  }

  /** The mark on the guild's tab; 0 for none. */
  hasStarEff(): number {
    return zq.rd.checkRedTimes(Red.CanSearch) > 0 ? CONTESTED : 0
  }

  // ---------------------------------------------------------------- messages of the server

  setMatch(match: Message<'Melee_Match'>): void {
    this.match.value = match
    this.rivalGuild = null
    this.endBackInfo = null
  }

  updateThreeEyInfo(rivals: Message<'Melee_Rivals'>): void {
    this.threeEmyInfo.value = rivals
    zq.gms.dispatchEvent('GuildFreeThreeEyInfos')
  }

  setScore(score: Message<'Melee_Score'>): void {
    this.pkBackInfo = score
    this.win_times = score.win_times ?? 0
  }

  /** The result window of the match's last fight reports the end; if there is no such window, the end is shown at once. */
  endMatch(end: Message<'Melee_End'>): void {
    this.endBackInfo = end
    if (this.isYbtnPk || !zq.fightCache.getFightCaches(BattleType.FREEPKTYPE)) {
      this.run.stop()
      this.breakCamp()
      if (zq.module.has(UIID.GuildFreePkMain)) {
        zq.module.open(UIID.GuildFreePkEndWin)
      }
    }
  }

  /** Closes the camp, because nobody can be fought any more. */
  private breakCamp(): void {
    zq.module.remove(UIID.GuildFreePkBuyWin)
    zq.module.remove(UIID.GuildFreePkSelectWin)
  }

  /** After a fight, returns to the camp, or shows the end of the match if it is over. */
  backToCamp(): void {
    if (!zq.module.has(UIID.GuildFreePkMain)) {
      zq.module.open(UIID.GuildFreePkMain)
    }
    if (GuildFreepk2Model.ins.isMatched) {
      zq.module.open(UIID.GuildFreePkSelectWin)
    } else {
      this.breakCamp()
    }
    if (this.endBackInfo) {
      zq.module.open(UIID.GuildFreePkEndWin)
    }
    if (this.win_times > 0) {
      zq.module.open(UIID.GuildFreePkLianSunWin)
    }
    this.win_times = 0
  }

  /** Forgets the opponents, so that the next match doesn't begin with them. */
  forgetMatch(): void {
    this.match.value = null
    this.rivalGuild = null
    this.threeEmyInfo.value = null
  }

  beAttacked(): void {
    this.beAckRed = true
    zq.gms.dispatchEvent('GuildFreeMatch')
  }

  /** Forgets the results of earlier fights. */
  beginFight(): void {
    this.pkBackInfo = null
    this.win_times = 0
  }

  // ---------------------------------------------------------------- all fights at once

  /** all fights run in one go: the next one begins where a result window would open */
  get isYbtnPk(): boolean {
    return this.run.isOn
  }

  get isYBtnJump(): boolean {
    return this.run.isOn
  }

  setYbtnPk(isJump: boolean): void {
    if (isJump) {
      this.run.start()
    } else {
      this.run.stop()
    }
  }

  nextPk(fightType: string, batch: number, _jumped: boolean): void {
    this.run.tell(fightType, batch)
  }

  // ---------------------------------------------------------------- badges

  protected override checkRed(): void {
    if (!zq.cfg?.get('Melee')) {
      return
    }
    // the season's values are updated only some time after the player has left the guild
    const isCalled = this.takesPart && !!models.GuildModel.guild_id
    const lights = {
      [Red.CanSearch]: isCalled && this.canMatch,
      [Red.ToAct]: isCalled && this.beAckRed,
      [Red.TaskCanGet]: isCalled && hasClaimable(),
      [Red.CanGetGift]: isCalled && hasFreePack(),
    }
    for (const [id, isLit] of Object.entries(lights)) {
      zq.rd.setRdTimes(Number(id), Number(isLit))
    }
  }
}
