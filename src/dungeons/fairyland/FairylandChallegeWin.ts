/*
 * Shows the enemies at a node and starts the fight, either directly or after the player has chosen
 * a line-up. Both ways end in `fight`, which hands the enemies, the skip setting and the partners'
 * remaining HP to the battle. The same HP from the model also go to the panel and to the choice of
 * the line-up.
 */
import { Ask } from '../../../proto'
import type { ReportTeam } from '../../app/cfg/fights'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BattleCmdType } from '../../battle/fightCommands'
import { asShown, monstersOf } from '../../battle/monsters'
import { TeamInfoPanel9 } from '../../formations/panels/facingPanels'
import { storage } from '../../framework'
import { BaseWinComp, XToggle } from '../../ui'
import { FairylandModel } from './FairylandModel'
import type { NodeRow } from './tables'

const END = Ask.endFairylandFight
const { EndReq, LeftHps } = BattleCmdType

/** Shows the enemies at a node, and lets the player choose a line-up. */
export class FairylandChallegeWin extends BaseWinComp<{ readonly cfg: NodeRow }> {
  private readonly model = FairylandModel.ins

  override initEvents(): void {
    this.setOnClickButton('btnFormat', this.lineUp)
    this.setOnClickButton('btnGo', this.go)
    // a new day begins a new path with other guards
    this.addEvent('GlobalCrossDay', () => this.close())
    this.get('tgSkip', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      storage.set(StorageKey.FairylnadFightJump, isChecked ? '1' : '0'),
    )
  }

  override initView(): void {
    const { actual, award = [] } = this._vdata.cfg
    this.updateLabel('labTitle', actual)
    this.get('tgSkip', XToggle, { isChecked: storage.get(StorageKey.FairylnadFightJump) === '1' })
    this.get('formatPanel', TeamInfoPanel9)?.showTeams(asShown(this.enemy), this.model.getPartnerHps())
    this.updateXList('listAward', GameUtils.createProps(award))
  }

  /**
   * Undefined as long as the model holds no team for this node; `enemy` then falls back to the
   * monsters of the configured fight.
   */
  private get pushed(): ReportTeam | undefined {
    return this.model.getEnemyByLevel(this._vdata.cfg.cid) as ReportTeam | undefined
  }

  private get enemy(): ReportTeam {
    return this.pushed ?? monstersOf(this._vdata.cfg.fight ?? 0)
  }

  private lineUp(): void {
    // Only a team held by the model is passed on as `enemies`; for configured monsters the field
    // stays undefined.
    const { pushed } = this
    models.FormModel.startFormat(FormConst.FairyLand, {
      enemies: pushed && asShown(pushed),
      // Runs later, when this window may be gone, hence the check before the fight.
      succession: () => this.isValid && this.fight(),
      sureText: this.localized('copy.tz'),
      fairy_left_hps: this.model.getPartnerHps(),
    })
  }

  private go(): void {
    // One partner who can fight is enough. Without a stored line-up the list is empty, `some`
    // gives false, and the player is sent to choose one. Partners without an HP entry count as
    // able to fight.
    const own = models.FormModel.getOneNative(FormConst.FairyLand)?.getMembers(true) ?? []
    // if all have fallen, the player has to change the line-up
    if (own.some(({ code }) => this.model.canFight(code))) {
      this.fight()
    } else {
      this.lineUp()
    }
  }

  private fight(): void {
    // The HP map becomes a plain object here: a partner 7 with half HP is sent as `{ 7: 5000 }`,
    // and partners with full HP may be missing.
    zq.battleMgr.battlePvp(
      zq.cfg.get('Fairyland').get('Config').normal,
      FormConst.FairyLand,
      this.get('tgSkip', XToggle)?.isChecked ?? false,
      GameUtils.copyData(this.enemy),
      {
        [EndReq]: { pbId: END, res: { hand: 1 } },
        [LeftHps]: { res: { left_hps: Object.fromEntries(this.model.getPartnerHps()) } },
      },
    )
    this.close()
  }
}
