/*
 * Fills the gallery's six tabs with sample data and live controls. Each panel does its set-up in
 * initShow: it finds widgets by the names in the prefab, hands them data and binds the buttons.
 * Cells of an XList then draw themselves in dataChanged, while the mixed list draws through
 * handlers given to its adapter. What must last between taps, such as a scale or a number of
 * stars, is kept in the panel. The loop at the end registers the classes under the names that the
 * prefab uses, so this module must be imported before the window opens.
 */
import { Handler } from '../../app/Handler'
import { JADE, LING_QI, PILL } from '../../app/items/things'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { clamp, EditBox, Label, Node, register, type Sprite } from '../../engine'
import type { ComHolderItem } from '../lists/adapter/ComHolderItem'
import { ComScrollAdapter } from '../lists/adapter/ComScrollAdapter'
import { AdapterEnum, WrapMode } from '../lists/adapter/enums'
import { XList } from '../lists/XList'
import { XListItem } from '../lists/XListItem'
import { BasePanelComp } from '../views/BasePanelComp'
import { ComStars } from '../widgets/ComStars'
import { ComBuyButton } from '../widgets/cost/ComBuyButton'
import { CurrencyPanel } from '../widgets/cost/CurrencyPanel'
import { BaseItem, type ItemVo } from '../widgets/item/BaseItem'
import { ScrollNum } from '../widgets/ScrollNum'
import { SkeletonComponet } from '../widgets/SkeletonComponet'
import { BtnColorType, XButton } from '../widgets/XButton'
import { XToggle } from '../widgets/XToggle'
import { ITEM_STATES, sampleItem } from './sampleItems'

const say = (words: string): void => zq.module.toast(words)

// ---------------------------------------------------------------- buttons

/** a button in one of its styles */
export class GalleryButton extends XListItem<[name: string, style: BtnColorType]> {
  get button(): XButton {
    return this.node.getComponent(XButton) as XButton
  }

  override dataChanged(): void {
    const [name, style] = this.data
    // Underscores become spaces on the button only; the toast below says the name as it is in
    // BtnColorType.
    this.button.setDefaultBgByType(style).setBtnLabel(name.replaceAll('_', ' '), style)
    this.setOnClickButton(this.node, () => say(name))
  }
}

/**
 * The upper limit of the counter and also the step of its outer buttons. From any count between 1
 * and 99, a step of 99 either way reaches or passes the limit, and the clamp does the rest.
 */
const MOST = 99
const QUESTION = { content: '此举将消耗以下灵材，是否继续？', awards: [[JADE, 50]], sureObj: {} } as const
const HELP = { id: 0, name: '规则', dec: '<title>历练</title>\n每日三次，次日零时重置。' } as const

const ACTIVITY = { id: 1, name: '福利答题', type: 1, time: [0, 235959], module: 0, day: [] } as const

/** An activity begins, and others go on. */
function announce(): void {
  // The module stands after the spread, so it replaces the 0 in ACTIVITY.
  zq.display.showSysStartTips({ ...ACTIVITY, module: UIID.HelpWin })
  for (const content of ['云中鹤已晋级八强', '第二轮斗法即将开始']) {
    zq.display.showSysProceedTips({ data: { content, handler: () => say(content) } })
  }
}

export class GalleryButtons extends BasePanelComp {
  override initShow(): void {
    // Entries whose value isn't above zero get no button; eight styles remain.
    const styles = Object.entries(BtnColorType).filter(([, style]) => style > 0)
    this.updateXList('listButtons', styles)
    this.onToggle('isGrey', (button, isOn) => button.setGrayScale(isOn))
    this.onToggle('isOff', (button, isOn) => button.setClickEnable(!isOn, true))
    this.onToggle('hasDot', (button, isOn) => button.showRed(isOn, [4, 4]))
    this.setOnClickButton('btnHeld', () => say('点击'))
    // A second handler on the same button: the 2 sets it apart from the plain click above, and the
    // toast tells which of them ran.
    this.setOnClickButton('btnHeld', () => say('长按'), undefined, 2)
    this.setOnClickButton('btnSlow', () => say('一秒一次'))?.addCoolTimer(1000)
    this.countWith({ btnMin: -MOST, btnSub: -1, btnAdd: 1, btnMax: MOST })
    this.setOnClickButton('btnAsk', () => zq.module.open(UIID.AlertWin, QUESTION))
    this.setOnClickButton('btnRules', () => zq.module.open(UIID.HelpWin, HELP))
    this.setOnClickButton('btnToast', () => zq.module.toast({ code: JADE, count: 5 }))
    this.setOnClickButton('btnNotice', announce)
  }

