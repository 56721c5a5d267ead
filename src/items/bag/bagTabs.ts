import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import type { ViewName, Words } from '../../app/registry'
import { zq } from '../../app/zq'
import type { RelicVO } from '../../treasures/RelicVO'
import type { TreasureVO } from '../../treasures/TreasureVO'
import { uiidOf } from '../../ui'
import { BAG_TYPE } from '../BagEnum'
import { BagModel, BagVal } from '../BagModel'
import type { ItemVO } from '../ItemVO'
import type { PropVO } from '../PropVO'

/** An entry of the grid: a thing with its drawer, or the title of a group. */
export interface BagEntry {
  readonly vo?: PropVO
  readonly other: { readonly tag: Tag; readonly icon?: string }
}
/** "10" things, "20" chips: the first digits of their marks; else a `SystemType` */
export type Tag = '10' | '20' | number
export interface OneKey {
  readonly word: string
  readonly badge: number | boolean
  /** whether there is anything to do, where the badge may be dark for other reasons */
  readonly isReady?: boolean
}

export interface Drawer {
  readonly tag: Tag
  readonly text: keyof Words
  readonly badge: number
  /** hidden until this view is open to the player */
  readonly opens?: ViewName
  readonly entries: () => readonly BagEntry[]
  /** lit by a badge's id, or by an answer of now */
  readonly oneKey?: () => OneKey
  /** called after a tap on the drawer, to mark things further down that can rise */
  canRise?(piece: PropVO): boolean
}

const { Red } = BagVal
export const HEADER = 0

const bag = (): BagModel => BagModel.ins
export const isOpen = (view: ViewName, showTip = false): boolean => GameUtils.checkOpenLimit(uiidOf(view), showTip)

const header = (icon: string): BagEntry => ({ other: { tag: HEADER, icon } })
const all = (tag: Tag, pieces: readonly PropVO[]): BagEntry[] =>
  GameUtils.warpToItemDatas(pieces, { tag }) as unknown as BagEntry[]

/** The best first. */
const byQuality = (a: ItemVO, b: ItemVO): number => b.quality - a.quality || b.code - a.code

/** Gifts are there to be opened: they come first. */
export function giftsFirst(groups: readonly ItemVO[][]): ItemVO[][] {
  const at = groups.findIndex(([first]) => first?.cfg?.mark === BAG_TYPE.GIFT)
  return at < 0 ? [...groups] : [groups[at] as ItemVO[], ...groups.filter((_, i) => i !== at)]
}

function grouped(tag: '10' | '20'): BagEntry[] {
  const groups = bag().getItemByBagType(tag)
  return (tag === '10' ? giftsFirst(groups) : groups).flatMap((group) => [
    header(`bag1_zh#icon_${group[0]?.cfg?.mark}`),
    ...all(tag, [...group].sort(byQuality)),
  ])
}

function soulsAndFlames(): BagEntry[] {
  const flames = isOpen('SoulFlamePlane') ? bag().getAllFlames(2) : []
  return [
    ...(flames.length > 0 ? [header('bag1_zh#img_hunhuo'), ...all(SystemType.Flame, flames)] : []),
    header('bag1_zh#img_yihuo'),
    ...all(SystemType.Soul, bag().getAllSouls()),
  ]
}

const DRAWERS: readonly Drawer[] = [
  {
    tag: '10',
    text: 'bag.daoju',
    badge: Red.props,
    entries: () => grouped('10'),
    oneKey: () => ({
      word: 'yijianshiyong',
      badge: Red.propsOneKey,
      isReady: bag().checkPropsOneKeyUse(10),
    }),
  },
  {
    tag: '20',
    text: 'bag.suipian',
    badge: Red.partnerChip,
    entries: () => grouped('20'),
    oneKey: () => ({ word: 'yijianzhuanhua', badge: Red.partnerChip }),
  },
  {
    tag: SystemType.Soul,
    text: 'bag.soul',
    badge: Red.soul,
    entries: soulsAndFlames,
    oneKey: () => ({ word: isOpen('SoulFlamePlane') ? 'csx' : 'chongzhushengpin', badge: Red.soul }),
  },
  {
    tag: SystemType.Plaid,
    text: 'bag.mingge',
    badge: Red.plaid,
    entries: () => all(SystemType.Plaid, bag().getAllPlaids()),
    oneKey: () => ({ word: 'yijianshenjie', badge: bag().checkPlaidsOneKey() }),
  },
  {
    tag: SystemType.Treasured,
    text: 'bag.shenqi',
    badge: Red.treasureUpStar,
    entries: () => all(SystemType.Treasured, bag().getAllTreasure()),
    oneKey: () => ({ word: 'yijianshenxing', badge: bag().checkAllTreasureCanUpStar() !== 0 }),
    canRise: (piece: TreasureVO) => bag().checkTreasureMaxStar(piece) && bag().checkTreasureCanUpStar(piece),
  },
  {
    tag: SystemType.Relic,
    text: 'bag.relic',
    badge: Red.relicUpStar,
    opens: 'EquipRelicSelectedWin',
    entries: () => all(SystemType.Relic, bag().getAllRelicInBagWithFold()),
    canRise: (piece: RelicVO) => bag().checkRelicMaxStar(piece) && bag().checkRelicCanUpStar(piece),
  },
  {
    tag: SystemType.Spirit,
    text: 'bag.spirit',
    badge: Red.spirit,
    opens: 'EquipArtifactSpiritView',
    entries: () => all(SystemType.Spirit, bag().getAllSpirits()),
    oneKey: () => ({ word: 'yijianshenjie', badge: bag().checkSpiritsOneKey() }),
  },
  {
    tag: SystemType.beast,
    text: 'bag.beast',
    badge: Red.beast,
    entries: () => all(SystemType.beast, bag().getAllBeastSouls()),
  },
  {
    tag: SystemType.Flame,
    text: 'bag.flame',
    badge: Red.flame,
    entries: () => all(SystemType.Flame, bag().getAllFlames(2)),
  },
]

/** Drawers that the player has. */
export const openDrawers = (): Drawer[] => DRAWERS.filter(({ opens }) => !opens || isOpen(opens))

/** Place of the last thing that can rise, or -1. */
export function lastRising({ canRise }: Drawer, entries: readonly BagEntry[]): number {
  let last = -1
  if (canRise) {
    entries.forEach(({ vo }, at) => {
      last = vo && canRise(vo) ? at : last
    })
  }
  return last
}

/** Chips from which something can be made are worth a look: the list begins with them. */
export function firstToShow(tag: Tag, entries: readonly BagEntry[]): number {
  const isChip = ({ vo }: BagEntry) => !!vo && CfgUtils.getCodeType(vo.code, false) === SystemType.TreasureChip
  return tag === '20' && zq.rd.checkRedTimes(Red.compose) ? Math.max(0, entries.findIndex(isChip)) : 0
}
