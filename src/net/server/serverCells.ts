/*
 * Draws the cells of the server list: areas, servers, and the roles under a merged server. New
 * data reaches a cell through dataChanged, which paints it. A choice leaves as a ChooseServerNode
 * event, after which the list's window is removed. A plain server's cell sends the server alone,
 * while a merged one only folds its nested list open or shut and leaves the choice to the role
 * cells, which send server and role together.
 */
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { Layout, type Node, register } from '../../engine'
import { XListItem } from '../../ui'
import type { FlyRole, ServerInfo, ServerUser } from './ServerInfo'
import { ServerModel } from './ServerModel'

const ROLE_HEIGHT = 54
const ROLE_GAP = 4

/** The head widget belongs to the player's character. */
interface HeadWidget {
  setHead(look: { head: number; head_frame: number }): unknown
}

function showRole(cell: XListItem, { role_name, power, head, head_frame }: ServerUser): void {
  cell.updateLabel('labRole', role_name)
  cell.updateLabel('labPower', cell.localized('common.zhanli', [MathUtls.toOneSimple(power)]))
  showHead(cell.get('iconRole'), { head, head_frame })
}

/**
 * A cell without the icon node or its RoleIcon component just goes without a head.
 */
function showHead(icon: Node | null, look: { head: number; head_frame: number }): void {
  ;(icon?.getComponent('RoleIcon') as unknown as HeadWidget | null)?.setHead(look)
}

export class ServerAreaItem extends XListItem<{ name: string; useVirtual: boolean }> {
  override dataChanged(): void {
    this.updateLabel('labName', this.data.name)
  }

  override onSelected(flag: boolean): void {
    this.updateImg('imgBg', `login1#server_item_bg${flag ? 2 : 1}`)
  }
}
register('ServerAreaItem', ServerAreaItem)

/** A server; a merged one folds out into the account's roles on it. */
export class ServerNodeItem extends XListItem<ServerInfo> {
  /**
   * Goes back to false with new data, so a cell that is given another server starts folded.
   */
  private isOpen = false

  override initEvents(): void {
    this.setOnClickButton('btnServer', this.onClickServer)
  }

  override dataChanged(): void {
    const server = this.data
    this.updateLabel('labName', server.name)
    this.updateImg('imgState', `login1#${server.stateImage}`)
    this.showAccountRole(server)
    const isMerged = server.isFlyServer()
    this.setShown('imgArrow', isMerged)
    this.setShown('labCount', isMerged)
    this.updateLabel('labCount', String(server.fly_user?.length ?? 0))
    this.fold(false)
  }

  private showAccountRole(server: ServerInfo): void {
    // A merged server shows the role from getLastFlyRole; without any role, labNoRole takes the
    // place of roleNode.
    const role = server.isFlyServer() ? server.getLastFlyRole() : ownRole(server)
    this.setShown('roleNode', !!role)
    this.setShown('labNoRole', !role)
    if (role) {
      showRole(this, role)
    }
  }

  private onClickServer(): void {
    if (this.data.isFlyServer()) {
      this.fold(!this.isOpen)
    } else {
      zq.gms.dispatchEvent('ChooseServerNode', { server: this.data })
      zq.module.remove(UIID.ServerListWin)
    }
  }

  /** The list of servers follows the cell's height. */
  private fold(open: boolean): void {
    this.isOpen = open
    this.setShown('listRole', open)
    this.get('imgArrow', { angle: open ? -180 : 0 })
    if (open) {
      // Each record carries the server too, because a role's cell sends both when it is clicked.
      const roles = (this.data.fly_user ?? []).map((role) => ({ server: this.data, role }))
      // There is a gap above the first role, between roles and below the last: three roles need 54
      // * 3 + 4 * 4 = 178.
      this.get('listRole', Layout, { height: ROLE_HEIGHT * roles.length + ROLE_GAP * (roles.length + 1) })
      this.updateXList('listRole', roles)
    }
  }
}
register('ServerNodeItem', ServerNodeItem)

function ownRole(server: ServerInfo): ServerUser | undefined {
  // The server's own record comes before the history, and a record with an empty or missing
  // role_name counts as no role.
  const known = [server.user, ServerModel.ins.serverHistoriesData?.getUser(server.id)]
  return known.find((user) => user?.role_name)
}

/** The lists have records of their own for the server that is being played. */
function chosenRole(server: ServerInfo): FlyRole | null {
  // Matching goes by id, since the list's object for the same server may hold another
  // selectedFlyRole than the present one.
  const { server: present } = ServerModel.ins
  return (present.id === server.id ? present : server).selectedFlyRole
}

export class ServerFlyRoleItem extends XListItem<{ server: ServerInfo; role: FlyRole }> {
  override initEvents(): void {
    this.makeButton(this.node, this.onClick)
  }

  override dataChanged(): void {
    const { server, role } = this.data
    showRole(this, role)
    this.setShown('imgCurrent', chosenRole(server)?.username === role.username)
  }

  private onClick(): void {
    zq.gms.dispatchEvent('ChooseServerNode', this.data)
    zq.module.remove(UIID.ServerListWin)
  }
}
register('ServerFlyRoleItem', ServerFlyRoleItem)
