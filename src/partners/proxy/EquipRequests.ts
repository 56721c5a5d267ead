import type { Message } from '../../../proto'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Pairs, TreasureRequests } from './TreasureRequests'

/** Equipment, inner cores, plaids and beast souls of partners. */
export class EquipRequests extends TreasureRequests {
  reqEquipUpgrade(uid: number, index: number, count: number): void {
    this.sendMsg(11601, { uid, index, count })
  }

  /** part -> levels */
  reqAllEquipUpgrade(body: Message<'Req_All_Equip_Upgrade'>): void {
    this.sendMsg(11618, body)
  }

  Req_All_Sub_Equipment_Break(uid: number, equipments: Pairs): void {
    this.sendMsg(11619, { uid, equipments })
  }

  Req_Sub_Equipment_Break(body: Message<'Req_Worn_Piece'>): void {
    this.sendMsg(11603, body)
  }

  /** Takes back what all four pieces have grown. */
  reqSubEquipResetting(body: Message<'Req_Worn'>): void {
    this.sendMsg(11604, body)
  }

  Req_Sub_Equipment_Reborn(uid: number, index: number): void {
    this.sendMsg(11605, { uid, index })
  }

  // tempering

  Req_Sub_Equipment_Quench(uid: number, index: number, count: number): void {
    this.sendMsg(11629, { uid, index, count })
  }

  Req_Sub_Equipment_Quench_Unlock(uid: number, index: number): void {
    this.sendMsg(11628, { uid, index })
  }

  Req_Sub_Equipment_Quench_Lock(uid: number, index: number, pos: number, is_lock: number): void {
    this.sendMsg(11606, { uid, index, pos, is_lock })
  }

  reqQuenchRapidImprovement(uid: number, index: number, count: number): void {
    this.sendMsg(11620, { uid, index, count })
  }

  reqAutoMade(uid: number, index: number, speed: number, attributes: Pairs, mode: number, quality: number): void {
    this.sendMsg(11621, { uid, index, speed, attributes, mode, quality })
  }

  Req_Define_Equipment(uid: number, index: number, attributes: Pairs): void {
    this.sendMsg(11630, { uid, index, attributes })
  }

  reqLifeCaseUnlock(uid: number): void {
    this.sendMsg(11607, { uid })
  }

  reqLifeCaseUp(uid: number): void {
    this.sendMsg(11608, { uid })
  }

  // plaids

  reqPlaidWear(code: number, cid: number, pos: number): void {
    this.sendMsg(10223, { code, cid, pos })
  }

  reqPlaidTakeOff(code: number, pos: number): void {
    this.sendMsg(10224, { code, pos })
  }

  Req_Wear_Plaids(code: number, list: Pairs): void {
    this.sendMsg(11658, { code, list })
  }

  Req_Take_Off_Plaids(code: number): void {
    this.sendMsg(11659, { code, pos: 0 })
  }

  /** Forges a worn plaid with like ones of the bag. */
  reqPlaidOnPartnerUpgrade(code: number, pos: number, costs?: Pairs): void {
    const plaid = models.CardModel.getCard(code)?.getPlaid(pos)
    const need = plaid?.cfg?.nextnum || 1
    const likes = plaid ? models.BagModel.getSimilarPlaidsInBag(plaid, true).slice(0, need) : []
    if (likes.length < need) {
      zq.module.toast('equip.plaid_up_tips', true)
      return
    }
    const cost_list = costs ?? likes.map(({ slot, plaid_id }) => ({ key: slot, value: plaid_id }))
    this.sendMsg(11622, { code, pos, cost_list })
  }

  /** Forges a plaid of the bag. */
  reqPlaidInBagUpgrade(uid: number, cost_list: Pairs): void {
    this.sendMsg(11623, { uid, cost_list })
  }

  // beast souls; unworn ones by their own id and position 0

  reqBeastSoulWear(code: number, cid: number, pos: number): void {
    this.sendMsg(10249, { code, cid, pos })
  }

  reqBeastSoulTakeOff(code: number, pos: number): void {
    this.sendMsg(10250, { code, pos })
  }

  Req_Wear_Beast_Souls(code: number, list: Pairs): void {
    this.sendMsg(11662, { code, list })
  }

  Req_Take_Off_Beast_Souls(code: number): void {
    this.sendMsg(11663, { code, pos: 0 })
  }

  Req_Beast_Soul_Upgrade(uid: number, pos: number, items: Pairs, souls: Pairs): void {
    this.sendMsg(11660, { uid, pos, items, souls })
  }

  reqBeastLock(uid: number, pos: number): void {
    this.sendMsg(11661, { uid, pos })
  }
}
