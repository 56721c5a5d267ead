/*
 * Makes the two panels of the gods out of GodPanel by giving each its god and its source of news.
 * The local panel follows the record on a message from the world, the season panel on an event of
 * its model. The season panel also shows the free tries and decides what a press on the fight
 * button does: fight, offer a further try, or say that none is left.
 */
import { Tell } from '../../../proto'
import { getCfgByCode } from '../../app/cfg/codes'
import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { AncientGodYJModel } from './AncientGodYJModel'
import { GodPanel } from './GodPanel'
import { localGod, seasonGod } from './gods'

const TOLD = Tell.ancientGod
const QUESTION = { textColor: '4B3734', props: { size: 26 } } as const

/** The god of the own server. */
export class AncientGodPanel extends GodPanel {
  protected readonly god = localGod

  override initEvents(): void {
    super.initEvents()
    // the model's handler must run first
    this.onProxyMsg(TOLD, this.followRecord)
  }
}

/** The god of the season, for members of guilds. The number of tries is limited, and more can be bought. */
export class AncientGodYJPanel extends GodPanel {
  protected readonly god = seasonGod

  private get model(): AncientGodYJModel {
    return AncientGodYJModel.ins
  }

  override initEvents(): void {
    super.initEvents()
    this.onModelEvent(this.model.type, this.followRecord)
  }

  override initShow(): void {
    super.initShow()
    this.keepDrawn(this.drawTries)
  }

  /**
   * Shows the free tries only. With one bought try left the number is 0, and the button still
   * starts a fight.
   */
  private drawTries(): void {
    this.updateRichText('labFightCount', [
      { text: this.localized('copy.mianfeitiaozhancishu'), textColor: 'ffffff' },
      { text: String(this.model.freeTime), textColor: '8aff92' },
    ])
  }

  protected override fight(): void {
    // challengeTime is the number of tries left, free and bought together. An offer is made only
    // once it is 0, so tries cannot be piled up through this button.
    if (this.model.challengeTime > 0) {
      super.fight()
    } else if (this.model.canBuy) {
      this.offerTry()
    } else {
      zq.module.toast(Tip.noFightsLeft)
    }
  }

  private offerTry(): void {
    const price = zq.cfg.get('Ancientgod').get('CrossConfig').fight_pay
    const [code, count] = price
    // The 1 in the question and the 1 in reqBuy are the same number of tries and must change
    // together.
    const text = this.localized('copy.shifouxiaohaogoumaicishu', [count, getCfgByCode(code)?.name ?? '', 1])
    const content2 = this.localized('copy.godRecordOnly', [MathUtls.toOneSimple(this.model.hurt)])
    const buy = () => {
      // Checked on confirming, not when the question opens, so what the player owns at that moment
      // decides. The request does not start a fight; that takes another press.
      if (GameUtils.isEnoughItem([price], true)) {
        zq.proxy.ancientgodYJ.reqBuy(1)
      }
    }
    GameUtils.openAlertWin({ content: [{ text, ...QUESTION }], content2, sureObj: { func: buy } })
  }
}

register('AncientGodPanel', AncientGodPanel)
register('AncientGodYJPanel', AncientGodYJPanel)
