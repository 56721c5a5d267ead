import { getCodeType } from '../../app/cfg/kinds'
import { SysTipsLayerType, SysTipsType, SystemType } from '../../app/items/GameEnum'
import { createOneProp } from '../../app/items/props'
import { neededOf, shopOf } from '../../app/items/ShopEnum'
import { models, type ViewName } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { openView, uiidOf } from '../names'

// biome-ignore lint/suspicious/noExplicitAny: any item's value object, with what its kind adds
type Item = any
// biome-ignore lint/suspicious/noExplicitAny: what the tip window of the kind reads
type Extra = any
type Opener = (item: Item, extra: Extra) => void

/** partners are shown without the buttons that change them */
const NORMAL_HIDE = 1

const COMMON = 'ItemTipsWin'

/** Opens the tip of the thing's kind, or the common tip if this client has none. */
function openOwn(view: ViewName, vo: Item, data: unknown): void {
  const isKnown = typeof uiidOf(view) === 'number'
  openView(isKnown ? view : COMMON, isKnown ? data : vo)
}

const nothing: Opener = () => {}
const plain =
  (view: ViewName): Opener =>
  (item) =>
    openOwn(view, item, item)
const withOther =
  (view: ViewName): Opener =>
  (vo, other) =>
    openOwn(view, vo, { vo, other })

/** Things that drops can give tell where they come from. */
const item: Opener = (vo) => openView(vo.cfg?.use_id ? 'ItemTipsDropWin' : COMMON, vo)

/** The partner as he is, if he belongs to a player's line-up; otherwise with his highest level and stars. */
const partner: Opener = (vo, extra) => {
  if (extra?.role_id || extra?.showTip) {
    openView('PartnerInfoSmallWin', { vo, hideBtn: NORMAL_HIDE, ...extra })
    return
  }
  const tables = zq.cfg.get('Partner')
  const best = extra?.showLevel
    ? { star: vo.star, level: vo.level }
    : { star: tables.get('PartnerStar').getLast()?.id, level: tables.get('PartnerLv').getLast()?.id }
  // a line-up holds its members as windows on them, which cannot be changed
  const shown = vo.joined?.() ?? vo.getTemp().clone()
  shown.update({ ...best, code: vo.code }, true)
  // the window of one's own partner stays as it is
  const view = zq.module.has(uiidOf('PartnerMainWin')) ? 'PartnerShownWin' : 'PartnerMainWin'
  openView(view, { vo: shown, hideBtn: NORMAL_HIDE, ...extra })
}

const OPENERS: { readonly [kind: number]: Opener | undefined } = {
  [SystemType.Item]: item,
  [SystemType.Consum]: item,
  [SystemType.NormalBox]: item,
  [SystemType.ChooseBox]: item,
  [SystemType.RandomBox]: item,
  [SystemType.FairyChip]: item,
  [SystemType.MatrixChip]: item,
  [SystemType.Lifecase]: plain('LifeCaseTipsWin'),
  [SystemType.Equipment]: plain('EquipTipsWin'),
  [SystemType.Treasured]: withOther('EquipFbTipsWin'),
  [SystemType.DevelopmentPartner]: partner,
  [SystemType.Role]: nothing,
  [SystemType.Beauty]: (vo, args) => openOwn('BeautyTipsWin', vo, { vo: models.BeautyModel.getNewVoByData(vo), args }),
  [SystemType.Fairy]: (vo, args) => openOwn('FairyTipsWin', vo, { vo: models.FairyModel.getNewVoByData(vo), args }),
  [SystemType.Matrix]: (vo, args) => openOwn('MatrixTipsWin', vo, { vo: vo.clone(), args }),
  [SystemType.Goods]: (vo, extra) => openTips(vo.good, false, extra),
  [SystemType.Plaid]: plain('EquipPlaidTipsWin'),
  [SystemType.Soul]: withOther('EquipSoulTipsWin'),
  [SystemType.Flame]: withOther('EquipSoulFlameTipsWin'),
  [SystemType.Relic]: withOther('EquipRelicTipsWin'),
  [SystemType.Spirit]: withOther('EquipSpiritTipsWin'),
  [SystemType.CardSkin]: nothing,
  [SystemType.Image]: nothing,
  [SystemType.Rider]: nothing,
  [SystemType.BackDecoration]: nothing,
  [SystemType.Precious]: plain('PreciousDetauilWin'),
  [SystemType.beast]: plain('BeastSoulTipsWin'),
}

/** Opens the window that tells about an item of any kind; `fold` takes the kinds of items together. */
export function openTips(vo: Item, fold = false, extra?: Extra): void {
  if (vo) {
    const open = OPENERS[getCodeType(vo.code, fold)] ?? plain(COMMON)
    open(vo, extra)
  }
}

/** Where the player gets more of an item: its shop, or the ways to it. */
export function openWayOrShop(code: number, count?: number): void {
  const { shop_id = 0 } = zq.cfg.get('Prop')?.get('Prop')?.get(code) ?? {}
  const goods = zq.cfg.get('Shop')?.get('Goods')?.get(shopOf(shop_id))?.get(shop_id)
  if (goods && neededOf(goods, models.BagModel.getItemCount(code)) === 0) {
    zq.module.toast(Tip.trackIsTop)
  } else if (shop_id) {
    openView('ShopBuyWin', { shopItem: shop_id, num: count })
  } else {
    openView('ItemGetWayWin', createOneProp([code, 0]))
  }
}

/** A notice that stays until the player has seen it. */
export function showSysStartTips(data: unknown): void {
  zq.sysTipsMgr.addTips({
    data,
    prefab: 'gui/common/SysStartTips',
    type: SysTipsType.stayType,
    layerType: SysTipsLayerType.stayLayer,
  })
}

export interface ProceedTip {
  data: unknown
  prefab?: string
  cls?: unknown
  /** the next one of the same kind makes this one old */
  kind?: string
}

/** A notice of something under way, which goes by itself. */
export function showSysProceedTips(tip: ProceedTip): void {
  tip.prefab ??= 'gui/common/SysProceedTips'
  const { data, prefab, cls, kind } = tip
  zq.sysTipsMgr.addTips({ data, prefab, cls, kind, type: SysTipsType.timeType, layerType: SysTipsLayerType.timeLayer })
}
