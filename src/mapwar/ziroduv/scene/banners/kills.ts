import { register } from '../../../../engine'
import { type TdhwPlayerInfo, type TdhwTipInfo, TdhwTipsType } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { drawFace, withServer } from '../look'
import { Passing } from './Passing'

const STAYS = 3
const HIGH = 90
const [CYAN, RED] = ['#88F2FF', '#ff0000']

abstract class TipBanner extends Passing {
  protected abstract fill(tip: TdhwTipInfo): void

  setData(tip: TdhwTipInfo | null | undefined): void {
    if (!tip) {
      this.node.active = false
      return
    }
    this.node.active = true
    if (!this.hasLoaded) {
      // another window covers the scene
      this.node.active = false
      return
    }
    this.fill(tip)
    this.time = STAYS
    this.node.setPosition(0, 0)
    this.growIn()
      .delay(1.2)
      .to(0.3, { y: HIGH })
      .call(() => {
        this.time = 1
      })
      .start()
  }

  protected drawFace(place: string, player: TdhwPlayerInfo | undefined): void {
    // the last banner's face must not stand above another name while the picture loads
    this.updateImg(`${place}.imgHead`, '')
    drawFace(this, `${place}.imgFrame`, `${place}.imgHead`, player)
  }

  /** Guards have a guild, but no name. */
  protected nameOf(player: TdhwPlayerInfo | undefined): string {
    return player?.role_name || (player?.isR ? this.localized('ziroduvmeet.guard') : '')
  }
}

const playerOf = (id = '') => ZiroDuvMeetModel.ins.getPlayerInfoById(id)

/** Reports that a player has fallen, or that a fight concerns the player. */
export class ZiroDuvJISha1View extends TipBanner {
  private tip: TdhwTipInfo | undefined

  protected fill(tip: TdhwTipInfo): void {
    const [attacker, defender] = [playerOf(tip.attackId), playerOf(tip.defenseId)]
    const isKill = tip.tipType === TdhwTipsType.Jsha
    this.tip = tip
    this.drawFace('lRole', attacker)
    this.drawFace('rRole', defender)
    this.setShown('imgJbai', isKill)
    for (const part of ['txtTop', 'txtBown', 'imgDuijue']) {
      this.setShown(part, !isKill)
    }
    const name = this.nameOf(attacker)
    this.updateLabel('lName', { text: name, colour: isKill ? CYAN : RED })
    this.updateLabel('rName', { text: this.nameOf(defender), colour: isKill ? RED : CYAN })
    if (!isKill) {
      const later = (text: string) => this.tip === tip && this.updateLabel('txtTop', text)
      this.updateLabel('txtTop', withServer(this, attacker?.role_id, name, later))
    }
  }
}

/** Reports a player with five or more victories in a row. */
export class ZiroDuvJiSha5View extends TipBanner {
  protected fill({ attackId, kill_count }: TdhwTipInfo): void {
    const attacker = playerOf(attackId)
    this.drawFace('sha5Role', attacker)
    this.updateLabel('sha5Name', this.nameOf(attacker))
    // the letter "l" is a picture in the label's font
    this.updateLabel('jsNum', `${kill_count}l`)
  }
}

register('ZiroDuvJISha1View', ZiroDuvJISha1View)
register('ZiroDuvJiSha5View', ZiroDuvJiSha5View)
