/*
 * Builds the layouts for what the halls sell or give away: the ladder of gifts for growth, the
 * list of packs, the window for buying several packs, and an announcement. The first three come
 * from functions that are called once per hall with its path, and the ladder and the packs also
 * take a background. Cells name their class in `is`, and that class fills them when the list gets
 * its data. The nodes are found by name, which ties this code to the views.
 */
import { PackRow } from '../../../commerce/blocks'
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  ClaimButton,
  Column,
  CostButton,
  FILLED,
  Icon,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Panel,
  Rewards,
  RichText,
  Row,
  Stepper,
  Window,
} from '../../../ui/blocks'

/**
 * One element serves the ladders and the packs. `labelTime` is the name that `HallView` writes to
 * unless a subclass sets another, and rich text can hold the two colours that it uses for the
 * words and the time.
 */
const time = (
  <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ left: 24, bottom: 20 }}>
    <Icon icon="limited" size={40} />
    <RichText name="labelTime" look="light" size={22} width={290} />
  </Row>
)

// ---------------------------------------------------------------- gifts for growth

export const ladderTab = (
  <Layer name="tab" is="AscendTabItem" width={160} height={72} with={{ XButton: {} }}>
    <Image name="imgTab" image="demonMonkey0#tab" sliced pin={FILLED} />
    <Image name="imgChosen" image="common1#btn_label2" sliced pin={FILLED} hidden />
    <Label name="Label" size={25} align="centre" pin={{ left: 8, right: 8 }} />
  </Layer>
)

/** half of the line between two steps */
const line = (name: string, pin: object) => (
  <Layer name={name} width={12} height={93} pin={pin}>
    <Image image="skin#track" sliced pin={FILLED} />
    <Image name="img_jdt1_g3" image="skin#fillGold" sliced pin={FILLED} />
  </Layer>
)

/**
 * The half lines fit the height of the cell. A half is 93 high and reaches 4 beyond the edge, so
 * 89 lie inside, which is half of 178. Neighbouring cells therefore overlap a little and the line
 * looks unbroken, as long as the list has a gap of 0. The part named `img_jdt1_g3` lies on the
 * track, and `AscendStepItem` switches it on when the step is reached.
 */
export const ladderStep = (
  <Layer name="step" is="AscendStepItem" height={178}>
    {line('imgProCur', { left: 10, top: -4 })}
    {line('imgProNext', { left: 10, bottom: -4 })}
    <Image image="task1#icon_dian02" size={30} pin={{ left: 1, centreY: 0 }} />
    <Row on="row" padding={[8, 16, 10, 14]} gap={12} pin={{ left: 36, right: 0, top: 4, bottom: 4 }}>
      <Item step={4} />
      <Column grow gap={4}>
        <Layer height={36}>
          <Image name="imgStep" pin={FILLED} />
          <Label name="labelDesc" look="strong" size={23} pin={{ left: 12, right: 12 }} />
        </Layer>
        <Rewards name="listFree" step={5} centre={false} />
      </Column>
      <Layer width={148} height={110}>
        <ClaimButton name="btnFree" done="imgFreeSoldOut" />
      </Layer>
    </Row>
  </Layer>
)

/**
 * `image` may be left out, and then the layout gives `bg` no picture of its own. The picture is
 * 440 high but the layer over it takes up just 300, so the sheet with the lists covers its lower
 * part.
 */
const ascend = (path: string, image?: string) =>
  prefab(path, () => (
    <Panel gap={0}>
      <Image name="bg" image={image} width={720} height={440} pin={{ top: 0 }} />
      <Layer height={300}>{time}</Layer>
      <Column grow gap={12} padding={[18, 24, 16, 24]}>
        <Image name="bg_diban" image="skin#sheet" sliced pin={{ left: -5, right: -5, top: -14, bottom: -10 }} />
        <List name="listTab" horizontal centre cell={ladderTab} gap={8} height={80} padding={[4, 4, 4, 4]} />
        <List name="listView" cell={ladderStep} gap={0} grow empty="halls.noLadder" />
      </Column>
    </Panel>
  ))

// ---------------------------------------------------------------- packs

const packs = (path: string, image: string) =>
  prefab(path, () => (
    <Panel gap={0}>
      <Image name="bg" image={image} width={720} height={440} pin={{ top: 0 }} />
      <Layer height={300}>{time}</Layer>
      <Column grow gap={12} padding={[18, 24, 16, 24]}>
        <Image image="skin#sheet" sliced pin={{ left: -5, right: -5, top: -14, bottom: -10 }} />
        <List name="listView" cell={<PackRow name="pack" is="HallPackItem" />} grow empty="halls.noPacks" />
      </Column>
    </Panel>
  ))

/**
 * `HallPurchaseWin` fills `item`, `labName` and `BuyButton` by these names. The names in `Stepper`
 * are those of the controls that change the count, so they have to agree with the ones the window
 * gives to its `CountStepper`.
 */
const purchase = (path: string) =>
  prefab(path, () => (
    <Window title="common.buy">
      <Column align="centre">
        <Item name="item" />
        <Label name="labName" look="strong" align="centre" />
      </Column>
      <Stepper least="btnMin" most="btnMax" minus="btnJian" plus="btnJia" count="editBoxNum" />
      <Row justify="centre">
        <CostButton name="BuyButton" means="agree" />
      </Row>
    </Window>
  ))

// ---------------------------------------------------------------- the announcement

const announcement = prefab('gui/fairyDemonHall/FairyDemonAdvWin', () => (
  <Layer width={640} height={860}>
    <Image name="bg" pin={FILLED} />
    <Knob name="btnClose" sign="close" size={68} pin={{ right: -10, top: -10 }} />
    <Column gap={14} align="centre" pin={{ left: 0, right: 0, bottom: 40 }}>
      <Row on="pill" height={46} padding={[0, 24, 0, 24]}>
        <RichText name="labTime" look="light" size={23} align="centre" width={380} />
      </Row>
      <Button name="btnJump" text="halls.go" means="forward" size="large" />
    </Column>
  </Layer>
))

/**
 * The windows' paths must equal those that `feature.ts` builds from their names. The views of the
 * tabs aren't given a path there; `HallPage` loads them by the `prefab` of a tab. The ladder of
 * the second hall is the one called without a background.
 */
export default [
  ascend('gui/demonMonkey/DemonMonkeyAscendView', 'demonMonkey0#bg_gifts'),
  ascend('gui/fairyDemonHall/FairyDemonAscendView'),
  packs('gui/demonMonkey/DemonMonkeyLimitBuyView', 'demonMonkey0#bg_gifts'),
  packs('gui/fairyDemonHall/FairyDemonLimitBuyView', 'picture@shrine/bg/packs'),
  purchase('gui/demonMonkey/DemonMonkeyLimitedCoinBuyWin'),
  purchase('gui/fairyDemonHall/FairyDemonLimitedCoinBuyWin'),
  announcement,
]
