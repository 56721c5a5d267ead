/*
 * Lays out the draw view with five cards around a wish button, the window of the targets and the
 * window for choosing the wish. The view code finds nodes by name, so the names here must match
 * those in its updates.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Column, FILLED, Holder, Image, Label, Layer, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { NextTarget, TargetsWindow } from '../targets/blocks'
import { wishWindow } from '../wishes/wishes.prefab'

/**
 * Offsets from the middle of the stage. The index becomes the end of the node's name, and
 * PrizeDrawTargetView uses the same index for the rows of its config, so the order matters. The
 * middle of the upper row is left free for the wish button.
 */
const PLACES = [
  [-235, 140],
  [235, 140],
  [-235, -144],
  [0, -144],
  [235, -144],
] as const
/**
 * Called twice with different names, so each result card has exactly the place of its prize card.
 */
const cards = (name: string) =>
  PLACES.map(([centreX, centreY], at) => (
    <Image name={`${name}${at}`} width={155} height={220} pin={{ centreX, centreY }} />
  ))

const wish = (
  <Column
    name="btnWish"
    width={190}
    gap={2}
    align="centre"
    pin={{ centreX: 0, centreY: 140 }}
    with={{ BaseButton: {} }}
  >
    <Layer width={160} height={160}>
      <Image image="skin#rays" size={250} opacity={150} />
      <Image image="skin#medal" size={150} />
      <Image name="imgWish" size={96} />
      <Image name="imgAdd" image="skin#plus" size={54} />
      <Holder name="nodeHint" width={2} height={2} />
    </Layer>
    <Row on="pill" height={38} padding={[0, 18, 0, 18]}>
      <Label text="draws.wished" look="golden" size={24} align="centre" />
    </Row>
  </Column>
)

const view = prefab('gui/yunying/Yunying47_1', () => (
  <DrawView
    head={<NextTarget />}
    stage={
      <Layer width={688} height={530}>
        {cards('cardItemNode')}
        {wish}
        <Layer name="resultCardNode" pin={FILLED} hidden>
          {cards('resultCardItemNode')}
        </Layer>
      </Layer>
    }
  >
    <DrawFoot one="btnOne" many="btnTen">
      <Row name="boxBar" gap={6}>
        <Label text="draws.untilSure" look="lightSmall" size={22} />
        <Label name="labBaodiNum" digits="draws" size={28} />
      </Row>
    </DrawFoot>
  </DrawView>
))

export default [
  view,
  prefab('gui/yunying/Yunying47_1_1', () => <TargetsWindow further />),
  wishWindow('gui/yunying/LordFallWishSelectedWin'),
]
