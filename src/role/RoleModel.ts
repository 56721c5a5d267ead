import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { ImageRow } from '../app/cfg/rows'
import { GlobalVar } from '../app/GlobalVar'
import { SystemType } from '../app/items/GameEnum'
import { GameUtils } from '../app/items/GameUtils'
import { localized } from '../app/items/texts'
import { Known } from '../app/reads'
import { GameEvent, models } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { zq } from '../app/zq'
import { storage } from '../framework'
import { showInTurn } from '../items/gain/awardQueue'
import { canBreak, type LevelPlan, levelPlan, type RealmPlan, realmPlan, skillOfNextStage } from './growth/plans'
import { type Collected, LookShelf, looksOf } from './LookShelf'
import { NewLooks } from './NewLooks'
import { RoleVal } from './RoleVal'
import type { RoleTypes } from './RoleVO'
import { RoleVO } from './RoleVO'
import { HERO_LIGHTS, LookMark, NEW_LOOKS, unseenBubbles } from './roleBadges'

export { RoleVal }

export interface RoleInfo {
  info?: Partial<RoleTypes['meta']> | { role_id?: number | string }
  regist_time?: number
  login_day?: number
}

const { Keys } = RoleVal

/** looks whose time runs out without a message of the server */
const EXPIRING: readonly number[] = [SystemType.Image, SystemType.Rider, SystemType.Title]
/** looks whose remaining time a list of looks shows */
const LASTING: readonly number[] = [...EXPIRING, SystemType.HeadFrame]
const COLLECTED: readonly number[] = [...LASTING, SystemType.ExploreBg, SystemType.FarmBg, SystemType.CallingCard]
/** local store: the player has seen once that he can change his name for free */
const FREE_NAME_SEEN = 'FreeNameSeen'

/** The player's own hero: his identity, his growth, and his looks. */
export class RoleModel extends BaseModel {
  declare static readonly ins: RoleModel

