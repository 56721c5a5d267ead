import type { Message } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { callRoll } from '../app/rollCall'
import { zq } from '../app/zq'
import { FairyModel } from './FairyModel'
import type { FairyVO } from './FairyVO'

/** the main line-up */
const PASS = 1
/** a companion has joined */
const JOINED = 901208

/** Messages of the fairies. */
export class FairyProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(37801, this.onResInfo)
    callRoll(37801, {
      keysOf: ({ fairy }) => [fairy.code],
      known: () => FairyModel.ins.ownCodes,
      forget: (code) => FairyModel.ins.forget(code),
    })
    this.onMsg(37802, this.onResFetters)
    callRoll(37802, {
      keysOf: ({ fetter_ids }) => fetter_ids.map(({ key }) => key),
      known: () => FairyModel.ins.fetters.keys(),
      forget: (id) => FairyModel.ins.fetters.delete(id),
    })
    this.onMsg(37803, this.onResFairyBattleTeam)
  }

  onResInfo(_: string, body: Message<'Res_Fairy'>): void {
    FairyModel.ins.setOneFairy(body)
  }

  onResFetters(_: string, body: Message<'Res_Fairy_Fetters'>): void {
    FairyModel.ins.setFetters(body)
  }

  onResFairyBattleTeam(_: string, body: unknown): void {
    FairyModel.ins.setBattleTeam(body)
  }

  reqUpgrade({ code }: FairyVO, isBreak = false, count = 1): void {
    if (isBreak) {
      zq.net.sendMsg(17802, { code })
    } else {
      zq.net.sendMsg(17801, { code, count })
    }
  }

  reqUpStar({ code }: FairyVO): void {
    zq.net.sendMsg(17803, { code })
  }

  reqFairyReborn(code: number): void {
    zq.net.sendMsg(17804, { code })
  }

  reqFairyJoinBattle(code: number, index: number, formation_id = PASS): void {
    zq.net.sendMsg(17806, { code, index, formation_id })
    zq.module.toast(JOINED)
  }

  reqFairyExitBattle(index: number, formation_id = PASS): void {
    zq.net.sendMsg(17807, { index, formation_id })
  }

  reqFairyReplace(code: number, index: number, formation_id = PASS): void {
    zq.net.sendMsg(17809, { code, index, formation_id })
  }

  reqFairyChangePos(first_index: number, second_index: number, formation_id = PASS): void {
    zq.net.sendMsg(17810, { first_index, second_index, formation_id })
  }

  /** Two of the main skills change places in the order. */
  reqExchangeSkillOrder(code: number, first_index: number, second_index: number): void {
    zq.net.sendMsg(17811, { code, first_index, second_index })
  }

  reqFairyTalentUpgrade(talent_id: number): void {
    zq.net.sendMsg(17812, { talent_id })
  }

  reqFairyTalentAllUpgrade(code: number): void {
    zq.net.sendMsg(17813, { code })
  }
}
