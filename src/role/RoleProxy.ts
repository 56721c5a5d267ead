/*
 * Links the hero's state in RoleModel with the server. Pushes about his record and his looks go
 * straight into RoleModel, while the req methods only send and leave the model untouched. The two
 * upgrade methods first ask RoleModel for a plan and then choose between a request and a message
 * or window for the player. A timer started in initEvents has looks whose time is over requested
 * again.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { NOTHING } from '../../proto/nothing'
import { BaseProxy } from '../app/BaseProxy'
import { GameUtils } from '../app/items/GameUtils'
import { localized } from '../app/items/texts'
import { shared, UIID } from '../app/registry'
import { callRoll } from '../app/rollCall'
import { Tip } from '../app/tips'
import { zq } from '../app/zq'
import { openInTurn } from '../items/gain/openInTurn'
import { RoleModel } from './RoleModel'

/** the kinds of reports about a hero to the host */
const REPORT_LEVEL = 4
/**
 * A look can thus be over for up to about a minute before the server is asked about it.
 */
const SWEEP_SECONDS = 60

/** Requests and pushes of the hero. */
export class RoleProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.role, this.onInfo)
    this.onMsg(Tell.look, this.onCollection)
    // Entries are keyed by uid, the same key under which the shelf keeps them, so pushed and known
    // looks can be matched.
    callRoll(Tell.look, {
      keysOf: ({ uid }) => [uid],
      known: () => RoleModel.ins.shelf.codes,
      forget: (code) => RoleModel.ins.forgetLook(code),
    })
    // The report is put off through the timer instead of running within the answer's handler, and
    // is skipped where there is no SdkUtils.
    this.onResActionSuc(Ask.levelHero, () =>
      zq.timer.scheduleOnce(() => shared.SdkUtils?.commitRoleInfo(REPORT_LEVEL), 0),
    )
    this.onResActionSuc(Ask.breakHero, () => openInTurn('PartnerJJPreviewWin', { vo: RoleModel.ins.vo, isBreak: true }))
    // Skins, riders and titles run out without a push. An entry whose time is 0 is passed over, so
    // the asking ends once the server has answered with 0.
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
    this.sendMsg(Ask.levelHero, { count })
  }

  reqLeadBreak(): void {
    this.sendMsg(Ask.breakHero, NOTHING)
  }

  reqLeadRefiningUp(count: number): void {
    this.sendMsg(Ask.refineRealm, { count })
  }

  /** 1 when a tribulation has been overcome. */
  reqLeadRefiningBreak(type = 0): void {
    this.sendMsg(Ask.breakRealm, { type })
  }

  reqLeadRefiningAward(id: number): void {
    this.sendMsg(Ask.claimRealmAward, { id })
  }

  reqLeadChangeOccupation(id: number): void {
    this.sendMsg(Ask.changeOccupation, { id })
  }

  reqJobUpGrade(): void {
    this.sendMsg(Ask.raiseOffice, NOTHING)
  }

  /** The effect of the level-up button: gains levels, or leads to the break that is due. */
  reqRoleUp(): void {
    const hero = RoleModel.ins
    const { upLevel, cost, isBreak } = hero.onGetRoleCanUpLv()
    const { level } = hero.vo
    // A due break goes before levels, and its cost isn't checked here: the player gets a toast or
    // the window, and no request is sent.
    if (isBreak && !hero.isRoleCanBreak(level)) {
      zq.module.toast(Tip.heroBreaksLater, false, [level])
    } else if (isBreak) {
      zq.module.open(UIID.RoleBreakUpLvWin, hero.vo.clone())
    } else if (GameUtils.isEnoughItem(cost, false, false, true) && (upLevel > 0 || cost.length > 0)) {
      // With upLevel 0 and an empty cost this is not reached, and nothing is sent or shown.
      this.reqLeadUpgrade(upLevel)
    }
  }

  reqRoleRefiningUp(type = 0): void {
    const { upLevel, cost, isBreak } = RoleModel.ins.onGetRoleRefinCanUpLv()
    // Unlike in reqRoleUp, the cost is checked before a break too.
    if (!GameUtils.isEnoughItem(cost, false, false, true)) {
      // No request goes out on this path, so listeners can't count on an answer and are told by
      // this event.
      zq.gms.dispatchEvent('ChangeUpdateState')
    } else if (isBreak) {
      this.reqLeadRefiningBreak(type)
    } else if (upLevel > 0) {
      this.reqLeadRefiningUp(upLevel)
    } else {
      // Reached when the cost is covered but the plan has neither a break nor a level to gain, as
      // with isBreak false and upLevel 0.
      zq.module.toast(localized('equip.levelFull'))
      zq.gms.dispatchEvent('ChangeUpdateState')
    }
  }

  // ---------------------------------------------------------------- looks and gear

  /** @public */
  reqLeadSkinUnlock(code: number): void {
    const item = zq.cfg.get('Image').get('RoleSkin').get(code)?.condition
    // A look without a row or a condition is requested without a check; otherwise one piece of the
    // item must be there.
    if (!item || GameUtils.isEnoughItem(item, 1, true)) {
      this.sendMsg(Ask.unlockLook, { uid: code })
    }
  }

  reqLeadSkinUp(code: number): void {
    this.sendMsg(Ask.wearLook, { uid: code })
  }

  reqLeadRiderUp(code: number): void {
    this.sendMsg(Ask.ride, { code })
  }

  /** @public */
  Req_Mount_Wear(code: number): void {
    this.reqLeadRiderUp(code)
  }

  /** @public */
  Req_Mount_Take_Off(): void {
    // The same request as for mounting, but without a code.
    this.sendMsg(Ask.ride, NOTHING)
  }

  /** @public */
  Req_Mount_Upgrade(count: number): void {
    this.sendMsg(Ask.look, { count })
  }

  /** The answer is the look's entry as the server has it now. */
  reqCollectionInfo(code: number): void {
    this.sendMsg(Ask.look, { uid: code })
  }

  /** 1 name, 2 a worn look, 3 sex */
  reqLeadUpdateInfo(type: number, param: number | string): void {
    // Numbers travel as text: sex 1 is sent as type 3 with param '1'.
    this.sendMsg(Ask.changeAppearance, { type, param: String(param) })
  }

  reqTreasuredUp(cid: number): void {
    this.sendMsg(Ask.wearHeroArtifact, { cid })
  }

  reqTreasuredTrick(cid: number): void {
    this.sendMsg(Ask.takeOffHeroArtifact, { cid })
  }
}
