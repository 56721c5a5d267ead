// Every widget in its states: zq.module.open(UIID.GalleryWin) in a development package.
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  ChosenRing,
  Column,
  CostButton,
  Currency,
  FILLED,
  Holder,
  Item,
  Label,
  Layer,
  List,
  Page,
  PageDots,
  PanelHolder,
  Row,
  Stage,
  Stars,
  Stepper,
  TabCell,
  TabList,
  Tabs,
  Toggle,
} from '../blocks'
import { AdapterList } from '../lists/AdapterList'

/**
 * GalleryWin.showPanel builds the names panel0 to panel5 from the tab's index, so each holder's
 * number must equal the position of its tab in TABS: 'costs' is at index 3, and panel3 holds
 * GalleryCosts. Only panel0 starts shown. The prefab attribute must repeat a path given to
 * prefab() below, and the is attribute a class name that panels.ts registers.
 */
const page = prefab('gui/gallery/GalleryWin', () => (
  <Page place="garden" title="gallery.widgets">
    <Tabs name="tabs" tabWidth={102} />
    <Column name="panels" grow>
      <PanelHolder name="panel0" is="GalleryButtons" prefab="gui/gallery/GalleryButtons" />
      <PanelHolder name="panel1" is="GalleryItems" prefab="gui/gallery/GalleryItems" hidden />
      <PanelHolder name="panel2" is="GalleryLists" prefab="gui/gallery/GalleryLists" hidden />
      <PanelHolder name="panel3" is="GalleryCosts" prefab="gui/gallery/GalleryCosts" hidden />
      <PanelHolder name="panel4" is="GalleryEffects" prefab="gui/gallery/GalleryEffects" hidden />
      <PanelHolder name="panel5" is="GalleryMixed" prefab="gui/gallery/GalleryMixed" hidden />
    </Column>
    <Label name="labSaid" look="small" align="centre" lines={2} />
  </Page>
))

/**
 * Spread over the root column of each of the six panel prefabs, so that they share one way of
 * being pinned. The page itself doesn't take it.
 */
const PANEL = { pin: FILLED } as const

/**
 * The eight styles fill three columns as rows of 3, 3 and 2. The three toggles have no effect of
 * their own: GalleryButtons applies them to the cells of listButtons. It also looks up btnSub,
 * btnAdd and edbCount, which aren't named here because they come with the Stepper; only the names
 * of its two outer buttons are chosen here.
 */
const buttons = prefab('gui/gallery/GalleryButtons', () => (
  <Column name="panel" gap={16} {...PANEL}>
    <List name="listButtons" cell={<Button name="button" is="GalleryButton" size="row" />} columns={3} height={260} />
    <Row on="panel" justify="between">
      <Toggle name="isGrey" text="gallery.grey" />
      <Toggle name="isOff" text="gallery.off" />
      <Toggle name="hasDot" text="gallery.dot" />
    </Row>
    <Row on="panel" justify="between">
      <Button name="btnHeld" text="gallery.held" means="neutral" />
      <Button name="btnSlow" text="gallery.slow" means="danger" />
    </Row>
    <Stepper least="btnMin" most="btnMax" />
    <Row on="panel" justify="between">
      <Button name="btnAsk" text="gallery.ask" size="row" means="agree" />
      <Button name="btnRules" text="gallery.rules" size="row" means="neutral" />
      <Button name="btnToast" text="gallery.toast" size="row" />
      <Button name="btnNotice" text="gallery.notice" size="row" />
    </Row>
  </Column>
))

/**
 * listItems takes the height that is left, while the named row keeps a fixed 160. The item between
 * the two size buttons is looked up by the name BaseItem, and GalleryItems changes its scale in
 * place.
 */
const items = prefab('gui/gallery/GalleryItems', () => (
  <Column name="panel" gap={16} {...PANEL}>
    <List name="listItems" cell={<Item name="item" />} columns={5} gap={12} grow />
    <List name="listNamed" cell={<Item name="item" named />} horizontal height={160} />
    <Row on="panel" justify="centre">
      <Label text="gallery.size" />
      <Button name="btnSmaller" text="common.least" means="neutral" size="small" />
      <Item name="BaseItem" />
      <Button name="btnLarger" text="common.most" means="neutral" size="small" />
    </Row>
  </Column>
))

