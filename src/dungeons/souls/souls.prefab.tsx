/*
 * Lays out the page and the four windows of the soul area. The `name` of a block is the contract
 * with the view classes, which fetch labels, buttons and lists by that text, so renaming one here
 * means renaming it there as well. Texts given as keys are fixed, while blocks without a text are
 * filled by the classes.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  Image,
  Input,
  Knob,
  Label,
  Layer,
  List,
  Rewards,
  RichText,
  Row,
  Window,
} from '../../ui/blocks'
import { LadderScreen, NextFight } from '../ladder/blocks'

/**
 * The screen comes from the shared ladder block; `floor` names the cell for a floor. Only the head
 * and the awards button are particular to this mode.
 */
const page = prefab('gui/souls/BeastSoulCopyPage', () => (
  <LadderScreen
    floor="BeastSoulCopyItem"
    place="waterfall"
    pay="copy.payTickets"
    head={
      <Layer height={272}>
        <Image name="imgHead" width={260} height={280} pin={{ right: 112, bottom: -4 }} />
        <Layer on="pill" width={330} height={54} pin={{ left: 14, bottom: 22 }}>
          <Label name="labTime" look="light" size={21} align="centre" pin={{ left: 12, right: 12, centreY: 1 }} />
        </Layer>
        <Entrance name="giftBtn" icon="gift" text="act.guildgift" size={84} pin={{ right: 20, bottom: 22 }} />
      </Layer>
    }
    beside={<Knob name="btnAwards" sign="help" size={44} pin={{ left: -48, top: -4 }} />}
  />
))

/**
 * `costNode` wraps icon and count so that the window can hide the whole price at once while the
 * free tries in `labPower` stay visible.
 */
const won = prefab('gui/souls/BeastSoulCopySuccWin', () => (
  <NextFight>
    <Row on="pill" gap={10} height={44} padding={[0, 24, 0, 24]}>
      <Label name="labPower" look="light" />
      <Row name="costNode" gap={4}>
        <Image name="imgCost" size={36} />
        <RichText name="labCost" look="light" />
      </Row>
    </Row>
  </NextFight>
))

/**
 * The minus, plus, least, most and input names are those listed in `CONTROLS` of the sweep window;
 * the stepper finds its controls through them.
 */
const sweep = prefab('gui/souls/BeastSoulCopySweepWin', () => (
  <Window title="copy.yjsd">
    <RichText name="richTitle" look="strong" align="centre" />
    <Row name="freeNode" on="panel" height={76}>
      <Label text="copy.mfsd" grow />
      <Label name="LabelFreeNum" look="strong" />
    </Row>
    <Column name="unFreeNode" on="panel" gap={10}>
      <Label text="copy.lpsd" />
      <Row gap={8} justify="centre">
        <Button name="btnMin" text="common.least" means="neutral" size="small" width={84} />
        <Knob name="btnJian" sign="minus" size={60} />
        <Input name="editBoxNum" digits width={120} align="centre" />
        <Knob name="btnJia" sign="plus" size={60} />
        <Button name="btnMax" text="common.most" means="neutral" size="small" width={84} />
      </Row>
    </Column>
    <Row justify="centre">
      <CostButton name="btnSweep" />
    </Row>
  </Window>
))

const awards = prefab('gui/souls/BeastSoulCopySweepAwardWin', () => (
  <Window title="beastSoul.saodangyulan" blank>
    <Label text="beastSoul.saodangtishi" look="small" align="centre" lines={2} />
    <Rewards name="listView" step={2} />
  </Window>
))

/**
 * A cell rather than a prefab of its own: the gift list below takes it as its row. In the right
 * layer the cost row ends at 6 + 38 = 44, just above the button at 46. The centred picture, 74
 * high in 140, runs from 33 to 107 and so overlaps both.
 */
const pack = (
  <Row name="pack" is="BeastSoulCopyGiftItem" on="row" height={172} padding={[10, 14, 12, 20]}>
    <Column grow gap={6}>
      <Row gap={10}>
        <Label name="labelName" look="strong" size={25} />
        <Label name="comNun" look="small" grow />
      </Row>
      <Rewards name="aList" width={322} step={5} centre={false} />
    </Column>
    <Layer width={160} height={140}>
      <Row name="costBox" gap={4} justify="centre" height={38} pin={{ left: 0, right: 0, top: 6 }}>
        <Image name="imgCost" size={34} />
        <Label name="labCost" look="small" />
      </Row>
      <Button name="selBtn" size="row" pin={{ top: 46 }} />
      <Image name="icon_received6" image="common1_zh#icon_received3" width={110} height={74} pin={{ centreY: 0 }} />
    </Layer>
    <Image name="imgTag" width={64} height={34} pin={{ right: 10, top: 4 }} hidden />
  </Row>
)

const gifts = prefab('gui/souls/BeastSoulCopyGiftWin', () => (
  <Window title="act.guildgift">
    <List name="listView" cell={pack} height={740} />
  </Window>
))

/**
 * The gift row is left out because it reaches the output through `gifts`.
 */
export default [page, won, sweep, awards, gifts]
