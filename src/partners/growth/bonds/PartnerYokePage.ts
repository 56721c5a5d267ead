/*
 * Shows the yokes of partners or of skins in two tabs and sends the requests that raise one yoke
 * or all of them. A tab click sets `type` and clears `listed`, which makes drawYokes build and
 * sort the whole list; later draws with the same sheet only replace views that differ, so cells
 * don't jump about. Both ways refresh redIndex, which lateUpdate reads to tell whether a yoke that
 * can rise lies below the visible part. Raising sends a request and changes no view itself; new
 * levels show up when drawYokes reads the model again.
 */
import { Ask } from '../../../../proto'
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import {
  BaseItem,
  BaseWinComp,
  BtnColorType,
  type ComHolderItem,
  ComScrollAdapter,
  rich,
  TabBarCom,
  WrapMode,
  XButton,
  XListItem,
} from '../../../ui'
import { CardEnum, type YokeSheet } from '../../CardEnum'
import { CardRed } from '../../CardRed'
import { CardVO } from '../../CardVO'
import { isBelowView } from '../../widgets/belowView'
import { allYokes, canRise, lastRising, ownedMember, type YokeMember, type YokeView, yokeView } from './yokes'

const { FETTER } = CardEnum
/**
 * Tab order: onClickTab uses the tab's index here, and the tab titles and red dots in initView
 * follow the same order.
 */
const SHEETS: readonly YokeSheet[] = [FETTER.Card, FETTER.Skin]
const ALL_RED = 700210
const Request = { card: Ask.raiseYoke, skin: Ask.raiseSkinYoke, all: Ask.raiseYokes } as const
const ON_PAPER = '6f5948'
const NONE = -1

/** Groups of partners, or of skins, whose stars add up for the whole line-up. */
export class PartnerYokePage extends BaseWinComp<undefined> {
  /**
   * The chosen tab; it also decides which request onRaise sends.
   */
  private type: YokeSheet = FETTER.Card
  /** the sheet whose yokes are listed */
  private listed: YokeSheet | null = null
  /** place of the last one that can rise */
  private redIndex = NONE

  override initEvents(): void {
    this.setOnClickButton('btnOneKeyUp', this.onOneKey)
    this.bindRed(ALL_RED, undefined, 'btnOneKeyUp')
    this.list
      ?.setElementIniter(this, () => ({ wrapBeforeMode: WrapMode.Wrap, wrapAfterMode: WrapMode.Wrap }))
      .setHolderHandlers({ init: Handler.create(this, this.onCellInit), render: Handler.create(this, this.drawCell) })
  }

  override initView(): void {
    this.keepDrawn(this.drawOneKey)
    const reds = SHEETS.map((sheet) => CardRed.yokes[sheet])
    const tabs = this.get('tabPages', TabBarCom)?.setTabData(
      (['cards.yokeCards', 'cards.yokeSkins'] as const).map((key, at) => ({
        text: this.localized(key),
        rdId: reds[at],
      })),
    )
    tabs?.setClick(({ index }: { readonly index: number }) => this.onClickTab(index))
    // Only a lit second tab needs a switch: 0 means the first tab is lit, -1 that none is, and
    // both leave the tab bar as it is.
    const lit = reds.findIndex((red) => zq.rd.checkRedTimes(red) > 0)
    if (lit > 0) {
      tabs?.tab.setClickIndex(lit)
    }
  }

  private get list(): ComScrollAdapter<YokeView> | null {
    return this.get('listView', ComScrollAdapter) as ComScrollAdapter<YokeView> | null
  }

  private onClickTab(index: number): void {
    this.type = SHEETS[index] ?? FETTER.Card
    // Clearing this forces a full rebuild with a fresh sort, even if the same tab is clicked
    // again.
    this.listed = null
    this.keepDrawn(this.drawYokes)
  }

  /** Yokes that have risen keep their places. */
  private drawYokes(): void {
    const { list, type } = this
    if (this.listed !== type) {
      this.listed = type
      const yokes = allYokes(type)
      // redIndex is a place in the list, so it must be worked out from the same array, in the same
      // order, that the list receives.
      this.offer(yokes)
      list?.replaceAll(yokes)
      list?.scrollToHeader()
      return
    }
    const shown = [...(list?.sources ?? [])]
    // Mapping the shown views one by one keeps their number and order, so index `at` means the
    // same yoke in `fresh`, in `shown` and in the list.
    const fresh = shown.map((yoke) => this.freshView(type, yoke))
    this.offer(fresh)
    for (const [at, yoke] of fresh.entries()) {
      // Unchanged cells are left alone, which spares them a redraw through all stages.
      if (isOther(yoke, shown[at])) {
        list?.replaceItemAt(at, yoke)
      }
    }
  }

  private offer(yokes: readonly YokeView[]): void {
    this.redIndex = lastRising(yokes)
  }

