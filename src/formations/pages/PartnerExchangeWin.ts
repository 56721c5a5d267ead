import { openAlertWin } from '../../app/items/alerts'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import type { CardVO } from '../../partners/CardVO'
import { type FormatData, PartnerFormatItem } from '../../partners/cells/PartnerFormatItem'
import { FormationCopyVO } from '../FormationCopyVO'
import { PickPartnerWin } from './PickPartnerWin'

/** Lets a partner with growth leave the line-up, or gives his place and growth to another partner. */
export class PartnerExchangeWin extends PickPartnerWin {
  override initView(): void {
    this.showItem('itemPrev', this.member)
    this.showItem('itemNext', null)
    super.initView()
  }

  protected override candidates(race: number): CardVO[] {
    const { formation } = this._vdata
    return formation.getOptionalCards(race).filter(({ code }) => code !== this.member?.code)
  }

  protected override entryOf(partner: CardVO): FormatData {
    return { vo: partner, other: PartnerFormatItem.Options.Default(this._vdata.formation) }
  }

  protected override onPicked(partner: CardVO): void {
    this.showItem('itemNext', partner)
    this.updateLabel('labTips', this.localized('cards.exchange_prompt2', [this.member?.name, partner.name]))
  }

  /** The line-up if it is a copy, which changes in the client; null for others, which change on the server. */
  private get copy(): FormationCopyVO | null {
    const { formation } = this._vdata
    return formation instanceof FormationCopyVO ? formation : null
  }

  private changed(): void {
    models.FormModel.notifyUpdate(this._vdata.formation.code)
    this.close()
  }

  protected override onDump(): void {
    const { formation, index } = this._vdata
    const { copy } = this
    if (copy) {
      copy.removeMember(index) ? this.changed() : this.refuseEmpty()
    } else if (formation.checkCanSimplyExitOne(index, true)) {
      zq.proxy.partner.reqExitBattle(formation.code, index)
    } else if (!this.member || formation.getMembers(true).length < 2) {
      this.refuseEmpty()
    } else if (this.touchedInMain([this.member]).length > 0) {
      // a reset would also weaken the main line-up, so the partner only leaves this one
      zq.proxy.partner.reqExitBattle(formation.code, index)
    } else {
      zq.module.open(UIID.PartnerResetWin, { formation_id: formation.code, vo: this.member })
    }
  }

  /** Lists the partners that are also in the main line-up, if another line-up is being changed. */
  private touchedInMain(partners: readonly (CardVO | null)[]): CardVO[] {
    const main = models.FormModel.getMain()
    const isOther = this._vdata.formation.code !== main?.code
    return partners.filter((one): one is CardVO => isOther && !!one && (main?.getMemberIndex(one.code) ?? -1) > -1)
  }

  /** Exchanges two partners. Their growth changes in all line-ups, so the player is asked if one of them is in the main one. */
  private exchange(code: number): void {
    const { formation, index } = this._vdata
    const touched = this.touchedInMain([this.member, this.picked])
    const func = () => zq.proxy.partner.reqReplace(formation.code, index, code)
    if (touched.length > 0) {
      const names = touched.map(({ name }) => name).join('、')
      openAlertWin({ content: this.localized('cards.exchangeInMain', [names]), sureObj: { func } })
    } else {
      func()
    }
  }

  protected override onCarry(): void {
    const { index } = this._vdata
    const code = this.picked?.code ?? 0
    if (!this.copy) {
      this.exchange(code)
    } else if (this.copy.exchangeMembers(index, code)) {
      this.changed()
    } else {
      log.business.error(`PartnerExchangeWin-fetal-Error => exchange card on pos ${index} with code ${code} fail`)
    }
  }
}