/**
 * Four lists with different demands. listMany gets 10000 entries and shows its empty text once
 * btnClear has taken them away. The cell of listUneven sets no height, because its rows are as
 * long as their texts. listPages moves by whole pages with no gap between them, and listDots above
 * it needs one dot for each page.
 */
const lists = prefab('gui/gallery/GalleryLists', () => (
  <Column name="panel" gap={12} {...PANEL}>
    <TabList name="listTabs" />
    <List name="listMany" cell={<Item name="item" step={2} />} columns={5} gap={10} grow empty="gallery.bagEmpty" />
    <List
      name="listUneven"
      uneven
      height={260}
      cell={
        <Row name="row" is="GalleryText" on="row">
          <Label name="labText" lines={6} grow />
        </Row>
      }
    />
    <PageDots name="listDots" />
    <List
      name="listPages"
      horizontal
      paged
      gap={0}
      height={120}
      cell={
        <Row name="page" is="GalleryText" on="panel" width={656} height={108}>
          <Label name="labText" look="heading" align="centre" grow />
        </Row>
      }
    />
    <Row justify="centre">
      <Button name="btnEnd" text="gallery.toEnd" means="neutral" size="row" />
      <Button name="btnMiddle" text="gallery.toMiddle" means="neutral" size="row" />
      <Button name="btnClear" text="gallery.clear" means="danger" size="row" />
    </Row>
  </Column>
))

/** titles in lines of their own, things side by side */
const mixed = prefab('gui/gallery/GalleryMixed', () => (
  <Column name="panel" {...PANEL}>
    <AdapterList
      name="listMixed"
      grow
      gap={12}
      stages={4}
      cells={[
        <Row name="title" is="ComHolderItem" on="plaque" height={56} justify="centre">
          <Label name="labText" look="golden" align="centre" />
        </Row>,
        <Layer name="thing" is="ComHolderItem" width={114} height={114} with={{ ComHolderItem: { selectedType: 1 } }}>
          <Item name="BaseItem" />
          <ChosenRing />
        </Layer>,
        <Row name="story" is="ComHolderItem" on="row">
          <Label name="labText" lines={6} grow />
        </Row>,
      ]}
    />
  </Column>
))

/**
 * The numbers in currency1 to currency3 follow the order of CODES in panels.ts, counted from 1.
 * The names of the three cost buttons are also what their toasts say, so renaming one means
 * changing GalleryCosts.initShow in two places.
 */
const costs = prefab('gui/gallery/GalleryCosts', () => (
  <Column name="panel" gap={24} align="centre" {...PANEL}>
    <Row>
      <Currency name="currency1" />
      <Currency name="currency2" />
      <Currency name="currency3" />
    </Row>
    <CostButton name="btnPlain" text="common.upgrade" stored={false} />
    <CostButton name="btnChecked" text="common.starUp" check stored means="agree" />
    <CostButton name="btnWords" text="common.buy" means="agree" size="large" />
    <Button name="btnGive" text="gallery.give" means="neutral" />
  </Column>
))

/**
 * The figure stage and the rolling holder carry no content here: GalleryEffects adds the skeleton
 * to the one, and two labels with a ScrollNum to the other. The cells of listActions show the text
 * field of their entries in labText.
 */
const effects = prefab('gui/gallery/GalleryEffects', () => (
  <Column name="panel" gap={16} align="centre" {...PANEL}>
    <Stage name="figure" height={420} />
    <List
      name="listActions"
      cell={<TabCell is="CommonTabItem2" words="labText" />}
      horizontal
      width={640}
      height={76}
    />
    <Stars name="stars" />
    <Row>
      <Button name="btnLess" text="common.least" means="neutral" size="small" />
      <Button name="btnMore" text="common.more" means="neutral" size="small" />
      <Toggle name="hidesRest" text="gallery.hidesRest" />
    </Row>
    <Row on="panel" height={72}>
      <Holder name="rolling" width={300} height={44} />
      <Button name="btnRoll" text="gallery.roll" means="neutral" size="small" />
    </Row>
  </Column>
))

/**
 * The place in this array doesn't decide the order of the tabs: mixed stands before costs here,
 * yet it is the last tab, because the page holds it as panel5.
 */
export default [page, buttons, items, lists, mixed, costs, effects]
