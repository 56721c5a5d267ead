import { prefab } from '../../../engine/jsx/prefab'
import { Button, Column, FILLED, Image, Item, Label, Layer, List, Rewards, Row } from '../../../ui/blocks'
import { EventView } from '../../blocks'

const HEIGHT = 172

const tab = (
  <Layer name="tab" is="AscendTab" with={{ XButton: {} }} width={160} height={68}>
    <Image name="imgItemBg" image="common1#btn_label1_g3" sliced pin={FILLED} />
    <Label name="labText" tone="tab" size={25} align="center" pin={{ left: 8, right: 8 }} />
  </Layer>
)

/** half of the line that joins two steps */
const line = (name: string, pin: object) => (
  <Layer name={name} width={12} height={HEIGHT / 2} pin={{ centerX: 0, ...pin }}>
    <Image image="skin#track" sliced pin={FILLED} />
    <Image name={`${name}On`} image="skin#fillGold" sliced width={8} height={HEIGHT / 2} pin={{ centerX: 0 }} />
  </Layer>
)

const step = (
  <Row name="step" is="AscendItem" height={HEIGHT} gap={8}>
    <Layer width={116} height={HEIGHT}>
      {line('lineUp', { top: 0 })}
      {line('lineDown', { bottom: 0 })}
      <Item name="baseItem" step={2} pin={{ centerX: 0, centerY: 0 }} />
    </Layer>
    <Row on="row" height={HEIGHT - 10} grow padding={[10, 16, 12, 20]}>
      <Column grow gap={6}>
        <Label name="labDec" look="strong" size={24} />
        <Rewards name="listAward" step={5} centre={false} width={312} />
      </Column>
      <Button name="btnGet" size="row" text="task.club_1" />
      <Image name="imgSoldOut" image="common1_zh#img_yilingqu" width={110} height={74} hidden />
    </Row>
  </Row>
)

export default prefab('gui/yunying/Yunying43_1', () => (
  <EventView>
    <List name="listTab" horizontal centre cell={tab} gap={8} height={76} padding={[4, 4, 4, 4]} />
    <List name="listStep" cell={step} gap={0} grow empty="luck.noLadder" />
  </EventView>
))
