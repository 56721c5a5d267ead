// Passes with two tracks.
import { Column, Label, LevelHeads, LevelRow, List, type Placed, Rewards } from '../ui/blocks'

const level = (
  <LevelRow name="level" is="OrderLevelItem" level="labLevel" height={116} locks>
    <Rewards name="listFree" step={6} gap={4} width={140} />
    <Rewards name="listPay" step={6} gap={4} width={264} />
  </LevelRow>
)

/** `listView`: the levels of a pass, with the free awards on the left */
export function OrderLevels(props: Placed) {
  return (
    <Column gap={8} {...props}>
      <LevelHeads>
        <Label text="tierMatch.free" look="strong" align="centre" width={140} />
        <Label text="tierMatch.paid" look="strong" tone="good" align="centre" width={264} />
      </LevelHeads>
      <List name="listView" cell={level} grow />
    </Column>
  )
}