  /**
   * Binds each named button to its step. The number lives only in the text of the edit box, so
   * typing and tapping work on the same value.
   */
  private countWith(steps: { readonly [button: string]: number }): void {
    const box = this.get('edbCount', EditBox) as EditBox
    const count = (step: number) => {
      // An empty text, a zero or something that is no number counts as 1 before the step is added:
      // an empty box and btnAdd give 2. From 40, btnMin reaches -59, which the clamp turns into 1.
      box.text = String(clamp((Number(box.text) || 1) + step, 1, MOST))
    }
    for (const [button, step] of Object.entries(steps)) {
      this.setOnClickButton(button, () => count(step))
    }
    // A step of 0 only brings typed text into range: "150" becomes 99 and "abc" becomes 1.
    box.node.on('editing-ended', () => count(0), this)
    // Puts the first 1 into an empty box.
    count(0)
  }

  /**
   * Looks up the cells at each change of the toggle and not once in advance, so cells made after
   * initShow are reached too.
   */
  private onToggle(name: string, apply: (button: XButton, isOn: boolean) => void): void {
    this.get(name, XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => {
      for (const node of this.get('listButtons', XList)?.content.children ?? []) {
        apply(node.getComponent(XButton) as XButton, isChecked)
      }
    })
  }
}

// ---------------------------------------------------------------- items

export class GalleryItems extends BasePanelComp {
  /**
   * The itemScale of the single item, kept between 1 and 10.
   */
  private step = 1

  override initShow(): void {
    this.updateXList('listItems', ITEM_STATES)
    // The first six states are the plain ones, made without options.
    this.updateXList('listNamed', ITEM_STATES.slice(0, 6))
    this.setOnClickButton('btnSmaller', () => this.resize(1))
    this.setOnClickButton('btnLarger', () => this.resize(-1))
    this.get('BaseItem', BaseItem, { data: sampleItem(5) })
  }

  /**
   * A step beyond either end changes nothing: at 1, btnLarger asks for 0 and stays at 1. Note the
   * direction, in which btnSmaller raises the number.
   */
  private resize(way: number): void {
    this.step = Math.max(1, Math.min(10, this.step + way))
    this.get('BaseItem', BaseItem, { itemScale: this.step })
  }
}

// ---------------------------------------------------------------- lists

export class GalleryText extends XListItem<string> {
  override dataChanged(): void {
    this.updateLabel('labText', this.data)
  }
}

/**
 * In the five columns of listMany this makes 2000 rows, and btnMiddle scrolls to entry 5000.
 */
const MANY = 10000
const STORY = '采太虚晨露，以三昧真火炼七日而成。服用后增加修为，突破金丹境时必须备下一枚。'

