import { prefab } from '../../engine/jsx/prefab'
import { Column, CostButton, Image, Item, Label, Layer, List, Rewards, Row, Stepper, Window } from '../../ui/blocks'
import { EventView } from '../blocks'

const pack = (
  <Row name="pack" is="LimitedBuyItem" on="row" height={168} padding={[10, 16, 12, 20]}>
    <Column grow gap={6}>
      <Row gap={12}>
        <Label name="labName" look="strong" size={25} />
        <Label name="labLimit" look="small" grow />
      </Row>
      <Rewards name="listAward" width={400} step={5} centre={false} />
    </Column>
    <Layer width={196} height={146}>
      <CostButton name="btnBuy" size="row" stored={false} pin={{ centerY: 0 }} />
      <Image name="icon_received" image="common1_zh#img_yilingqu" width={110} height={74} hidden />
    </Layer>
    <Image name="imgTag" width={64} height={34} pin={{ right: 10, top: 4 }} hidden />
    <Layer name="boxDiscount" on="pill" width={78} height={34} pin={{ right: 196, top: 20 }} hidden>
      <Label name="labDiscount" look="lightSmall" align="center" pin={{ left: 6, right: 6 }} />
    </Layer>
  </Row>
)

const packs = prefab('gui/yunying/Yunying1_1', () => (
  <EventView>
    <List name="listView" cell={pack} grow empty="events.soldOut" />
  </EventView>
))

const count = prefab('gui/yunying/LimitedCoinBuyWin', () => (
  <Window title="common.buy" blank>
    <Row justify="center">
      <Item name="BaseItem" />
    </Row>
    <Stepper least="btnMin" most="btnMax" />
    <Row justify="center">
      <CostButton name="btnBuy" means="agree" />
    </Row>
  </Window>
))

export default [packs, count]
