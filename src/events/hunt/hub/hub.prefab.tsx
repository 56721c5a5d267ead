/*
 * Lays out the hunt window and its three tabs. A shared function builds the frame of a tab, with
 * the vessel, the entrances and the draw buttons, and each tab passes in its button names and its
 * own counters. The node names tie the layout to the view classes, which look nodes up by them, so
 * a name has to change in both places. Nodes marked hidden start that way and wait for code to
 * show them.
 */
import type { Child } from '../../../engine/jsx/jsx-runtime'
import { prefab } from '../../../engine/jsx/prefab'
import { TaskRingButton } from '../../../pvp/arena/blocks'
import {
  Column,
  Entrance,
  FILLED,
  Holder,
  Icon,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  Page,
  Panel,
  PictureTabs,
  RichText,
  Row,
} from '../../../ui/blocks'
import { DrawFoot } from '../../draws/blocks'
import { BlockedPanels, PRIZES, type Prize, Vessel } from '../blocks'

/**
 * The panel names must equal those in `TABS` of the window class, which shows and hides panels by
 * them. `nodeBlock` is the node that the window turns on while touches are held back.
 */
const page = prefab('gui/findbaby/Xunbao2Win', () => (
  <Page place="desert" imageName="imgBg" bare back="btnClose" foot={<PictureTabs name="listTab" is="HuntTabItem" />}>
    <BlockedPanels names={['Xunbao2View', 'CanbaoView', 'XunxianView']} blocker="nodeBlock" />
  </Page>
))

/**
 * What differs between the tabs. Both names have to match the `look` of the view class, which
 * binds prices, badges and presses through them.
 */
interface HuntProps {
  /**
   * name of the second draw button: 'btnChou2' for artifacts, where it is another type of draw,
   * and 'btnChou10' for the twins, where it is a larger amount
   */
  many: string
  goal: string
  /** nodes at the right of the vessel */
  side?: Child
  /**
   * content directly above the draw buttons, such as the counters
   */
  children?: Child
}

/** Layout of a tab of the hunt: the vessel in the middle, entrances on both sides, and the draws below. */
const hunt = (name: string, { many, goal, side, children }: HuntProps) =>
  prefab(`gui/findbaby/${name}`, () => (
    <Panel gap={10}>
      <Row height={66} padding={[10, 20, 0, 24]}>
        <Row name="boxFree" on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} hidden>
          <Icon icon="limited" size={38} />
          <Label name="labFree" look="light" size={23} tone="lightGood" />
        </Row>
        <Layer grow />
        <Knob name="btnHelp" sign="help" size={64} />
      </Row>
      <Layer grow minHeight={470}>
        <Vessel />
        <Column gap={12} pin={{ left: 16, top: 6 }}>
          <Entrance name="btnAward" icon="chestOpen" text="hunt.pool" />
          <Entrance name="btnShop2" icon="gift" text="hunt.packs" />
          <Entrance name="btnShop" icon="shop" text="hunt.shop" />
        </Column>
        <Column gap={12} align="centre" pin={{ right: 16, top: 6 }}>
          <Layer width={108} height={130}>
            <TaskRingButton name={goal} />
            <Holder name="scoreEff" width={2} height={2} pin={{ top: 47, centreX: 0 }} />
          </Layer>
          {side}
          <Entrance name="btnAd" icon="ticket" text="hunt.ad" hidden />
        </Column>
      </Layer>
      <Column gap={8} padding={[0, 16, 12, 16]}>
        {children}
        <DrawFoot one="btnChou1" many={many}>
          <Image name="imgCurrency" size={40} />
          <Label name="labCurrency" look="light" size={24} />
        </DrawFoot>
      </Column>
    </Panel>
  ))

/**
 * One counter of draws left until a sure prize. The view fills the label `name` with the number;
 * `prize` serves twice, as the text key and as the key of its colour in `PRIZES`.
 */
const sure = (name: string, prize: Prize, width = 330) => (
  <Row on="pill" height={46} gap={6} width={width} justify="centre" padding={[0, 14, 0, 14]}>
    <Label name={name} digits="price" size={28} />
    <Label text="hunt.untilSure" look="lightSmall" size={21} />
    <Label text={prize} look="lightSmall" size={21} quality={PRIZES[prize]} />
  </Row>
)

/**
 * `labSure1` counts for the normal draw and `labSure2` for the advanced one, each with its own
 * limit from the config.
 */
const artifacts = hunt('Xunbao2View', {
  many: 'btnChou2',
  goal: 'btnScore',
  children: (
    <Row justify="centre" gap={14}>
      {sure('labSure1', 'hunt.purple')}
      {sure('labSure2', 'hunt.red')}
    </Row>
  ),
})

/** place of the wish: a lock, a plus, or the wished item */
const wish = (
  <Layer width={124} height={124}>
    <Layer name="btnChange" width={112} height={112} pin={{ centreX: 0, centreY: 0 }} with={{ XButton: {} }}>
      <Image name="xbg" image="skin#medal" pin={FILLED} />
      <Image name="imgLock" image="common1#lock" size={52} />
      <Image name="imgAdd" image="skin#plus" size={56} hidden />
      <Item name="baseItem" step={5} hidden />
      <Image name="imgChange" image="findbaby1#btn_change" size={40} pin={{ right: -4, bottom: -2 }} hidden />
    </Layer>
    <Holder name="nodeFingerEff" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} hidden />
    <Row
      name="nodeBubble"
      on="bubble"
      width={146}
      height={54}
      padding={[0, 18, 8, 18]}
      pin={{ right: 118, centreY: 0 }}
      hidden
    >
      <Label text="hunt.chooseWish" look="small" size={21} />
    </Row>
  </Layer>
)

/**
 * Both twins get identical nodes, which lets one base class drive them. They have a single
 * counter, because their small and large draws are of the same type, and they add the wish, the
 * task picture and the ranking, whose button and place text start hidden.
 */
const twin = (name: string) =>
  hunt(name, {
    many: 'btnChou10',
    goal: 'btnTask',
    side: (
      <Column gap={2} align="centre">
        <Image name="imgTask" width={112} height={34} />
        <Entrance name="btnRank" icon="ranking" text="actLoop.rank" hidden />
        <RichText name="labPlace" look="light" size={20} align="centre" width={130} hidden />
      </Column>
    ),
    children: (
      <Row justify="between" align="end" padding={[0, 6, 0, 4]}>
        {sure('labSure', 'hunt.rare')}
        {wish}
      </Row>
    ),
  })

/**
 * The window comes first, then its tabs; a further tab needs an entry here, in the panel names
 * above and in `TABS`.
 */
export default [page, artifacts, twin('CanbaoView'), twin('XunxianView')]
