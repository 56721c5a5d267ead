/*
 * Lists the days of an event, each with its award and a button. The view groups the model's rows
 * by claim state and hands each row on together with the model, from which the item reads state
 * and progress itself. A tap on the button then sends a claim request or opens the module that the
 * row links to.
 */
import { RecordedClaim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ClaimButton, claimOf, XListItem } from '../../ui'
import { YunBasePanel } from '../YunBasePanel'
import type { LoginDayModel, RegisterRow } from './LoginDayModel'

/**
 * Order of the list, and also its filter: a row in any other state is left out. If days 1, 2 and 3
 * are claimed, ready and pending, the list shows 2, 3, 1.
 */
const ORDER: readonly RecordedClaim[] = [RecordedClaim.ready, RecordedClaim.pending, RecordedClaim.claimed]

interface Day {
  readonly row: RegisterRow
  readonly model: LoginDayModel
}

/** Shows awards for the days on which the player has logged in. */
export class LoginDayView extends YunBasePanel<LoginDayModel> {
  override initShow(): void {
    this.keepDrawn(this.drawDays)
    this.showTimeLeft('labelTime')
  }

  private drawDays(): void {
    const { actModel: model } = this
    const days = ORDER.flatMap((state) => model.rows.filter(({ id }) => model.getState(id) === state))
    this.updateXList(
      'listDay',
      days.map((row): Day => ({ row, model })),
    )
  }
}

export class LoginDayItem extends XListItem<Day> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const {
      row: { id, name = '', award },
      model,
    } = this.data
    const state = model.getState(id)
    // The progress stops at the row's own day: on day 5, the row of day 3 gets 3 and 3.
    this.updateLabel('labelDesc', `${name}${this.localized('task.club_state2', [Math.min(model.day, id), id])}`)
    this.updateXList('listReward', GameUtils.createProps(award))
    this.get('btnGet', ClaimButton, { state: claimOf(state === RecordedClaim.ready, state === RecordedClaim.claimed) })
  }

  private onTap(): void {
    const { row, model } = this.data
    // Claiming goes before the link; without either, a tap does nothing.
    if (model.checkGainById(row.id)) {
      zq.proxy.yunProxy.reqAction({ id: model.type, key: row.id })
    } else if (row.link) {
      zq.module.openModule(row.link)
    }
  }
}

register('LoginDayItem', LoginDayItem)
