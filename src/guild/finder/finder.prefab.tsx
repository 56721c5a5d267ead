/*
 * Declares the layouts of four views as trees, each tied to its path; behaviour lives in the view
 * classes. The link between the two is the node names, which the classes look up when they fill
 * labels, show or hide parts and attach clicks, so a renamed node must be renamed there as well.
 * Row templates are handed to the lists as cells, and their `is` gives the name under which the
 * row's class is registered.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  CostButton,
  FILLED,
  Head,
  Image,
  ImageButton,
  Input,
  Label,
  Layer,
  List,
  Page,
  Row,
  Window,
} from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'
import { Chooser, FlagIcon } from '../blocks'

// ---------------------------------------------------------------- guilds to join

const entry = (
  <Row name="guild" is="GuildEnterItem" on="row" height={142} gap={12} padding={[6, 18, 10, 14]}>
    <Layer name="btnIcon" width={100} height={110} with={{ BaseButton: {} }}>
      <FlagIcon size={100} pin={{ top: 0 }} />
    </Layer>
    <Column grow gap={2}>
      <Row gap={6} height={36}>
        <Label name="labName" look="strong" />
        <Label name="labCount" look="small" grow />
      </Row>
      <Row gap={12} height={30}>
        <Label name="labLevel" look="small" tone="power" width={56} />
        <Label name="labLeadName" look="small" grow />
      </Row>
      <Label name="labPower" look="small" />
    </Column>
    <ImageButton name="btnChat" image="icon#chat" size={56} />
    <Column width={170} height={112} gap={2} align="centre" justify="centre">
      <Button name="btnJoin" size="row" text="guild.jiaru" />
      <Image name="imgFull" image="guild_zh#full" width={110} height={56} hidden />
      <Label name="labLimit" look="small" tone="bad" size={20} align="centre" width={170} />
    </Column>
  </Row>
)

/**
 * Two kinds of node are called btnJoin: the one at the foot takes the first suitable guild, the
 * one in a row belongs to GuildEnterItem and concerns that guild alone. The search box allows 20
 * letters because it also takes ids, which are longer than the six letters of a name. labTime is
 * blank unless a cooldown is running.
 */
const finder = prefab('gui/guild/GuildEnterPage', () => (
  <Page place="palace">
    <Row gap={10}>
      <Input name="editSearch" text="guild.sousuo" length={20} grow />
      <Button name="btnSearch" size="small" text="guild.search" />
      <Button name="btnClear" size="small" text="guild.clear" means="neutral" />
    </Row>
    <List name="listView" cell={entry} empty="guild.none" grow />
    <Label name="labTime" look="small" tone="bad" align="centre" />
    <Buttons>
      <Button name="btnCreate" text="guild.chujian" means="agree" />
      <Button name="btnJoin" text="guild.yijian" means="forward" />
    </Buttons>
  </Page>
))

// ---------------------------------------------------------------- the shown guild

const member = (
  <Row name="member" is="GuildInfoItem" on="row" height={108} gap={12} padding={[4, 18, 8, 12]}>
    <Head name="iconHead" size={84} />
    <Column grow gap={0}>
      <Label name="labName" look="strong" />
      <Label name="labPower" look="small" />
    </Column>
    <Column width={104} gap={0}>
      <Label name="labPost" look="strong" size={24} align="right" />
      <Label name="labLine" look="small" align="right" />
    </Column>
    <Label name="labJinjie" look="small" width={138} align="right" />
  </Row>
)

/**
 * nodeJoin wraps both the power limit and the button, so hiding it removes the two together when
 * the player can't join at all. For a full guild only btnJoin is hidden, and the limit can still
 * be read. The caption 'guild.people' has no name because no code changes it; the numbers go into
 * labManCount beside it.
 */
