/*
 * Lets a member take its growth from another partner, either while joining or when already in the
 * line-up. The base window lists partners and calls the hooks here: a tap stores the pick, and the
 * confirm button writes it to the formation. Writing and leaving share one last step, which
 * notifies and closes only if the formation changed.
 */
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { register } from '../../engine'
import type { CardVibeVO } from '../../partners/CardVibeVO'
import type { CardVO } from '../../partners/CardVO'
import { type FormatData, PartnerFormatItem } from '../../partners/cells/PartnerFormatItem'
import type { FormationVibesVO } from '../FormationVibesVO'
import { PickPartnerWin, type PlaceData } from './PickPartnerWin'

export interface VibesData extends PlaceData<FormationVibesVO> {
  /** partner who joins; absent if a member gets the growth of another partner */
  readonly code?: number
}

/** Lets the player choose the partner whose growth a member uses. */
export class PartnerVibesWin extends PickPartnerWin<VibesData> {
  override initView(): void {
    const { host } = this
    const vibe = this._vdata.code ? null : (this.member as CardVibeVO | null)?.getVibe(1)
    this.showItem('itemNext', host)
    this.showItem('itemPrev', null)
    this.setShown('btnDump', this.member !== null)
    this.updateLabel('labTips', this.localized('towercamp.vibe_prompt1', host?.name))
    super.initView()
    if (vibe) {
      // Comes after the first prompt and the empty `itemPrev` are set, because picking overwrites
      // both. Done earlier, the member's present choice would vanish from view.
      this.pick(vibe)
    }
  }

  private get host(): CardVO | null {
    const { code } = this._vdata
    // With a code the newcomer is the host, even if the place has a member. `itemNext` then shows
    // the newcomer, while `btnDump` still concerns the member.
    return code ? models.CardModel.getCard(code) : this.member
  }

  protected override candidates(race: number): CardVO[] {
    return this._vdata.formation.getVibableCards(race)
  }

  protected override entryOf(partner: CardVO): FormatData {
    // The code is read while listing, so a new pick is marked only once the list is built again.
    return { vo: partner, other: { selection: this.picked?.code } }
  }

  protected override onPicked(partner: CardVO): void {
    this.showItem('itemPrev', partner)
    this.updateLabel('labTips', this.localized('towercamp.vibe_prompt2', [this.host?.name, partner.name]))
    // moves the mark of the chosen partner
    this.listRace(this.selector?.selectedIndex ?? 0)
  }

  private changed(hasChanged: boolean): void {
    if (hasChanged) {
      models.FormModel.notifyUpdate(this._vdata.formation.code)
      this.close()
    }
  }

  protected override onCarry(): void {
    const { formation, index, code } = this._vdata
    const vibe = this.picked?.code ?? 0
    this.changed(code ? formation.joinMember(code, index, vibe) : formation.setMemberVibe(index, vibe))
  }

  protected override onDump(): void {
    const { formation, index } = this._vdata
    const { member } = this
    const func = () => {
      // Counted when the player confirms, not when the question opens. With one member, 1 > 1
      // fails and he stays.
      if (formation.getMembers(true).length > 1) {
        this.changed(formation.removeMember(index))
      } else {
        this.refuseEmpty()
      }
    }
    if (member) {
      GameUtils.openAlertWin({ content: this.localized('towercamp.vibe_prompt3', member.name), sureObj: { func } })
    }
  }
}

/** Shows a partner whose growth can be used, with a mark if he is chosen. */
export class PartnerVibeItem extends PartnerFormatItem {
  override dataChanged(): void {
    super.dataChanged()
    const { vo, other } = this.data ?? {}
    // Before a pick the selection is undefined, so only partners tagged `Role` have the mark.
    this.setShown('imgFormat', !!vo && (vo.tag === SystemType.Role || vo.code === other?.selection))
  }
}

register('PartnerVibeItem', PartnerVibeItem)
