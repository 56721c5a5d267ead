import type { Message } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { GameUtils } from '../app/items/GameUtils'
import { localized } from '../app/items/texts'
import { shared, UIID } from '../app/registry'
import { callRoll } from '../app/rollCall'
import { zq } from '../app/zq'
import { RoleModel } from './RoleModel'

const NOTHING = { msg: 1 }
const TIP_NO_BREAK = 900316
/** what a host wants to know of a hero, by occasion */
const REPORT_LEVEL = 4
const SWEEP_SECONDS = 60

/** Requests and pushes of the hero. */
export class RoleProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(31705, this.onInfo)
    this.onMsg(31701, this.onCollection)
    callRoll(31701, {
      keysOf: ({ uid }) => [uid],
      known: () => RoleModel.ins.shelf.codes,
      forget: (code) => RoleModel.ins.forgetLook(code),
    })
    this.onResActionSuc(11701, () => zq.timer.scheduleOnce(() => shared.SdkUtils?.commitRoleInfo(REPORT_LEVEL), 0))
    this.onResActionSuc(11702, () => zq.module.open(UIID.RoleBreakLvWin, RoleModel.ins.vo))
    zq.timer.schedule(() => RoleModel.ins.checkCollectionsTime(), SWEEP_SECONDS)
  }

  private onInfo(_: string, body: Message<'Res_Role_Info'>): void {
    RoleModel.ins.updateInfo(body, false, true)
  }

  private onCollection(_: string, body: Message<'Res_Collection'>): void {
    RoleModel.ins.updateCollections(body)
  }

  // ---------------------------------------------------------------- level and realm

  reqLeadUpgrade(count: number): void {
    this.sendMsg(11701, { count })
  }

  reqLeadBreak(): void {
    this.sendMsg(11702, NOTHING)
  }

  reqLeadRefiningUp(count: number): void {
    this.sendMsg(11708, { count })
  }

  /** 1 when a tribulation has been overcome. */
  reqLeadRefiningBreak(type = 0): void {
    this.sendMsg(11709, { type })
  }

  reqLeadRefiningAward(id: number): void {
    this.sendMsg(11714, { id })
  }

  reqLeadChangeOccupation(id: number): void {
    this.sendMsg(11710, { id })
  }

  reqJobUpGrade(): void {
    this.sendMsg(11720, NOTHING)
  }

  /** What the level-up button does: gains levels, or leads to the break that is due. */
  reqRoleUp(): void {
    const hero = RoleModel.ins
    const { upLevel, cost, isBreak } = hero.onGetRoleCanUpLv()
    const { level } = hero.vo
    if (isBreak && !hero.isRoleCanBreak(level)) {
      zq.module.toast(TIP_NO_BREAK, false, [level])
    } else if (isBreak) {
      zq.module.open(UIID.RoleBreakUpLvWin, hero.vo.clone())
    } else if (GameUtils.isEnoughItem(cost, false, false, true) && (upLevel > 0 || cost.length > 0)) {
      this.reqLeadUpgrade(upLevel)
    }
  }

  reqRoleRefiningUp(type = 0): void {
    const { upLevel, cost, isBreak } = RoleModel.ins.onGetRoleRefinCanUpLv()
    if (!GameUtils.isEnoughItem(cost, false, false, true)) {
      zq.gms.dispatchEvent('ChangeUpdateState')
    } else if (isBreak) {
      this.reqLeadRefiningBreak(type)
    } else if (upLevel > 0) {
      this.reqLeadRefiningUp(upLevel)
    } else {
      zq.module.toast(localized('equip.levelFull'))
      zq.gms.dispatchEvent('ChangeUpdateState')
    }
  }

  // ---------------------------------------------------------------- looks and gear

  reqLeadSkinUnlock(code: number): void {
    const item = zq.cfg.get('Image').get('RoleSkin').get(code)?.condition
    if (!item || GameUtils.isEnoughItem(item, 1, true)) {
      this.sendMsg(11703, { uid: code })
    }
  }

  reqLeadSkinUp(code: number): void {
    this.sendMsg(11704, { uid: code })
  }

  reqLeadRiderUp(code: number): void {
    this.sendMsg(11716, { code })
  }

  Req_Mount_Wear(code: number): void {
    this.reqLeadRiderUp(code)
  }

  Req_Mount_Take_Off(): void {
    this.sendMsg(11716, NOTHING)
  }

  Req_Mount_Upgrade(count: number): void {
    this.sendMsg(11715, { count })
  }

  /** The answer is the look's entry as the server has it now. */
  reqCollectionInfo(code: number): void {
    this.sendMsg(11715, { uid: code })
  }

  /** 1 name, 2 a worn look, 3 sex */
  reqLeadUpdateInfo(type: number, param: number | string): void {
    this.sendMsg(11706, { type, param: String(param) })
  }

  reqTreasuredUp(cid: number): void {
    this.sendMsg(11712, { cid })
  }

  reqTreasuredTrick(cid: number): void {
    this.sendMsg(11713, { cid })
  }
}
