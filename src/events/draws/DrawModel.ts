import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { YunActModel } from '../YunActModel'
import type { DrawConfig } from './tables'

/** the draws that are offered when the tokens don't pay for more */
export const FEW = 10

/** Base of the models of draws. Their badges depend on the bag, their contents on the phase of the event. */
export abstract class DrawModel<Config extends DrawConfig = DrawConfig> extends YunActModel {
  /** initial values */
  protected readonly defaults: { readonly [key: number]: number } = {}

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(this.defaults, notify)
  }

  /** Lights the badges for possible draws and claimable awards. */
  protected abstract override checkRed(): void

  get config(): Config {
    return (this.getCfg()?.get('Config') ?? {}) as Config
  }

  /** Item that pays for a draw. */
  get token(): number {
    return this.config.prop ?? this.config.property ?? 0
  }

  /** Gives the large number of draws if the player has enough tokens, otherwise ten. */
  protected manyOf(most = FEW): number {
    return GameUtils.isEnoughItem(this.token, most) ? most : FEW
  }

  /** Ending of the names of tables and texts that are valid today. */
  get getKeyByDay(): number | string | undefined {
    return models.YunModel.getKeyByFly({ actId: this.type })
  }

  /** A table of today's phase; none before and after the event, since its phase is unknown then. */
  // biome-ignore lint/suspicious/noExplicitAny: each table has rows of its own
  protected tableOfDay(name: string): any {
    return this.getKeyByDay === undefined ? undefined : this.getCfg()?.get(name)
  }

  /** The same for events with two contents: only the names of the second ones have an ending. */
  protected get secondKey(): '' | '1' {
    const day = models.YunModel.getActOpenDayById(this.type)
    const at = this.config.phase?.findIndex(([from, to]) => from <= day && day <= to) ?? 0
    return at > 0 ? '1' : ''
  }

  /** Round of a recurring event, whose contents change. */
  get getCycle(): number {
    return models.YunModel.getActOpenData(this.type)?.cycle ?? 1
  }

  protected showDrawReds(one: number, ten: number): void {
    this.showRed(one, GameUtils.isEnoughItem(this.token, 1))
    this.showRed(ten, GameUtils.isEnoughItem(this.token, FEW))
  }
}
