import { type LoginDay2Model, LoginDay2Val } from './LoginDayModel'
import { TwoTrackPanel, type TwoTracks } from './TwoTrackPanel'

/** Shows awards for the days on which the player has logged in, with a second track for buyers. */
export class LoginDay2View extends TwoTrackPanel<LoginDay2Model> {
  protected override get tracks(): TwoTracks {
    const { actModel: model } = this
    const { rows, day, chargeId, isBuy } = model
    return { rows, day, chargeId, isBuy, stateOf: (id, isPaid) => model.getState(id, isPaid) }
  }

  override initShow(): void {
    super.initShow()
    this.bindRed(this.setRedId(LoginDay2Val.Red.gain), undefined, 'btnGet')
    this.keepDrawn(this.drawDays)
    this.showDue()
  }
}
