// Opens the view for a tapped lattice.
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { isFight, RuinsEnum } from './RuinsEnum'
import { RuinsModel } from './RuinsModel'

const { EventType, ItemState } = RuinsEnum
/** number of levels ahead whose events are visible */
const SIGHT = 2

/**
 * Reacts to lattices that lie ahead, including unreachable ones, so that the player can look at
 * them beforehand. Current, passed and destroyed ones do nothing.
 */
export function visit(lattice: number): void {
  const { ins: model } = RuinsModel
  const state = model.getItemState(lattice)
  const type = model.getEventType(lattice)
  if (state !== ItemState.Undecided && state !== ItemState.Unreachable) {
    return
  }
  if (isFight(type)) {
    visitFight(lattice, type)
  } else if (type === EventType.Assist) {
    const record = model.getLatticeInfo(lattice)
    if (record) {
      zq.module.open(UIID.RuinsAssistWin, record)
    }
  } else if (type === EventType.Recover || type === EventType.Revive) {
    visitRest(lattice, type, state === ItemState.Undecided)
  } else if (type === EventType.Trader) {
    zq.module.open(UIID.RuinsTraderWin, { relationId: lattice })
  } else if (state === ItemState.Undecided) {
    zq.module.toast('ruins.empty', true)
  }
}

function visitFight(lattice: number, type: number): void {
  const { ins: model } = RuinsModel
  const record = model.getLatticeInfo(lattice)
  // From level 2 a fight on level 4 can be opened, but one on level 5 is 3 levels away and gives
  // the hint. The boss can be looked at from any distance.
  if (type !== EventType.Boss && model.getLevelId(lattice) - model.getLevelId() > SIGHT) {
    zq.module.toast('ruins.empty', true)
  } else if (model.getMeta('choose_skill_list').length > 0) {
    zq.module.open(UIID.RuinsBuffsWin)
  } else if (record) {
    zq.module.open(UIID.RuinsLevelWin, record)
  }
}

/**
 * Recovery and revival differ in their texts but share one request. The confirm button is added
 * for an open lattice; otherwise the alert just informs.
 */
function visitRest(lattice: number, type: number, isOpen: boolean): void {
  const func = () => zq.proxy.ruins.onReqRevive(lattice)
  GameUtils.openAlertWin({
    titleName: localized(`ruins.event_${type}_title`),
    content: localized(`ruins.event_${type}_prompt`),
    ...(isOpen && { sureObj: { func, funcTxt: localized(`ruins.event_${type}_btn`) } }),
  })
}

/** The look of a lattice; some events are hidden until the player is near. */
export function lookOf(lattice: number) {
  const { ins: model } = RuinsModel
  const distance = model.getLevelId(lattice) - model.getLevelId()
  const state = model.getItemState(lattice)
  // On the player's own level and below no event is shown.
  const event = distance > 0 ? model.getEventType(lattice) : EventType.Unknow
  const isPast = state === ItemState.Destroyed || state === ItemState.Passed
  // Too far away are events more than 2 levels ahead whose type_show is 0; others stay visible at
  // any distance. From level 3 this begins with level 6.
  const isFar = distance > SIGHT && zq.cfg.get('AncientRuins').get('Config').type_show[event] === 0
  const isHidden = isFar && !isPast
  const type = isPast || isFar ? EventType.Unknow : event
  // The power is looked up just for fights that can be chosen next; '0' stands for no power to
  // show.
  const power = state === ItemState.Undecided && isFight(type) ? model.getTeamPower(lattice) : '0'
  return { state, type, isHidden, power }
}
