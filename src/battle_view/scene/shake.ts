import { zq } from '../../app/zq'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import type { SkillEffectClientRow } from '../../battle/tables'
import { stopTweens, tween } from '../../engine'
import { log } from '../../framework/log'
import type { BattleScene } from './BattleScene'

const WHO = 'cls: FightUtil(fightShake) => '

/** The skill that shook last, and which of its shakes that was. */
let last: { skill: number; at: number } | undefined

const shakes = () => zq.cfg.get('Fight').get('FightPosConfig')?.screen_shock

export function playShakeByShakeType(scene: BattleScene | null | undefined, type: number, timeScale = 1): void {
  const node = scene?.get('GShake')
  if (!node) {
    return
  }
  const keys = shakes()?.[type]
  if (!keys) {
    log.business.error(WHO, type, '类型在震屏配置没有')
    return
  }
  stopTweens(node)
  node.setPosition(0, 0)
  const shaking = tween(node)
  for (const [x, y, ms] of keys) {
    shaking.to(ms / (1000 * timeScale), { x, y })
  }
  shaking.start()
}

/** A skill that is used again goes on to its next shake. */
export function openFightShake(
  scene: BattleScene | null | undefined,
  bout: FightBoutVO | null | undefined,
  timeScale = 1,
): void {
  const row = bout?.skillCfg as SkillEffectClientRow | undefined
  const types = row?.shake_type
  if (!bout?.actData || !row || !types?.length) {
    return
  }
  const goesOn = last?.skill === row.id && types.length > 1
  last = { skill: row.id, at: goesOn && last ? (last.at + 1) % types.length : 0 }
  const known = shakes()
  if (!known) {
    log.business.error(`${WHO}FightPosConfig配置缺少震屏数据（screen_shock）`)
    return
  }
  const type = types[last.at] as number
  if (known[type]) {
    playShakeByShakeType(scene, type, timeScale)
    return
  }
  log.business.error(WHO, type, '类型在震屏配置没有')
  const first = types[0] as number
  if (known[first]) {
    playShakeByShakeType(scene, first, timeScale)
  }
}
