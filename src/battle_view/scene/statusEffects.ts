import { zq } from '../../app/zq'
import { Assert } from '../../battle/battleLog'
import type { ShownStatus } from '../../battle/PartnerUnitVO'
import { log } from '../../framework/log'
import { type BattleScene, isIdle } from './BattleScene'
import type { LinkGroups } from './EFFECT_CONST'
import { effectRow } from './effectRows'
import { FightSpCtr } from './FightSpCtr'
import type { PartnerUnit } from './PartnerUnit'
import { getBuffEffectSkin } from './skillLooks'

/** One effect for each kind of work that a status does. */
function effectsOf(statusId: number): number[] {
  const rows = zq.cfg.get('Skill').get('StatusEffect')
  const group = rows.has(statusId) ? rows.get(statusId) : null
  const types = new Map<number, number | undefined>()
  for (const row of group?.values ?? []) {
    const { type, effect } = row
    if (!types.has(type)) {
      types.set(type, effect)
    }
  }
  return [...types.values()].filter((effect): effect is number => Boolean(effect))
}

/** Shows the effect of a status on a unit. Units of one link group are joined by lines, each to the one before. */
export function trigerBuffEffect(
  scene: BattleScene | null | undefined,
  timeScale: number,
  unit: PartnerUnit | null | undefined,
  casterSlot: number | undefined,
  status: ShownStatus | null | undefined,
  linkGroups?: LinkGroups,
): void {
  if (!scene || !unit?.vo || !status) {
    return
  }
  if (!(Number(status.life) > 0)) {
    Assert(1, false, `${status.id} err, life is 0`)
    log.business.warn('addbuff currBuff.life: ', status.life)
    return
  }
  for (const effect of effectsOf(status.id)) {
    showOne(
      scene,
      timeScale,
      unit,
      casterSlot,
      status,
      getBuffEffectSkin(effect, casterSlot, scene.fightType),
      linkGroups,
    )
  }
}

function showOne(
  scene: BattleScene,
  timeScale: number,
  unit: PartnerUnit,
  casterSlot: number | undefined,
  status: ShownStatus,
  effect: number,
  linkGroups: LinkGroups | undefined,
): void {
  const slot = unit.vo?.idx as number
  const kind = linkGroups && effectRow(effect)?.effect_special
  let partner: number | undefined
  if (linkGroups && kind) {
    const group = linkGroups[kind] ?? []
    linkGroups[kind] = group
    partner = group[group.length - 1]
    log.business.warn('link effect', effect)
    group.push(slot)
  }
  const uid = FightSpCtr.ins.playEffect(scene, effect, {
    aimIdx: slot,
    atkIdx: casterSlot,
    timeScale,
    isGuaji: isIdle(scene),
    isBuffer: true,
    multLayerIndex: status.layer,
    linkIdx: partner,
    isHide: Boolean(kind) && partner === undefined,
  })
  if (uid === undefined) {
    return
  }
  const other = partner === undefined ? null : scene.getUnitByIdx(partner)
  if (other && kind) {
    other.lowLinkMap.set(kind, { mcId: uid, linkIdx: slot })
  }
  const link = kind ? { linkType: kind, linkIdx: partner } : undefined
  unit.addBuffEffectBoxId(status.unique_id, status.id, uid, effect, kind || undefined, link)
}
