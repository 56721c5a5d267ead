/*
 * Copies the player's present look and name into the hero's data, and redraws the unit only if
 * skin, mount or back decoration differs. The role in the main formation takes precedence over the
 * player's own data.
 */
import { models } from '../../app/registry'
import { heroFigure, type SideInfos } from '../../battle/fightUnits'
import { roleIdxs } from '../../battle/slots'
import type { GuaJiBattleView } from './GuaJiBattleView'

const HERO = roleIdxs[0] as number

/** Updates the hero of the idle battle when the player's look or name changes, also during a fight. */
export class HeroLooks {
  constructor(private readonly view: GuaJiBattleView) {}

  readonly draw = (): void => {
    const { role_name: name, vo: own } = models.RoleModel
    const role = models.FormModel.getMain().getRole() ?? own
    const { curDresses: skin, riderId: rideId, curWings: backDecId } = role
    const figure = heroFigure({ skin, rideId, backDecId, sex: role.getMeta('sex') } as SideInfos, true)
    const unit = this.view.getUnitByIdx(HERO)
    // Without a unit on the scene, the fight's own hero entry is updated instead.
    const vo = unit?.vo ?? this.view.fight?.roleSkins[0]
    if (!figure || !vo) {
      return
    }
    // Stored before the comparison, so a change of name alone is not lost.
    vo.name = name
    if (vo.skin === figure.skin && vo.rideId === figure.rideId && vo.backDecId === figure.backDecId) {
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
}
