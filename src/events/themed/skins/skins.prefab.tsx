/*
 * Builds four layouts: the preview fight, the window for one skin, the same window with tabs, and
 * the list of packs. The node names are what binds them to the view classes, which look nodes up
 * by name and fill them, so a name can't be changed on one side alone. Both sale windows come from
 * one function, and a change there reaches both.
 */
import { PreviewFight } from '../../../battle_view/preview/blocks'
import { PriceOnce } from '../../../commerce/blocks'
import type { SavedNode } from '../../../engine/jsx/jsx-runtime'
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  FILLED,
  Holder,
  Image,
  Knob,
  Label,
  Layer,
  List,
  NameRibbon,
  Panel,
  Rewards,
  RichText,
  Row,
  SkillIcon,
  type Word,
} from '../../../ui/blocks'
import { EventView } from '../../blocks'

/**
 * Only the head is added to the shared fight layout. The picture of imgTitle given here stays when
 * the window uses the general background; otherwise the window replaces it by the event's own.
 */
const preview = prefab('gui/yunying/SkinPriview', () => (
  <PreviewFight
    head={
      <Layer height={150}>
        <Image name="imgBg" pin={FILLED} />
        <Image
          name="imgTitle"
          image="yunying12_1#img_yulan"
          fitted
          width={420}
          height={92}
          pin={{ left: 200, bottom: 22 }}
        />
      </Layer>
    }
  />
))

// ---------------------------------------------------------------- a single skin

const attribute = (
  <Row name="attribute" is="SkinBuyAttrItem" height={38} gap={8}>
    <Image name="imgIcon" size={32} />
    <Label name="lbName" size={22} grow />
    <Label name="lbVal" size={22} tone="good" align="right" width={120} />
  </Row>
)
/**
 * Both lists share the cell and differ by name and title. The height of 84 fits two lines: 2 × 38
 * plus a gap of 2 and a padding of 4 make 82. The cell leaves the value 120 wide and gives the
 * name the rest.
 */
const attributes = (list: string, title: Word) => (
  <Column grow on="panel" gap={2} padding={[10, 18, 10, 18]}>
    <Label text={title} look="strong" size={23} align="centre" />
    <List name={list} cell={attribute} gap={2} height={84} padding={[2, 0, 2, 0]} />
  </Column>
)

/**
 * Everything about the skill lies in boxSkill, because the panel hides this one node for a skin
 * without a skill effect.
 */
const skill = (
  <Row name="boxSkill" on="panelLight" height={126} gap={16} padding={[12, 18, 14, 18]}>
    <SkillIcon size={88} />
    <Column grow gap={2}>
      <Label name="lbSkillLv" look="strong" size={25} />
      <RichText name="lbSkillDec" size={21} />
    </Column>
  </Row>
)

/** the figure fades in first, then the nodes around it */
const scene = (more?: SavedNode) => (
  <Layer grow minHeight={440}>
    <Layer name="boxwai" pin={FILLED}>
      <Layer pin={FILLED} with={{ Mask: {} }}>
        <Image name="bg" width={720} height={1000} pin={{ bottom: 0 }} />
      </Layer>
      <Image name="imgTitle2" width={400} height={92} pin={{ left: 18, top: 14 }} />
      <Row on="pill" height={44} padding={[0, 22, 0, 22]} pin={{ left: 24, top: 112 }}>
        <RichText name="labTitle" text="skins.banner" look="light" size={22} tone="golden" />
      </Row>
      <Image image="skin#stage" width={420} height={168} pin={{ centreX: 0, bottom: 20 }} />
      <Button name="btnss" text="skins.fight" means="danger" size="row" pin={{ left: 24, bottom: 22 }} />
      {more}
    </Layer>
    <Holder name="imgName" width={2} height={2} pin={{ centreX: 0, bottom: 110 }} />
    <Holder name="boxEff" width={2} height={2} pin={{ centreX: 0, bottom: 30 }} />
  </Layer>
)

