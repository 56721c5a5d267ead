/*
 * Draws one unit of any kind on a small card. updateBaseView lays the fields that templetOf finds
 * for the kind over the full defaults of getBaseTemplet, and setViewByTemplet writes the result to
 * the nodes. Subclasses can change the defaults, the name or the tap without touching the rest.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { register } from '../../engine'
import { RoleVO } from '../../role/RoleVO'
import { TreasuredVO } from '../../treasures/TreasuredVO'
import { ComStars, XListItem } from '../../ui'
import { CardVO } from '../CardVO'
import { chipNeed, isWhole, type Unit } from './unitOptions'

/** Everything on the card that differs from kind to kind. */
export interface UnitTemplet {
  background: string
  description: string
  /**
   * Hex digits without the leading #, which setViewByTemplet adds.
   */
  colour: string
  starPlate: string
  stars: number
  job: string
  isDead: boolean
  isCheering: boolean
}

const ON_CARD = 'FFFAD9'
const ENOUGH = '64FF73'

/**
 * A star of 0 gives an empty plate path and hides the stars.
 */
const starsOf = ({ star = 0, quality = 0 }: Unit) => ({
  starPlate: star > 0 ? `common1#card_rect_${quality}` : '',
  stars: star,
})

function fighterTemplet(vo: Unit): Partial<UnitTemplet> {
  // The test for isDead is negated, so a rate that is not a number counts as dead too. No
  // background is given, so the one from getBaseTemplet stays.
  return {
    description: String(vo.level),
    colour: ON_CARD,
    ...starsOf(vo),
    job: `common1#zhiye_${vo.cfg?.orienta}i`,
    isDead: !(vo.getHpRate() > 0),
    isCheering: vo instanceof CardVO && vo.getMeta('is_cheer') > 0,
  }
}

function chipTemplet(vo: Unit): Partial<UnitTemplet> {
  const quality = vo.cfg?.quality ?? 0
  // With a count of 12 and a need of 30 the text is 12/30; the colour follows isWhole and not this
  // text.
  return {
    background: `common1#card_${quality}`,
    description: `${vo.count}/${chipNeed(quality)}`,
    colour: isWhole(vo) ? ENOUGH : ON_CARD,
  }
}

function templetOf(vo: Unit | null): Partial<UnitTemplet> {
  if (!vo) {
    return {}
  }
  // Classes are checked first, then the tag; whatever is left is treated as a chip.
  if (vo instanceof CardVO || vo instanceof RoleVO) {
    return fighterTemplet(vo)
  }
  if (vo instanceof TreasuredVO) {
    return {
      background: `common1#card_${vo.quality}`,
      description: vo.showLevel > 0 ? String(vo.showLevel) : '',
      colour: ON_CARD,
      ...starsOf(vo),
    }
  }
  return vo.tag === SystemType.Beauty ? { background: `common1#itembox_zz${vo.quality}` } : chipTemplet(vo)
}

/** A small card of one unit: its identity, its strength, and whether it can fight. */
export class BattleUnitItem<Data = Unit | null> extends XListItem<Data> {
  override initEvents(): void {
    this.makeButton('body', this.onTapBtn)
  }

  override dataChanged(): void {
    this.updateBaseView(this.data as unknown as Unit | null)
  }

  /** Hook: the card was tapped. */
  onTapBtn(): void {}

  getBaseTemplet(): UnitTemplet {
    return {
      background: '',
      description: '',
      colour: 'FFFFFF',
      starPlate: '',
      stars: 0,
      job: '',
      isDead: false,
      isCheering: false,
    }
  }

  updateBaseView(data: Unit | null | undefined): void {
    // A unit with getValid may turn out to be none, and is then drawn as an empty card.
    const vo = (data?.getValid ? data.getValid() : data) ?? null
    // Starting from all defaults clears what the last unit left on a reused card.
    this.setViewByTemplet({ ...this.getBaseTemplet(), ...templetOf(vo) })
    this.updateImg('imgIcon', vo ? vo.icon : 'common1#card_0')
    this.updateName(vo)
  }

  updateName(vo: Unit | null): void {
    const label = this.updateLabel('labName', vo?.name ?? '')
    if (label && vo) {
      // A quality of 0 on the unit itself counts; only a missing one falls back to its config.
      label.colour = CfgUtils.getQualityColor(vo.quality ?? vo.cfg?.quality ?? 0)
    }
  }

  setViewByTemplet(templet: UnitTemplet): void {
    this.updateImg('imgBg', templet.background)
    const label = this.updateLabel('labDesc', templet.description)
    if (label) {
      label.colour = `#${templet.colour}`
    }
    this.updateImg('imgStars', templet.starPlate)
    this.get('stars', ComStars)?.setStars(templet.stars)
    this.setShown('stars', templet.stars > 0)
    this.setShown('imgJob', templet.job !== '')
    this.updateImg('imgJob', templet.job)
    this.setShown('imgDead', templet.isDead)
    this.setShown('imgCheer', templet.isCheering)
  }
}

register('BattleUnitItem', BattleUnitItem as new () => BattleUnitItem)
