import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { hang } from '../items/badges'

/** Offers on the home page; each icon is shown while it has something to sell. */
export const iconTables = [
  table('Systemopen', 'Icon', [
    { id: 2111, name: '首充豪礼', open: uiidOf('FirstRechargePage'), icon_pos: 3, sort: 0, red_dot: 702009 },
    { id: 2112, name: '限时特惠', open: uiidOf('LimitGiftWin'), icon_pos: 3, sort: 11 },
    { id: 2113, name: '新启好礼', open: uiidOf('JuebanGiftWin'), icon_pos: 3, sort: 12 },
    { id: 2114, name: '进境贺礼', open: uiidOf('ActPushGiftWin'), icon_pos: 3, sort: 13 },
    { id: 2115, name: '自选好礼', open: uiidOf('ActCailiaoWin'), icon_pos: 3, sort: 14, red_dot: 702022 },
  ]),
  table('Systemopen', 'SystemOpen', [opensAfter('LimitGiftWin', 4), opensAfter('ActCailiaoWin', 8)]),
  table('RedDot', 'RedDot', [
    { id: 702009 },
    { id: 702022 },
    ...hang(70200305, [7020030501, 702003050101, 7020030502, 7020030503, 7020030504, 7020030505, 7020030506]).slice(1),
  ]),
]
