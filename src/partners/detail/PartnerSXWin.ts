import type { AttributesVO } from '../../app/attributes/AttributesVO'
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Race } from '../../app/items/GameEnum'
import { GameEvent, models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { Layout, register, TouchEventName } from '../../engine'
import { resetEquips } from '../../equipment/gear/resetEquips'
import { openOther } from '../../items/otherViews'
import { RoleModel } from '../../role/RoleModel'
import { BaseItem, BasePanelComp, ComStars, GameResPath, SkeletonComponet, showBlows, XListItem } from '../../ui'
import '../attributes/attributeCells'
import '../growth/panels'
import '../skills/PartnerSkillItem'
import { CardModel } from '../CardModel'
import { CardVO } from '../CardVO'
import type { PartnerViewData } from '../info/HideShowTypeEnum'
import { FadingTip } from '../widgets/FadingTip'
import { drawEquipPage } from './equipPage'
import { drawLevelPage } from './levelPage'
import { BUST, SHEET } from './sheet'
import { celebrateStar, drawStarPage, raiseStar, takeWildChips } from './starPage'

export const DetailPage = { Head: -1, Level: 0, Equip: 1, Star: 2, Skin: 3 } as const
export type DetailPage = (typeof DetailPage)[keyof typeof DetailPage]

const BOXES = ['boxUp', 'boxEquip', 'boxSx', 'boxSkin'] as const
/** file ending of the large figure, and how far below its place it stands */
const LARGE = 'sp'
const LARGE_Y = -400

interface SkinPanel {
  setData(data: PartnerViewData): unknown
}

/** Everything about one partner, in pages below its picture: level, gear, stars and skins. */
export class PartnerSXWin extends BasePanelComp<PartnerViewData> {
  vo: CardVO | null = null
  typePage: DetailPage = DetailPage.Level
  /** false while a new star is on its way and being celebrated */
  isCanClickUp = true
  private modelId = 0
  private csModelId = 0
  private _haveJuex = false
  /** a copy of the partner from before the last star */
  private oldVo: CardVO | null = null
  private readonly tip = new FadingTip()
  private showIdx = 0

  override setData(data: PartnerViewData, page: DetailPage = this.typePage): this {
    this.setViewData(data)
    this.typePage = page
    if (this.isPanelInited) {
      this.node.active = true
      this.onUpdateInfo()
    } else {
      this.loadPanel()
    }
    return this
  }

  override initEvents(): void {
    const taps: { readonly [name: string]: () => unknown } = {
      btnUpLevel: () => this.vo && zq.proxy.partner.reqUpgrade(this.vo.code),
      btnUp: this.clickUp,
      btnAdd: () => this.vo && takeWildChips(this.vo),
      btnEquipUp: () => this.vo && CardModel.ins.onOneKeyUpEquip(this.vo),
      btnEquipReset: () => this.vo && resetEquips(this.vo),
      btnReset: this.onReset,
      btnDetails: () => zq.module.open(UIID.PartnerAllAttrWin, this.vo),
      btnRank: () => zq.module.open(UIID.PartnerRankWin, this.vo),
      btnSkinAttr: this.showSkinAttributes,
      imgGo: () => openOther('RoleRealmPage'),
      btnXZ: () => openOther('RoleInfoPage', { vo: RoleModel.ins.vo, tabIdx: 1 }),
      imgZhiYe3: () => this.showTip(CfgUtils.getJobName(this.vo?.cfg?.orienta ?? 0), 1, 'imgTip1'),
      imgZhongZu3: () => this.showTip(CfgUtils.getRaceName(this.vo?.cfg?.camp ?? 0), 2, 'imgTip2'),
    }
    for (const [name, tap] of Object.entries(taps)) {
      this.makeButton(name, tap)
    }
    this.get('skinAttrNode')?.on(TouchEventName.End, () => this.setShown('skinAttrNode', false), this)
    this.addEvent(GameEvent.PartnerXMClose, this.onAngleReset)
    this.addEvent(GameEvent.PartnerSkinUpdate, (_, skin) => this.previewSkin(skin))
  }

  override initShow(): void {
    this.isCanClickUp = true
    this.onUpdateInfo()
    this.registerGuide('PartnerSXWin.btnUp', 'btnUp')
  }

  private get isShownOnly(): boolean {
    return !!this._vdata.hideBtn
  }

  // ---------------------------------------------------------------- drawing

  onUpdateInfo(): void {
    if (this._vdata?.vo && this.node.activeInHierarchy) {
      this.keepDrawn(this.drawPartner)
    }
  }

  private drawPartner(): void {
    const { vo: card } = this._vdata
    this.vo = card
    const { typePage: page, isShownOnly } = this
    for (const [at, name] of BOXES.entries()) {
      this.setShown(name, at === page)
    }
    const isSkins = page === DetailPage.Skin
    for (const name of ['imgLevel', 'boxDec', 'imgPower']) {
      this.setShown(name, !isSkins)
    }
    this.setShown('btnSkinAttr', isSkins)
    this.setShown('btnReset', page === DetailPage.Level && !isShownOnly)
    this.updateImg('imgMoXin', `partner2#img_moxin${isSkins ? 2 : ''}`, false)
    const sheet = page === DetailPage.Head ? 'words' : isShownOnly && page === DetailPage.Level ? 'shown' : 'full'
    zq.display.setNodeSize(this.get('boxSheet'), { height: SHEET[sheet] })
    const { imgFull, imgMoXin } = BUST[sheet === 'words' ? 'alone' : 'beside']
    this.get('imgFull', Layout, imgFull)
    this.get('imgMoXin', Layout, imgMoXin)
    this.setDropVoData(card)
    this.drawPage(card)
  }

  private drawPage(card: CardVO): void {
    switch (this.typePage) {
      case DetailPage.Level:
        this._haveJuex = drawLevelPage(this, card, this.isShownOnly)
        break
      case DetailPage.Equip:
        drawEquipPage(this, card, this.isShownOnly)
        break
      case DetailPage.Star: {
        const { oldVo } = this
        const isSame = oldVo?.code === card.code && oldVo.star === card.star
        drawStarPage(this, card, isSame, this.isShownOnly)
        this.oldVo = isSame ? oldVo : card.clone()
        break
      }
      case DetailPage.Skin:
        this.drawSkins()
    }
  }

  private drawSkins(): void {
    const panel = this.get('boxSkin')?.getComponent('PartnerSkinPanel') as unknown as SkinPanel | null
    panel?.setData({ ...this._vdata })
    // it was asked for once
    this._vdata.skinId = undefined
  }

  /** Shows the partner's name and stars above all pages. */
  setDropVoData(card: CardVO): void {
    const { cfg, star } = card
    const { camp, orienta } = cfg ?? {}
    this.setShown('imgSz', CardModel.ins.checkIsTeamByCode(card.code) && !this._vdata?.hideBtn)
    this.updateImg('imgZhongZu3', `common1#zhongzu${camp}`)
    this.updateImg('imgZhiYe3', `common1#zhiye${orienta}`)
    this.updateImg('imgBg', `partner1_bg#bg_${camp}`, false)
    this.updateLabel('labName', card.name)
    this.updateLabel('labDec', cfg?.dec ?? '')
    this.updateLabel('labLevel', this.localized('cards.dengji', card.level))
    this.updateLabel('labPower', MathUtls.toOneSimple(card.power))
    this.setShown('boxStarTitle', star > 0)
    this.updateLabel('lbStar', this.localized('cards.starLevel', star))
    this.get('ComStars', ComStars)?.setStars(star)
    this.setShown('boxStarBar', !!card.getStarCfg(1) && !this._vdata?.hideBtn)
    const stage = card.getHsPath
    this.setShown('imgHS', stage !== '')
    this.updateImg('imgHS', stage, false)
    this.drawFigures(card, card.skeletonId)
  }

  private drawFigures(card: CardVO, skeleton: number): void {
    if (skeleton !== this.modelId) {
      this.modelId = skeleton
      const figure = zq.display.addSkeleton(skeleton, this.get('mcNode'), {
        actName: 'stand',
        isAutoPlay: true,
        tag: UIID.PartnerInfoWin,
        suffix: card.getSkinSuffix(),
      })
      showBlows(figure)
    }
    const isCreation = card.cfg?.camp === Race.Creation
    const portrait = `picture@fullbodyicon/${GameResPath.skeIdExchange(skeleton)}_f`
    this.updateImg('imgFull', isCreation ? '' : portrait, false)
    this.drawLarge(isCreation ? skeleton : 0)
  }

  /** Creation's own don't keep still on a picture. */
  private drawLarge(skeleton: number): void {
    if (skeleton === this.csModelId) {
      return
    }
    this.csModelId = skeleton
    const place = this.get('imgEff')
    if (skeleton === 0) {
      place?.getComponent(SkeletonComponet)?.dispose()
      return
    }
    const row = zq.cfg.get('Resources').get('ResourcesAction').get(UIID.PartnerInfoWin)
    zq.display.addSkeleton(skeleton, place, {
      suffix: LARGE,
      loop: true,
      isAutoPlay: true,
      scale: (row?.partner_sp ?? 100) / 100,
      y: LARGE_Y,
    })
  }

  private previewSkin(skin: number): void {
    if (this.typePage === DetailPage.Skin && this.vo && this.isPanelInited) {
      this.drawFigures(this.vo, skin)
    }
  }

  private showTip(words: string, index: number, box: string): void {
    const isSame = this.tip.isShown && this.showIdx === index
    this.tip.hide()
    if (!isSame) {
      this.showIdx = index
      this.updateLabel(`${box}.labTip`, words || (this.vo?.name ?? ''))
      this.tip.show(this.get(box))
    }
  }

  // ---------------------------------------------------------------- taps

  private clickUp(): void {
    if (this.isCanClickUp && this.vo instanceof CardVO) {
      raiseStar(this, this.vo)
    }
  }

  /** The window that celebrated a new star has closed. */
  private onAngleReset(): void {
    this.isCanClickUp = true
    if (this.vo) {
      celebrateStar(this, this.vo)
    }
  }

  private onReset(): void {
    const { vo } = this
    const title = 'cards.reborn_prompt'
    if (this._haveJuex) {
      openOther('PartnerResetHSWin', { vo, addAll: true, title })
    } else if ((vo?.level ?? 0) > 1) {
      openOther('PartnerResetWin', { vo, addAll: true, addHS: false, title })
    } else {
      zq.module.toast(Tip.notGrown)
    }
  }

  /** The attributes that skins give to their partner, and to all partners of its line-up. */
  private showSkinAttributes(): void {
    const { vo } = this
    const team = vo?.getOwner() as { getAllSkinsAttributes?(): AttributesVO } | null
    const all = (team?.getAllSkinsAttributes ? team : models.FormModel.getMain()) as ReturnType<
      typeof models.FormModel.getMain
    >
    const own = pairsOf(vo?.getSkinsAttributes())
    const shared = pairsOf(all.getAllSkinsAttributes())
    if (own === '' || shared === '') {
      zq.module.toast('role.wsx', true)
      return
    }
    this.setShown('skinAttrNode', true)
    this.updateRichText('richOwn', own)
    this.updateRichText('richAll', shared)
  }
}

/** Two attributes a line. */
function pairsOf(attributes: AttributesVO | undefined): string {
  const words = (attributes?.toDescriptions() ?? []).map(({ name, showValue }) => `${name}  +${showValue}`)
  return words.map((word, at) => (at === 0 ? word : `${at % 2 === 0 ? '\n' : '     '}${word}`)).join('')
}

/** A partner in lists from which one is picked. */
export class PartnerSXItem extends XListItem<CardVO> {
  override dataChanged(): void {
    const { data: card } = this
    const isInTeam = CardModel.ins.checkIsTeamByCode(card.code)
    this.get('BaseItem', BaseItem, { data: card.carry({ lvVisible: true, hasFlag: isInTeam }) })
    this.setShown('chuzhan', isInTeam)
    this.showGrowth(CardModel.ins.checkUpStarRdByCode(card.code), [-10, -10])
  }

  override onSelected(isSelected: boolean): void {
    this.get('BaseItem')?.setScale(isSelected ? 0.9 : 0.8)
  }
}

/** The gain of an attribute by the next star. */
export class StarGainItem extends XListItem<AttrLine> {
  override dataChanged(): void {
    const { key, name, showValue } = this.data
    this.updateImg('imgAttr', `common1_attr#stat_${key}`)
    this.updateLabel('labName', `${name}${this.localized('hatch.tisheng')}`)
    this.updateLabel('labValue', showValue)
  }
}

register('PartnerSXWin', PartnerSXWin)
register('StarGainItem', StarGainItem)
register('PartnerSXItem', PartnerSXItem)
