import type { SystemOpenRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { openOther } from '../../items/otherViews'
import type { PropVO } from '../../items/PropVO'
import { RelicVO } from '../../treasures/RelicVO'
import { TreasuredVO } from '../../treasures/TreasuredVO'
import { uiidOf } from '../../ui'
import { BeastSoulVO } from '../BeastSoulVO'
import { EquipVO } from '../EquipVO'
import { LifeCaseVO } from '../LifeCaseVO'
import { PlaidVO } from '../PlaidVO'
import { SoulVO } from '../SoulVO'

/** Options of a slot, for its look and its taps. They are carried by the gear. */
export interface SlotOptions {
  noSend?: boolean
  justShow?: boolean
  showLock?: boolean
  redVisible?: boolean
  btnVisible?: boolean
  showTip?: boolean
  noWear?: boolean
  noCLBtn?: boolean
  /**
   * the gear belongs to another player, so it can't be changed; its id may be the same as that of a piece of the player's own
   */
  isOthers?: boolean
  /** a tap selects the piece and opens no window */
  isPicked?: boolean
  /** number of an empty hole for a beast soul */
  type?: number
}

// biome-ignore lint/suspicious/noExplicitAny: each kind of gear has members of its own
export type Gear = PropVO<any>

/** Look and taps of a slot, for a kind of gear. */
export interface SlotKind {
  isFilled(gear: Gear): boolean
  /** picture over the slot; empty for none */
  cover(gear: Gear, options: SlotOptions): string
  /** tells whether an empty slot shows a plus */
  invites?(options: SlotOptions): boolean
  open(gear: Gear, options: SlotOptions): void
  fill(gear: Gear, options: SlotOptions): void
  /** rare pieces shine */
  canShine?: boolean
}

const ADD = 'common1#btn_add1'
const LOCK = 'common1#lock'

const isOpen = (view: ViewName): boolean => GameUtils.checkOpenLimit(uiidOf(view), false)
const whyShut = (view: ViewName): string => GameUtils.getOpenLimit(uiidOf(view))[1]
const rowOf = (view: ViewName): SystemOpenRow | null =>
  zq.cfg
    .get('Systemopen')
    .get('SystemOpen')
    .get(String(uiidOf(view)))
const hasCode = ({ code }: Gear): boolean => code > 0
const isValid = (gear: Gear): boolean => gear.getValid() !== null
/** Gives the picture over a slot: a lock, a plus if the player can fill the slot, or none. */
const coverOf = (piece: Gear, isUnlocked: boolean, isOnlySeen = false): string => {
  if (hasCode(piece)) {
    return ''
  }
  return isUnlocked ? (isOnlySeen ? '' : ADD) : LOCK
}
const codeOf = ({ owner }: Gear): number => (owner as { readonly code?: number } | null)?.code ?? 0

function toastStage(words: string, view: ViewName): void {
  zq.module.toast(words, true, rowOf(view)?.open_explore ?? '')
}

const equipment: SlotKind = {
  isFilled: hasCode,
  cover: () => '',
  open: (piece, options) =>
    options.isPicked
      ? zq.gms.dispatchEvent('PartnerEquipItemClick', piece as EquipVO)
      : zq.display.openTips(piece, false, options),
  fill: () => {},
}

const lifeCase: SlotKind = {
  isFilled: hasCode,
  cover: (piece, { noSend }) =>
    hasCode(piece) ? '' : isOpen('LifeCaseWin') && !noSend ? 'common1#icon_unlocking' : LOCK,
  open(piece, { noSend }) {
    if (noSend) {
      zq.display.openTips(piece)
      return
    }
    GameUtils.checkOpenLimit(uiidOf('LifeCaseWin'))
    openOther('LifeCaseWin', piece)
  },
  fill(piece, { noSend }) {
    if (!noSend && GameUtils.checkOpenLimit(uiidOf('LifeCaseWin'))) {
      zq.proxy.partner.reqLifeCaseUnlock(codeOf(piece))
    }
  },
}

const soul: SlotKind = {
  isFilled: isValid,
  cover: (piece, { noSend }) => coverOf(piece, isOpen('SoulWin'), noSend),
  open: (piece, { showTip }) => zq.display.openTips(piece, false, { from_bag: showTip }),
  fill(piece, { noSend }) {
    if (noSend) {
      return
    }
    if (isOpen('SoulWin')) {
      openOther('SoulBagWin', { vo: piece.owner, other: { index: (piece as SoulVO).index } })
    } else {
      zq.module.toast(`${whyShut('SoulWin')}${GameUtils.localized('bag.soul')}`)
    }
  },
}

/** Describes plaids and beast souls, whose slots all open at the same time. */
const inRow = (view: ViewName, fillWith: (piece: Gear, options: SlotOptions) => void): SlotKind => ({
  isFilled: isValid,
  cover: (_, { justShow, showLock }) => (justShow || isOpen(view) ? '' : showLock ? LOCK : ADD),
  invites: ({ justShow }) => !justShow && isOpen(view),
  open: (piece, { btnVisible }) => zq.display.openTips(piece.carry({ btnVisible })),
  fill(piece, options) {
    if (options.btnVisible) {
      fillWith(piece, options)
    }
  },
})

const plaid = inRow('PlaidWin', (piece) => {
  if (isOpen('PlaidWin')) {
    openOther('PlaidBagWin', { vo: piece.owner, other: { type: (piece as PlaidVO).slot } })
  } else {
    toastStage('equip.crossSx', 'PlaidWin')
  }
})

const beastSoul = inRow('BeastSoulUpWin', (piece, { type }) => {
  if (isOpen('BeastSoulBagWin')) {
    openOther('BeastSoulBagWin', { vo: piece.owner, part: (piece as BeastSoulVO).beast || type })
  } else {
    zq.module.toast(whyShut('BeastSoulBagWin'))
  }
})

/** Describes artifacts and relics: a partner wears one of each, chosen in a window of its own. */
const treasure = (picker: ViewName, words: string, isUnlocked: () => boolean): SlotKind => ({
  isFilled: hasCode,
  canShine: true,
  cover: (piece, { noWear }) => coverOf(piece, isUnlocked(), noWear),
  open: (piece, { noWear }) => zq.display.openTips(piece, false, { curPartner: piece.owner, btnVisible: !noWear }),
  fill(piece, { noWear }) {
    if (noWear) {
      return
    }
    if (isUnlocked()) {
      openOther(picker, piece.owner)
    } else {
      toastStage(words, picker)
    }
  },
})

const artifact = treasure('PartnerFbSelectedWin', 'explore.pass_shenqi', () => models.CardModel.artifaceIsUnLock())
const relic = treasure('EquipRelicSelectedWin', 'explore.pass_relic', () => models.CardModel.relicIsUnLock())

const KINDS = new Map<unknown, SlotKind>([
  [EquipVO, equipment],
  [LifeCaseVO, lifeCase],
  [SoulVO, soul],
  [PlaidVO, plaid],
  [BeastSoulVO, beastSoul],
  [TreasuredVO, artifact],
  [RelicVO, relic],
])

/** Gives the kind by the class of the gear, since an empty slot has no code. */
export const slotKindOf = (gear: Gear): SlotKind => KINDS.get(gear.constructor) ?? equipment
