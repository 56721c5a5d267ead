/*
 * Works out what a partner can do and how strong it is, from the growth that its base class keeps,
 * the tables, its gear and the owner of its line-up. Attributes are summed in layers: growth and
 * stars, then gear and passive skills, then what the owner adds, and last the current HP, which
 * depends on the maximum. Figures set through `setExtraInfo` can take the place of that sum. One
 * list of skills feeds both `getSkills` and the passive attributes. Partial sums come from a pool,
 * and whoever adds one to a larger sum hands it back.
 */
import { AttrEnum } from '../app/attributes/AttrEnum'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { AttributeMap, SkillPair } from '../app/cfg/rows'
import { GlobalVar } from '../app/GlobalVar'
import { SystemType } from '../app/items/GameEnum'
import { GameUtils } from '../app/items/GameUtils'
import { UIID } from '../app/registry'
import { big } from '../app/utils/big'
import { zq } from '../app/zq'
import { suitSteps } from '../equipment/suitSteps'
import { log } from '../framework/log'
import { type ExtraInfo, hpRate, noExtraInfo, takeExtraInfo } from '../items/extraInfo'
import type { PropSource } from '../items/PropVO'
import { FULL_HP } from '../items/rules'
import { green, traceStep } from '../items/trace'
import { type BeastSuit, beastSuits } from './beastSuits'
import { CardGrowthVO, type CardTypes } from './CardGrowthVO'
import type { AttributeOptions, CardOwner } from './owner'

const { Attr, ExtraAttr, Source } = AttrEnum

interface CardExtraInfo extends ExtraInfo {
  /** combat power, decimal text */
  power: string
}
/**
 * A new object for each partner. The empty power means that none was given.
 */
const noInfo = (): CardExtraInfo => ({ ...noExtraInfo(), power: '' })

/** One after the other into the sum; the parts go back to their pool. */
function commitAll(sum: AttributesVO, parts: readonly AttributesVO[]): AttributesVO {
  // Each part is its own contribution to the sum. After this call the parts belong to the pool and
  // must not be read again.
  for (const part of parts) {
    sum.commit(part)
    part.recover()
  }
  return sum
}

/**
 * Like `commitAll`, but the parts melt into one set of attributes that can then be committed as a
 * single contribution.
 */
function mergeAll(sum: AttributesVO, parts: readonly AttributesVO[]): AttributesVO {
  for (const part of parts) {
    sum.merge(part)
    part.recover()
  }
  return sum
}

/**
 * Gear without a partner in its row, or with 0 there, works for anyone.
 */
const worksFor = (code: number, partner: number | undefined): boolean => !partner || partner === code

/** A partner: the player's own, another player's, or one that is only shown. */
export class CardVO extends CardGrowthVO {
  /**
   * `declare` emits no field, so a value set while the base constructor runs isn't wiped when it
   * returns.
   */
  declare protected extraInfo: CardExtraInfo

  /** the window that explains its skills */
  get skillWindow(): string {
    return 'SkillInfoWin'
  }

  /**
   * The extra figures must exist before the base class takes in the data.
   */
  override init(data?: PropSource<CardTypes> | null, owner?: CardOwner | null): void {
    this.extraInfo = noInfo()
    super.init(data, owner)
  }

  /**
   * Given figures don't survive an update, even with `keepOthers`: they are replaced by those of
   * the source partner, or cleared if the data is a plain record. Whoever needs them has to set
   * them after the update.
   */
  override update(data?: PropSource<CardTypes> | null, keepOthers = false): this {
    super.update(data, keepOthers)
    return this.setExtraInfo(data instanceof CardVO ? data.extraInfo : null)
  }

  /** Figures that count in place of those that the partner would work out. */
  setExtraInfo(info?: object | null, keep = false): this {
    // Without `keep` the earlier figures are dropped first, so a call that gives only attributes
    // also clears a given power.
    this.extraInfo = takeExtraInfo(keep ? this.extraInfo : noInfo(), info, 'CardVO')
    return this
  }

