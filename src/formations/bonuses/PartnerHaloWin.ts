/*
 * Draws one box for each race and a line with the summed gains of the active halos. `initView`
 * asks `CfgUtils` once for the active rows and the member counts and hands both to `drawRace`, so
 * the boxes rest on the same state of the line-up.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { HALO_GROUPS } from '../../app/cfg/halo'
import type { PartnerFetterRow } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { CardEnum } from '../../partners/CardEnum'
import { BaseButton, BaseWinComp, rich } from '../../ui'
import type { FormationVO } from '../FormationVO'
import { gains, Tone } from './lines'
import { PartnerHalo } from './PartnerHalo'

/** Explains the halos of all camps, and marks the active ones of a line-up. */
export class PartnerHaloWin extends BaseWinComp<{ readonly formation: FormationVO }> {
  override initView(): void {
    const { formation } = this._vdata
    // Rows are compared by identity, so the set must hold the same objects as the `PartnerFetter`
    // table read in `drawRace`.
    const active = new Set(CfgUtils.getHaloActiveCfgs(formation))
    const members = CfgUtils.getHaloBrief(formation)
    for (const race of CardEnum.getAllRaces()) {
      this.drawRace(race, members[race] ?? 0, active)
    }
    this.drawSum(gains(CfgUtils.getHaloAttributes(formation)))
  }

  /** Shows the active step and the next one, or the first step if none is active. */
  private drawRace(race: number, members: number, active: ReadonlySet<PartnerFetterRow>): void {
    const steps =
      zq.cfg
        .get('Partner')
        .get('PartnerFetter')
        .get(HALO_GROUPS + race)?.values ?? []
    const reached = steps.findIndex((step) => active.has(step))
    // With none active, `reached` is -1 and the slice is (0, 1): the first step alone. With 1 it
    // is (1, 3): the active step and the next. At the last step just that one remains.
    const shown = steps.slice(Math.max(0, reached), reached + 2)
    const lines = shown.map((step, at) => {
      const gained = gains(step.fetter_attribute)
      return {
        text: rich(gained ? `${step.describe}：\n${gained}` : (step.describe ?? '')),
        textColor: active.has(step) ? Tone.active : Tone.idle,
        props: { br: at < shown.length - 1 },
      }
    })
    this.updateRichText(`boxRace${race}.labDesc`, lines)
    this.get(`boxRace${race}.compHalo`, BaseButton)?.clearBtnAnim()
    // The badge shows at least the count of the active step: 2 members with an active step of 3
    // give 3. At 0 the badge is grey.
    this.get(`boxRace${race}.compHalo`, PartnerHalo)?.setDefault(race, Math.max(members, steps[reached]?.cid ?? 0))
  }

  private drawSum(gained: string): void {
    this.updateRichText('labDesc', {
      text: gained ? this.localized('cards.attrs_prompt', gained) : this.localized('cards.noHalo'),
      textColor: gained ? Tone.active : Tone.idle,
    })
  }
}
