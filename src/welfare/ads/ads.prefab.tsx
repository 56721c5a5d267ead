/*
 * Describes the layouts of the gift panel, of the window that offers a ticket or an ad, and of the
 * window that explains freedom from ads. The view classes find nodes by the names given here, so
 * renaming a node means changing its class as well. Texts that depend on the player have no words
 * here, because the classes fill them in when they draw.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  FILLED,
  Icon,
  Image,
  Item,
  Label,
  Layer,
  Link,
  List,
  Progress,
  Rewards,
  RichText,
  Row,
  Window,
} from '../../ui/blocks'
import { OfferPanel } from '../blocks'

/**
 * `boxWatch` and `imgGot` exclude each other: AdvertItem shows the first while claims are left and
 * the second at 0. The invisible `btnNode` is pinned over the cell to take the taps.
 */
const gift = (
  <Column name="gift" is="AdvertItem" on="panel" height={236} gap={4} align="centre" padding={[12, 10, 14, 10]}>
    <Layer name="btnNode" pin={FILLED} with={{ BaseButton: {} }} />
    <Label name="labDec" look="strong" size={24} align="centre" width={180} />
    <Item name="BaseItem" step={3} />
    <Label name="labLimit" look="small" size={20} align="centre" width={180} />
    <Row name="boxWatch" on="pill" height={36} gap={4} padding={[0, 16, 2, 10]} self="centre">
      <Icon name="imgAd" icon="ticket" size={30} />
      <Label text="task.reaward" look="lightSmall" size={20} />
    </Row>
    <Label name="imgGot" text="common.claimed" look="small" tone="good" size={21} align="centre" width={120} hidden />
  </Column>
)

/**
 * Only 3 has a caption of its own; every other count gets the one for 5. A further chest would
 * need another text here and its count in AdvertView.
 */
const chest = (count: number) => (
  <Row gap={8}>
    <Label text={count === 3 ? 'welfare.after3' : 'welfare.after5'} look="small" width={84} align="right" />
    <Item name={`itemChest${count}`} step={6} />
  </Row>
)

const panel = prefab('gui/recharge/AdvertView', () => (
  <OfferPanel banner="viewing" note="labTime">
    <Label name="labDesc" look="strong" align="centre" />
    <Row on="panel" height={112} gap={16} padding={[4, 20, 8, 20]}>
      <Column grow gap={6}>
        <Row gap={8}>
          <Label text="welfare.watched" look="small" />
          <Label name="labCount" look="strong" tone="good" width={40} />
          {[1, 3, 5].map((mark) => (
            <Image name={`imgMark${mark}`} size={24} />
          ))}
        </Row>
        <Progress name="barCount" value="" height={22} />
      </Column>
      {chest(3)}
      {chest(5)}
    </Row>
    <List name="listView" columns={3} cell={gift} gap={12} grow />
    <Row justify="centre" gap={4}>
      <RichText name="richTip" look="small" width={440} />
      <Link name="btnJump" text="welfare.toCards" />
    </Row>
  </OfferPanel>
))

/**
 * The window hides `btnWatch` if the host has no ads, which leaves the ticket button alone in the
 * row.
 */
const alert = prefab('gui/welfare/AdvertAlertWin', () => (
  <Window title="welfare.adGift">
    <Rewards name="listAward" width={500} step={2} />
    <Row gap={40} justify="centre" align="end">
      <CostButton name="btnUse" means="agree" />
      <Button name="btnWatch" text="welfare.guankan" means="forward" />
    </Row>
  </Window>
))

/**
 * `labAbout` is empty because its words depend on the host's ads and the edition's cards.
 */
const about = prefab('gui/welfare/AdTequanWin', () => (
  <Window title="welfare.adFree" blank>
    <Row gap={20}>
      <Icon icon="ticket" size={104} />
      <Label name="labAbout" lines={5} grow />
    </Row>
    <Buttons>
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

export default [panel, alert, about]
