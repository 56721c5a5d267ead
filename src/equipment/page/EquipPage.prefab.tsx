import { prefab } from '../../engine/jsx/prefab'
import { BelowHint } from '../../partners/widgets/BelowHint'
import { TreasureRow } from '../../treasures/wear/TreasureRow'
import {
  Button,
  Column,
  EmptyMark,
  FILLED,
  Holder,
  Image,
  Label,
  Layer,
  List,
  Page,
  Row,
  Scroll,
} from '../../ui/blocks'
import { PieceRow } from '../gear/PieceRow'
import { BeastSoulRow, CoreRow, PlaidRow } from '../rows/rows'
import { SoulRow } from '../souls/SoulRow'

const MIDDLE = { centerX: 0, centerY: 0 }

const partnerTab = (
  <Layer name="tab" is="EquipTabItem" width={136} height={226}>
    <Column name="boxEmpty" gap={8} align="center" pin={{ centerX: 0, bottom: 30 }} hidden>
      <Image image="skin#plus" size={64} />
      <Label text="cards.freePlace" look="lightSmall" align="center" width={130} />
    </Column>
    <Layer name="boxPartner" pin={FILLED}>
      <Holder name="nodeSelect" width={2} height={2} pin={{ centerX: 0, bottom: 36 }} />
      <Image name="imgShadow" width={132} height={62} pin={{ centerX: 0, bottom: 4 }} />
      <Holder name="nodeModel" width={2} height={2} pin={{ centerX: 8, bottom: 20 }} />
      <Layer name="boxName" width={34} height={107} pin={{ left: 0, top: 44 }}>
        <Image name="imgName" sliced pin={FILLED} />
        <Label name="labName" look="lightSmall" size={20} align="center" lines={8} pin={{ left: 0, right: 0 }} />
      </Layer>
      <Image name="imgRace" size={44} pin={{ left: -4, top: 2 }} />
      <Layer name="boxTag" height={30} pin={{ left: 34, right: 0, top: 4 }} hidden>
        <Holder name="nodeGlow" width={2} height={2} pin={MIDDLE} />
        <Label name="labTag" look="golden" size={20} align="center" pin={{ left: 0, right: 0 }} />
      </Layer>
    </Layer>
  </Layer>
)

/** From top to bottom, named "item" and a number: 1-4 pieces, 5 artifact, 6 relic, 7 and 8 souls, 9 plaids, 10 beast souls, 11 life case. */
const rows = [
  ...[1, 2, 3, 4].map((part) => <PieceRow name={`item${part}`} />),
  <TreasureRow name="item5" />,
  <TreasureRow name="item6" />,
  <SoulRow name="item7" />,
  <SoulRow name="item8" />,
  <PlaidRow name="item9" />,
  <BeastSoulRow name="item10" />,
  <CoreRow name="item11" />,
]

const actions = (
  <Row gap={14} justify="center" height={84}>
    <Button name="btnReset" text="common.reset" means="neutral" width={170} />
    <Button name="btnCl" text="equip.cl" means="agree" width={170} />
    <Button name="btnStrength" text="equip.qbqh" means="forward" width={250} />
  </Row>
)

export default prefab('gui/equip/EquipPage', () => (
  <Page
    mood="jade"
    land="terrace"
    scene={
      <List
        name="listTabs"
        horizontal
        virtual={false}
        gap={0}
        padding={[0, 0, 0, 0]}
        cell={partnerTab}
        height={240}
        width={690}
      />
    }
  >
    <Layer grow>
      <Scroll name="listGear" gap={8} pin={FILLED}>
        {rows}
      </Scroll>
      <EmptyMark name="nodeEmpty" text="equip.nobody" pin={MIDDLE} />
      <BelowHint aside />
    </Layer>
    {actions}
  </Page>
))
