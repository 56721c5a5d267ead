import type { Draft, Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import type { ChargeConfigRow, ItemPair } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'
import { byTime } from '../app/items/hours'
import { Known } from '../app/reads'
import { models, shared, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { storage } from '../framework'
import { showThings } from '../items/gain/awardQueue'
import { couponPrice } from '../net/host/prices'
import { WxSubscribeType } from '../social/notices/WxClubModel'
import type { WaveRecord } from './ExpFightCfgModel'
import { ExploreGkType, ExploreVal, StageAward } from './ExploreVal'
import { isOpen } from './explore/openViews'
import { type Challenge, nextChallenge } from './idle/challenge'
import { FoesAhead } from './idle/preload'
import { recheckForStage } from './idle/stageRechecks'
import { mayLight, type TorchHint, torchHint, torchItem } from './idle/torchHint'
import { MOST_SHARES, storeSeconds } from './rules'
import type { ExploreTables, IdleRow, LevelAwardRow } from './tables'

export { ExploreGkType, ExploreVal, StageAward }

const { Keys, Red } = ExploreVal

const GUIDED_STAGE = 8
const PRELOAD_SECONDS = 1
/** seconds until the windows about the new stage have opened */
const GUIDE_SECONDS = 0.2
const TORCHES = [1, 2, 3]
/** from this number of items on, the first torch has a hint of its own */
const MANY_TORCHES = 20
const MANY_TORCHES_RED = 701811
const SUBSCRIBED = 'OfflineSubToggle'
const CLOCK_SEEN = 'HasOpenAddClockWin'

type IdleAward = { key: number; value: number | string }
type OfflineResult = Message<'Res_Explore_Offline_Ret'>
type Hunt = Message<'Res_Explore_Hunt'>

export interface LevelAward {
  readonly cfg: LevelAwardRow
  /** the level is reached */
  readonly unlock: boolean
  /** claimed */
  readonly done: boolean
}

/** The player's progress in the endless idle battle, and its income. Many features open at a certain stage. */
export class ExploreModel extends BaseModel {
  declare static readonly ins: ExploreModel

  /** the stage at the server's last message */
  private knownStage: number | undefined = undefined
  private knownLevel: number | undefined = undefined
  /** the income has risen since the player last looked at it */
  isIncomeUp = false
  offlineGk: OfflineResult | null = null
  offlineGk2: Hunt | null = null
  /** id of the lottery of passed stages, and its pools */
  private readonly lottery = new Known<Partial<Message<'Res_Explore_Lottery'>> | null>(null)
  private readonly income = new Known<{ readonly [code: string]: number | string | undefined }>({})
  private awards: IdleAward[] = []
  private readonly clockSlots = new Known<Message<'Res_Explore_Clock_Slots'>['slots']>([])
  private bless: { blood_weaken?: number } | null = null
  private curWave: WaveRecord | null = null
  private readonly foes = new FoesAhead()
  /** the bag has many torches, and the player hasn't looked at them yet */
  hasManyTorches = false
  private mayHintTorches = true
  /** keys that the server has sent; other keys hold defaults */
  private readonly told = new Set<number>()

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(ExploreVal._default, notify)
  }

  getCfg<Name extends keyof ExploreTables>(name: Name) {
    return zq.cfg.get('Explore').get(name)
  }

  // ---------------------------------------------------------------- values

  /** the stage reached */
  get guanka(): number {
    return this.get(Keys.guanka) ?? 0
  }

  /** see `ExploreVal` */
  get isVisit(): boolean {
    return this.get(Keys.isVisit) === 1
  }

  /** the last stage passed */
  get passed(): number {
    return this.get(Keys.passExplore) ?? 0
  }

  /** the last wave that the player has reached in the stage */
  get wave(): number {
    return this.get(Keys.wave) ?? 0
  }

  /** the level of the idle income */
  get gain_level(): number {
    return this.get(Keys.gain_level) ?? 0
  }

  /** the burning torch; 0 for none */
  get torchID(): number {
    return this.get(Keys.torch_id) ?? 0
  }

  /** 1: the first torch never goes out */
  get foreventZf(): number {
    return this.get(Keys.forevent_zhufu) ?? 0
  }

  /** The burning torch is the first one, which never goes out once it is blessed. */
  get isTorchLasting(): boolean {
    return this.torchID === TORCHES[0] && this.foreventZf === 1
  }

  override onSetMetaData(key: number, previous?: number | string): void {
    switch (key) {
      case Keys.guanka:
        this.onStage()
        break
      case Keys.torch_id:
      case Keys.forevent_zhufu:
        if (this.told.has(key) && previous !== this.get(key)) {
          zq.gms.dispatchEvent('UseTorchIDChange')
          zq.gms.dispatchEvent('UpdateXfInfoView')
        }
        this.told.add(key)
        break
      case Keys.start_time:
        zq.gms.dispatchEvent('UpdateXfInfoView')
        break
      case Keys.gain_level:
        this.isIncomeUp ||= this.knownLevel !== undefined && this.gain_level > this.knownLevel
        this.knownLevel = this.gain_level
        break
    }
  }

  private onStage(): void {
    if (this.guanka === this.knownStage) {
      return
    }
    this.knownStage = this.guanka
    zq.gms.dispatchEvent('ExploreGuankaUpdate')
    this.prepareFoes()
    // the tutorial begins when no window lies over the idle battle: until then taps still count
    if (this.guanka === GUIDED_STAGE && zq.guide.logic.isInGuajiView()) {
      zq.guide.lockView()
    }
    zq.timer.scheduleOnce(() => zq.guide.logic.checkGuideByGuanka(), GUIDE_SECONDS)
    zq.guide.logic.triggerXianling()
    recheckForStage()
  }

  // ---------------------------------------------------------------- the idle battle

  getChallengeInfo(_again?: unknown, wave = this.wave): Challenge {
    return nextChallenge(this.guanka, wave)
  }

  setCurFightGkCfg(wave: WaveRecord | null): void {
    this.curWave = wave
    this.prepareFoes()
  }

  private prepareFoes(): void {
    zq.timer.scheduleOnce(() => this.foes.prepare(this.guanka, this.wave), PRELOAD_SECONDS)
  }

  /** the present wave */
  getCurFightGkCfg(): WaveRecord | null {
    return this.curWave
  }

  /** Stages are never repeated, because the road has no end. */
  getCurIsLoop(): boolean {
    return false
  }

  getGkName(stage = this.guanka): string {
    return GameUtils.localized('explore.gkName', [stage])
  }

  onResBless(body: ExploreModel['bless']): void {
    this.bless = body
  }

  /** the factor by which the blessing reduces the HP of idle enemies */
  getBloodWeaken(): number {
    return this.bless?.blood_weaken || 1
  }

  // ---------------------------------------------------------------- torches

  /** the skill that the torch gives to each own unit */
  getTorchSkill(): number | undefined {
    return this.torchID ? this.getCfg('Torch').get(this.torchID)?.skill : undefined
  }

  /** seconds that the last use of a torch has added */
  getAddTime(): number {
    return this.get(Keys.torch_add_time) ?? 0
  }

  getTorchLeftTime(): number {
    const end = (this.get(Keys.torch_start_time) ?? 0) + this.getAddTime()
    return this.torchID ? Math.max(0, Math.floor(end - zq.timer.getServerTime())) : 0
  }

  getZfShareLeftTimes(): number {
    return Math.max(0, MOST_SHARES - (this.get(Keys.torch_share_times) ?? 0))
  }

  getXianfuState(): TorchHint {
    return torchHint({ guanka: this.guanka, torchID: this.torchID, isBlessed: this.foreventZf === 1 })
  }

  // ---------------------------------------------------------------- the idle income

  /** Seconds for which income has gathered. */
  getOnlineTime(): number {
    const passed = Math.floor(zq.timer.getServerTime() - (this.get(Keys.start_time) ?? 0))
    return Math.min(Math.max(0, passed), this.getOnlineMaxTime())
  }

  /** Seconds that a card for life adds. */
  private get secondsOfCard(): number {
    const { WelfareModel } = models
    const card = WelfareModel.getPrivilegeData(WelfareModel.lifeCardCode)
    return card ? (WelfareModel.getPrivilegeLifeLongCfg(card.id)?.duration ?? 0) : 0
  }

  /** Seconds for which income gathers. `plain` leaves out the time that friends and cards add. */
  getOnlineMaxTime(level = this.get(Keys.long_idx) ?? 0, plain = false): number {
    const friends = plain ? 0 : this.clockSlots.value.filter(({ role_info }) => role_info).length
    const more = plain ? 0 : this.secondsOfCard
    return storeSeconds(this.getCfg('Config'), level, friends) + more
  }

  /** Seconds until nothing more is added; 0 when the store is full. */
  getLeftOfflineTime(): number {
    return this.getOnlineMaxTime() - this.getOnlineTime()
  }

  /** The income of a level: [code, amount a second]. */
  getLingqiEfficiency(level = this.gain_level): readonly ItemPair[] {
    return this.getCfg('Idle').get(level)?.income ?? []
  }

  /** the income at the player's own level */
  get incomes(): Partial<IdleRow> {
    return this.getCfg('Idle').get(this.gain_level) ?? {}
  }

  /** Converts awards that the tables give in minutes of income into amounts for this player. */
  byTime(awards: readonly ItemPair[] = []): ItemPair[] {
    return awards.map((one) => byTime(one, this.incomes))
  }

  /** resource -> income of the player's own idle battle a second, once the server has sent it */
  get exploreAwardMap(): { readonly [code: string]: number | string | undefined } {
    return this.income.value
  }

  setExploreAward(award: readonly IdleAward[]): void {
    this.income.value = Object.fromEntries(award.map(({ key, value }) => [key, value]))
  }

  setGjAwards(awards: IdleAward[]): void {
    this.awards = awards
  }

  getGjAwards(): IdleAward[] {
    return this.awards
  }

  get gjAwards(): IdleAward[] {
    return this.awards
  }

  getLevelAwardData(): LevelAward[] {
    const claimed = String(this.get<string>(Keys.level_awards) ?? '').split(',')
    return this.getCfg('LevelAward').values.map((cfg) => ({
      cfg,
      unlock: this.gain_level >= cfg.id,
      done: claimed.includes(String(cfg.id)),
    }))
  }

  // ---------------------------------------------------------------- a longer store

  onResGuajiAddClockSlot({ slots }: Message<'Res_Explore_Clock_Slots'>): void {
    this.clockSlots.value = slots
  }

  getClockSlots(): Message<'Res_Explore_Clock_Slots'>['slots'] {
    return this.clockSlots.value
  }

  hasBuyToTopAddClock(): boolean {
    return (this.get(Keys.long_idx) ?? 0) >= (this.getCfg('Config').add_forever_recharge?.length ?? 0)
  }

  get hasOpenAddClockWin(): boolean {
    return storage.getBoolean(CLOCK_SEEN)
  }

  setHasOpenAddClockWin(): void {
    storage.set(CLOCK_SEEN, true)
  }

  // ---------------------------------------------------------------- while the player was away

  setOfflineGk(body: OfflineResult | null): void {
    this.offlineGk = body
  }

  setOfflineGk2(body: Hunt | null): void {
    this.offlineGk2 = body
  }

  /** Shows the awards of a paid hunt, also when its window has closed. */
  showHunt({ awards }: OfflineResult): void {
    if (!zq.module.has(UIID.ExploreHook2Win)) {
      showThings(awards)
    }
  }

  checkHasOfflineGk2(hunt: Draft<Hunt> | null = this.offlineGk2): boolean {
    return (hunt?.type_awards?.length ?? 0) > 0
  }

  /** The price of hunts in coupons. */
  getOfflineGk2PlayTotal(count: number): number {
    return couponPrice(this.getOfflineGk2Pay()) * count
  }

  /** The charge that buys a hunt. */
  getOfflineGk2Pay(): ChargeConfigRow {
    const id = this.getCfg('Config').offline_pay ?? 0
    return zq.cfg.get('Charge').get('ChargeConfig').get(id) ?? { id }
  }

  getOfflineSubToggle(): boolean {
    return storage.get(SUBSCRIBED) === '1'
  }

  setOfflineSubToggle(isOn: boolean): void {
    storage.set(SUBSCRIBED, isOn ? '1' : '0')
  }

  /** Asks the host for a reminder when the store is full. The host needs a new request for each reminder. */
  checkThenSubscribeOfflineAward(isOn: boolean): void {
    if (isOn && shared.SdkUtils?.subscribeEnable()) {
      shared.SdkUtils.reqSubscribe([WxSubscribeType.OfflineAward])
    }
  }

  // ---------------------------------------------------------------- passed stages

  get lotterInfo(): Partial<Message<'Res_Explore_Lottery'>> | null {
    return this.lottery.value
  }

  updateLotteryInfo(body: ExploreModel['lotterInfo']): void {
    this.lottery.value = body
  }

  /** The state of each award for passed stages, beginning with the first award. */
  get passAward(): StageAward[] {
    const claimed = String(this.get<string>(Keys.pass_awards) ?? '').split(',')
    const { passed } = this
    return this.getCfg('Reward').values.map(({ id, explore }) =>
      claimed.includes(String(id)) ? StageAward.claimed : passed >= explore ? StageAward.ready : StageAward.locked,
    )
  }

  /** The lottery has a prize to draw, or its pools have to be chosen first. */
  checkPassAward(): boolean {
    const { id, pool_a, pool_b, pool_c } = this.lotterInfo ?? { id: 0 }
    const row = id ? zq.cfg.get('Box').get('Box').get(id) : null
    const filled = [pool_a, pool_b, pool_c].filter((pool) => pool && pool.length > 0).length
    return row !== null && (filled < 3 || this.guanka > (row.explore ?? 0))
  }

  // ---------------------------------------------------------------- badges

  override get badgeChecks(): readonly (() => void)[] {
    return [this.checkRed, this.checkPassed]
  }

  private checkPassed(): void {
    zq.rd.setRdTimes(Red.passAward, isOpen('ExpLotteryWin') && this.checkPassAward() ? 1 : 0)
    zq.rd.setRdTimes(Red.pass_list, this.passAward.includes(StageAward.ready) ? 1 : 0)
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(Red.award_full, this.getOnlineTime() >= this.getOnlineMaxTime() ? 1 : 0)
    zq.rd.setRdTimes(Red.first_add_clock, 'ExploreAddClockWin' in UIID && !this.hasOpenAddClockWin ? 1 : 0)
    zq.rd.setRdTimes(Red.level_award, this.getLevelAwardData().some(({ unlock, done }) => unlock && !done) ? 1 : 0)
    const canLight = !this.torchID && TORCHES.some((torch) => mayLight(torch, this.guanka))
    zq.rd.setRdTimes(Red.has_torch_item, canLight ? 1 : 0)
    this.hintManyTorches()
  }

  /** Once a run of the client. */
  private hintManyTorches(): void {
    const item = torchItem(1)
    if (this.mayHintTorches && item && models.BagModel.getItemCount(item) >= MANY_TORCHES) {
      this.mayHintTorches = false
      this.hasManyTorches = true
    }
    zq.rd.setRdTimes(MANY_TORCHES_RED, Number(this.hasManyTorches))
  }
}
