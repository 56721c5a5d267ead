/*
 * Lists the skins of one partner and shows the chosen one with its attributes, its skill, the way
 * to get it and the buttons to wear it or raise its stars. skinCells prepares and orders the
 * cells, and updateList0 fills the list and selects a place in it. That selection leads to
 * onClickItem, which keeps the cell and draws the details, so these follow the list and aren't
 * filled separately. It also sends PartnerSkinUpdate, on which the items refresh their marks.
 */
import type { AttrLine } from '../../../app/attributes/attrLine'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { PartnerSkinRow } from '../../../app/cfg/rows'
import { GameEvent } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import { storage } from '../../../framework/storage'
import { highestFirst } from '../../../items/gear/orders'
import { openOther } from '../../../items/otherViews'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { RoleModel } from '../../../role/RoleModel'
import { BasePanelComp, ComStars, XButton, XList, XListItem } from '../../../ui'
import { CardModel } from '../../CardModel'
import { CardSkinVO } from '../../CardSkinVO'
import type { CardVO } from '../../CardVO'
import type { PartnerViewData } from '../../info/HideShowTypeEnum'

export interface SkinCell {
  readonly id: number
  readonly cfg: PartnerSkinRow
  /** the player owns it */
  readonly isAc: boolean
  /** the look that the partner has now */
  readonly nowSkin: number
  readonly vo: CardVO
}

type Shown = Pick<PartnerViewData, 'vo' | 'skinId' | 'hideBtn'>

/** Copies come and go while the skins are looked at. */
const canRise = ({ vo, id }: SkinCell): boolean => vo.getSkin(id)?.canUpStar() ?? false

/** The skins of a partner that can be shown; its first one stands in front. */
export function skinCells(vo: CardVO): SkinCell[] {
  const rows = zq.cfg
    .get('Partner')
    .get('PartnerSkin')
    .values.filter(({ code }) => code === vo.code)
  // Taken before the filter, so if this skin can't be shown, no other one inherits its place in
  // front. After it come skins that can gain a star, then owned ones, then the higher quality: an
  // owned skin of quality 3 stands before a missing one of quality 5.
  const [first] = rows
  return rows
    .filter(({ id }) => RoleModel.ins.isImgResCanShowOnGame(id))
    .map((cfg): SkinCell => ({ id: cfg.id, cfg, isAc: vo.getSkin(cfg.id) !== null, nowSkin: vo.skeletonId, vo }))
    .sort(
      highestFirst<SkinCell>(
        ({ cfg }) => Number(cfg === first),
        (cell) => Number(canRise(cell)),
        ({ isAc }) => Number(isAc),
        ({ cfg }) => cfg.quality ?? 0,
      ),
    )
}

const wordsOf = (lines: readonly AttrLine[]): string =>
  lines.map(({ name, showValue }) => `${name}+${showValue}`).join('  ')

/** The skins of a partner: their attributes, the ways to get them, and the button to wear one. */
export class PartnerSkinPanel extends BasePanelComp<Shown> {
  /**
   * A snapshot from the last filling of the list. Ownership and the worn look in it are renewed
   * when updateList0 selects again.
   */
  private cell: SkinCell | null = null
  /**
   * The id of a skin and not its place, because the order changes as skins are gained or can rise.
   */
  private chosen = 0
  /** its place */
  private idx = 0
  /** the partner whose skins are listed */
  private shownCode = 0

  override onActive(): void {
    this.showSkins()
  }

  override initEvents(): void {
    this.get('listSkin', XList)?.setSelectHandler((_: Node | null, place: number, cell: SkinCell | undefined) => {
      if (cell) {
        this.onClickItem(place, cell)
      }
    })
    this.setOnClickButton('btnWear', this.onWear)
    this.setOnClickButton('btnStar', () => openOther('EquipStarUpWin', this.vo.getSkin(this.cell?.id ?? 0)))
    this.setOnClickButton('lbGo', () => zq.module.openModule(this.cell?.cfg.jump ?? ''))
    this.setOnClickButton('btnAdd', () => this.setShown('boxAdd', true))
    this.makeButton('boxAdd', () => this.setShown('boxAdd', false))
    // Updates of other partners are ignored.
    this.addEvent(GameEvent.PartnerLvUpdate, (_, { code }) => code === this.shownCode && this.updateList0())
  }

  override initShow(): void {
    this.get('btnStar', XButton)?.setBtnLabel(this.localized('cards.sx'))
    this.showSkins()
  }

  private get vo(): CardVO {
    return this._vdata.vo
  }

  private showSkins(): void {
    const { vo, skinId } = this._vdata
    if (!vo || vo.cfg?.skin_limit) {
      return
    }
    const isNew = this.shownCode !== vo.code
    this.shownCode = vo.code
    // A skin asked for from outside wins; otherwise a new partner starts with the skin he wears.
    // Coming back to the same partner keeps the player's choice.
    if (isNew || skinId) {
      this.chosen = skinId || (vo.actSkins[0] ?? 0)
    }
    this.updateList0()
  }

