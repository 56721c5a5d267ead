/*
 * Connects BeautyModel with the server. Incoming powers and fetters are written to the model, and
 * a roll call for each of the two messages can delete entries. The request methods only send: they
 * leave the model as it is, so a change shows up there when the server's message arrives. Most of
 * them send their arguments as given; reqUpgrade first asks the model for a plan.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { GameUtils } from '../app/items/GameUtils'
import { callRoll } from '../app/rollCall'
import { Tip } from '../app/tips'
import { zq } from '../app/zq'
import { BeautyModel } from './BeautyModel'

/** the main line-up */
const PASS = 1

/** Messages of the divine powers. */
export class BeautyProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.power, this.Res_Couple_Info)
    // The roll call gets the codes that a message names and those that the model holds. Deleting
    // goes through forget, which also has the strength checked again.
    callRoll(Tell.power, {
      keysOf: ({ couple }) => [couple.code],
      known: () => BeautyModel.ins.ownCodes,
      forget: (code) => BeautyModel.ins.forget(code),
    })
    this.onMsg(Tell.powerFetters, this.Res_Couple_Fetter)
    // setFettery never deletes, so this is the way for a fetter to leave the model.
    callRoll(Tell.powerFetters, {
      keysOf: ({ fetters }) => fetters.map(({ key }) => key),
      known: () => BeautyModel.ins.fetters.keys(),
      forget: (id) => BeautyModel.ins.fetters.delete(id),
    })
  }

  Res_Couple_Info(_: string, body: Message<'Res_Couple'>): void {
    BeautyModel.ins.setBeautyData(body)
  }

  Res_Couple_Fetter(_: string, body: Message<'Res_Couple_Fetters'>): void {
    BeautyModel.ins.setFettery(body)
  }

  Req_Couple_Upgrade(code: number, count: number): void {
    zq.net.sendMsg(Ask.levelPower, { code, count })
  }

  Req_Couple_Up_Star(code: number): void {
    zq.net.sendMsg(Ask.starPower, { code })
  }

  Req_Couple_Reborn(code: number): void {
    zq.net.sendMsg(Ask.resetPower, { code })
  }

  Req_Couple_Inherit(code: number, old_code: number): void {
    zq.net.sendMsg(Ask.inheritPower, { code, old_code })
  }

  Req_Couple_Activation_Fetter(fetter_id: number, star = 1): void {
    zq.net.sendMsg(Ask.raisePowerFetter, { fetter_id, star })
  }

  Req_Couple_Break(code: number): void {
    zq.net.sendMsg(Ask.breakPower, { code })
  }

  /**
   * Without a formation_id the request concerns the main line-up. The toast appears right after
   * sending and does not confirm that the server agreed.
   */
  Req_Couple_Join_Battle(code: number, index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.addPower, { code, index, formation_id })
    zq.module.toast(Tip.joining)
  }

  Req_Couple_Exit_Battle(index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.removePower, { index, formation_id })
  }

  /** @public */
  Req_Couple_Exit_Reborn(index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.removeAndResetPower, { index, formation_id })
  }

  Req_Couple_Replace(code: number, index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.replacePower, { code, index, formation_id })
    zq.module.toast(Tip.joining)
  }

  Req_Couple_Change_Pos(first_pos: number, second_pos: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.swapPowers, { first_pos, second_pos, formation_id })
  }

  reqCoupleRuleUpgrade(code: number, count: number): void {
    zq.net.sendMsg(Ask.levelPowerLaw, { code, count })
  }

  /** @public */
  reqCoupleRuleBreak(code: number): void {
    zq.net.sendMsg(Ask.breakPowerLaw, { code })
  }

  /** Raises the law by as many levels as one request can, or tells the player which star or item he lacks. */
  reqUpgrade(code: number): void {
    // The star limit comes first, since items cannot help while the star is too low. For a power
    // that the player lacks, the plan has 0 levels, no cost and no limit, so neither branch does
    // anything.
    const { upLevel, cost, limitStar } = BeautyModel.ins.getRuleUpByCode(code)
    if (limitStar) {
      const name = BeautyModel.ins.getVoByCode(code)?.name
      zq.module.toast(GameUtils.localized('beauty.ruleLimitTip', [name, limitStar]))
    } else if (GameUtils.isEnoughItem(cost, false, undefined, true) && (upLevel > 0 || cost.length > 0)) {
      this.reqCoupleRuleUpgrade(code, upLevel)
    }
  }
}
