// Skins for sale: single ones, several side by side, and a list of skins with suitable mounts.

import type { ChargeConfigRow, ItemPair } from '../../../../src/app/cfg/rows'
import { JADE } from '../../../../src/app/items/things'
import { actTable, type TablePart, table } from '../../../table'
import { chipOf } from '../../partners/roster'
import { soldSkins } from '../../partners/skins'
import { CRIMSON, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { previewOf, skinPreviewTables } from './previews'

export const [ONE_SKIN, SKINS, SKIN_LIST] = [101201, 101801, 104101] as const

/** effects: a painting that unrolls before a skin is seen, and the faces of skins in place of an icon */
const [UNROLLS, FACES] = [51000311, 51061801] as const
const FIRST_CHARGE = 250501

const skinOf = (name: string) => {
  const found = soldSkins.find((one) => one.name === name)
  if (!found) {
    throw new Error(`no skin is called ${name}`)
  }
  return found
}

interface Offer {
  readonly skin: ReturnType<typeof skinOf>
  readonly row: ChargeConfigRow
}

const CHIPS = 20
const offers: Offer[] = []
/** A pack with a skin, some of its partner's chips, and more. */
function offer(name: string, money: number, ...more: readonly ItemPair[]): Offer {
  const skin = skinOf(name)
  const props: readonly ItemPair[] = [[skin.item, 1], [chipOf(skin.partner), CHIPS], [JADE, money * 10], ...more]
  const row = { id: FIRST_CHARGE + offers.length, name, money, buy_time: 1, recharge_limit_type: 4, props }
  const made = { skin, row }
  offers.push(made)
  return made
}

const one = offer('九尾·灯市', 68, [GOLDEN, 10])
const several = [offer('刑天·常羊', 98, [CRIMSON, 10]), offer('凤皇·涅槃', 128, [CRIMSON, 20])]
const listed = [offer('青鸾·月白', 30), offer('应龙·雷泽', 30), offer('夜叉·无灯', 18), offer('炎麟·霜天', 18)]

const WORDS = ['常羊山下，干戚犹舞', '浴火重生，百鸟来朝'] as const

export const skinSaleTables: readonly TablePart[] = [
  ...skinPreviewTables,
  ...announce([
    {
      id: ONE_SKIN,
      name: '九尾灯市',
      explain: '活动期间可购得异兽皮肤与随礼，每位仙友限购一次；皮肤亦可于天衣阁换取。',
    },
    {
      id: SKINS,
      name: '异兽华裳',
      explain: '活动期间可购得异兽皮肤与随礼，每款限购一次，全部购得后活动入口关闭；皮肤亦可于天衣阁换取。',
    },
    { id: SKIN_LIST, name: '华裳直购', explain: '活动期间皮肤可直接购得，每款限购一次。' },
  ]),
  table(
    'Charge',
    'ChargeConfig',
    offers.map(({ row }) => row),
  ),
  actTable(ONE_SKIN, 'Config', {
    recharge_id: one.row.id,
    move: one.skin.id,
    effect: UNROLLS,
    fight_id: previewOf(one.skin.id),
    preview: '灯市初上，九尾摇曳生姿',
  }),
  actTable(SKINS, 'Config', {
    recharge_id: several.map(({ row }) => row.id),
    move: several.map(({ skin }) => skin.id),
    effect: several.map((_, at) => UNROLLS + 1 + at),
    fight_id: several.map(({ skin }) => previewOf(skin.id)),
    show: several.map((_, at) => FACES + at),
    ...Object.fromEntries(WORDS.map((words, at) => [`preview${at}`, words])),
  }),
  actTable(SKIN_LIST, 'Explicit', {
    recharge_id: listed.map(({ row }) => row.id),
    // each skin is shown in turn with its partner's usual look
    move: listed.map(({ skin }, at) => (at === 0 ? [skin.id, skin.partner] : [skin.id])),
    position: listed.map(() => [0, 0]),
    show: listed.map((_, at) => FACES + several.length + at),
  }),
]
