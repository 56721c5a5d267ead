/*
 * Draws the road of handbook levels and lets the player take the next one. The model's present
 * level drives the display: drawRoad compares the stats row of that level with the row one higher
 * and shows either a skill or the attribute gains, while followLevel scrolls the road. Both are
 * handed to keepDrawn and work from the model's state, so neither depends on what an earlier run
 * drew. A tap on the button compares points and cost again before the request goes out.
 */
import { AttrEnum } from '../../app/attributes/AttrEnum'
import { AttributesVO } from '../../app/attributes/AttributesVO'
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameEvent, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { big } from '../../app/utils/big'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { CardModel } from '../../partners/CardModel'
import { CardRed } from '../../partners/CardRed'
import type { AtlasStatsRow } from '../../partners/tables'
import { BaseWinComp, XButton, XList, XListItem } from '../../ui'
import './TujianTrainItem'

/** the power of a level is counted for each unit of the line-up */
const UNITS = 6
/**
 * The first pair goes into rich text as textColor, without a hash; the second pair is set as a
 * label's colour, with one. Keep each pair with its own kind of text.
 */
const Tone = { plain: '5E3A28', marked: '188d1c', enough: '#5e3a28', missing: '#cc332f' } as const

/** Shows the levels of the handbook as a road, with the gains of the next level and the button for it. */
export class TujianTrainWin extends BaseWinComp<undefined> {
  /** the level that was last scrolled into view */
  private reached: number | undefined

  override initEvents(): void {
    this.setOnClickButton('btnAct', this.onTake)
    this.setOnClickButton('btnDetailt', () => zq.module.open(UIID.TujianDetailtWin))
    this.bindRed(CardRed.atlasLevel, undefined, 'btnAct')
    // Scrolls back to the own level even when it hasn't changed, a case that followLevel ignores.
    this.addEvent(GameEvent.TuJianPointClick, this.goToOwn)
  }

  override initView(): void {
    CardModel.ins.initSkillTJLevel()
    const words = ['handbook.tg', 'handbook.sj', 'handbook.yj', 'handbook.yssx', 'handbook.hqjf']
    this.updateRichText(
      'labDec',
      words.map((word, at) => ({ text: this.localized(word), textColor: at % 2 === 0 ? Tone.plain : Tone.marked })),
    )
    this.keepDrawn(this.drawRoad)
    this.keepDrawn(this.followLevel)
  }

  private get next(): AtlasStatsRow | null {
    return zq.cfg
      .get('Atlas')
      .get('Stats')
      .get(CardModel.ins.getAtlasLevel() + 1)
  }

  /** Scrolls to the present level when it changes. Otherwise the list stays where the player has scrolled to. */
  private followLevel(): void {
    const level = CardModel.ins.getAtlasLevel()
    // The field starts undefined, so the first run scrolls even at level 0.
    if (level !== this.reached) {
      this.reached = level
      this.goToOwn()
    }
  }

  private goToOwn(): void {
    // Positions count from 0: level 5 scrolls to position 4, and level 0 would give -1 without the
    // lower bound.
    this.get('listPoint', XList)?.scrollTo(Math.max(CardModel.ins.getAtlasLevel() - 1, 0))
  }

  private drawRoad(): void {
    const { next } = this
    const level = CardModel.ins.getAtlasLevel()
    const rows = zq.cfg.get('Atlas').get('Stats')
    const now = rows.get(level)?.stats
    const power = big(AttributesVO.create(now).getPower(0)).times(UNITS)
    this.updateLabel('lbPower', MathUtls.toOneSimple(power.toFixed(0)))
    this.updateXList('listPoint', rows.values)
    const skill = next && this.drawSkill(next)
    // With a next level, exactly one of the two boxes shows. At the highest level next is null, so
    // both are hidden and imgFullLevel takes their place.
    this.setShown('skillBox', !!skill)
    this.setShown('listAttr', !!next && !skill)
    this.updateXList('listAttr', gainsOf(now, next?.stats))
    for (const name of ['btnAct', 'img_biaoti_b3', 'boxCost']) {
      this.setShown(name, next !== null)
    }
    this.setShown('imgFullLevel', next === null)
    const isEnough = CardModel.ins.getTJNowPoint() >= (next?.dot ?? 0)
    const label = this.updateLabel('lbAdd', next?.dot ?? '')
    if (label) {
      label.colour = isEnough ? Tone.enough : Tone.missing
    }
    this.get('btnAct', XButton)?.setGrayScale(!isEnough)
  }

  /** Shows the skill that the next level brings or raises; returns false if there is none. */
  private drawSkill({ id }: AtlasStatsRow): boolean {
    // Any of the three lookups can come up empty. The labels then keep their old content, which is
    // harmless because drawRoad hides the box on false.
    const taught = CardModel.ins.getIsSKillById(id)
    const skill = taught === undefined ? null : zq.cfg.get('Atlas').get('Skill').get(taught)
    const row = skill && CfgUtils.getSkillEffByCode(skill.skill, 1)
    if (row) {
      this.updateLabel('labSkillName', row.name ?? '')
      this.updateRichText('labSkillDec', { text: CfgUtils.transferCfgDesc(row.dec), textColor: Tone.plain })
      this.get('SkillIcon', SkillIcon)?.setData({ cfg: row })
    }
    return !!row
  }

  private onTake(): void {
    // Without a next level the cost counts as infinite, so no request is sent. The test is
    // repeated here so that the greyed look of the button isn't the only thing that stops a tap.
    if (CardModel.ins.getTJNowPoint() >= (this.next?.dot ?? Number.POSITIVE_INFINITY)) {
      zq.proxy.partner.reqAtlasExpReward()
    } else {
      zq.module.toast(Tip.fewAtlasPoints)
    }
  }
}

/** Lists the gains of the next level over the present one. */
function gainsOf(now: AtlasStatsRow['stats'] = {}, next: AtlasStatsRow['stats'] = {}): AttrLine[] {
  return Object.keys(next)
    .sort((a, b) => Number(a) - Number(b))
    .flatMap((id) => {
      // An attribute at 100 now and 150 next gives 50; one missing from the present level counts
      // from 0. Equal values drop out, and attributes that only the present level has are not
      // listed.
      const gain = big(next[id] ?? 0).minus(now[id] ?? 0)
      return gain.isZero() ? [] : [CfgUtils.getAttr(id, gain)]
    })
}

export class TujianTrainAttrItem extends XListItem<AttrLine> {
  override dataChanged(): void {
    const { key, name, showValue } = this.data
    this.updateLabel('labName', name)
    this.updateLabel('labVal', `+${showValue}`)
    this.updateImg('imgIcon', AttrEnum.getAttrIcon(key), false)
  }
}

register('TujianTrainAttrItem', TujianTrainAttrItem)
