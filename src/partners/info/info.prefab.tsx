/*
 * Declares four prefabs as JSX trees and exports them in one array: a panel with the partner's
 * scene above gear, skills and attributes, a page that holds this panel and a star panel, a small
 * window with a scrolled summary, and a window around PartnerSXWin. The trees give layout, names
 * and starting state; nodes marked hidden stay so until code shows them. The page finds the panel
 * by its path, so the path in the holder and the one in the declaration must stay equal.
 */
import { Currency, PropItem } from '../../app/items/GlobalConst'
import { prefab } from '../../engine/jsx/prefab'
import { GearSlot } from '../../equipment/slots/GearSlot'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Grid,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  NameRibbon,
  Page,
  Panel,
  PanelHolder,
  paper,
  Row,
  Scroll,
  SkillIcon,
  Stars,
  TabCell,
  Window,
} from '../../ui/blocks'
import { AttributeCell } from '../attributes/AttributeCell'
import { SkillSlot } from '../skills/SkillSlot'
import { InfoHead } from './InfoHead'
import { landOf, onStage } from './onStage'

/**
 * Takes the height that the 500 high column below it in infoPanel leaves over, but never less than
 * 360. The land reaches 40 below this layer, so its ground runs on behind the top edge of the
 * sheet.
 */
const stage = (
  <Layer grow minHeight={360}>
    {landOf({ name: 'imgBg2', image: 'partner1_bg#bg_5', hidden: true })}
    {onStage}
    <Column gap={6} pin={{ left: 18, top: 140 }}>
      <Image name="imgZz" width={76} height={34} />
      <Label name="labLevel" look="light" />
      <Entrance name="btnChange" icon="lineUp" text="common.replace" size={72} />
    </Column>
    <Column gap={2} pin={{ right: 14, top: 110 }}>
      <Entrance name="btnDetails" icon="scroll" text="common.details" size={72} />
      <Entrance name="btnFetter" icon="knot" text="cards.fetter" size={72} />
      <Entrance name="btnLadder" icon="map" text="cards.realms" size={72} />
    </Column>
    <Row justify="centre" pin={{ left: 0, right: 0, bottom: 46 }}>
      <Stars name="ComStars" size={38} />
    </Row>
    <InfoHead pin={{ left: 18, right: 14, top: 10 }} />
  </Layer>
)

/**
 * The gear slots get their names from the place, so 3 gives item3. The level row holds imgMax
 * beside the two buttons, and it begins hidden, so at first only the buttons are seen.
 */
const infoPanel = prefab('gui/partner/PartnerInfoPanel', () => (
  <Panel gap={0}>
    {stage}
    <Column height={500} gap={10} padding={[38, 28, 12, 28]}>
      {paper}
      <NameRibbon />
      <Row justify="centre" gap={10}>
        {[1, 2, 3, 4, 5].map((place) => (
          <GearSlot name={`item${place}`} step={6} bare />
        ))}
      </Row>
      <List name="listSkill" horizontal centre gap={16} cell={<SkillIcon name="skill" size={84} />} height={100} />
      <List name="listAttr" columns={2} gap={[10, 6]} cell={<AttributeCell />} height={112} />
      <Row name="boxUpLevel" justify="centre" height={126}>
        <Button name="btnReset" text="cards.reborn" means="neutral" size="row" />
        <CostButton name="btnUpLevel" text="cards.up" size="large" />
        <Image name="imgMax" image="common1_zh#img_yimanji" width={168} height={80} hidden />
      </Row>
    </Column>
  </Panel>
))

/**
 * boxInfo and boxStar fill the same space and both begin hidden, so the page is empty until one is
 * shown. The tab bar is 200 wide for two cells: 2 + 94 + 4 + 94 + 2 is 196, and a third cell would
 * not fit. The btnReset in the foot shares its name with one inside the info panel.
 */
