import { type HomeEntry, QUIET_STAGES } from '../../app/homeEntries'
import { hasCome } from '../../app/items/openLimit'
import { entryRules, models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { BaseViewComp, ListRedCom, openView, uiidOf, XList } from '../../ui'
import { isOpen } from '../explore/openViews'
import { Fold } from './Fold'
import { CELL } from './grid'
import { entriesOf, iconRows, lookOf, Place } from './rows'

const FIRST_EVENT = 100000
/** the recharge tab of the welfare page */
const RECHARGE = 6
const ICON = 108
/**
 * greatest number of icons in the strip, and length of the folded column: the list scrolls to further icons, and the fight
 * stays visible
 */
const MOST_ICONS = 4
const FOLDED_COLUMN = 160
/** visible part of the next icon: it shows that the list goes on */
const PEEK = 16
/** room for the arrow under the column */
const ARROW = 56
/** a new stage may change all lists: they are filled one after the other, so that no frame takes long */
const AFTER_COLUMN = 0.1
/** questionnaires have no row in the tables */
const SURVEYS = 'ResearchWin'

const SURVEY_PICTURE = 'survey'
const withOwnFace = ({ item, data }: HomeEntry): HomeEntry => ({ item, data: { extraIcon: SURVEY_PICTURE, ...data } })

const bySort = (a: HomeEntry, b: HomeEntry): number => a.item.sort - b.item.sort

function isRed({ item, data: { red = 0 } }: HomeEntry): boolean {
  const lit = item.red_dot || red
  return (typeof lit === 'function' ? lit() : zq.rd.checkRedTimes(lit)) > 0
}

/** Offers and events on the home page: a column at its right edge, a strip over the battle. */
export class ExploreActView extends BaseViewComp {
  private column: Fold | null = null
  private strip: Fold | null = null
  private topOffer: HomeEntry | undefined
  private events: HomeEntry[] = []
  /** the looks of the icons when the lists were last filled */
  private looks = { column: '', strip: '' }

  override initEvents(): void {
    this.addEvent('ExploreActChange', this.doDelay(this.askAnew))
    this.addEvent('OpenRightList', () => this.foldColumn(true))
    this.addEvent('OpenMiddleList', () => {
      this.scheduleOnce(() => this.foldStrip(true), 0.5)
    })
    this.setOnClickButton('btnCharge', () => openView('WelfarePage', { tabIdx: RECHARGE }))
    this.setOnClickButton('btnExpand', () => this.foldColumn())
    this.setOnClickButton('btnExpandAct', () => this.foldStrip())
  }

  override initShow(): void {
    if (shared.SdkUtils?.isOnReviewMode()) {
      this.node.active = false
      return
    }
    const [column, strip] = [this.get('listWelfare', XList), this.get('listyyAct', XList)]
    if (column && strip) {
      this.column = new Fold(column, this.get('btnExpand.xbg'), { folded: FOLDED_COLUMN, room: () => this.room })
      this.strip = new Fold(strip, this.get('btnExpandAct.xbg'), { folded: ICON, room: () => ICON * MOST_ICONS })
    }
    this.askAnew()
  }

  /** Draws both lists anew, also for rules whose data announce no changes. */
  private askAnew(): void {
    this.looks = { column: '', strip: '' }
    this.keepDrawn(this.drawColumn)
    this.keepDrawn(this.drawStrip)
  }

  /** The node of the battle, which gets the touches on the strip above it. */
  getContNode(): Node | null {
    return this.get('listyyAct')
  }

  // ---------------------------------------------------------------- the column

  /** Whole icons between the upper edge and the lower part of the page. */
  private get room(): number {
    const free = (this.get('column')?.height ?? 0) - ARROW - (this.get('btnCharge')?.active ? CELL.height : 0)
    return CELL.height * Math.min(MOST_ICONS, Math.max(1, Math.floor((free - PEEK) / CELL.height))) + PEEK
  }

  private drawColumn(): void {
    const offers = iconRows(Place.column)
      .flatMap(entriesOf)
      .filter(({ item }) => hasCome(item))
    const canCharge = isOpen('WelfarePage')
    const look = `${canCharge}${lookOf(offers)}`
    if (look === this.looks.column) {
      return
    }
    this.looks.column = look
    this.topOffer = offers[0]
    this.setShown('btnCharge', canCharge)
    this.setShown('column', offers.length > 0 || canCharge)
    this.updateXList('listWelfare', offers)
    this.setShown('btnExpand', offers.length > 1)
    const badge = this.get('listWelfare', ListRedCom, { imgRed: this.get('imgRedWelfare') })
    if (badge) {
      badge.excFirst = true
      badge.setRedList(offers.map(({ item }) => item.red_dot))
    }
    this.column?.fit()
    this.scheduleOnce(this.settleColumn, 0.3)
  }

  private readonly settleColumn = (): void => {
    this.column?.fit()
    this.tellColumn()
  }

  private tellColumn(): void {
    this.dispatchEvent('ExploreActShow', [this.column?.isOpen ?? true, this.topOffer])
    this.get('listWelfare', ListRedCom)?.onChangeRed()
  }

  private foldColumn(isOpen?: boolean): void {
    this.column?.toggle(isOpen)
    this.tellColumn()
  }

  // ---------------------------------------------------------------- the strip

  private drawStrip(): void {
    const open = uiidOf(SURVEYS)
    const surveys = {
      id: open,
      open,
      name: this.localized('home.survey'),
      icon_pos: Place.strip,
      sort: 999,
      after_stage: QUIET_STAGES,
    }
    const events = [
      ...(SURVEYS in entryRules ? entriesOf(surveys).map(withOwnFace) : []),
      ...iconRows(Place.strip)
        .filter(({ id }) => id < FIRST_EVENT)
        .flatMap(entriesOf),
      ...models.YunModel.getActPortIcons({ iconPos: Place.strip }),
    ]
      .filter(({ item }) => hasCome(item))
      .sort(bySort)
    const look = lookOf(events)
    if (look === this.looks.strip) {
      return
    }
    this.looks.strip = look
    this.events = events
    this.scheduleOnce(this.fillStrip, AFTER_COLUMN)
  }

  private readonly fillStrip = (): void => {
    this.updateXList('listyyAct', this.events)
    this.setShown('btnExpandAct', this.events.length > 1)
    this.scheduleOnce(this.settleStrip, 0.1)
  }

  private readonly settleStrip = (): void => {
    this.strip?.fit()
    this.tellStrip()
  }

  private tellStrip(): void {
    const isOpen = this.strip?.isOpen ?? true
    this.dispatchEvent('ExploreActShowTop', [isOpen, this.events[0]])
    this.setShown('img_xialaAct', !isOpen && this.events.some(isRed))
  }

  private foldStrip(isOpen?: boolean): void {
    this.strip?.toggle(isOpen)
    this.tellStrip()
  }

  override onDispose(): void {
    this.column?.stop()
    this.strip?.stop()
  }
}

register('ExploreActView', ExploreActView)
