/*
 * Builds a partner's panel, with six slots above a row of buttons, and the cell `EquipBaseItem`
 * for a single piece. `btnStrength` and `imgMax` start hidden, so the panel begins in its state
 * without a selected piece. Slots and rings are paired by number, as in `item2` and `imgSelect2`.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  ChosenRing,
  CostButton,
  FILLED,
  Grid,
  Holder,
  Image,
  Label,
  Layer,
  Panel,
  Row,
  Stars,
} from '../../ui/blocks'
import { GearSlot } from '../slots/GearSlot'

const EQUIPMENT = 4
/**
 * The ring reaches 7 above the slot and ends 23 above its lower edge.
 */
const AROUND = { left: 3, right: 3, top: -7, bottom: 23 }

/**
 * `at` counts from 1, because it becomes part of the names. Slots 5 and 6 get no ring, so code
 * that marks a selection must expect none there.
 */
const slot = (at: number) => (
  <Layer>
    <GearSlot name={`item${at}`} step={2} />
    {at <= EQUIPMENT && <ChosenRing name={`imgSelect${at}`} pin={AROUND} />}
  </Layer>
)

export default [
  prefab('gui/partner/PartnerEquipPanel', () => (
    <Panel>
      <Row justify="centre">
        <Grid columns={3} gap={18}>
          {[1, 2, 3, 4, 5, 6].map(slot)}
        </Grid>
      </Row>
      <Row gap={30} justify="centre" align="end" height={126}>
        <Button name="btnReset" text="common.reset" means="neutral" />
        <Button name="btnAll" text="equip.qbqh" means="forward" />
        <CostButton name="btnStrength" text="equip.strengthTxt" means="forward" hidden />
        <Image name="imgMax" image="common1_zh#img_yimanji" width={168} height={80} hidden />
      </Row>
    </Panel>
  )),
  prefab('gui/equip/EquipBaseItem', () => (
    <Layer name="EquipBaseItem" is="EquipBaseItem" width={132} height={172}>
      <Holder name="nodeShine" width={2} height={2} pin={{ centreX: 0, centreY: 14 }} />
      <Image name="imgBg" pin={FILLED} />
      <Image name="imgIcon" size={104} pin={{ centreX: 0, top: 16 }} />
      <Image name="imgAdd" image="skin#plus" size={52} pin={{ centreX: 0, top: 42 }} hidden />
      <Label name="labLevel" look="count" pin={{ left: 12, top: 8 }} />
      <Image name="imgRank" size={38} pin={{ right: 6, top: 6 }} />
      <Image name="imgStar" width={112} height={24} pin={{ centreX: 0, bottom: 40 }} />
      <Stars name="stars" size={22} pin={{ centreX: 0, bottom: 41 }} />
      <Label name="labName" look="small" align="centre" pin={{ left: 6, right: 6, bottom: 10 }} />
    </Layer>
  )),
]
