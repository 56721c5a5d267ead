/*
 * Lays out the window for choosing a soul: a horizontal list of slots, two tabs' worth of souls
 * below it and a hint for an empty list. The two cell templates name their components, which
 * SoulBagWin.ts registers and which find their parts by name.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  ChosenRing,
  Column,
  FILLED,
  ImageButton,
  Label,
  Layer,
  Link,
  List,
  RichText,
  Row,
  TabList,
  Window,
} from '../../../ui/blocks'
import { GearIcon, WaysHint } from '../blocks'

const slot = (
  <Row name="slot" is="SoulSlotItem" on="panel" width={276} height={128} gap={10} padding={[8, 10, 10, 12]}>
    <GearIcon step={5} />
    <Column grow gap={0}>
      <Label name="labName" look="strong" size={23} />
      <RichText name="richSkills" size={20} />
    </Column>
    <ChosenRing pin={{ left: -4, right: -4, top: -4, bottom: -4 }} />
  </Row>
)

/**
 * The link and the button share the row's end, but SoulWearItem shows just one of them. The text
 * needs RichEventComp because the item registers itself there to receive taps on skills.
 */
const soul = (
  <Row name="soul" is="SoulWearItem" on="row" height={116} gap={14} padding={[8, 18, 12, 16]}>
    <ImageButton name="btnIcon" size={91}>
      <GearIcon step={5} />
    </ImageButton>
    <Column grow gap={2}>
      <Label name="labName" look="strong" />
      <RichText name="richSkills" size={22} with={{ RichEventComp: {} }} />
    </Column>
    <Link name="btnMore" text="equip.getMore" />
    <Button name="btnWear" size="row" />
  </Row>
)

/**
 * The soul list and the hint share one layer; the hint starts hidden and appears when the list is
 * empty.
 */
export default prefab('gui/equip/SoulBagWin', () => (
  <Window title="equip.chooseSoul" width={660}>
    <List name="listSlots" horizontal gap={16} padding={[6, 6, 6, 6]} cell={slot} height={140} />
    <TabList name="listTabs" tabWidth={180} />
    <Layer height={560}>
      <List name="listSouls" cell={soul} pin={FILLED} />
      <WaysHint />
    </Layer>
  </Window>
))
