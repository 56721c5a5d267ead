/*
 * Draws the tips of a thing and offers the actions that fit it: use it, look for ways to get it,
 * or sell it. initView draws head, texts and preview, while the count held and the buttons go
 * through keepDrawn. Most choices rest on the kind of the code, the mark and image of the row, and
 * whether the thing lies in the bag. Each button goes through offer, which hides it when there is
 * no action and otherwise closes the tips after a click unless the action returns false. Looks
 * take a button path of their own.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Appearance, SYSTEM_TYPE_NAME, SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { isOver } from '../../app/items/seasons'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { type ComponentClass, ProgressBar } from '../../engine'
import { type BaseViewComp, BaseWinComp, TipsColor, XButton } from '../../ui'
import { BAG_TYPE } from '../BagEnum'
import { BagModel } from '../BagModel'
import type { ItemVO } from '../ItemVO'
import { isLook, isStarDue } from '../lookBadges'
import { openOther } from '../otherViews'
import type { PropVO } from '../PropVO'
import { UseType } from '../use/dropRecords'
import { chipProgress } from './chipProgress'
import { ItemTipsBubbleCom, ItemTipsSkeCom } from './previews'
import { DESCRIPTION, drawTipHead, drawWords, heldWords } from './tipHead'
import { isFullStar, useFromTips } from './useFromTips'
import { worthOf } from './worth'

const CHIPS: readonly number[] = [
  SystemType.BeautyChip,
  SystemType.PartnerChip,
  SystemType.MatrixChip,
  SystemType.FairyChip,
]
/** nothing that could stand before the player */
const FLAT_LOOKS: readonly number[] = [SystemType.Head, SystemType.ExploreBg, SystemType.FarmBg]
/**
 * These get no standing preview, except when the code is of the kind PartnerSkin.
 */
const FRAMES: readonly number[] = [Appearance.headframe, Appearance.prompt]

/** The tips of a thing: its description, its uses, and the buttons for them. */
export class ItemTipsWin extends BaseWinComp<ItemVO> {
  override _darkAlpha = 0
  private shown: BaseViewComp | null = null

  /**
   * Worked out from the code at each read, so it follows the item that the window shows.
   */
  private get kind(): number {
    return CfgUtils.getCodeType(this._vdata.code, false)
  }

  override initView(): void {
    const { _vdata: item } = this
    const isOfLook = item.cfg?.mark === BAG_TYPE.SURFACE
    // Only looks pass a type name, that of the thing in their image; for the rest drawTipHead gets
    // undefined.
    drawTipHead(this, item, isOfLook ? SYSTEM_TYPE_NAME[CfgUtils.getCodeType(item.cfg?.image)] : undefined)
    this.keepDrawn(this.drawHeld)
    this.drawDescriptions()
    this.drawPreview()
    this.keepDrawn(this.drawButtons)
  }

  // ---------------------------------------------------------------- texts

  /** Chips tell how far they go; everything else how many there are. */
  private drawHeld(): void {
    const { _vdata: item } = this
    // null means that the item is shown without chip progress, and the rest of the method is
    // skipped.
    const progress = chipProgress(item)
    this.setShown('chipNode', progress !== null)
    this.updateLabel('labHold', heldWords(this, item.code))
    if (!progress) {
      return
    }
    const { held, target, star } = progress
    this.updateImg('imgChip', item.icon)
    // With 30 held and a target of 50 the label reads "30/50" and the bar stands at 0.6. Without a
    // target the label is the bare count and the bar is full; holding 80 of 50 is capped at 1.
    this.updateLabel('labChip', MathUtls.toOneSimple(held) + (target === null ? '' : `/${target}`))
    this.get('barChip', ProgressBar, { progress: target === null ? 1 : Math.min(1, held / target) })
    this.updateLabel(
      'labState',
      star === null ? this.localized('common.ztweijihuo') : this.localized('common.ztjihuo', star),
    )
  }

  private drawDescriptions(): void {
    const { code, cfg } = this._vdata
    const isPartnerChip = this.kind === SystemType.PartnerChip
    // Chips of a partner take their second text from the partner's row, not their own, so the
    // partner's code is derived first.
    const partner = isPartnerChip ? CfgUtils.getCfgByCode(CfgUtils.transformPropIdToPartnerId(code)) : null
    // The worth goes before the description of the row; ?? falls back only when there is none, not
    // when it is an empty text.
    drawWords(this, 'richDesc', worthOf(code) ?? cfg?.dec, DESCRIPTION)
    drawWords(this, 'richDesc2', isPartnerChip ? partner?.dec : cfg?.dec_2, TipsColor.tipsRule)
  }

  // ---------------------------------------------------------------- previews

