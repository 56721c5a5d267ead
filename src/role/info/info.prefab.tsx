/*
 * Builds the three layouts of the hero's growth: a panel with attributes and level button, the
 * page that embeds this panel, and the window that shows much the same at a glance. Panel and
 * window use equal names for rows, button and mark, and this is what lets drawBasics and
 * drawLevelUp serve both.
 */
import { Currency } from '../../app/items/GlobalConst'
import { FRUIT } from '../../app/items/things'
import { prefab } from '../../engine/jsx/prefab'
import {
  Buttons,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Image,
  Label,
  Layer,
  NameRibbon,
  Page,
  Panel,
  PanelHolder,
  paper,
  Row,
  Tabs,
  Window,
} from '../../ui/blocks'
import { PageTab } from '../widgets/PageTab'
import { BasicRows } from './BasicRows'

/**
 * Keep equal to SHOWN in RoleInfoWin.ts, which decides the rows that get filled. Five keys in two
 * columns make three lines, the last one half empty.
 */
const SHOWN = [1001, 2001, 1002, 2002, 1003] as const

/**
 * Stands beside the level button in both layouts. drawLevelUp shows one and hides the other: no
 * cost left means the mark.
 */
const maximum = <Image name="imgMax" image="common1_zh#img_yimanji" width={168} height={80} hidden />

/**
 * This path is what the page's PanelHolder asks for, so the two must change together.
 */
const panel = prefab('gui/role/RoleInfoPanel', () => (
  <Panel gap={16}>
    <BasicRows shown={[1001, 1002, 1003, 1004]} />
    <Row justify="centre" height={130}>
      <CostButton name="btnUp" text="cards.up" size="large" />
      {maximum}
    </Row>
    <Entrance name="btnRank" icon="ranking" text="common.ranking" size={70} onPaper pin={{ right: 0, bottom: 8 }} />
  </Panel>
))

/**
 * The figure's holder is 2 by 2 because it only marks a point; RoleImage draws from there, 130
 * above the bottom, so that the feet come over the stage.
 */
const page = prefab('gui/role/RoleInfoPage', () => (
  <Page
    title="role.heroPage"
    costs={[Currency.LingQi, FRUIT]}
    bare
    image="godton01_bg#bg_zj"
    foot={
      <Row justify="centre">
        <Tabs name="tabs" cell={<PageTab />} width={140} />
      </Row>
    }
  >
    <Layer grow minHeight={400}>
      <Image image="skin#stage" width={440} height={176} pin={{ centreX: 0, bottom: 40 }} />
      <Holder name="hero" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 130 }} />
    </Layer>
    <Column height={390} gap={12} padding={[40, 28, 12, 28]}>
      {paper}
      <NameRibbon />
      <Row justify="centre">
        <Label name="labLevel" look="strong" align="centre" />
      </Row>
      <Layer grow>
        <PanelHolder name="panelInfo" is="RoleInfoPanel" prefab="gui/role/RoleInfoPanel" pin={FILLED} />
      </Layer>
    </Column>
  </Page>
))

/** figures are drawn for fights */
const FIGURE = 1.5
/**
 * The holder is spread into a new object to put a scale on the finished node; the figure added to
 * "nodeModel" then appears at 1.5 times its size.
 */
const win = prefab('gui/role/RoleInfoWin', () => (
  <Window title="common.zjxx" width={660}>
    <Layer height={330}>
      <Image image="skin#stage" width={360} height={144} pin={{ centreX: 0, bottom: 0 }} />
      {{
        ...(<Holder name="nodeModel" width={2} height={2} pin={{ centreX: 0, bottom: 70 }} />),
        scale: [FIGURE, FIGURE] as const,
      }}
      <Entrance name="btnSkin" icon="robe" text="role.skins" size={76} onPaper pin={{ right: 0, top: 0 }} />
      <Entrance name="btnST" icon="heavenEye" text="role.godPowers" size={76} onPaper pin={{ right: 0, top: 116 }} />
      <Column gap={4} pin={{ left: 0, top: 0 }}>
        <Label name="labLevel" look="heading" />
        <Label name="labHurt" tone="power" />
      </Column>
    </Layer>
    <BasicRows shown={SHOWN} />
    <Buttons height={118}>
      <CostButton name="btnUp" text="cards.up" />
      {maximum}
    </Buttons>
  </Window>
))

/**
 * A list, since this module holds three prefabs and not one.
 */
export default [panel, page, win]
