/*
 * Draws a partner's fetters as a cell that fills in stages, and raises the chosen one. Drawing and
 * taps both rest on a single FetterView, which is computed from the entry and kept until the
 * fetter or its level changes. The entry is also written to: a tap on a tab replaces its `cfg`,
 * and drawing the button sets its `status`. The tab and member classes below draw the parts of the
 * two lists.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import { BaseItem, BtnColorType, ComHolderItem, rich, XButton, XList, XListItem } from '../../../ui'
import { CardModel } from '../../CardModel'
import type { CardVO } from '../../CardVO'
import type { PartnerRelationRow } from '../../tables'
import { canRise, type FetterEntry, FetterStatus, type FetterView, fetterView, reachedLevel } from './fetters'

const ON_PAPER = '6f5948'
const TAB = { on: '#441B0A', off: '#6F594B' } as const

interface Tab {
  readonly cfg: PartnerRelationRow
  readonly isShown: boolean
}

/** One partner with its fetters: their members, their attributes, and the button to raise them. */
export class PartnerFetterItem extends ComHolderItem<FetterEntry> {
  private view: FetterView | null = null
  /**
   * The fetter for which `view` was computed; it differs from the entry's `cfg` once another tab
   * was tapped.
   */
  private shown: PartnerRelationRow | null = null

  override initEvents(): void {
    this.setOnClickButton('btnUp', () => this.onTapBtn('up'))
    this.setOnClickButton('btnCheck', () => this.onTapBtn('check'))
    this.get('listTabs', XList)?.setSelectHandler((node: Node | null, _place: number, tab: Tab | undefined) => {
      // The tab already shown is left alone, as choosing it again would only repeat the drawing.
      if (node && tab && !tab.isShown) {
        this.onTapTab(tab.cfg)
      }
    })
  }

  /** Kept until the fetter has another level. */
  private getViewData(): FetterView {
    const { cfg } = this.data
    // Compares fetter and level only. Any other change, such as more stars within the same level,
    // goes unnoticed here, which is why stage 0 drops the view.
    if (this.view === null || this.shown !== cfg || this.view.cCfg?.id !== reachedLevel(cfg)?.id) {
      this.view = fetterView(this.data)
      this.shown = cfg
    }
    return this.view
  }

  override dataCleared(): void {
    this.view = null
  }

  /** Partners, button and words follow each other, so that a page full of cells opens at once. */
  override dataChanged(stage: number): void {
    // A new round starts with a fresh view, which the later stages then share.
    if (stage === 0) {
      this.view = null
    }
    const view = this.getViewData()
    if (stage < 2 && !this.isWhole) {
      // as many lines as there will be
      this.updateRichText('labDesc', '\n'.repeat(view.texts.length - 1))
    }
    if (stage === 1) {
      this.drawPartners(view)
    } else if (stage === 2) {
      this.drawButton(view)
    } else if (stage === 3) {
      this.updateRichText('labStars', [{ text: rich(view.starText), textColor: ON_PAPER }])
      this.updateRichText('labDesc', [{ text: rich(view.texts.join('\n')), textColor: ON_PAPER }])
    }
  }

  private drawPartners({ tabs, vo, relations }: FetterView): void {
    const { one, cfg } = this.data
    this.setShown('listTabs', tabs.length > 1)
    this.updateXList(
      'listTabs',
      tabs.map((tab): Tab => ({ cfg: tab, isShown: one || tab.cid === cfg.cid })),
    )
    this.get('compCore', PartnerFetterMember, { data: vo })
    this.updateXList('listView', relations)
  }

  private drawButton({ isActive, isRelative, stars, star_num, diff }: FetterView): void {
    // Enough stars alone don't suffice; `isRelative` must hold as well. `diff` is false at the
    // highest level, where a mark takes the button's place.
    const isReady = isRelative && stars >= star_num
    this.setShown('btnUp', diff)
    this.setShown('imgMax', !diff)
    this.get('btnUp', XButton)
      ?.setBtnLabel(this.localized(isActive ? 'hatch.upgrade' : 'role.jh'))
      .setDefaultBgByType(isReady ? BtnColorType.Big_Yellow : BtnColorType.Big_Yellow_Grey)
    this.showGrowth(isReady && diff, undefined, 'btnUp')
    const { data } = this
    // Known only once stage 2 has run. With 4 of 5 stars it is `nothing`; with 5 it is `activate`
    // for a fetter not yet active and `upgrade` for an active one.
    data.status = !isReady || !diff ? FetterStatus.nothing : isActive ? FetterStatus.upgrade : FetterStatus.activate
  }

  private onTapTab(cfg: PartnerRelationRow): void {
    if (!this.data.one) {
      // Kept in the entry and not in the cell, so the choice lasts as long as the entry does. The
      // changed `cfg` makes `getViewData` compute a new view.
      this.data.cfg = cfg
      this.applyChanged()
    }
  }

  private onTapBtn(button: 'up' | 'check'): void {
    const { cfg } = this.data
    // Asked for anew at the tap, since the level may have risen after the last drawing.
    const { isRelative, isActive, diff, stars, star_num } = this.getViewData()
    if (button === 'check') {
      // The preview gets a copy, so a `cfg` or `status` set there doesn't alter this cell's entry.
      zq.module.open(UIID.PartnerFetterPreviewWin, { ...this.data })
    } else if (!isRelative) {
      zq.module.toast('cards.fetter_lack', true)
    } else if (!diff) {
      zq.module.toast('cards.fetter_max', true)
    } else if (stars >= star_num) {
      zq.proxy.partner.reqFetterUpgrade(cfg.id, cfg.cid)
    } else {
      zq.module.toast(GameUtils.localized(isActive ? 'cards.fetter_up' : 'cards.fetter_active', [star_num]))
    }
  }
}

/** The name of one fetter; lit when it can rise. */
export class PartnerFetterTab extends XListItem<Tab> {
  override dataChanged(): void {
    const { cfg, isShown } = this.data
    const label = this.updateLabel('labText', cfg.name ?? '')
    if (label) {
      label.colour = isShown ? TAB.on : TAB.off
    }
    this.updateImg('imgItemBg', `partner9#btn_yeqian_0${isShown ? 1 : 2}`, false)
    // Lit by its own fetter, so a tab that isn't shown can still call attention to itself.
    this.showGrowth(canRise(cfg))
  }
}

/** A member of a fetter; locked until the player owns it. */
export class PartnerFetterMember extends XListItem<CardVO> {
  override dataChanged(): void {
    const { data: card } = this
    const isOwned = CardModel.ins.getCard(card.code) !== null
    // The look is carried by a clone, because the same card may be drawn elsewhere without the
    // grey or the level.
    this.get('BaseItem', BaseItem, { data: card.clone().carry({ lvVisible: true, grayscale: !isOwned }) })
    this.updateLabel('labName', card.name)
    this.setShown('imgLock', !isOwned)
  }
}

register('PartnerFetterItem', PartnerFetterItem as new () => PartnerFetterItem)
register('PartnerFetterTab', PartnerFetterTab)
register('PartnerFetterMember', PartnerFetterMember)
