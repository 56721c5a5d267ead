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

/** Where the season stands. */
export const Season = { none: 0, ahead: 1, running: 2, over: 3 } as const
export type Season = (typeof Season)[keyof typeof Season]

/** The free fights between guilds: their season, and what is only true for the moment. */
export class GuildFreepkModel extends BaseModel {
  declare static readonly ins: GuildFreepkModel

  /** whom the running match is against */
  private readonly match = new Known<Message<'Melee_Match'> | null>(null)
  /** what is known of them */
  private readonly rival = new Known<Message<'Melee_Guild'> | null>(null)
  /** who is offered */
  readonly threeEmyInfo = new Known<Message<'Melee_Rivals'> | null>(null)
  /** what the last fight has brought, until a result window has shown it */
  pkBackInfo: Message<'Melee_Score'> | null = null
  /** how the last match has ended, until that was shown */
  endBackInfo: Message<'Melee_End'> | null = null
  /** fights end without being shown; until the client is left */
  skipsFights = false
  /** the last victory has given HP back */
  win_times = 0
  /** others have come for the own guild, and the player has not looked yet */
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

  /** What the guild's tab tells about its fights; 0 for nothing. */
  hasStarEff(): number {
    return zq.rd.checkRedTimes(Red.CanSearch) > 0 ? CONTESTED : 0
  }

  // ---------------------------------------------------------------- what the server tells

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

  /** The result window of its last fight tells of it; where there is none, it is told at once. */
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

  /** Nobody is there any more whom one could fight. */
  private breakCamp(): void {
    zq.module.remove(UIID.GuildFreePkBuyWin)
    zq.module.remove(UIID.GuildFreePkSelectWin)
  }

  /** From a fight to the camp as long as the match goes on, and to its end when it is over. */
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

  /** The next one must not be entered with the old rivals. */
  forgetMatch(): void {
    this.match.value = null
    this.rivalGuild = null
    this.threeEmyInfo.value = null
  }

  beAttacked(): void {
    this.beAckRed = true
    zq.gms.dispatchEvent('GuildFreeMatch')
  }

  /** Nothing of earlier fights belongs to this one. */
  beginFight(): void {
    this.pkBackInfo = null
    this.win_times = 0
  }

  // ---------------------------------------------------------------- all fights in one go

  /** fight after fight without a stop: the next one begins where a result window would come */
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
    // the season tells only later that he has left his guild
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
