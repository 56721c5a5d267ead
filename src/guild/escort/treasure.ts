/*
 * Runs the treasure house in two forms, as a single chest and as a field of cards, and lists what
 * a kind of box may contain. Opening either form requests the house, and each `HOUSE` message
 * redraws it through `drawHouse`, so the numbers come from the server and are not counted down
 * here. Opening a box passes through the shared `open`, which checks for a key and lets a card
 * turn before the request goes out. The list items reach the layouts through the names registered
 * at the end.
 */
import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { getCfgByCode } from '../../app/cfg/codes'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { storage } from '../../framework'
import { BaseWinComp, ComBuyButton, playFirst, XList, XListItem, XToggle } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { GuildTransNewModel } from './GuildTransNewModel'
import { sum } from './rules'

type House = Message<'Res_Treasure'>
type Find = Message<'Treasure_Log'>

const HOUSE = Tell.treasury
const FLIP = 51002013
const FLIP_SIZE = 0.9
/**
 * The event in the animation at which a card counts as turned; `flip` ignores other events.
 */
const TURNED = 'cx'
const SCROLL = 0.5
/** the kind of boxes that never runs out: its number is not shown */
const PLENTY = 1
const SKIPS = 1
const KINDS = [1, 2, 3, 4] as const

const config = () => GuildTransNewModel.ins.config
/**
 * Matches what the toggle stores: `Number(true)` is 1, and any other value lets the cards turn.
 */
const skipsCards = (): boolean => storage.getNumber(StorageKey.GuildTreasure) === SKIPS
/**
 * Compares with the price of a single box, also when all boxes are to be opened.
 */
const hasKey = (): boolean => GameUtils.isEnoughItem([config().treasury_cost], true)
/**
 * The row may be absent, so callers fall back to an empty object.
 */
const dropOf = (id: number) => zq.cfg.get('Prop').get('Drop').get(id)

function calmBadge(): void {
  GuildTransNewModel.ins.treasureRed = false
}

/** Base of both windows of the treasure house, with its keys. */
abstract class TreasureWin extends BaseWinComp<undefined> {
  /**
   * A subclass that overrides this must call it too, or it never draws a house.
   */
  override initEvents(): void {
    this.onProxyMsg(HOUSE, (_, house) => this.drawHouse(house))
  }

  /**
   * Subclasses call this first: it sends the request whose answer `drawHouse` needs, and takes the
   * badge away as soon as the window opens.
   */
  override initView(): void {
    zq.proxy.guild.reqTreasureInfo()
    calmBadge()
    this.keepDrawn(this.drawCost)
  }

  protected abstract drawHouse(house: House): void

  /**
   * Only the item's code is taken from the price; the label shows how many keys the player owns,
   * not what a box costs.
   */
  protected drawCost(): void {
    const [code] = config().treasury_cost
    this.updateImg('imgCost', CfgUtils.getIconByCode(code))
    this.updateLabel('labCost', models.BagModel.getItemCount(code))
  }

  /** Opens one box at a time, if the player has a key; `play` runs the animation first. */
  protected open(idx: number, quick: number, play?: (over: () => void) => void): void {
    // Kept as a function so that nothing is sent before the key is checked and, with `play`,
    // before the animation has ended.
    const ask = () => zq.proxy.guild.reqTreasureOpen(idx, quick)
    if (hasKey()) {
      this.oneAtATime(() => (play ? playFirst(this, { play, ask }) : ask()))
    }
  }
}

// ---------------------------------------------------------------- the house as one chest

export class GuildTreasureWin2 extends TreasureWin {
  /**
   * All kinds together. It is 0 until the first answer, so a tap before that gets the toast and no
   * request.
   */
  private boxes = 0
  private finds: readonly Find[] = []

  override initEvents(): void {
    super.initEvents()
    // The log arrives by an event of its own, apart from the house.
    this.addEvent('GuildTreasureLog', (_, { act, list }) => this.addFinds(act, list))
    this.setOnClickButton('btnOne', () => this.openSome(0))
    this.setOnClickButton('btnAll', () => this.openSome(1))
  }

  override initView(): void {
    super.initView()
    this.get('btnOne', ComBuyButton)?.setActionText(this.localized('guild.openOnce'))
    this.get('btnAll', ComBuyButton)?.setActionText(this.localized('guild.openEvery'))
    this.drawPool()
  }

