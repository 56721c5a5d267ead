/*
 * Draws the compact statistics of a unit: its card, a mark for the most valuable one, and bars for
 * damage dealt, healed and taken. COLUMNS ties each bar to its value, its maximum, its pictures
 * and its colour, and both components here draw from it. PartnerSucLoseItem draws three columns
 * for one unit, while PartnerShowHurtItem draws a single column from values it is given. cardOf
 * chooses the kind of card from the unit and its slot.
 */
import { MathUtls } from '../../app/utils/MathUtls'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import type { SideStatistics } from '../../battle/report/BattleRecord'
import { shenTongIdx, xianLvIdx } from '../../battle/slots'
import { BeautyVO } from '../../companions/BeautyVO'
import { FairyVO } from '../../companions/FairyVO'
import { register, Sprite } from '../../engine'
import { CardVO } from '../../partners/CardVO'
import { realSkins } from '../../partners/PartnerSkins'
import { RoleVO } from '../../role/RoleVO'
import { DisplayUtils } from '../../ui/display/DisplayUtils'
import { BaseViewComp } from '../../ui/views/BaseViewComp'
import type { BaseItem } from '../../ui/widgets/BaseItem'

const IMAGES = 'gui/fight/img/winlose#'

/** Dealt, healed, taken: the same everywhere. */
export const COLUMNS = [
  { value: 'hurt', most: 'hurtMax', bar: `${IMAGES}state_dps`, icon: `${IMAGES}icon_atk`, colour: '#DD6F56' },
  { value: 'cure', most: 'cureMax', bar: `${IMAGES}state_tx`, icon: `${IMAGES}icon_tk`, colour: '#60B081' },
  { value: 'doHurt', most: 'doHurtMax', bar: `${IMAGES}state_abs`, icon: `${IMAGES}icon_abs`, colour: '#5499D9' },
] as const

/**
 * Position of doHurt in COLUMNS; reordering the columns means changing this too.
 */
const TAKEN = 2

export interface UnitStatistics {
  unit: PartnerUnitVO
  hurtDatas: SideStatistics | undefined
  /**
   * Row number; the row with 0 also carries the column icons.
   */
  index: number
  /** has fallen by the end of the fight, seen or skipped */
  isDead: boolean
}

const isCompanion = ({ idx }: PartnerUnitVO): boolean => shenTongIdx.includes(idx) || xianLvIdx.includes(idx)

/** The unit as its card shows it. */
function cardOf(unit: PartnerUnitVO) {
  const { cid: code, star, level = 1, idx } = unit
  // Tested before the slots, so a player's unit becomes a role wherever it stands.
  if (unit.isPlayer) {
    // the picture's name ends with the look, and its last digit is the sex
    const head = Number(/(\d+)$/.exec(unit.headId ?? '')?.[1] ?? 0)
    // A picture name ending in 1012 gives sex 2, head 1012 and skin 1010; without digits at the
    // end all three are 0.
    const looks = { sex: head % 10, head, skins: [head - (head % 10)] }
    const { refining_level, name, uid } = unit
    return new RoleVO({ code, level, refining_level, name, role_id: uid as number, ...looks })
  }
  if (shenTongIdx.includes(idx)) {
    return new BeautyVO().update({ code, star, level_id: level }, true)
  }
  if (xianLvIdx.includes(idx)) {
    return new FairyVO().update({ code, star, level }, true)
  }
  const dresses = realSkins([{ key: Number(unit.skinId ?? 0), value: 0 }])
  return new CardVO({ code, star, level, dresses })
}

/** The statistics of one unit. */
export class PartnerSucLoseItem extends BaseViewComp<UnitStatistics> {
  override dataView(): void {
    if (this._vdata) {
      this.redraw()
    }
  }

  override setViewData(data: UnitStatistics): this {
    super.setViewData(data)
    // Data that comes before the view is shown isn't drawn here; dataView draws it later.
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  private redraw(): void {
    const { unit, hurtDatas, index, isDead } = this._vdata
    const card = this.get('partnerFormatItem')
    const item = card?.getComponent<BaseItem>('BaseItem')
    if (item) {
      item.data = cardOf(unit)
    }
    DisplayUtils.setNodeGray(card, isDead)
    // Without statistics the mvp is undefined and the mark stays hidden.
    const mark = this.setShown('win_mvp', hurtDatas?.mvp === unit.idx)
    DisplayUtils.setNodeGray(mark, isDead)
    const own = hurtDatas?.hurtValue[unit.idx]
    COLUMNS.forEach(({ value, most, bar, icon, colour }, at) => {
      // Companions have no column for damage taken, so its bar, number, background and icon are
      // hidden.
      const isShown = at !== TAKEN || !isCompanion(unit)
      for (const name of [`spMask${at}`, `hurtNum${at}`, `barBg${at}`]) {
        this.setShown(name, isShown)
      }
      this.setShown(`icon_atk${at}`, isShown && index === 0)
      const amount = own?.[value] ?? 0
      // A missing or zero maximum falls back to the unit's own amount: 300 without a maximum fills
      // the bar, and 0 leaves it empty.
      const whole = hurtDatas?.[most] || amount
      this.updateImg(`icon_atk${at}`, icon)
      this.updateImg(`spMask${at}`, bar)
      const sprite = this.get(`spMask${at}`, Sprite)
      if (sprite) {
        // 300 of 1200 fills a quarter; an amount above the maximum is capped at a full bar.
        sprite.fill = whole > 0 ? Math.min(amount / whole, 1) : 0
      }
      this.updateLabel(`hurtNum${at}`, { text: MathUtls.toOneSimple(amount), colour })
    })
  }
}

register('PartnerSucLoseItem', PartnerSucLoseItem)

/** One bar of these alone. */
export class PartnerShowHurtItem extends BaseViewComp<{
  type: 1 | 2 | 3
  value: number
  maxValue: number
  index: number
}> {
  override dataView(): void {
    const { type, value, maxValue, index } = this._vdata
    // Types count from 1 and columns from 0, so type 3 is damage taken.
    const { bar, icon, colour } = COLUMNS[type - 1] as (typeof COLUMNS)[number]
    // Taking the larger of the two keeps the fill at 1 or below: a value of 500 with a maximum of
    // 400 gives 500 / 500.
    const whole = Math.max(value, maxValue)
    this.updateImg('imgSp', bar)
    this.updateImg(this.setShown('icon_atk', index === 0), icon)
    const sprite = this.get('spMask', Sprite)
    if (sprite) {
      sprite.fill = whole > 0 ? value / whole : 0
    }
    this.updateLabel('hurtNum', { text: MathUtls.toOneSimple(value), colour })
  }
}

register('PartnerShowHurtItem', PartnerShowHurtItem)
