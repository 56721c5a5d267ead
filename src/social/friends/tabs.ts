import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Word } from '../../ui/blocks/texts'
import { uiidOf } from '../../ui/names'
import { FriendVal } from './FriendVal'

/** A tab of the friends' window. */
export interface FriendTab {
  readonly text: Word
  readonly red: number
  /** the tab's panel: a component, and the prefab with the same name in gui/friend */
  readonly panel: string
  /** name for the tutorial */
  readonly control?: string
  /** shows the reason if it isn't allowed */
  readonly isAllowed?: () => boolean
  readonly isLocked?: () => boolean
  readonly help?: () => number | string
}

const { Red } = FriendVal

/** rule for opening the spirit treasures, and key of their help text */
const TREASURES = `${uiidOf('FriendMainWin')}#2`
function areServantsAllowed(): boolean {
  if (GameUtils.checkDuringCross(true)) {
    return false
  }
  const isOpen = models.FriendModel.checkSlaveOpen()
  if (!isOpen) {
    zq.module.toast(localized('friend.nupukaiqi', zq.cfg.get('Friend').get('Friend').staff_open[1]))
  }
  return isOpen
}

export const tabs: readonly FriendTab[] = [
  { text: 'friend.haoyou', red: Red.friends, panel: 'FriendView' },
  {
    text: 'friend.nupu',
    red: Red.servants,
    panel: 'FriendErrandsView',
    control: 'TabComItem.wodepaotui',
    isAllowed: areServantsAllowed,
    isLocked: () => !models.FriendModel.checkSlaveOpen(),
    help: () => uiidOf('FriendRevengeListWin'),
  },
  {
    text: 'friend.qianglingbao',
    red: Red.spiritTreasureGain,
    panel: 'SpiritTreasureView',
    isAllowed: () => GameUtils.checkOpenLimit(TREASURES) && !GameUtils.checkDuringCross(true),
    isLocked: () => !GameUtils.checkOpenLimit(TREASURES, false),
    help: () => TREASURES,
  },
]
