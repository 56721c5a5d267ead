// Takes a fishing position and handles the server's answer.

import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { BattleCmdType } from '../../battle/fightCommands'
import type { FishingModel } from './FishingModel'
import { FishingAction, FishingVar, groundOf, seatOf } from './FishingVar'

const { Keys, View } = FishingVar
const EVENT_ACTION = Ask.eventAction

/** Takes a free position, or manages the player's own one. */
export function takePlace(model: FishingModel, place: number): void {
  const [ground, partners] = [groundOf(place), models.CardModel.getAllCards().length]
  const own = model.getGroundId(ground)
  const used = Math.min(model.used, model.most)
  const say = (word: string) => zq.module.toast(model.text(word))
  if (partners === 0) {
    say('zwkpqys')
  } else if (own > 0 && own !== place) {
    say('zwts')
    model.openView(View.BaitView)
  } else if (own !== place && used >= model.most) {
    say('zwkxdw')
    model.openView(View.BaitView)
  } else if (partners <= used) {
    say('zwkpqys')
  } else if (own === place) {
    model.openView(View.DispatchView, place)
  } else {
    model.reqChallenge(ground, seatOf(place))
  }
}

/** Tells whether a fight for a position is running, until the window of its result has closed. */
export const isFighting = (): boolean => zq.fightCache.getFightCache(BattleType.FRIENDFIGHT) !== undefined

/** Tells the remaining wait, opens the battle for an occupied position, or chooses a partner for a free one. */
export function answerTake(model: FishingModel, { key, time, formation }: Message<'Res_Fishing_Fight'>): void {
  const wait = Number(time ?? 0) - zq.timer.getServerTime()
  if (wait > 0) {
    zq.module.toast(model.text('lqts', [Math.ceil(wait)]))
  } else if (formation) {
    models.FormModel.startFormat(FormConst.PASS, {
      sureText: GameUtils.localized('copy.tz'),
      enemies: formation,
      succession: () => fight(model, key, formation),
    })
  } else if (isFighting()) {
    // the server has already decided the battle that the player will see now
    model.newBoat = key
  } else {
    model.openView(View.DispatchView, key)
  }
}

function fight({ type: id }: FishingModel, key: number, enemy: object): void {
  zq.battleMgr.battlePvp(Keys.FightId, FormConst.PASS, false, enemy, {
    [BattleCmdType.EndReq]: { pbId: EVENT_ACTION, res: { id, action: FishingAction.fight, key } },
  })
}
