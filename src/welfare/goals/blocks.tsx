import {
  Button,
  Column,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Progress,
  Rail,
  Row,
  Window,
  type Word,
} from '../../ui/blocks'

const reward = (
  <Layer name="reward" is="SevenGoalOrderItem" width={82} height={82}>
    <Item name="baseItem" step={6} />
  </Layer>
)

const level = (
  <Row name="level" is="SevenGoalOrderLevel" height={112} gap={8}>
    <Layer width={78} grow>
      <Rail row={112} medal={70} />
      <Image image="skin#medal" size={70} />
      <Label name="labLevel" look="golden" size={24} align="center" pin={{ left: 4, right: 4 }} />
    </Layer>
    <Row on="row" grow gap={8} padding={[4, 14, 8, 14]} justify="between">
      <List name="freeAward" horizontal centre cell={reward} gap={4} width={150} height={90} />
      <List name="payAward" horizontal centre cell={reward} gap={4} width={220} height={90} />
      <Image name="imgUnlock" image="common1#lock" size={28} pin={{ right: 6, top: 6 }} hidden />
    </Row>
  </Row>
)

/** The levels of an event's pass, for a `PassWin`; `type` is one of `OrderEvent`. */
export function PassWindow({ title, type }: { title: Word; type: number }) {
  return (
    <Window title={title} width={660} gap={12}>
      <Row on="panel" height={132} gap={16} padding={[8, 20, 10, 16]}>
        <Layer name="imgAward" width={96} height={96} with={{ BaseButton: {}, Sprite: { size: 'custom' } }} />
        <Column grow gap={4}>
          <Label text="welfare.topAward" look="small" />
          <Label name="labAwardName" look="strong" size={27} tone="power" />
          <Label name="lbTime" look="small" tone="good" />
        </Column>
      </Row>
      <Row name="levels" with={{ SevenGoalOrderPanel: { type } }} height={64} gap={12} padding={[0, 8, 0, 8]}>
        <Image name="imgIconFirst" size={58} />
        <Label name="labContent" look="strong" width={76} />
        <Progress name="pbOrder" value="labPb" grow />
        <Knob name="btnJia" sign="plus" size={56} />
      </Row>
      <Row padding={[0, 20, 0, 88]} justify="between">
        <Label text="events.free" look="strong" width={150} align="center" />
        <Label text="events.paid" look="strong" tone="good" width={220} align="center" />
      </Row>
      <List name="listView" cell={level} height={470} />
      <Row justify="center">
        <Button name="btnBuy" means="forward" size="large" />
      </Row>
    </Window>
  )
}
