import type { PropRow } from '../../../src/app/cfg/rows'
import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { ATTACK, DEFENCE, fromTo, HP } from '../gear/growth'
import { roster, type SkillKind, skillOf, skinOf } from './roster'

interface SkinDesign {
  readonly partner: number
  readonly name: string
  readonly quality: number
  readonly dec: string
  /** the last sage stage gives it */
  readonly isSage?: boolean
  /** an event of its own presents it */
  readonly isNew?: boolean
}

const SOLD = '天衣阁以云锦换取'
const designs: readonly SkinDesign[] = [
  { partner: 12000100, name: '炎麟·霜天', quality: 4, dec: SOLD },
  { partner: 12000500, name: '九尾·灯市', quality: 5, dec: SOLD },
  { partner: 12000700, name: '青鸾·月白', quality: 4, dec: SOLD },
  { partner: 12000900, name: '夜叉·无灯', quality: 4, dec: SOLD },
  { partner: 12014100, name: '应龙·雷泽', quality: 4, dec: SOLD },
  { partner: 12025100, name: '白蛟·化龙', quality: 5, dec: SOLD },
  { partner: 12035200, name: '刑天·常羊', quality: 5, dec: SOLD },
  { partner: 12055300, name: '凤皇·涅槃', quality: 5, dec: SOLD },
  { partner: 12055100, name: '烛龙·九幽', quality: 5, dec: '新颜初现时可得，亦可于天衣阁换取', isNew: true },
  { partner: 12000500, name: '九尾·圣相', quality: 5, dec: '化圣圆满时解锁，亦可于天衣阁换取', isSage: true },
  { partner: 12000800, name: '白泽·圣相', quality: 5, dec: '化圣圆满时解锁，亦可于天衣阁换取', isSage: true },
  { partner: 12055100, name: '烛龙·圣相', quality: 5, dec: '化圣圆满时解锁，亦可于天衣阁换取', isSage: true },
]

/** the price of a skin, and the silk for a useless copy of it */
export const SKIN_SILK: { readonly [quality: number]: number } = { 4: 12, 5: 18 }

const EXTRA = 1
const SAGE = 2
const STARS = 5

const codeOf = ({ partner, isSage }: SkinDesign): number => skinOf(partner, isSage ? SAGE : EXTRA)
/** the item that grants a skin, and that its stars take */
const itemOf = (skin: number): number => skin - 40_000_000
const skinSkill = (partner: number): number => skillOf(partner, 9)

/** partner -> the skin that the last sage stage gives */
export const sageSkins = new Map(designs.filter(({ isSage }) => isSage).map((one) => [one.partner, codeOf(one)]))

const nameOf = (partner: number): string => roster.find(({ id }) => id === partner)?.name ?? ''

export const skinItems: readonly PropRow[] = designs.map((design) => ({
  id: itemOf(codeOf(design)),
  name: design.name,
  quality: design.quality,
  mark: BAG_TYPE.SURFACE,
  image: codeOf(design),
  icon: itemOf(codeOf(design)),
  // partners that join late have a row among the systems
  system: `${design.partner}#0`,
  dec: `拥有${nameOf(design.partner)}后可得其皮肤「${design.name}」，多余的可助其升星，满星后化为云锦。`,
}))

/** Skins that give their wearer a skill of their own. */
const TAUGHT: { readonly [partner: number]: SkillKind } = {
  12000500: 'allure',
  12025100: 'savage',
  12035200: 'ember',
  12055300: 'bulwark',
}
const teaches = ({ partner, isSage }: SkinDesign): boolean => !isSage && TAUGHT[partner] !== undefined

export const skinSkills = designs.filter(teaches).map(({ partner, name }) => ({
  id: skinSkill(partner),
  name: name.split('·')[1] ?? name,
  kind: TAUGHT[partner] as SkillKind,
}))

/** All skins but the usual ones, with the skill that one may teach. */
export const costumes = designs.map((design) => ({
  id: codeOf(design),
  name: design.name,
  partner: design.partner,
  taught: teaches(design) ? skinSkills.find(({ id }) => id === skinSkill(design.partner)) : undefined,
}))

/** Skins that are sold, each in a pack of its own; some bring a skill. */
export const soldSkins = designs
  .filter(({ isSage, isNew }) => !isSage && !isNew)
  .map((design) => ({
    id: codeOf(design),
    name: design.name,
    partner: design.partner,
    item: itemOf(codeOf(design)),
    ...(teaches(design) && { skill: skinSkill(design.partner) }),
  }))

/** All copies that stars take, from whichever place the first skin came. */
export const skinCopies = designs.map((design) => ({
  item: itemOf(codeOf(design)),
  quality: design.quality,
  isSage: design.isSage ?? false,
}))

export const skinTables = [
  table('Partner', 'PartnerSkin', [
    ...roster.map(({ id, name, quality, dec }) => ({ id: skinOf(id), code: id, name, quality, dec })),
    ...designs.map((design) => ({
      id: codeOf(design),
      code: design.partner,
      name: design.name,
      quality: design.quality,
      dec: design.dec,
      jump: `${uiidOf('ShopWin')}#${ShopEnum.ID.Wardrobe}`,
      unlock: itemOf(codeOf(design)),
      weight: 100 * design.quality,
      attribute: { [ATTACK]: 60 * design.quality, [HP]: 500 * design.quality },
      attribute_2: { [HP]: 80 * design.quality, [DEFENCE]: 4 * design.quality },
      ...(teaches(design) && { skill: skinSkill(design.partner) }),
    })),
  ]),
  table(
    'Partner',
    'PartnerSkinStarUp',
    fromTo(0, STARS).map((star) => ({
      id: star,
      ...Object.fromEntries(
        fromTo(3, 6).flatMap((quality) => [
          ...(star > 0 ? [[`fragment_cost${quality}`, star]] : []),
          [`up_value${quality}`, star * 0.2],
        ]),
      ),
    })),
  ),
]