  /** Shows the best possible contents. */
  private drawPool(): void {
    const { treasury_use_id } = config()
    const { drop_list_c = [], drop_num = [] } = dropOf(treasury_use_id.at(-1) ?? 0) ?? {}
    // Kinds count from 1, so the length of the list is also its last kind: with four entries this
    // is kind 4, whose contents were taken from the last entry above.
    const box = GuildTransNewModel.ins.getBoxCfg({ type: treasury_use_id.length, level: 1 })
    this.updateLabel('labPool', this.localized('guild.poolOf', [box?.add_box_name]))
    this.updateXList(
      'listAward',
      GameUtils.createProps(drop_list_c.map((code, at) => [code, drop_num[at] ?? 1] as const)),
    )
  }

  /**
   * Adds the price to the button for one box; the button for all boxes gets no price here.
   */
  protected override drawCost(): void {
    super.drawCost()
    this.get('btnOne', ComBuyButton)?.setCost([config().treasury_cost])
  }

  protected drawHouse({ data }: House): void {
    const { treasury_limit } = config()
    // The kinds are added up because the window shows one chest: 3, 2, 1 and 0 boxes with limits
    // of 5 each are shown as 6/20.
    this.boxes = sum(data)
    this.updateRichText('labCount', [
      { text: this.localized('guild.boxes'), textColor: COLOUR.ink },
      { text: this.boxes, textColor: this.boxes > 0 ? COLOUR.good : COLOUR.bad },
      { text: `/${sum(treasury_limit)}`, textColor: COLOUR.ink },
    ])
    this.updateImg('imgBox', `guild_bg#${this.boxes > 0 ? 'img_guan' : 'img_kai'}`)
  }

  private addFinds(act: number, list: readonly Find[]): void {
    // An `act` of 0 brings a whole log that replaces the old one; other values bring entries to
    // append. A new array is made each time, so the received list is not changed.
    this.finds = act === 0 ? list : [...this.finds, ...list]
    this.updateXList('listLog', this.finds)
    const last = this.finds.length - 1
    // A whole log jumps straight to its last entry, while additions scroll there over `SCROLL`.
    this.get('listLog', XList)?.scrollTo(last, act === 0 ? 0 : SCROLL)
  }

  private openSome(quick: number): void {
    // Checked before the key, so a player with neither boxes nor keys is told about the boxes.
    if (this.boxes === 0) {
      zq.module.toast('guild.boxBzu', true)
    } else {
      // The place is 0 because there is just one chest; `quick` tells one box (0) from all (1).
      this.open(0, quick)
    }
  }
}

/** An entry of the log: a player and the item found. */
export class GuildTreasureLogItem extends XListItem<Find> {
  override dataChanged(): void {
    // The parameters are known by position alone: player, item code, count. They are strings, so
    // the code is turned into a number for the lookup.
    const [name, code = '', count = ''] = this.data.params
    const thing = getCfgByCode(Number(code))?.name ?? ''
    this.updateRichText('labContent', [
      { text: this.localized('guild.boxLuck', [name]), textColor: COLOUR.ink },
      { text: `${thing} x ${count}`, textColor: CfgUtils.getQualityColorByCode(code) },
      { text: this.localized('guild.boxPrize'), textColor: COLOUR.ink },
    ])
  }
}

// ---------------------------------------------------------------- as cards

interface Card {
  /**
   * 0 while the card is still face down, otherwise the kind of box found under it.
   */
  readonly kind: number
  /** Turns the card; the box is requested when the animation is over. */
  open(flip: (over: () => void) => void): void
}

export class GuildTreasureWin extends TreasureWin {
  /** number of cards in the first answer */
  private cards = 0
  /**
   * The end on the server's clock, kept in a field so that the countdown follows a newer answer.
   */
  private until = 0

  override initEvents(): void {
    super.initEvents()
    const [code] = config().treasury_cost
    this.setOnClickButton('btnCost', () => zq.display.openTips(GameUtils.createOneProp([code, 0])))
    this.setOnClickButton('btnItem', () => zq.module.open(UIID.ItemGetWayWin, GameUtils.createOneProp([code, 0])))
    // Passes no animation, so opening everything does not wait for a card.
    this.setOnClickButton('btnOneKey', () => this.open(0, 1))
  }

  override initView(): void {
    super.initView()
    const keep = ({ isChecked }: { isChecked: boolean }) => storage.set(StorageKey.GuildTreasure, Number(isChecked))
    this.get('btnSkip', XToggle, { isChecked: skipsCards() })?.setOnClickToggle(keep)
  }

