/*
 * Shows one player's war line-up for the role id the window is opened with. Opening only sends a
 * request; nothing is drawn until a `ZiroDuvSettlementEvent` of kind `TdhwEvent.Team` brings the
 * formation. `showTeam` then fills the head, the labels and a shared `FormationDisplayVO`, from
 * which `drawUnit` takes the member for each of the six places. That object lives as long as the
 * window and is given up on disposal.
 */
import type { Message } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ReportTeam, ReportUnit } from '../../../app/cfg/fights'
import { getHeadByCode } from '../../../app/cfg/pictures'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { ATTRIBUTE_ID } from '../../../battle/FightConst'
import { ProgressBar } from '../../../engine'
import { FormationDisplayVO } from '../../../formations/FormationDisplayVO'
import { BaseWinComp, XListItem } from '../../../ui'
import { TdhwEvent } from '../state'
import { popWords, warConfig } from './look'

const PLACES = [1, 2, 3, 4, 5, 6] as const
const { CURRENT_HP, SHENGMING } = ATTRIBUTE_ID
const FULL = 100
const NO_FRAME = 'common1#player1_kuang'

/**
 * Share of health left, from 0 for a fallen unit to 1: a current value of 30 with a maximum of 120
 * gives 0.25. Keys go through `Number` because the comparison is strict. A missing current value
 * counts as 0 and a missing maximum as 100.
 */
function shareLeft({ attribute }: ReportUnit): number {
  const value = (id: number) => attribute?.find(({ key }) => Number(key) === id)?.value
  return Number(value(CURRENT_HP) ?? 0) / Number(value(SHENGMING) ?? FULL)
}

/** Shows a player of the war: power, vitality and line-up. */
export class ZiroDuvRoleInfoWin extends BaseWinComp<string> {
  private readonly team = FormationDisplayVO.create({})

  override initEvents(): void {
    this.addEvent('ZiroDuvSettlementEvent', (_, news) => {
      if (news[0] === TdhwEvent.Team) {
        this.showTeam(news[1])
      }
    })
    this.setOnClickButton('btn_tanhao', () =>
      popWords(this, 'actTipBox', 'actLabel', warConfig().tips_dec_4 ?? this.localized('ziroduvmeet.vitality')),
    )
  }

  override initView(): void {
    zq.proxy.ziroDuv.reqTdhwFormationInfo(this._vdata)
  }

  private showTeam({ role_info, formation }: Message<'Tdhw_Formation'>): void {
    const { head_frame = 0, head = 0, role_name, power, vit = 0 } = role_info
    this.updateImg('imgFrame', CfgUtils.getIconByCode(head_frame) || NO_FRAME)
    this.updateImg('imgHead', head ? getHeadByCode(head) : '')
    this.updateLabel('LpName', role_name || this.localized('ziroduvmeet.guard'))
    this.updateLabel('Lpower', this.localized('ziroduvmeet.power', MathUtls.toOneSimple(power ?? 0)))
    // Rounded up, so a small remainder doesn't show as 0%: 1 of 150 gives 1%, and 100 of 150 gives
    // 67%.
    const share = Math.ceil((vit / (warConfig().vit ?? FULL)) * 100)
    this.updateLabel('Lanum', this.localized('ziroduvmeet.vit', `${share}%`))
    const team = formation as ReportTeam
    // Must come before the loop, because `drawUnit` reads the members back from this object.
    this.team.update(team)
    // An absent lead becomes an empty object, whose missing `pos` matches no place.
    const units = [team.lead ?? {}, ...(team.stance ?? [])]
    // Goes through the places and not the units, so that a place without a unit is redrawn as
    // empty too.
    for (const place of PLACES) {
      this.drawUnit(
        place,
        units.find(({ pos }) => pos === place),
      )
    }
  }

  private drawUnit(place: number, unit: ReportUnit | undefined): void {
    const cell = this.get(`Item${place}`)
    const item = cell?.find('itemBase')?.getComponent(XListItem)
    if (item) {
      item.data = { vo: unit ? this.team.getMemberOrRole(place) : null, other: { lvVisible: true, showTip: true } }
    }
    const bar = cell?.find('hp')
    if (bar) {
      bar.active = unit !== undefined
      this.get(bar, ProgressBar, { progress: unit ? shareLeft(unit) : 0 })
    }
  }

  override onDispose(): void {
    this.team.recover()
  }
}
