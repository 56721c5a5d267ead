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
/**
 * The best unit stands in front, two on each side of it, and a sixth one looks over the shoulders of two others. All faces show,
 * also beside the widest beasts and below the strip with both players.
 */
const FRONT: Spot = { x: 8, y: 0, size: 2.1 }
const BEHIND: readonly Spot[] = [
  { x: -208, y: 20, size: 1.3 },
  { x: 190, y: 24, size: 1.32 },
  { x: -270, y: 152, size: 1.15 },
  { x: 262, y: 146, size: 1.17 },
  { x: -155, y: 174, size: 1.04 },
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
