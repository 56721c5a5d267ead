/*
 * Adds up the attributes that a line-up gives to its units. Config rows or the team's own parts
 * are merged into an AttributesVO, which goes to the caller; lineUpPart joins such sums into the
 * total for one unit and starts with the part of helpersOf, which does not depend on the unit.
 * Parts handed to sumOf or to a function made by adderTo go back to the pool there, so they must
 * not be used afterwards. With debug on, trace lines are written in the order in which the parts
 * are added.
 */
import { AttrEnum } from '../app/attributes/AttrEnum'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import { zq } from '../app/zq'
import { log } from '../framework/log'
import { traceStep } from '../items/trace'
import { CardEnum, type YokeSheet } from '../partners/CardEnum'
import type { AttributeOptions } from '../partners/owner'
import type { FormationVO } from './FormationVO'

const { Source } = AttrEnum

/** Adds up parts and returns them to their pool. The sum gets a single tag, in place of the tags of the parts. */
export function sumOf(tag: number, parts: Iterable<AttributesVO>): AttributesVO {
  const sum = AttributesVO.create().setTag(tag)
  for (const part of parts) {
    // The tag is cleared before the merge and the part is recovered only after it, so the caller
    // must not touch a part that was passed in.
    sum.merge(part.setTag(Source.None))
    part.recover()
  }
  // Without any parts this is a new sum that bears only the tag.
  return sum
}

/** Gives the attributes that the skins of all partners add to each partner. */
export function skinsForAll(team: FormationVO, debug: boolean): AttributesVO {
  const sum = AttributesVO.create().openDebug(debug, 'Formation.Skins_For_All').setTag(Source.PartnerSkinsForAll)
  const partner = zq.cfg.get('Partner')
  // Sorting by skin number keeps the merges and trace lines in the same order, however the team
  // holds its skins.
  for (const [skin, star] of [...team.getAllSkins()].sort(([a], [b]) => a - b)) {
    const row = partner.get('PartnerSkin').get(skin)
    if (row) {
      traceStep(debug, `--- 异兽皮肤 ${row.name}`)
      // The star picks the row and the quality picks the column: quality 3 at star 2 reads
      // up_value3 of row 2. A missing quality counts as 0, and a missing row or column gives 0.
      sum.merge(row.attribute_2, partner.get('PartnerSkinStarUp').get(star)?.[`up_value${row.quality ?? 0}`] ?? 0)
    } else {
      // A skin without a row is logged and left out, while the other skins still count.
      log.model.error(`Formation-Error => cannot find ${skin} in skin cfgs`)
    }
  }
  return sum
}

export function preciousesOf(team: FormationVO, debug: boolean): AttributesVO {
  const all = team.getOptionalPreciouses().map((one) => one.getAttributes(null, debug))
  const sum = sumOf(Source.Precious, all).openDebug(debug, 'Formation.Precious')
  traceStep(debug, '##### 图鉴属性与加成')
  return sum.merge(team.getPreciousAtlasCfg()?.attribute)
}

/**
 * For both kinds of skill the value picks the row and the key picks the column: { key: 2, value: 5
 * } reads attribute_2 of row 5.
 */
export function magicArtsOf(team: FormationVO, job: number, debug: boolean): AttributesVO {
  const sum = AttributesVO.create().openDebug(debug, 'GuildSkill').setTag(Source.MagicArts)
  const { low, high } = team.getMagicArts(job)
  const skills = zq.cfg.get('GuildSkill')
  traceStep(debug, `**** 仙盟仙术 ${job}`)
  for (const { key, value } of low) {
    traceStep(debug, `--- 初级仙术 ${key} 等级 ${value}`)
    sum.merge(skills.get('GuildLow').get(value)?.[`attribute_${key}`])
  }
  for (const { key, value } of high) {
    traceStep(debug, `--- 高级仙术 ${key} 等级 ${value}`)
    sum.merge(skills.get('GuildHigh').get(value)?.[`attribute_${key}`])
  }
  return sum
}

/**
 * The sheet names both the config table and the team's list of yokes, so the two belong together.
 * A row is found by yoke first and then by level.
 */
