import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { TouchEventName } from '../../engine'
import type { FormationVO } from '../../formations/FormationVO'
import { BaseItem, type Turns, XListItem } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import type { CompanionScreens } from '../screens'
import type { LineUpRules } from './rules'

const LONG_PRESS = 1

/** Data for a line-up window; absent for the main line-up. */
export interface LineUpData<V> {
  readonly formation?: FormationVO
  /** true when the opener takes over: the companion does not join */
  readonly rejectHandler?: (team: FormationVO, vo: V) => boolean
  /** mark of the companion: a picture, and whether the companion stands in a line-up */
  readonly useHandler?: (team: FormationVO, vo: V) => readonly [tag: string, isUsed?: boolean]
}

export interface BattleEntry<V> {
  readonly vo: V
  readonly other: LineUpData<V> & { readonly formation: FormationVO; readonly turns: Turns<V | number> }
}

/** A companion in the list of a line-up window: a tap lets it join or leave, a long press explains it. */
export abstract class CompanionBattleItem<V extends CompanionVO> extends XListItem<BattleEntry<V>> {
  protected abstract readonly screens: CompanionScreens<V>
  protected abstract readonly rules: LineUpRules<V>
  /** the long press has opened the tip, so the end of the touch does nothing */
  private isTold = false

  override initEvents(): void {
    this.node.on(TouchEventName.Start, this.onPress, this)
    this.node.on(TouchEventName.End, this.onLetGo, this)
    this.node.on(TouchEventName.Cancel, this.onLetGo, this)
    this.makeButton(this.node, this.onTap)
  }

  override dataChanged(): void {
    const { vo, other } = this.data
    const team = other.formation
    const [tag, isUsed] = other.useHandler?.(team, vo) ?? ['']
    this.get('bi', BaseItem, { data: vo })
    this.updateLabel('labName', { text: vo.name, colour: vo.colour() })
    this.setShown('imgLock', !this.rules.usable(team, vo.code))
    this.setShown('imgUse', isUsed ?? this.rules.slotOf(team, vo.code) > -1)
    this.setShown('imgTag', tag !== '')
    this.updateImg('imgTag', tag, false)
  }

  // ---------------------------------------------------------------- touches

  private onPress(): void {
    this.isTold = false
    this.scheduleOnce(this.tell, LONG_PRESS)
  }

  private onLetGo(): void {
    this.unschedule(this.tell)
  }

  private tell(): void {
    this.isTold = true
    zq.display.openTips(this.data.vo)
  }

  private onTap(): void {
    if (this.isTold) {
      this.isTold = false
    } else {
      const { data } = this
      data.other.turns.take(data.vo, () => this.joinOrLeave(data))
    }
  }

  private joinOrLeave({ vo, other }: BattleEntry<V>): void {
    const { rules, screens } = this
    const team = other.formation
    const slot = rules.slotOf(team, vo.code)
    if (slot > -1) {
      this.tellChange(team, rules.leave(team, slot))
    } else if (!rules.usable(team, vo.code)) {
      zq.module.toast(screens.notOwned)
    } else if (!other.rejectHandler?.(team, vo)) {
      const free = rules.freeFor(team, vo)
      if (free > 0) {
        this.tellChange(team, rules.join(team, vo.code, free))
      } else {
        zq.module.toast(Tip.noRoom)
      }
    }
  }

  private tellChange(team: FormationVO, isChanged: boolean): void {
    if (isChanged) {
      models.FormModel.notifyUpdate(team.code)
    }
  }
}
