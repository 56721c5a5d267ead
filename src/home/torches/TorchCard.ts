/*
 * Draws one torch for the torch window, which calls showTorch again when it redraws. The torch
 * number is kept in _vdata, where the helpers for lock, facts and buttons read it and combine it
 * with the state from ExploreModel and torchRows. Clicks are handled by the window, not here.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { MINUTE } from '../../app/spans'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp, XButton } from '../../ui'
import { shine } from '../../ui/display/shine'
import { ExploreModel } from '../ExploreModel'
import { FIRST_TORCH } from '../rules'
import { blessing, composeCost, costOf, fireOf, held, isBlessed, isLocked, nameOf, pictureOf, rowOf } from './torchRows'

const COMPOSE_EFFECT = 51005104

/** One of the three torches: its effect, the number that the player has, and the buttons for it. */
export class TorchCard extends BaseViewComp<number> {
  showTorch(torch: number): void {
    // Must come first, because drawLock, drawFacts and drawButtons take the torch from _vdata.
    this._vdata = torch
    const [item] = costOf(torch)
    const { torchID } = ExploreModel.ins
    const isOwn = torch === torchID
    this.updateImg('imgIcon', pictureOf(torch))
    shine(this.get('fire'), isOwn ? fireOf(torch) : 0)
    this.updateLabel('lbTitle', nameOf(item))
    this.updateLabel('labCount', this.localized('ruins.count', [held(item)]))
    this.setShown('imgUse', isOwn)
    this.drawLock()
    this.drawFacts()
    this.drawButtons()
  }

  private drawLock(): void {
    const locked = isLocked(this._vdata)
    this.setShown('labLock', locked)
    this.updateLabel('labLock', this.localized('explore.openCondition', [rowOf(this._vdata)?.open]))
    for (const button of ['btnUse', 'btnBuy']) {
      // Grey is just the look here; ExploreTorchWin answers a tap on a locked torch with the stage
      // that opens it.
      this.get(button, XButton)?.setGrayScale(locked)
    }
  }

  private drawFacts(): void {
    // A missing row or value counts as no burning time, a speed and damage of 1, and no skill.
    const { time = 0, speed = 1, damage = 1, skill = 0 } = rowOf(this._vdata) ?? {}
    const say = (word: string, value: string | number) => `${this.localized(word)}${value}`
    // Not rounded: 1800 seconds give 30, but 90 give 1.5.
    const minutes = time / MINUTE
    this.updateLabel(
      'labBurns',
      this._vdata === FIRST_TORCH && isBlessed()
        ? this.localized('explore.countsAsLit', [minutes])
        : say('explore.cxsj', `：${minutes}${this.localized('explore.minutes')}`),
    )
    this.updateLabel('labSpeed', say('explore.zdjs', `${speed}${this.localized('explore.beisu')}`))
    this.updateLabel('labStrikes', this.localized('explore.shpl', [damage]))
    this.updateLabel('labAttack', say('explore.zjszys', this.localized('explore.asATap')))
    // Without a description of the skill the line is hidden instead of staying empty.
    const lends = CfgUtils.getSkillEffByCode(skill, 1)?.dec ?? ''
    this.setShown('labLends', lends !== '')
    this.updateLabel('labLends', lends)
  }

  private drawButtons(): void {
    const torch = this._vdata
    const [item, count] = costOf(torch)
    const hasAny = held(item) > 0
    // Exactly one of btnUse, btnBuy and labForever is shown: labForever for the blessed first
    // torch, btnUse for a torch that is held or can be blessed, btnBuy for the rest.
    const isLasting = torch === FIRST_TORCH && isBlessed()
    const canBless = torch === FIRST_TORCH && blessing() > 0
    const { torchID } = ExploreModel.ins
    this.setShown('btnUse', !isLasting && (hasAny || canBless))
    this.setShown('btnBuy', !isLasting && !hasAny && !canBless)
    this.setShown('btnAdd', !isLasting)
    this.setShown('labForever', isLasting)
    // The red dot marks a blessing that can be activated, or enough items of an unlocked torch
    // while no other torch burns.
    this.get('btnUse', XButton)
      ?.setBtnLabel(canBless ? this.localized('explore.active_zhufu') : this.localized('explore.use', ['']))
      .showRed(canBless || (held(item) >= count && !isLocked(torch) && (!torchID || torchID === torch)))
    const [stone, needed] = composeCost()
    this.setShown('imgCompose', isLasting)
    this.setShown('imgForevent', torch === FIRST_TORCH && !isLasting)
    shine(this.get('imgCompose'), isLasting && held(stone) >= needed ? COMPOSE_EFFECT : 0)
    // The card's own node stands in if the button is missing, so the guide still gets a node.
    zq.guide?.registerGuide(`ExploreTorchWin.btnUse${torch}`, this.get('btnUse') ?? this.node)
  }
}

register('TorchCard', TorchCard)
