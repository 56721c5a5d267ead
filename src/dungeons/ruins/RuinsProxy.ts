import { BaseProxy } from '../../app/BaseProxy'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RuinsEnum } from './RuinsEnum'
import { RuinsModel } from './RuinsModel'

const NOW = { msg: 1 }
const ALL_WELL = 901103

export class RuinsProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(32301, (_, body) => RuinsModel.ins.updateInfo(body))
    this.onMsg(30205, (_, { formation_id }) => formation_id === FormConst.Ruins && RuinsModel.ins.forget())
    this.onMsg(32302, (_, body) => RuinsModel.ins.updateLatticeInfo(body))
    this.onResActionSuc(12312, () => zq.module.toast('ruins.assist', true))
  }

  onReqFight(id: number): void {
    this.sendMsg(12302, { id })
  }

  /** One of the offered buffs. */
  onReqChoose(index: number): void {
    const buff = RuinsModel.ins.getMeta('choose_skill_list')[index]
    if (buff && zq.cfg.get('AncientRuins').get('AncientRuinsSkill').has(buff)) {
      this.sendMsg(12304, { id: index + 1 })
    } else {
      zq.module.toast('ruins.buff_select_prompt', true)
    }
  }

  /** Rests at a lattice, or calls back who has fallen. */
  onReqRevive(id: number): void {
    this.sendMsg(12305, { id })
  }

  onReqBuy(): void {
    const [code, count] = RuinsModel.ins.getRecoveryExp()
    const team = models.FormModel.getOneCopy(FormConst.Ruins)
    if (team?.getOptionalCardsAndRole().every((unit) => unit.getHpRate() >= 1)) {
      zq.module.toast(ALL_WELL)
    } else if (GameUtils.isEnoughItem(code, count, true, true)) {
      this.sendMsg(12306, NOW)
    }
  }

  /** Slots count from 1; 0 passes the trader by, and -1 is nothing chosen. */
  onReqGoodsBuy(id: number, shop_index: number): void {
    const { ins } = RuinsModel
    const isThere =
      ins.getItemState(id) === RuinsEnum.ItemState.Undecided && ins.getEventType(id) === RuinsEnum.EventType.Trader
    if (isThere && shop_index < 0) {
      zq.module.toast('ruins.good_select_prompt', true)
    } else if (isThere) {
      this.sendMsg(12307, { id, shop_index })
    }
  }

  onReqTransfer(): void {
    this.sendMsg(12308, NOW)
  }

  onReqData(): void {
    this.sendMsg(12310, NOW)
  }

  onReqAwards(): void {
    this.sendMsg(12311, NOW)
  }

  onReqPartner(id: number, num: number): void {
    this.sendMsg(12312, { id, num })
  }
}
