/*
 * Lays out the shop window, with a banner, a place for the animated figure and the remaining time
 * above the list of packs. The window and its cells find their nodes by these names, so a name has
 * to change on both sides.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Holder, Icon, Image, Label, Layer, List, Row, Window } from '../../../ui/blocks'
import { SaleRow } from '../blocks'

/**
 * `is` has to match the name under which the class of the cell is registered.
 */
const pack = (
  <SaleRow is="FuXingLaiLinItem" title="labDec" limit="labLimit" button="btnGet" done="imgGot" mark="imgMark" />
)

export default prefab('gui/themed/FuXingLaiLinWin', () => (
  <Window title="themed.star" width={680} gap={12}>
    <Layer height={230}>
      <Image image="star1#banner" width={592} height={230} pin={{ centreX: 0, top: 0 }} />
      <Holder name="skeNode" width={2} height={2} pin={{ right: 120, bottom: 18 }} />
      <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ left: 18, bottom: 14 }}>
        <Icon icon="limited" size={40} />
        <Label name="lbTime" look="light" size={23} tone="lightGood" width={200} />
      </Row>
    </Layer>
    <List name="listView" cell={pack} height={642} empty="events.soldOut" />
  </Window>
))
