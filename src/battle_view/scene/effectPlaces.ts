import { zq } from '../../app/zq'
import { isRivalSlot } from '../../battle/slots'
import type { EffectRow } from '../../battle/tables'
import type { Node } from '../../engine'
import { log } from '../../framework/log'
import { type BattleScene, isIdle } from './BattleScene'
import { EFFECT_CONST, type PlayOptions } from './EFFECT_CONST'
import type { FightSpContainer } from './FightSpContainer'
import type { PartnerUnit } from './PartnerUnit'
import { calcCenterOffYByBottom, centreOf, type Place } from './positions'

const { LAYER, POS, TYPE } = EFFECT_CONST

/** An effect that is about to be shown: its row, and the units that take part. */
export interface Showing {
  readonly scene: BattleScene
  readonly row: EffectRow
  readonly options: PlayOptions
  readonly container: FightSpContainer
  releaser: PartnerUnit | null
  receiver: PartnerUnit | null
  /** the target before, where a chain starts */
  readonly previous: PartnerUnit | null
  /** the unit whose layers and place the effect takes */
  readonly anchor: PartnerUnit | null
  readonly scale: number
  /** offsets of its start and of its hit */
  readonly start: Place
  readonly hit: Place
}

export const isRival = (unit: PartnerUnit | null): boolean => isRivalSlot(unit?.vo?.idx ?? 0)

const sizeOf = (unit: PartnerUnit | null): number => Math.abs(unit?.scale ?? 1) || 1

export function prepareShowing(
  scene: BattleScene,
  row: EffectRow,
  options: PlayOptions,
  container: FightSpContainer,
): Showing {
  const unitAt = (slot: number | undefined) => (slot ? scene.getUnitByIdx(slot) : null)
  const receiver = unitAt(options.aimIdx) ?? unitAt(options.atkIdx)
  const releaser = unitAt(options.atkIdx) ?? receiver
  const isReleasers = row.effect_type === TYPE.RELEASER
  const size = row.effect_type ? sizeOf(isReleasers ? releaser : receiver) : 1
  const scale = (row.scale ?? 1) * size
  const offset = (list: EffectRow['pos_offset']): Place => {
    const [x, y] = list?.[options.multIndex ?? 0] ?? [0, 0]
    return row.effect_type ? [x * scale, y * scale] : [x, y]
  }
  return {
    scene,
    row,
    options,
    container,
    releaser,
    receiver,
    previous: unitAt(options.preAimIdx),
    anchor: isReleasers ? releaser : receiver,
    scale,
    start: offset(row.pos_offset),
    hit: offset(row.pos_offset_hit),
  }
}

const isSceneLayer = (layer: number | undefined): boolean => layer === LAYER.SCENE_TOP || layer === LAYER.SCENE_BOTTOM

/** The node on which the effect is drawn; null when that belongs to a missing unit. */
export function layerOf({ scene, row, anchor }: Showing): Node | null {
  switch (row.layer) {
    case LAYER.SCENE_TOP:
      return scene.get('UnTopLayer')
    case LAYER.SCENE_BOTTOM:
      return scene.get('UnBottomLayer')
    case LAYER.PLAYER_TOP:
      return anchor?.top ?? null
    case LAYER.PLAYER_BOTTOM:
      return anchor?.bottom ?? null
    default:
      log.business.error(`cls: FightSpCtr(executePlay) => EffectConfig配置不存在${row.id}的layer:${row.layer}`)
      return anchor?.node ?? null
  }
}

/** Which way the effect looks: 1 as it is drawn, -1 mirrored. */
export function mirrorOf({ row, options, releaser, receiver, anchor }: Showing): number {
  if (row.updown === 0) {
    return 1
  }
  if (options.isBuffer) {
    return isRival(anchor) ? -1 : 1
  }
  if (options.isNorHurt && releaser && receiver && isRival(releaser) === isRival(receiver)) {
    return isRival(releaser) ? -1 : 1
  }
  return isRival(releaser) ? -1 : 1
}

/** The middle of a side, or of the battle, seen from the releaser. */
function sidePlace({ scene, releaser, start: [x, y] }: Showing, name: 'our_center' | 'enemy_center' | null): Place {
  const swapped = { our_center: 'enemy_center', enemy_center: 'our_center' } as const
  const turned = isRival(releaser)
  const field = name && turned ? swapped[name] : name
  const [middleX, middleY] = (field && zq.cfg.get('Fight').get('FightPosConfig')?.[field]) || [0, 0]
  const height = calcCenterOffYByBottom(centreOf(isIdle(scene)), middleY)
  const side = turned ? -1 : 1
  return [middleX + side * x, height + side * y]
}

function unitPlace({ row, anchor, start: [x, y] }: Showing, isCentre: boolean): Place | null {
  if (!anchor) {
    return null
  }
  const across = isRival(anchor) ? x : -x
  const height = y - (isCentre ? anchor.getBodyHeight / 2 : 0)
  return isSceneLayer(row.layer) ? [anchor.node.x + across, anchor.node.y + height] : [across, height]
}

/** Where an effect that doesn't fly stands; nothing when it needs a unit that is not there. */
export function standingPlace(showing: Showing): Place | null {
  switch (showing.row.pos) {
    case POS.SCENE_CENTER:
      return sidePlace(showing, null)
    case POS.TEAM_MINE_CENTER:
      return sidePlace(showing, 'our_center')
    case POS.TEAM_ENEMY_CENTER:
      return sidePlace(showing, 'enemy_center')
    case POS.TARGET_CENTER:
      return unitPlace(showing, true)
    case POS.TARGET_FOOT:
      return unitPlace(showing, false)
    case POS.AIMLIE_BEFOR:
      return showing.receiver && [0, showing.receiver.node.y]
    default:
      return [0, 0]
  }
}
