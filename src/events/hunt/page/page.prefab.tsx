import type { Child } from '../../../engine/jsx/jsx-runtime'
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Icon,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Panel,
  PictureTabs,
  Rewards,
  RichText,
  Row,
  Stepper,
  TabList,
  Toggle,
  Window,
} from '../../../ui/blocks'
import { wishWindow } from '../../draws/wishes/wishes.prefab'
import { BlockedPanels, PRIZES, type Prize, Vessel } from '../blocks'

const page = prefab('gui/findbaby/XunBaoPage', () => (
  <Page place="desert" imageName="imgBg" bare back="btnClose" foot={<PictureTabs name="listTab" is="XunBaoTabItem" />}>
    <BlockedPanels
      names={['TanBaoView', 'ZhenBaoView']}
      places={['nodeTanBao', 'nodeZhenBao']}
      blocker="nodeClick"
      behind={<Image image="findbaby1#cabinet" width={470} height={700} pin={{ centreX: 0, centreY: 156 }} />}
    >
      <Column gap={12} pin={{ left: 16, top: 84 }}>
        <Entrance name="btnAward" icon="chestOpen" text="hunt.pool" />
        <Entrance name="btnShop" icon="shop" text="hunt.shop" />
        <Entrance name="btnGift" icon="gift" text="hunt.exclusive" hidden />
      </Column>
    </BlockedPanels>
  </Page>
))

const skip = (
  <Row name="checkNode" height={50} justify="end">
    <Toggle name="checkBox" text="draws.skip" light />
  </Row>
)

/** The buttons below the vessel: one draw, ten draws, and a check box that skips the opening. */
const foot = (more?: Child) => (
  <Column on="glass" gap={4} padding={[8, 20, 14, 20]}>
    {more === undefined ? (
      skip
    ) : (
      <Row height={50} justify="between">
        <Row gap={10} grow>
          {more}
        </Row>
        {skip}
      </Row>
    )}
    <Buttons gap={48}>
      <CostButton name="btnRecruit0" means="agree" light />
      <CostButton name="btnRecruit1" light />
    </Buttons>
  </Column>
)

const untilSure = (
  <Row gap={8}>
    <Label name="labBigscore" digits="price" size={28} />
    <Label text="hunt.untilSure" look="lightSmall" size={21} />
    <Label text="hunt.red" look="lightSmall" size={21} quality={PRIZES['hunt.red']} />
  </Row>
)

const freeTime = (
  <Row name="boxFree" on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} hidden>
    <Icon icon="limited" size={38} />
    <RichText name="freeTime" look="light" size={23} width={230} />
  </Row>
)

const found = prefab('gui/findbaby/TanBaoView', () => (
  <Panel gap={10}>
    <Row height={66} padding={[10, 20, 0, 24]}>
      {freeTime}
    </Row>
    <Layer grow minHeight={470}>
      <Vessel />
    </Layer>
    <Column padding={[0, 16, 12, 16]}>{foot()}</Column>
  </Panel>
))

/** place of the wish: a lock, a plus, or the wished item */
const wish = (
  <Column name="node3" width={164} gap={6} align="centre" pin={{ right: 0, top: 10 }}>
    <Layer name="btnChange" width={124} height={124} with={{ XButton: {} }}>
      <Image name="xbg" image="skin#medal" pin={FILLED} />
      <Image name="imgLock" image="common1#lock" size={52} />
      <Image name="imgAdd" image="skin#plus" size={60} hidden />
      <Item name="baseItem" step={5} hidden />
      <Image name="imgChange" image="findbaby1#btn_change" size={42} pin={{ right: -4, bottom: -2 }} hidden />
    </Layer>
    <RichText name="labTip" look="light" size={20} align="centre" width={164} />
    <Row name="nodeBubble" on="bubble" height={54} padding={[0, 16, 8, 16]} hidden>
      <Label text="hunt.chooseWish" look="small" size={21} />
      <Holder name="nodeFingerEff" width={2} height={2} pin={{ centreX: 20, top: -110 }} />
    </Row>
  </Column>
)

const treasured = prefab('gui/findbaby/ZhenBaoView', () => (
  <Panel gap={10}>
    <Row height={66} justify="end" padding={[10, 20, 0, 24]}>
      <Knob name="btnChankan" sign="help" size={64} />
    </Row>
    <Layer grow minHeight={470}>
      <Vessel />
      {wish}
    </Layer>
    <Column padding={[0, 16, 12, 16]}>{foot(untilSure)}</Column>
    <Column name="nodeDec" on="glass" width={560} padding={[20, 24, 22, 24]} pin={{ centreX: 0, top: 84 }} hidden>
      <RichText name="labDec" size={23} width={510} />
    </Column>
  </Panel>
))

