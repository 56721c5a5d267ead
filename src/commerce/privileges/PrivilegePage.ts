/*
 * Lists the tabs that the player can use and shows one panel at a time. A choice by link or event
 * goes through select, which sets the selection of the tab list; the list then calls show, which
 * switches the panels. Panels answer through events that change the background or the tag. The
 * bare imports matter, because loading those modules registers the panel classes by name.
 */
import { register } from '../../engine'
import { type BasePanelComp, BaseWinComp, XList, XListItem } from '../../ui'
import './FusangTreeCardView'
import { TRACK_LOOKS } from './looks'
import './PrivilegeCardForeverView'
import './PrivilegeCardView'
import { isTabOpen } from './StageTrackModel'
import './TrackView'
import { TRACK_TABS } from './tabs'
import './WaBaoCardView'

interface Tab {
  readonly tab: number
  readonly icon: string
  readonly red: readonly number[]
  /** picture behind the head of the tab; tracks have it in `TRACK_LOOKS` */
  readonly bg?: string
}

/**
 * The order here is the order on the page, and each tab number must match a node called panel
 * followed by that number.
 */
const TABS: readonly Tab[] = [
  { tab: 11, icon: 'icon_card', red: [70200411], bg: 'privilege_bg#card' },
  { tab: 12, icon: 'icon_forever', red: [70200412, 70200413], bg: 'privilege_bg#forever' },
  { tab: 1, icon: 'icon_tongguan', red: [70200401] },
  { tab: 5, icon: 'icon_fengyao', red: [70200402] },
  { tab: 6, icon: 'icon_huoyue', red: [70200403] },
  { tab: 7, icon: 'icon_doufa', red: [70200404] },
  { tab: 13, icon: 'icon_jintie', red: [70200405] },
  { tab: 30, icon: 'icon_jindi', red: [70200406] },
  { tab: 33, icon: 'icon_tianmo', red: [70200409] },
  { tab: 31, icon: 'icon_zhenmo', red: [70200407] },
  { tab: 32, icon: 'icon_wabao', red: [70200408], bg: 'privilege_bg#wabao' },
  { tab: 39, icon: 'icon_fusang', red: [70200420], bg: 'privilege_bg#fusang' },
]
/** tab in a link -> tab of the page; links to some tracks name the stage */
const LEADS_TO: { readonly [tab: number]: number | undefined } = { 2: 1, 3: 1, 4: 1, 14: 13, 15: 13, 16: 13, 18: 13 }
const BADGE = [2, 2] as const

/** Tells whether the tab is listed: a track until all its awards are claimed or its time is over, a card always. */
function isListed({ tab }: Tab): boolean {
  // A tab without an entry in TRACK_TABS is a card.
  const index = TRACK_TABS[tab]
  return index === undefined || (isTabOpen(tab) && !!TRACK_LOOKS[index]?.model().isOpen())
}

/** Cards with privileges, and awards for progress of all kinds. */
export class PrivilegePage extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  /**
   * Tabs listed when the window opened. Positions in listTab refer to this array and not to TABS,
   * and it is not filtered again while the window is open.
   */
  private tabs: readonly Tab[] = []
  /**
   * Tab number of the visible panel; 0 until the first one is shown.
   */
  private shown = 0

  override initEvents(): void {
    this.addEvent('PrivilegePageChangeTab', (_, tab) => this.select(tab))
    this.addEvent('PrivilegePageChangeBg', (_, picture) => this.updateImg('imgBg', picture))
    this.addEvent('PrivilegePageChangeTag', (_, { res, show }) => {
      this.setShown('imgTag', show)
      if (show) {
        this.updateImg('imgTag', `privilege_tag#${res}`)
      }
    })
  }

  override initView(): void {
    this.tabs = TABS.filter(isListed)
    this.updateXList('listTab', this.tabs)
    // The handler has to be in place before select below, or the first selection would not reach
    // show.
    this.get('listTab', XList, { repeatEventSingle: true })?.setSelectHandler((_: unknown, at: number) => this.show(at))
    this.select(this._vdata?.tabIdx ?? 0)
  }

  private select(wanted: number): void {
    // A link to 3 leads to tab 1, and a number without an entry stands for itself. If the tab is
    // not listed, findIndex gives -1 and Math.max turns it into 0, the first tab.
    const tab = LEADS_TO[wanted] ?? wanted
    const at = Math.max(
      0,
      this.tabs.findIndex((one) => one.tab === tab),
    )
    this.get('listTab', XList, { selectedId: at })
    this.get('listTab', XList)?.scrollTo(at)
  }

  private show(at: number): void {
    const chosen = this.tabs[at]
    // Stops when no tab is listed, and when the same tab is chosen again, so its panel is not
    // loaded twice.
    if (!chosen || chosen.tab === this.shown) {
      return
    }
    this.shown = chosen.tab
    // Hidden before the panel loads, so the tag of the previous tab doesn't linger and the new
    // panel can still switch on its own.
    this.setShown('imgTag', false)
    if (chosen.bg) {
      this.updateImg('imgBg', chosen.bg)
    }
    // Goes through TABS and not the listed tabs, so panels of unlisted tabs are hidden as well.
    for (const { tab } of TABS) {
      this.setShown(`panel${tab}`, tab === chosen.tab)
    }
    // The component is recognised by having loadPanel, so the page needs no knowledge of the class
    // behind each panel.
    const panel = this.get(`panel${chosen.tab}`)?.components.find((one) => 'loadPanel' in one)
    ;(panel as BasePanelComp | undefined)?.loadPanel()
  }
}

export class PrivilegeTab extends XListItem<Tab> {
  override dataChanged(): void {
    this.bindRed([...this.data.red], BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    // The selection can change before the item has data, and there is no icon to choose then.
    // Suffix 1 is the selected picture, 2 the other.
    if (this.data) {
      this.updateImg('imgIcon', `privilege_zh#${this.data.icon}_${this.selected ? 1 : 2}`)
    }
  }
}

register('PrivilegeTab', PrivilegeTab)
