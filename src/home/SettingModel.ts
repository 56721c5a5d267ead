import { BaseModel } from '../app/BaseModel'
import { GameUtils } from '../app/items/GameUtils'
import { UIID } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { zq } from '../app/zq'
import { FightCtr } from '../battle/FightCtr'
import type { FightDataVO } from '../battle/FightDataVO'
import { gJBattleType } from '../battle/fightTypes'
import { storage } from '../framework'

export const SettingVal = {
  Keys: {
    fight_speed: 1,
    sound_open: 2,
    city_music: 3,
    music_val: 4,
    use_free_name: 5,
    use_free_sex: 6,
    /** 1: others see the player's VIP level */
    show_vip: 8,
  },
  _default: { 1: 1, 2: 1, 3: 0, 4: 1, 5: 0, 6: 0 },
} as const
const { Keys } = SettingVal

export class SettingModel extends BaseModel {
  declare static readonly ins: SettingModel

  /** false while a view runs by itself that power saving must not cover */
  isOpenSaving = true
  /** timer of the last wait for power saving, also after it has ended; empty before the first wait */
  private wait = ''

  constructor() {
    super()
    zq.gms.on('BattleResultWinOpen', (_, fight) => this.onResult(fight), this)
  }

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(SettingVal._default, notify)
  }

  /** Others see the player's VIP level. */
  get showsVip(): boolean {
    return this.get(Keys.show_vip) === 1
  }

  /** The first change of sex costs nothing. */
  hasFreeSexTimes(): boolean {
    return (this.get(Keys.use_free_sex) ?? 0) < 1
  }

  hasFreeNameTimes(): boolean {
    return (this.get(Keys.use_free_name) ?? 0) < 1
  }

  getStorage(key: string): number {
    return storage.getNumber(key, key === StorageKey.ClickEffSetting ? 1 : 0)
  }

  setStorage(key: string, value: number): void {
    storage.set(key, value)
  }

  // ---------------------------------------------------------------- power saving

  /** Seconds without a touch after which the screen rests; 0 for never. */
  private get savingSeconds(): number {
    const { power_saving } = zq.cfg.get('Basics').get('Basics')
    return power_saving?.[this.getStorage(StorageKey.PowerSavingTimeSetting)]?.[0] ?? 0
  }

  /** Starts the waiting time for power saving again. */
  setPsSchedule(): void {
    if (!GameUtils.checkOpenLimit(UIID.PowerSavingSettingWin, false)) {
      return
    }
    this.removePsSchedule()
    const seconds = this.savingSeconds
    if (seconds > 0) {
      this.wait = zq.timer.scheduleOnce(() => this.rest(), seconds)
    }
  }

  /** Starts the waiting time if the feature has just opened. */
  setPsScheduleByOpen(): void {
    if (!this.wait) {
      this.setPsSchedule()
    }
  }

  removePsSchedule(): void {
    zq.timer.unschedule(this.wait)
  }

  /** A player who has watched a fight is there until its end, and the next one may begin by itself. */
  private onResult(fight: FightDataVO | undefined): void {
    // the idle battle goes on, and loses, while nobody is there
    if (fight && !gJBattleType.includes(fight.fightType)) {
      this.setPsSchedule()
    }
  }

  private get isQuizRunning(): boolean {
    return zq.module.has(UIID.QuestionPage) && !zq.module.has(UIID.QuestionResultWin)
  }

  private rest(): void {
    if (FightCtr.ins.battleing || this.isQuizRunning) {
      // a player who watches a fight, or stands on the right side of a quiz, has no reason to touch the screen
      this.setPsSchedule()
    } else if (this.isOpenSaving && !zq.module.has(UIID.PowerSavingWin)) {
      zq.module.open(UIID.PowerSavingWin)
    }
  }
}
