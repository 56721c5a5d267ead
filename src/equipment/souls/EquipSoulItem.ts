/*
 * Draws one soul slot of a partner as a list row and leads its taps to the forge page, the soul
 * bag, the tips or a toast. Two facts decide the drawing: whether the soul feature is open, and
 * whether the slot holds a soul. dataChanged reads both once and hands them to the helpers for
 * buttons and skills, while the icon's tap handler reads them again through the getters and so
 * acts on the state at the moment of the tap.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, BtnColorType, XButton, XListItem } from '../../ui'
import '../rows/EquipAttrItem'
import { lockedAt } from '../rows/lockedAt'
import type { SoulVO } from '../SoulVO'
import { skillQuality } from './rules'
import { type SoulSkill, skillRow } from './skills'

const NOTHING_WORN = 'equip.noSoulWorn'
const CAPTION = '#7A5334'
const BOXES = [1, 2] as const
const FLAME = 3

/** Shows a partner's slot for a soul as a row of the equipment page. */
export class EquipSoulItem extends XListItem<SoulVO> {
  override initEvents(): void {
    this.setOnClickButton('btnForge', () => this.soul && zq.module.open(UIID.SoulForgePage, { vo: this.soul }))
    this.setOnClickButton('btnWear', this.openBag)
    this.get('BaseItem', BaseItem)?.setClick(this.onTapIcon, this)
  }

  /** soul in the slot, or null */
  private get soul(): SoulVO | null {
    return this.data?.getValid() ?? null
  }

  private get isOpen(): boolean {
    return GameUtils.checkOpenLimit(UIID.SoulWin, false)
  }

  private openBag(): void {
    const { data: slot } = this
    zq.module.open(UIID.SoulBagWin, { vo: slot.owner as unknown as CardVO, other: { index: slot.index } })
  }

  private onTapIcon(): void {
    // The lock is tested first, so a locked slot answers with the toast even if it holds a soul.
    if (!this.isOpen) {
      zq.module.toast(this.localized('equip.crossyh', lockedAt('SoulWin')))
    } else if (this.soul) {
      zq.display.openTips(this.soul, false, { from_bag: true })
    } else {
      this.openBag()
    }
  }

  override dataChanged(): void {
    if (!this.data) {
      return
    }
    const { soul, isOpen } = this
    const name = isOpen
      ? (soul?.name ?? this.localized(NOTHING_WORN))
      : this.localized('equip.crossyh', lockedAt('SoulWin'))
    this.updateLabel('labName', name)
    this.setShown('labCond', isOpen && soul === null)
    // a short text is centred beside the icon
    this.setShown('listAttr', isOpen && soul !== null)
    this.setShown('boxSkills', isOpen && soul !== null)
    this.get('BaseItem', BaseItem, { data: isOpen ? soul : null })
    this.setShown('imgAdd', isOpen && soul === null)
    this.setShown('imgLock', !isOpen)
    // Without a soul, or while locked, the list is emptied as well as hidden, so it keeps no
    // attributes of an earlier soul.
    this.updateXList('listAttr', isOpen ? (soul?.getAttributes().toDescriptions() ?? []) : [])
    this.drawButtons(soul, isOpen)
    this.drawSkills(isOpen ? soul : null)
  }

  private drawButtons(soul: SoulVO | null, isOpen: boolean): void {
    const bag = models.BagModel
    // A filled slot passes its soul to be compared with the bag, whereas an empty slot only asks
    // whether the bag has a soul.
    const canWear = soul ? bag.checkHasHigherSoulInBag(soul) : bag.checkHasSoulInBag()
    this.setShown('btnWear', isOpen)
    this.get('btnWear', XButton)
      ?.setBtnLabel(this.localized(soul ? 'common.th' : 'equip.zp'))
      .setDefaultBgByType(soul ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
      .showGrowth(isOpen && canWear)
    this.setShown('btnForge', isOpen && soul !== null)
    this.get('btnForge', XButton)?.showGrowth(isOpen && soul !== null && bag.checkSoulCanUp(soul))
  }

  private drawSkills(soul: SoulVO | null): void {
    const skills = soul?.getSkills(false, true) ?? []
    // Position 0 belongs to box 1 and position 1 to box 2. With a single skill, skills[1] is
    // undefined and box 2 is hidden.
    for (const [at, box] of BOXES.entries()) {
      this.drawSkill(box, skills[at])
    }
    const flame = soul?.getFlame() ?? null
    const partner = flame?.cfg?.partner_id
    this.setShown('boxFlame', flame !== null)
    this.updateLabel('labFlame', { text: this.localized('equip.hhjn'), colour: CAPTION })
    this.drawSkill(FLAME, flame?.getSkills()[0])
    // A flame with no partner_id is never greyed. With partner_id 5 and a wearer of code 7 the box
    // turns grey, and also when nobody wears the soul.
    const isOthers = !!partner && partner !== soul?.owner?.code
    zq.display.setNodeGray(this.get(`boxSkill${FLAME}`), isOthers)
  }

  private drawSkill(box: number, skill: SoulSkill | undefined): void {
    this.setShown(`boxSkill${box}`, skill !== undefined)
    if (skill) {
      const cfg = skillRow(skill)
      this.updateLabel(`labSkill${box}`, cfg?.name ?? '')
      this.updateImg(`imgSkill${box}`, `equip1_tz#img_lv${skillQuality(skill[0])}`, false)
      // The handler is set on each draw because it closes over this skill's row and level. A skill
      // without a row ignores the tap.
      this.makeButton(
        `boxSkill${box}`,
        () => cfg && GameUtils.openSkillInfo({ cfg, owner: this.soul, level: skill[1] }),
      )
    }
  }
}

register('EquipSoulItem', EquipSoulItem)
