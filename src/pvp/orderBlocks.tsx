// Passes with two tracks.
import { Column, Image, Label, Layer, List, type Placed, Rail, Rewards, Row } from '../ui/blocks'

const level = (
  <Row name="level" is="OrderLevelItem" height={116} gap={8}>
    <Layer width={84} grow>
      <Rail row={116} medal={76} />
      <Image image="skin#medal" size={76} />
      <Label name="labLevel" look="golden" size={24} align="center" pin={{ left: 4, right: 4 }} />
    </Layer>
    <Row on="row" grow gap={8} padding={[4, 14, 8, 14]} justify="between">
      <Rewards name="listFree" step={6} gap={4} width={140} />
      <Rewards name="listPay" step={6} gap={4} width={264} />
      <Image name="imgLock" image="common1#lock" size={28} pin={{ left: 6, top: 6 }} hidden />
    </Row>
  </Row>
)

/** `listView`: the levels of a pass, with what is free on the left */
export function OrderLevels(props: Placed) {
  return (
    <Column gap={8} {...props}>
      <Row height={34} padding={[0, 14, 0, 100]} justify="between">
        <Label text="tierMatch.free" look="strong" align="center" width={140} />
        <Label text="tierMatch.paid" look="strong" tone="good" align="center" width={264} />
      </Row>
      <List name="listView" cell={level} grow />
    </Column>
  )
}
