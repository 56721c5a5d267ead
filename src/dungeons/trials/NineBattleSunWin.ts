/*
 * Checks the star tasks of the finished fight and leads from one stronghold to the next.
 * updateView tests the tasks against the cached fight. preIfAgainBattle runs chooseNext, which
 * picks the stronghold, notes in the shared NineTrialsModel where the map should stand afterwards,
 * and opens the line-up page. The next fight starts from that page's succession callback, not from
 * here.
 */
import { cheakBattleTask } from '../../app/items/nineTasks'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import { NineTrialsModel } from './NineTrialsModel'
import './StarTaskItem'
import { STRONGHOLDS } from './stars'
import type { StrongholdRow } from './tables'
import { fightStronghold, lineUpFor, strongholdOf, type TrialData, tasksOf } from './trialFight'

const FIGHT_AFTER = 0.3

/** The result of a won stronghold, with its stars. The player chooses a line-up before the next one. */
export class NineBattleSunWin extends ComSucWin {
  private get place(): TrialData {
    return this._vdata.viewData
  }

  override updateView(): void {
    super.updateView()
    const { chaperId, cid } = this.place
    const fight = this.getFightCache(this.fightType)
    // A task without a number is checked with 0.
    const tasks = tasksOf(strongholdOf(chaperId, cid)).map((task) => ({
      task,
      isMet: cheakBattleTask([task[0], task[1] ?? 0], [], fight),
      isLight: true,
    }))
    this.updateLabel('labTaskIf', this.localized('nineBattle.taskif'))
    this.updateXList('listTasks', tasks)
    this.updateLabel('awardName', this.localized('explore.tongguanjiangli'))
  }

  // ---------------------------------------------------------------- the next stronghold

  protected override get canGoOn(): boolean {
    return true
  }

  protected override hasNext(): boolean {
    // Needs an explicit false: a missing layerMide means no next stronghold.
    return this.place.layerMide === false && NineTrialsModel.ins.getCurBattleNum() > 0
  }

  /** The line-up page opens first, and decides whether the fight begins. */
  override preIfAgainBattle(): void {
    this.isLastClose = this.chooseNext()
  }

  /** Opens the line-up page for the next stronghold, or for the same one if there is no other. */
  private chooseNext(): boolean {
    const model = NineTrialsModel.ins
    const { chaperId, cid } = this.place
    const next = strongholdOf(chaperId, cid + 1)
    if (!next) {
      const same = strongholdOf(chaperId, cid)
      model.battleBackMap = { chaperId, cid }
      return same !== null && this.chooseTeam(same, false)
    }
    // True if this is the highest won stronghold, so the next one is still to be won. With
    // maxChaper 2 and maxGuanKa 5, 2-5 is the frontier and null lets the map show the newest;
    // after 2-3 the map returns to 2-4.
    let isFrontier = chaperId === model.maxChaper && cid === model.maxGuanKa
    model.battleBackMap = isFrontier ? null : { chaperId, cid: cid + 1 }
    // Must follow the choice of battleBackMap, which stays null here. After 2-8, isEnterNext = 2
    // makes firstPlace return 2-9, even if that win has opened chapter 3.
    if (isFrontier && cid + 1 === STRONGHOLDS) {
      isFrontier = false
      model.isEnterNext = chaperId
    }
    if (isFrontier && model.getCurBattleNum() <= 0) {
      zq.module.toast(Tip.noFightsLeft)
      return false
    }
    return this.chooseTeam(next, isFrontier)
  }

  private chooseTeam(row: StrongholdRow, isFrontier: boolean): boolean {
    lineUpFor(row, {
      succession: () => {
        this.goOnWith(() => fightStronghold(row, isFrontier), FIGHT_AFTER)
        this.coundMidClose()
      },
      backhandler: () => this.coundMidClose(),
    })
    // True says that the page was asked for; the player's choice arrives through the callbacks.
    return true
  }
}
