/*
 * Provides the data with which the views of formations can be opened as samples. Each entry is a
 * function that returns a list with one element per opening, so models and tables are read only
 * when the entry is called. Several helpers build on the main line-up, so FormModel must have one
 * by then.
 */
import { CfgUtils } from '../app/cfg/CfgUtils'
import { zq } from '../app/zq'
import type { Samples } from '../samples'
import { FormationDisplayVO } from './FormationDisplayVO'
import type { FormationVibesVO } from './FormationVibesVO'
import { FormModel } from './FormModel'
import { MultiFormatModel } from './MultiFormatModel'

/** A feature with three line-ups. */
class Trial extends MultiFormatModel {
  override getFormationIndexes(): readonly number[] {
    return [101, 102, 103]
  }

  /**
   * The indexes are the formation ids themselves, so 102 gives 102.
   */
  override getFormationId(key: number): number {
    return key
  }
}
const trial = () => {
  // The later formation_id replaces the one from the main line-up. Only 101 is stored here; this
  // helper gives 102 and 103 no line-up.
  const begun = { ...main().toJSON(), formation_id: 101 }
  FormModel.ins.setOneWonder(begun)
  return new Trial()
}
/**
 * A plain record of the main line-up, for pages that create their own from a templet.
 */
const templet = () => main().toJSON()

const main = () => FormModel.ins.getMain()
/** a rival with the player's present strength, which doesn't change with the player's */
const rivals = () => FormationDisplayVO.create(main(), { all: true })
/** monsters of a fight in the game tables: with name, head and power, but without a hero */
const enemies = () => ({
  ...CfgUtils.getTeamInFightCfg(0),
  lead: { name: '守关妖众', head: 60000100 },
  stance: [1, 2, 4].map((pos, at) => ({ pos, code: 12000100 + at * 200, level: 20, break_level: 1, star: 1 })),
  power: '86400',
})

export const samples: Samples = {
  // Three ways to open the page: plain, against a rival player and against monsters.
  PartnerFormatPage: () => [
    {},
    { succession: () => undefined, sureText: '开战', enemies: rivals() },
    { succession: () => undefined, sureText: '开战', enemies: enemies() },
  ],
  PartnerFormatCopyPage: () => [{ formation_id: 21, templet: templet(), enemies: rivals() }],
  PartnerFormatMutexPage: () => [{ formation_id: 41 }],
  PartnerFormatWonderPage: () => [{ formation_id: 23, templet: templet() }],
  PartnerFormatVibesPage: () => [{ formation_id: 31 }],
  // One partner has HP left and the other has 0, so both cases can be seen.
  PartnerFormatFairyPage: () => [
    { formation_id: 24, fairy_left_hps: { 12000100: 4000, 12000500: 0 }, enemies: rivals() },
  ],
  PartnerFormatDoomPage: () => [
    { formation_id: 3, doom_condition: { 1: 0, 61: 1, 92: 1 }, succession: () => undefined },
  ],
  // trial() is called for each opening, so the two don't share a model.
  PartnerFormat46Page: () => [
    { model: trial(), change: true, hide: [true, true] },
    { model: trial(), formation_index: 101 },
  ],
  PartnerVibesWin: () => [
    { formation: FormModel.ins.getOneVibes(31)?.getTemp() as FormationVibesVO, index: 1, code: 12000100 },
  ],
  PartnerTuJianPage: () => [undefined],
  PartnerTJAwardPage: () => [undefined],
  PartnerTjPreviewWin: () => [zq.cfg.get('Atlas').get('AtlasAward').getFirst()?.award ?? []],
  // Without a row in Stats the list is empty, and there is no sample to open.
  TuJianSkillInfoWin: () => {
    const extraCfg = zq.cfg.get('Atlas').get('Stats').values[0]
    const skill = zq.cfg.get('Atlas').get('Skill').getFirst()?.skill ?? 0
    return extraCfg ? [{ cfg: CfgUtils.getSkillEffByCode(skill, 1), level: 1, extraCfg }] : []
  },
  PartnerHaloWin: () => [{ formation: main() }],
  PartnerAureoleWin: () => [{ formation: main() }],
  PartnerExchangeWin: () => [{ formation: main(), index: 1 }],
}