export class GalleryLists extends BasePanelComp {
  override initShow(): void {
    const many = this.updateXList('listMany', this.entries)
    this.updateXList('listTabs', [{ text: '全部' }, { text: '丹药' }, { text: '装备' }]).selectedId = 0
    // Texts of 8 to 37 characters after the number, all within the 38 of STORY. The first rows
    // take 8, 21, 34 and 17, so neighbours differ in length and lengths repeat after 30 rows.
    this.updateXList(
      'listUneven',
      Array.from({ length: 200 }, (_, i) => `${i + 1}. ${STORY.slice(0, 8 + ((i * 13) % 30))}`),
    )
    const pages = this.updateXList('listPages', ['第一页', '第二页', '第三页', '第四页'])
    // One entry for each page above; a page added there needs a dot here. The pages are made
    // first, because drawing a dot asks them for the current page.
    this.updateXList('listDots', [0, 1, 2, 3]).setRenderHandler((node: Node, i: number) => {
      const image = pages.curPageNum === i ? 'common1#btn_xz' : 'common1#btn_wxz'
      this.updateImg(node, image) as Sprite
    })
    // The dots know nothing of scrolling, so they are redrawn when a scroll ends; otherwise the
    // mark would stay on the page just left.
    pages.setScollEndHandler(() => this.get('listDots', XList)?.updateAll())
    this.setOnClickButton('btnEnd', () => many.scrollToBottom(0.5))
    this.setOnClickButton('btnMiddle', () => many.scrollTo(MANY / 2, 0.5))
    // Works both ways: it empties a filled list and fills an empty one again.
    this.setOnClickButton('btnClear', () => this.updateXList('listMany', many.data.length > 0 ? [] : this.entries))
  }

  /**
   * Each read builds 10000 new things. Their index starts over after 500, which keeps the counts,
   * growing with its square, at 32619132 or less.
   */
  private get entries() {
    return Array.from({ length: MANY }, (_, i) => sampleItem(i % 500))
  }
}

/** a chapter's title, its things, or its story */
type MixedEntry = { title: string } | { story: string } | ItemVo

export class GalleryMixed extends BasePanelComp {
  override initShow(): void {
    const list = this.get('listMixed', ComScrollAdapter) as ComScrollAdapter<MixedEntry>
    // Lets several things be chosen at once, so each holder draws its own mark.
    list.selectedType = AdapterEnum.Select_Type.MULTIPLE
    // The selector returns a position in the cells of the prefab: 0 for a title, 1 for a thing, 2
    // for a story. It goes by the keys of an entry, so things must never get a key called title or
    // story.
    list
      .setTempletSelector(this, (entry: MixedEntry) => ('title' in entry ? 0 : 'story' in entry ? 2 : 1))
      .setElementIniter(this, (entry: MixedEntry) => {
        // Only things have a code. They flow side by side, while a title or story breaks the line
        // before and after itself and so stands alone.
        const mode = 'code' in entry ? WrapMode.Auto : WrapMode.Wrap
        return { wrapBeforeMode: mode, wrapAfterMode: mode }
      })
      .setHolderHandlers({
        render: Handler.create(this, this.drawEntry),
        select: Handler.create(this, (item: ComHolderItem) => item.setShown('imgSelect', item.selected)),
      })
    // Chapter 0 gives a title, 3 things and a story of 12 characters. Later chapters have up to 11
    // things and 37 characters, which makes 531 entries in all. The flat() turns the chapters into
    // one sequence, as the list knows no groups.
    list.replaceAll(
      Array.from({ length: 60 }, (_, chapter) => [
        { title: `第${chapter + 1}章` },
        ...Array.from({ length: 3 + (chapter % 9) }, (_, i) => sampleItem(chapter * 7 + i)),
        { story: STORY.slice(0, 12 + ((chapter * 11) % 26)) },
      ]).flat(),
    )
  }

  private drawEntry(item: ComHolderItem<MixedEntry>): void {
    const { data } = item
    if ('code' in data) {
      item.get('BaseItem', BaseItem, { data })
      // The select handler covers changes of the choice only. Drawing must set the mark as well,
      // or a holder that is used again for another entry would keep the old one.
      item.setShown('imgSelect', item.selected)
    } else {
      item.updateLabel('labText', 'title' in data ? data.title : data.story)
    }
  }
}

// ---------------------------------------------------------------- costs

const CODES = [LING_QI, JADE, PILL] as const

