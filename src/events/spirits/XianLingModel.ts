/*
 * Holds what the call for spirits knows beyond the daily draw: the purchases of each pack and the
 * state of the targets. `setShop` stores the purchases from the server, while the claims and the
 * inherited `count` of draws decide about targets. From these the model works out the badges, the
 * glow of the egg and the rows that the views list.
 */
import type { Message } from '../../../proto'
import { GoalState } from '../../app/claims'
import { Known } from '../../app/reads'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { isFree, isSoldOut, needsVip } from '../../commerce/PackCell'
import { DailyDrawModel, DailyDrawVal } from './DailyDrawModel'
import { targetKey } from './rules'
import type { DrawPrice, SpiritTargetRow } from './tables'

/** @public */
export const XianLingVal = DailyDrawVal

/** `pack`: a free pack can be claimed; `target`: a target can be claimed */
export const XianLingRed = { free: 70160101, ten: 70160201, pack: 70161001, target: 70161002 } as const

/** Holds the call for spirits, with its packs and targets. */
export class XianLingModel extends DailyDrawModel {
  declare static readonly ins: XianLingModel
  protected override readonly view = 'XianLingWin'
  override readonly reds = XianLingRed
  /** charge -> number of purchases */
  private readonly packs = new Known<Message<'Res_Spirit_Shop'>['goods']>([])

  protected get config(): DrawPrice | undefined {
    return zq.cfg.get('HatchXian')?.get('Config')
  }

  setShop({ goods }: Message<'Res_Spirit_Shop'>): void {
    this.packs.value = goods
  }

  protected override checkRed(): void {
    super.checkRed()
    this.checkPageRed()
  }

  /** Lights the badges for free packs and reached targets. */
  private checkPageRed(): void {
    const { isOpen } = this
    // The tables may be missing here. Both searches then give undefined, and the badges are set to
    // 0.
    const tables = zq.cfg.get('HatchXian')
    const isPackDue = tables?.get('Shop').values.some(({ id }) => {
      const cfg = models.ChargeModel.getChargeCfg(id)
      return !!cfg && isFree(cfg) && !needsVip(cfg) && !isSoldOut({ cfg, bought: this.getBought(id) })
    })
    const isTargetDue = tables?.get('TargetAct').values.some((row) => this.getTargetState(row) === GoalState.ready)
    zq.rd.setRdTimes(this.reds.pack, Number(isOpen && !!isPackDue))
    zq.rd.setRdTimes(this.reds.target, Number(isOpen && !!isTargetDue))
  }

  getBought(charge: number): number {
    // A charge that the server has not listed counts as never bought.
    return this.packs.value.find(({ key }) => key === charge)?.value ?? 0
  }

  /** Progress from the last target to the next one, from 0 to 1. */
  get nearness(): number {
    const targets = zq.cfg
      .get('HatchXian')
      .get('TargetAct')
      .values.map(({ target }) => target)
    // `find` takes the first larger target, so the table must be in ascending order. With targets
    // 50, 100 and 200 and a count of 120, `next` is 200 and `last` is 100, which gives 20 / 100 =
    // 0.2. Before the first target `last` is 0; after the final one the result is 1.
    const next = targets.find((target) => target > this.count)
    const last = Math.max(0, ...targets.filter((target) => target <= this.count))
    return next === undefined ? 1 : (this.count - last) / (next - last)
  }

  getTargetState({ id, target }: SpiritTargetRow): GoalState {
    // The claim is tested first, because the count still reaches the target after claiming and
    // would report it as ready again.
    if (this.get(targetKey(id))) {
      return GoalState.claimed
    }
    return this.count >= target ? GoalState.ready : GoalState.running
  }
}
