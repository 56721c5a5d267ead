/*
 * Lays out a prompt with an item's icon, a rich text, a pill with a small icon and a number, and
 * one button. `PayAlertWin` fills and wires these parts by name, so a name changed here must
 * change there too.
 */
import { prefab } from '../engine/jsx/prefab'
import { Button, Buttons, Column, Icon, Image, Label, Layer, RichText, Row, Window } from '../ui/blocks'

export default prefab('gui/recharge/PayAlertWin', () => (
  <Window title="common.hint">
    <Column on="panel" gap={16} align="centre" padding={[24, 20, 20, 20]}>
      <Layer width={132} height={132}>
        <Image image="skin#tile-5" size={132} />
        <Icon name="imgIcon" size={104} />
      </Layer>
      <RichText name="richContent" align="centre" />
      <Row on="pill" height={46} gap={8} padding={[0, 20, 0, 8]}>
        <Icon name="imgCost" size={38} />
        <Label name="labelCost" look="lightSmall" />
      </Row>
    </Column>
    <Buttons>
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))