export class GalleryCosts extends BasePanelComp {
  override initShow(): void {
    this.showHoldings()
    this.get('btnPlain', ComBuyButton)?.setCost([[CODES[0], 1200]])
    this.get('btnChecked', ComBuyButton)?.setCost([
      [CODES[0], 10],
      [CODES[1], 388000],
    ])
    // Here the amount is a piece of coloured text in place of a number.
    this.get('btnWords', ComBuyButton)?.setCost([[CODES[1], [{ text: '免费', textColor: '1d7a52' }]]])
    for (const name of ['btnPlain', 'btnChecked', 'btnWords']) {
      this.setOnClickButton(name, () => say(name))
    }
    // The method is passed without a closure, so it relies on being called with the panel as this;
    // roll below does too.
    this.setOnClickButton('btnGive', this.give)
  }

  private showHoldings(): void {
    CODES.forEach((code, i) => {
      this.get(`currency${i + 1}`, CurrencyPanel)?.setView([code])
    })
  }

  /** as if the server had sent them */
  private give(): void {
    // 500000 of each covers the highest cost on this panel, 388000. The holdings are shown again
    // only after all three updates.
    for (const code of CODES) {
      models.BagModel.updateItem({ code, count: '500000' })
    }
    this.showHoldings()
  }
}

// ---------------------------------------------------------------- effects

const FIGURE = 61001001
/**
 * The order matters: the select handler passes true for the first two, stand and move, and false
 * for the others.
 */
const ACTIONS = ['stand', 'move', 'attack', 'skill', 'hurtdie'] as const

export class GalleryEffects extends BasePanelComp {
  private count = 3

  override initShow(): void {
    const figure = this.get('figure') as Node
    zq.display.addSkeleton(FIGURE, figure, { isAutoPlay: true, loop: true })
    this.updateXList(
      'listActions',
      ACTIONS.map((text) => ({ text })),
    ).setSelectHandler((_node: Node, id: number) => {
      figure.getComponent(SkeletonComponet)?.play(ACTIONS[id] ?? 'stand', id < 2)
    }).selectedId = 0
    this.setOnClickButton('btnLess', () => this.showStars(-1))
    this.setOnClickButton('btnMore', () => this.showStars(1))
    this.showStars(0)
    this.setOnClickButton('btnRoll', this.roll)
    this.roll()
  }

  private showStars(way: number): void {
    // Starts at 3 and never falls below 0; initShow passes 0 to draw the stars without changing
    // their number.
    this.count = Math.max(0, this.count + way)
    this.get('stars', ComStars)?.setStars(this.count, this.get('hidesRest', XToggle)?.isChecked ?? false)
  }

  private roll(): void {
    const holder = this.get('rolling') as Node
    // The component is built on the first roll and found again later. Building it each time would
    // pile up labels in the holder.
    const rolling = holder.getComponent(ScrollNum) ?? this.newRolling(holder)
    // The clock gives a different start for each roll, below a million: from 250000 the number
    // rolls to 750000.
    const from = zq.timer.getLocalTime() % 1e6
    rolling.setData(from, from * 3, 800)
  }

  private newRolling(holder: Node): ScrollNum {
    // Makes the two label nodes that ScrollNum works with. They are assigned after the component
    // has been added, and roll calls setData only once both are there.
    const [lab1, lab2] = [0, 1].map((i) => {
      const label = holder.addChild(new Node(`lab${i}`)).addComponent(Label)
      Object.assign(label, { size: 34, look: 'golden' })
      return label.node
    }) as [Node, Node]
    return Object.assign(holder.addComponent(ScrollNum), { lab1, lab2 })
  }
}

/**
 * The keys are the names under which the prefab asks for these classes, so renaming a class here
 * means changing its is attribute too.
 */
const PANELS = {
  GalleryMixed,
  GalleryButton,
  GalleryButtons,
  GalleryItems,
  GalleryText,
  GalleryLists,
  GalleryCosts,
  GalleryEffects,
}
for (const [name, type] of Object.entries(PANELS)) {
  register(name, type)
}