  private drawPreview(): void {
    const { _vdata: item, kind } = this
    const { image = 0, mark } = item.cfg ?? {}
    // Chips preview the thing they belong to, made as a single prop of the derived code. They are
    // tested first and so never reach the rules for looks.
    if (CHIPS.includes(kind)) {
      const owner = CfgUtils.transformPropIdToPartnerId(item.code)
      this.preview('gui/bag/ItemTipsSkeCom', ItemTipsSkeCom, GameUtils.createOneProp([owner, 1]) as PropVO | null)
    } else if (mark === BAG_TYPE.SURFACE && !FLAT_LOOKS.includes(CfgUtils.getCodeType(image))) {
      const isFrame = FRAMES.includes(CfgUtils.getAppearanceType(item.code))
      if (kind === SystemType.PartnerSkin || !isFrame) {
        this.preview('gui/bag/ItemTipsSkeCom', ItemTipsSkeCom, GameUtils.createOneProp([item.code, 1]) as PropVO | null)
      }
    }
    // Not an else: an image with a row in the table Bubble gets its bubble even when a standing
    // preview was asked for above.
    if (image && zq.cfg.get('Image').get('Bubble').has(image)) {
      this.preview('gui/bag/ItemTipsBubbleCom', ItemTipsBubbleCom, item)
    }
  }

  private preview<T extends ItemTipsSkeCom | ItemTipsBubbleCom>(
    prefab: string,
    type: ComponentClass<T>,
    thing: PropVO | null,
  ): void {
    // Nothing is loaded without a thing, or when the view shown last is already of this type. A
    // view of the other type doesn't stop it.
    if (!thing || this.shown instanceof type) {
      return
    }
    // shown is set when the prefab has loaded, not when it is asked for.
    this.loadPrefabNode(prefab, type, (node, view) => {
      this.shown = view
      view.setData(thing)
      this.setShown('previewNode', true)?.addChild(node)
    })
  }

  // ---------------------------------------------------------------- buttons

  /** Only the bag's own things can be used. */
  private drawButtons(): void {
    const { _vdata: item } = this
    // Both are needed: the tag of an item and the mark of the bag. Tips opened on a thing
    // elsewhere show no buttons.
    const isInBag = item.tag === SystemType.Item && item.getMeta('_isBag')
    this.setShown('btnNode', isInBag)
    if (!isInBag) {
      return
    }
    // Looks leave here, before the season and the selling price are considered.
    if (isLook(item.cfg?.image)) {
      this.drawLookButton()
      return
    }
    // Once the event is over the way to get the item goes, and its use goes too if it has no
    // use_type. Selling depends on checkCanSell alone.
    const isLate = BagModel.ins.isOutOfSeason(item.code)
    // an item for an event is of no use once the event is over
    const isLost = isLate && !item.cfg?.use_type
    // The array makes all three offers run, so each button is shown or hidden anew. Joined by ||,
    // the first true would leave the later buttons as they were.
    const shown = [
      this.offer('btnUse', isLost ? null : this.useAction()),
      this.offer('btnGetWay', item.cfg?.get_way && !isLate ? () => zq.module.open(UIID.ItemGetWayWin, item) : null),
      this.offer(
        'btnSell',
        BagModel.ins.checkCanSell(item.code) > 0 ? () => zq.module.open(UIID.ItemSellWin, item) : null,
      ),
    ]
    this.setShown('btnNode', shown.includes(true))
  }

  /** A button that closes the tips and does something, or no button. */
  private offer(name: string, action: (() => unknown) | null): boolean {
    // null hides the button and leaves its click handler alone.
    this.setShown(name, action !== null)
    if (action) {
      // false keeps the tips open
      this.setOnClickButton(name, () => action() !== false && this.close())
    }
    return action !== null
  }

  private useAction(): (() => unknown) | null {
    const { _vdata: item } = this
    const { use_type = UseType.none, jump_link, image = 0 } = item.cfg ?? {}
    // Changes the label and the red mark of the button even if no action comes out below.
    if (isFullStar(item)) {
      const canResolve = models.CardModel.getFullStarResolveByCode(image)
      this.get('btnUse', XButton)?.setBtnLabel(this.localized('cards.exchang')).showRed(canResolve)
    }
    // A missing use_type counts as none. Such an item can still lead somewhere by its jump_link,
    // as long as that isn't over.
    if (use_type === UseType.none) {
      return jump_link && !isOver(jump_link) ? () => GameUtils.jump(jump_link) : null
    }
    // An item to compose can be used from here only at full star; null hides the button in all
    // other cases.
    const isUsable = use_type === UseType.use || (use_type === UseType.compose && isFullStar(item))
    if (!isUsable) {
      return null
    }
    return this.isOfCustomSoul() ? () => openOther('SoulDefineWin', item) : () => useFromTips(item)
  }

  /** Whether it makes souls whose skills the player chooses. */
  private isOfCustomSoul(): boolean {
    // The kind of the image is checked first, so the table of souls is searched only for items
    // that make souls. One row whose custom field is this code is enough.
    const { code, cfg } = this._vdata
    const isOfSoul = CfgUtils.getCodeType(cfg?.image) === SystemType.Soul
    const souls = zq.cfg.get('Equip').get('EquipSoul').values
    return isOfSoul && souls.some((stars) => stars.getByMap({ custom: code }).length > 0)
  }

  private drawLookButton(): void {
    const look = this._vdata.getMappingVO()
    // drawButtons has just shown the node, so it is hidden again when the item maps to no look.
    this.setShown('btnNode', look !== null)
    this.setShown('btnGetWay', false)
    this.setShown('btnSell', false)
    if (look) {
      // The offer comes first and shows the button; then it gets its own label, and a red mark
      // when a star is due.
      this.offer('btnUse', () => openOther('EquipStarUpWin', look))
      this.get('btnUse', XButton)?.setBtnLabel(this.localized('cards.sx')).showRed(isStarDue(look))
    }
  }
}
