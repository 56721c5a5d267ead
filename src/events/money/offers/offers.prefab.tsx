/*
 * Builds the layouts of three offers: a pack with a title, the packs of a cycle and a new skin.
 * The first stands in a DrawView, the second in an EventView, and the third in a bare Panel with a
 * close button of its own. The views look nodes up by the names set here, so names and code have
 * to change together. The cells of the cycle get the same CYCLE_PACK that YunYing31Item uses,
 * which keeps layout and code in step. imgCost, boxPercent and btnss start hidden, and their views
 * show them when the config calls for it.
 */
import { PriceOnce } from '../../../commerce/blocks'
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Holder,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Panel,
  Rewards,
  RichText,
  Row,
} from '../../../ui/blocks'
import { EventView } from '../../blocks'
import { MallPack } from '../../buy/blocks'
import { CYCLE_PACK } from '../../buy/parts'
import { DrawView } from '../../draws/blocks'

// ---------------------------------------------------------------- a title

/** the player's hero, at twice the usual size */
const wearer = {
  ...(
    <Layer width={2} height={2} pin={{ centreY: -210 }}>
      <Holder name="RoleImage" is="RoleImage" width={2} height={2} />
    </Layer>
  ),
  scale: [2, 2] as const,
}

/**
 * TitleBuyView fills this layout. It fetches the RoleImage component from the holder of that name
 * inside wearer, and adds the title effect to nodeTitle with a y of 250, so moving that holder
 * moves the effect, too. imgCost lies inside btnBuy, 34 from its left edge, and thus stays with
 * the price when the button moves. boxPercent has a top of -20, which lets the flag stick out
 * above the panel.
 */
const title = prefab('gui/yunying/Yunying13_1', () => (
  <DrawView
    time="labelTime"
    stage={
      <Layer pin={FILLED}>
        <Image image="skin#rays" size={640} opacity={150} pin={{ centreY: 0 }} />
        <Image image="skin#stage" width={420} height={150} pin={{ centreY: -220 }} />
        {wearer}
        <Holder name="nodeTitle" width={2} height={2} pin={{ centreY: -80 }} />
      </Layer>
    }
  >
    <Column on="panelLight" gap={12} align="centre" padding={[20, 20, 24, 20]}>
      <Rewards name="listAward" step={2} width={620} />
      <Label name="labelLimit" look="small" align="centre" />
      <Buttons>
        <Button name="btnBuy" means="forward" size="large">
          <Image name="imgCost" size={44} pin={{ left: 34, centreY: 3 }} hidden />
        </Button>
      </Buttons>
      <Layer name="boxPercent" width={120} height={48} pin={{ right: 16, top: -20 }} hidden>
        <Image image="skin#flag" sliced pin={FILLED} />
        <Label name="labelPercent" digits="price" size={30} align="centre" pin={{ left: 6, right: 6 }} />
      </Layer>
    </Column>
  </DrawView>
))

// ---------------------------------------------------------------- packs of a cycle

const cycle = prefab('gui/yunying/Yunying31_1', () => (
  <EventView time="labelTime">
    <Image name="bg_diban" pin={{ left: 10, right: 10, top: 4, bottom: 4 }} />
    <List
      name="listView"
      cell={<MallPack is="YunYing31Item" parts={CYCLE_PACK} ground="img_zidi" />}
      grow
      empty="events.soldOut"
    />
  </EventView>
))

// ---------------------------------------------------------------- a new skin

const skin = prefab('gui/yunying/Yunying36_1', () => (
  <Panel gap={0}>
    <Layer grow>
      <Image image="skin#rays" size={860} opacity={170} pin={{ centreY: 0 }} />
      <Image image="skin#stage" width={560} height={200} pin={{ bottom: 0 }} />
      <Holder name="boxEff" width={2} height={2} pin={{ bottom: 30 }} />
      <Layer name="boxwai" pin={FILLED}>
        <Image name="imgTitle2" width={460} height={110} pin={{ top: 6 }} />
        <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ left: 24, top: 130 }}>
          <Icon icon="limited" size={40} />
          <Label name="lbTime" look="light" size={22} tone="lightGood" />
        </Row>
        <Column name="imgName" width={440} gap={0} align="centre" pin={{ bottom: -18 }}>
          <Row on="nameRibbon" height={64} gap={10} padding={[0, 60, 6, 60]}>
            <Image name="imgQua" width={76} height={36} />
            <Label name="lbName" look="golden" size={30} />
          </Row>
        </Column>
        <Button name="btnss" text="money.see" means="danger" size="small" pin={{ right: 24, bottom: 20 }} hidden />
      </Layer>
      <Holder name="boxOpenEff" width={2} height={2} pin={{ centreY: -40 }} />
      <Knob name="btnClose2" sign="close" size={68} pin={{ right: 18, top: 12 }} />
    </Layer>
    <Column name="boxLi" on="glass" gap={10} align="centre" padding={[34, 20, 20, 20]}>
      {/* the home page behind it is full of words */}
      <Image image="skin#glass" sliced pin={FILLED} />
      <RichText name="labTitle" text="money.banner" look="light" size={24} align="centre" width={600} />
      <Rewards name="itemList" step={2} width={620} />
      <PriceOnce name="buyBtn" />
      <Label name="lbLimit" look="lightSmall" align="centre" />
    </Column>
  </Panel>
))

/**
 * None of the three constants is exported by itself, so the layout of a further offer has to be
 * added to this list as well.
 */
export default [title, cycle, skin]
