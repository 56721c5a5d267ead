// Rows of the equipment page for gear that lies in several slots, and for the inner core.
import { Button, Column, Image, Label, Layer, List, type Placed, RichText, Row, type Word } from '../../ui/blocks'
import { GearRow } from '../page/GearRow'
import { GearSlot } from '../slots/GearSlot'
import { attribute } from '../souls/SoulRow'

const wearing = (
  <Column name="boxButtons" gap={8} align="centre">
    <Button name="btnWear" text="equip.wearAll" means="forward" size="small" width={140} />
    <Button name="btnTakeOff" text="equip.takeOffAll" means="neutral" size="small" width={140} />
  </Column>
)

/** condition of a row that is still locked */
const locked = (
  <Row gap={8}>
    <Image name="imgLock" image="common1#lock" size={32} hidden />
    <Label name="labCond" look="small" hidden />
  </Row>
)

const slots = (
  <Row gap={10}>
    {[1, 2, 3, 4].map((slot) => (
      <GearSlot name={`item${slot}`} step={4} bare />
    ))}
  </Row>
)

const title = (text: Word) => <Label text={text} look="strong" size={24} />

/** Row of a partner's four stones; its component is `EquipXianShiItem`. */
export function PlaidRow(props: Placed) {
  return (
    <Row is="EquipXianShiItem" on="row" gap={14} padding={[10, 16, 14, 18]} {...props}>
      <Column grow gap={4}>
        <Row gap={12} height={38}>
          {title('equip.plaids')}
          {locked}
          <Layer grow />
          <Button name="btnGains" text="equip.plaidGains" means="neutral" size="small" width={90} height={38} />
        </Row>
        {slots}
      </Column>
      {wearing}
    </Row>
  )
}

/** Row of a partner's four beast souls; its component is `EquipBeastSoulItem`. */
export function BeastSoulRow(props: Placed) {
  return (
    <Column is="EquipBeastSoulItem" on="row" gap={6} padding={[10, 16, 16, 18]} {...props}>
      <Row gap={14}>
        <Column grow gap={4}>
          <Row gap={12} height={38}>
            {title('equip.beastSouls')}
            {locked}
          </Row>
          {slots}
        </Column>
        {wearing}
      </Row>
      <RichText name="richSuit" size={21} />
      <Label name="labTotal" look="small" size={20} lines={2} />
    </Column>
  )
}

/** Row of a partner's inner core; its component is `EquipNeiDanItem`. */
export function CoreRow(props: Placed) {
  const actions = [
    <Button name="btnUnlock" text="equip.coreUnlock" means="forward" size="row" hidden />,
    <Button name="btnUp" text="equip.coreUp" means="forward" size="row" hidden />,
  ]
  return (
    <GearRow is="EquipNeiDanItem" actions={actions} {...props}>
      <Label name="labName" look="strong" />
      <Label name="labCond" look="small" hidden />
      <List name="listAttr" columns={2} gap={[4, 0]} padding={[0, 0, 0, 0]} cell={attribute} height={32} />
    </GearRow>
  )
}
