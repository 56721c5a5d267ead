import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { PartnerFetterRow } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { CardEnum } from '../../partners/CardEnum'
import { BaseWinComp, rich } from '../../ui'
import type { FormationVO } from '../FormationVO'
import { gains, Tone } from './lines'
import { PartnerHalo } from './PartnerHalo'

/** What partners of one camp bring when they stand together, and what a line-up has of it. */
export class PartnerHaloWin extends BaseWinComp<{ readonly formation: FormationVO }> {
  override initView(): void {
    const { formation } = this._vdata
    const groups = zq.cfg.get('Partner').get('PartnerFetter')
    const active = new Set(CfgUtils.getHaloActiveCfgs(formation).map(({ cid }) => cid))
    this.drawLines('boxCamps', groups.getFirst()?.values, active)
    this.drawLines('boxCreation', groups.getLast()?.values, active)
    this.get('boxCamps.compHalo', PartnerHalo)?.updateHalos(formation)
    const { Creation } = CardEnum.RACE
    this.get('boxCreation.compHalo', PartnerHalo)?.setDefault(Creation, CfgUtils.getHaloBrief(formation)[Creation] ?? 0)
    this.drawSum(gains(CfgUtils.getHaloAttributes(formation)))
  }

  private drawLines(box: string, rows: readonly PartnerFetterRow[] | undefined, active: ReadonlySet<number>): void {
    const lines = (rows ?? []).map(({ cid, describe = '', fetter_attribute }, at, { length }) => {
      const gained = gains(fetter_attribute)
      return {
        text: rich(gained ? `${describe}：\n${gained}` : describe),
        textColor: active.has(cid) ? Tone.active : Tone.idle,
        props: { br: at < length - 1 },
      }
    })
    this.updateRichText(`${box}.labDesc`, lines)
  }

  private drawSum(gained: string): void {
    this.updateRichText('labDesc', {
      text: gained ? this.localized('cards.attrs_prompt', gained) : this.localized('cards.noHalo'),
      textColor: gained ? Tone.active : Tone.idle,
    })
  }
}
