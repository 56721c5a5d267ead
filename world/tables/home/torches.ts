import { JADE } from '../../../src/app/items/things'
import { MINUTE } from '../../../src/app/spans'
import { Effect } from '../../../src/skills/routines'
import { table, tablesOf } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { carries, effectRows, OWN_SIDE, skillRows } from '../battle/design'
import { STATUS } from '../battle/statuses'
import { stillLook } from '../battle_view/companionLooks'
import { triggerSkill } from '../gear/triggers'
import { TORCHES_OPEN } from './firstTorch'

const MATERIAL = 1002

/** the fuel of the three torches, and the item that makes the first one burn for ever */
const FUEL = [20110006, 20120001, 20120002] as const
const [FIRST, SECOND, THIRD] = FUEL
const BLESSING = 20120003

/** the price of the fuels in jade */
const PRICES = [20, 60, 150] as const
/** Of `Explore/Config`. To compose a fuel costs no more than to buy it, also for players who must buy the parts. */
export const torchRules = { compose_cost: [FIRST, PRICES[1] / PRICES[0]], compose_get: [SECOND, 1] } as const

/** the items in place of a second lamp */
export const SPARE_LAMP = [THIRD, 5] as const

const things = [
  { id: SECOND, name: '赤阳火种', quality: 4, dec: '取自赤阳峰顶，燃时热浪逼人。' },
  { id: THIRD, name: '太虚火种', quality: 5, dec: '太虚中不灭之火，群妖望之胆寒。' },
  {
    id: BLESSING,
    name: '长明灯',
    quality: 6,
    dec: `可令薪火长明，永不熄灭。一盏足矣，再得则化作太虚火种${SPARE_LAMP[1]}份。`,
  },
]

/**
 * The skill that the best torch gives to each unit, also to companions. Its number is above those of their own skills, which
 * come first.
 */
const WARMTH = 42900001
const warmth = triggerSkill(
  WARMTH,
  {
    name: '太虚之护',
    dec: '每波之初，全队得护盾',
    look: 'shield_gold',
    effects: (rate) => [
      {
        sort: Effect.attachAtStart,
        target_select: 6,
        target_select_flag: OWN_SIDE,
        ...carries(STATUS.SHIELD, rate * 10),
      },
    ],
  },
  [100],
)

export const torchTables = [
  ...tablesOf({
    Skill: { SkillConfig: skillRows([warmth]), SkillEffect: effectRows([warmth]) },
    SkillEffect: { SkillEffectClient: [stillLook(WARMTH, 'shield_gold')] },
  }),
  table(
    'Prop',
    'Prop',
    things.map((thing) => ({ ...thing, mark: MATERIAL, icon: thing.id })),
  ),
  table('Explore', 'Torch', [
    {
      id: 1,
      name: '薪火',
      cost: [FIRST, 1],
      open: 8,
      time: 30 * MINUTE,
      buy: [JADE, PRICES[0]],
      speed: 1.5,
      damage: 1,
      attack: 60,
      privilege_cost: [BLESSING, 1],
      skip_id: String(uiidOf('FirstRechargePage')),
    },
    {
      id: 2,
      name: '赤阳火',
      cost: [SECOND, 1],
      open: 15,
      time: 30 * MINUTE,
      buy: [JADE, PRICES[1]],
      speed: 2,
      damage: 2,
      attack: 100,
    },
    {
      id: 3,
      name: '太虚火',
      cost: [THIRD, 1],
      open: 25,
      time: 30 * MINUTE,
      buy: [JADE, PRICES[2]],
      speed: 3,
      damage: 3,
      attack: 160,
      skill: WARMTH,
    },
  ]),
  // the missing fuel for a better torch
  table('Shop', 'Goods', [{ id: 902, cid: 902001, item: FIRST, cost: [JADE, PRICES[0]] }]),
  table('Systemopen', 'SystemOpen', [opensAfter('ExploreTorchWin', TORCHES_OPEN)]),
]