  // looks

  get skeletonId(): number {
    // No wardrobe and no worn skin both lead to the partner's own figure, whose number is its
    // code.
    return this.getWardrobe()?.worn || this.code
  }

  /** Figures for windows ("ui") and portraits ("sp") have files of their own. */
  getSkinSuffix(variant = ''): string {
    return variant
  }

  override get icon(): string {
    return CfgUtils.getIconByCode(this.code)
  }

  /** picture of its sage or god stage; empty before the first */
  get getHsPath(): string {
    // The god stage goes first; if it has not begun or its row has no icon, the sage stage
    // supplies the picture.
    const icon = (this.god_level > 0 && this.getGodCfg()?.icon_id) || this.getRefiningCfg()?.icon_id
    return icon ? `picture@sage/${icon}` : ''
  }

  get givenPower(): string {
    return this.extraInfo.power
  }

  /**
   * A given power wins, even the text "0", since only an empty text counts as not given. Otherwise
   * each read sums up all attributes, so keep the result when it is needed often.
   */
  get power(): string {
    return this.givenPower || this.getAttributes().getPower(0)
  }

  /** Share of its HP that is left; 0 when it can't fight. */
  getHpRate(): number {
    return hpRate(this.extraInfo, this.getMeta('remaining_hp'))
  }

  /**
   * Reads the current HP that `getAttributes` inserts, so it costs a whole sum too.
   */
  get getHpLeft(): string {
    return this.getAttributes().getInsertValue(ExtraAttr.A1000)
  }

  // skills

  /** the skill of one of its skins that the player has chosen; 0 for none */
  get skinSkill(): number {
    return this.getMeta('skin_skill')
  }

  /** By place; level 0 while the break level is too low, unless `all` asks for the later level. */
  getCommonSkills(_unused?: unknown, all = false): [skill: number, level: number][] {
    // The table holds the break level that each place needs; a place without an entry is open from
    // the start.
    const breaks = zq.cfg.get('Partner').get('Config').skill_unlock
    const levels = this.getStarCfg()?.skill_level
    return (this.cfg?.skill ?? []).map((skill, place) => {
      const isOpen = all || this.break_level >= (breaks[place] ?? 0)
      // A closed skill stays in the list with level 0, so that places still match the table. A new
      // fox gives levels 1, 0, 0, and one with break level 2 and 9 stars gives 3, 3, 3.
      return [skill, isOpen ? (levels?.[place] ?? 0) : 0]
    })
  }

  /** Levels to which the sage stage lifts skills, by place. */
  getRefiningSkills(): [skill: number, level: number][] {
    const skills = this.cfg?.skill ?? []
    // Levels beyond the partner's number of skills are cut off, since they would have no skill to
    // belong to.
    return (this.getRefiningCfg()?.skills_lv ?? []).slice(0, skills.length).map((level, at) => [skills[at] ?? 0, level])
  }

  /** A flame may work for one partner alone. */
  getSoulsSkills(): [skill: number, level: number][] {
    return this.getSouls().flatMap((soul) =>
      soul.getSkills(false, !worksFor(this.code, soul.getFlame()?.cfg?.partner_id)),
    )
  }

  /** Full suits of beast souls teach skills. */
  getBeastSoulSkills(): [skill: number, level: number][] {
    // The quality of a step picks its column, so a step reached at quality 4 reads `suit_all_4`.
    // Columns that are missing or 0 teach nothing.
    return this.getBeastSuitCfgs()
      .flatMap(({ cfgs }) => cfgs.map(({ cfg, qua }) => cfg[`suit_all_${qua}`] ?? 0))
      .filter((skill) => skill > 0)
      .map((skill) => [skill, 1])
  }

  /**
   * An artifact or relic made for another partner teaches nothing here, though it can be worn.
   */
  private getTreasureSkills(): SkillPair[] {
    return [this.getTreasured(), this.getRelic()].flatMap((treasure) =>
      treasure && worksFor(this.code, treasure.cfg?.partner_id) ? treasure.getSkills(false, true) : [],
    )
  }

