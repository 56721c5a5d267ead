/*
 * Defines three event layouts and exports them as one list. Each joins a frame from `EventView`
 * with a list whose cells name their item class in `is`. The views find their nodes by name, so
 * those names are shared with the code.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ClaimButton,
  Column,
  FILLED,
  Image,
  Item,
  itemSize,
  Label,
  LevelHeads,
  LevelRow,
  List,
  Rewards,
  Row,
} from '../../ui/blocks'
import { EventView } from '../blocks'
import { TwoTracks } from './blocks'

/**
 * Cell for `LoginDayItem`, which fills `labelDesc` and `listReward`.
 */
const day = (
  <Row name="day" is="LoginDayItem" on="row" height={150} padding={[8, 16, 10, 20]}>
    <Column grow gap={4}>
      <Label name="labelDesc" look="strong" size={25} />
      <Rewards name="listReward" width={400} step={6} centre={false} self="start" />
    </Column>
    <ClaimButton done="icon_received5" />
  </Row>
)

/**
 * `labelTime` and `listDay` are the names that `LoginDayView` uses for the remaining time and the
 * days.
 */
const plain = prefab('gui/yunying/Yunying11_1', () => (
  <EventView time="labelTime">
    <List name="listDay" cell={day} grow />
  </EventView>
))

const paid = prefab('gui/yunying/Yunying19_1', () => (
  <EventView>
    <TwoTracks />
  </EventView>
))

/** space that the three narrow tracks leave at both ends */
const BESIDE = 40

/**
 * The three items have step 3, and the headings of `daily` take their widths from `itemSize(3)`.
 * Both use the inset `BESIDE`, so change these values together or the headings no longer stand
 * above their items.
 */
const threeTracks = (
  <LevelRow name="daily" is="LoginDailyItem" level="labelNum" height={132} inset={BESIDE}>
    <Item name="freeItem" step={3} />
    <Item name="advItem" step={3} />
    <Item name="luxItem" step={3} />
    <Image name="img_liebzhez_g3" image="skin#row" sliced colour="#2a1c0a" opacity={48} pin={FILLED} hidden />
  </LevelRow>
)

const daily = prefab('gui/yunying/Yunying21_1', () => (
  <EventView time="labelTime">
    <LevelHeads inset={BESIDE}>
      <Label text="events.free" look="strong" width={itemSize(3)} align="centre" />
      <Label text="events.adv" look="strong" tone="good" width={itemSize(3)} align="centre" />
      <Label text="events.lux" look="strong" tone="power" width={itemSize(3)} align="centre" />
    </LevelHeads>
    <List name="listView" cell={threeTracks} grow />
    <Buttons>
      <Button name="btnAdv" means="agree" />
      <Button name="btnLux" means="forward" />
    </Buttons>
  </EventView>
))

export default [plain, paid, daily]
