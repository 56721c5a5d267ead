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
const SHEETS: readonly YokeSheet[] = [FETTER.Card, FETTER.Skin]
const ALL_RED = 700210
const Request = { card: Ask.raiseYoke, skin: Ask.raiseSkinYoke, all: Ask.raiseYokes } as const
const ON_PAPER = '6f5948'
const NONE = -1

/** Groups of partners, or of skins, whose stars add up for the whole line-up. */
export class PartnerYokePage extends BaseWinComp<undefined> {
  private type: YokeSheet = FETTER.Card
  /** place of the yoke that is rising */
  private currentIndex = NONE
  /** place of the last one that can rise */
  private redIndex = NONE

  override initEvents(): void {
    this.setOnClickButton('btnOneKeyUp', this.onOneKey)
    this.bindRed(ALL_RED, undefined, 'btnOneKeyUp')
    for (const request of Object.values(Request)) {
      this.onResActionSuc(request, () => this.onResYokeUpdate(request))
    }
    this.list
      ?.setElementIniter(this, () => ({ wrapBeforeMode: WrapMode.Wrap, wrapAfterMode: WrapMode.Wrap }))
      .setHolderHandlers({ init: Handler.create(this, this.onCellInit), render: Handler.create(this, this.drawCell) })
  }

  override initView(): void {
    const reds = SHEETS.map((sheet) => CardRed.yokes[sheet])
    const tabs = this.get('tabPages', TabBarCom)?.setTabData(
      (['cards.yokeCards', 'cards.yokeSkins'] as const).map((key, at) => ({
        text: this.localized(key),
        rdId: reds[at],
      })),
    )
    tabs?.setClick(({ index }: { readonly index: number }) => this.onClickTab(index))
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
    this.currentIndex = NONE
    const yokes = allYokes(this.type)
    this.offer(yokes)
    this.list?.replaceAll(yokes)
    this.list?.scrollToHeader()
  }

  private offer(yokes: readonly YokeView[]): void {
    this.redIndex = lastRising(yokes)
    this.get('btnOneKeyUp', XButton)?.setGrayScale(this.redIndex === NONE)
  }

  // ---------------------------------------------------------------- cells, which draw in three stages

  private onCellInit(cell: ComHolderItem<YokeView>): void {
    cell.setOnClickButton('btnUp', () => this.onRaise(cell))
  }

  private drawCell(cell: ComHolderItem<YokeView>, stage: number): void {
    const yoke = cell.data
    if (stage === 0) {
      cell.updateRichText('labDesc', '\n'.repeat(yoke.texts.length - 1))
    } else if (stage === 1) {
      const { cfg, relations, diff } = yoke
      const isReady = canRise(yoke)
      cell.updateLabel('labName', cfg.name ?? '')
      cell.updateXList('listMembers', relations)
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

  private onRaise({ data: yoke, index }: ComHolderItem<YokeView>): void {
    const { cfg, isRelative, diff, stars, star_num } = yoke
    if (!isRelative) {
      zq.module.toast('cards.fetter_lack', true)
    } else if (!diff) {
      zq.module.toast('cards.fetter_max', true)
    } else if (stars < star_num) {
      zq.module.toast(Tip.fewStars)
    } else {
      this.currentIndex = index
      this.reqModuleAction(this.type === FETTER.Card ? Request.card : Request.skin, { fetter_id: cfg.id })
    }
  }

  private onOneKey(): void {
    if (zq.rd.checkRedTimes(ALL_RED) > 0) {
      const func = () => this.reqModuleAction(Request.all, { msg: 1 })
      GameUtils.openAlertWin({ content: GameUtils.localized('cards.fetter_oneKey_prompt1'), sureObj: { func } })
    } else {
      zq.module.toast('cards.fetter_oneKey_prompt2', true)
    }
  }

  private onResYokeUpdate(request: number): void {
    const { list, type } = this
    const place = Math.max(0, this.currentIndex)
    this.currentIndex = NONE
    const fresh = (list?.sources ?? []).map((yoke) => this.freshView(type, yoke))
    this.offer(fresh)
    const changed = request === Request.all ? fresh.keys() : [place]
    for (const at of changed) {
      const yoke = fresh[at]
      if (yoke) {
        list?.replaceItemAt(at, yoke)
      }
    }
  }

  private freshView(sheet: YokeSheet, yoke: YokeView): YokeView {
    const levels = zq.cfg.get('Partner').get(sheet).get(yoke.cfg.id)
    return (levels && yokeView(sheet, levels)) ?? yoke
  }

  // ---------------------------------------------------------------- more that can rise lies below

  override lateUpdate(): void {
    this.setShown('nodeRed', this.redIndex !== NONE && isBelowView(this.list, this.redIndex))
  }
}

/** A partner or skin that belongs to a yoke; locked until the player has it. */
export class PartnerYokeMember extends XListItem<YokeMember> {
  override dataChanged(): void {
    const { data: member } = this
    const isOwned = ownedMember(member) !== null
    const shown = member instanceof CardVO ? member : member.clone()
    this.get('BaseItem', BaseItem, { data: shown.carry({ grayscale: !isOwned }) })
    this.updateLabel('labName', member.name)
    this.setShown('imgLock', !isOwned)
  }
}

register('PartnerYokeMember', PartnerYokeMember)
