/*
 * Runs the partner page: fills the list, keeps its order up to date, and shows which leads are
 * open. `rebuild` sets the entries and hands `followOrder` and `drawLeads` to `keepDrawn`.
 * `followOrder` also notes the places where something waits, and `lateUpdate` picks from them the
 * one that the hint speaks of. Raising all stars goes from `askForStars` through a prompt to the
 * request, and `celebrate` shows the partners noted in `oneKeyStars` when the answer arrives.
 */
import { Ask } from '../../../proto'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { GameEvent, UIID, type ViewName } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { hasView, openOther } from '../../items/otherViews'
import { BaseWinComp, ComHolderItem, ComScrollAdapter, TouchMode, uiidOf, WrapMode } from '../../ui'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'
import { isBelowView } from '../widgets/belowView'
import { TagKind } from '../widgets/tagEffect'
import { drawBelowHint } from '../widgets/waitingHint'
import { openLineUp } from './openUnit'
import {
  EntryTag,
  lineUpSize,
  type PageEntry,
  pageEntries,
  Waiting,
  type WaitingPlace,
  waitingPlaces,
} from './pageEntries'
import './PartnerPageItem'
import { PartnerPageRoleItem } from './PartnerPageRoleItem'

const ONE_KEY = Ask.starPartners
/** the text of the hint, by its reason */
const HINTS: { readonly [kind: number]: number | undefined } = {
  [Waiting.star]: TagKind.star,
  [Waiting.chips]: TagKind.compose,
}
const SCROLL_SECONDS = 0.3
/**
 * The name under which `PartnerPageRoleItem.drawButton` registers the hero's button. If the two
 * differ, the list isn't held still for that step of the guide.
 */
const GUIDED = 'PartnerPageRoleItem.btnUp'

/**
 * Positions in the `cells` of PartnerPage.prefab.tsx; both orders have to agree.
 */
const Template = { lineUp: 0, header: 1, bag: 2, free: 3, oneKey: 4 } as const
/**
 * Entries that stand side by side. Those with other tags, such as the header, get a row to
 * themselves.
 */
const FLOWING: readonly number[] = [EntryTag.LineUp, EntryTag.Bag]

/**
 * Without a `badge`, no red dot is bound to the button.
 */
interface Lead {
  readonly view: ViewName
  readonly badge?: number
}
/** button -> where it leads */
const LEADS: { readonly [button: string]: Lead } = {
  btnFormat: { view: 'PartnerFormatPage' },
  btnTuJian: { view: 'PartnerTuJianPage', badge: 700203 },
  btnFetter: { view: 'PartnerFetterPage', badge: 700208 },
  btnYoke: { view: 'PartnerYokePage', badge: 700210 },
  btnBeauty: { view: 'GodtonInfoPage', badge: 700207 },
}

/**
 * An entry of the line-up without a unit is a free place and gets the template for that.
 */
function templateOf({ vo, other: { tag } }: PageEntry): number {
  switch (tag) {
    case EntryTag.LineUp:
      return vo ? Template.lineUp : Template.free
    case EntryTag.Header:
      return Template.header
    case EntryTag.OneKey:
      return Template.oneKey
    default:
      return Template.bag
  }
}

/** The line-up, and below it all other partners that the player has or can still get. */
export class PartnerPage extends BaseWinComp {
  /**
   * Indices here count from the first entry after the header, not from the top of the list.
   */
  private waiting: readonly WaitingPlace[] = []
  private shownHint: Waiting = Waiting.none
  /** the entry that the hint speaks of */
  private hinted = 0
  /**
   * Just the first rising card of the line-up gets the guide; the flag isn't taken back while the
   * page lives.
   */
  private isGuideRegistered = false
  /** partners for which a star was requested, until the answer comes */
  private oneKeyStars: CardVO[] = []

  override initEvents(): void {
    this.grid
      ?.setTempletSelector(this, templateOf)
      .setElementIniter(this, ({ other }: PageEntry) => {
        const mode = FLOWING.includes(other.tag) ? WrapMode.Auto : WrapMode.Wrap
        return { wrapBeforeMode: mode, wrapAfterMode: mode }
      })
      .setHolderHandlers({ init: Handler.create(this, this.onCellInit) })
    // `hinted` is read at the tap, so the scroll goes to the entry found by the latest
    // `lateUpdate`.
    this.setOnClickButton('nodeHint', () => this.grid?.scrollToModelIndex(SCROLL_SECONDS, this.hinted, 'center'))
    this.onResActionSuc(ONE_KEY, this.celebrate)
    this.addEvent(GameEvent.PartnerPageScrollView, this.followGuide)
  }

