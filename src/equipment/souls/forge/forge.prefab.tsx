import { WASH_DEW } from '../../../app/items/things'
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  FILLED,
  Holder,
  Image,
  ImageButton,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Progress,
  RichText,
  Row,
  TabCell,
  Tabs,
  Toggle,
  Window,
  type Word,
} from '../../../ui/blocks'
import { GearIcon, SoulChoice, SoulSkillCell } from '../blocks'

const souls = (title: Word) => (
  <Column grow gap={4}>
    <Label text={title} look="small" />
    <Layer grow>
      <List name="listSouls" columns={6} gap={8} cell={<SoulChoice step={4} />} pin={FILLED} />
    </Layer>
  </Column>
)

const washTab = (
  <Column name="washTab" is="SoulWashTab" grow gap={10} hidden>
    <Row on="panel" height={124} gap={16} padding={[8, 14, 10, 14]}>
      <GearIcon step={3} />
      <Column grow gap={4}>
        <Label name="labName" look="heading" />
        <Row name="progressNode" gap={10}>
          <Label text="equip.washWish" look="small" />
          <Progress name="progress" value="labProgress" width={210} />
        </Row>
        <Label name="labWash" text="equip.washHint" look="small" />
      </Column>
      <Knob name="btnTips" sign="help" size={52} />
    </Row>
    <Row height={30}>
      <Label text="equip.washNow" look="strong" align="centre" grow />
      <Label text="equip.washNew" look="strong" tone="good" align="centre" grow />
    </Row>
    <List name="listSkills" columns={2} gap={[10, 8]} padding={[2, 2, 2, 2]} cell={<SoulSkillCell />} height={208} />
    <Row justify="centre">
      <Toggle name="toggle" text="equip.washAsk" />
    </Row>
    <Buttons gap={18} height={124} align="end">
      <Button name="btnWashAuto" text="equip.washAuto" means="neutral" width={200} />
      <Button name="btnReplace" text="equip.washReplace" means="agree" width={180} />
      <CostButton name="btnWash" text="common.cz" />
    </Buttons>
    {souls('equip.soulsToWash')}
    <Layer name="tipsNode" on="window" pin={{ top: 118, left: 20, right: 20 }} padding={[26, 32, 30, 32]} hidden>
      <Label name="labTips" lines={8} />
    </Layer>
  </Column>
)

const attribute = (
  <Row name="attribute" is="ForgeAttrItem" height={36} gap={8}>
    <Image name="imgAttr" size={30} />
    <Label name="labName" look="lightSmall" grow />
    <Layer width={96} height={32}>
      <Label name="labValue" look="light" size={22} align="right" pin={{ left: 0, right: 0, centreY: 0 }} />
      <Holder name="changeNode" width={2} height={2} pin={{ left: 30, centreY: 0 }} />
    </Layer>
  </Row>
)

const before = (
  <Column name="descNode" width={270} gap={2}>
    <List name="listNow" gap={0} padding={[0, 0, 0, 0]} cell={attribute} height={74} />
    <RichText name="labSkillsNow" look="light" size={21} />
  </Column>
)
const after = (
  <Column name="nextNode" width={270} gap={2}>
    <List name="listNext" gap={0} padding={[0, 0, 0, 0]} cell={attribute} height={74} />
    <RichText name="labSkillsNext" look="light" size={21} />
  </Column>
)

const kind = (
  <Row name="kind" is="SoulKindItem" on="row" height={88} padding={[4, 20, 8, 16]}>
    <Item step={6} with={{ BaseItem: { itemScale: 6, canClick: false } }} />
    <Label name="labName" look="strong" grow />
    <Toggle name="toggle" />
  </Row>
)

