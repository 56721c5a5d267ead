/*
 * Builds the layouts around the draws of both halls: the pages with their tabs, the views for
 * drawing, and the windows for targets and wishes. Functions take what differs, such as a path or
 * a height, while the halls share the structure. The award slots and the bar with the guaranteed
 * prize are built once and put into both views. Classes find the nodes by name, so a name must be
 * changed in both places.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { FILLED, Holder, Image, Item, Label, Layer, Page, PictureTabs, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../../draws/blocks'
import { RecordTicker } from '../../draws/records/blocks'
import { NextTarget, TargetsWindow } from '../../draws/targets/blocks'
import { wishWindow } from '../../draws/wishes/wishes.prefab'
import { SHADOWS, SLOTS } from './slots'

/**
 * `HallPage` fills both named nodes: `listTab` gets the tabs, and `viewNode` starts empty and
 * takes the views as they are loaded.
 */
const page = (path: string) =>
  prefab(path, () => (
    <Page place="lava" bare back="btnClose" foot={<PictureTabs name="listTab" is="HallPageTab" />}>
      <Layer name="viewNode" grow />
    </Page>
  ))

/** bubbles with amounts of the wished item */
const slots = SLOTS.map(([centreX, centreY], at) => (
  <Layer name={`awardItemNode${at}`} width={128} height={128} pin={{ centreX, centreY: -centreY }}>
    <Image name="imgBubble" size={128} />
    <Image name="Sprite" size={76} />
    <Image name="img_dj" width={72} height={32} pin={{ top: -10 }} />
    <Label name="Label" look="count" size={24} align="centre" pin={{ left: 8, right: 8, bottom: 16 }} />
    <Label name="labelLimit" look="lightSmall" size={20} align="centre" pin={{ left: -16, right: -16, bottom: -26 }} />
  </Layer>
))

/**
 * Positions that depend on the height keep their place above the lower edge. `img_tubiao` sits in
 * the middle of the space above the 190 of `awardNode`: 205 from the top in a stage of 600, and
 * 155 in one of 500. `skeNode` stays 250 above the lower edge, which is 350 or 250 from the top.
 */
const stage = (height: number) => (
  <Layer width={720} height={height} pin={{ centreX: 0, bottom: 0 }}>
    <Row name="boxShadows" gap={24} height={250} justify="centre" pin={{ left: 60, right: 60, bottom: 180 }}>
      {SHADOWS.map((at) => (
        <Image name={`imgShadow${at}`} width={220} height={250} />
      ))}
    </Row>
    <Holder name="img_tubiao" width={2} height={2} pin={{ centreX: 0, top: (height - 190) / 2 }} />
    <Image name="imgTheme" width={150} height={300} pin={{ left: 28, top: 10 }} />
    <Holder name="skeNode" width={2} height={2} pin={{ centreX: 0, top: height - 250 }} />
    <Layer width={150} height={200} pin={{ right: 26, top: 30 }}>
      <Item name="wishItem" pin={{ top: 0, centreX: 0 }} />
      <Row name="wishNode" on="pill" height={60} justify="centre" pin={{ bottom: 8 }} with={{ BaseButton: {} }}>
        <Label text="draws.wish" look="golden" size={22} align="centre" />
      </Row>
    </Layer>
    <Layer name="awardNode" width={720} height={190} pin={{ bottom: 0 }}>
      {slots}
    </Layer>
    <Holder name="effNode" pin={FILLED} />
  </Layer>
)

/**
 * Words and number share the node `boxBar`, so hiding this one node takes the whole promise away
 * when no big prize is left.
 */
const untilSure = (
  <Row name="boxBar" gap={6}>
    <Label text="draws.untilSure" look="lightSmall" size={22} />
    <Label name="labBaodiNum" digits="draws" size={28} />
  </Row>
)

const monkey = prefab('gui/demonMonkey/DemonMonkeyFallView', () => (
  <DrawView head={<NextTarget />} stage={stage(600)}>
    <DrawFoot one="btnOne" many="btnTen">
      {untilSure}
    </DrawFoot>
  </DrawView>
))

/**
 * The ticker uses the class `DemonMonkeyRecordPanel` although it stands in the other hall, so a
 * change to that class shows here as well.
 */
const fairy = prefab('gui/fairyDemonHall/FairyDemonHallView', () => (
  <DrawView head={<NextTarget />} stage={stage(500)}>
    <RecordTicker is="DemonMonkeyRecordPanel" />
    <DrawFoot one="btnOne" many="btnTen">
      {untilSure}
    </DrawFoot>
  </DrawView>
))

/**
 * The paths of the windows have to be the same as those in `feature.ts`. Both target windows have
 * an equal layout, since their contents come from the class.
 */
export default [
  page('gui/demonMonkey/DemonMonkeyPage'),
  page('gui/fairyDemonHall/FairyDemonPage'),
  monkey,
  fairy,
  ...['gui/demonMonkey/DemonMonkeyTargetWin', 'gui/fairyDemonHall/FairyDemonTargetWin'].map((path) =>
    prefab(path, () => <TargetsWindow />),
  ),
  wishWindow('gui/demonMonkey/DemonMonkeyFallWishSelectedWin'),
  wishWindow('gui/fairyDemonHall/FairyDemonHallWishSelectedWin'),
]
