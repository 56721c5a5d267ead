import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import type { FightDataVO } from '../../battle/FightDataVO'
import { BattleCmdType } from '../../battle/fightCommands'
import { game, register } from '../../engine'
import { RankComp } from '../../ranks/RankComp'
import { RankEnum } from '../../ranks/RankEnum'
import { BasePanelComp, XList } from '../../ui'
import { TrialRuleItem } from './TrialRuleItem'
import { TrialRuleModel } from './TrialRuleModel'
import type { LawFloorRow } from './tables'

const END = Ask.endLawFight
const ALL_LINE_UPS = 0
const BOSS_FALLS_AFTER = 1
const SCROLL_SECONDS = 0.5

/** The data of a floor's cell. */
export interface LawFloor {
  readonly row: LawFloorRow
  readonly panel: TrialRulePanel
}

/** Shows the floors of the period, the highest one at the top; the hero stands before the next floor. */
export class TrialRulePanel extends BasePanelComp<undefined> {
  /** number of won floors whose animation the player has seen */
  cleared = 0
  private period: number | undefined
  private readonly model = TrialRuleModel.ins

  override initEvents(): void {
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.TrialRulePage))
    this.addEvent('BattleResultWinClose', (_, fight) => this.onFought(fight))
  }

  override initShow(): void {
    this.showFloors()
    this.keepDrawn(this.drawPeriod)
  }

  override onActive(): void {
    this.showFloors()
  }

  /** A new period has other floors. A victory in the same period is animated first. */
  private drawPeriod(): void {
    if (this.model.info?.id !== this.period) {
      this.showFloors()
    }
  }

  private showFloors(): void {
    this.period = this.model.info?.id
    this.drawFloors()
    // the list knows its greatest offset only after the layout
    game.layoutNow(this.node)
    this.scrollTo(this.cleared + 1)
    this.showRanks()
    this.model.noteSeen()
  }

  private drawFloors(): void {
    this.cleared = this.model.floor
    const floors = [...this.model.floors].reverse()
    this.updateXList(
      'listView',
      floors.map((row): LawFloor => ({ row, panel: this })),
    )
  }

  private showRanks(): void {
    this.get('rankComp', RankComp)?.setViewData({ ranks: [RankEnum.Type.TrialRule] })
  }

  /** A floor's index from the top of the list. */
  private placeOf(cid: number): number {
    return Math.max(0, this.model.floors.length - cid)
  }

  private scrollTo(cid: number, seconds = 0): void {
    this.get('listView', XList)?.scrollTo(Math.max(0, this.placeOf(cid) - 1), seconds)
  }

  // ---------------------------------------------------------------- the fight

  /** Opens the choice of the three line-ups. */
  challenge(): void {
    models.FormModel.startMultiFormat(this.model, ALL_LINE_UPS, {
      sureText: this.localized('common.jinruzhandou'),
      change: true,
      isReady: () => this.isReady,
      succession: () => this.fight(),
    })
  }

  private get isReady(): boolean {
    const isFilled = this.model.checkAllFormated()
    if (!isFilled) {
      zq.module.toast(Tip.rowsNotFilled)
    }
    return isFilled
  }

  private fight(): void {
    const { model } = this
    const row = model.nextFloor
    if (row) {
      const lineUps = model.getFormationIndexes().map((key) => model.getFormationId(key))
      zq.battleMgr.battleOneMuiTeam(row.fight_id, lineUps, false, { [BattleCmdType.EndReq]: { pbId: END, res: {} } })
    }
  }

  private onFought(fight: FightDataVO | undefined): void {
    if (fight?.fightType === BattleType.TRIALRUEL && fight.result && this.model.floor > this.cleared) {
      this.scrollTo(this.model.floor)
      this.showRanks()
      this.scheduleOnce(() => this.advance(), BOSS_FALLS_AFTER)
    }
  }

  /** The boss falls, and the hero climbs to the next floor. */
  private advance(): void {
    const { floor, floors } = this.model
    const next = floors.find(({ cid }) => cid > floor)
    const cell = this.get('listView', XList)?.getItemByListId(this.placeOf(floor))?.getComponent(TrialRuleItem)
    const goOn = () => {
      if (this.isValid) {
        this.drawFloors()
        this.scrollTo(next ? next.cid : floors.length, SCROLL_SECONDS)
      }
    }
    if (cell) {
      cell.fall(() => (next ? cell.climb(next.cid, goOn) : goOn()))
    } else {
      goOn()
    }
  }
}

register('TrialRulePanel', TrialRulePanel)
