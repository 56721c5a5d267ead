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
  Item,
  itemSize,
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

const MIDDLE = { centreX: 0, centreY: 0 }

/** side of a portrait */
const FACE = itemSize(2)

const partnerTab = (
  <Layer name="tab" is="EquipTabItem" width={136} height={164}>
    <Column name="boxEmpty" gap={6} align="centre" pin={{ centreX: 0, top: 12 }} hidden>
      <Layer width={FACE} height={FACE}>
        <Image image="skin#glass" sliced pin={FILLED} />
        <Image image="skin#plus" size={56} />
      </Layer>
      <Label text="cards.freePlace" look="lightSmall" size={20} align="centre" width={130} />
    </Column>
    <Layer name="boxPartner" pin={FILLED}>
      <Layer name="boxFace" width={FACE} height={FACE} pin={{ centreX: 0, top: 12 }}>
        <Item step={2} with={{ BaseItem: { itemScale: 2, canClick: false } }} />
        <Image name="imgRace" size={34} pin={{ left: -6, top: -6 }} />
        <Layer name="boxTag" height={28} pin={{ left: 6, right: 6, bottom: 6 }} hidden>
          <Layer fill="#10222bc8" pin={FILLED} />
          <Holder name="nodeGlow" width={2} height={2} pin={MIDDLE} />
          <Label name="labTag" look="golden" size={20} align="centre" pin={{ left: 0, right: 0 }} />
        </Layer>
      </Layer>
      <Label name="labName" look="lightSmall" size={22} align="centre" pin={{ left: 0, right: 0, bottom: 10 }} />
    </Layer>
  </Layer>
)

/**
 * The rows from top to bottom, named "item" and a number: 1-4 pieces, 5 artifact, 6 relic, 7 and 8 souls, 9 plaids, 10 beast
 * souls, 11 life case.
 */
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
  <Row gap={14} justify="centre" height={84}>
    <Button name="btnReset" text="common.reset" means="neutral" width={170} />
    <Button name="btnCl" text="equip.cl" means="agree" width={170} />
    <Button name="btnStrength" text="equip.qbqh" means="forward" width={250} />
  </Row>
)

export default prefab('gui/equip/EquipPage', () => (
  <Page
    place="furnace"
    scene={
      <List
        name="listTabs"
        horizontal
        virtual={false}
        gap={0}
        padding={[0, 0, 0, 0]}
        cell={partnerTab}
        height={164}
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
