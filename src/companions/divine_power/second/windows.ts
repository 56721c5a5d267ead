// Variants of the windows of divine powers. No code opens them: the same names open GodtonTipsWin, GodtonResetWin and so on.
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register, TouchEventName } from '../../../engine'
import { getSkillCfgForTips, isPassive, type SkillData, SkillIcon } from '../../../items/widgets/SkillIcon'
import { SkillStarItem } from '../../../partners/skills/SkillLvDesc'
import { levelRows } from '../../../partners/skills/skillLevels'
import { BaseWinComp, type Rich, TipsColor } from '../../../ui'
import { BeautyModel } from '../../BeautyModel'
import type { BeautyVO } from '../../BeautyVO'
import '../../page/CompanionAttrItem'
import { GodtonResetWin, GodtonUpStarSucWin } from '../growth/windows'
import { costOf } from '../skill'
import { GodtonTipsWin } from '../tips/GodtonTipsWin'

/** Resets a divine power: the price of its levels and its law is refunded, its stars stay. */
export class SecondBeautyResetWin extends GodtonResetWin {
  /**
   * The quality picks one cost column, and the same column is read from the level row and from the
   * law row. A power of quality 5 reads `reborn_upgrade_cost5` in both, and `combineItems` joins
   * the two lists into one. A row that is absent passes undefined.
   */
  protected override refund(vo: BeautyVO): readonly (readonly [code: number, count: number])[] {
    const column = `reborn_upgrade_cost${vo.quality}` as const
    return GameUtils.combineItems(vo.getLevelCfg()?.[column], vo.getRuleLevelCfg()?.[column])
  }

  protected override explain(): string {
    return this.localized('beauty.rebornRule')
  }
}

/** Any tap closes the good news. */
export class SecondBeautyStarBreakWin extends GodtonUpStarSucWin {
  /**
   * Listens on the window's own node besides what the base class sets up. `this` is passed along
   * so that `close` runs on the window.
   */
  override initEvents(): void {
    super.initEvents()
    this.node.on(TouchEventName.End, this.close, this)
  }
}

/**
 * Both flags travel in `options` of the view object. A flag left out counts as false, so its
 * button stays hidden.
 */
interface TipButtons {
  readonly btnTrainVisible?: boolean
  readonly btnReplaceVisible?: boolean
}

/** Explains a divine power, with buttons to raise it and to replace it in the line-up. */
export class SecondBeautyTipsWin extends GodtonTipsWin {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnChange', () => zq.module.open(UIID.BeautyBattleWin))
  }

  /**
   * The flags are read after the base class has set up the view. `btnNode` shows as soon as one
   * flag is true: with only `btnReplaceVisible` set, `btnNode` and `btnChange` show while `btnPY`
   * is hidden.
   */
  override initView(): void {
    super.initView()
    const { btnTrainVisible = false, btnReplaceVisible = false } = (this._vdata.vo.options ?? {}) as TipButtons
    this.setShown('btnPY', btnTrainVisible)
    this.setShown('btnChange', btnReplaceVisible)
    this.setShown('btnNode', btnTrainVisible || btnReplaceVisible)
  }
}

/** Shows the attributes that the line-up and the fetters add. */
export class SecondBeautyAttrWin extends BaseWinComp {
  /**
   * The keys of `lists` are the endings of node names: `Attr` fills `listAttr` and toggles
   * `lbNoAttr`. A new key therefore needs both nodes in the layout. The `lbNo` node shows just
   * when its list is empty.
   */
  override initView(): void {
    const model = BeautyModel.ins
    const lists = {
      Attr: model.getShowAttr(model.getBattleAttr()),
      Fetter: model.getFetterAttr().toDescriptions(),
    }
    for (const [name, lines] of Object.entries(lists)) {
      this.updateXList(`list${name}`, lines)
      this.setShown(`lbNo${name}`, lines.length === 0)
    }
  }
}

/** Explains a skill, with the star that brings each level. */
export class SecondBeautySkillTipsWin extends BaseWinComp<SkillData> {
  override _darkAlpha = 0

  /**
   * Without a row the id falls back to 0 and the name to an empty text. The cooldown label gets
   * its words even for a passive skill, where it is hidden.
   */
  override initView(): void {
    const row = getSkillCfgForTips(this._vdata)
    const owner = this._vdata.owner as unknown as BeautyVO
    const { id = 0, name = '' } = row ?? {}
    this.updateLabel('labelName', name)
    this.get('SkillIcon', SkillIcon)?.setData(this._vdata)
    this.setShown('labelCd', !isPassive(id))
    this.updateLabel('labelCd', this.localized('beauty.jinenglengquehuihe', costOf(id).cd))
    // The level is the row's `cid` without its last two digits: 305 gives 3.
    for (const { cid, dec } of levelRows(id)) {
      this.addLevel(owner, Math.floor(cid / 100), CfgUtils.transferCfgDesc(dec))
    }
  }

  /**
   * Adds one row once its prefab has loaded. The index in `skill_lv` is a star, and the search
   * takes the first star above the owner's that gives exactly this level. With [1, 1, 2, 2, 3] and
   * star 1, level 2 is found at star 2 and level 3 at star 4. If nothing matches, the length of
   * the list stands in, here 5.
   */
  private addLevel(owner: BeautyVO, level: number, words: Rich): void {
    const levels = owner.cfg?.skill_lv ?? []
    const isActive = owner.getSkillLevel() >= level
    const found = levels.findIndex((one, star) => star > owner.star && one === level)
    const star = found < 0 ? levels.length : found
    const condition = { text: `\n${this.localized('tips.jinengxingjijiesuo', star)}`, textColor: TipsColor.skillCond }
    this.loadPrefabNode('gui/common/SkillStarItem', SkillStarItem, (node, item) => {
      this.get('skillStarList')?.addChild(node)
      const textColor = isActive ? TipsColor.skillAct : TipsColor.skillUnAct
      // The field `star` carries the skill level here. The star that unlocks the level appears
      // just in the condition, which is added while the level isn't reached.
      item.setData({ star: level, desc: [{ text: words, textColor }, ...(isActive ? [] : [condition])] })
    })
  }
}

register('BeautyResetWin', SecondBeautyResetWin)
register('BeautyStarBreakWin', SecondBeautyStarBreakWin)
register('BeautyTipsWin', SecondBeautyTipsWin)
register('BeautyAttrWin', SecondBeautyAttrWin)
register('BeautySkillTipsWin', SecondBeautySkillTipsWin)
