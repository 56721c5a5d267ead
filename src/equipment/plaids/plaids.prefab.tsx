import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  FILLED,
  Image,
  ImageButton,
  Knob,
  Label,
  Layer,
  Link,
  List,
  Panel,
  RichText,
  Row,
  TabList,
  Tip,
  Window,
} from '../../ui/blocks'
import { GearIcon, WaysHint } from '../souls/blocks'
import { AttributeLines, GearHead } from '../tips/blocks'

const slot = (
  <Column name="slot" is="PlaidSlotItem" width={132} gap={2} align="center" padding={[8, 0, 6, 0]}>
    <Layer width={97} height={97}>
      <GearIcon step={4} />
      <ChosenRing />
    </Layer>
    <Label name="labName" look="small" size={21} align="center" width={126} />
  </Column>
)

const stone = (
  <Row name="stone" is="PlaidBagItem" on="row" height={112} gap={14} padding={[6, 18, 10, 16]}>
    <ImageButton name="btnIcon" size={91}>
      <GearIcon step={5} />
    </ImageButton>
    <Column grow gap={2}>
      <Label name="labName" look="strong" />
      <Label name="labAttr" look="small" lines={2} />
    </Column>
    <Link name="btnMore" text="equip.getMore" />
    <Button name="btnWear" size="row" />
  </Row>
)

const bag = prefab('gui/equip/PlaidBagWin', () => (
  <Window title="equip.choosePlaid" width={660}>
    <List name="listSlots" horizontal gap={10} padding={[4, 4, 4, 4]} cell={slot} height={148} />
    <TabList name="listTabs" tabWidth={180} />
    <Layer height={540}>
      <List name="listPlaids" cell={stone} pin={FILLED} />
      <WaysHint />
    </Layer>
  </Window>
))

const comparison = (
  <Row name="comparison" is="PlaidForgeAttrItem" height={44} gap={8} padding={[0, 20, 0, 20]}>
    <Image name="imgStrip" image="skin#panelLight" sliced pin={FILLED} hidden />
    <Label name="labAttr" grow />
    <Label name="labNow" look="strong" align="right" width={110} />
    <Image name="imgArrow" image="skin#arrowNext" width={36} height={24} />
    <Label name="labNext" look="strong" tone="good" align="right" width={110} />
  </Row>
)

const forge = prefab('gui/equip/PlaidForgeWin', () => (
  <Window title="equip.plaidForge">
    <Row gap={18} height={114}>
      <GearIcon step={1} />
      <Column grow gap={4}>
        <Label name="labName" look="heading" />
        <Row gap={12}>
          <Label name="labLevel" look="strong" />
          <Row name="nextNode" gap={12}>
            <Image image="skin#arrowNext" width={40} height={26} />
            <Label name="labNext" look="strong" tone="good" />
          </Row>
          <Label name="imgTop" text="equip.plaidTop" look="strong" tone="power" hidden />
        </Row>
      </Column>
      <Button name="btnPreview" text="equip.plaidPreview" means="neutral" size="row" />
    </Row>
    <Column on="panel" padding={[8, 8, 10, 8]}>
      <List name="listAttr" gap={0} padding={[0, 0, 0, 0]} cell={comparison} height={44} />
    </Column>
    <Row name="materialNode" justify="center" gap={40} height={150} align="start">
      <Column width={150} gap={2} align="center">
        <ImageButton name="btnMaterial" size={108}>
          <GearIcon step={2} item="itemMaterial" invites="imgAddMaterial" />
        </ImageButton>
        <Label name="labMaterial" look="small" align="center" width={150} />
      </Column>
      <Layer width={64} height={108}>
        <Image image="skin#arrowNext" width={60} height={40} pin={{ centerX: 0, centerY: 0 }} />
      </Layer>
      <Column width={150} gap={2} align="center">
        <GearIcon step={2} item="itemResult" invites="imgAddResult" />
        <Label name="labResult" look="small" align="center" width={150} />
      </Column>
    </Row>
    <Buttons>
      <Button name="btnForge" text="equip.hecheng" means="forward" size="large" />
    </Buttons>
  </Window>
))

const choice = (
  <Column name="choice" is="PlaidSelectedItem" width={124} gap={2} align="center" padding={[8, 4, 8, 4]}>
    <Layer width={97} height={97}>
      <GearIcon step={4} />
      <ChosenRing />
    </Layer>
    <Label name="labName" look="small" size={21} align="center" width={118} />
  </Column>
)

const choose = prefab('gui/equip/PlaidSelectedWin', () => (
  <Window title="equip.chooseMaterial">
    <List name="listPlaids" columns={4} gap={8} cell={choice} height={420} empty="equip.noMaterial" />
  </Window>
))

const tips = prefab('gui/equip/EquipPlaidTipsWin', () => (
  <Tip>
    <GearHead />
    <AttributeLines />
    <RichText name="richDesc" look="lightSmall" />
    <Buttons name="btnNode" gap={12}>
      <Button name="btnTaskOff" text="equip.takeOff" means="neutral" width={160} />
      <Button name="btnWear" text="equip.quzhuangpei" means="agree" width={160} />
      <Button name="btnForge" text="equip.hecheng" means="forward" width={160} />
    </Buttons>
  </Tip>
))

const place = (slot: number) => (
  <Column name={`item${slot}`} is="PartnerPlaidItem" width={150} gap={4} align="center" padding={[8, 0, 8, 0]}>
    <Layer width={114} height={114}>
      <GearIcon step={1} />
      <ChosenRing />
    </Layer>
    <Label name="labName" look="lightSmall" align="center" width={146} />
  </Column>
)

const panel = prefab('gui/partner/PartnerPlaidPanel', () => (
  <Panel>
    <Row justify="center">
      <Row on="glass" gap={8} padding={[14, 14, 10, 14]}>
        {[1, 2, 3, 4].map(place)}
      </Row>
      <Knob name="btnHelp" sign="help" size={52} pin={{ right: 4, top: -14 }} />
    </Row>
    <Buttons name="boxButtons">
      <Button name="btnChange" text="equip.change" means="agree" />
      <Button name="btnForge" text="equip.hecheng" means="forward" />
    </Buttons>
  </Panel>
))

export default [bag, forge, choose, tips, panel]
