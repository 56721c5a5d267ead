import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { type Node, stopTweens, tween } from '../../../engine'
import type { Award } from '../../../items/gain/award'
import type { XList } from '../../../ui'
import { DrawPanel } from '../DrawPanel'
import { type DrawConfig, TargetState } from '../tables'
import { dueFirst } from '../targets/TargetItem'
import { CANDIDATE, FIXED, type RotaryModel, RotaryVal, type TurntableRow } from './RotaryModel'
import { RotaryTableItem } from './RotaryTableItem'
import type { RotaryTarget } from './RotaryTargetItem'
import './RotaryTargetItem'

const DRAW = 1
const SECTOR = 45
const [TURNS, TURN_SECONDS, LAST_SECONDS] = [8 * 360, 2, 0.5] as const
/** the player sees what has lit up before the award covers it */
const SEEN_SECONDS = 0.4
const { Red } = RotaryVal
/** by the event's skin */
const WORDS: { readonly [skin: number]: string | undefined } = {
  ...Object.fromEntries([1, 3, 5].map((skin) => [skin, 'act.zhuanp'])),
  ...Object.fromEntries([2, 4, 6].map((skin) => [skin, 'act.xuyuan'])),
}

/** Clockwise from the top to the middle of a sector. */
export const angleOf = (sector: number): number => SECTOR * sector - SECTOR / 2

/** A wheel of eight prizes, one of them wished for: a pointer turns and stops at what was drawn first. */
export class RotaryView extends DrawPanel<RotaryModel> {
  protected override readonly buttons = {
    one: 'btnOne',
    many: 'btnTen',
    words: 'act.qifu',
    reds: [Red.item1, Red.item10],
  } as const
  protected override readonly skipKey = StorageKey.RotaryJump
  private startId: number | undefined
  private hasScrolled = false

  /** That of the set that holds; rules and background are the same for both. */
  protected override get config(): DrawConfig {
    const { explain, all_convert } = super.config
    return { ...this.actModel.getCfgByTag('Config'), explain, all_convert }
  }

  protected override get drawWords(): string {
    return WORDS[this.getViewCfg?.skin ?? 1] ?? 'act.qifu'
  }

  /** The sector of the wish: the first of all that can be wished for. */
  get wishStartId(): number {
    this.startId ??= this.actModel.prizes.find(({ show }) => show === CANDIDATE)?.id ?? Number.POSITIVE_INFINITY
    return this.startId
  }

  override initEvents(): void {
    this.addEvent('PopRotaryAwardWin', (_, award) => this.holdAward(award))
    this.addEvent('PrayTreeGainWinClose', () => this.putOut())
    this.addEvent('YunAction', (_, { id, action, params }) => {
      if (id === this.actId && action === DRAW) {
        this.spin(params)
      }
    })
  }

  override initShow(): void {
    this.keepDrawn(this.drawWheel)
    this.keepDrawn(this.drawTargets)
    this.showTimeLeft('labTime')
  }

  private drawWheel(): void {
    const { actModel: model, actId } = this
    for (const row of model.prizes.filter(({ id }) => id <= this.wishStartId)) {
      const cfg: TurntableRow | undefined = row.show === FIXED ? row : model.wish
      this.cellOf(row.id)?.setData({ cfg, actId })
    }
    this.updateLabel('labCount', model.draws)
  }

  /** All that can be wished for share one sector. */
  private cellOf(id: number): RotaryTableItem | null {
    return this.get(`item${Math.min(id, this.wishStartId)}`, RotaryTableItem)
  }

  // ---------------------------------------------------------------- drawing

  protected override mayDraw(count: number): boolean {
    if (!super.mayDraw(count)) {
      return false
    }
    if (this.actModel.needsWish) {
      this.cellOf(this.wishStartId)?.pointHere()
      return false
    }
    return true
  }

  private spin(drawn: readonly number[]): void {
    const pointer = this.get('nodePointer')
    const angle = angleOf(Math.min(drawn[0] ?? 1, this.wishStartId))
    this.putOut()
    if (!pointer) {
      return
    }
    this.beginPlay(() => this.stopAt(pointer, angle, drawn))
    stopTweens(pointer)
    pointer.angle = 0
    if (this.isSkipped || this.config.effect === 1) {
      this.endPlay()
      return
    }
    tween(pointer)
      .to(TURN_SECONDS, { angle: -TURNS })
      .to(LAST_SECONDS, { angle: -TURNS - angle }, { easing: 'quadOut' })
      .call(() => this.lightUp(drawn))
      .delay(SEEN_SECONDS)
      .call(() => this.endPlay())
      .start()
  }

  private stopAt(pointer: Node, angle: number, drawn: readonly number[]): void {
    stopTweens(pointer)
    pointer.angle = -angle
    this.lightUp(drawn)
  }

  private lightUp(drawn: readonly number[]): void {
    for (const id of drawn) {
      this.cellOf(id)?.showEff(true)
    }
  }

  private putOut(): void {
    for (const { id } of this.actModel.prizes) {
      this.cellOf(id)?.showEff(false)
    }
  }

  protected override openAward(msg: Award): void {
    zq.module.open(UIID.PrayTreeGainWin, { msg: structuredClone(msg), btnText: 'act.qifu', ...this.offer })
  }

  // ---------------------------------------------------------------- awards for many draws

  private drawTargets(): void {
    const { actModel: model } = this
    const { targets } = model
    const list = this.updateXList(
      'listTarget',
      targets.map((row, at): RotaryTarget => ({ row, next: targets[at + 1], model })),
    )
    if (!this.hasScrolled) {
      this.hasScrolled = true
      this.autoListAward(list)
    }
  }

  /** To what can be claimed, or to what comes next. */
  private autoListAward(list: XList): void {
    const { actModel: model } = this
    const [first] = dueFirst(model.targets, (row) => model.getState(row))
    const isLeft = first && model.getState(first) !== TargetState.claimed
    list.scrollTo(isLeft ? model.targets.indexOf(first) : 0)
  }
}
