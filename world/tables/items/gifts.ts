import type { ChargeConfigRow, PropRow } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../src/app/items/things'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { Period } from '../../handlers/counts'
import { tablesOf } from '../../table'
import { LOTUS_BUBBLE } from '../welfare/things'
import { hours } from './hours'

const gifts: readonly ChargeConfigRow[] = [
  { id: 201501, name: '丹香小匣', money: 1, buy_time: 3, props: [hours(BREAK_PILL, 1)] },
  {
    id: 201502,
    name: '破境好礼',
    money: 6,
    buy_time: 2,
    props: [hours(BREAK_PILL, 4), hours(PILL, 4), [JADE, 60]],
  },
  {
    id: 201503,
    name: '乾坤丹鼎',
    money: 30,
    buy_time: 1,
    vip_limit: 3,
    props: [hours(BREAK_PILL, 16), hours(FRUIT, 10), hours(SAND, 6), [JADE, 300], [20601001, 2]],
  },
]

const packs: readonly ChargeConfigRow[] = [
  { id: 201601, name: '丹材小包', money: 12, buy_time: 5, props: [hours(BREAK_PILL, 16)] },
  {
    id: 201602,
    name: '丹材大包',
    money: 68,
    buy_time: 2,
    props: [hours(BREAK_PILL, 50), hours(PILL, 50)],
  },
]

/** A thing that is made of ten splinters; a bubble for the chat. */
const things: readonly PropRow[] = [
  {
    id: 20122001,
    name: '宝匣残片',
    quality: 4,
    mark: BAG_TYPE.CONSUMABLE,
    dec: '十片可拼成一只乾坤福袋。',
    use_type: 3,
    use_number: 10,
    use_id: [20122001],
  },
  {
    id: LOTUS_BUBBLE,
    name: '莲语气泡',
    quality: 4,
    mark: BAG_TYPE.SURFACE,
    dec: '说话时莲开两朵。',
    image: 60600002,
  },
].map((row) => ({ ...row, icon: row.id }))

/** Fields that only some items have: gifts that contain them, and materials to make them from. */
const sources: readonly Partial<PropRow>[] = [
  {
    id: BREAK_PILL,
    pack_id: [201501, 201502, 201503],
    pack_id2: [201601, 201602],
    get_charge: [6],
  },
]

export const giftTables = tablesOf({
  Charge: {
    ChargeConfig: [
      ...gifts.map((gift) => ({ ...gift, recharge_limit_type: Period.day })),
      ...packs.map((pack) => ({ ...pack, recharge_limit_type: Period.week })),
    ],
  },
  Prop: {
    Prop: [...things, ...sources],
    Drop: [{ id: 20122001, drop_rule: 1, drop_list_c: [20601001], drop_num: [1] }],
  },
  Image: {
    Bubble: [
      { id: 60600002, name: '莲语', quality: 4, effect: [1, 4], condition: LOTUS_BUBBLE, dec: '庆典阁以仙府令换取' },
    ],
  },
  Shop: { Goods: [] },
  ActiPush: { MainlevelPush: [], TowerPush: [], BodyPush: [], HatchPush: [] },
})
