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
/** The best unit stands in front, two on each side of it, and a sixth one looks over the shoulders of two others. */
const FRONT: Spot = { x: 8, y: 0, size: 2.1 }
const BEHIND: readonly Spot[] = [
  // beasts look to the right: far enough from the front for a face beside the widest tail
  { x: -212, y: 34, size: 1.42 },
  { x: 166, y: 34, size: 1.46 },
  { x: -274, y: 142, size: 1.26 },
  // further from the edge than its counterpart, because the head must stay on the screen
  { x: 246, y: 108, size: 1.34 },
  { x: -152, y: 190, size: 1.1 },
]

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
  for (const [at, spot] of [...BEHIND.entries()].reverse()) {
    const unit = others[at]
    if (unit) {
      stand(place, unit, spot, isWon)
    }
  }
  if (first) {
    stand(place, first, FRONT, isWon)
  }
}