  /** The same skin stays chosen, wherever it stands now. */
  private updateList0(): void {
    const cells = skinCells(this.vo)
    const list = this.updateXList('listSkin', cells)
    const found = cells.findIndex(({ id }) => id === this.chosen)
    // A skin that is no longer listed gives -1, which becomes the first place.
    const place = Math.max(found, 0)
    // Cleared now and set again later, so that the same place counts as a fresh selection and the
    // details are drawn from the new cell.
    list.selectedId = -1
    this.scheduleOnce(() => {
      list.selectedId = place
      list.scrollTo(place)
    })
  }

  private onClickItem(place: number, cell: SkinCell): void {
    this.idx = place
    this.chosen = cell.id
    this.cell = cell
    // Stored before the event below, which makes the items ask again whether their skin is unseen.
    storage.set(`${StorageKey.PartnerSkinRd}${cell.id}`, '0')
    CardModel.ins.checkSkinRdByCode(this.vo.code)
    // Needs the cell set above, since drawChosen draws nothing without one.
    this.keepDrawn(this.drawChosen)
    this.dispatchEvent(GameEvent.PartnerSkinUpdate, cell.id)
  }

  private onWear(): void {
    if (this.cell) {
      zq.proxy.partner.reqPartnerWearSkin({ code: this.vo.code, skin_id: this.cell.id })
    }
  }

  // ---------------------------------------------------------------- the chosen skin

  private drawChosen(): void {
    const { cell } = this
    if (!cell) {
      return
    }
    const { cfg, isAc, vo } = cell
    const isShownOnly = !!this._vdata.hideBtn
    const isWorn = vo.actSkins[0] === cell.id
    this.setShown('boxWay', !isAc)
    this.updateLabel('lbWay', cfg.dec ?? '')
    this.setShown('lbGo', !isAc && !!cfg.jump)
    this.setShown('btnWear', isAc && !isShownOnly)
    // A worn skin keeps the button with another text, but it can't be clicked.
    this.get('btnWear', XButton)
      ?.setBtnLabel(this.localized(isWorn ? 'role.ycd' : 'role.chaundai'))
      .setClickEnable(!isWorn, true)
    // The skin at the very first place gets no star button, even if it is owned.
    this.setShown('btnStar', isAc && this.idx > 0 && !isShownOnly)
    this.showGrowth(canRise(cell), undefined, 'btnStar')
    this.updateLabel('lbTitle', cfg.name ?? '')
    // A skin that the player lacks is built from its id alone, so its attributes can be looked at
    // before it is owned.
    this.drawAttributes(vo.getSkin(cell.id) ?? new CardSkinVO({ code: cell.id }))
    this.drawSkill(cfg.skill)
  }

  /**
   * The first line holds the attributes fetched with true, the second those fetched without it. A
   * line without attributes is hidden, and the words for none appear when both are empty.
   */
  private drawAttributes(skin: CardSkinVO): void {
    const [forAll, own] = [skin.getAttributes(true).toDescriptions(), skin.getAttributes().toDescriptions()]
    const isEmpty = forAll.length + own.length === 0
    this.setShown('lbNoAttr', isEmpty)
    for (const [line, lines] of [['1', forAll] as const, ['2', own] as const]) {
      this.setShown(`boxAttrs${line}`, lines.length > 0)
      this.updateLabel(`lbAttrs${line}`, wordsOf(lines))
    }
  }

  private drawSkill(skill: number | undefined): void {
    // A skill id of 0 or none hides the box; otherwise the skill is shown at level 1.
    const cfg = skill ? CfgUtils.getSkillEffByCode(skill, 1) : null
    this.setShown('boxSkill', cfg !== null)
    if (cfg) {
      this.get('SkillIcon', SkillIcon)?.setData({ cfg, owner: this.vo, isGray: false })
      this.updateLabel('lbSkillName', cfg.name ?? '')
    }
  }
}

/** One skin to choose. */
export class PartnerSkinItem extends XListItem<SkinCell> {
  override initEvents(): void {
    this.addEvent(GameEvent.PartnerSkinUpdate, this.mark)
  }

  override dataChanged(): void {
    const { id, isAc, nowSkin, vo } = this.data
    this.updateImg('imgSkin', `picture@skinbook/${id}`, false)
    this.setShown('imgLock', !isAc)
    this.setShown('imgWorn', id === nowSkin)
    // A skin that isn't owned has no stars.
    this.get('ComStars', ComStars)?.setStars(vo.getSkin(id)?.star ?? 0)
    // Needed here as well, since the event comes with a choice and not with new data.
    this.mark()
  }

  /** A new one leads to itself, until it is looked at. */
  private mark(): void {
    this.showGrowth(canRise(this.data) || CardModel.ins.isSkinUnseen(this.data.id))
  }

  override onSelected(isSelected: boolean): void {
    this.setShown('imgSelect', isSelected)
  }
}

register('PartnerSkinPanel', PartnerSkinPanel)
register('PartnerSkinItem', PartnerSkinItem)
