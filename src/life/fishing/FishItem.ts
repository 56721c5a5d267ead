/*
 * Draws a fish as a list cell and gives other views of the contest two small helpers. New data
 * leads to updateView, which looks up the row of the fish through the contest model, fills the
 * inner BaseItem and then draws rank and name. A tap hands the same FishCell on to the tip view,
 * so flags meant for the tip travel with the cell without being used here.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import { StringUtils } from '../../app/utils/StringUtils'
import { Label, register } from '../../engine'
import { BaseItem, XListItem } from '../../ui'
import type { FishingModel } from './FishingModel'
import { FishingVar } from './FishingVar'
import { atlasPicture, percentOf, waterPicture } from './pictures'

const LONGEST_NAME = 8
/** places from this one on share a picture */
const TAGS = 4

/** Data of a fish for cells and tips. */
export interface FishCell {
  /** the event whose tables describe the fish */
  readonly actId: number
  readonly id: number
  /** perfection, in ten-thousandths; 0 for none */
  readonly percent: number
  /** place in the ranking of its kind; 0 without one */
  readonly rankTag: number
  /**
   * The name stays hidden unless this is true, whereas the rank is drawn unless showRank is false.
   */
  readonly showName?: boolean
  readonly isGray?: boolean
  /** `QualityType` of the name */
  readonly nameColType?: number
  readonly showRank?: boolean
  readonly unClick?: boolean
  /**
   * This flag and the next one are not read by the cell; the tip view shows its ranking and share
   * buttons by them.
   */
  readonly tipsShowRank?: boolean
  readonly tipsShowShare?: boolean
}

/**
 * The type argument is only an assertion, so actId must be the id of a fishing contest.
 */
export const contestOf = (actId: number): FishingModel => models.YunModel.getModel<FishingModel>(actId)
/**
 * Expects a rank of 1 or more. Rank 2 gives tag_quanfu02, while 4 and 9 both give tag_quanfu04.
 */
export const rankTag = (model: FishingModel, rank: number): string =>
  atlasPicture(model, `tag_quanfu0${Math.min(rank, TAGS)}`)

/** Shows a fish. */
export class FishItem extends XListItem<FishCell | undefined> {
  override initEvents(): void {
    this.setOnClickButton('fishBtn', this.onTap)
  }

  override dataChanged(): void {
    this.updateView()
  }

  updateView(): void {
    const { data } = this
    const row = data && contestOf(data.actId).fishRow(data.id)
    if (!data || !row) {
      return
    }
    const { actId, id, percent, isGray = false } = data
    const cell = this.get('BaseItem', BaseItem)
    cell?.setScaleByCfg()
    // The cell may have drawn another fish before, so its effects go first; a grey fish gets no
    // new one below.
    cell?.hideEff()
    cell?.setStars()
    cell?.setItemByRectType(row.quality)
    cell?.updateIcon(waterPicture(contestOf(actId), `fish_${id}`))
    cell?.useGrayscale(isGray)
    if (!isGray) {
      cell?.addQualityEff(row.quality)
    }
    this.updateLabel(cell?.partNode('labNum'), percentOf(percent))
    this.drawRank(data)
    this.drawName(data, row)
  }

  private drawRank({ actId, rankTag: rank, showRank = true }: FishCell): void {
    // A rank of 0 means no place, so picture and text are both emptied then, just as with showRank
    // set to false.
    const isShown = rank > 0 && showRank
    this.setShown('imgRank', isShown)
    this.updateImg('imgRank', isShown ? rankTag(contestOf(actId), rank) : '', false)
    this.updateLabel('labRank', isShown ? this.localized('rank.allRank', [rank]) : '')
  }

  private drawName({ showName, nameColType }: FishCell, { name, quality }: { name: string; quality: number }): void {
    const label = this.setShown('labelName', showName === true)?.getComponent(Label)
    if (showName && label) {
      label.text = StringUtils.sub(name, LONGEST_NAME)
      label.colour = CfgUtils.getQualityColor(quality, nameColType)
    }
  }

  private onTap(): void {
    const { data } = this
    if (data && !data.unClick) {
      contestOf(data.actId).openView(FishingVar.View.ItemTipView, data)
    }
  }
}

register('FishItem', FishItem)
