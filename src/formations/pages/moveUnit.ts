/*
 * Moves a unit from one line-up to another and tells the player why if it can't. The unit's tag
 * picks a set of functions for its kind of companion, and a tag without such a set is handled as a
 * partner. Companions need a free place in the target before they leave, whereas partners leave
 * first and then join.
 */
import { SystemType } from '../../app/items/GameEnum'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import type { FormationWonderVO } from '../FormationWonderVO'

const { Beauty, Fairy, Matrix } = SystemType

/** Functions that move one kind of companion between line-ups. */
interface Way {
  placeIn(team: FormationWonderVO, code: number): number
  /**
   * A result of zero or less means that no place is free, so usable places start at 1.
   */
  freeIn(team: FormationWonderVO, code: number): number
  leave(team: FormationWonderVO, place: number): boolean
  join(team: FormationWonderVO, code: number, place: number): boolean
}

const skillType = (code: number) => zq.cfg.get('Beauty').get('Beauty').get(code)?.skill_type

const WAYS: { readonly [tag: number]: Way | undefined } = {
  [Beauty]: {
    placeIn: (team, code) => team.getBeautyIndex(code),
    // Only this kind needs the code here, since its place depends on the skill type.
    freeIn: (team, code) => team.getBeautyPosition(skillType(code)),
    leave: (team, place) => team.removeBeauty(place),
    join: (team, code, place) => team.joinBeauty(code, place),
  },
  [Fairy]: {
    placeIn: (team, code) => team.getFairyIndex(code),
    freeIn: (team) => team.getFairyPosition(),
    leave: (team, place) => team.removeFairy(place),
    join: (team, code, place) => team.joinFairy(code, place),
  },
  [Matrix]: {
    placeIn: (team, code) => team.getMatrixIndex(code),
    freeIn: (team) => team.getMatrixPosition(),
    leave: (team, place) => team.removeMatrix(place),
    join: (team, code, place) => team.joinMatrix(code, place),
  },
}

/** Moves a unit to another line-up, if that has a free place. Returns whether both line-ups have changed. */
export function moveUnit(
  { code, tag }: { readonly code: number; readonly tag: number },
  from: FormationWonderVO,
  to: FormationWonderVO,
): boolean {
  const way = WAYS[tag]
  if (!way) {
    return movePartner(code, from, to)
  }
  const place = way.freeIn(to, code)
  if (place <= 0) {
    zq.module.toast(Tip.noRoom)
    return false
  }
  // Two places are involved: the one to leave is looked up in `from`, while `place` belongs to
  // `to`.
  way.leave(from, way.placeIn(from, code))
  way.join(to, code, place)
  return true
}

/** Moves a partner. Without a free place he still leaves his old line-up. */
function movePartner(code: number, from: FormationWonderVO, to: FormationWonderVO): boolean {
  // If the removal is refused, the move ends here and `to` stays as it was.
  if (!from.removeMember(from.getMemberIndex(code))) {
    zq.module.toast('cards.empty_prompt', true)
    return false
  }
  to.joinMember(code, to.getOnePosition())
  return true
}
