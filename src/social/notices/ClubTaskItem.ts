/*
 * Draws one club task as a row and lets the player claim its award. The row's data comes from
 * WxClubModel, and the same pair of flags, finished and not yet claimed, decides both the look of
 * the button and whether a click sends a request or shows a toast.
 */
import { Ask } from '../../../proto'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register, tween } from '../../engine'
import { BtnColorType, XButton, XListItem } from '../../ui'
import { type ClubTask, WxClubModel } from './WxClubModel'

const CLAIM = Ask.claimClubTask
/** distance by which a task begins below its place, and the seconds of its rise */
const [RISE, RISE_EACH] = [100, 40]
const [SECONDS, SECONDS_EACH] = [0.1, 0.05]

/** A task in the host's club. */
export class ClubTaskItem extends XListItem<ClubTask> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', () => {
      const { id, finish_task, finish_award } = this.data
      if (finish_task && !finish_award) {
        this.reqModuleAction(CLAIM, { task_id: id })
      } else {
        zq.module.toast(Tip.notReached)
      }
    })
  }

  override dataChanged(): void {
    const { id, config, finish_task, finish_award, done_count } = this.data
    this.updateLabel('labTitle', config.dec)
    const kind = config.type === 1 ? 1 : 2
    this.updateLabel('labState', this.localized(`task.club_state${kind}`, [done_count, config.task_number]))
    this.updateXList('listItem', WxClubModel.ins.getTaskItemAwards(id))
    // Step 1 means claimable. Step 2 also covers a claimed task, but then the button is hidden, so
    // its "not done" text shows only on unfinished tasks.
    const step = finish_task && !finish_award ? 1 : 2
    this.setShown('btnGet', !finish_award)
    this.get('btnGet', XButton)
      ?.setBtnLabel(this.localized(`task.club_${step}`))
      .setDefaultBgByType(step === 1 ? BtnColorType.Small_Yellow : BtnColorType.Small_Green)
    this.setShown('imgDone', finish_award)
  }

  /** The tasks rise one after the other. */
  override doItemShowAnim(): boolean {
    const isFirst = super.doItemShowAnim()
    const row = this.get('Node')
    const at = this.listId ?? 0
    if (isFirst && row) {
      // Later rows start lower and rise longer: row 2 starts at -100 - 2 * 40 = -180 and takes 0.1
      // + 2 * 0.05 = 0.2 seconds.
      row.y = -RISE - at * RISE_EACH
      tween(row)
        .to(SECONDS + at * SECONDS_EACH, { y: 0 })
        .start()
    }
    return isFirst
  }
}

register('ClubTaskItem', ClubTaskItem)
