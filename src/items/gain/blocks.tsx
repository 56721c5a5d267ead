import type { Child } from '../../engine/jsx/jsx-runtime'
import {
  BlankHint,
  Button,
  Buttons,
  Column,
  CostButton,
  FILLED,
  Holder,
  Label,
  Layer,
  List,
  RichText,
  Row,
  type Word,
} from '../../ui/blocks'
import { gainCell } from './gainCell'

interface GainProps {
  height?: number
  /** on the button that leads back */
  back: Word
  /** further parts of the award */
  other?: Child
}

/** Contents of a window on `CommonGainWin`: a headline, the things, and the button to do the same again. */
export const GainWindow = ({ height = 420, back, other }: GainProps) => (
  <Column pin={FILLED} justify="centre" align="centre" gap={18}>
    <Holder name="nodeMask" pin={FILLED} />
    <Column name="contentNode" width={720} height={height} align="centre" gap={0}>
      <Holder name="nodeTitle" width={600} height={210} />
      <RichText name="labContent" look="light" align="centre" />
      <Layer on="band" width={720} grow padding={[14, 34, 14, 34]}>
        <List name="listView" columns={5} gap={[20, 10]} cell={gainCell} width={640} pin={{ top: 14, bottom: 14 }} />
        <Label name="labEmpty" text="common.empty" look="light" align="centre" hidden />
      </Layer>
    </Column>
    <Row name="otherNode" gap={8} hidden>
      {other}
    </Row>
    <Buttons name="btnNode" hidden>
      <Button name="btnCancle" text={back} means="neutral" self="end" />
      <CostButton name="btnSure" />
    </Buttons>
    <BlankHint pin={undefined} />
  </Column>
)
