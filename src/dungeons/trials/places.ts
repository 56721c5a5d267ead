import type { NineTrialsModel, Place } from './NineTrialsModel'
import { STRONGHOLDS } from './stars'

type Progress = Pick<NineTrialsModel, 'maxChaper' | 'nextCid' | 'isEnterNext' | 'battleBackMap'>

/** The first place on the map: the newest stronghold, or the one of the last fight. */
export function firstPlace(model: Progress): Place {
  const { maxChaper, nextCid, isEnterNext, battleBackMap: back } = model
  const newest = { chaperId: maxChaper, cid: nextCid }
  // the value counts only for the return from one fight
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

/** The stronghold for a chapter; without `cid`, the next one of the newest chapter, or the last one of others. */
export const placeIn = ({ maxChaper, nextCid }: Progress, chaperId: number, cid?: number): Place => ({
  chaperId,
  cid: cid ?? (chaperId === maxChaper ? nextCid : STRONGHOLDS),
})
