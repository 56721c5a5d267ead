import { BaseModel } from '../app/BaseModel'
import type { ItemPair } from '../app/cfg/rows'
import { zq } from '../app/zq'
import { ExploreVal } from './ExploreVal'

export { ExploreVal }

const { Keys } = ExploreVal

export class ExploreModel extends BaseModel {
  declare static readonly ins: ExploreModel

  // biome-ignore lint/suspicious/noExplicitAny: records of the idle pushes
  private readonly pushed: { [kind: string]: any } = {}

  /** the stage that was told last */
  private knownStage: number | undefined

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(ExploreVal._default, notify)
  }

  override onSetMetaData(key: number): void {
    if (key === Keys.guanka && this.guanka !== this.knownStage) {
      this.knownStage = this.guanka
      zq.gms.dispatchEvent('ExploreGuankaUpdate')
    }
  }

  /** the stage reached */
  get guanka(): number {
    return this.get(Keys.guanka) ?? 0
  }

  /** the last wave reached in it */
  get wave(): number {
    return this.get(Keys.wave) ?? 0
  }

  /** the level of the idle income */
  get gain_level(): number {
    return this.get(Keys.gain_level) ?? 0
  }

  /** the torch that burns; 0 for none */
  get torchID(): number {
    return this.get(Keys.torch_id) ?? 0
  }

  /** 1: the first torch never goes out */
  get foreventZf(): number {
    return this.get(Keys.forevent_zhufu) ?? 0
  }

  /** a skill that the torch lends to every own unit */
  getTorchSkill(): number | undefined {
    return undefined
  }

  /** by how much the blessing weakens idle enemies: a factor of their HP */
  getBloodWeaken(): number {
    return 1
  }

  /** the wave that is fought */
  getCurFightGkCfg(): { readonly type?: number } | null {
    return null
  }

  /** What an income level brings: [code, amount a second]. */
  getLingqiEfficiency(level = this.gain_level): readonly ItemPair[] {
    return zq.cfg.get('Explore').get('Idle').get(level)?.income ?? []
  }

  /** resource -> what the player's own idle battle brings a second, once the server has told it */
  get exploreAwardMap(): { readonly [code: string]: number | string | undefined } {
    return this.pushed.award ?? {}
  }

  onResBless(body: unknown): void {
    this.pushed.bless = body
  }

  setOfflineGk(body: unknown): void {
    this.pushed.offline = body
  }

  setOfflineGk2(body: unknown): void {
    this.pushed.offline2 = body
  }

  setExploreAward(award: unknown): void {
    this.pushed.award = award
  }

  setGjAwards(awards: unknown[]): void {
    this.pushed.awards = awards
  }

  getGjAwards(): { key: number; value: number | string }[] {
    return this.pushed.awards ?? []
  }

  onResGuajiAddClockSlot(body: unknown): void {
    this.pushed.clockSlot = body
  }

  updateLotteryInfo(body: unknown): void {
    this.pushed.lottery = body
  }

  /** The first torch can be lit again once its price is held. */
  refreshTorch(): void {}

  onBagMaterialUpdate(_item: { code: number }): void {}
}
