/*
 * Fills the tip of one stone and wires its buttons. The buttons lead to the forge window, to the
 * bag of the wearer or the equipment page, or send the request to take the stone off. What is
 * shown depends on whether the stone is real, has an owner and came with display options.
 */
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import { XButton } from '../../ui'
import type { PlaidVO } from '../PlaidVO'
import { drawAttributeLines, drawDescription, drawGearHead } from '../tips/gearTips'
import { PieceTip } from '../tips/PieceTip'

const WEAR = Ask.wearPlaid
const TAKE_OFF = Ask.takeOffPlaid
const FORGE_ONLY = 2

/** Explains a stone, with buttons for its growth and its wearer. */
export class EquipPlaidTipsWin extends PieceTip<PlaidVO> {
  override initEvents(): void {
    const plaid = this._vdata
    const vo = plaid.owner as CardVO | null
    this.offer('btnForge', () => zq.module.open(UIID.PlaidForgeWin, plaid))
    // A worn stone opens its wearer's bag at its own slot. A loose one has no partner to open a
    // bag for, so the player goes to the equipment page.
    this.offer('btnWear', () =>
      vo ? zq.module.open(UIID.PlaidBagWin, { vo, other: { type: plaid.slot } }) : zq.module.open(UIID.EquipPage),
    )
    this.offer('btnTaskOff', () => vo && zq.proxy.partner.reqPlaidTakeOff(vo.code, plaid.slot))
    this.closeAfter([WEAR], [TAKE_OFF])
  }

  override initView(): void {
    const plaid = this._vdata
    const options = plaid.options as { readonly btnVisible?: boolean } | null | undefined
    drawGearHead(this, plaid, this.localized('bag.mingge'))
    drawAttributeLines(this, plaid.getAttributes().toDescriptions())
    drawDescription(this, plaid.cfg?.dec)
    // Without options a real stone shows its buttons. Once there are options, `btnVisible` has to
    // be true, so `{}` hides them as well.
    this.setShown('btnNode', plaid.isReal && (!options || !!options.btnVisible))
    this.setShown('btnTaskOff', plaid.owner !== null)
    this.get('btnWear', XButton)?.setBtnLabel(this.localized(plaid.owner ? 'equip.quzhuangpei' : 'equip.zhuangpei1'))
    this.get('btnForge', XButton)?.showGrowth(plaid.owner !== null && models.BagModel.checkPlaidRed(plaid, FORGE_ONLY))
  }
}
