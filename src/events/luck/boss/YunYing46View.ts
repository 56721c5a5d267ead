/*
 * Shows one of three teams with its boss and damage, and starts the fights of all three together.
 * The tabs set `chosen`, and the drawing reads everything else from the model by that number.
 * Buttons of the line-up lead to windows for bonuses or to the editor of the team. The fight
 * starts only when every team is filled, and the request of the event is handed to the battle
 * instead of being sent from here.
 */
import { Ask } from '../../../../proto'
import { YunType } from '../../../app/events/YunyingConst'
import { models, UIID } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { BattleCmdType } from '../../../battle/fightCommands'
import type { FormationWonderVO } from '../../../formations/FormationWonderVO'
import type { MultiFormatModel } from '../../../formations/MultiFormatModel'
import { LineUpCell, type LineUpEntry } from '../../../formations/pages/LineUpCell'
import { RankComp } from '../../../ranks/RankComp'
import { YunBasePanel } from '../../YunBasePanel'
import { BossAct, type Yunying46Model } from './Yunying46Model'

const ACT = Ask.eventAction
/**
 * The numbers start from 1 because they are part of node and picture names and also select values
 * in the model: team 2 has `btnTab2` and `imgTab2`, and its damage is under key 2 + 3 = 5.
 */
const TEAMS = [1, 2, 3] as const
/**
 * A button that isn't listed here opens the editor of the team instead of a window.
 */
const BONUSES: { readonly [button: string]: 'PartnerHaloWin' | 'PartnerAureoleWin' | undefined } = {
  compHalo: 'PartnerHaloWin',
  btnAureole: 'PartnerAureoleWin',
}

/** Shows three teams, each of which fights a boss of its own. */
export class YunYing46View extends YunBasePanel<Yunying46Model> {
  private chosen = 1

  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/draws/${this.actId}`)
  }

  override initEvents(): void {
    for (const team of TEAMS) {
      this.setOnClickButton(`btnTab${team}`, () => this.choose(team))
    }
    this.setOnClickButton('btnGo', this.onGo)
  }

  override initShow(): void {
    // An event may come without a ranking. Then the component stays hidden and gets no data.
    const rank = models.YunModel.getVdata(this.actId, YunType.rank)
    this.setShown('rankComp', !!rank)
    if (rank) {
      this.get('rankComp', RankComp)?.setViewData({ ranks: [rank.actId] })
    }
    this.keepDrawn(this.drawBoss)
    this.tellTimeLeft('labTime', () => models.YunModel.getActLeftTime(this.actId))
  }

  /**
   * `chosen` has to be set first, because the drawing reads it.
   */
  private choose(team: number): void {
    this.chosen = team
    this.keepDrawn(this.drawBoss)
  }

  // ---------------------------------------------------------------- boss and team

  private drawBoss(): void {
    const { actId, actModel: model, chosen } = this
    for (const team of TEAMS) {
      this.updateImg(`imgTab${team}`, `picture@yunying/tag/boss_tab${team}_${actId}`)
      this.setShown(`imgChosen${team}`, team === chosen)
    }
    this.updateImg('imgName', `picture@yunying/tag/boss_name${chosen}_${actId}`)
    this.updateImg('imgBoss', `picture@yunying/tag/boss_${chosen}_${actId}`)
    this.updateLabel('labDamage', `s${MathUtls.toOneSimple(model.damageOf(chosen), true)}`)
    const team = model.getFormation(chosen)
    if (team) {
      this.get('team', LineUpCell, { data: this.entryOf(team) })
    }
  }

  private entryOf(team: FormationWonderVO): LineUpEntry {
    return {
      team,
      number: this.chosen,
      canChange: false,
      canHide: false,
      isHidden: false,
      onButton: (button) => this.onButton(button, team),
      // An empty place opens the editor without options, while `onButton` asks for a change of the
      // existing team.
      onEmpty: () => this.editTeam(),
      // Changing and hiding are switched off above, so these two handlers have nothing to do.
      onChange: () => {},
      onHide: () => {},
    }
  }

  private onButton(button: string, formation: FormationWonderVO): void {
    const window = BONUSES[button]
    if (window) {
      zq.module.open(UIID[window], { formation })
    } else {
      this.editTeam({ change: true })
    }
  }

  /**
   * The double cast silences the compiler, so the model must really have the line-up methods that
   * the editor calls.
   */
  private editTeam(options?: object): void {
    models.FormModel.startMultiFormat(this.actModel as unknown as MultiFormatModel, this.chosen, options)
  }

  // ---------------------------------------------------------------- the fight

  private onGo(): void {
    const { actId: id, actModel: model } = this
    // One unfilled team is enough to stop here: the player gets a hint, and no fight begins.
    if (!model.checkAllFormated()) {
      zq.module.toast(Tip.squadsNotFilled)
      return
    }
    // Both lists follow the order of the teams: the fights that of the rows of `bosses`, the
    // line-ups that of `Form1` to `Form3`. Reordering just one of them would give a team the boss
    // of another.
    const fights = model.bosses.map(({ fight }) => fight)
    const lineUps = model.getFormationIndexes().map((key) => model.getFormationId(key))
    const res = { id, action: BossAct.fight }
    zq.battleMgr.battleOneMuiTeam(fights, lineUps, false, { [BattleCmdType.EndReq]: { pbId: ACT, res } })
  }
}
