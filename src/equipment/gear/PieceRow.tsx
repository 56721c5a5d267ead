/*
 * Lays out the row of a single piece: name and suit badge, an attribute line, the list of tempered
 * lines and the level bar. `GearRow` gives the frame and takes the effect holders through `over`
 * and the bar and button through `actions`.
 */
import { CostButton, FILLED, Holder, Image, Label, Layer, List, type Placed, Progress, Row } from '../../ui/blocks'
import { GearRow } from '../page/GearRow'

const MIDDLE = { centreX: 0, centreY: 0 }

/** progress of the lasting bonus, in place of the price */
const tempered = <Progress name="barCl" value="" width={150} height={18} hidden />

/**
 * Cell of `listCl`, which repeats it in two columns and starts hidden.
 */
const line = (
  <Row name="line" is="EquipTipAttrItem" height={26} gap={2}>
    <Label name="lbName" size={20} />
    <Label name="lbValue" size={20} />
  </Row>
)

/** Row of one of the four pieces; its component is `EquipItem`. */
export function PieceRow(props: Placed) {
  // Anchors for effects: 2 by 2 and pinned to the centre, they take up no visible room.
  const effects = [
    <Holder name="nodeUp" width={2} height={2} pin={MIDDLE} />,
    <Holder name="nodeBreak" width={2} height={2} pin={MIDDLE} />,
  ]
  const actions = [
    tempered,
    <CostButton name="btnUp" size="row" text="equip.strengthTxt" stored={false} narrow width={178} />,
  ]
  // `props` is spread last, so a value from the caller would win over one of the same name set
  // here.
  return (
    <GearRow is="EquipItem" over={effects} actions={actions} {...props}>
      <Row height={34} gap={10}>
        <Label name="labName" look="strong" />
        <Layer name="boxSuit" width={186} height={32} hidden>
          <Image name="imgSuit" pin={FILLED} />
          <Label name="labSuit" look="lightSmall" size={20} align="centre" pin={{ left: 8, right: 8 }} />
        </Layer>
      </Row>
      <Layer height={30}>
        <Label name="labAttr" size={22} pin={{ left: 0, top: 0 }} />
      </Layer>
      <List name="listCl" columns={2} gap={[6, 0]} padding={[0, 0, 0, 0]} cell={line} height={84} hidden />
      <Progress name="barLevel" value="labLevel" />
    </GearRow>
  )
}
