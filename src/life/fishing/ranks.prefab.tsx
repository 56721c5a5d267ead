/*
 * Lays out the contest's ranking, the list of holders for one kind of fish, and the page of the
 * pass. The layouts hold no logic: code finds the nodes by `name`, as `Yunying54View` does with
 * `btnBuy` and `listAwards`, and `is` names the component that drives a row. A name changed here
 * must therefore change in that code too. Nodes marked `hidden` start out of sight until code
 * shows them.
 */
import { prefab } from '../../engine/jsx/prefab'
import { EventView } from '../../events/blocks'
import { RaceRow, RaceView } from '../../events/ranks/blocks'
import { PlaceMark } from '../../ranks/blocks'
import {
  Button,
  Column,
  Head,
  Image,
  ImageButton,
  Knob,
  Label,
  Layer,
  LevelHeads,
  LevelRow,
  List,
  Rewards,
  Row,
} from '../../ui/blocks'
import { EventWindow, Fish } from './blocks'
import { FishingVar } from './FishingVar'

const { View } = FishingVar

/**
 * Builds both the rows of the list and the player's own row, so `FishRankItem` finds the same
 * nodes in each. `findSpr` starts hidden in both.
 */
const rankRow = (name: string, own?: boolean) => (
  <RaceRow name={name} is="FishRankItem" own={own}>
    <ImageButton name="findSpr" image="yunying53_1#btn_creel" size={60} hidden />
  </RaceRow>
)

/**
 * The path ends in the value from `View`, so the layout follows if that value changes. As in
 * `EventWindow`, the close button is called `imgClose`, because `btnClose` belongs to the event.
 */
const ranking = prefab(`gui/yunying/Yunying53_1_${View.FishingRankPanel}`, () => (
  <RaceView
    row={rankRow('rank')}
    own={rankRow('myRank', true)}
    figure="FishingModelItem"
    scene={<Image name="bg" image="yunying53_1#rank_land" width={720} height={330} pin={{ top: 0 }} />}
    tools={
      <Row gap={12} pin={{ right: 14, top: 8 }}>
        <Knob name="imgTitle" sign="help" size={60} />
        <Knob name="imgClose" sign="close" size={64} />
      </Row>
    }
  />
))

// ---------------------------------------------------------------- one kind of fish

const angler = (
  <Row name="angler" is="FishSingleItem" on="row" height={108} gap={10} padding={[4, 16, 8, 10]}>
    <PlaceMark />
    <Row name="boxRole" grow gap={10}>
      <Head name="RoleIcon" size={74} />
      <Column grow gap={0}>
        <Label name="roleName" look="strong" size={23} />
        <Label name="lvTxt" look="small" />
      </Column>
      <Fish step={5} named={false} />
    </Row>
    <Label name="labEmpty" text="rank.rank_null" tone="inkQuiet" hidden />
  </Row>
)

/**
 * The player's own row has no `is`, and most of its nodes have names beginning with `self`, apart
 * from those in the rows of `angler`. The fish are drawn without names because a named one of step
 * 5 would be 91.2 + 34 = 125.2 high, more than either kind of row. `labNone` and `labNull` are
 * texts that start hidden.
 */
const single = prefab(`gui/yunying/Yunying53_1_${View.SingleRankView}`, () => (
  <EventWindow title="yunying53_1.ranking" width={680} gap={12}>
    <List name="listView" cell={angler} height={656} />
    <Row name="selfNode" on="rowOwn" height={112} gap={10} padding={[4, 16, 8, 10]}>
      <Layer width={74} height={70}>
        <Image name="selfImgRank" size={64} pin={{ centreX: 0, centreY: 0 }} />
        <Label name="selfRank" look="heading" align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
        <Label name="labNone" text="common.wsb" look="small" align="centre" pin={{ left: 0, right: 0 }} hidden />
      </Layer>
      <Head name="selfHead" size={74} />
      <Column grow gap={0}>
        <Label name="selfName" look="strong" size={23} />
        <Label name="selfLv" look="small" />
      </Column>
      <Fish name="selfFish" step={5} named={false} />
      <Label name="labNull" text="yunying53_1.noOwn" look="small" width={130} lines={2} align="centre" hidden />
    </Row>
    <Knob name="btnHelp" sign="help" size={60} pin={{ left: -10, top: -12 }} />
  </EventWindow>
))

// ---------------------------------------------------------------- the pass

const level = (
  <LevelRow name="level" is="Yunying54Item" level="labelLv" height={132} locks>
    <Rewards name="listBaseReward" width={200} step={4} centre={false} />
    <Rewards name="listReward" width={282} step={4} centre={false} />
  </LevelRow>
)

/**
 * The headings are 200 and 282 wide, like the two lists of awards in `level`; change them together
 * or the columns no longer line up. `labelLv` occurs twice: at the foot of the page, where
 * `Yunying54View` writes the current level, and in each row, where `Yunying54Item` names it as its
 * number. `btnGet` starts hidden until `drawPass` chooses between the buttons.
 */
const pass = prefab('gui/yunying/Yunying54_1', () => (
  <EventView time="labelTime">
    <Row on="panel" padding={[10, 16, 10, 16]}>
      <Column grow gap={4}>
        <Label text="yunying54_1.passFor" look="small" />
        <Rewards name="listAwards" width={384} step={6} centre={false} self="start" />
      </Column>
      <Button name="btnBuy" size="medium" means="agree" />
      <Button name="btnGet" size="medium" means="forward" text="events.all" hidden />
    </Row>
    <LevelHeads>
      <Label text="yunying54_1.free" look="strong" width={200} />
      <Label text="yunying54_1.paid" look="strong" tone="good" width={282} />
    </LevelHeads>
    <List name="listView" cell={level} grow />
    <Label name="labelLv" look="strong" align="centre" />
  </EventView>
))

/**
 * The layouts are local to this module, so a new one has to be added here to be exported.
 */
export default [ranking, single, pass]
