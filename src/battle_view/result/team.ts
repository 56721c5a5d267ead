import { ACT_TYPE } from '../../battle/FightConst'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { isRivalSlot } from '../../battle/slots'
import { Node } from '../../engine'
import { SkeletonComponet } from '../../ui'

interface Spot {
  readonly x: number
  readonly y: number
  readonly size: number
}
/** the best unit stands in front, the others on both sides behind it, the outermost farthest away */
const FRONT: Spot = { x: 0, y: 0, size: 2.1 }
const spotBehind = (at: number): Spot => {
  const step = Math.floor(at / 2)
  return { x: (at % 2 === 0 ? -1 : 1) * (158 + step * 84), y: 34 + step * 16, size: 1.46 - step * 0.08 }
}

function stand(place: Node, unit: PartnerUnitVO, { x, y, size }: Spot, isWon: boolean): void {
  const node = place.addChild(new Node('figure'))
  node.setPosition(x, y)
  node.setScale(size, size)
  const figure = node.addComponent(SkeletonComponet)
  figure.loadAndPlay(unit.skin ?? '', isWon ? ACT_TYPE.STAND : ACT_TYPE.KNEEL, true)
}

/** Shows the player's units as they are at the end. */
export function showTeam(place: Node | null, fight: FightDataVO | undefined, isWon: boolean): void {
  if (!place || !fight) {
    return
  }
  place.destroyAllChildren()
  const best = fight.hurtData?.[0]?.mvp
  const own = Object.values(fight.unitsInfo).filter(({ idx }) => !isRivalSlot(idx)) as PartnerUnitVO[]
  const [first, ...others] = own.sort((a, b) => Number(b.idx === best) - Number(a.idx === best))
  for (const [at, unit] of [...others.entries()].reverse()) {
    stand(place, unit, spotBehind(at), isWon)
  }
  if (first) {
    stand(place, first, FRONT, isWon)
  }
}
