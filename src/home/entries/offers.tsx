// The places for offers and events on the home page.
import { Column, Layer, List, Row } from '../../ui/blocks'
import { CELL, EDGE, MIDDLE, SHELF, STAGE } from './grid'
import { FoldArrow, HomeIcon, OfferIcon } from './HomeIcon'

/** Covers the upper part of the page, and takes no touches beside its icons. */
export function HomeOffers() {
  // The layer starts 8 below the upper edge of its parent and the strip another 76 below that, at
  // 84, so it clears the stage panel, which ends at 8 + 68 = 76. On the left, 104 stay free for
  // the other column of icons; at the bottom, SHELF keeps the quests uncovered. Event icons are
  // 108 wide instead of 88, and both the icon and its list are given that width. The red names
  // belong to the badges of the arrows.
  return (
    <Layer name="rightNode" is="ExploreActView" pin={{ left: MIDDLE.left, right: EDGE, top: EDGE, bottom: SHELF }}>
      <Column name="column" width={CELL.width} gap={0} hidden pin={{ right: 0, top: 0, bottom: 0 }}>
        <HomeIcon name="btnCharge" height={CELL.height} hidden icon="immortalJade" text="home.recharge" />
        <List
          name="listWelfare"
          virtual={false}
          cell={<OfferIcon name="offer" is="ExploreActBtn" />}
          height={CELL.height}
          gap={0}
          padding={[0, 2, 0, 2]}
          with={{ ListRedCom: { layoutType: 2 } }}
        />
        <FoldArrow name="btnExpand" red="imgRedWelfare" />
      </Column>
      <Row name="strip" gap={20} align="start" pin={{ left: 0, top: STAGE + EDGE }}>
        <Column padding={[10, 0, 0, 0]}>
          <FoldArrow name="btnExpandAct" red="img_xialaAct" />
        </Column>
        <List
          name="listyyAct"
          horizontal
          virtual={false}
          cell={<OfferIcon name="event" is="ExploreActBtnTop" width={108} />}
          width={108}
          height={CELL.height}
          gap={0}
          padding={[0, 0, 0, 0]}
        />
      </Row>
    </Layer>
  )
}
