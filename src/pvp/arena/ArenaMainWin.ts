/*
 * Builds the hub with one entry for each mode and keeps its countdowns running. `ArenaMainWin`
 * collects place, count, badge and remaining time from the models and joins them by index with the
 * ids of the views. `ArenaMainItem` draws one entry, locks it if the mode isn't open yet, and
 * updates its time each second without a new list. A tap opens the view whose id the entry
 * carries.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { checkSysOpen } from '../../app/items/openLimit'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { hasView } from '../../items/otherViews'
import { BaseWinComp, uiidOf, XListItem } from '../../ui'
import { TopDuelModel } from '../top_duel/TopDuelModel'
import { TopDuelVal } from '../top_duel/TopDuelVal'
import { ARenaVal } from './ARenaVal'
import { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'

const { arena: LOCAL, arena_cross: CROSS } = AreanType
const { Red } = ARenaVal

export interface HubData {
  /** ids of the three modes, in their order */
  readonly ids?: readonly number[]
}
/**
 * The optional fields belong to some modes only: without `cnt` or `costId` the row hides the
 * matching node, and without `time` it has no season countdown.
 */
interface HubEntry {
  readonly id: number
  /** from 1 */
  readonly place: number
  readonly red: number
  readonly rank: string
  readonly time?: number
  readonly cnt?: string
  readonly costId?: number
}

/**
 * The order must match that of `entries()`, because ids and entries are joined by index.
 */
const MODES = ['ArenaWin', 'TopDuelPage', 'MagicartsWin'] as const

/** The page with the entrances to all fights between players. */
export class ArenaMainWin extends BaseWinComp<HubData | undefined> {
  override initView(): void {
    this.keepDrawn(this.updateView)
  }

  override onResume(data?: HubData): void {
    super.onResume(data)
    this.updateView()
  }

  private updateView(): void {
    const ids = this._vdata?.ids ?? MODES.map(uiidOf)
    // `place` is set before the filter below, so a mode keeps its own picture when one before it
    // drops out: the third still uses `imgIcon3`. An entry without an id gets 0.
    const entries = this.entries().map((entry, at): HubEntry => ({ ...entry, id: ids[at] ?? 0, place: at + 1 }))
    this.updateXList(
      'listView',
      entries.filter(({ id }) => hasView(id)),
    )
  }

  private entries(): readonly Omit<HubEntry, 'id' | 'place'>[] {
    const model = ArenaModel.ins
    // The item that pays for a fight in the arena of several servers; its held amount is shown
    // against the configured number.
    const [costId] = model.getCost(CROSS)
    const { order } = TopDuelModel.ins.data
    const held = models.BagModel.getItemCount(costId)
    const place = model.getRankStr(LOCAL)
    return [
      {
        red: Red.arena,
        // a player who has never entered has no score yet
        rank:
          model.score > 0
            ? this.localized('arena.rank', [place, model.score])
            : this.localized('arena.rankCross', [place]),
        time: model.getLeftTime(LOCAL),
        cnt: this.localized('common.cont', [model.free]),
      },
      {
        red: TopDuelVal.Red.topDuel,
        rank: `${this.localized('copy.paiming')}${order || this.localized('common.wsb')}`,
      },
      {
        red: Red.free_cross,
        rank: this.localized('arena.rankCross', [model.getRankStr(CROSS)]),
        time: model.getLeftTime(CROSS),
        cnt: this.localized('common.cont', [`${held}/${zq.cfg.get('Arena').get('Config').cross_free_num}`]),
        costId,
      },
    ]
  }
}

/** A mode, with the player's place in it. */
export class ArenaMainItem extends XListItem<HubEntry> {
  /** when the mode's season ends; 0 for never */
  private ends = 0

  override initEvents(): void {
    // The tick redraws the time alone; the rest of the row waits for new data.
    this.addEvent('GlobalPerSecond', () => this.showTime())
    this.setOnClickButton('imgIcon', this.onTap)
  }

  override dataChanged(): void {
    const { id, place, red, rank, cnt = '', costId, time = 0 } = this.data
    // The result serves as both flag and text: a locked mode shows it in the place of the rank.
    const locked = checkSysOpen(id)
    this.updateImg('imgLand', `gui/against/img/imgIcon${place}`)
    zq.display.setNodeGray(this.get('imgIcon'), locked !== '')
    this.setShown('imgLock', locked !== '')
    // A locked mode binds badge 0 in place of its own.
    this.bindRed(locked ? 0 : red, undefined, 'imgIcon')
    this.updateRichText('lbRank', locked || rank)
    this.updateLabel('lbCnt', locked ? '' : cnt)
    this.setShown('nodeCnt', !locked && cnt !== '')
    this.setShown('imgCost', !!costId)
    this.updateImg('imgCost', costId ? CfgUtils.getIconByCode(costId) : '')
    // The remaining seconds become a fixed end, so each tick can compute what is left: 90 seconds
    // at server time 1000 give 1090, and at 1030 the row shows 60. Locked modes and seasons that
    // are over get 0, which leaves no time to show.
    this.ends = locked || time <= 0 ? 0 : zq.timer.getServerTime() + time
    this.showTime()
  }

  private showTime(): void {
    const isTopDuel = this.data.id === uiidOf('TopDuelPage')
    const seconds = this.ends - zq.timer.getServerTime()
    const left = seconds > 0 ? DateUtils.getFormatBySecond24(seconds) : ''
    // This mode brings its text from its own model; its entry has no `time`, so `ends` stays 0 for
    // it.
    const text = isTopDuel ? TopDuelModel.ins.showDftTimeTxt() : left
    this.setShown('nodeTime', text !== '')
    this.updateLabel('lbTime', text)
  }

  private onTap(): void {
    const { id } = this.data
    // An entry with id 0 opens nothing, and the local arena stays shut while `checkDuringCross`
    // reports true.
    if (id && !(id === UIID.ArenaWin && GameUtils.checkDuringCross(true))) {
      zq.module.open(id)
    }
  }
}

register('ArenaMainItem', ArenaMainItem)