  /**
   * A fetter's value is its level. It has to be above 0, but the skill itself is taught at level 1
   * however high the fetter is.
   */
  private getFetterSkills(): SkillPair[] {
    return this.getMeta('fetter_cids').flatMap(({ key, value }) => {
      const skill = value > 0 ? this.getFetterCfg(key)?.skill : 0
      return skill ? [[skill, 1] as const] : []
    })
  }

  /** Everything that teaches it something; the same skill may come from several. */
  private listSkills(options?: AttributeOptions | null): SkillPair[] {
    const isKnown = ([, level]: SkillPair): boolean => level > 0
    const withBeauties = options?.all || options?.beauty
    // Repeated skills are left in on purpose: each caller settles them in its own way. Closed
    // skills are filtered out here, and beauty skills join only when the options ask for them.
    return [
      [this.cfg?.normal_attack ?? 0, 1],
      ...this.getCommonSkills().filter(isKnown),
      ...(this.skinSkill > 0 ? [[this.skinSkill, 1] as const] : []),
      ...this.getRefiningSkills().filter(isKnown),
      ...this.getFetterSkills(),
      ...this.getTreasureSkills().filter(isKnown),
      ...this.getSoulsSkills().filter(isKnown),
      ...this.getBeastSoulSkills().filter(isKnown),
      ...((withBeauties && this.getOwner()?.getBeautySkills(SystemType.SkillPassive)) || []),
      ...this.extraInfo.skills.filter(isKnown),
    ]
  }

  getSkills(asMap: true, kind?: boolean | number, options?: AttributeOptions | null): Map<number, number>
  getSkills(asMap?: false, kind?: boolean | number, options?: AttributeOptions | null): SkillPair[]
  getSkills(
    asMap = false,
    kind?: boolean | number,
    options?: AttributeOptions | null,
  ): Map<number, number> | SkillPair[] {
    // Similar skills are sorted out before the map is built, because a map would simply keep the
    // last level of a repeated skill.
    const skills = CfgUtils.filtSimilarSkills(this.listSkills(options), kind)
    return asMap ? new Map(skills.map(([skill, level]) => [skill, level])) : skills
  }

  // attributes

  getAttributes(options: AttributeOptions | null = {}, debug = false): AttributesVO {
    // Without a table row and without given attributes the result is an empty sum, not null. The
    // caller owns the sum it gets.
    const { cfg } = this
    const sum = AttributesVO.create().openDebug(debug, 'Card')
    const name = `异兽 ${cfg?.name}#${cfg?.id}`
    // Given attributes replace the whole calculation, including gear and owner. A given maximum HP
    // of 0 doesn't pass as valid, so the partner's own figures count then.
    if (AttributesVO.isValid(this.extraInfo.attributes)) {
      traceStep(debug, green(`====== ${name} 使用外部属性`))
      this.takeGivenAttributes(sum, this.extraInfo.attributes)
      this.traceResult(debug, sum, '>>>>>> 主角战力')
    } else if (cfg) {
      traceStep(debug, green(`====== ${name} 开始属性计算 => 归属(或默认关联)队伍 ${this.getOwner()?.code ?? 0}`))
      this.workOutAttributes(sum, cfg.orienta ?? 0, options, debug)
      traceStep(debug, '~~~~~ 额外属性值插入 1000')
      // Has to come after all the layers, since the HP left are a share of the finished maximum.
      this.insertCurrentHp(sum)
      this.traceResult(debug, sum, '>>>>>> 异兽战力', true)
    }
    traceStep(debug, green(`====== ${name} 完成属性计算`))
    return sum
  }

  private takeGivenAttributes(sum: AttributesVO, given: AttributeMap): void {
    // Current HP are taken out before the merge, as they are inserted and not added. The -1 marks
    // them as not given, while a given 0 is still inserted. Given 1001 as 50 and 1000 as 20, the
    // sum gets a maximum of 50 with 20 left.
    const { [ExtraAttr.A1000]: current = -1, ...others } = given
    sum.merge(others)
    if (big(current).gte(0)) {
      sum.insertValue(ExtraAttr.A1000, current)
    }
  }

