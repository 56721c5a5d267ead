/*
 * Connects the ruins with the server: incoming records go to the model, and the views' wishes go
 * out as requests. Several requests are checked against the model first, and the player gets a
 * hint instead of a message being sent when there is nothing to gain or nothing chosen. When the
 * server reports that the ruins formation is gone, the run is forgotten and its windows are
 * closed.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'
import { RuinsEnum } from './RuinsEnum'
import { RuinsModel } from './RuinsModel'

/**
 * Shared body of the requests that need no details from the caller.
 */
const NOW = { msg: 1 }

/** views that close when the run ends */
const WINDOWS = [
  'RuinsLevelPage',
  'RuinsBuffsWin',
  'RuinsTraderWin',
  'RuinsLevelWin',
  'RuinsReviveWin',
  'RuinsAssistWin',
  'RuinsBuffsBagWin',
  'RuinsPartnersWin',
  'RuinsBuffWin',
] as const

function endRun(): void {
  RuinsModel.ins.forget()
  for (const view of WINDOWS) {
    zq.module.remove(uiidOf(view), true)
  }
}

export class RuinsProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.ruins, (_, body) => RuinsModel.ins.updateInfo(body))
    // The message can concern other formations too, so the id is compared before the run is ended.
    this.onMsg(Tell.formationGone, (_, { formation_id }) => formation_id === FormConst.Ruins && endRun())
    // the window of the lattice plays it, unless the player has closed that window before the answer came
    this.onMsg(Tell.ruinsFight, () => zq.module.has(UIID.RuinsLevelWin) || zq.module.toast('fight.isSettled', true))
    this.onMsg(Tell.ruinsLattice, (_, body) => RuinsModel.ins.updateLatticeInfo(body))
    this.onResActionSuc(Ask.chooseRuinsHelper, () => zq.module.toast('ruins.assist', true))
  }

  onReqFight(id: number): void {
    this.sendMsg(Ask.fightInRuins, { id })
  }

  /** Chooses one of the offered buffs. */
  onReqChoose(index: number): void {
    // An index outside the list, such as -1 for no choice, gives undefined and leads to the
    // prompt.
    const buff = RuinsModel.ins.getMeta('choose_skill_list')[index]
    if (buff && zq.cfg.get('AncientRuins').get('AncientRuinsSkill').has(buff)) {
      // The server counts the offered buffs from 1, so index 0 is sent as 1.
      this.sendMsg(Ask.chooseRuinsBuff, { id: index + 1 })
    } else {
      zq.module.toast('ruins.buff_select_prompt', true)
    }
  }

  /** Rests at a lattice, or revives fallen partners there. */
  onReqRevive(id: number): void {
    this.sendMsg(Ask.reviveInRuins, { id })
  }

  /**
   * The order of the tests decides which hint appears: first a team in full health, then a
   * finished way, and last the price. Without a formation the first test is undefined and the next
   * ones decide.
   */
  onReqBuy(): void {
    const [code, count] = RuinsModel.ins.getRecoveryExp()
    const team = models.FormModel.getOneCopy(FormConst.Ruins)
    if (team?.getOptionalCardsAndRole().every((unit) => unit.getHpRate() >= 1)) {
      zq.module.toast(Tip.allWell)
    } else if (RuinsModel.ins.checkAllComplete()) {
      zq.module.toast(Tip.wayIsOver)
    } else if (GameUtils.isEnoughItem(code, count, true, true)) {
      this.sendMsg(Ask.buyRuinsRevival, NOW)
    }
  }

  /** Slots count from 1; 0 passes the trader by, and -1 is nothing chosen. */
  onReqGoodsBuy(id: number, shop_index: number): void {
    const { ins } = RuinsModel
    // A lattice that is not open, or holds no trader, is ignored without a hint. For an open one,
    // slot 2 asks for the second good.
    const isThere =
      ins.getItemState(id) === RuinsEnum.ItemState.Undecided && ins.getEventType(id) === RuinsEnum.EventType.Trader
    if (isThere && shop_index < 0) {
      zq.module.toast('ruins.good_select_prompt', true)
    } else if (isThere) {
      this.sendMsg(Ask.tradeInRuins, { id, shop_index })
    }
  }

  onReqTransfer(): void {
    this.sendMsg(Ask.goDeeper, NOW)
  }

  onReqData(): void {
    this.sendMsg(Ask.ruins, NOW)
  }

  onReqAwards(): void {
    this.sendMsg(Ask.claimRuinsLayer, NOW)
  }

  onReqPartner(id: number, num: number): void {
    this.sendMsg(Ask.chooseRuinsHelper, { id, num })
  }
}
