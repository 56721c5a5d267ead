import { BaseModel } from '../app/BaseModel'

export class ExpFightCfgModel extends BaseModel {
  declare static readonly ins: ExpFightCfgModel

  // biome-ignore lint/suspicious/noExplicitAny: the server's configs of the idle stages
  private readonly fights = new Map<number, any>()
  // biome-ignore lint/suspicious/noExplicitAny: as above
  private readonly stages = new Map<number, any>()

  // biome-ignore lint/suspicious/noExplicitAny: as above
  onResFightCfgs(body: { cfg?: any[] }): void {
    for (const fight of body.cfg ?? []) {
      this.fights.set(fight.id, fight)
    }
  }

  // biome-ignore lint/suspicious/noExplicitAny: as above
  onResExpCfgs(body: { cfg?: any[] }): void {
    const first = body.cfg?.[0]
    if (first) {
      this.stages.set(first.id, body.cfg)
    }
  }

  // biome-ignore lint/suspicious/noExplicitAny: as above
  getFightCfg(fightId: number): any {
    return this.fights.get(fightId)
  }

  /** A stage's waves, or one of them. */
  // biome-ignore lint/suspicious/noExplicitAny: as above
  getInfoCfg(stage: number, wave?: number): any {
    const waves = this.stages.get(stage)
    return wave === undefined ? waves : waves?.find((one: { cid: number }) => one.cid === wave)
  }
}