  private workOutAttributes(sum: AttributesVO, job: number, options: AttributeOptions | null, debug: boolean): void {
    const owner = this.getOwner()
    // These two layers need no line-up; a partner without an owner ends with them.
    commitAll(sum, [this.getBasicAttributes(options, debug), this.getStaticAttributes(options, debug)])
    if (!owner) {
      return
    }
    commitAll(sum, [owner.getAttributes(this, options, debug)])
    traceStep(debug, '##### 仙盟仙术')
    // Magic arts depend on the partner's job, which is why the table's `orienta` is passed down.
    commitAll(sum, [owner.getMagicArtsAttributes(job, debug)])
    traceStep(debug, '##### VIP加成')
    const vip = AttributesVO.create(owner.getRole()?.getVipCfg()?.attribute).setTag(Source.Vip)
    // The formula in force decides whether the VIP bonus is mixed into the sum or attached to it.
    // It goes back to the pool after either way.
    if (GlobalVar.formulaFlag) {
      sum.merge(vip)
    } else {
      sum.attach(vip)
    }
    vip.recover()
  }

  private insertCurrentHp(sum: AttributesVO): void {
    const most = sum.getBasicValue(Attr.A1001, false)
    const left = Number.parseFloat(this.getMeta('remaining_hp'))
    // `remaining_hp` counts in parts of `FULL_HP`: "5000" leaves half of the maximum. An empty
    // text parses to NaN, which fails the comparison and so means full HP, as does a negative
    // number.
    sum.insertValue(ExtraAttr.A1000, left >= 0 ? big(most).times(left).div(FULL_HP) : most)
  }

  private traceResult(debug: boolean, sum: AttributesVO, powerLabel: string, withAll = false): void {
    // The figures below take work to produce, so they are made only when debugging.
    if (debug) {
      const rows: [string, unknown][] = [
        ...(withAll ? [['>>>>>> 所有属性', sum.toJSON(true, false, false)] as [string, unknown]] : []),
        ['>>>>>> 最终属性', sum.toFinally(true, false, false)],
        [powerLabel, sum.getPower(0, false)],
      ]
      for (const row of rows) {
        log.custom.info(...row)
      }
    }
  }

  /** Its own attributes: growth, stars and its fetters with others. */
  getBasicAttributes(_options?: AttributeOptions | null, debug = false): AttributesVO {
    // the line-up reports its yokes under the tag of fetters, so the partner's own fetters stand with its growth
    const own = commitAll(this.getOwnAttributes(debug), [
      this.getFettersAttributes(1, debug),
      this.getFettersAttributes(2, debug),
    ])
    // `own` already contains both fetters and goes back to the pool here together with the star
    // attributes.
    return commitAll(AttributesVO.create().openDebug(debug, 'Card.Basic'), [own, this.getStarAttributes(debug)])
  }

  getOwnAttributes(debug = false): AttributesVO {
    const { cfg } = this
    const own = AttributesVO.create().openDebug(debug, 'Card.Own').setTag(Source.PartnerOwn)
    traceStep(debug, '--- 异兽突破加成')
    own.commit(this.getBreakLevelCfg()?.upgrade_attribute)
    traceStep(debug, '--- 异兽本体属性')
    own.commit(cfg?.attribute)
    traceStep(debug, '--- 异兽成长属性')
    // The second argument is what comes on top of one share, so level 1 passes -1 and adds
    // nothing, level 2 adds one share and level 3 two. Level 0 is lifted to 1 to keep the factor
    // from going negative.
    return own.commit(cfg?.qualification_attribute, Math.max(this.level, 1) - 2)
  }

