/*
 * Checks that players can find what they need: things that are spent have a source, chosen things
 * name the right places, and shops open together with the modes that give their money. It reads
 * the raw parts for costs and the finished config for ways and opening rules.
 */
import { expect, test } from 'vitest'
import { cfg } from '../config'
import { uiidOf } from '../views'
import { allTables } from './index'

/** columns that name currencies, and things in the top bar with a plus beside them */
const SPENT = /cost|expend|^currency|^custom$/

const things = cfg.get('Prop').get('Prop')
/**
 * Going through JSON finds codes at any depth of nested lists; a value that is undefined gives an
 * empty list.
 */
const codesIn = (value: unknown): number[] => (JSON.stringify(value)?.match(/\b\d{8}\b/g) ?? []).map(Number)

test('everything that is spent can be got in some place', () => {
  // A part holds either a list of rows or a single object, as Config does; flatMap takes both.
  const rows = allTables
    .flatMap((part) => part.rows as readonly object[] | object)
    .flatMap((row) => Object.entries(row))
  const spent = new Set(rows.flatMap(([column, value]) => (SPENT.test(column) ? codesIn(value) : [])))
  // Codes without a row in Prop drop out here.
  const wanted = [...spent].flatMap((code) => things.get(code) ?? [])
  expect(wanted.length).toBeGreaterThan(60)
  expect(wanted.filter(({ get_way, shop_id }) => !get_way && !shop_id).map(({ name }) => name)).toEqual([])
})

test('a thing names the places that give it, and no others', () => {
  const ways = cfg.get('Prop').get('GetWay')
  // Ways come in the order of get_way, which the lists below compare too. A name that no thing has
  // gives an empty list.
  const waysTo = (name: string) =>
    things.values.find((thing) => thing.name === name)?.get_way?.map((id) => ways.get(id)?.name) ?? []
  // A module is digits, with further numbers after #; a way without one counts as '0' and passes.
  expect(ways.values.filter(({ module = '0' }) => !/^\d+(#\d+)*$/.test(module))).toEqual([])
  expect(
    ['淬火石', '太虚砂', '九尾碎片', '凤皇碎片', '神兵令', '引魂香', '紫极星袍', '天下第一', '旧庆典令'].map(waysTo),
  ).toEqual([
    ['冒险闯关', '镇魔殿·淬炼'],
    expect.not.arrayContaining(['冒险闯关']),
    ['灵蛋孵化', '血蛋孵化', '唤灵', '求签'],
    // players can't hatch this partner yet
    ['唤灵', '求签'],
    ['寻宝'],
    ['魂域'],
    ['VIP礼包'],
    ['问鼎夺冠'],
    [],
  ])
  expect(cfg.get('Equip').get('Config').relic_skip_module).toEqual([1])
})

test('a shop opens with the mode that gives its money; a shop that takes common money is always open', () => {
  const rules = cfg.get('Systemopen').get('SystemOpen')
  const stageOf = (place: string) => rules.get(place)?.open_explore
  const shopOf = (name: string) =>
    cfg
      .get('Prop')
      .get('GetWay')
      .values.find((way) => way.name === name)?.module ?? ''
  // The first three shops must share the stage of their mode's page. The last two have no opening
  // rule, hence undefined.
  expect(['神域阁', '诸界阁', '试炼阁', '仙市', '太虚阁'].map((name) => stageOf(shopOf(name)))).toEqual([
    ...(['DivinityPage', 'RealmsPage', 'NineTrialsWin'] as const).map((view) => stageOf(String(uiidOf(view)))),
    undefined,
    undefined,
  ])
})
