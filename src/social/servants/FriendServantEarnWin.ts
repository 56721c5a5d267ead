/*
 * Shows the servants with tribute to collect and requests the collection when the player confirms.
 * The list follows the servants in the FriendModel, and the toggle starts from the choice kept in
 * alertRemembers.
 */
import { alertRemembers } from '../../app/items/alerts'
import { StorageKey } from '../../app/StorageKey'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import { BaseWinComp, XListItem, XToggle } from '../../ui'
import { FriendModel } from '../FriendModel'
import { drawServant, drawTribute } from './drawing'

const PROMPT = StorageKey.FriendServantEarnPrompt
const LONGEST_NAME = 8

/** Shows the tribute of each servant before the player collects it. */
export class FriendServantEarnWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onSure)
  }

  override initView(): void {
    this.get('toggle', XToggle, { isChecked: alertRemembers[PROMPT] ?? false })
    this.keepDrawn(this.drawList)
  }

  private drawList(): void {
    // SlaveList holds null for an empty slot. Such a slot counts as 0 and drops out with the
    // servants who have no tribute, so the rows can read their data without a null test.
    const givers = FriendModel.ins
      .getData('SlaveList')
      .filter((one) => Number(one?.getMeta('get_slave_award') ?? 0) > 0)
    this.updateXList('listView', givers)
  }

  private onSure(): void {
    zq.proxy.friendProxy.reqSlaveEarn({ one_keys: 1 })
    // The choice is stored here and not when the toggle changes, so leaving the window without
    // confirming keeps the former one. The window then closes without waiting for the server's
    // answer.
    alertRemembers[PROMPT] = this.get('toggle', XToggle)?.isChecked ?? false
    this.close()
  }
}

export class FriendServantEarnItem extends XListItem<RoleInfoVO> {
  override dataChanged(): void {
    const servant = this.data.getMeta()
    drawServant(this, 'RoleIcon', servant)
    this.updateLabel('labName', StringUtils.sub(servant.name, LONGEST_NAME, true))
    drawTribute(this, 'imgTribute', 'labTribute', servant.get_slave_award)
  }
}

register('FriendServantEarnItem', FriendServantEarnItem)