  getStarAttributes(debug = false): AttributesVO {
    const row = this.getStarCfg()
    traceStep(debug, '--- 异兽升星加成')
    // A column for the partner's qualification goes before the general one. Without a star row the
    // result is empty.
    return AttributesVO.create(row?.[`star_attribute${this.qualification}`] ?? row?.star_attribute).setTag(
      Source.PartnerStar,
    )
  }

  /** The attributes of one fetter at its level; the first level adds plain values, the second grows with the level. */
  getFettersAttributes(group: number, debug = false): AttributesVO {
    const sum = AttributesVO.create().openDebug(debug, 'Card.Fetters')
    // Other groups are reported and give an empty sum, so callers can add the result without a
    // check.
    if (group !== 1 && group !== 2) {
      log.model.error(`CardVO-Error => ${green(this.code)} has no fetter ${group}`)
      return sum
    }
    const level = this.getFetterLvCfg(group)
    // Without a level row the attribute is empty as well, so a fetter that isn't active adds
    // nothing in either branch.
    const attribute = level && this.getFetterCfg(group)?.attribute
    traceStep(debug && !!level, `--- 羁绊组 ${group}#${level?.id}`)
    if (group === 2) {
      return sum.merge(attribute, level?.attribute_2)
    }
    // The first fetter is settled to final values on its own before it joins the growth, so its
    // parts don't mix with the other attributes.
    return level ? AttributesVO.create(sum.merge(attribute).merge(level.attribute_1).toFinally(true)) : sum
  }

  getStaticAttributes(options?: AttributeOptions | null, debug = false): AttributesVO {
    // A function and not a sum, so that the owner can answer with a result it already has and skip
    // the work.
    const own = () => this.getWornAttributes(options, debug)
    // The shared sum is bypassed for debugging, which needs the trace of each step, and for
    // `noQuench`, which changes what the equipment gives. Whatever is returned goes back to the
    // pool below, so the owner must not hand out an object that it still needs.
    const worn = debug || options?.noQuench ? own() : (this.getOwner()?.commonSum?.(this, own) ?? own())
    traceStep(debug, '$$$$$ 被动加成')
    const sum = AttributesVO.create().openDebug(debug, 'Card.Static')
    // Passive skills are added outside the shared part, because they depend on the options, such
    // as those for beauty skills.
    return commitAll(sum, [worn, this.getPassiveAttributes(options, debug)])
  }

  /** The attributes of its gear, with the same result for every caller. */
  private getWornAttributes(options: AttributeOptions | null | undefined, debug: boolean): AttributesVO {
    const sum = AttributesVO.create().openDebug(debug, 'Card.Worn')
    // Parts come as functions so that the label is traced before the lines that they trace
    // themselves.
    const add = (label: string, ...parts: (() => AttributesVO | undefined)[]): void => {
      traceStep(debug, label)
      // An empty slot gives undefined and drops out here.
      const given = parts.map((part) => part()).filter((part) => part !== undefined)
      // the attributes of a group count as one contribution
      commitAll(sum, given.length > 1 ? [mergeAll(AttributesVO.create(), given)] : given)
    }
    add('--- 化圣+成神加成', () => this.getSageAttributes())
    add('##### 皮肤', () => this.getSkinsAttributes(debug))
    add('##### 装备', () => this.getEquipsAttribtues(options, debug))
    add('##### 套装', () => this.getSuitsAttributes(debug))
    add(
      '##### 神器+圣器',
      () => this.getTreasured(true)?.getAttributes(true, debug).setTag(Source.Treasured),
      () => this.getRelic(true)?.getAttributes(true, debug).setTag(Source.Relic),
    )
    add('##### 内丹', () => this.getLifeCase(true)?.getAttributes(debug).setTag(Source.LifeCase))
    add('##### 仙石', () => this.getPlaidsAttribtues(debug))
    add('##### 异火', () => this.getSoulsAttributes(debug))
    add('##### 兽魂', () => this.getBeastsAttribtues(debug))
    return sum
  }

