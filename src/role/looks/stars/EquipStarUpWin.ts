/*
 * Shows what one more star brings to a look, what it costs, and sends the request for it. The
 * look's tag chooses the request from a table, and the success of a request in that table opens
 * the success window with the same look. Rows of attributes pair the present values with those of
 * the next star, and an item class draws them. The success window shares that item class and the
 * types declared here.
 */
import { Ask } from '../../../../proto'
import type { AttributesVO } from '../../../app/attributes/AttributesVO'
import type { AttrLine } from '../../../app/attributes/attrLine'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { SYSTEM_TYPE_NAME, SystemType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { Label, register } from '../../../engine'
import { isRenewable, isStarDue } from '../../../items/lookBadges'
import type { PropVO } from '../../../items/PropVO'
import { BaseItem, BaseWinComp, ComBuyButton, ComStars, XListItem } from '../../../ui'

/** A look of the hero, or a partner's skin. */
export interface Starred extends PropVO {
  /**
   * 0 means no star yet, which the windows draw as one grey star.
   */
  readonly star: number
  canUpStar(tells?: boolean): boolean
  /**
   * An offset counts from the present star: 1 is the next one, -1 the one before.
   */
  getTempByStar(offset?: number): Starred
  /**
   * Null means that there is no such star; the window takes null at offset 1 as the top.
   */
  getStarCfg(offset?: number): object | null
  getUpgradeCost(offset?: number): readonly ItemPair[]
  /** of a partner's skin: its attributes for all partners */
  getAttributes(forAll?: boolean): AttributesVO
}

/** kind -> how a star is asked for */
const REQUESTS: { readonly [kind: number]: { id: number; body: (look: Starred) => object } | undefined } = {
  [SystemType.Image]: { id: Ask.starRobe, body: ({ code }) => ({ code }) },
  [SystemType.Rider]: { id: Ask.starMount, body: ({ code }) => ({ code }) },
  [SystemType.BackDecoration]: { id: Ask.starBackDecoration, body: ({ code }) => ({ code }) },
  [SystemType.CardSkin]: {
    id: Ask.starPartnerSkin,
    // A skin is named by its partner's code and its own; without an owner 0 goes out as the
    // partner's code.
    body: (skin) => ({ code: (skin.owner as { code?: number } | null)?.code ?? 0, skin_id: skin.code }),
  },
}

export interface StarRow {
  readonly now: AttrLine | undefined
  readonly next: AttrLine | undefined
  /** the units that it strengthens */
  readonly scope?: string
}

type Lines = readonly AttrLine[]

/** height of the list of attributes at most */
const MOST = 360

/** One row an attribute. The object on which looks try stars is used again: its values are read at once. */
export function starRows(look: Starred, offset: number, forAll?: boolean): StarRow[] {
  const linesAt = (one: Starred): Lines => one.getAttributes(forAll).toDescriptions()
  const now = linesAt(look)
  // Without a config for that star there is nothing to compare, so the list stays empty and the
  // rows are built from the present values alone.
  const other = look.getStarCfg(offset) ? linesAt(look.getTempByStar(offset)) : []
  // Lines pair by position. With two lines now and three at the next star, the third row has no
  // `now` and its value is drawn as 0. At the top star it is `next` that is missing, and the row
  // hides that half.
  return (other.length > 0 ? other : now).map((_, at) => ({ now: now[at], next: other[at] }))
}

/** A further star for a look: its cost and its gains. */
export class EquipStarUpWin extends BaseWinComp<Starred> {
  override initEvents(): void {
    this.setOnClickButton('btnUpStar', this.onUpStar)
    // Success of any request in the table celebrates, whichever kind of look the window holds.
    for (const row of Object.values(REQUESTS)) {
      this.onResActionSuc(row?.id ?? 0, this.celebrate)
    }
  }

  override initView(): void {
    this.keepDrawn(this.drawLook)
    this.keepDrawn(this.drawPrice)
  }

  private drawLook(): void {
    const { _vdata: look } = this
    const { tag, name, quality, star } = look
    // Decides between the two faces of the window: arrow, next stars and button, or the mark of
    // the top star.
    const canRise = look.getStarCfg(1) !== null
    this.updateLabel('labTitle', `${SYSTEM_TYPE_NAME[tag] ?? ''}${this.localized('beauty.star')}`)
    this.get('BaseItem', BaseItem, { canClick: false, data: look })
    this.updateLabel('labelName', name)
    this.get('labelName', Label, { colour: CfgUtils.getQualityColor(quality) })
    // At star 0 one star is still drawn, but grey, so the row is not empty.
    this.get('curStar', ComStars)
      ?.setStars(Math.max(star, 1))
      .setStarGrayByIdx(0, star <= 0)
    this.setShown('nextStar', canRise)
    this.setShown('icon_jt3', canRise)
    this.get('nextStar', ComStars)?.setStars(star + 1)
    this.setShown('imgMax', !canRise)
    this.setShown('btnUpStar', canRise)
    this.updateXList('listAttr', this.rows()).setScrollMaxSize(MOST)
  }

  private rows(): StarRow[] {
    const { _vdata: look } = this
    // Tags the rows with the units they strengthen, so the two blocks of a partner's skin can be
    // told apart in one list.
    const rows = (key: 'common.forOne' | 'common.forAll', forAll?: boolean): StarRow[] =>
      starRows(look, 1, forAll).map((row) => ({ ...row, scope: this.localized(key) }))
    // looks of the hero strengthen the whole team
    return look.tag === SystemType.CardSkin
      ? [...rows('common.forAll', true), ...rows('common.forOne')]
      : rows('common.forAll')
  }

  private drawPrice(): void {
    const { _vdata: look } = this
    // At the top star there is no next cost to ask for, and drawLook has hidden the button by
    // then.
    if (look.getStarCfg(1)) {
      this.get('btnUpStar', ComBuyButton)
        ?.setCost(look.getUpgradeCost(1))
        .setActionText(this.localized('cards.sx'))
        .showGrowth(isStarDue(look))
        .setGray(!look.canUpStar())
    }
  }

  private onUpStar(): void {
    const { _vdata: look } = this
    const request = REQUESTS[look.tag]
    // `tells` is set here because the player pressed; drawPrice makes the same check without it,
    // as it merely draws.
    if (!request || !look.canUpStar(true)) {
      return
    }
    // Kept as a function so that the alert can run it on consent. The body is built when it runs,
    // not when the alert opens.
    const func = () => this.reqModuleAction(request.id, request.body(look))
    if (isRenewable(look)) {
      GameUtils.openAlertWin({ content: this.localized('role.starTakesDays'), sureObj: { func } })
    } else {
      func()
    }
  }

  /**
   * Hands over the look itself, whose star the success window reads as the new one.
   */
  private celebrate(): void {
    zq.module.open(UIID.EquipStarUpSuccWin, this._vdata)
  }
}

/** An attribute now, and with the next star. */
export class EquipStarUpItem extends XListItem<StarRow> {
  override dataChanged(): void {
    const { now, next, scope } = this.data
    // An attribute that first appears with the next star has no present line, so its name comes
    // from `next`.
    const line = now ?? next
    this.updateLabel('labName', line?.name ?? '')
    this.updateLabel('labScope', scope ?? '')
    // Rows of the success window carry no scope, so the label goes away there.
    this.setShown('labScope', !!scope)
    this.updateLabel('labValue', now?.showValue ?? '0')
    this.setShown('nextRow', next !== undefined)
    this.updateLabel('labNext', next?.showValue ?? '')
  }
}

// The prefab's rows refer to the class by this name, so this module has to be loaded before a list
// of them is drawn.
register('EquipStarUpItem', EquipStarUpItem)
