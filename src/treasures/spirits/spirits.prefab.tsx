/*
 * Describes the node trees of the spirit tab and its windows. Node names are the link to the code:
 * the view classes fetch labels, lists and buttons by them, and `is` names the component that runs
 * on a node. Cells used more than once are built first and then placed in the prefabs, which leave
 * the module through the list at the end.
 */
import { prefab } from '../../engine/jsx/prefab'
import { PieceBag, PieceForge, PiecePicker } from '../../equipment/pieces/blocks'
import { GearIcon } from '../../equipment/souls/blocks'
import { AttributeLines, GearHead } from '../../equipment/tips/blocks'
import {
  BannerPanel,
  Button,
  Buttons,
  ChosenRing,
  Column,
  FILLED,
  Image,
  ImageButton,
  Item,
  Label,
  Layer,
  List,
  NameRibbon,
  RichText,
  Row,
  Tip,
  Window,
} from '../../ui/blocks'
import { TREASURE_SHEET, TreasureHead } from '../blocks'

/**
 * The tab looks for its holes as `hole` plus the hole number, so the places have to count from 1:
 * place 3 becomes hole3. The lock starts hidden and is switched on by the item when its hole is
 * shut.
 */
const hole = (place: number) => (
  <Column name={`hole${place}`} is="SpiritHoleItem" width={154} gap={4} align="centre">
    <ImageButton name="btnHole" size={114}>
      <GearIcon step={1} />
      <Image name="imgLock" image="common1#lock" size={46} pin={{ centreX: 0, centreY: 0 }} hidden />
    </ImageButton>
    <Label name="labName" look="small" align="centre" width={150} />
  </Column>
)

/**
 * Serves both attribute lists of the tab; SpiritAttrItem fills the icon and the label by these
 * names.
 */
const attribute = (
  <Row name="attribute" is="SpiritAttrItem" on="panelLight" height={50} gap={8} padding={[0, 14, 4, 12]}>
    <Image name="imgAttr" size={36} />
    <Label name="labAttr" grow />
  </Row>
)

/**
 * The tab's hint, richCond, is pinned across the lower panel and takes no room in the column, so
 * it can lie over listAttr. That works because its text is empty as soon as a spirit is inside.
 * The base list has a fixed height, and the special one grows into the rest.
 */
const tab = prefab('gui/equip/EquipArtifactSpiritView', () => (
  <BannerPanel head={<TreasureHead />} sheet={TREASURE_SHEET}>
    <NameRibbon />
    <Column grow justify="centre" minHeight={190}>
      <Row gap={6} justify="centre">
        {[1, 2, 3, 4].map(hole)}
      </Row>
    </Column>
    <Column on="panel" gap={8} grow padding={[14, 16, 14, 16]} minHeight={330}>
      <Label text="equip.spiritAttrs" look="strong" align="centre" />
      <List name="listBaseAttr" columns={2} gap={8} padding={[2, 2, 2, 2]} cell={attribute} height={112} />
      <List name="listAttr" columns={2} gap={8} padding={[2, 2, 2, 2]} cell={attribute} grow />
      <RichText name="richCond" align="centre" pin={{ left: 20, right: 20, centreY: 20 }} />
    </Column>
    <Buttons height={84}>
      <Button name="btnCast" text="equip.takeOffAll" means="neutral" />
      <Button name="btnWear" text="equip.wearAll" means="forward" />
    </Buttons>
  </BannerPanel>
))

/**
 * The relic window has no prefab of its own and is registered with this path, so a change here
 * shows in both.
 */
const fit = prefab('gui/equip/EquipArtifactSpiritFitWin', () => <PieceBag title="equip.chooseSpirit" />)
const forge = prefab('gui/equip/SpiritForgeWin', () => <PieceForge title="equip.spiritForge" />)
const choose = prefab('gui/equip/SpiritSelectedWin', () => (
  <PiecePicker title="equip.chooseMaterial" empty="equip.noSpiritMaterial" />
))

/**
 * The three buttons share btnNode, so the tips can hide them with one switch. The text given to
 * btnWear is just a start: the window replaces it according to whether the spirit has an owner.
 */
const tips = prefab('gui/equip/EquipSpiritTipsWin', () => (
  <Tip>
    <GearHead />
    <AttributeLines />
    <Buttons name="btnNode" gap={12}>
      <Button name="btnTaskOff" text="equip.takeOff" means="neutral" width={160} />
      <Button name="btnWear" text="equip.quzhuangpei" means="agree" width={160} />
      <Button name="btnForge" text="equip.hecheng" means="forward" width={160} />
    </Buttons>
  </Tip>
))

/**
 * The item is set not to take clicks itself; the ring that marks a choice is drawn over it.
 */
const stack = (
  <Layer name="stack" is="SpiritStackItem" width={114} height={114}>
    <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
    <ChosenRing />
  </Layer>
)

/**
 * The list of materials and the line for an empty bag share one layer of fixed height, so the
 * window keeps its size whichever of them is shown. The line starts hidden.
 */
const up = prefab('gui/equip/EquipArtifactSpiritUpWin', () => (
  <Window title="equip.spiritUp">
    <Column on="panel" align="centre" gap={6} padding={[20, 20, 16, 20]}>
      <Layer name="img_sdbanner" width={2} height={2} pin={{ centreX: 52, centreY: 0 }} />
      <GearIcon step={1} />
      <Label name="labName" look="heading" align="centre" />
      <Label name="labelLv" tone="good" align="centre" />
    </Column>
    <Row name="costNode" height={44} justify="centre" gap={8}>
      <Label text="equip.spiritNeeds" />
      <Image name="imgCost" size={40} />
      <Label name="labelCost" look="strong" />
    </Row>
    <Layer name="likesNode" height={134}>
      <List name="listView" horizontal centre cell={stack} pin={FILLED} />
      <Label
        name="lbNone"
        text="equip.noSpiritMaterial"
        tone="inkQuiet"
        align="centre"
        pin={{ left: 0, right: 0, centreY: 0 }}
        hidden
      />
    </Layer>
    <Buttons name="btnNode">
      <Button name="btnPut" text="equip.spiritPut" means="neutral" />
      <Button name="btnUp" text="equip.spiritUp" means="forward" />
    </Buttons>
  </Window>
))

/**
 * A prefab has to be listed here to be exported; hole, attribute and stack are missing because
 * they are only parts of others.
 */
export default [tab, fit, forge, choose, tips, up]