  private getSageAttributes(): AttributesVO {
    // Sage and god rows have one column for each job. Both stages are added up under a single tag.
    const field = `attribute_${this.cfg?.orienta ?? 0}` as const
    return AttributesVO.create(this.getRefiningCfg()?.[field]).merge(this.getGodCfg()?.[field]).setTag(Source.Refine)
  }

  getSkinsAttributes(debug = false): AttributesVO {
    // With `false` each skin gives what is meant for its own partner; the set that helps all
    // partners isn't counted here.
    const skins = this.getSkins().map((skin) => skin.getAttributes(false, debug))
    return mergeAll(AttributesVO.create().setTag(Source.PartnerSkins), skins)
  }

  getEquipsAttribtues(options?: AttributeOptions | null, debug = false): AttributesVO {
    // The options go down to the pieces, which is how `noQuench` reaches them.
    const pieces = this.getEquips().map((piece) => piece.getAttributes(options, debug))
    return mergeAll(AttributesVO.create().setTag(Source.Equips), pieces)
  }

  /** A piece's suit is its break level. */
  getSuitsAttributes(debug = false): AttributesVO {
    const sum = AttributesVO.create().openDebug(debug, 'Card.Suits').setTag(Source.EquipsSuits)
    // The bonuses of all steps returned for these break levels add up.
    for (const { suit_attribute } of suitSteps(this.getEquips().map((piece) => piece.break_level))) {
      sum.merge(suit_attribute)
    }
    return sum
  }

  getPlaidsAttribtues(debug = false): AttributesVO {
    const pieces = this.getPlaids().map((plaid) => plaid.getAttributes(debug))
    return mergeAll(AttributesVO.create().setTag(Source.Plaids), pieces)
  }

  getSoulsAttributes(debug = false): AttributesVO {
    const pieces = this.getSouls().map((soul) => soul.getAttributes(debug))
    return mergeAll(AttributesVO.create().setTag(Source.Souls), pieces)
  }

  /** Beast souls count once the owner of the line-up has reached them. */
  getBeastsAttribtues(debug = false): AttributesVO {
    const sum = AttributesVO.create().openDebug(debug, 'Card.Beasts').setTag(Source.Beasts)
    // The limit is checked against the role that owns the line-up, since the partner may belong to
    // another player.
    const role = this.getOwner()?.getRole() ?? undefined
    if (!GameUtils.checkOpenLimit(UIID.BeastSoulUpWin, false, { role })) {
      // Still a tagged, usable sum, just an empty one.
      return sum
    }
    mergeAll(
      sum,
      this.getBeastSouls().map((soul) => soul.getAttributes(debug)),
    )
    traceStep(debug, '--- 兽魂套装')
    return mergeAll(sum, [this.getBeastSuitAttributes(debug)])
  }

  getBeastSuitCfgs(): BeastSuit[] {
    // For pieces of quality 5, 4 and 3 in one suit this gives the step of two at quality 4, with a
    // count of three.
    return beastSuits(this.getBeastSouls())
  }

  getBeastSuitAttributes(debug = false): AttributesVO {
    const sum = AttributesVO.create().openDebug(debug, 'Card.BeastSuits')
    for (const { cfg, qua } of this.getBeastSuitCfgs().flatMap(({ cfgs }) => cfgs)) {
      // The quality reached picks the column, for instance `suit_4`; steps of several suits add
      // up.
      sum.merge(cfg[`suit_${qua}`])
    }
    return sum
  }

  getPassiveAttributes(options?: AttributeOptions | null, debug = false): AttributesVO {
    // worked out far too often to have `getSkills` report every skill that two pieces of gear teach
    const levels = new Map<number, number>()
    for (const [skill, level] of this.listSkills(options)) {
      if (CfgUtils.getCodeType(skill) === SystemType.SkillPassive) {
        // A passive skill taught twice counts once, at its highest level: 2 and 3 give 3.
        levels.set(skill, Math.max(level, levels.get(skill) ?? 0))
      }
    }
    return CfgUtils.getPassiveSkillsAttributes([...levels], debug).setTag(Source.PassiveSkills)
  }
}