  /** The button raises the yokes of both tabs. */
  private drawOneKey(): void {
    this.get('btnOneKeyUp', XButton)?.setGrayScale(zq.rd.checkRedTimes(ALL_RED) === 0)
  }

  // ---------------------------------------------------------------- cells, which draw in three stages

  private onCellInit(cell: ComHolderItem<YokeView>): void {
    cell.setOnClickButton('btnUp', () => this.onRaise(cell))
  }

  private drawCell(cell: ComHolderItem<YokeView>, stage: number): void {
    const yoke = cell.data
    if (stage === 0) {
      if (!cell.isWhole) {
        // Blank lines hold the room that the description will take until the last stage writes it:
        // three texts give two line breaks, thus three lines.
        cell.updateRichText('labDesc', '\n'.repeat(yoke.texts.length - 1))
      }
    } else if (stage === 1) {
      const { cfg, relations, diff } = yoke
      const isReady = canRise(yoke)
      cell.updateLabel('labName', cfg.name ?? '')
      cell.updateXList('listMembers', relations)
      // The button and the "max" image exclude each other: while the next level gives more the
      // button shows, otherwise the image.
      cell.setShown('btnUp', diff)
      cell.setShown('imgMax', !diff)
      cell
        .get('btnUp', XButton)
        ?.setBtnLabel(this.localized('hatch.upgrade'))
        .setDefaultBgByType(isReady ? BtnColorType.Big_Yellow : BtnColorType.Big_Yellow_Grey)
      cell.showGrowth(isReady, undefined, 'btnUp')
    } else {
      cell.updateRichText('labStars', [{ text: rich(yoke.starText), textColor: ON_PAPER }])
      cell.updateRichText('labDesc', [{ text: rich(yoke.texts.join('\n')), textColor: ON_PAPER }])
    }
  }

  // ---------------------------------------------------------------- raising

  private onRaise({ data: yoke }: ComHolderItem<YokeView>): void {
    // The checks run from the broadest obstacle to the narrowest, so a player who lacks members
    // hears of that before any lack of stars. A request goes out only when all three pass, the
    // same conditions as canRise.
    const { cfg, isRelative, diff, stars, star_num } = yoke
    if (!isRelative) {
      zq.module.toast('cards.fetter_lack', true)
    } else if (!diff) {
      zq.module.toast('cards.fetter_max', true)
    } else if (stars < star_num) {
      zq.module.toast(Tip.fewStars)
    } else {
      this.reqModuleAction(this.type === FETTER.Card ? Request.card : Request.skin, { fetter_id: cfg.id })
    }
  }

  private onOneKey(): void {
    // The same red count that greys the button decides here between the confirmation and a toast.
    if (zq.rd.checkRedTimes(ALL_RED) > 0) {
      const func = () => this.reqModuleAction(Request.all, { msg: 1 })
      GameUtils.openAlertWin({ content: GameUtils.localized('cards.fetter_oneKey_prompt1'), sureObj: { func } })
    } else {
      zq.module.toast('cards.fetter_oneKey_prompt2', true)
    }
  }

  private freshView(sheet: YokeSheet, yoke: YokeView): YokeView {
    const levels = zq.cfg.get('Partner').get(sheet).get(yoke.cfg.id)
    // If the config row is gone or its table is empty, the old view stays, so the list keeps its
    // length.
    return (levels && yokeView(sheet, levels)) ?? yoke
  }

  // ---------------------------------------------------------------- more that can rise lies below

  override lateUpdate(): void {
    // Checked at each update because scrolling changes the answer without any redraw; the test for
    // NONE comes first, as -1 is no place in the list.
    this.setShown('nodeRed', this.redIndex !== NONE && isBelowView(this.list, this.redIndex))
  }
}

/**
 * Config rows are compared by identity. With no shown view the first test is already true, since
 * cCfg is a row or null but never undefined, so `shown.stars` is not read.
 */
const isOther = (yoke: YokeView, shown: YokeView | undefined): boolean =>
  yoke.cCfg !== shown?.cCfg || yoke.stars !== shown.stars || yoke.isRelative !== shown.isRelative

/** A partner or skin that belongs to a yoke; locked until the player has it. */
export class PartnerYokeMember extends XListItem<YokeMember> {
  override dataChanged(): void {
    const { data: member } = this
    const isOwned = ownedMember(member) !== null
    // A CardVO member is already a clone made by cardMember, while a skin may be the player's own
    // object from ownedSkin, so it is copied before the grey look is carried onto it.
    const shown = member instanceof CardVO ? member : member.clone()
    this.get('BaseItem', BaseItem, { data: shown.carry({ grayscale: !isOwned }) })
    this.updateLabel('labName', member.name)
    this.setShown('imgLock', !isOwned)
  }
}

register('PartnerYokeMember', PartnerYokeMember)
