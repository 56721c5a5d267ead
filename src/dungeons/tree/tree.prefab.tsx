/*
 * Builds the layouts of the tree's page and of the window for gathered awards, and adds the
 * windows shared by the climbs. FusangTreePage, FusangTreeItem and FusangTreeOnlineAwardWin look
 * up nodes by the names used here, so a name has to change on both sides.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  Entrance,
  FILLED,
  Holder,
  Icon,
  Image,
  Item,
  Label,
  Layer,
  List,
  Row,
  Window,
} from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'
import { ClimbPageFrame, climbWindows, FloorCell, GAP } from '../climb/blocks'

/**
 * The arrow starts hidden; FusangTreeItem shows it on one branch at most and moves it to the side
 * where the name hangs.
 */
const branch = (
  <FloorCell is="FusangTreeItem" foot="fusangtree2_bg#bg_treeroot" standing={50}>
    <Image name="imgArrow" image="climb1#img_up" width={56} height={56} pin={{ centreX: 0, top: 20 }} hidden />
  </FloorCell>
)

/**
 * The labels reach 53 beyond the chest on both sides, which gives them 104 + 106 = 210 to write
 * in. The chest itself is set in by 53, so their left edge lands exactly at 0. XButton makes the
 * plain layer clickable.
 */
const chest = (
  <Layer pin={FILLED}>
    <Holder name="effectNode2" width={2} height={2} pin={{ centreX: 60, centreY: 0 }} />
    <Layer name="btnAward" width={104} height={104} pin={{ left: 53, top: 0 }} with={{ XButton: {} }}>
      <Image name="baoImg" size={100} />
      <Holder name="nodeFull" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      <Column gap={0} pin={{ left: -53, right: -53, top: 104 }}>
        <Label text="climb.gathered" look="light" align="centre" />
        <Label name="labAwardTime" look="lightSmall" align="centre" />
      </Column>
    </Layer>
    <Entrance name="btnZhanling" icon="ticket" text="climb.card" size={72} pin={{ right: 8, top: 0 }} />
  </Layer>
)

/**
 * The negative top lifts the lower light by one GAP, out of its own place.
 */
const page = prefab('gui/tree/FusangTreePage', () => (
  <ClimbPageFrame
    title="climb.tree"
    image="fusangtree2_bg#bg_morning"
    light={{
      above: <Image image="fusangtree2_bg#light_above" width={480} height={178} pin={{ centreX: 0, bottom: 0 }} />,
      below: <Image image="fusangtree2_bg#light" width={480} height={520} pin={{ centreX: 0, top: -GAP }} />,
    }}
    cell={branch}
    ways={chest}
  />
))

/**
 * A plain function, not a component: it gives a row with a fixed caption and a label that the
 * window fills by name.
 */
const time = (text: Word, name: string) => (
  <Row gap={10}>
    <Label text={text} look="small" width={150} />
    <Label name={name} look="strong" grow />
  </Row>
)

/**
 * The skeleton is added to effNode, which comes before the icon in its layer. The list has its own
 * text for the time when nothing has gathered.
 */
const gathered = prefab('gui/tree/FusangTreeOnlineAwardWin', () => (
  <Window title="climb.gathered">
    <Row on="panel" gap={14}>
      <Layer width={104} height={104}>
        <Holder name="effNode" width={2} height={2} />
        <Icon name="imgEffic" size={92} />
      </Layer>
      <Column grow gap={12}>
        {time('explore.idled', 'labOnline')}
        {time('explore.leftToIdle', 'labOffline')}
      </Column>
    </Row>
    <List
      name="listAward"
      columns={4}
      gap={[14, 14]}
      height={244}
      cell={<Item name="thing" step={3} />}
      empty="common.empty"
    />
    <Row justify="centre">
      <Button name="btnOffline" text="common.claim" means="forward" size="large" taps="give" />
    </Row>
  </Window>
))

export default [page, gathered, ...climbWindows('tree', 'FusangTree', false)]
