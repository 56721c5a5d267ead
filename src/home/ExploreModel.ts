import { BaseModel } from '../app/BaseModel'

export const ExploreVal = { Keys: { guanka: 1 }, _default: { 1: 1 } }

export class ExploreModel extends BaseModel {
  declare static readonly ins: ExploreModel

  // biome-ignore lint/suspicious/noExplicitAny: records of the idle pushes
  private readonly pushed: { [kind: string]: any } = {}

  /** the stage reached */
  get guanka(): number {
    return this.get(ExploreVal.Keys.guanka) ?? 0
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
