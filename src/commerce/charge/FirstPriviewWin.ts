import { zq } from '../../app/zq'
import { FormConst } from '../../battle/FightConst'
import { FightSence } from '../../battle_view/scene/FightSence'
import { BaseWinComp } from '../../ui'

const AGAIN_SECONDS = 0.5

/** Shows in a fight, again and again, what the first charge brings. */
export class FirstPriviewWin extends BaseWinComp {
  override initEvents(): void {
    this.addEvent('BttleInfoUpdate', (_, { fightId, isCom, round = 1, maxRound = 1 }) => {
      if (fightId !== this.fightId) {
        return
      }
      if (isCom) {
        this.scheduleOnce(() => this.fight(), AGAIN_SECONDS)
      } else {
        this.showRound(round, maxRound)
      }
    })
  }

  private get fightId(): number {
    return zq.cfg.get('FirstRecharge').get('Config').fight_id ?? 0
  }

  override initView(): void {
    this.updateLabel('lbDec', zq.cfg.get('FirstRecharge').get('Config').first_dec ?? '')
    this.loadPrefabNode('gui/fight/FightSence', FightSence, (scene) => {
      const place = this.get('nodeFight')
      if (place) {
        scene.setSize(place.width, place.height)
        place.addChild(scene)
        this.fight()
      }
    })
  }

  private fight(): void {
    zq.battleMgr.dispatchBattle(this.fightId, FormConst.PASS, false)
  }

  private showRound(round: number, last: number): void {
    this.updateLabel('lbBoShu', `挑战波数: ${round} / ${last}`)
    this.updateImg(
      'img_dantiao',
      round <= 1 ? 'gui/firstcharge/img/firstcharge#img_qungong' : 'gui/firstcharge/img/firstcharge#img_dantiao',
    )
  }
}
