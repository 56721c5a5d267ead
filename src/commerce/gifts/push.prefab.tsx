/*
 * Declares the windows for stuck players and for progress. The first takes the shared
 * `OfferWindow` as it is; the second is built here from icons, a picture with the time left, three
 * tiers and the whole pack. `PushGiftWin` finds its nodes by name, so a renamed node needs the
 * same change there.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  ChosenRing,
  Column,
  FILLED,
  Icon,
  Image,
  Label,
  Layer,
  List,
  Rewards,
  Row,
  Window,
} from '../../ui/blocks'
import { OfferWindow, PriceOnce } from '../blocks'

const gift = (
  <Layer name="gift" is="PushGiftIcon" width={104} height={98} with={{ XButton: {} }}>
    <Image image="skin#panelLight" sliced pin={FILLED} />
    <Image name="imgIcon" size={80} />
    <ChosenRing pin={{ left: -3, right: -3, top: -3, bottom: -3 }} />
  </Layer>
)

/**
 * Three rows exist for any gift, and `choose` hides those without a charge. Their numbers start at
 * 1 because `PushGiftWin` builds names such as `btnBuy1` from the tier.
 */
const tiers = prefab('gui/recharge/PushGiftWin', () => (
  <Window title="shop.progress" width={664} gap={14}>
    <List name="listGift" horizontal centre cell={gift} gap={8} height={108} padding={[4, 4, 4, 4]} />
    <Layer height={230}>
      <Image name="imgBg" pin={FILLED} />
      <Row on="pill" height={44} gap={6} padding={[0, 18, 0, 6]} pin={{ left: 14, bottom: 14 }}>
        <Icon icon="limited" size={36} />
        <Label name="labTime" look="light" size={22} tone="lightGood" />
      </Row>
    </Layer>
    {[1, 2, 3].map((tier) => (
      <Row name={`tier${tier}`} on="row" height={114} padding={[8, 16, 10, 18]}>
        <Rewards name={`listAward${tier}`} step={6} gap={8} centre={false} grow />
        <Button name={`btnBuy${tier}`} means="agree" size="row" />
      </Row>
    ))}
    <Column on="panel" align="centre" gap={6}>
      <Rewards name="listAll" step={4} width={520} />
      <Label name="labLishen" look="small" align="centre" />
    </Column>
    <Row justify="centre">
      <PriceOnce name="btnGet" />
    </Row>
  </Window>
))

export default [prefab('gui/recharge/ReviveGiftWin', () => <OfferWindow title="shop.help" />), tiers]
