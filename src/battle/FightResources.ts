import { zq } from '../app/zq'
import { figurePath } from './fightUnits'
import type { AddedUnit, SkillEntry, WaveInfo } from './report/BattleRecord'
import { presentation } from './stage'

const SPINE = 'spine'

/** Tells the preloader which skeletons a fight needs, and from which bout on. */
export class FightResources {
  /** skill, effect and skin that were looked up already */
  private readonly known = new Set<string>()

  constructor(
    /** key under which the preloader keeps and releases them */
    readonly owner: string,
    /** a skipped fight needs no pictures */
    private readonly isJump: boolean,
    private readonly skinAt: (slot: number) => number | string | undefined,
  ) {}

  prebattleUnitRes(path: string, bout = 0): void {
    if (!this.isJump) {
      presentation.resources?.newAddRes(SPINE, path, this.owner, bout)
    }
  }

  /** `first` is the number of the first of these bouts in its fight. */
  preLodeSkillRes(waves: readonly WaveInfo[], first = 0): void {
    waves.forEach((wave, at) => {
      const bout = first + at
      const action = wave.actData
      this.preAddedUnits(wave.roundAddUnits, bout)
      this.preAddedUnits(wave.endRoundAddUnits, bout)
      this.preSkillsRes(wave.startRoundPassiveSkills, bout)
      this.preSkillsRes(action?.startActPassiveSkill, bout)
      this.preSkillsRes(action?.datas, bout)
      this.preSkillsRes(action?.endActPassiveSkill, bout)
      this.preSkillsRes(wave.endRoundPassiveSkills, bout)
    })
  }

  preSkillsRes(entries: readonly SkillEntry[] | undefined, bout: number): void {
    for (const { skillid, cid, actIdx, actIngPassives } of entries ?? []) {
      this.preLoadSkillRes(skillid, cid, bout, this.skinAt(actIdx))
      this.preSkillsRes(actIngPassives, bout)
    }
  }

  preLoadSkillRes(skill: number, cid: number, bout: number, skin?: number | string): void {
    const key = `${skill} ${cid} ${skin}`
    if (this.isJump || !presentation.resources || this.known.has(key)) {
      return
    }
    this.known.add(key)
    const tables = zq.cfg.get('SkillEffect')
    const own = skin ? tables.get('EffectSkinConfig').get(skin)?.skin_effect?.[skill] : undefined
    const client = tables.get('SkillEffectClient').get(own ?? skill)
    for (const attacker of [true, false]) {
      const effect = client && presentation.getSkillEffectByCid?.(client, cid, attacker)
      const name = effect && tables.get('EffectConfig').get(effect)?.mc_name
      if (name) {
        this.prebattleUnitRes(`/skill_effect/${name}/${name}`, bout)
      }
    }
  }

  private preAddedUnits(units: { readonly [slot: string]: AddedUnit } | undefined, bout: number): void {
    for (const { skin, code } of Object.values(units ?? {})) {
      this.prebattleUnitRes(figurePath(skin || code), bout)
    }
  }
}