  readonly vo = new RoleVO()
  readonly shelf = new LookShelf()
  private readonly newLooks = new NewLooks()
  /** the login reply has come */
  loginSuccess = false
  /** sex is chosen only when a role is made */
  created = false
  loginDay = 0
  registTime = 0
  /** combat power of the main line-up as last worked out, decimal text */
  private readonly teamPower = new Known('0')

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(RoleVal._default, notify)
  }

  /** Celebrates a higher VIP level, but not one that comes with a login. */
  override onSetMetaData(key: number, previous: number | string | undefined): void {
    const isRise = key === Keys.Vip_Level && this.vip > Number(previous ?? 0)
    if (key === Keys.Vip_Level && this.vip !== Number(previous ?? 0)) {
      models.CombatModel.checkStrength()
    }
    if (isRise && GlobalVar.isEnterGame && models.MsgModel.isSucLogin) {
      showInTurn(['RoleVipUpSuccWin'])
    }
  }

  get role_id(): number | string {
    return this.vo.getMeta('role_id')
  }

  get role_name(): string {
    return this.vo.name
  }

  get sex(): number {
    return this.vo.getMeta('sex')
  }

  get head(): number {
    return this.vo.getMeta('head')
  }

  get head_frame(): number {
    return this.vo.getMeta('head_frame')
  }

  get title(): number {
    return this.vo.getMeta('title')
  }

  get vip(): number {
    return this.get(Keys.Vip_Level) ?? 0
  }

  get vip_exp(): number {
    return this.get(Keys.Vip_Exp) ?? 0
  }

  isSVIP(level = this.vip): boolean {
    return level >= (zq.cfg.get('Vip')?.get('Config')?.radius_vip ?? Number.POSITIVE_INFINITY)
  }

  // ---------------------------------------------------------------- messages of the server

  updateInfo({ info, regist_time, login_day }: RoleInfo, partial = false, _own = false): void {
    this.vo.update((info ?? {}) as Partial<RoleTypes['meta']>, partial)
    this.created = this.sex !== 0
    this.registTime = regist_time ?? this.registTime
    this.loginDay = login_day ?? this.loginDay
    models.CombatModel.checkStrength()
    zq.gms.dispatchEvent(GameEvent.RoleInfoChange, Object.keys(info ?? {}))
  }

  /** Looks that come before the login reply were there already. */
  updateCollections({ uid, expiration_time }: Message<'Res_Collection'>): void {
    if (this.loginSuccess && !this.shelf.has(uid)) {
      this.checkTimeSkinRed(uid)
      this.showNewWin(uid)
    }
    this.shelf.set(uid, expiration_time)
    this.onLooksChanged()
  }

  /** The server knows of no such look, though it has told of it. */
  forgetLook(code: number): void {
    this.shelf.delete(code)
    this.onLooksChanged()
  }

  private onLooksChanged(): void {
    models.CombatModel.checkStrength()
    zq.gms.dispatchEvent(GameEvent.RoleInfoChange)
  }

  /** Marks a look as new. */
  checkTimeSkinRed(code: number): void {
    const kind = CfgUtils.getCodeType(code)
    const badge = NEW_LOOKS[kind]
    if (GlobalVar.isEnterGame && badge && CfgUtils.getCfgByCode(code)) {
      storage.set(badge.key + code, LookMark.isNew)
    }
  }

  /** Shows a look that the player has just got. */
  showNewWin(code: number): void {
    this.newLooks.add(code)
  }

  // ---------------------------------------------------------------- power and growth

  get power(): string {
    return this.teamPower.value
  }

  set power(power: string) {
    this.teamPower.value = power
  }

  refreshPower(): string {
    const main = models.FormModel.getMain()
    this.power = main ? GameUtils.getTeamPower(main, 0) : '0'
    return this.power
  }

  isRoleCanBreak(level: number): boolean {
    return canBreak(this.vo, level)
  }

  onGetRoleCanUpLv(): LevelPlan {
    return levelPlan(this.vo)
  }

  onGetRoleRefinCanUpLv(): RealmPlan {
    return realmPlan(this.vo)
  }

  getSkillChangeBreak(): ReturnType<typeof skillOfNextStage> {
    return skillOfNextStage(this.vo)
  }

  /** How many steps of refining the hero is away from one. */
  getBreakTipsLab(refiningLevel: number): string {
    const missing = refiningLevel - this.vo.refining_level
    return missing > 0 ? localized('role.stepsMissing', missing) : ''
  }

  // ---------------------------------------------------------------- looks

  /** Moment at which a look runs out; 0 for one that the player lacks. */
  getCollectionTime(code: number): number {
    return this.shelf.timeOf(code)
  }

  /** Seconds left of a look that the hero shows in fights and lists. @public */
  getImageLeftTime(code: number, sendTime?: number): number {
    return LASTING.includes(CfgUtils.getCodeType(code)) ? this.shelf.leftOf(code, sendTime) : 0
  }

  /** @public */
  getCollectLeftTime(code: number, sendTime?: number): number | undefined {
    const kind = CfgUtils.getCodeType(code)
    if (kind === SystemType.Head) {
      return this.shelf.timeOf(code)
    }
    return COLLECTED.includes(kind) ? this.shelf.leftOf(code, sendTime) : undefined
  }

  /** Requests looks again whose time is over. */
  checkCollectionsTime(): void {
    for (const code of this.shelf.codes) {
      const isOver = this.shelf.timeOf(code) !== 0 && this.shelf.leftOf(code) <= 0
      if (isOver && EXPIRING.includes(CfgUtils.getCodeType(code))) {
        zq.proxy.role.reqCollectionInfo(code)
      }
    }
  }

  getCollections(kind: number): Collected[] {
    return this.shelf.list(kind)
  }

  getOwnedTitles(): ImageRow[] {
    return this.shelf.codes
      .filter((code) => CfgUtils.getCodeType(code) === SystemType.Title && this.shelf.timeOf(code) > 0)
      .flatMap((code) => zq.cfg.get('Image').get('Title').get(code) ?? [])
  }

  partnerSkinUnLock(code: number): number {
    return models.CardModel.getCardSkins().get(code) ?? 0
  }

  /** This package has its pictures. */
  isImgResCanShowOnGame(code: number): boolean {
    return CfgUtils.getCfgByCode(code) !== null
  }

  /** above 0 while the player hasn't seen a new look; looks that every player has are never new */
  getCollectionReadState(code: number): number {
    const isPlain = !!CfgUtils.getCfgByCode<ImageRow>(code)?.unlock
    return this.shelf.timeOf(code) > 0 && !isPlain && !this.shelf.isSeen(code) ? 1 : 0
  }

  /** The look that an item of this code grants. */
  private lookOfItem(kind: number, item: number): ImageRow | null {
    const look = zq.cfg.get('Prop').get('Prop').get(item)?.image
    const rows = looksOf(kind)
    return (look ? rows?.get(look) : rows?.values.find(({ condition }) => condition === item)) ?? null
  }

  // each kind by its name, as the screens ask

  getSkinTime = (id: number): number => this.shelf.timeOf(id)
  getRiderTime = this.getSkinTime
  getTitleTime = this.getSkinTime
  getHeadFrameTime = this.getSkinTime
  getHeadTime = this.getSkinTime
  getExploreBgTime = this.getSkinTime
  getFarmBgTime = this.getSkinTime
  getCallingCardTime = this.getSkinTime
  getBackDecorationTime = this.getSkinTime

  getSkinLeftTime = (id: number, sendTime?: number): number => this.shelf.leftOf(id, sendTime)
  getRiderLeftTime = this.getSkinLeftTime
  getTitleLeftTime = this.getSkinLeftTime
  getHeadFrameLeftTime = this.getSkinLeftTime
  getExploreBgLeftTime = this.getSkinLeftTime
  getFarmeBgLeftTime = this.getSkinLeftTime
  getCallingCardLeftTime = this.getSkinLeftTime
  getBackDecorationLeftTime = this.getSkinLeftTime

  /** @public */
  getSkinCfgByItemId = (item: number): ImageRow | null => this.lookOfItem(SystemType.Image, item)
  /** @public */
  getTitleCfgByItemId = (item: number): ImageRow | null => this.lookOfItem(SystemType.Title, item)
  /** @public */
  getHeadFrameCfgByItemId = (item: number): ImageRow | null => this.lookOfItem(SystemType.HeadFrame, item)

  // ---------------------------------------------------------------- badges

  /** The player has looked at one look of a kind, or at all of them. */
  setHeadAllRead(kind: number, code?: number): void {
    if (kind === SystemType.CallingCard) {
      this.seeCards(code)
    } else {
      const unseen = kind === SystemType.ChatFrame ? unseenBubbles(this) : this.unreadOf(kind)
      const read = code === undefined ? unseen : unseen.filter((one) => one === code)
      if (read.length > 0) {
        this.shelf.see(read)
      }
    }
  }

  private unreadOf(kind: number): number[] {
    return this.shelf.codes.filter((code) => {
      const look = CfgUtils.getCodeType(code) === kind ? CfgUtils.getCfgByCode<ImageRow>(code) : null
      return look && !look.unlock && this.getCollectionReadState(code) > 0
    })
  }

  private seeCards(code?: number): void {
    if (code === undefined) {
      for (const card of looksOf(SystemType.CallingCard)?.keys ?? []) {
        storage.set(StorageKey.CallingCardRed + card, LookMark.seen)
      }
    } else if (storage.getNumber(StorageKey.CallingCardRed + code) === LookMark.isNew) {
      storage.set(StorageKey.CallingCardRed + code, LookMark.seen)
    }
  }

  override get badgeChecks(): readonly (() => void)[] {
    return HERO_LIGHTS.map((lights) => () => {
      for (const [red, isLit] of Object.entries(lights)) {
        zq.rd.setRdTimes(Number(red), Number(isLit(this)))
      }
    })
  }

  /** The first new name costs nothing: the profile says so until the player has been there. */
  get isNameFree(): boolean {
    return this.created && storage.getNumber(FREE_NAME_SEEN) !== 1 && models.SettingModel.hasFreeNameTimes()
  }

  setFreeNameCheck(flag: number): void {
    storage.set(FREE_NAME_SEEN, flag > 0 ? 0 : 1)
  }
}
