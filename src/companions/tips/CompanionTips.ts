/*
 * Draws the tips of one companion from the VO in the window's data. Without stages the VO is drawn
 * as it came; with them, each tab first overwrites that same VO with the record that the subclass
 * gives for the stage. Both ways end in `setView`, which leaves the skill cells to the subclass.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { BAG_TYPE_NAME } from '../../items/BagEnum'
import { BaseItem, BaseWinComp, TipsColor } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import type { CompanionScreens } from '../screens'

interface TipOptions {
  /** shows the companion new and fully grown */
  readonly showTab?: boolean
}

export interface CompanionTipData<V> {
  /** its own: the window changes it */
  readonly vo: V
  readonly args?: TipOptions | null
}

/**
 * These numbers are also the endings of the node names `nodeTab1` and `nodeTab2`, so `choose`
 * finds the wrong tab if they change alone.
 */
const NEW = 1
const GROWN = 2
type Stage = typeof NEW | typeof GROWN

/** Explains a companion: its kind, skills and attributes. */
export abstract class CompanionTips<V extends CompanionVO> extends BaseWinComp<CompanionTipData<V>> {
  protected abstract readonly screens: CompanionScreens<V>
  /** drawer of the bag that its chips lie in: its kind has the same name */
  protected abstract readonly drawer: number
  override _darkAlpha = 0

  override initEvents(): void {
    this.setOnClickButton('nodeTab1', () => this.choose(NEW))
    this.setOnClickButton('nodeTab2', () => this.choose(GROWN))
  }

  override initView(): void {
    const { vo, args } = this._vdata
    // Either source is enough: the opener's arguments or the options that the VO itself carries.
    const hasStages = args?.showTab === true || (vo.options as TipOptions | undefined)?.showTab === true
    this.setShown('tabLevel', hasStages)
    if (hasStages) {
      // `choose` ends in `setView`, so this branch needs no drawing of its own.
      this.choose(GROWN)
    } else {
      this.setView(vo)
    }
  }

  protected setView(vo: V): void {
    const { newQuality: quality, name, cfg, star } = vo
    const lines = this.screens.model().getShowAttr(vo.getAttributes())
    this.get('BaseItem', BaseItem, { data: vo })
    this.updateImg('imgBg', `common1_bg#tips${quality}_g3`, false)
    this.updateLabel('labelAttrKey', lines.map((line) => `${line.name}：${line.showValue}`).join('\n'))
    this.updateLabel('labelName', { text: name, colour: vo.colour(QualityType.TipsName) })
    this.updateLabel('lbDec', { text: cfg?.dec ?? '', colour: `#${TipsColor.tipsRule}` })
    this.updateLabel('labelType', `${this.localized('tips.leixing')}${BAG_TYPE_NAME[this.drawer] ?? ''}`)
    this.updateLabel('labelQua', `${this.localized('tips.pinzhi')}${CfgUtils.getQualityName(quality)}`)
    this.updateLabel('labelExt', this.localized('tips.xianlvjingjie', star))
    this.drawSkills(vo)
  }

  protected abstract drawSkills(vo: V): void

  /** Gives the record of the companion at its first level, or at its highest. */
  protected abstract recordAt(vo: V, isGrown: boolean): object

  private choose(stage: Stage): void {
    const { vo } = this._vdata
    for (const one of [NEW, GROWN]) {
      const isChosen = one === stage
      this.updateImg(`nodeTab${one}.xbg`, isChosen ? 'skin#tabOn' : 'skin#tabOff', false)
      this.updateLabel(`nodeTab${one}.xtxt`, { colour: isChosen ? '#441b0a' : '#fff1c1' })
    }
    // The record goes into the VO before the drawing, because `setView` reads quality, star and
    // attributes from it. Nothing here puts the earlier values back.
    vo.update({ code: vo.code, ...this.recordAt(vo, stage === GROWN) })
    this.setView(vo)
  }
}
