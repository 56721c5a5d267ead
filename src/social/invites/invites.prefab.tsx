import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Grid,
  Input,
  Item,
  Label,
  Layer,
  Progress,
  Row,
  Window,
} from '../../ui/blocks'

const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const

const slot = (at: number) => (
  <Layer name={`node${at}`} is="InviteSlot" width={112} height={146}>
    <Column pin={FILLED} gap={4} align="centre">
      <Item name="bItem" step={3} with={{ BaseItem: { itemScale: 3, canClick: false } }} />
      <Label name="labTitle" look="small" align="centre" width={108} />
    </Column>
    <Layer name="btnSlot" pin={FILLED} with={{ BaseButton: {} }} />
  </Layer>
)

const page = prefab('gui/invites/InvitePage', () => (
  <Window title="oversea.invites" width={680}>
    <Row on="panel" height={92} gap={16} padding={[0, 16, 0, 20]}>
      <Label text="oversea.myCode" look="small" width={130} />
      <Label name="labTJM" look="heading" grow />
      <Button name="btnCopy" text="oversea.copy" means="neutral" size="small" />
    </Row>
    <Row gap={14}>
      <Label text="oversea.invited" look="strong" width={90} />
      <Layer height={28} grow>
        <Progress name="pbNum" value="labNum" pin={FILLED} />
      </Layer>
    </Row>
    <Grid columns={5} gap={8}>
      {SLOTS.map(slot)}
    </Grid>
    <Buttons>
      <Button name="btnTJ" means="neutral" />
      <Button name="btnYQ" means="forward" />
    </Buttons>
  </Window>
))

const enter = prefab('gui/invites/InviteAlertWin', () => (
  <Window title="oversea.shurutuijian">
    <Input name="ebInput" text="oversea.qingshuru" length={20} align="centre" height={72} />
    <Buttons>
      <Button name="btnCancel" means="neutral" />
      <Button name="btnSure" means="forward" />
    </Buttons>
  </Window>
))

export default [page, enter]
