import type { NineTrialsModel, Place } from './NineTrialsModel'
import { STRONGHOLDS } from './stars'

type Progress = Pick<NineTrialsModel, 'maxChaper' | 'nextCid' | 'isEnterNext' | 'battleBackMap'>

/** Where the map opens: at the newest stronghold, or at the one that was fought for last. */
export function firstPlace(model: Progress): Place {
  const { maxChaper, nextCid, isEnterNext, battleBackMap: back } = model
  const newest = { chaperId: maxChaper, cid: nextCid }
  // it is meant for the way back from one fight
  model.isEnterNext = null
  if (isEnterNext) {
    if (isEnterNext <= maxChaper) {
      return { chaperId: isEnterNext, cid: back?.chaperId === isEnterNext ? back.cid : STRONGHOLDS }
    }
    return newest
  }
  model.battleBackMap = null
  const isAhead = !back || back.chaperId > maxChaper || (back.chaperId === maxChaper && back.cid > nextCid)
  return isAhead ? newest : back
}

/** What is meant by a chapter alone. */
export const placeIn = ({ maxChaper, nextCid }: Progress, chaperId: number, cid?: number): Place => ({
  chaperId,
  cid: cid ?? (chaperId === maxChaper ? nextCid : STRONGHOLDS),
})
