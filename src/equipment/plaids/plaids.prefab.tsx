/*
 * Lays out the windows for stones and the panel with a partner's four places. The bag, the forge
 * and the choice of material only hand their texts to blocks shared with other pieces, while the
 * tips and the panel are composed here. Node names are the link to the code: `item2`, `btnForge`
 * and `boxButtons` are looked up by these strings, so a new name here needs the same change there.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Buttons, ChosenRing, Column, Knob, Label, Layer, Panel, RichText, Row, Tip } from '../../ui/blocks'
import { PieceBag, PieceForge, PiecePicker } from '../pieces/blocks'
import { GearIcon } from '../souls/blocks'
import { AttributeLines, GearHead } from '../tips/blocks'

const bag = prefab('gui/equip/PlaidBagWin', () => <PieceBag title="equip.choosePlaid" />)
const forge = prefab('gui/equip/PlaidForgeWin', () => <PieceForge title="equip.plaidForge" />)
const choose = prefab('gui/equip/PlaidSelectedWin', () => (
  <PiecePicker title="equip.chooseMaterial" empty="equip.noMaterial" />
))

const tips = prefab('gui/equip/EquipPlaidTipsWin', () => (
  <Tip>
    <GearHead />
    <AttributeLines />
    <RichText name="richDesc" look="lightSmall" />
    <Buttons name="btnNode" gap={12}>
      <Button name="btnTaskOff" text="equip.takeOff" means="neutral" width={160} />
      <Button name="btnWear" text="equip.quzhuangpei" means="agree" width={160} />
      <Button name="btnForge" text="equip.hecheng" means="forward" width={160} />
    </Buttons>
  </Tip>
))

/**
 * The slot number becomes part of the node name, so slot 2 is found as `item2`.
 */
const place = (slot: number) => (
  <Column name={`item${slot}`} is="PartnerPlaidItem" width={150} gap={4} align="centre" padding={[8, 0, 8, 0]}>
    <Layer width={114} height={114}>
      <GearIcon step={1} />
      <ChosenRing />
    </Layer>
    <Label name="labName" look="lightSmall" align="centre" width={146} />
  </Column>
)

/**
 * Places count from 1; `map` also passes an index, which `place` ignores.
 */
const panel = prefab('gui/partner/PartnerPlaidPanel', () => (
  <Panel>
    <Row justify="centre">
      <Row on="glass" gap={8} padding={[14, 14, 10, 14]}>
        {[1, 2, 3, 4].map(place)}
      </Row>
      <Knob name="btnHelp" sign="help" size={52} pin={{ right: 4, top: -14 }} />
    </Row>
    <Buttons name="boxButtons">
      <Button name="btnChange" text="equip.change" means="agree" />
      <Button name="btnForge" text="equip.hecheng" means="forward" />
    </Buttons>
  </Panel>
))

export default [bag, forge, choose, tips, panel]
