/*
 * Trains one servant, whose record the window receives as its data. The selected row of the Train
 * table supplies the description and the id sent with the request, while the trainings already
 * used come from the FriendModel. The button is redrawn each second, because a servant's rest ends
 * by the passing of time and not by a message. The window closes when the server confirms the
 * training.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { Label } from '../../engine'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import { BaseWinComp, XButton, XList } from '../../ui'
import { FriendModel } from '../FriendModel'
import { FriendVal } from '../friends/FriendVal'
import type { TrainRow } from '../tables'
import { servantRules } from './drawing'

const [LEFT, NONE_LEFT] = ['#188d1c', '#b60707']

/** Lets the player choose a training for a servant. */
export class FriendInteractWin extends BaseWinComp<RoleInfoVO> {
  override initEvents(): void {
    this.setOnClickButton('btnTrain', this.onTrain)
    this.get('listTab', XList)?.setSelectHandler((_: unknown, __: number, row?: TrainRow) => row && this.show(row))
    this.addEvent('GlobalPerSecond', this.drawButton)
    this.onResActionSuc(Ask.trainServant, this.close)
  }

  override initView(): void {
    const rows = zq.cfg.get('Friend').get('Train').values
    const list = this.updateXList(
      'listTab',
      rows.map((row) => ({ ...row, text: row.train_name })),
    )
    list.selectedId = 0
    this.updateXList('listAward', GameUtils.createProps(GameUtils.getDropAward(servantRules().reward_train)))
    this.drawButton()
  }

  private show({ train_desc }: TrainRow): void {
    this.updateRichText('labDesc', train_desc, this._vdata.getMeta('name'))
  }

  private get used(): number {
    return FriendModel.ins.get(FriendVal.Keys.trainNum) ?? 0
  }

  /**
   * Count and button follow different rules: the count stays green while trainings are left, but
   * the button is grey also while this servant rests. With num_train 5 and 5 used, the label gets
   * 0 and 5 and turns red.
   */
  private drawButton(): void {
    const { num_train } = servantRules()
    const isReady = FriendModel.ins.checkSlaveInteract(this._vdata)
    const { used } = this
    this.updateLabel('labCount', this.localized('friend.xunliancishu', [num_train - used, num_train]))
    this.get('labCount', Label, { colour: used < num_train ? LEFT : NONE_LEFT })
    this.get('btnTrain', XButton)?.setGrayScale(!isReady)
    this.showRed(isReady, undefined, 'btnTrain')
  }

  private onTrain(): void {
    const row = this.get('listTab', XList)?.selectedItem as TrainRow | undefined
    // The limit is tested before the row, so a player without trainings left gets the toast even
    // when no row is selected. With trainings left but no row, nothing is sent.
    if (this.used >= servantRules().num_train) {
      zq.module.toast('friend.xunliancishubuzu', true)
    } else if (row) {
      zq.proxy.friendProxy.reqSlaveTrain({ target_uid: Number(this._vdata.getMeta('role_id')), type: row.id })
    }
  }
}
