import { models } from '../../app/registry'
import { heroFigure, type SideInfos } from '../../battle/fightUnits'
import { roleIdxs } from '../../battle/slots'
import type { GuaJiBattleView } from './GuaJiBattleView'

const HERO = roleIdxs[0] as number
const LOOKS = ['RoleChangeSkin', 'RoleChangeRider', 'ModifySexSuc', 'ModifyOrientaSuc'] as const

declare module '../../app/registry' {
  interface GameEvents {
    RoleChangeSkin: undefined
    RoleChangeRider: undefined
    ModifyOrientaSuc: undefined
    ModifyNameSuc: undefined
    /** what the player's level of benefits brings has changed */
    UpdateVipSetting: undefined
  }
}

/** The hero of the idle battle changes with the player's looks and name, also in the middle of a fight. */
export class HeroLooks {
  constructor(private readonly view: GuaJiBattleView) {}

  listen(): void {
    for (const event of LOOKS) {
      this.view.addEvent(event, () => this.redraw())
    }
    this.view.addEvent('ModifyNameSuc', () => this.rename())
  }

  private redraw(): void {
    const role = models.FormModel.getMain().getRole() ?? models.RoleModel.vo
    const { curDresses: skin, riderId: rideId, curWings: backDecId } = role
    const figure = heroFigure({ skin, rideId, backDecId, sex: role.getMeta('sex') } as SideInfos, true)
    const unit = this.view.getUnitByIdx(HERO)
    const vo = unit?.vo ?? this.view.fight?.roleSkins[0]
    if (!figure || !vo) {
      return
    }
    vo.skin = figure.skin
    vo.rideId = figure.rideId
    vo.backDecId = figure.backDecId
    if (unit) {
      unit.updateFileName(figure.skin, true)
      unit.addRideMc()
      unit.addBackDecMc()
    }
  }

  private rename(): void {
    const vo = this.view.getUnitByIdx(HERO)?.vo ?? this.view.fight?.roleSkins[0]
    if (vo) {
      vo.name = models.RoleModel.role_name
    }
  }
}
