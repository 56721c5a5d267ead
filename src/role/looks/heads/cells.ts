/*
 * Draws the list cells for heads, frames and titles. A head cell takes its selected and worn flags
 * ready-made from the window, whereas a title cell asks `RoleModel` for ownership, remaining time
 * and read mark, and so needs another draw when one of those changes. The classes are registered
 * by name at the end, which is why the window imports this module for its effect as well as for
 * its type.
 */
import { AttributesVO } from '../../../app/attributes/AttributesVO'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ImageRow } from '../../../app/cfg/rows'
import { DateUtils } from '../../../app/utils/DateUtils'
import { Label, register } from '../../../engine'
import { XListItem } from '../../../ui'
import type { Collected } from '../../LookShelf'
import { RoleModel } from '../../RoleModel'
import { RoleIcon } from '../../widgets/RoleIcon'
import { HEADS, type Shelf, TITLES } from '../shelves'

/**
 * One cell of the grid; the flags belong to a single draw, and the window replaces the row rather
 * than changing it.
 */
export interface HeadRow {
  readonly shelf: Shelf
  readonly info: Collected
  readonly selected: boolean
  readonly use: boolean
}

const [OWNED, MISSING] = ['#1d7a52', '#8a6a4a']
const GAP = '    '

/** A head or a frame; grey while the player lacks it. */
export class ModHeadItem extends XListItem<HeadRow> {
  override dataChanged(): void {
    const { shelf, info, selected, use } = this.data
    const { uid, expiration_time } = info
    // A piece that was never gained has time 0; it gets the lock and no red dot, whatever its read
    // state.
    const isLocked = expiration_time === 0
    this.get('RoleIcon', RoleIcon)
      ?.setHead(shelf === HEADS ? { head: uid } : { head_frame: uid })
      .setLock(isLocked)
    this.setShown('imgLock', isLocked)
    this.setShown('imgSelect', selected)
    this.setShown('imgCD', use)
    this.showRed(isLocked ? 0 : RoleModel.ins.getCollectionReadState(uid))
  }
}

/** A title with its duration, its source and its attributes. */
export class ModTitleItem extends XListItem<ImageRow> {
  override dataChanged(): void {
    const { id, dec = '', is_kong } = this.data
    const isOwned = RoleModel.ins.getCollectionTime(id) > 0
    this.updateImg('imgTitle', is_kong ? 'role7#img_kong' : CfgUtils.getIconByCode(id), false)
    // Set both ways on every draw, so a cell that showed a missing title loses its grey when it
    // gets an owned one.
    this.updateImg('imgTitle', { grey: !isOwned })
    this.updateLabel('labTime', this.lasting(isOwned))
    this.get('labTime', Label, { colour: isOwned ? OWNED : MISSING })
    this.updateLabel('labDec', this.localized('setting.huoqutiaojian', dec))
    this.updateLabel('labAttr', this.gains)
    this.setShown('imgCD', id === TITLES.worn())
    this.showRed(isOwned ? RoleModel.ins.getCollectionReadState(id) : 0)
  }

  /**
   * With `day` 0 or absent the title lasts for good. With `day` 7 a missing title tells of 7 days,
   * and an owned one tells the time it has left.
   */
  private lasting(isOwned: boolean): string {
    const { id, day = 0 } = this.data
    if (day <= 0) {
      return this.localized('setting.jihuoyongjiushiyong')
    }
    return isOwned
      ? this.localized('setting.youxiaoshijian', DateUtils.getFormatBySecond3_2(RoleModel.ins.getTitleLeftTime(id)))
      : this.localized('setting.jihuochixu', day)
  }

  /**
   * Two attributes give one line such as `A：+12    B：+5`. Without attributes the join is empty,
   * and `||` falls through to the words for no bonus.
   */
  private get gains(): string {
    const lines = AttributesVO.create(this.data.attribute).toDescriptions()
    return (
      lines.map(({ name, showRawValue }) => `${name}：+${showRawValue}`).join(GAP) ||
      this.localized('common.wushuxingjiacheng')
    )
  }

  /**
   * A selected row takes `img_liebiao2_g9`, any other `img_liebiao_g9`, the picture the layout
   * starts with.
   */
  override onSelected(isSelected: boolean): void {
    this.updateImg('imgBg', `common1#img_liebiao${isSelected ? 2 : ''}_g9`, false)
  }
}

// These names are the ones the layout puts in `is`; change both together.
register('ModHeadItem', ModHeadItem)
register('ModTitleItem', ModTitleItem)
