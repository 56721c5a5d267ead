/*
 * Lays out the event page, with the prize above a list of packs in two columns, and the record
 * window, with the prize icon, the player's codes and the winners. The cells are constants handed
 * to the lists, and `is` names the class that fills each of them. Scripts find the nodes by name,
 * so a name has to change in the layout and in its script together.
 */
import { ChargeButton } from '../../../commerce/blocks'
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  Head,
  Image,
  ImageButton,
  Item,
  Label,
  Layer,
  List,
  RichText,
  Row,
  Scene,
  Window,
} from '../../../ui/blocks'
import { EventView } from '../../blocks'

/** ticket with a code */
const ticket = (
  <Layer name="nodeCode" width={156} height={64} hidden>
    <Image image="skin#flag" sliced pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
    <Label name="lbCode" look="onGold" size={26} align="centre" pin={{ left: 12, right: 12, centreY: 2 }} />
  </Layer>
)

/**
 * Cell for one pack. The ticket lies in the same box as the buy button and starts hidden, so the
 * button is what shows until the ticket is turned on.
 */
const pack = (
  <Column name="pack" is="OneYuanGiftItem" on="row" height={214} gap={6} align="centre" padding={[8, 10, 12, 10]}>
    <Label name="lbName" look="strong" size={23} align="centre" />
    <Item name="BaseItem" step={6} />
    <Layer width={156} height={72}>
      <ChargeButton name="btnBuy" />
      {ticket}
    </Layer>
  </Column>
)

/**
 * At the minimum height of 204 the glass row takes 172 + 7 = 179 from the bottom, which leaves 25
 * above it. The picture is 620 high and reaches far beyond the scene.
 */
const prize = (
  <Scene minHeight={204}>
    <Image image="yunying15_1#img_pond" width={672} height={620} pin={{ centreX: 0, top: -9 }} />
    <Row on="glass" gap={24} padding={[8, 24, 10, 28]} height={172} pin={{ left: 7, right: 7, bottom: 7 }}>
      <Layer width={150} height={150}>
        <Image image="skin#rays" size={210} />
        <Item name="BaseItem" />
      </Layer>
      <Column grow gap={8}>
        <Label text="luck.codePrize" look="lightStrong" />
        <RichText name="lbNum" look="light" size={23} />
        <Button name="btnRecord" text="luck.codeRecords" means="agree" size="row" width={190} />
      </Column>
    </Row>
  </Scene>
)

/**
 * Two rows of packs need 2 * 214 + 12 = 440 of the list's 462, so four packs are visible in full
 * without scrolling.
 */
const view = prefab('gui/yunying/Yunying15_1', () => (
  <EventView time="lbTime">
    {prize}
    <Label text="luck.codeHint" look="small" align="centre" />
    <List name="listView" columns={2} gap={[12, 12]} cell={pack} height={462} />
  </EventView>
))

/**
 * Row for one winner. Neither `nodeOpen` nor `nodeWait` starts hidden, so the script has to choose
 * between them. Its height also decides how many rows are visible, a number that `FITS` in the
 * script holds separately.
 */
const winner = (
  <Layer name="winner" is="OneYuanRecordItem" height={84}>
    <Image image="skin#row" sliced pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
    <Row name="nodeOpen" gap={12} padding={[6, 18, 8, 12]} pin={{ left: 0, right: 0, top: 0, bottom: 0 }}>
      <Head size={66} />
      <Label name="lbArea" look="small" width={74} />
      <Label name="lbName" look="strong" size={23} grow />
      <Label name="lbCode" look="strong" tone="power" size={24} align="right" width={130} />
    </Row>
    <Label name="nodeWait" text="luck.codeWaits" look="small" align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
  </Layer>
)

/**
 * Cell for one of the player's codes. Its height of 54 and the padding of 3 above and below fill
 * the 60 of the horizontal list.
 */
const code = (
  <Layer name="code" is="OneYuanCodeItem" width={140} height={54}>
    <Image image="skin#flag" sliced pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
    <Label name="lbCode" look="onGold" size={24} align="centre" pin={{ left: 8, right: 8, centreY: 2 }} />
  </Layer>
)

/**
 * `imgIcon` is a plain image that becomes clickable through `BaseButton`, because the script opens
 * the prize from it. `lbNoBuy` shares its layer with the code list and stands where the codes
 * would be.
 */
const records = prefab('gui/yunying/OneYuanRecordWin', () => (
  <Window title="luck.codeRecords" width={680} gap={12}>
    <Layer height={150}>
      <ImageButton name="btnLeft" image="skin#back" size={72} pin={{ left: 0, centreY: 0 }} />
      <Column gap={4} align="centre" width={400} pin={{ centreX: 0, centreY: 0 }}>
        <Image name="imgIcon" size={104} with={{ BaseButton: {} }} />
        <Label name="lbLun" look="strong" align="centre" />
      </Column>
      <ImageButton name="btnRight" image="skin#back" flip size={72} pin={{ right: 0, centreY: 0 }} />
    </Layer>
    <Column on="panel" gap={4} padding={[10, 16, 12, 16]}>
      <Label text="luck.ownCodes" look="strong" size={23} />
      <Layer height={60}>
        <List
          name="listCode"
          horizontal
          cell={code}
          gap={8}
          height={60}
          padding={[3, 2, 3, 2]}
          pin={{ left: 0, right: 0 }}
        />
        <Label name="lbNoBuy" text="luck.noCodes" look="small" pin={{ left: 0, right: 0, centreY: 0 }} hidden />
      </Layer>
    </Column>
    <List name="listView" cell={winner} gap={6} height={510} empty="luck.noWinners" />
    <Image name="imgTip" image="skin#arrowDown" size={40} pin={{ bottom: 18, centreX: 0 }} hidden />
  </Window>
))

export default [view, records]
