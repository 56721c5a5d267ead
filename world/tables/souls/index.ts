/*
 * Builds the tables of souls and flames: a row for each kind and star, the flames with the skill
 * each one gives, the pool of skills, and the items for washing and shaping. soulRows takes its
 * recipe from forge, and everything else is put together in soulTables. A shaper and its soul
 * point at each other, through custom in the soul's row and image in the item's, and both are
 * counted from FIRST_SHAPED.
 */
import type { PropRow } from '../../../src/app/cfg/rows'
import { WASH_DEW } from '../../../src/app/items/things'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { table, tablesOf } from '../../table'
import { uiidOf } from '../../views'
import { ATTACK, fromTo, HP } from '../gear/growth'
import { FIRST_SHAPED, FLAMES, flameCode, KINDS, LAST_KIND, SOUL_SHAPERS, soulCode } from './kinds'
import { flameQuality, flameSkill, poolRows, soulSkillRows } from './skills'

const STARS = 5
const WASHABLE = 4

const FLAME_SEED = 20110052

/** Souls of a kind make one of the next; the last kind takes its like for every star. */
function forge(place: number, star: number): { compose?: number; compose_num?: number } {
  if (place < LAST_KIND) {
    // Three of the places 0 to 2 make one of the next, two of the places 3 and 4. Place 2 gives
    // compose 35000400, the code of place 3.
    return { compose: soulCode(place + 1), compose_num: place < 3 ? 3 : 2 }
  }
  // Star 0 of the last kind leads to 35000600 + 0 + 1 = 35000601. The highest star returns an
  // empty object, so its row has no recipe columns at all.
  return star < STARS ? { compose: soulCode(place) + star + 1, compose_num: 2 } : {}
}

/**
 * Rows of one kind share their id and differ by cid, the star; kinds before the last have star 0
 * alone. Attributes grow with both numbers: place 5 at star 2 has 60 * 6 * 3 = 1080 attack. Only
 * star 0 of a shaped kind names its shaper.
 */
const soulRows = KINDS.flatMap((name, place) =>
  fromTo(0, place < LAST_KIND ? 0 : STARS).map((star) => ({
    id: soulCode(place),
    cid: star,
    name,
    quality: place + 1,
    dec: '天地异火，炼入魂魄。',
    attribute: { [ATTACK]: 60 * (place + 1) * (star + 1), [HP]: 500 * (place + 1) * (star + 1) },
    skills: place < 2 ? 1 : 2,
    ...forge(place, star),
    is_one_key: place < 3 ? 1 : 0,
    wash_max: 10,
    wash_cost: [[WASH_DEW, 1]] as const,
    ...(star === 0 && place >= FIRST_SHAPED && { custom: SOUL_SHAPERS[place - FIRST_SHAPED] }),
  })),
)

const thing = (id: number, name: string, quality: number, dec: string, more: Partial<PropRow> = {}) => ({
  id,
  name,
  quality,
  dec,
  icon: id,
  mark: BAG_TYPE.CONSUMABLE,
  ...more,
})

const TIPS: { readonly [id: number]: string } = {
  900418: '请先放入主异火',
  900419: '请先选择要洗练的异火',
  900420: '请先选择要替换技能的异火',
  900423:
    '洗练会生成一组新技能，点击替换后才会生效。\n每种异火每洗练十次，可许愿一次：选中的技能必定出现。\n开启技能提示后，洗去珍稀技能前会先询问。',
}

/**
 * Flames are matched by place with the list of the same name in the skills module, so both lists
 * need the same length and order. The skill's id must be asked for with flameQuality(place), as no
 * other quality of that flame has a row.
 */
export const soulTables = [
  table('Equip', 'EquipSoul', soulRows),
  table(
    'Equip',
    'EquipFlame',
    FLAMES.map(([name, partner_id], place) => ({
      id: flameCode(place),
      name: `魂火·${name}`,
      quality: flameQuality(place) + 1,
      skill_id: [flameSkill(place, flameQuality(place))],
      dec: '置于异火之中，可传其意。',
      ...(partner_id && { partner_id }),
    })),
  ),
  table('Equip', 'SoulSkillspool', poolRows),
  ...tablesOf({
    ...soulSkillRows,
    Equip: {
      Config: {
        soul_compose_tips: 1,
        soul_wash_skill_tips: WASHABLE,
        soul_skill_view: ['良品', '上品', '极品', '仙品', '神品', '圣品'],
        wash_cd: 5,
        flame_wash_cost: [[FLAME_SEED, 1]],
        skip_module3: [['冒险通关', String(uiidOf('ExplorePage'))]],
        skip_module4: [['冒险通关', String(uiidOf('ExplorePage'))]],
      },
    },
  }),
  table('Prop', 'Prop', [
    thing(WASH_DEW, '洗魂露', 4, '滴入异火，旧技化烟，新技自生。'),
    thing(FLAME_SEED, '引火符', 5, '燃于魂火之侧，可令其换一副心肠。'),
    ...SOUL_SHAPERS.map((id, at) => {
      // The first shaper belongs to place 4, the second to place 5.
      const place = FIRST_SHAPED + at
      const kind = KINDS[place] ?? ''
      // The name takes the first two characters of the kind, so 赤莲业火 gives 赤莲定魂玉. The quality
      // equals that of the soul's own rows.
      return thing(id, `${kind.slice(0, 2)}定魂玉`, place + 1, `可得一枚技能由你选定的${kind}。`, {
        image: soulCode(place),
        use_type: 1,
        use_number: 1,
      })
    }),
  ]),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
]
