import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { YunActModel } from '../YunActModel'
import type { DrawConfig } from './tables'

export const FEW = 10

/** Base of events whose prizes are drawn: badges follow the bag, contents the phase. */
export abstract class DrawModel<Config extends DrawConfig = DrawConfig> extends YunActModel {
  /** values by which it begins */
  protected readonly defaults: { readonly [key: number]: number } = {}

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(this.defaults, notify)
  }

  /** Lights what can be drawn or claimed. */
  protected abstract override checkRed(): void

  get config(): Config {
    return (this.getCfg()?.get('Config') ?? {}) as Config
  }

  /** What pays for a draw. */
  get token(): number {
    return this.config.prop ?? this.config.property ?? 0
  }

  /** The large number for who has so many tokens, else ten. */
  protected manyOf(most = FEW): number {
    return GameUtils.isEnoughItem(this.token, most) ? most : FEW
  }

  /** What the names of tables and texts that hold today end with. */
  get getKeyByDay(): number | string | undefined {
    return models.YunModel.getKeyByFly({ actId: this.type })
  }

  /** The same for events with two contents: only the names of the second ones end with something. */
  protected get secondKey(): '' | '1' {
    const day = models.YunModel.getActOpenDayById(this.type)
    const at = this.config.phase?.findIndex(([from, to]) => from <= day && day <= to) ?? 0
    return at > 0 ? '1' : ''
  }

  /** Round of an event that comes again with other contents. */
  get getCycle(): number {
    return models.YunModel.getActOpenData(this.type)?.cycle ?? 1
  }

  protected showDrawReds(one: number, ten: number): void {
    this.showRed(one, GameUtils.isEnoughItem(this.token, 1))
    this.showRed(ten, GameUtils.isEnoughItem(this.token, FEW))
  }
}
