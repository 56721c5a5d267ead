// Where offers and events stand on the home page.
import { Column, Layer, List } from '../../ui/blocks'
import { FoldArrow, HomeIcon, OfferIcon } from './HomeIcon'

/** as high as the panel that tells of the stage, with what lies above it */
const BELOW_STAGE = 138

/** Covers the upper part of the page, and takes no touches beside its icons. */
export function HomeOffers({ bottom }: { bottom: number }) {
  return (
    <Layer name="rightNode" is="ExploreActView" pin={{ left: 118, right: 8, top: 8, bottom }}>
      <Column name="column" width={96} gap={2} hidden pin={{ right: 0, top: 0, bottom: 0 }}>
        <HomeIcon name="btnCharge" hidden icon="firstCharge" text="home.recharge" />
        <List
          name="listWelfare"
          virtual={false}
          cell={<OfferIcon name="offer" is="ExploreActBtn" />}
          height={126}
          gap={0}
          padding={[0, 2, 0, 2]}
          with={{ ListRedCom: { layoutType: 2 } }}
        />
        <FoldArrow name="btnExpand" points="up" red="imgRedWelfare" />
      </Column>
      <Column name="strip" gap={2} align="end" pin={{ right: 104, top: BELOW_STAGE }}>
        <List
          name="listyyAct"
          horizontal
          virtual={false}
          cell={<OfferIcon name="event" is="ExploreActBtnTop" width={108} />}
          width={108}
          height={126}
          gap={0}
          padding={[0, 0, 0, 0]}
        />
        <FoldArrow name="btnExpandAct" points="right" red="img_xialaAct" size={40} self="end" />
      </Column>
    </Layer>
  )
}
