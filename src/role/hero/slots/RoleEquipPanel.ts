import { GameUtils } from '../../../app/items/GameUtils'
import type { ItemObject } from '../../../app/items/itemKinds'
import { models, type ViewName } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { openOther } from '../../../items/otherViews'
import { BaseItem, BasePanelComp, uiidOf } from '../../../ui'
import { heroArtifact } from '../../heroArtifact'
import { RoleModel } from '../../RoleModel'

/** A kind of companions that fights beside the main line-up. */
interface Kind {
  /** the cells' names begin so */
  readonly cell: string
  /** its page, which opens the first place */
  readonly page: ViewName
  readonly lineUp: ViewName
  /** by place: the hero's break that opens it; some tables hold lists of one element */
  readonly unlocks: () => readonly (number | readonly number[])[]
  readonly inSlot: (slot: number) => ItemObject | null
}

const KINDS: { readonly [Name in 'powers' | 'fairies']: Kind } = {
  powers: {
    cell: 'bi',
    page: 'GodtonInfoPage',
    lineUp: 'BeautyBattleWin',
    unlocks: () => zq.cfg.get('Beauty').get('Config').embattle_unlock,
    inSlot: (slot) => models.BeautyModel.getVoByCode(models.BeautyModel.getBattleByIdx(slot)),
  },
  fairies: {
    cell: 'by',
    page: 'FairyInfoPage',
    lineUp: 'FairyBattleWin',
    unlocks: () => zq.cfg.get('Fairy').get('Config').embattle_unlock,
    inSlot: (slot) => models.FairyModel.getVoByCode(models.FairyModel.getBattleByIdx(slot)),
  },
}

export interface SlotState {
  /** from 1 */
  readonly slot: number
  readonly isOpen: boolean
  /** the condition that opens it */
  readonly tip: string
}

/** Places open with the hero's breaks, the first one also with the page of its companions. */
export function slotStates({ page, unlocks }: Pick<Kind, 'page' | 'unlocks'>): SlotState[] {
  const [isPageOpen, whyShut] = GameUtils.getOpenLimit(uiidOf(page))
  return unlocks().map((entry, at) => {
    const slot = at + 1
    const needed = Number([entry].flat()[0])
    if (at === 0 && !isPageOpen) {
      return { slot, isOpen: false, tip: whyShut }
    }
    const { lv = 0 } = zq.cfg.get('Role').get('PracticeBreak').get(needed) ?? {}
    return { slot, isOpen: RoleModel.ins.vo.break_level >= needed, tip: GameUtils.localized('beauty.openlevel', lv) }
  })
}

/** Companions beside the main line-up with the places that the hero opens for them, and the hero's artifact. */
export class RoleEquipPanel extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('btnGo', () => openOther('FarmPage'))
  }

  override initShow(): void {
    this.keepDrawn(this.drawAll)
  }

  override onActive(): void {
    this.keepDrawn(this.drawAll)
  }

  private drawAll(): void {
    this.drawKind(KINDS.powers)
    this.drawKind(KINDS.fairies)
    this.drawArtifact()
  }

  /** A tap on the artifact tells about it, and there it can be taken off or changed. */
  private drawArtifact(): void {
    const { vo } = RoleModel.ins
    const [isOpen, tip] = GameUtils.getOpenLimit(heroArtifact())
    const artifact = isOpen ? vo.getTreasured() : null
    const worn = artifact?.clone().carry({ btnVisible: true, curPartner: vo }) ?? null
    this.drawCell('artifact', isOpen, worn, () =>
      isOpen ? openOther('PartnerFbSelectedWin', vo) : zq.module.toast(tip),
    )
  }

  private drawKind(kind: Kind): void {
    for (const state of slotStates(kind)) {
      this.drawSlot(kind, state)
    }
  }

  private drawSlot({ cell: prefix, lineUp, inSlot }: Kind, { slot, isOpen, tip }: SlotState): void {
    const companion = isOpen ? inSlot(slot) : null
    this.drawCell(`${prefix}${slot}`, isOpen, companion, () => (isOpen ? openOther(lineUp) : zq.module.toast(tip)))
  }

  /** `fill`: the effect of a tap on an empty slot */
  private drawCell(name: string, isOpen: boolean, thing: ItemObject | null, fill: () => unknown): void {
    const cell = this.get(name, BaseItem)
    this.setShown(`${name}Lock`, !isOpen)
    this.setShown(`${name}Add`, isOpen && !thing)
    if (!cell) {
      return
    }
    cell.removeExtraHandler()
    cell.data = thing
    if (!thing) {
      cell.reset()
      cell.setClick(fill, this)
    }
  }
}

register('RoleEquipPanel', RoleEquipPanel)
