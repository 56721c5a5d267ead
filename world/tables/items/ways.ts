// Where things come from.
import { ShopEnum } from '../../../src/commerce/shops/ShopEnum'
import { uiidOf } from '../../views'

/** Rows of `Prop/GetWay`. */
export const Way = {
  road: 1,
  town: 2,
  partners: 3,
  farm: 4,
  friends: 5,
  firstCharge: 6,
  tasks: 11,
  souls: 12,
  wardrobe: 13,
  curios: 14,
  powers: 15,
  fairies: 16,
} as const

/**
 * The template makes the module a string, even without a tab. It comes wrapped in an object so
 * that a row can spread it in; the row of friends leaves the spread out and so has no `module` key
 * at all.
 */
const page = (view: string, tab = '') => ({ module: `${uiidOf(view)}${tab}` })
/**
 * The shops share one view and differ in what follows its id: shop 3 would give the id of
 * `ShopWin` with "#3" behind it.
 */
const shop = (id: number) => page('ShopWin', `#${id}`)
const { Wardrobe, Curios, Shentong, Xianlv } = ShopEnum.ID

/** Places that the client lacks say so. */
export const ways = [
  { id: Way.road, name: '冒险闯关', ...page('ExplorePage') },
  { id: Way.town, name: '仙市购买', ...page('ShopWin') },
  { id: Way.partners, name: '异兽分解', ...page('PartnerPage') },
  { id: Way.farm, name: '仙府收成', ...page('FarmPage') },
  { id: Way.friends, name: '仙友馈赠' },
  { id: Way.firstCharge, name: '首充豪礼', ...page('FirstRechargePage') },
  { id: Way.tasks, name: '每日与每周任务', ...page('TaskWin') },
  { id: Way.souls, name: '魂域', ...page('BeastSoulCopyPage') },
  { id: Way.wardrobe, name: '天衣阁', ...shop(Wardrobe) },
  { id: Way.curios, name: '天机阁', ...shop(Curios) },
  { id: Way.powers, name: '神通阁', ...shop(Shentong) },
  { id: Way.fairies, name: '仙侣阁', ...shop(Xianlv) },
]
