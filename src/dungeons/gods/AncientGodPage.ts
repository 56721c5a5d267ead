/*
 * Builds the tabs for the gods that are open now and loads a tab's panel when it is first shown.
 * Both a touch in the list and `select` end in `show`, which hides the old panel and then enables
 * the cached one or loads a new one. `views` and `shown` are keyed by prefab path, so two tabs
 * must not share a prefab. Tab objects are built anew on each read of `tabs`; compare them by
 * prefab and not by identity.
 */
import { YunUtils } from '../../app/events/YunUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID, type ViewClass } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { loadView } from '../../events/hosts/hosted'
import { type BaseViewComp, BaseWinComp, type Offset, XList, XListItem } from '../../ui'
import { coloured } from '../../ui/display/richText'
import { offersPrivileges, openPrivileges } from '../climb/privileges'
import { AncientGodModel } from './AncientGodModel'
import { AncientGodVal, AncientGodYJVal } from './AncientGodVal'
import { AncientGodYJModel } from './AncientGodYJModel'
import { AncientGodPanel, AncientGodYJPanel } from './panels'

const ORDER_TAB = 31
const ORDER_RED = 70200407
/** ids from here on belong to events */
const EVENTS = 100_000
const SELECT_AFTER = 0.1
const WHITE = 'ffffff'

interface GodTab {
  /** name of the tab's opening rule, or id of the event */
  readonly uiid: number | string
  readonly prefab: string
  readonly view: (() => Promise<ViewClass>) | undefined
  readonly icon: string
  /**
   * Asked again for each reading of the countdown; undefined counts as 0 there.
   */
  readonly left: () => number | undefined
  readonly red: number
  readonly offset: Offset
  /** position of the time, from the middle of the tab */
  readonly timeX: number
  readonly timeY: number
  readonly needsGuild?: boolean
}

const localTab = (): GodTab => ({
  uiid: UIID.AncientGodPage,
  prefab: '/gui/ancientgod/AncientGodPanel',
  view: async () => AncientGodPanel,
  icon: 'btn_zhenmo',
  left: () => AncientGodModel.ins.getLastTime(),
  red: AncientGodVal.Red.first,
  offset: [0, 0],
  timeX: 20,
  timeY: -21,
})
/**
 * The `#1` suffix makes this a rule of its own beside the local god's. It also keeps `uiid` from
 * being a number, which `show` relies on.
 */
const seasonTab = (): GodTab => ({
  uiid: `${UIID.AncientGodPage}#1`,
  prefab: '/gui/ancientgod/AncientGodYJPanel',
  view: async () => AncientGodYJPanel,
  icon: 'btn_yijie',
  left: () => AncientGodYJModel.ins.getLastTime(),
  red: AncientGodYJVal.Red.free,
  offset: [0, 0],
  timeX: 0,
  timeY: -30,
  needsGuild: true,
})
/** The tab for an event with a boss of its own. */
function eventTab(): GodTab[] {
  // Without a running event of this kind there is no id, and the empty array adds nothing to the
  // tabs.
  const { actId } = AncientGodModel.ins.getHolyBeastViewInfo() ?? {}
  if (!actId) {
    return []
  }
  const left = () => models.YunModel.getActLeftTime(actId)
  const red = YunUtils.getRedId(actId)
  const view = YunUtils.getCls(actId)
  return [
    {
      uiid: actId,
      prefab: YunUtils.getPrefab(actId),
      view,
      icon: 'btn_shengshou',
      left,
      red,
      offset: [50, 0],
      timeX: -20,
      timeY: -21,
    },
  ]
}

/** False for a player without a guild if the tab needs one; a toast then tells so. */
function mayShow({ needsGuild }: GodTab): boolean {
  // Reads the guild at the moment of the call, so the answer changes as soon as the player joins
  // or leaves one.
  const isOpen = !needsGuild || !!models.GuildModel.guild_id
  if (!isOpen) {
    zq.module.toast('guild.zongmentiaozhantishi', true)
  }
  return isOpen
}