/** Layout of the older look, for the page of bonds: the buttons have a light background. */
export const olderDraw = (prize: Prize) => (
  <Panel gap={10}>
    <Row height={66} justify="between" padding={[10, 20, 0, 24]}>
      {freeTime}
    </Row>
    <Layer grow minHeight={470}>
      <Vessel />
      <Column gap={12} pin={{ left: 16, top: 6 }}>
        <Entrance name="btnAward" icon="chestOpen" text="hunt.pool" />
      </Column>
    </Layer>
    <Column padding={[0, 16, 12, 16]}>
      <Column on="glass" gap={4} padding={[14, 24, 20, 24]}>
        <Row height={50} justify="between">
          <Row gap={8} grow>
            <Label name="labBigscore" look="golden" size={28} />
            <Label text="hunt.untilSure" look="lightSmall" />
            <Label text={prize} look="lightSmall" quality={PRIZES[prize]} />
          </Row>
          <Row name="checkNode" height={50} justify="end">
            <Toggle name="checkBox" text="draws.skip" light />
          </Row>
        </Row>
        <Buttons gap={48}>
          <CostButton name="btnRecruit0" means="agree" light />
          <CostButton name="btnRecruit1" light />
        </Buttons>
      </Column>
    </Column>
  </Panel>
)
const older = prefab('gui/findbaby/TreasureView', () => olderDraw('hunt.orange'))

// ---------------------------------------------------------------- windows

const section = (
  <Column name="section" is="FindBabyInfoItem" gap={8} padding={[12, 8, 12, 8]}>
    <RichText name="labDec" size={24} align="centre" width={540} />
    <Rewards name="listAward" step={5} width={540} self="centre" />
    <Image name="nodeLine" image="findbaby1#line" height={8} />
  </Column>
)

const pool = prefab('gui/findbaby/FindBabyInfoWin', () => (
  <Window title="hunt.pool" width={664} gap={10}>
    <TabList name="listTab" tabWidth={180} width={372} self="centre" />
    <Layer on="lacquer" height={640} padding={[8, 8, 8, 8]}>
      <List name="listView0" cell={section} uneven pin={FILLED} />
      <List name="listView1" cell={section} uneven pin={FILLED} hidden />
    </Layer>
  </Window>
))

const exclusive = prefab('gui/findbaby/ZhuanXiangWin', () => (
  <Window title="hunt.exclusive" titleName="labHead" blank>
    <Layer height={250}>
      <Image image="findbaby1_bg#bg_gift" pin={FILLED} />
      <Holder name="effNode" width={2} height={2} pin={{ centreX: 0, centreY: -70 }} />
      <Label name="labTitle" digits="price" size={60} align="centre" pin={{ left: 20, right: 20, bottom: 14 }} />
    </Layer>
    <Row on="panel" justify="centre">
      <Rewards name="itemList" step={4} width={480} gap={20} />
    </Row>
    <Row justify="centre">
      <Button name="buyBtn" means="forward" size="large" />
    </Row>
  </Window>
))

const grab = (name: string, idx: 0 | 1, means: 'agree' | 'forward') => (
  <Column gap={8} align="centre">
    <Row on="pill" height={44} gap={4} padding={[0, 6, 0, 14]}>
      <Image name={`imgMoney${idx}`} size={34} />
      <Label name={`labMoney${idx}`} look="light" size={22} width={76} align="centre" />
      <Knob name={`btnBuy${idx}`} sign="plus" size={60} />
    </Row>
    <Button name={name} text="hunt.grabDear" means={means} height={104} />
  </Column>
)

const oldest = prefab('gui/findbaby/TreasureWin', () => (
  <Window title="hunt.grab" gap={16}>
    <Layer height={220}>
      <Image image="findbaby1_bg#bg_grab" pin={FILLED} />
      <Row on="pill" height={46} padding={[0, 20, 0, 20]} pin={{ centreX: 0, bottom: 14 }}>
        <Label name="labBigscore" look="light" size={22} />
      </Row>
    </Layer>
    <Label name="freeTime" look="small" align="centre" />
    <Buttons>
      {grab('btnRecruit0', 0, 'agree')}
      {grab('btnRecruit1', 1, 'forward')}
    </Buttons>
    <Buttons>
      <Button name="btnOut" text="hunt.leave" means="neutral" height={104} />
      <Button name="btnScore" means="agree" height={104} />
    </Buttons>
  </Window>
))

const count = prefab('gui/findbaby/TreasureGetWin', () => (
  <Window blank>
    <Column align="centre" gap={10}>
      <Item name="BaseItem" />
      <Label name="labName" look="body" align="centre" />
    </Column>
    <Stepper minus="btnCut" plus="btnAdd" least="btnCut10" most="btnAdd10" />
    <Buttons>
      <Button name="btnRecruit" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

const wishes = wishWindow(
  'gui/findbaby/XunBaoWishWin',
  'xunbao.dec1',
  <RichText name="labCount" size={23} align="centre" width={480} />,
  150,
)

export default [page, found, treasured, older, pool, exclusive, oldest, count, wishes]
