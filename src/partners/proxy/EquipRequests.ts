/*
 * Turns calls about worn gear, plaids and beast souls into messages: a method packs its arguments
 * into one body and passes it to the inherited sendMsg with the matching Ask entry. Nothing is
 * returned, so a caller can't tell from the call whether a request succeeded. Forging a worn plaid
 * is the exception in having logic of its own: it reads the partner and the bag first, and may end
 * in a toast with nothing sent. SoulRequests extends this class and TreasureRequests lies below
 * it, so method names have to stay distinct along the whole chain.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Pairs, TreasureRequests } from './TreasureRequests'

/** Equipment, inner cores, plaids and beast souls of partners. */
export class EquipRequests extends TreasureRequests {
  reqEquipUpgrade(uid: number, index: number, count: number): void {
    this.sendMsg(Ask.strengthenGear, { uid, index, count })
  }

  /** part -> levels */
  reqAllEquipUpgrade(body: Message<'Req_All_Equip_Upgrade'>): void {
    this.sendMsg(Ask.strengthenAllGear, body)
  }

  Req_All_Sub_Equipment_Break(uid: number, equipments: Pairs): void {
    this.sendMsg(Ask.breakAllGear, { uid, equipments })
  }

  Req_Sub_Equipment_Break(body: Message<'Req_Worn_Piece'>): void {
    this.sendMsg(Ask.breakGear, body)
  }

  /** Takes back the growth of all four pieces. */
  reqSubEquipResetting(body: Message<'Req_Worn'>): void {
    this.sendMsg(Ask.resetAllGear, body)
  }

  Req_Sub_Equipment_Reborn(uid: number, index: number): void {
    this.sendMsg(Ask.resetGear, { uid, index })
  }

  // tempering

  Req_Sub_Equipment_Quench(uid: number, index: number, count: number): void {
    this.sendMsg(Ask.temper, { uid, index, count })
  }

  Req_Sub_Equipment_Quench_Unlock(uid: number, index: number): void {
    this.sendMsg(Ask.unlockTemper, { uid, index })
  }

  /**
   * is_lock travels as a number, so a caller that holds a boolean has to convert it first.
   */
  Req_Sub_Equipment_Quench_Lock(uid: number, index: number, pos: number, is_lock: number): void {
    this.sendMsg(Ask.lockTemper, { uid, index, pos, is_lock })
  }

  reqQuenchRapidImprovement(uid: number, index: number, count: number): void {
    this.sendMsg(Ask.temperQuickly, { uid, index, count })
  }

  /**
   * Apart from the attributes these are all plain numbers, so the compiler can't notice two of
   * them swapped. The order of the parameters also differs from that of the body.
   */
  reqAutoMade(uid: number, index: number, speed: number, attributes: Pairs, mode: number, quality: number): void {
    this.sendMsg(Ask.temperByItself, { uid, index, speed, attributes, mode, quality })
  }

  Req_Define_Equipment(uid: number, index: number, attributes: Pairs): void {
    this.sendMsg(Ask.defineTemper, { uid, index, attributes })
  }

  reqLifeCaseUnlock(uid: number): void {
    this.sendMsg(Ask.unlockLifeCase, { uid })
  }

  reqLifeCaseUp(uid: number): void {
    this.sendMsg(Ask.raiseLifeCase, { uid })
  }

  // plaids

  reqPlaidWear(code: number, cid: number, pos: number): void {
    this.sendMsg(Ask.wearPlaid, { code, cid, pos })
  }

  reqPlaidTakeOff(code: number, pos: number): void {
    this.sendMsg(Ask.takeOffPlaid, { code, pos })
  }

  Req_Wear_Plaids(code: number, list: Pairs): void {
    this.sendMsg(Ask.wearPlaids, { code, list })
  }

  /**
   * The body has the same fields as for a single plaid. The partner's code says whose plaids are
   * meant, and pos is filled with 0.
   */
  Req_Take_Off_Plaids(code: number): void {
    this.sendMsg(Ask.takeOffPlaids, { code, pos: 0 })
  }

  /** Forges a worn plaid with like ones of the bag. */
  reqPlaidOnPartnerUpgrade(code: number, pos: number, costs?: Pairs): void {
    const plaid = models.CardModel.getCard(code)?.getPlaid(pos)
    // A missing or zero nextnum counts as 1. An unknown partner or an empty place therefore needs
    // 1, finds 0 and ends in the toast below.
    const need = plaid?.cfg?.nextnum || 1
    const likes = plaid ? models.BagModel.getSimilarPlaidsInBag(plaid, true).slice(0, need) : []
    // The bag is counted even if the caller brings its own costs. With a nextnum of 3, two like
    // plaids end here, while five go on and the first three are offered.
    if (likes.length < need) {
      zq.module.toast('equip.plaid_up_tips', true)
      return
    }
    // Chosen costs are sent as they are. Otherwise each pair holds the plaid's slot as key and its
    // plaid_id as value.
    const cost_list = costs ?? likes.map(({ slot, plaid_id }) => ({ key: slot, value: plaid_id }))
    this.sendMsg(Ask.forgeWornPlaid, { code, pos, cost_list })
  }

  /** Forges a plaid of the bag. */
  reqPlaidInBagUpgrade(uid: number, cost_list: Pairs): void {
    this.sendMsg(Ask.raisePlaid, { uid, cost_list })
  }

  // beast souls; unworn ones by their own id and position 0

  reqBeastSoulWear(code: number, cid: number, pos: number): void {
    this.sendMsg(Ask.wearBeastSoul, { code, cid, pos })
  }

  reqBeastSoulTakeOff(code: number, pos: number): void {
    this.sendMsg(Ask.takeOffBeastSoul, { code, pos })
  }

  Req_Wear_Beast_Souls(code: number, list: Pairs): void {
    this.sendMsg(Ask.wearBeastSouls, { code, list })
  }

  Req_Take_Off_Beast_Souls(code: number): void {
    this.sendMsg(Ask.takeOffBeastSouls, { code, pos: 0 })
  }

  /**
   * Both lists have the same type, so items and souls can be mixed up without a compile error.
   */
  Req_Beast_Soul_Upgrade(uid: number, pos: number, items: Pairs, souls: Pairs): void {
    this.sendMsg(Ask.raiseBeastSoul, { uid, pos, items, souls })
  }

  reqBeastLock(uid: number, pos: number): void {
    this.sendMsg(Ask.lockBeastSoul, { uid, pos })
  }
}
