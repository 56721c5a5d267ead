/*
 * Draws the rounds as tabs on the left and the award tiers of the chosen round beside them.
 * drawPart fills the tabs and follows the running round; choose stores a round and has drawTiers
 * draw it. A tap on a tier's button either claims the award or leads to recharging, depending on
 * the state that the model gives.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { recharged, rechargeText } from '../../net/host/prices'
import { ClaimButton, XList, XListItem } from '../../ui'
import { ImmortalsModel, immortals } from './ImmortalsModel'
import { ImmortalsPanel } from './ImmortalsPanel'
import type { ImmortalsTotal } from './tables'

/** Shows the awards for recharging, round after round. */
export class ImmortalsRechargeView extends ImmortalsPanel {
  /** the selected round */
  private chosen = 0
  /** running round when it was last selected automatically */
  private ledTo: number | undefined

  override initEvents(): void {
    // List positions start at 0 and rounds at 1, so position 2 is round 3.
    this.get('listLeft', XList)?.setSelectHandler((_: unknown, at: number) => this.choose(at + 1))
  }

  /** Selects the running round. */
  override onActive(): void {
    // Without the reset, drawPart would take the running round as already selected and keep the
    // player's earlier choice.
    this.ledTo = undefined
    this.keepDrawn(this.drawPart)
  }

  protected drawPart(): void {
    const rounds = immortals().get('ImmortalsTotal')?.values ?? []
    this.updateXList(
      'listLeft',
      rounds.flatMap(({ values }) => values.find(({ cid }) => cid === 1) ?? []),
    )
    const { round } = ImmortalsModel.ins
    // Selects only when the running round has changed, so that a redraw does not pull the player
    // away from another round.
    if (round !== this.ledTo) {
      this.ledTo = round
      // Round 3 is at position 2; round 0 is held at position 0.
      this.get('listLeft', XList, { selectedId: Math.max(0, round - 1) })
      this.choose(round)
    }
  }

  private choose(round: number): void {
    this.chosen = round
    this.keepDrawn(this.drawTiers)
  }

  private drawTiers(): void {
    const { chosen: round } = this
    const model = ImmortalsModel.ins
    // A round after the running one is locked and shows boxNull in place of its tiers.
    const isOpen = round <= model.round
    // Copied, because the sort below works in place and would reorder the rows of the table.
    const tiers = isOpen ? [...model.tiersOf(round)] : []
    // Gives 0 or 1, so that claimed tiers sink: with tier 1 claimed, 1, 2, 3 become 2, 3, 1.
    const isClaimed = (tier: ImmortalsTotal) => Number(model.tierState(tier) === Claim.claimed)
    this.updateXList(
      'listView',
      tiers.sort((a, b) => isClaimed(a) - isClaimed(b) || a.cid - b.cid),
    )
    this.setShown('listView', isOpen)
    this.setShown('boxNull', !isOpen)
  }
}

/** Shows the tab of a round. */
export class ImmortalsRoundItem extends XListItem<ImmortalsTotal> {
  override dataChanged(): void {
    const { id, core = 0, name = '' } = this.data
    const { round } = ImmortalsModel.ins
    this.setShown('imgLock', id > round)
    this.setShown('imgNow', id === round)
    this.updateImg('imgCore', CfgUtils.getIconByCode(core), false)
    this.updateLabel('labName', this.localized('xianzun.djl', [id]))
    this.updateLabel('lbName', name)
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgOn', this.selected)
  }
}

export class ImmortalsTierItem extends XListItem<ImmortalsTotal> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { dec, amount, award } = this.data
    const model = ImmortalsModel.ins
    const state = model.tierState(this.data)
    this.updateLabel('labDec', rechargeText(dec))
    this.updateLabel('labLimit', state === Claim.claimed ? '' : `${recharged(model.charged)}/${recharged(amount)}`)
    this.updateXList('listAward', GameUtils.createProps(award))
    this.get('btnGet', ClaimButton, { state })
  }

  private onTap(): void {
    // A tier that is not ready sends the player to the view for recharging, after this page is
    // removed.
    if (ImmortalsModel.ins.tierState(this.data) !== Claim.ready) {
      zq.module.remove(UIID.ImmortalsActPage)
      zq.module.openModule(immortals().get('Config').skip_1)
    } else {
      // The tier's number is enough, since only the running round has ready tiers.
      zq.proxy.activity.Req_Xianzun_Leichong(this.data.cid)
    }
  }
}

register('ImmortalsRechargeView', ImmortalsRechargeView)
register('ImmortalsRoundItem', ImmortalsRoundItem)
register('ImmortalsTierItem', ImmortalsTierItem)