  protected drawHouse({ view, data, end_time }: House): void {
    // Fixed by the first answer that isn't empty, so that the field keeps its size. If that had 12
    // places and a later one has 3, 12 cards are still drawn, the last 9 face down.
    this.cards ||= view.length
    const cards = Array.from(
      { length: this.cards },
      (_, at): Card => ({
        kind: view[at] ?? 0,
        // The setting is read at the tap, so the toggle takes effect without redrawing the cards.
        // The card's index is the place sent to the server.
        open: (flip) => this.open(at, 0, skipsCards() ? undefined : flip),
      }),
    )
    this.updateXList('listCard', cards)
    const { treasury_use_id } = config()
    // Kinds count from 1 but the lists from 0, so kind 3 reads entry 2. A missing entry counts as
    // no boxes.
    this.updateXList(
      'listBox',
      KINDS.map((type): TreasureBox => ({ type, count: data[type - 1] ?? 0, propId: treasury_use_id[type - 1] ?? 0 })),
    )
    // `end_time` is a span, not a moment: 300 received at 1000 gives 1300, and at 1100 the
    // countdown shows 200.
    this.until = zq.timer.getServerTime() + end_time
    const left = () => this.until - zq.timer.getServerTime()
    this.tellTimeLeft('labTime', left, {
      words: 'guild.time2',
      spell: DateUtils.getFormatBySecond3,
      over: '',
      // the server lays out new cards
      ended: () => this.oneAtATime(() => zq.proxy.guild.reqTreasureInfo()),
    })
  }
}

interface TreasureBox {
  readonly count: number
  readonly type: number
  readonly propId: number
}

/** One kind of boxes, with their number. */
export class GuildTreasureBox extends XListItem<TreasureBox> {
  override initEvents(): void {
    this.setOnClickButton('btnBox', () => zq.module.open(UIID.GuildTreasureBoxTipWin, { propId: this.data.propId }))
  }

  override dataChanged(): void {
    const { type, count } = this.data
    this.updateImg('btnBox.xbg', `guild_treasure#box_${type}`)
    this.updateLabel('labCount', type === PLENTY ? this.localized('guild.plenty') : count)
  }
}

/** A card that hides a box. */
export class GuildTreasureLat extends XListItem<Card> {
  /**
   * True from the start of the animation until its event, or until the kind of the card is known.
   */
  private isTurning = false

  override initEvents(): void {
    this.setOnClickButton('btnCard', this.turn)
  }

  /**
   * Runs for each new house, even in the middle of a turn. A card without a kind keeps its turning
   * state and stays invisible under the animation; once its kind arrives the state is dropped and
   * the card shows at once. The `&&=` can end a turn but never start one.
   */
  override dataChanged(): void {
    const { kind } = this.data
    // more boxes may arrive while a card turns
    this.isTurning &&= kind === 0
    this.get('btnCard', { opacity: this.isTurning ? 0 : 255 })
    this.updateImg('btnCard.xbg', `guild_treasure#card_${kind ? 2 : 1}`)
    this.setShown('imgKind', kind > 0)
    this.updateImg('imgKind', kind ? `guild_treasure#card_box_${kind}` : '')
  }

  private turn(): void {
    const { kind, open } = this.data
    // Cards already open ignore taps. For the others the window decides whether `flip` runs at
    // all, since it holds the key check and the setting.
    if (!kind) {
      open((over) => this.flip(over))
    }
  }

  /**
   * Hides the button while the animation plays in its place. At the event the card returns, still
   * face down because its kind comes only with the server's answer, and `over` then lets the
   * request go. Without that call no box would be requested.
   */
  private flip(over: () => void): void {
    this.isTurning = true
    this.get('btnCard', { opacity: 0 })
    const frameEventCall = Handler.create(this, (_: string, event: string) => {
      if (event === TURNED) {
        this.isTurning = false
        this.get('btnCard', { opacity: 255 })
        over()
      }
    })
    const options = { isAutoPlay: true, loop: false, isAutoRemove: true, scale: FLIP_SIZE, frameEventCall }
    zq.display.addSkeletonNode(FLIP, this.get('flipSke'), options)
  }
}

export class GuildTreasureBoxTipWin extends BaseWinComp<{ readonly propId: number }> {
  override initEvents(): void {
    this.setOnClickButton('btnEnter', this.close)
  }

  override initView(): void {
    const { drop_list_c = [], drop_rate = [] } = dropOf(this._vdata.propId) ?? {}
    // Filters before mapping, since `at` must be the place in the full list for the rates to
    // match. Items with a rate of 0 are left out, but a missing rate is not 0: three codes with
    // the rates 10 and 0 show the first and the third.
    const things = drop_list_c.filter((_, at) => drop_rate[at] !== 0).map((code) => [code, 1] as const)
    this.updateXList('listAward', GameUtils.createProps(things))
  }
}

// These names must equal the `is` values in the layouts.
register('GuildTreasureLogItem', GuildTreasureLogItem)
register('GuildTreasureBox', GuildTreasureBox)
register('GuildTreasureLat', GuildTreasureLat)
