import { Handler } from '../app/Handler'
import { GameEvent } from '../app/registry'
import { zq } from '../app/zq'
import { FightCtr } from './FightCtr'
import type { FightDataVO } from './FightDataVO'
import { modeNameOf } from './modeName'
import { stages } from './stage'

/** seconds for which clouds cover the screen at least while the page behind them changes */
const PAUSE = 0.4

/** Whether the ground and all units are drawn, or there is nothing to show. */
const isStaged = (): boolean => !FightCtr.ins.battleing || stages.fight?.isStaged === true

/** Waits until the loading cloud covers the screen. `isComing`: the fight's data must be loaded first. */
export function behindCloud(begin: () => void, isComing = () => false): void {
  zq.gms.dispatchEvent(GameEvent.ShowLoadingCloud, {
    middleHandler: Handler.create(null, begin, null, true),
    isReady: () => !isComing() && isStaged(),
  })
}

/** The name of a fight's place, as the page from which the player comes calls it. */
export const placeOf = ({ fightId, fightType }: FightDataVO): string => modeNameOf(fightId, fightType) ?? ''

/** Clouds hide the page until the fight stands there; those that cover the screen already stay for it. */
export function openStage(place: string, open: () => void): void {
  if (zq.gms.hears(GameEvent.ShowLoadingCloud)) {
    const startHandler = Handler.create(null, open, null, true)
    zq.gms.dispatchEvent(GameEvent.ShowLoadingCloud, { startHandler, isReady: isStaged, place })
  } else {
    open()
  }
}

/** Changes the page behind clouds; they part when it is there. */
export function goBehindCloud(place: string, go: () => void): void {
  const startHandler = Handler.create(null, go, null, true)
  zq.gms.dispatchEvent(GameEvent.ShowLoadingCloud, { midWaitTime: PAUSE, startHandler, place })
}
