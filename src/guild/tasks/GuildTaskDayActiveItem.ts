/*
 * Draws one milestone of the guild's activity: its points, a dot and the first item of its award.
 * The state comes from the task model and decides whether the item is marked as claimed, shines
 * and can be claimed, or just shows.
 */
import { RecordedClaim } from '../../app/claims'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { BaseItem, XListItem } from '../../ui'
import { GuildTaskModel } from './GuildTaskModel'
import { GuildTaskVal } from './GuildTaskVal'
import type { MilestoneRow } from './tables'

const SHINE = 50000001

/** A milestone of the guild's activity today, with the award for each member. */
export class GuildTaskDayActiveItem extends XListItem<MilestoneRow> {
  setData(milestone: MilestoneRow): void {
    this.data = milestone
  }

  override dataChanged(): void {
    const { point_sum, award } = this.data
    const state = GuildTaskModel.ins.getMilestoneState(this.data)
    // Sends the kind of award without a milestone id; the server works out which ones are due.
    const claim = Handler.create(null, () => GuildTaskModel.ins.getGift(GuildTaskVal.GetGiftType.guild))
    // An empty award gives no item, hence the optional call below.
    const [thing] = GameUtils.createProps(award.slice(0, 1))
    thing?.carry({
      getImgVisible: state === RecordedClaim.claimed,
      ...(state === RecordedClaim.ready ? { effectId: SHINE, extraHandler: claim } : { removeExtraHandler: true }),
    })
    this.updateLabel('numTxt', point_sum)
    // Pending milestones get picture 2; ready and claimed ones share picture 1.
    this.updateImg('dotImg', `yunying51_1#icon_dian0${state === RecordedClaim.pending ? 2 : 1}`, false)
    this.get('itemIcon', BaseItem, { data: thing })
  }
}

register('GuildTaskDayActiveItem', GuildTaskDayActiveItem)