const infoPage = prefab('gui/partner/PartnerInfoPage', () => (
  <Page
    place="garden"
    grounded
    title="cards.title"
    costs={[Currency.LingQi, PropItem.Pill]}
    bare
    foot={
      <Row justify="centre" gap={30}>
        <List
          name="tabBar"
          kind="TabBar"
          horizontal
          virtual={false}
          gap={4}
          padding={[2, 2, 2, 2]}
          cell={<TabCell width={94} />}
          width={200}
          height={76}
        />
        <Button name="btnReset" text="cards.reborn" means="neutral" size="row" hidden />
      </Row>
    }
  >
    <Layer grow>
      <Layer name="boxInfo" pin={FILLED} hidden>
        <PanelHolder name="panelInfo" is="PartnerInfoPanel" prefab="gui/partner/PartnerInfoPanel" pin={FILLED} />
      </Layer>
      <Layer name="boxStar" pin={FILLED} hidden>
        <PanelHolder name="panelStar" is="PartnerStarUpPanel" prefab="gui/partner/PartnerStarUpPanel" pin={FILLED} />
      </Layer>
      <Knob name="btnLeft" sign="back" size={66} pin={{ left: 14, bottom: 560 }} hidden />
      <Knob name="btnRight" sign="next" size={66} pin={{ right: 14, bottom: 560 }} hidden />
    </Layer>
  </Page>
))

/**
 * Has a name but no text, so the words must be set by code under that name.
 */
const heading = (name: string) => <Label name={name} look="strong" tone="power" />
/**
 * Counts from 1 in the names: slots('soul', 2) gives soul1 and soul2.
 */
const slots = (kind: string, count: number) =>
  Array.from({ length: count }, (_, at) => <GearSlot name={`${kind}${at + 1}`} step={7} bare />)

/**
 * The scroll keeps 860 whatever it holds, so long content doesn't stretch the window. The first
 * grid makes two full rows of six: four items, treasure and relic, then two souls and four plaids.
 * The beasts have a grid with its own name, so they can be hidden without touching the rest.
 */
const smallWin = prefab('gui/partner/PartnerInfoSmallWin', () => (
  <Window width={660}>
    <Row align="start" gap={16}>
      <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
      <Column grow gap={2}>
        <Label name="labName" look="heading" />
        <Label name="labStar" look="small" />
        <Label name="labPower" look="strong" tone="power" />
      </Column>
      <Button name="btnDetails" text="common.details" size="small" means="neutral" />
    </Row>
    <Scroll name="scrollInfo" height={860} grow={false} gap={10}>
      <Label name="labDec" look="small" lines={3} />
      {heading('labTitleSkill')}
      <List name="listSkill" horizontal gap={14} cell={<SkillSlot size={84} />} height={98} />
      <List name="listSkin" horizontal gap={10} cell={<Item name="skin" step={6} />} height={90} />
      {heading('labTitleInfo')}
      <List name="listAttr" columns={2} gap={[10, 6]} cell={<AttributeCell />} height={112} />
      <Row name="boxGearTitle" hidden>
        <Label name="labTitleGear" look="strong" tone="power" grow />
        <Button name="btnGear" text="cards.cuilian" size="small" means="neutral" />
      </Row>
      <Column name="boxGear" gap={12}>
        <Grid columns={6} gap={8}>
          {slots('item', 4)}
          <GearSlot name="itemTreasure" step={7} bare />
          <GearSlot name="itemRelic" step={7} bare />
          {slots('soul', 2)}
          {slots('plaid', 4)}
        </Grid>
        <Grid name="boxBeast" columns={6} gap={8}>
          {slots('beast', 4)}
        </Grid>
      </Column>
    </Scroll>
  </Window>
))

/**
 * PartnerInfoWin asks for panelInfo as a PartnerSXWin and skips the call if it finds none, so a
 * changed name here would leave the panel without data and raise no error.
 */
const infoWin = prefab('gui/partner/PartnerInfoWin', () => (
  <Page place="garden" title="cards.title" bare>
    <PanelHolder name="panelInfo" is="PartnerSXWin" prefab="gui/partner/PartnerSXWin" />
  </Page>
))

export default [infoPanel, infoPage, smallWin, infoWin]