/** The page of the ancient gods: the server's god, the season's god, and bosses of events. */
export class AncientGodPage extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  /**
   * No entry: not loaded. Null: loading. Otherwise the loaded panel, which stays cached while
   * hidden.
   */
  private readonly views = new Map<string, BaseViewComp | null>()
  private shown = ''

  private get tabs(): GodTab[] {
    // The opening rule filters only the two gods; an event tab comes last and depends on its event
    // alone.
    const gods = [localTab(), seasonTab()].filter(({ uiid }) => GameUtils.checkOpenLimit(uiid, false))
    return [...gods, ...eventTab()]
  }

  override initEvents(): void {
    // Sent by the events window when the player closes it, so that the whole page goes with it.
    this.addEvent('CloseAncientGodWin', () => this.close())
    this.addEvent('GuildMemberUpdate', this.checkShown)
    this.setOnClickButton('btnOrder', () => openPrivileges(ORDER_TAB))
    this.bindRed(ORDER_RED, undefined, 'btnOrder')
  }

  override initView(): void {
    // One copy serves the list, the counts and the index, since each read of `tabs` could give a
    // different set.
    const { tabs } = this
    this.updateXList('tabList', tabs).setSelectHandler((_: unknown, __: number, tab?: GodTab) => tab && this.show(tab))
    this.setShown('tabList', tabs.length > 1)
    this.setShown('tips_bb', tabs.length <= 1)
    this.setShown('btnOrder', false)
    // Keeps a wanted index inside the list: 5 with two tabs becomes 1. With no tabs it is -1, and
    // `select` then finds no tab to show.
    const first = Math.min(this._vdata?.tabIdx ?? 0, tabs.length - 1)
    this.scheduleOnce(() => this.select(first), SELECT_AFTER)
  }

  private select(wanted: number): void {
    const { tabs } = this
    // A missing tab, or one that the player may not enter, falls back to the first.
    const at = tabs[wanted] && mayShow(tabs[wanted]) ? wanted : 0
    const tab = tabs[at]
    this.get('tabList', XList, { selectedId: at })
    // a hidden list selects nothing, so the tab is shown here
    if (tab) {
      this.show(tab)
    }
  }

  /** Returns to the first god when the player has lost the guild that the shown tab needs. */
  private checkShown(): void {
    // Searches the current tabs, so a tab that has closed meanwhile is not found and nothing
    // happens.
    const shown = this.tabs.find(({ prefab }) => prefab === this.shown)
    if (shown?.needsGuild && !models.GuildModel.guild_id) {
      this.select(0)
    }
  }

  private async show(tab: GodTab): Promise<void> {
    const { prefab, view, uiid } = tab
    // Makes repeated calls harmless, such as one from the list's handler followed by the direct
    // one in `select`.
    if (this.shown === prefab) {
      return
    }
    this.switchPage(this.shown, false)
    // Must be set before the load is awaited, because the end of the load compares against it.
    this.shown = prefab
    // The season tab's id with `#1` converts to NaN, so the comparison fails and the button is
    // hidden there, as it is for event ids from 100000 on.
    this.setShown('btnOrder', Number(uiid) < EVENTS && offersPrivileges(ORDER_TAB))
    // Also true while the panel is still loading. `switchPage` then does nothing, and the pending
    // load shows the panel when it finishes.
    if (this.views.has(prefab)) {
      this.switchPage(prefab, true)
      return
    }
    // Marks the load as begun, so that leaving the tab and coming back does not start a second
    // one.
    this.views.set(prefab, null)
    const loaded = await loadView(this, { prefab: prefab.replace(/^\//, ''), load: view, actId: Number(uiid) || 0 })
    if (loaded) {
      loaded.node.name = prefab
      this.views.set(prefab, loaded)
      // The player may have changed tabs during the load; the panel then stays hidden until its
      // tab is chosen again.
      this.switchPage(prefab, this.shown === prefab)
    } else {
      // Removing the mark lets a later return to this tab try the load again.
      this.views.delete(prefab)
    }
  }

  private switchPage(prefab: string, isShown: boolean): void {
    const view = this.views.get(prefab)
    if (view) {
      view.node.active = isShown
    }
  }
}

/** A tab with a god's picture, and the time left. */
export class AncientGodTabItem extends XListItem<GodTab> {
  override clickOpen(): boolean {
    return mayShow(this.data)
  }

  override dataChanged(): void {
    const { red, offset, timeX, timeY } = this.data
    this.bindRed(red, offset)
    this.get('richTime')?.setPosition(timeX, timeY)
    this.showTime()
    this.selectChange()
  }

  override selectChange(): void {
    // Guards against a call before the item has its data; `dataChanged` calls this again once they
    // are there.
    if (this.data) {
      // The suffix is 1 for the selected tab and 2 for others: `btn_zhenmo1` or `btn_zhenmo2`.
      this.updateImg('imgIcon', `ancientgod1_zh#${this.data.icon}${this.selected ? 1 : 2}`)
    }
  }

  private showTime(): void {
    // The tab is read inside the callback, so an item that is given other data counts down for its
    // new tab.
    this.tellTimeLeft('richTime', () => this.data?.left() ?? 0, {
      words: () => `{0}${this.localized('common.houxiaoshi')}`,
      over: () => String(coloured(this.localized('copy.wrong_time'), WHITE)),
      colours: [WHITE, '8aff92'],
    })
  }
}

register('AncientGodTabItem', AncientGodTabItem)
