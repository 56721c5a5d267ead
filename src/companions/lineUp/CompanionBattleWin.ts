import { GameUtils } from '../../app/items/GameUtils'
import { FormType } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import type { SkeletonOptions } from '../../app/services'
import { zq } from '../../app/zq'
import type { FormationVO } from '../../formations/FormationVO'
import type { PracticeBreakRow } from '../../role/tables'
import { BaseWinComp, SkeletonComponet, Turns } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import type { CompanionScreens } from '../screens'
import type { LineUpData } from './CompanionBattleItem'
import type { LineUpRules } from './rules'
import { SlotTouches } from './SlotTouches'

/** kinds of line-ups that fight with copies; only these copies can be chosen there */
const COPIES: readonly (number | undefined)[] = [FormType.Copy, FormType.Mutex]
const BELOW = -60

/** Shows the companions of one kind in a line-up. They join and leave by a tap, and change places by a drag. */
export abstract class CompanionBattleWin<V extends CompanionVO> extends BaseWinComp<LineUpData<V> | undefined> {
  protected abstract readonly screens: CompanionScreens<V>
  protected abstract readonly rules: LineUpRules<V>
  /** options for the figures in the slots */
  protected readonly figure: SkeletonOptions = {}
  /** a ring shows which slot the next one takes */
  protected readonly marksNext: boolean = false
  /** sorted when the window opens, so that no cell moves later */
  private list: V[] = []
  private readonly turns = new Turns<V | number>(this)
  /** slot -> code of the companion that is drawn there */
  private readonly figures = new Map<number, number>()

  protected get team(): FormationVO {
    return this._vdata?.formation ?? models.FormModel.getMain()
  }

  protected get slots(): number[] {
    return this.rules.unlocks().map((_, at) => at + 1)
  }

  override initEvents(): void {
    const area = this.get('boxItem')
    if (area) {
      new SlotTouches(area, {
        word: 'ske',
        isOpen: (slot) => this.rules.isOpen(this.team, slot),
        isTaken: (slot) => this.rules.at(this.team, slot) !== null,
        onShut: (slot) => this.onShutSlot(slot),
        onEmpty: (slot) => this.onEmptySlot(slot),
        onLift: (slot, isAway) => {
          this.setShown(`top${slot}`, !isAway)
          this.setShown(`base${slot}`, !isAway)
        },
        onTap: (slot) => this.change(slot, () => this.rules.leave(this.team, slot)),
        onDrop: (slot, other) => this.swap(slot, other),
      })
    }
  }

  override initView(): void {
    const { team, rules, screens } = this
    const model = screens.model()
    const { isLock } = team as FormationVO & { readonly isLock?: boolean }
    const isFixed = COPIES.includes(team.cfg?.type) && isLock === true
    this.list = (isFixed ? rules.allUsable(team) : model.getRoster()).sort(model.getSortFn(team, 2))
    this.keepDrawn(this.redraw)
  }

  protected redraw(): void {
    for (const slot of this.slots) {
      this.drawSlot(slot)
    }
    this.fillList()
  }

  // ---------------------------------------------------------------- slots

  /** Gives the companion in a slot, in the state that the line-up may use. */
  protected unitIn(slot: number): V | null {
    const unit = this.rules.at(this.team, slot)
    return unit && this.rules.usable(this.team, unit.code)
  }

  private drawSlot(slot: number): void {
    const isOpen = this.rules.isOpen(this.team, slot)
    const unit = isOpen ? this.unitIn(slot) : null
    // a closed slot shows the condition that opens it
    this.setShown(`floor${slot}`, isOpen)
    this.setShown(`lock${slot}`, !isOpen)
    this.setShown(`add${slot}`, isOpen && !unit)
    this.setShown(`top${slot}`, unit !== null)
    this.setShown(`base${slot}`, unit !== null)
    if (unit) {
      this.updateImg(`base${slot}`, `godton02#img_stdb_${unit.newQuality - 1}`, false)
    }
    this.updateLabel(`labDec${slot}`, isOpen ? '' : this.lockWords(slot))
    if (this.marksNext) {
      const [first] = this.list
      this.setShown(`next${slot}`, !!first && this.rules.freeFor(this.team, first) === slot)
    }
    this.drawFigure(slot, unit)
    this.drawMarks(slot, unit)
  }

  private drawFigure(slot: number, unit: V | null): void {
    const code = unit?.skeletonId ?? 0
    if ((this.figures.get(slot) ?? 0) === code) {
      return
    }
    this.figures.set(slot, code)
    if (code > 0) {
      const tag = UIID[this.screens.views.lineUp]
      const options = { loop: true, isAutoPlay: true, y: BELOW, tag, ...this.figure }
      zq.display.addSkeleton(code, this.get(`ske${slot}`), options)
    } else {
      this.get(`ske${slot}`, SkeletonComponet)?.dispose()
    }
  }

  /** The hero's break that opens a slot. */
  protected openingBreak(slot: number): PracticeBreakRow | null {
    return zq.cfg
      .get('Role')
      .get('PracticeBreak')
      .get(this.rules.unlocks()[slot - 1] ?? 0)
  }

  /** Hook: text of a closed slot. */
  protected lockWords(slot: number): string {
    return this.localized('beauty.openlevel', this.openingBreak(slot)?.lv ?? 0)
  }

  /** Hook: a touch on a slot that is still shut. */
  protected onShutSlot(_slot: number): void {}

  /** Hook: draws further marks of the companion in a slot. */
  protected drawMarks(_slot: number, _unit: V | null): void {}

  /** Hook: called after a tap on an empty open slot. */
  protected onEmptySlot(_slot: number): void {}

  /** Hook: whether the two may change places. */
  protected canSwap(_slot: number, _other: number): boolean {
    return true
  }

  private swap(slot: number, other: number): void {
    if (this.canSwap(slot, other)) {
      this.change(slot, () => this.rules.swap(this.team, slot, other))
    }
  }

  /** Changes the line-up. A copy changes at once, other line-ups after the server's answer. */
  private change(slot: number, act: () => boolean): void {
    this.turns.take(slot, () => {
      if (act()) {
        models.FormModel.notifyUpdate(this.team.code)
        this.keepDrawn(this.redraw)
      }
    })
  }

  // ---------------------------------------------------------------- the list

  /** Hook: whether the list shows the companion. */
  protected offers(_vo: V): boolean {
    return true
  }

  protected fillList(): void {
    const other = { ...this._vdata, formation: this.team, turns: this.turns }
    const offered = this.list.filter((vo) => this.offers(vo))
    this.updateXList('listBeauty', GameUtils.warpToItemDatas(offered, other))
  }
}
