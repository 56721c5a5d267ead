import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import type { WaveRecord } from '../ExpFightCfgModel'

type FightRecord = NonNullable<ReturnType<typeof CfgUtils.getFightCfg>>

/** The next fight of the idle battle. */
export interface Challenge {
  /** stage */
  readonly guanke: number
  readonly wave: number
  readonly cfg: WaveRecord | null
  /** the wave's number in messages to the server */
  readonly send_wave: number
  /** waves of the stage */
  readonly wave_total: number
}

/** The next wave, or the first wave of the next stage. */
export function nextChallenge(stage: number, wave: number): Challenge {
  const waves = CfgUtils.getExpInfoCfg(stage)
  const next = wave + 1
  const here = waves?.get(next)
  if (waves && here) {
    return { guanke: stage, wave: next, cfg: here, send_wave: next, wave_total: waves.keys.length }
  }
  const following = CfgUtils.getExpInfoCfg(stage + 1)
  const number = following?.get(1) ? 1 : wave
  return {
    guanke: stage + 1,
    wave: number,
    cfg: following?.get(number) ?? null,
    send_wave: number,
    wave_total: following?.keys.length ?? 0,
  }
}

/** The face of a fight is its boss, else the first unit of its formation. */
export function faceOfFight({ special, formation = [], head_id }: FightRecord): number {
  const [boss] = Object.keys(special ?? {})
  const [code = 0] = formation.find(([, slot]) => String(slot) === boss) ?? formation[0] ?? []
  const partner = zq.cfg.get('Partner').get('Partner').get(code)
  return partner?.head_id ?? head_id ?? code
}
