// Reports of the guild's members in the war, with replays of their fights.
import { UIID } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { noResWin } from '../../../battle/FightConst'
import { BattleCmdType } from '../../../battle/fightCommands'
import { register } from '../../../engine'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseWinComp, XListItem } from '../../../ui'
import { uiidOf } from '../../../ui/names'
import type { MemberRow, ReportRow } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'

/**
 * The values of a report's result: 1 when the attacker won, 2 when the defender won.
 */
const [ATTACKER, DEFENDER] = [1, 2] as const

/**
 * Lists the guild's members with their counts in the war. It requests them through the proxy and
 * draws them from ZiroDuvMeetModel; the answer does not come back to this class.
 */
export class ZiroDuvReportWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepAsked(this.ask)
    this.keepDrawn(this.drawMembers)
  }

  private drawMembers(): void {
    const members = ZiroDuvMeetModel.ins.getGuildMembers()
    // Without members in the model the list is left untouched, which differs from an empty array,
    // for which the list is updated with no rows.
    if (members) {
      this.updateXList('listMember', members)
    }
  }

  private ask(): void {
    zq.proxy.ziroDuv.reqTdhwGuildMembers()
  }

  override onDispose(): void {
    this.dispatchEvent('ZiroDuvViewActiveState', true)
  }
}

export class ZiroDuvReportItem extends XListItem<MemberRow> {
  override initEvents(): void {
    // Reads this.data at the click, so a cell that has since been given another member opens that
    // member's fights. The row becomes the data of ZiroDuvReportDetailWin, which takes role_id
    // from it.
    this.setOnClickButton('btnDetail', () => zq.module.open(UIID.ZiroDuvReportDetailWin, this.data))
  }

  override dataChanged(): void {
    const { head, head_frame, role_name, kill_count, attack_count } = this.data
    this.get('headIcon', RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel('labName', role_name)
    this.updateLabel('labKills', this.localized('ziroduvmeet.jishacishu', [kill_count]))
    this.updateLabel('labAttacks', this.localized('ziroduvmeet.gongchengcishu', [attack_count]))
  }
}

// ---------------------------------------------------------------- the fights of a member

interface ReportCell {
  readonly report: ReportRow
  /** the member of these reports */
  readonly role_id: string
}

/**
 * Lists the fights of the member whose row it was opened with. Both the request and the lookup in
 * the model use that member's role_id.
 */
export class ZiroDuvReportDetailWin extends BaseWinComp<MemberRow> {
  override initView(): void {
    this.keepAsked(this.ask)
    this.keepDrawn(this.drawReports)
  }

  /** Requests the reports again in a new season, which has no reports of the last one. */
  private ask(): void {
    const { role_id } = this._vdata
    zq.proxy.ziroDuv.reqTdhwReport({ role_id })
  }

  private drawReports(): void {
    const { role_id } = this._vdata
    const reports = ZiroDuvMeetModel.ins.getReportByRoleId(role_id)
    if (reports) {
      // Sorts a copy, since sort changes its array in place and this one comes from the model. The
      // largest time comes first.
      const sorted = [...reports].sort((a, b) => b.time - a.time)
      this.updateXList(
        'listReport',
        sorted.map((report): ReportCell => ({ report, role_id })),
      )
    }
  }
}

/** Plays a fight without a result window, and returns to this page. */
function watch(uuid: string): void {
  zq.battleMgr.checkVideo(uuid, {
    [BattleCmdType.SettPage]: { res: { winUIID: noResWin, loseUIID: noResWin } },
    [BattleCmdType.PerSetPage]: { res: { backUIID: [[uiidOf('ZiroDuvMeetWin')], [UIID.ZiroDuvReportWin]] } },
  })
}

/**
 * Shows a fight from the member's point of view, with the member on the 'self' side and the
 * opponent on the 'enemy' side.
 */
export class ZiroDuvReportDetailItem extends XListItem<ReportCell> {
  override initEvents(): void {
    this.setOnClickButton('btnWatch', () => watch(this.data.report.uuid))
  }

  override dataChanged(): void {
    const { report, role_id } = this.data
    const { attack, defense, result } = report
    const isAttacker = attack.role_id === role_id
    // The result names the winning side, so it must be compared with the side the member was on. A
    // member who defended has won with result 2 and lost with result 1.
    const isWon = result === (isAttacker ? ATTACKER : DEFENDER)
    this.updateLabel('labBuilding', this.buildingName)
    this.showSide('self', isAttacker ? attack : defense, isWon)
    this.showSide('enemy', isAttacker ? defense : attack, !isWon)
  }

  private get buildingName(): string {
    // The report has only the building's id, so its type is looked up in the model and the type's
    // name in the Build sheet. A building that is not found falls back to type 0, and a type
    // without a row gives an empty name.
    const { typeId = 0 } = ZiroDuvMeetModel.ins.getBuildInfoById(this.data.report.id) ?? {}
    return zq.cfg.get('Vazoziz').get('Build').get(typeId)?.name ?? ''
  }

  private showSide(side: 'self' | 'enemy', role: ReportRow['attack'], isWon: boolean): void {
    const { head, head_frame, guild_name = '', role_name, power = 0 } = role
    this.get(`${side}Icon`, RoleIcon)?.setHead({ head, head_frame })
    // A side without a guild has the building's name in its place, and one without a role name is
    // called a guard. `||` lets empty strings fall back too, which `??` would not.
    this.updateLabel(`${side}Guild`, guild_name || this.buildingName)
    this.updateLabel(`${side}Name`, role_name || this.localized('ziroduvmeet.guard'))
    this.updateLabel(`${side}Power`, this.localized('common.zhanli', [MathUtls.toOneSimple(power)]))
    this.updateImg(`${side}Result`, `gui/ziroduvmeet/img/ziroduvmain#${isWon ? 'img_won' : 'img_lost'}`)
  }
}

// The prefab names both item classes in `is`, so these names must match it.
register('ZiroDuvReportItem', ZiroDuvReportItem)
register('ZiroDuvReportDetailItem', ZiroDuvReportDetailItem)