/**
 * The name becomes part of the path: Yunying12_1 is built as gui/yunying/Yunying12_1. Extra nodes
 * end up in boxwai, which doesn't contain the holders of figure and quality mark, so they appear
 * with the surroundings and not with the figure. The hint labWaits starts hidden and is shown by
 * the panel once it knows of a missing wearer.
 */
const sale = (name: string, more?: SavedNode) =>
  prefab(`gui/yunying/${name}`, () => (
    <Panel gap={0}>
      {scene(more)}
      <Column name="boxLi" gap={12} padding={[34, 24, 16, 24]}>
        <Image image="skin#sheet" sliced pin={{ left: -5, right: -5, top: -4, bottom: -10 }} />
        <Row gap={12} align="stretch">
          {attributes('lstAttr', 'cards.skinForAll')}
          {attributes('lstAttrWear', 'cards.skinForOne')}
        </Row>
        {skill}
        <Column gap={2} align="centre">
          <Label name="labWaits" look="small" tone="bad" align="centre" width={620} hidden />
          <Label name="labelLimit" look="small" align="centre" width={300} />
          <PriceOnce name="buyBtn" />
        </Column>
        <NameRibbon />
      </Column>
      <Holder name="boxOpenEff" width={2} height={2} pin={{ centreX: 0, centreY: 160 }} />
      <Row gap={14} justify="end" pin={{ right: 18, top: 12 }}>
        <Knob name="btnHelp" sign="help" size={60} hidden />
        <Knob name="btnClose2" sign="close" size={68} />
      </Row>
    </Panel>
  ))

/**
 * Both pictures fill the tab, and img_xz comes second so that it covers imgIcon while the tab is
 * selected. SkinBuysTabItem switches just this upper picture and leaves the lower one in place.
 */
const tab = (
  <Layer name="tab" is="SkinBuysTabItem" width={104} height={104} with={{ XButton: {} }}>
    <Image name="imgIcon" pin={FILLED} />
    <Image name="img_xz" pin={FILLED} />
  </Layer>
)
/**
 * The height of 230 has room for two tabs: 2 × 104 plus a gap of 10 make 218. A third wouldn't fit
 * into view. The list is called tab like its cell, and SkinBuysWin looks it up by that name and
 * hides it when one pack is left.
 */
const tabs = <List name="tab" cell={tab} gap={10} width={116} height={230} pin={{ right: 8, bottom: 60 }} />

// ---------------------------------------------------------------- a list of skins

const pack = (
  <Row name="pack" is="SkinDirectBuyItem" on="row" height={204} gap={10} padding={[8, 18, 12, 14]}>
    <Layer width={170} height={180}>
      <Image image="skin#stage" width={166} height={66} pin={{ bottom: 2 }} />
      <Holder name="nodeFigure" width={2} height={2} pin={{ bottom: 36 }} />
    </Layer>
    <Column grow gap={12}>
      <Label name="labelTitle" look="strong" size={25} />
      <Rewards name="listAward" step={6} gap={8} centre={false} />
    </Column>
    <Layer width={148} height={76}>
      <Button name="btnBuy" means="forward" size="row" pin={{ centreY: 0 }} />
      <Label
        name="labWaits"
        look="small"
        size={20}
        tone="bad"
        align="centre"
        width={148}
        pin={{ bottom: -28 }}
        hidden
      />
      <Image name="icon_received6" image="common1_zh#img_yigoumai" width={120} height={70} hidden />
    </Layer>
  </Row>
)

/**
 * In the cell, btnBuy and icon_received6 share one layer, since SkinDirectBuyItem shows the button
 * while purchases are left and the mark at 0. The hint labWaits hangs below that layer, so it can
 * be seen together with the button.
 */
const list = prefab('gui/yunying/Yunying41_1', () => (
  <EventView>
    <List name="listView" cell={pack} gap={10} grow />
  </EventView>
))

/**
 * Yunying18_1 is Yunying12_1 plus the tabs, which is why SkinBuysWin and SkinBuyWin can share a
 * base panel.
 */
export default [preview, sale('Yunying12_1'), sale('Yunying18_1', tabs), list]