const info = prefab('gui/guild/GuildInfoWin', () => (
  <Window title="guild.title" width={680} gap={12}>
    <Row on="panel" gap={16} padding={[14, 20, 16, 16]}>
      <FlagIcon size={120} />
      <Column grow gap={2}>
        <Row gap={10}>
          <Label name="labName" look="heading" grow />
          <Label name="labLevel" look="strong" tone="power" align="right" width={80} />
        </Row>
        <Row gap={10}>
          <Label name="labAllPower" look="small" grow />
          <Label text="guild.people" look="small" />
          <Label name="labManCount" look="small" tone="ink" />
        </Row>
        <Label name="labCommond" look="small" tone="ink" lines={2} />
      </Column>
    </Row>
    <List name="listView" cell={member} height={536} />
    <Column name="nodeJoin" gap={12}>
      <Label name="labLimitLevel" look="small" tone="bad" align="centre" />
      <Buttons height={76}>
        <Button name="btnJoin" text="guild.jiaru" means="forward" />
      </Buttons>
    </Column>
  </Window>
))

// ---------------------------------------------------------------- founding a guild

/** covers a box in which the player may not write */
const shut = (name: string) => <Layer name={name} pin={FILLED} with={{ BaseButton: {} }} hidden />

/**
 * `name` must be one that GuildCreateWin asks for as a GuildSettleComp: settleSign or settlePower.
 */
const rule = (text: Word, name: string) => (
  <Row gap={12} height={64}>
    <Label text={text} grow />
    <Chooser name={name} />
  </Row>
)

/**
 * Serves editing as well as founding. The texts written here are those for founding; initView sets
 * the title and the button's text anew for either mode, and hides btnRand and nodeSettle when
 * editing. Each cover comes after its input in the same layer and so lies above it, and its name
 * must be the input's name followed by 'Shut', because GuildCreateWin builds the names that way.
 */
const create = prefab('gui/guild/GuildCreateWin', () => (
  <Window title="guild.chujian" width={640} gap={14}>
    <Column on="panel" align="centre" gap={8} padding={[14, 16, 16, 16]}>
      <FlagIcon size={150} />
      <Button name="btnFlag" size="row" width={170} text="guild.qizhi" means="neutral" />
    </Column>
    <Label text="guild.mingcheng" look="small" />
    <Row gap={10}>
      <Layer grow height={60}>
        <Input name="editName" pin={FILLED} />
        {shut('editNameShut')}
      </Layer>
      <Button name="btnRand" size="small" text="guild.huan" means="neutral" />
    </Row>
    <Row>
      <Label text="guild.gonggao" look="small" grow />
      <Label name="labWordNum" look="small" align="right" width={100} />
    </Row>
    <Layer height={116}>
      <Input name="editBulletin" lines height={116} pin={FILLED} />
      {shut('editBulletinShut')}
    </Layer>
    <Column name="nodeSettle" on="panelLight" gap={4} padding={[8, 14, 10, 18]}>
      {rule('guild.fangshi', 'settleSign')}
      {rule('guild.yaoqiu', 'settlePower')}
    </Column>
    <Row justify="centre">
      <CostButton name="btnCreate" text="guild.chujian2" size="large" />
    </Row>
  </Window>
))

/**
 * One cell serves both lists, since flags and signs reach it as entries of the same shape. imgUse
 * starts hidden and is switched for each entry by GuildFlagItem.
 */
const choice = (
  <Layer name="choice" is="GuildFlagItem" on="panelLight" width={118} height={118} with={{ XButton: {} }}>
    <Image name="imgIcon" size={96} pin={{ centreX: 0, centreY: 0 }} />
    <ChosenRing />
    <Image name="imgUse" image="guild_zh#using" width={84} height={34} pin={{ left: -4, top: -4 }} hidden />
  </Layer>
)

/**
 * The list names must match those in LISTS of GuildFlagWin. A height of 264 fits exactly two rows
 * of cells: 8 + 118 + 12 + 118 + 8. Further rows have to be scrolled to, which is why the window
 * scrolls to the entry in use when it opens.
 */
const flags = prefab('gui/guild/GuildFlagWin', () => (
  <Window title="guild.flag" width={640} gap={10}>
    <Row justify="centre">
      <FlagIcon size={170} />
    </Row>
    <Label text="guild.flags" look="small" />
    <List name="listFlag" cell={choice} columns={4} gap={12} padding={[8, 8, 8, 8]} height={264} />
    <Label text="guild.signs" look="small" />
    <List name="listFlagSign" cell={choice} columns={4} gap={12} padding={[8, 8, 8, 8]} height={264} />
    <Buttons>
      <Button name="btnOk" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

/**
 * A prefab leaves this module only through this array, so a new one has to be added here.
 */
export default [finder, info, create, flags]
