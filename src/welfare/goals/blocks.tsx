/*
 * Holds the layout parts for the pass of an event: the time and button for its page, and the
 * window with its levels. The parts nest: `PassWindow` lists level rows, and a level row lists
 * reward cells. Classes find these nodes by name, as `PassWin` does with `listView` and `btnBuy`,
 * so a name has to change in both places.
 */
import {
  Button,
  Column,
  Holder,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  LevelHeads,
  LevelRow,
  List,
  Progress,
  Row,
  TimeLeft,
  Window,
  type Word,
} from '../../ui/blocks'

const reward = (
  <Layer name="reward" is="SevenGoalOrderItem" width={82} height={82}>
    <Item name="baseItem" step={6} />
  </Layer>
)

/**
 * The lists are 150 and 220 wide like the two headings in `PassWindow`, which keeps the columns in
 * line. Two cells need 82 + 4 + 82 = 168, so the paid list has room for two and the free list for
 * one.
 */
const level = (
  <LevelRow name="level" is="SevenGoalOrderLevel" level="labLevel" height={112} medal={70} locks>
    <List name="freeAward" horizontal centre cell={reward} gap={4} width={150} height={90} />
    <List name="payAward" horizontal centre cell={reward} gap={4} width={220} height={90} />
  </LevelRow>
)

/** The event's remaining time, between its name on the banner and the button of its pass. */
export const timeBelowName = <TimeLeft name="lbTime" width={260} height={42} pin={{ left: 28, top: 154 }} />

export const passButton = (text: Word) => (
  <Button
    name="btnOrder"
    text={text}
    means="forward"
    size="row"
    width={226}
    icon="secretBook"
    pin={{ left: 28, bottom: 18 }}
  >
    <Holder name="nodeOrder" width={2} height={2} pin={{ left: 44 }} />
  </Button>
)

/** The levels of an event's pass, for a `PassWin`; `type` is one of `OrderEvent`. */
export function PassWindow({ title, type }: { title: Word; type: number }) {
  // `type` reaches only the `SevenGoalOrderPanel` on the row of levels. `PassWin` takes its own
  // from `passType`, so both have to name the same event.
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
      <LevelHeads>
        <Label text="events.free" look="strong" width={150} align="centre" />
        <Label text="events.paid" look="strong" tone="good" width={220} align="centre" />
      </LevelHeads>
      <List name="listView" cell={level} height={438} />
      <Row justify="centre">
        <Button name="btnBuy" means="forward" size="large" />
      </Row>
    </Window>
  )
}
