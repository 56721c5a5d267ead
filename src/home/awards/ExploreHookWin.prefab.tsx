/*
 * Lays out two windows: the summary of an absence and the choice of hunts. Both are put together
 * from the same road, the same `gained` list and the same mark for a changed value, and differ in
 * the hero they hand to the road. The names are the link to the logic: window classes find nodes
 * by `name`, and `is` names the registered component that drives a node. Renaming a node here
 * therefore needs the same change in the class that looks it up.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  Holder,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Rewards,
  Row,
  Toggle,
  Window,
} from '../../ui/blocks'
import { HookRoad } from './hookRoad'

const WIDTH = 528
/**
 * Height of both layers of an option, from which the list's height is derived too.
 */
const CELL = 160

/** all awards, as high as the list needs */
const gained = <List name="listAward" columns={5} centre gap={6} height={103} cell={<Item name="item" step={5} />} />

/** an arrow and a number, behind a value that may have changed */
function Change({ name }: { name: string }) {
  // Hidden at first; the component named by `is` works with the arrow and the number inside.
  return (
    <Row name={name} is="ExploreHookChange" gap={4} hidden>
      <Image name="imgChange" width={30} height={30} />
      <Label name="labChange" look="strong" tone="good" />
    </Row>
  )
}

/**
 * ExploreHookWin takes a tap on `body` as the wish to skip the parade, fades in `awardNode` at its
 * end, and repeats the dot in `listDot` for each beaten boss. The hero is an empty holder whose
 * position is also the point where the bosses are met.
 */
const result = prefab('gui/explore/ExploreHookWin', () => (
  <Window title="explore.away" open blank>
    <Column name="body" gap={18}>
      <Layer>
        <HookRoad name="road" hero={<Holder name="hero" width={2} height={2} pin={{ loose: true }} />} />
        <Row name="listDot" gap={6} pin={{ left: 16, top: 16 }}>
          <Image name="imgDot" image="explore1#imgDot" size={26} />
        </Row>
      </Layer>
      <Row justify="between">
        <Label name="labStage" look="heading" />
        <Row gap={8}>
          <Label name="labRank" look="body" />
          <Change name="rankChange" />
        </Row>
      </Row>
      <Column on="panel" gap={8} align="centre">
        <Label text="explore.gained" look="strong" align="centre" />
        <Column name="awardNode" self="stretch">
          {gained}
        </Column>
      </Column>
    </Column>
    <Knob name="btnAsk" sign="help" size={60} pin={{ left: -10, top: -12 }} />
  </Window>
))

/** a value with its label */
function Fact({ text, name }: { text: 'explore.hook_find' | 'explore.hook_times'; name: string }) {
  // Both facts grow, so two of them in a row share its width evenly.
  return (
    <Row gap={10} grow justify="centre">
      <Label text={text} look="small" />
      <Label name={name} look="strong" tone="power" />
    </Row>
  )
}

/**
 * The two rows lie on top of each other at the same place and height. ExploreHookOption shows one
 * of them by its index, 0 for the hunt and 1 for the notice with `labSoon`, so their order must
 * stay.
 */
const option = (
  <Layer name="option" is="ExploreHookOption" height={CELL}>
    <Row on="row" height={CELL} gap={14} padding={[12, 18, 12, 20]} pin={{ left: 0, right: 0, top: 0 }}>
      <Column grow gap={8}>
        <Row gap={8}>
          <Label name="labName" look="strong" />
          <Label name="labRate" digits="rate" size={30} grow />
          <Label name="labPass" look="small" tone="good" />
        </Row>
        <Rewards name="listAward" step={6} centre={false} />
      </Column>
      <Column width={148} gap={10} align="centre">
        <Button name="btnTake" means="forward" size="row" />
        <Label name="labLimit" look="small" align="centre" />
        <Toggle name="toggle" text="explore.hook_all" />
      </Column>
    </Row>
    <Row on="row" height={CELL} justify="centre" pin={{ left: 0, right: 0, top: 0 }}>
      <Label name="labSoon" tone="inkQuiet" />
    </Row>
  </Layer>
)

/**
 * The window has two states under one road: `options` is visible at first, and `awards` starts
 * hidden. The option list is 3 * (160 + 8) + 8 = 512 high, room for three cells with 8 between and
 * around them.
 */
const hunt = prefab('gui/explore/ExploreHook2Win', () => (
  <Window title="explore.hunt">
    <Column name="body" gap={14}>
      <Column gap={12}>
        <HookRoad name="road" hero={<Holder name="hero" is="RoleImage" width={2} height={2} pin={{ loose: true }} />} />
        <Row justify="between">
          <Row gap={8}>
            <Label name="labRank" look="body" />
            <Change name="rankChange" />
          </Row>
          <Row gap={8}>
            <Label name="labStage" look="body" />
            <Change name="stageChange" />
          </Row>
        </Row>
      </Column>
      <Column name="options" gap={12}>
        <Row on="panel" height={56} padding={[4, 12, 4, 12]}>
          <Fact text="explore.hook_find" name="labFind" />
          <Fact text="explore.hook_times" name="labTimes" />
        </Row>
        <List name="listOption" height={3 * (CELL + 8) + 8} cell={option} />
      </Column>
      <Column name="awards" gap={14} align="centre" hidden>
        <Holder name="nodeTitle" width={WIDTH} height={170} />
        <Column name="listRow" on="panel" width={WIDTH} gap={6}>
          <Row name="row" justify="between">
            <Label name="labName" look="body" />
            <Label name="labValue" look="strong" tone="good" />
          </Row>
        </Column>
        <Column width={490}>{gained}</Column>
        <Label text="explore.hook_close" look="small" align="centre" />
      </Column>
    </Column>
  </Window>
))

/**
 * One module supplies both prefabs, each registered under its own path, so the default export is a
 * list.
 */
export default [result, hunt]