  override initView(): void {
    for (const [button, { view, badge }] of Object.entries(LEADS)) {
      // The button for the line-up has its own way to open; its `view` in `LEADS` serves
      // `drawLeads` alone.
      const open = button === 'btnFormat' ? openLineUp : () => openOther(view)
      this.setOnClickButton(button, open)
      if (badge) {
        this.bindRed(badge, [0, 0], button)
      }
    }
    for (const button of ['btnBeauty', 'btnFormat']) {
      this.registerGuide(`PartnerPage.${button}`, button)
    }
    this.scheduleOnce(this.rebuild)
  }

  override onResume(data?: unknown): void {
    super.onResume(data)
    this.rebuild()
  }

  private get grid(): ComScrollAdapter<PageEntry> | null {
    return this.get('listView', ComScrollAdapter) as ComScrollAdapter<PageEntry> | null
  }

  // ---------------------------------------------------------------- the list

  private rebuild(): void {
    // Comes before `followOrder`, which compares its entries with the ones set here.
    this.grid?.replaceAll(pageEntries())
    this.keepDrawn(this.followOrder)
    this.keepDrawn(this.drawLeads)
  }

  private drawLeads(): void {
    const isOpen = (view: ViewName) => hasView(uiidOf(view)) && GameUtils.checkOpenLimit(uiidOf(view), false)
    // The filter also shows or hides the buttons while it counts them. It has to run through all
    // leads: a `some` would stop at the first open one and leave the others as they were.
    const open = Object.entries(LEADS).filter(([button, { view }]) => this.get(button, isOpen(view))?.active)
    this.setShown('boxLeads', open.length > 0)
  }

  /** Partners that can rise come first, and the row for chips goes when there are none left. */
  private followOrder(): void {
    const entries = pageEntries()
    const shown = this.grid?.sources ?? []
    // Partners are compared by code, so a new level alone doesn't replace entries. Entries without
    // a unit count as equal to each other; when the row for chips goes, the length tells it.
    if (entries.length !== shown.length || entries.some(({ vo }, at) => vo?.code !== shown[at]?.vo?.code)) {
      this.grid?.replaceInPlace(entries)
    }
    // Done even if the order stayed the same, because a star can become due without moving its
    // partner.
    this.waiting = waitingPlaces(entries)
  }

  private onCellInit(cell: ComHolderItem<PageEntry>): void {
    const { vo, other } = cell.data
    if (other.tag === EntryTag.OneKey) {
      // Bound here because the page holds the list of partners that `celebrate` needs.
      cell.setOnClickButton('btnOneKey', () => this.askForStars())
    }
    if (cell instanceof PartnerPageRoleItem && vo && !this.isGuideRegistered && cell.isRising(vo)) {
      this.isGuideRegistered = true
      cell.registerGuide('ComHolderItem.btnArea', cell.get('btnArea'))
    }
  }

  private followGuide(): void {
    if (this.grid) {
      this.grid.touchMode = zq.guide.isEqualCurGuide(GUIDED) ? TouchMode.Disabled : TouchMode.Auto
    }
  }

  // ---------------------------------------------------------------- the hint about partners further down

  override lateUpdate(): void {
    // The line-up and the header come before the others. With a line-up of 6, `first` is 7, and a
    // waiting index of 2 means entry 9 of the list.
    const first = lineUpSize() + 1
    const [place = 0, kind = Waiting.none] = this.waiting.find(([index]) => isBelowView(this.grid, index + first)) ?? []
    this.hinted = place + first
    // Runs every frame, so the hint is drawn anew only when its kind changes. Its target in
    // `hinted` moves on regardless.
    if (kind !== this.shownHint) {
      this.shownHint = kind
      drawBelowHint(this, HINTS[kind] ?? TagKind.none)
    }
  }

  // ---------------------------------------------------------------- stars for all partners

  private askForStars(): void {
    if (CardModel.ins.getAllStarUpCards(true).length === 0) {
      zq.module.toast(Tip.nobodyCanRise)
      return
    }
    const send = () => {
      // Asked again on confirmation, so that the request and the later window speak of the same
      // partners, those who can rise at that moment.
      this.oneKeyStars = CardModel.ins.getAllStarUpCards()
      zq.proxy.partner.reqOneKeyUpStars(this.oneKeyStars)
    }
    GameUtils.openAlertWin({ content: this.localized('cards.one_key_star_prompt'), sureObj: { func: send } })
  }

  private celebrate(): void {
    // `splice(0)` takes the partners out of the list, so a further answer doesn't show them a
    // second time.
    const data = this.oneKeyStars.splice(0).map((card) => card.carry({}))
    zq.module.open(UIID.PartnerGainWin, { data })
  }
}

/** The row with the button that raises the stars of all partners. */
export class PartnerPageOneKeyItem extends ComHolderItem<PageEntry> {
  override dataChanged(): void {
    // The same question as in `askForStars`: a badge means that a tap leads to the prompt and not
    // to the toast.
    this.showGrowth(CardModel.ins.getAllStarUpCards(true).length > 0, [0, 0], 'btnOneKey')
  }
}

register('PartnerPageOneKeyItem', PartnerPageOneKeyItem)
