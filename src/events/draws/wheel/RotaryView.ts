import { Claim } from '../../../app/claims'
import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { type Node, stopTweens, tween } from '../../../engine'
import type { Award } from '../../../items/gain/award'
import type { XList } from '../../../ui'
import { DrawPanel } from '../DrawPanel'
import { DRAW } from '../rules'
import type { DrawConfig } from '../tables'
import { dueFirst } from '../targets/TargetItem'
import { CANDIDATE, FIXED, type RotaryModel, RotaryVal, type TurntableRow } from './RotaryModel'
import { RotaryTableItem } from './RotaryTableItem'
import type { RotaryTarget } from './RotaryTargetItem'
import './RotaryTargetItem'

const SECTOR = 45
const [TURNS, TURN_SECONDS, LAST_SECONDS] = [8 * 360, 2, 0.5] as const
/** seconds for which the result is visible before the window of the award covers it */
const SEEN_SECONDS = 0.4
const { Red } = RotaryVal
/** label of the buttons, by the look of the event */
const WORDS: { readonly [skin: number]: string | undefined } = {
  ...Object.fromEntries([1, 3, 5].map((skin) => [skin, 'act.zhuanp'])),
  ...Object.fromEntries([2, 4, 6].map((skin) => [skin, 'act.xuyuan'])),
}

/** Gives the angle of a sector's middle, clockwise from the top. */
export const angleOf = (sector: number): number => SECTOR * sector - SECTOR / 2

/**
 * Shows a wheel of eight prizes, one of them chosen by the player. A pointer turns and stops at the first prize of the draw.
 */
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

  /** Gives the settings of the valid set. Rules and background are the same in both. */
  protected override get config(): DrawConfig {
    const { explain, all_convert } = super.config
    return { ...this.actModel.getCfgByTag('Config'), explain, all_convert }
  }

  protected override get drawWords(): string {
    return WORDS[this.getViewCfg?.skin ?? 1] ?? 'act.qifu'
  }

  /** The sector of the wish: the first prize that the player can wish for. */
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

  /** Gives the cell of a prize. All prizes that the player can wish for have the same sector. */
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

  // ---------------------------------------------------------------- awards for numbers of draws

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

  /** Scrolls to the first claimable award, or to the next one. */
  private autoListAward(list: XList): void {
    const { actModel: model } = this
    const [first] = dueFirst(model.targets, (row) => model.getState(row))
    const isLeft = first && model.getState(first) !== Claim.claimed
    list.scrollTo(isLeft ? model.targets.indexOf(first) : 0)
  }
}
