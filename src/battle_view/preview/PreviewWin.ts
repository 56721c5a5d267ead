import { FormConst } from '../../app/items/teams/FormConst'
import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { BattleType } from '../../battle/FightConst'
import { BaseWinComp } from '../../ui'
import { FightSence } from '../scene/FightSence'
import { stopPlayback } from '../scene/stopPlayback'

const AGAIN_SECONDS = 0.5
const [MANY, ONE] = [
  'gui/firstcharge/img/firstcharge#img_qungong',
  'gui/firstcharge/img/firstcharge#img_dantiao',
] as const

/** Shows a stored fight inside a window, again and again; its layout has a `<PreviewFight>`. */
export abstract class PreviewWin<Data = undefined> extends BaseWinComp<Data> {
  protected abstract readonly fightId: number
  /** the text below the fight */
  protected abstract readonly words: string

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

  override initView(): void {
    this.updateLabel('lbDec', this.words)
    this.loadPrefabNode('gui/fight/FightSence', FightSence, (scene) => {
      const place = this.get('nodeFight')
      if (place) {
        scene.setSize(place.width, place.height)
        place.addChild(scene)
        // a fight that finds no stage opens one of its own, and this one stands from the next frame on
        this.scheduleOnce(() => this.fight(), 0)
      }
    })
  }

  /** Closed at once, before it has reached its stage, the fight would open one all over the screen. */
  override onDispose(): void {
    if (FightCache.ins.getFightCache(BattleType.VIEW_BATTLE)?.fightId === this.fightId) {
      stopPlayback()
      FightCache.ins.clearFightTypeCache(BattleType.VIEW_BATTLE)
    }
  }

  private fight(): void {
    zq.battleMgr.dispatchBattle(this.fightId, FormConst.PASS, false)
  }

  private showRound(round: number, last: number): void {
    this.updateLabel('lbBoShu', this.localized('fight.waves', [round, last]))
    this.updateImg('img_dantiao', round <= 1 ? MANY : ONE)
  }
}