const forgeTab = (
  <Column name="forgeTab" is="SoulForgeTab" grow gap={10} hidden>
    <Layer name="ground" pin={FILLED} />
    <Column height={316} gap={12} padding={[20, 24, 18, 24]}>
      <Image image="common1_bg#skilltips_g3" sliced pin={FILLED} />
      <Row gap={24} justify="centre" height={128}>
        <List name="listMaterials" horizontal centre gap={10} cell={<SoulChoice step={4} />} width={320} height={110} />
        <Layer name="arrowNode" width={56} height={40}>
          <Image name="imgArrow" image="skin#arrowNext" width={56} height={38} />
        </Layer>
        <Column width={130} gap={0} align="centre">
          <GearIcon step={3} item="itemResult" invites="imgAddResult" />
          <Label name="labName" look="light" size={22} align="centre" width={130} />
        </Column>
        <Holder name="effectNode" width={2} height={2} pin={{ centreX: 230, centreY: 0 }} />
      </Row>
      <Row align="start" justify="centre" gap={30}>
        {before}
        {after}
      </Row>
    </Column>
    <Buttons gap={20} height={84}>
      <Button name="btnOneKey" text="equip.forgeFill" means="agree" />
      <Button name="btnForge" text="equip.forge" means="forward" />
    </Buttons>
    {souls('equip.soulsToForge')}
    <Buttons gap={20} height={84}>
      <Button name="btnOneKeyUpSelect" text="equip.forgeKinds" means="neutral" />
      <Button name="btnOneKeyUp" text="equip.forgeAll" means="forward" />
    </Buttons>
    <Column name="kindsNode" on="window" pin={{ left: 30, right: 30, bottom: 96 }} padding={[30, 34, 30, 34]} hidden>
      <Label text="equip.forgeKinds" look="heading" align="centre" />
      <List name="listKinds" cell={kind} height={290} />
    </Column>
    <Layer name="blockNode" pin={FILLED} with={{ BlockInput: {} }} hidden />
  </Column>
)

const flameTab = (
  <Column name="flameTab" is="SoulFlameTab" grow gap={10} hidden>
    <Row on="panel" height={116} gap={16} padding={[8, 14, 10, 14]}>
      <GearIcon step={3} />
      <Label name="labName" look="heading" grow />
    </Row>
    <List name="listSkills" columns={2} gap={[10, 8]} padding={[2, 2, 2, 2]} cell={<SoulSkillCell />} height={106} />
    <Row on="panel" height={132} gap={16} padding={[12, 20, 14, 18]}>
      <ImageButton name="btnFlame" size={92}>
        <Image name="imgFlame" size={92} />
        <Image name="imgAddFlame" image="common1#btn_add1" size={40} pin={{ centreX: 0, centreY: 0 }} hidden />
      </ImageButton>
      <Column grow gap={2}>
        <Label name="labFlame" look="strong" />
        <Label name="labFlameDesc" look="small" lines={2} />
      </Column>
    </Row>
    <Buttons gap={30} height={88}>
      <Button name="btnRecast" means="agree" />
      <Button name="btnChange" means="forward" />
    </Buttons>
    {souls('equip.soulsForFlames')}
    <Label name="labNoSouls" text="equip.noSoulForFlames" tone="inkQuiet" align="centre" hidden />
  </Column>
)

const page = prefab('gui/equip/SoulForgePage', () => (
  <Page place="furnace" title="equip.souls" costs={[WASH_DEW]}>
    <Row gap={8}>
      <Tabs name="TabBarCom" cell={<TabCell is="PageTabBarItem" face="xbg" words="" width={132} />} grow />
      <Button name="btnSkills" text="equip.skills" means="neutral" size="row" />
    </Row>
    {washTab}
    {forgeTab}
    {flameTab}
  </Page>
))

const loser = (
  <Row name="loser" is="SoulLoserItem" on="row" height={104} padding={[6, 20, 10, 16]}>
    <GearIcon step={5} />
    <Column grow gap={2}>
      <Label name="labName" look="strong" />
      <RichText name="richSkills" size={22} with={{ RichEventComp: {} }} />
    </Column>
  </Row>
)

const alert = prefab('gui/equip/SoulForgeAlertWin', () => (
  <Window title="common.hint" open>
    <RichText name="labContent" look="strong" align="centre" />
    <List name="listSouls" cell={loser} height={320} hug />
    <Toggle name="toggle" text="common.notToday" />
    <Buttons>
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

export default [page, alert]
