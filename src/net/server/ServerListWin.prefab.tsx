/*
 * Lays out the server choice: a narrow list of group tabs beside a wider list of servers, whose
 * cells contain a hidden list of roles. The constants are cell templates handed to the lists, and
 * ServerListWin reaches both outer lists by the names listArea and listServer.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, FILLED, Head, Image, Label, Layer, List, Row, Window } from '../../ui/blocks'

const area = (
  <Layer name="area" is="ServerAreaItem" with={{ XButton: {} }} width={190} height={76}>
    <Image name="imgBg" image="login1#server_item_bg1" sliced pin={FILLED} />
    <Label name="labName" look="strong" align="centre" pin={{ left: 10, right: 10, centreY: 0 }} />
  </Layer>
)

/**
 * At a height of 54, one role plus the list's padding of 4 above and below gives 62, the height
 * that listRole starts with.
 */
const role = (
  <Row name="role" is="ServerFlyRoleItem" on="panelLight" width={380} height={54} padding={[2, 12, 2, 8]} gap={10}>
    <Head name="iconRole" size={46} />
    <Label name="labRole" size={22} grow />
    <Label name="labPower" look="small" size={20} />
    <Image name="imgCurrent" image="skin#tick" size={30} />
  </Row>
)

/**
 * Showing listRole makes this cell taller than its 112 high button, so the height of a server cell
 * is not fixed.
 */
const server = (
  <Column name="server" is="ServerNodeItem" on="row" padding={[0, 0, 0, 0]} gap={0} width={410}>
    <Row name="btnServer" is="BaseButton" height={112} padding={[6, 14, 6, 14]} gap={12}>
      <Image name="imgState" size={34} />
      <Column grow gap={2}>
        <Label name="labName" look="strong" />
        <Label name="labNoRole" text="login.noRole" look="small" />
        <Row name="roleNode" gap={8}>
          <Head name="iconRole" size={46} />
          <Column grow gap={0}>
            <Label name="labRole" size={22} />
            <Label name="labPower" look="small" size={20} />
          </Column>
        </Row>
      </Column>
      <Label name="labCount" look="strong" />
      <Image name="imgArrow" image="skin#arrowDown" width={30} height={20} />
    </Row>
    <List
      name="listRole"
      cell={role}
      virtual={false}
      gap={4}
      padding={[4, 4, 4, 4]}
      hidden
      width={390}
      height={62}
      self="centre"
    />
  </Column>
)

/**
 * The tabs take 194 and the gap 12; the servers get the remaining width.
 */
export default prefab('gui/login/ServerListWin', () => (
  <Window title="login.servers" width={690}>
    <Row gap={12} align="stretch" height={800}>
      <List name="listArea" cell={area} width={194} />
      <List name="listServer" cell={server} uneven grow empty="login.noServers" />
    </Row>
  </Window>
))
