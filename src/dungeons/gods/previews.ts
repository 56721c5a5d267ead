/*
 * Shows which god comes next, with its advice, skills, picture and awards. Both windows share one
 * drawing method and differ only in the god they give it, whose model supplies the boss and whose
 * nextAwards fills the list.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { BaseWinComp } from '../../ui'
import { type God, localGod, seasonGod } from './gods'
import { tellGod } from './showGod'

const TOMORROW = 1

/** Shows the next god, with its awards. */
abstract class NextGodWin extends BaseWinComp<number | undefined> {
  protected abstract readonly god: God

  override initView(): void {
    this.keepDrawn(this.drawNext)
  }

  private drawNext(): void {
    const isTomorrow = this._vdata === TOMORROW
    this.updateLabel('labTitle', this.localized(isTomorrow ? 'copy.mingriyugao' : 'copy.xiaquyugao'))
    const next = this.god.model().getNextBossCfg()
    if (next) {
      tellGod(this, next)
      // Must follow tellGod, which writes the same label without the colour.
      this.updateRichText('labTips', `<color=#91541e>${next.strategy}</color>`)
      this.updateImg('imgBoss', `gui/ancientgod/img/ancientgod4#img_boss_${next.boss_id}`)
    }
    // Stands outside the check, so the list is also written when there is no next boss.
    this.updateXList('awardsList', GameUtils.createProps(this.god.nextAwards()))
  }
}

export class AncientGodAdvWin extends NextGodWin {
  protected readonly god = localGod
}

export class AncientGodYJAdvWin extends NextGodWin {
  protected readonly god = seasonGod
}
