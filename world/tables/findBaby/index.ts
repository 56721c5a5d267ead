// The draw for bonds: its token and its entrance.

import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { JADE } from '../../../src/app/items/things'
import { FindBabyVal } from '../../../src/events/findBaby/FindBabyModel'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { goodsFor } from '../commerce/shops'
import { COMPASS } from '../hunt/things'
import { hang } from '../items/badges'
import { KNOT } from './rules'

const STAGE = 15
const BADGES = 7017
/** the place of the event in the common shop */
const GOODS = 913
/** the page's second tab */
const BONDS = `${uiidOf('FindBabyPage')}#1`

export const bondTables = [
  table('Prop', 'Prop', [
    {
      id: KNOT,
      name: '同心结',
      quality: 5,
      dec: '莲上结同心，有缘之宝自来。',
      icon: KNOT,
      mark: BAG_TYPE.ITEM,
      jump_link: BONDS,
      shop_id: ShopEnum.ID.Common * 1000 + GOODS,
    },
  ]),
  goodsFor(ShopEnum.ID.Common, [[KNOT, 1, [JADE, 240], { once_limit: 99 }]], GOODS),
  table('Systemopen', 'SystemOpen', [opensAfter('FindBabyPage', STAGE)]),
  table('Systemopen', 'Icon', [
    { id: 803, name: '灵缘阁', open: uiidOf('FindBabyPage'), icon_pos: 2, sort: 10, red_dot: BADGES },
  ]),
  table('RedDot', 'RedDot', [{ id: BADGES, parent: [7000] }, ...hang(BADGES, [FindBabyVal.Red.free])]),
  table('Systemopen', 'SystemCurrency', [
    { id: String(uiidOf('FindBabyPage')), title: '灵缘阁', currency: [JADE, COMPASS] },
    { id: BONDS, currency: [JADE, KNOT] },
  ]),
]
