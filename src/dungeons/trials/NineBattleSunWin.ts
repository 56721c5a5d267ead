import { cheakBattleTask } from '../../app/items/nineTasks'
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import './StarTaskItem'
import { strongholdOf, type TrialData, tasksOf } from './trialFight'

/** A stronghold is won: with these stars. */
export class NineBattleSunWin extends ComSucWin {
  override updateView(): void {
    super.updateView()
    const { chaperId, cid } = this._vdata.viewData as TrialData
    const fight = this.getFightCache(this.fightType)
    const tasks = tasksOf(strongholdOf(chaperId, cid)).map((task) => ({
      task,
      isMet: cheakBattleTask([task[0], task[1] ?? 0], [], fight),
      isLight: true,
    }))
    this.updateLabel('labTaskIf', this.localized('nineBattle.taskif'))
    this.updateXList('listTasks', tasks)
    this.updateLabel('awardName', this.localized('explore.tongguanjiangli'))
  }

  override updateLabView(): void {
    super.updateLabView()
    this.updateLabel('againBtn.xtxt1', this.localized('common.jixutiaozhan'))
  }
}
