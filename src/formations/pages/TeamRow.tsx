import { Button, Column, FILLED, Image, Item, Label, Layer, type Placed, Row, Toggle } from '../../ui/blocks'
import { AureoleButton, HaloBadge } from '../bonuses/badges'

/** width that the first row leaves free, so that the boxes of all rows are aligned */
const CHANGE_WIDTH = 112

const member = (at: number) => (
  <Layer name={`member${at}`} width={82} height={82}>
    <Item step={6} />
    <Image image="skin#plus" size={40} />
  </Layer>
)

/** the first companion of a kind in its frame, or a plus */
const companion = (name: string) => (
  <Layer name={name} width={56} height={56} with={{ XButton: {} }}>
    <Image name="frame" pin={FILLED} />
    <Image name="xbg" image="skin#plus" size={46} />
  </Layer>
)

/** `LineUpCell`: one of several line-ups, with pictures of its companions or a plus for each missing kind */
export function TeamRow(props: Placed) {
  return (
    <Column name="team" is="LineUpCell" on="row" gap={6} padding={[8, 18, 12, 18]} {...props}>
      <Row gap={12} height={58}>
        <Label name="labName" look="strong" />
        <Label name="labPower" look="small" tone="power" grow />
        <Toggle name="hideNode" hidden />
        <Layer name="boxChange" width={CHANGE_WIDTH} height={50} hidden>
          <Button name="btnChange" text="cards.swapTeams" means="neutral" size="small" pin={FILLED} />
        </Layer>
        <HaloBadge size={50} />
        <AureoleButton size={50} />
      </Row>
      <Row gap={10}>
        <Row name="listMembers" gap={6}>
          {[1, 2, 3, 4, 5].map(member)}
        </Row>
        {['btnGodton', 'btnFairy', 'btnMatrix'].map(companion)}
      </Row>
    </Column>
  )
}
