/*
 * Draws a partner's card with figure, stars, four attributes and skills, either large for one
 * partner or narrow for two side by side. setAlone sets the sizes and show fills in the content;
 * neither calls the other. valuesOf turns a card into the map of attribute values that show reads,
 * and its result also fits the maps that a caller may pass in.
 */
import { getAttr } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { big } from '../../app/utils/big'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { Layout, register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import '../../items/widgets/SkillIcon'
import { BaseViewComp, ComStars } from '../../ui'
import { resize } from '../../ui/display/nodes'

const ATTRIBUTES = [1001, 1002, 1003, 1004] as const

/** Gives size and position of the figure for a type of presentation. */
export function poseOf(type: number): { readonly scale?: number; readonly x: number; readonly y: number } {
  // An entry holds a size in percent, then x and y; a type without one gets 100, 0, 0. A size of
  // 150 becomes scale 1.5, while 100 leaves scale out of the result, so spreading it sets none.
  const [size, x, y] = zq.cfg.get('Hatch').get('Config')[`popUpScale${type}`] ?? [100, 0, 0]
  return { ...(size !== 100 && { scale: size / 100 }), x, y }
}

interface Look {
  readonly width: number
  readonly height: number
  /** height of the partner's feet above the lower edge, and his size */
  readonly feet: number
  readonly size: number
  readonly columns: number
}
const BESIDE: Look = { width: 332, height: 330, feet: 92, size: 1.3, columns: 2 }
const ALONE: Look = { width: 640, height: 470, feet: 74, size: 2.7, columns: 4 }

/** Shows a partner's figure, attributes and skills. */
export class HatchCard extends BaseViewComp {
  /** Uses the layout for one partner or the one for two partners. */
  setAlone(isAlone: boolean): this {
    const { width, height, feet, size, columns } = isAlone ? ALONE : BESIDE
    resize(this.node, width)
    resize(this.get('standNode'), width, height)
    this.setShown('imgFrame', !isAlone)
    this.setShown('imgStage', !isAlone)
    this.setShown('imgShell', isAlone)
    this.get('mcNode')?.setScale(size, size)
    // If the node has no Layout, the values land in a throwaway object and nothing changes.
    Object.assign(this.get('mcNode', Layout) ?? {}, { pin: { centreX: 0, bottom: feet } })
    Object.assign(this.get('attrNode', Layout) ?? {}, { columns })
    return this
  }

  /** `type`: of the presentation; `values`: attributes in place of the partner's own; `rivals`: attributes to compare with */
  show(card: CardVO, type: number, values?: ReadonlyMap<number, number>, rivals?: ReadonlyMap<number, number>): void {
    const { name, quality, star, cfg } = card
    // The given values replace the partner's own as a whole. An id they lack counts as 0 below and
    // is not looked up on the card.
    const own = values ?? valuesOf(card)
    this.updateImg('imgFrame', `hatch2_bg#bg_pop_${quality}`, false)
    this.updateLabel('labName', { text: name, colour: CfgUtils.getQualityColor(quality, QualityType.Drak) })
    this.updateImg('imgQualification', `partner1_zh#zz_x_ys${cfg?.qualification ?? 1}`)
    this.updateImg('imgRace', `common1#zhongzu${cfg?.camp}`)
    this.updateImg('imgJob', `common1#zhiye${cfg?.orienta}`)
    this.updateLabel('labInfo3', cfg?.dec ?? '')
    this.get('stars', ComStars)?.setStars(star)
    zq.display.addSkeleton(card.skeletonId, this.get('mcNode'), {
      isAutoPlay: true,
      loop: true,
      actName: 'stand',
      ...poseOf(type),
    })
    for (const id of ATTRIBUTES) {
      const value = own.get(id) ?? 0
      const rival = rivals?.get(id)
      // An arrow needs a rival value that differs; without rivals, or without this id among them,
      // it stays hidden. With own 120 and rival 150 the picture ends in 01, with own 150 and rival
      // 120 in 02.
      const isChanged = rival !== undefined && rival !== value
      this.updateLabel(`labAttrName${id}`, getAttr(id, value).name)
      this.updateLabel(`labAttr${id}`, MathUtls.toOneSimple(value))
      this.setShown(`imgArr${id}`, isChanged)
      this.updateImg(`imgArr${id}`, isChanged ? `common1#img_shengjiang0${rival > value ? 1 : 2}` : '')
    }
    // A skill at level 0 is shown with its effect at level 1.
    this.updateXList(
      'listSkill',
      card.getCommonSkills(null, true).map(([skill, level]) => ({
        cfg: CfgUtils.getSkillEffByCode(skill, level || 1),
        owner: card,
        isGray: false,
        isPreview: true,
      })),
    )
  }
}

/**
 * Values are cut to whole numbers, 12.9 to 12, so fractions cause no arrow in show. If a key
 * occurs twice, the later value wins.
 */
export const valuesOf = (card: CardVO): Map<number, number> =>
  new Map(
    card
      .getAttributes()
      .toDescriptions()
      .map(({ key, value }) => [key, Math.floor(big(value).toNumber())] as const),
  )

register('HatchCard', HatchCard)
