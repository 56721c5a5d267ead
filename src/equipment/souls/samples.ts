/*
 * Gives, under the name of each window, one or more sets of data with which it can be shown. The
 * sets are taken from the player's own bag and partners. Everything is wrapped in functions, so
 * the models are searched when a sample is asked for and not when the module loads.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { ItemVO } from '../../items/ItemVO'
import type { CardVO } from '../../partners/CardVO'
import type { Samples } from '../../samples'
import type { FlameVO } from '../FlameVO'
import type { SoulVO } from '../SoulVO'

const all = (): SoulVO[] => models.BagModel.getAllSouls()
/**
 * Expects that some partner wears a soul; the cast hides the undefined that `find` gives
 * otherwise.
 */
const worn = (): SoulVO => all().find(({ owner }) => owner) as SoulVO
const loose = (): SoulVO => all().find(({ owner }) => !owner) as SoulVO
/**
 * Falls back to a worn soul if no washed skills are waiting.
 */
const washed = (): SoulVO => all().find((soul) => soul.getWashSkills().length > 0) ?? worn()
const burning = (): FlameVO => models.BagModel.getAllFlames(1)[0] as FlameVO
const wearer = (): CardVO => worn().owner as unknown as CardVO
/**
 * A partner other than the wearer, so that the replacing window gets a soul that somebody else has
 * on.
 */
const other = (): CardVO => models.CardModel.getAllCards().find((card) => card !== wearer()) as CardVO
const from_bag = true

export const samples: Samples = {
  SoulForgePage: () => [
    { vo: washed(), other: { tabIdx: 0 } },
    { vo: all().find(({ cfg }) => cfg?.compose) ?? null },
    { vo: worn(), other: { tabIdx: 2 } },
    undefined,
  ],
  SoulForgeAlertWin: () => [
    { vo: worn(), other: { type: 1, souls: all().slice(0, 3), list: all().slice(0, 3) } },
    { vo: washed(), other: { type: 4, souls: [washed()], list: [] } },
  ],
  SoulBagWin: () => [{ vo: wearer(), other: { index: 1 } }],
  SoulReplaceWin: () => [{ vo: other(), other: { index: 1, soul: worn() } }],
  // A worn soul, a loose one, and one with the id 0, which is set on a clone so that the soul in
  // the bag keeps its id. The last has no `from_bag`, so its tip hides the row of buttons.
  EquipSoulTipsWin: () => [
    { vo: worn(), other: { from_bag } },
    { vo: loose(), other: { from_bag } },
    { vo: loose().clone().update({ soul_id: 0 }, true) },
  ],
  // One sample for each skill of the worn soul, one for the first skill of a flame at level 1, and
  // last a skill that has no owner.
  SoulTipsWin: () => [
    ...[...worn().getSkills(), [burning().getSkills()[0]?.[0] ?? 0, 1] as const].map(([skill, level]) => ({
      cfg: CfgUtils.getSkillEffByCode(skill, level),
      owner: worn(),
      level,
    })),
    // a skill that both sides get in long fights
    { cfg: CfgUtils.getSkillEffByCode(zq.cfg.get('Skill').get('Config').dead_match_skill ?? 0, 1) },
  ],
  SoulSkillsWin: () => [{ tabIdx: 5 }, undefined],
  SoulWashAlertWin: () => [
    { vo: washed(), other: { type: 1 } },
    { vo: worn(), other: { type: 2 } },
  ],
  SoulWishWin: () => [worn()],
  SoulDefineWin: () => [models.BagModel.getItemInfo(20201012) as unknown as ItemVO],
  SoulFlameBagWin: () => [{ vo: burning().owner as SoulVO }, { vo: loose() }],
  FlameReplaceWin: () => [{ vo: loose(), other: { flame: burning() } }],
  SoulFlameRecastWin: () => [{ vo: burning() }],
  EquipSoulFlameTipsWin: () => [
    { vo: burning(), other: { from_bag } },
    { vo: models.BagModel.getAllFlamesInBag()[0] as FlameVO, other: { from_bag } },
  ],
}
