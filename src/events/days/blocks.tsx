/*
 * Builds the node tree that `TwoTrackPanel` and `TwoTrackItem` fill. They look nodes up by name,
 * so a name changed here must change there too.
 */
import { Button, Column, Image, Label, LevelHeads, LevelRow, List, Rewards, Row } from '../../ui/blocks'

/** line between the days */
const line = [
  <Image name="imgLineBg" image="skin#track" sliced width={12} height={150} pin={{ top: 74 }} />,
  <Image name="imgLine" image="skin#fillGold" sliced width={8} height={146} pin={{ top: 76 }} />,
]

/**
 * `is` has to equal the name under which the cell's class is registered. The widths 220 and 260
 * return in the headings below, which keeps both columns aligned.
 */
const day = (
  <LevelRow name="day2" is="TwoTrackItem" level="labelNum" height={146} rail={line} locks>
    <Rewards name="listReward1" width={220} step={4} centre={false} />
    <Rewards name="listReward2" width={260} step={4} centre={false} />
  </LevelRow>
)

/** Layout of a `TwoTrackPanel`: all awards of the paid track, and each day with a free and a paid award. */
export function TwoTracks() {
  // `btnGet` starts hidden; `drawDays` shows either it or `btnBuy`, depending on `isBuy`.
  return (
    <Column grow gap={12}>
      <Row on="panel" padding={[8, 16, 8, 16]}>
        <Column grow gap={2}>
          <Label text="events.paidBrings" look="small" />
          <Rewards name="listAward" width={384} step={6} centre={false} />
        </Column>
        <Button name="btnBuy" size="medium" means="agree" text="welfare.yuan" />
        <Button name="btnGet" size="medium" means="forward" text="events.all" hidden />
      </Row>
      <LevelHeads>
        <Label text="events.free" look="strong" width={220} />
        <Label text="events.paid" look="strong" tone="good" width={260} />
      </LevelHeads>
      <List name="listView" cell={day} grow />
    </Column>
  )
}