export function yokesOf(team: FormationVO, sheet: YokeSheet, debug: boolean): AttributesVO {
  const sum = AttributesVO.create().openDebug(debug, `Formation.${sheet}`)
  const rows = zq.cfg.get('Partner').get(sheet)
  for (const [yoke, level] of team.getYokes(sheet)) {
    sum.merge(rows.get(yoke)?.get(level)?.attribute)
  }
  return sum
}

/** Gives the attributes of a handbook level, with those of its skills. */
export function handbookOf(level: number): AttributesVO {
  const atlas = zq.cfg.get('Atlas')
  // A level without a row gives no stats and an empty list, so all skills below get level 0 and
  // drop out.
  const { stats, skill_level = [] } = atlas.get('Stats').get(level) ?? {}
  // Skill levels are matched by position: skills 11 and 12 with skill_level [3] become [11, 3] and
  // [12, 0], and the filter then removes the second.
  const skills = atlas.get('Skill').values.map(({ skill }, place) => [skill, skill_level[place] ?? 0] as const)
  return CfgUtils.getPassiveSkillsAttributes(skills.filter(([, level]) => level > 0)).merge(stats)
}

/** Gives a function that adds one part after the other, with a line in the trace for each. */
const adderTo =
  (sum: AttributesVO, debug: boolean) =>
  (label: string, part: AttributesVO | null | undefined): void => {
    // The label is traced even if there is no part, so the trace also shows which sources gave
    // nothing.
    traceStep(debug, label)
    if (part) {
      sum.commit(part)
      part.recover()
    }
  }

/** Gives the attributes that the hero, skins and companions add to all units. */
function helpersOf(team: FormationVO, debug: boolean): AttributesVO {
  const sum = AttributesVO.create().openDebug(debug, 'Formation.Helpers')
  const add = adderTo(sum, debug)
  add('##### 主角全队加成', team.getRole()?.getAttributes(null, debug))
  add('##### 异兽皮肤全队加成', team.getAllSkinsAttributes(debug))
  add('##### 神通羁绊', team.getBeautyFetterAttributes(debug))
  add('%%%%% 神通加成', team.getBeautiesAttributes(debug))
  add('##### 仙侣羁绊', team.getFairiesFetterAttributes(debug))
  add('%%%%% 仙侣加成', team.getFairiesAttributes(debug))
  add('%%%%% 法阵加成', team.getMatrixesAttributes(debug))
  add('%%%%% 珍宝加成', team.getPreciousesAttributes(debug))
  return sum
}

/** Gives the attributes that a line-up adds to a unit. Halo and aureole count only for members. */
export function lineUpPart(
  team: FormationVO,
  isMember: boolean,
  options: AttributeOptions | null | undefined,
  debug: boolean,
): AttributesVO {
  const sum = AttributesVO.create().openDebug(debug, 'Formation')
  const add = adderTo(sum, debug)
  const helpers = () => helpersOf(team, debug)
  // With debug on, helpersOf runs at each call, so its trace lines are written each time. This sum
  // is committed directly instead of through add, so it is not recovered here.
  sum.commit(debug ? helpers() : team.commonSum(helpersOf, helpers))
  // The flag `all` turns on both halo and aureole. Without options neither is added nor traced.
  if (isMember && (options?.all || options?.halo)) {
    add('##### 种族光环', CfgUtils.getHaloAttributes(team, debug))
  }
  if (isMember && (options?.all || options?.aureole)) {
    add('##### 星辰之力', AttributesVO.create(team.getAureoleCfg()?.attribute))
  }
  // Going through sumOf replaces the tags of the skills and stats with the one Handbook tag.
  add('##### 图鉴修炼', sumOf(Source.Handbook, [handbookOf(team.getHandbookLevel())]))
  const { Card, Skin } = CardEnum.FETTER
  // Card and skin yokes get their own tags before they are merged, and then count as one part with
  // one trace line.
  const yokes = AttributesVO.create()
    .merge(team.getYokesAttributes(Card, debug).setTag(Source.PartnerFetters))
    .merge(team.getYokesAttributes(Skin, debug).setTag(Source.PartnerSkinsFetters))
  add('##### 新羁绊+皮肤羁绊', yokes)
  return sum
}
