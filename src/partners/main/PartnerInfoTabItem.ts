/*
 * Draws one tab of a partner's window: text, lock, badge, and the price of the next step beside
 * what the player holds. The record brings the facts of the tab, while selectIdx is written from
 * outside and needs a call of dataChanged before the price follows it. The badge rules stand in a
 * table by tab, and hasBadge opens them to the window, which redraws badges without redrawing
 * whole tabs.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { XListItem } from '../../ui'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'

export const MainTab = { Level: 0, Equip: 1, Star: 2, Skin: 3, Sage: 4 } as const

export interface TabRecord {
  readonly txt: string
  readonly vo: CardVO
  readonly idx: number
  /** how far its chips are */
  readonly showStar?: boolean
  /** how far the sage stage is; shut below that star */
  readonly showHs?: boolean
  /**
   * Star from which the tab opens. Without it the tab has no gate, and the system check is skipped
   * too.
   */
  readonly HsLimit?: number
  /**
   * Below this star the tab is drawn locked; clickOpen doesn't look at it.
   */
  readonly starLimit?: number
  /**
   * When given, even as an empty list, it is bound in place of the tab's own badge rule.
   */
  readonly red?: readonly number[]
  /** the partner is only shown, and can't be changed */
  readonly isShownOnly?: boolean
}

const COLOUR = { on: '#441B0A', off: '#FFEECD', enough: '8AFF92', missing: 'FFAB97', needed: 'F9EFC0' } as const
const SAGE = () => `${UIID.PartnerPage}#5`

/** tab -> whether something waits there */
const BADGES: { readonly [idx: number]: ((vo: CardVO) => boolean) | undefined } = {
  // Waits while the partner has no skinSkill and getAcSkillLst still returns at least one.
  [MainTab.Level]: (vo) => !vo.skinSkill && CardModel.ins.getAcSkillLst(vo).length > 0,
  [MainTab.Star]: ({ code }) => CardModel.ins.checkUpStarRdByCode(code),
  [MainTab.Skin]: ({ code }) => CardModel.ins.checkSkinRdByCode(code),
  [MainTab.Sage]: ({ code }) => CardModel.ins.checkHuaShengRdByCode(code),
}

/**
 * A tab without a rule, such as Equip, yields undefined, which the comparison turns into false.
 */
export const hasBadge = (idx: number, vo: CardVO): boolean => BADGES[idx]?.(vo) === true

/** A page of the partner window, with the cost of its next step. */
export class PartnerInfoTabItem extends XListItem<TabRecord> {
  /** the page that is open */
  selectIdx = -1

  /**
   * With HsLimit 5, a partner of star 4 is shut; at star 5 the system check must pass as well.
   */
  private get isOpen(): boolean {
    const { vo, HsLimit } = this.data
    return HsLimit === undefined || (vo.star >= HsLimit && GameUtils.checkOpenLimit(SAGE(), false))
  }

  override clickOpen(): boolean {
    if (!this.isOpen) {
      zq.module.toast(zq.cfg.get('Systemopen').get('SystemOpen').get(SAGE())?.open_prompt ?? '')
    }
    return this.isOpen
  }

  override dataChanged(): void {
    const { txt, vo, idx, starLimit, red, isShownOnly } = this.data
    const isLocked = !this.isOpen || (starLimit !== undefined && vo.star < starLimit)
    this.setShown('imgLock', isLocked)
    zq.display.setNodeGray(this.get('imgItemBg'), isLocked)
    this.updateLabel('labelTxt', txt)
    this.drawCost()
    if (red) {
      this.bindRed(red)
    } else {
      this.drawBadge(!isShownOnly && hasBadge(idx, vo))
    }
    this.colour()
  }

  /** the badge belongs to the corner of the tab, not to the picture above it */
  drawBadge(isLit: boolean): void {
    this.showGrowth(isLit, undefined, 'imgItemBg')
  }

  override onSelected(): void {
    this.colour()
  }

  /**
   * Sets only what depends on the selection, so a change of tab needs no new price or badge.
   */
  private colour(): void {
    this.updateImg('imgItemBg', `common1#btn_label${this.selected ? 2 : 1}_g3`, false)
    const label = this.updateLabel('labelTxt', this.data.txt)
    if (label) {
      label.colour = this.selected ? COLOUR.on : COLOUR.off
    }
  }

  private drawCost(): void {
    const cost = this.nextCost()
    this.setShown('boxCost', !!cost)
    if (cost) {
      const [code, need] = cost
      // Holding exactly the needed amount counts as enough: 50 of 50 gets the enough colour, 49 of
      // 50 the missing one.
      const held = models.BagModel.getItemCount(code)
      this.updateRichText('richCost', [
        { text: MathUtls.toOneSimple(held), textColor: held >= need ? COLOUR.enough : COLOUR.missing },
        { text: `/${need}`, textColor: COLOUR.needed },
      ])
    }
  }

  /** Only while another page is open: the page itself tells more. */
  private nextCost(): ItemPair | undefined {
    const { vo, idx, showStar, showHs } = this.data
    // selectIdx begins at -1, which is no tab, so the price shows until the window tells which
    // page is open.
    if (this.selectIdx === idx) {
      return undefined
    }
    if (showStar) {
      // No next star, or a cost of 0, leaves no price, and drawCost then hides the box.
      const chips = vo.getStarCfg(1)?.fragment_cost
      return chips ? [vo.chip, chips] : undefined
    }
    return showHs ? this.sageCost() : undefined
  }

  /**
   * Refining comes first, and its price shows only while the tab is open. Once there is no next
   * refining row, the god stage supplies the price, if it is open for this partner.
   */
  private sageCost(): ItemPair | undefined {
    const { vo } = this.data
    const next = vo.getRefiningCfg(1)
    if (next) {
      return this.isOpen ? next.cost?.[0] : undefined
    }
    // Some partners pay from a column of their own; those without an entry use 'cost'.
    const column = zq.cfg.get('Partner').get('Config').god_cost_group?.[vo.code] ?? 'cost'
    return CardModel.ins.checkOpenGodByCode(vo.code) ? vo.getGodCfg(1)?.[column]?.[0] : undefined
  }
}

register('PartnerInfoTabItem', PartnerInfoTabItem)
