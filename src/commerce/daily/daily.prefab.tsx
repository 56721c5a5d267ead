/*
 * Lays out the window for the pack of the day and the panel for the gifts of a server's first
 * days. The views find their nodes by the names given here, and a row's "is" names the class
 * registered to fill it, so a rename has to be made on both sides.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  FILLED,
  Image,
  Label,
  Layer,
  List,
  Progress,
  Rewards,
  Row,
  TimeLeft,
  Window,
} from '../../ui/blocks'
import { AwardRow, OfferPanel } from '../../welfare/blocks'

/**
 * The fixed Layer lets the claim button and the claimed stamp share one place.
 */
const thing = (
  <Row name="sixGift" is="SixGiftItem" on="row" height={178} padding={[14, 14, 16, 18]}>
    <Column grow gap={6}>
      <Row gap={6}>
        <Label name="labDec" look="strong" size={24} grow />
        <Label name="labTask" look="small" />
      </Row>
      <Progress name="barTask" value="" height={14} />
      <Rewards name="listAward" step={6} centre={false} />
    </Column>
    <Layer width={150} height={84}>
      <Button name="btnGet" size="row" pin={{ centreX: 0, centreY: 0 }} with={{ ClaimButton: { leads: 'task.wdc' } }} />
      <Image name="imgGot" image="common1_zh#img_yilingqu" width={110} height={74} hidden />
    </Layer>
  </Row>
)

const six = prefab('gui/recharge/SixGiftWin', () => (
  <Window title="shop.dayPack" width={664} gap={14}>
    <Image name="imgTitle" width={576} height={190} />
    <Row justify="centre">
      <TimeLeft width={400} />
    </Row>
    <List name="listView" cell={thing} gap={8} height={494} />
    <Row justify="centre">
      <Button name="btnBuy" means="forward" size="large" />
    </Row>
  </Window>
))

/**
 * The note names the label that XianShiGiftView counts down. The mark and the discount box start
 * hidden, because XianShiGiftItem shows them only for gifts with a known tag or a discount.
 */
const first = prefab('gui/welfare/XianShiGiftView', () => (
  <OfferPanel banner="xianshilibao" note="labTime">
    <List
      name="listView"
      cell={
        <AwardRow name="firstGift" is="XianShiGiftItem">
          <Image name="imgMark" width={64} height={34} pin={{ left: 0, top: 0 }} hidden />
          <Layer name="boxDiscount" width={84} height={34} pin={{ right: 170, top: 8 }} hidden>
            <Image image="skin#flag" sliced pin={FILLED} />
            <Label name="labDiscount" look="lightSmall" align="centre" pin={{ left: 4, right: 4 }} />
          </Layer>
        </AwardRow>
      }
      gap={8}
      grow
    />
  </OfferPanel>
))

export default [six, first]
