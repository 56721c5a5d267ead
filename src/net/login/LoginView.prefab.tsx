/*
 * Lays out the controls of the login, which LoginView looks up by name, so a renamed node loses
 * its behaviour there. The account row, the server row and the consent row are built first as
 * constants and then placed in the bottom column. Much of it starts hidden, and LoginView shows
 * each part when its step is reached; "loginNode" and "loadNode" take turns in the same place.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  Entrance,
  FILLED,
  Holder,
  Icon,
  Image,
  Input,
  Label,
  Layer,
  Link,
  Progress,
  Row,
  Space,
  Toggle,
} from '../../ui/blocks'

/** Taps that only testers know of land here. */
function SecretPlace({ name, left }: { name: string; left: number }) {
  // The places start at 40, 315 and 590 and are 90 wide, so on a width of 720 they leave 40 at
  // either side and 185 between them.
  return <Holder name={name} width={90} height={90} pin={{ left, top: 470 }} />
}

/**
 * LoginView demands consent at Start only while this row is active, so showing or hiding it also
 * decides whether the toggle counts.
 */
const consent = (
  <Row name="pNode" hidden gap={0} justify="centre">
    <Toggle name="privacyToggle" text="login.agreeTo" />
    <Link name="labPrivacy2" text="login.userDeal" />
    <Label text="login.and" />
    <Link name="labPrivacy4" text="login.privacy" />
  </Row>
)

/**
 * Shown only after the host's login, and only if the account may be chosen.
 */
const account = (
  <Row name="rNode" hidden on="glass" width={500} padding={[8, 12, 8, 20]} self="centre" gap={12}>
    <Label text="login.account" look="light" />
    <Input name="randomName" text="login.accountHint" length={32} grow />
    <Button name="btnRandom" text="login.random" means="neutral" size="small" />
    <Button name="btnTest" text="login.test" means="neutral" size="small" hidden />
  </Row>
)

/**
 * The whole row acts as one button that opens the list of servers; its picture and its first two
 * labels are filled from the selected server.
 */
const server = (
  <Row name="sbg" is="BaseButton" on="glass" width={500} height={74} padding={[0, 20, 0, 22]} gap={12} self="centre">
    <Image name="sState2" size={30} />
    <Label name="sName" look="light" size={28} grow />
    <Label name="sState1" look="light" />
    <Label text="login.change" look="golden" size={26} />
    <Icon image="skin#arrowNext" width={40} height={26} />
  </Row>
)

/**
 * The empty growing layer pushes the last column down to the bottom edge.
 */
export default prefab('gui/login/LoginView', () => (
  <Column pin={FILLED} gap={0} align="stretch" with={{ SafeArea: {} }}>
    <Image name="imgLogo" width={560} height={330} pin={{ top: 110, centreX: 0 }} />
    <Column pin={{ right: 14, top: 30 }} gap={14}>
      <Entrance name="btnGG" icon="bell" text="login.notices" size={76} />
      <Entrance name="btnSL" icon="scroll" text="login.age" size={76} hidden />
    </Column>
    <Label name="labVersion" look="lightSmall" size={20} pin={{ left: 18, top: 18 }} width={400} />
    <SecretPlace name="mm1" left={40} />
    <SecretPlace name="mm2" left={315} />
    <SecretPlace name="mm3" left={590} />
    <Layer grow />
    <Column gap={18} padding={[0, 20, 24, 20]}>
      {account}
      <Column name="loginNode" hidden gap={20}>
        {server}
        <Button name="btnStart" text="login.start" means="forward" size="large" width={360} self="centre" hidden />
      </Column>
      {/* as high as the server and the button that it replaces, so that nothing jumps */}
      <Column
        name="loadNode"
        is="LoadingBar"
        hidden
        gap={12}
        align="centre"
        justify="centre"
        width={560}
        minHeight={186}
        self="centre"
      >
        <Label name="labPgb" look="light" align="centre" />
        <Progress name="pgb" colour="gold" width={560} height={30} />
      </Column>
      {consent}
      <Label name="labBanHao" text="login.banhao" look="small" size={20} align="centre" lines={4} />
      <Space size={10} />
    </Column>
  </Column>
))
