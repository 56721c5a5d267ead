/*
 * Lays out the guild's office windows: managing members, answering applications, writing calls and
 * mails, and reading the log. Each prefab pairs a path with a function that returns its tree, and
 * the cells of the lists and the shared text box are defined once beside them. The names in the
 * trees are what the window code looks up, so renaming a node here means changing that code as
 * well.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  Head,
  Image,
  Input,
  Label,
  Layer,
  List,
  RichText,
  Row,
  Tabs,
  Toggle,
  Window,
} from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'
import { Chooser } from '../blocks'

// ---------------------------------------------------------------- posts

const box = (name: string, text: Word) => (
  <Layer name={name} width={66} height={76} with={{ BaseButton: {} }}>
    <Image image="skin#checkOff" size={44} pin={{ centreX: 0, top: 2 }} />
    <Image name="img" image="skin#checkOn" size={44} pin={{ centreX: 0, top: 2 }} hidden />
    <Label text={text} look="small" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 0 }} />
  </Layer>
)

/**
 * The three boxes run against the numbers of their texts: btnPost1 is labelled with guild.post3
 * and btnPost3 with guild.post1. Each box has its tick as a hidden image on top of the empty
 * square, so showing img is enough to mark a post. nodeOut has a fixed width of 92, which keeps
 * the row's columns in line whether btnOut is shown or not.
 */
const member = (
  <Row name="member" is="GuildManagerItem" on="row" height={112} gap={8} padding={[4, 12, 8, 12]}>
    <Head name="iconHead" size={84} />
    <Column grow gap={0}>
      <Label name="labName" look="strong" size={24} />
      <Label name="labPower" look="small" />
      <Label name="labLine" look="small" size={20} />
    </Column>
    <Row name="btnNode" gap={4}>
      {box('btnPost1', 'guild.post3')}
      {box('btnPost2', 'guild.post2')}
      {box('btnPost3', 'guild.post1')}
    </Row>
    <Layer name="nodeOut" width={92} height={56}>
      <Button name="btnOut" size="small" width={92} text="guild.qingchu" means="danger" />
    </Layer>
  </Row>
)

const manage = prefab('gui/guild/GuildManagerWin', () => (
  <Window title="guild.manage" width={690}>
    <List name="listView" cell={member} height={760} />
  </Window>
))

// ---------------------------------------------------------------- applications and recruiting

const applicant = (
  <Row name="applicant" is="GuildApplyItem" on="row" height={104} gap={12} padding={[4, 16, 8, 12]}>
    <Head name="iconHead" size={80} />
    <Label name="labName" look="strong" grow />
    <Button name="btnNo" size="small" width={104} text="guild.no" means="neutral" />
    <Button name="btnYes" size="small" width={104} text="guild.yes" means="forward" />
  </Row>
)

/**
 * The text box with its letter counter. prepareText and countLetters in recruitment find the two
 * nodes by the names edit and labWordNum, so a window should hold this block only once. Calls for
 * members pass no length, because prepareText sets the limit from the config; the mail window
 * passes 100.
 */
const writing = (text: Word, length?: number) => (
  <Column gap={6}>
    <Row>
      <Label text={text} look="small" grow />
      <Label name="labWordNum" look="small" align="right" width={100} />
    </Row>
    <Input name="edit" lines length={length} height={190} />
  </Column>
)

/**
 * Both tabs lie in the same layer of 720, so only one of node1 and node2 may be shown at a time;
 * node2 starts hidden. In node1 the list grows into the height that the settings above and the
 * buttons below leave free.
 */
const apply = prefab('gui/guild/GuildApplyWin', () => (
  <Window title="guild.shenqing" width={670} gap={12}>
    <Tabs name="tabList" tabWidth={190} />
    <Layer height={720}>
      <Column name="node1" gap={12} pin={{ left: 0, right: 0, top: 0, bottom: 0 }}>
        <Column on="panelLight" gap={4} padding={[8, 14, 10, 16]}>
          <Row height={56}>
            <Toggle name="toggleSign" text="guild.ziyou" />
          </Row>
          <Row height={64}>
            <Layer grow height={56}>
              <Toggle name="togglePower" text="guild.zuidi" pin={{ left: 0 }} />
            </Layer>
            <Chooser name="settlePower" />
          </Row>
        </Column>
        <List name="listView" cell={applicant} empty="guild.noApply" grow />
        <Buttons>
          <Button name="btnNoAll" text="guild.noAll" means="neutral" />
          <Button name="btnYesAll" text="guild.yesAll" means="forward" />
        </Buttons>
      </Column>
      <Column name="node2" gap={16} pin={{ left: 0, right: 0, top: 0 }} hidden>
        {writing('guild.zhaomuText')}
        <Label name="labTime" look="small" tone="good" align="centre" />
        <Buttons>
          <Button name="btnEnter" text="guild.fasong" means="forward" />
        </Buttons>
      </Column>
    </Layer>
  </Window>
))

/**
 * Uses the same names edit, labWordNum and btnEnter as node2 of the window above, so the helpers
 * in recruitment work for either.
 */
const call = prefab('gui/guild/GuildZhaomuWin', () => (
  <Window title="guild.zhaomu">
    {writing('guild.zhaomuText')}
    <Buttons>
      <Button name="btnEnter" text="guild.fasong" means="forward" />
    </Buttons>
  </Window>
))

// ---------------------------------------------------------------- mails and the log

const mail = prefab('gui/guild/GuildMailWin', () => (
  <Window title="guild.mail">
    {writing('guild.mailText', 100)}
    <Label name="labCount" look="small" align="centre" />
    <Buttons>
      <Button name="btnEnter" text="guild.fasong" means="forward" />
    </Buttons>
  </Window>
))

const day = (
  <Column name="day" is="GuildRecordItem" on="row" gap={6} padding={[12, 20, 18, 20]}>
    <Label name="labTime" look="strong" size={24} />
    <RichText name="labContent" look="small" />
  </Column>
)

/**
 * A day's cell has no height of its own, since its text can have any number of lines; uneven lets
 * the list take cells of different heights.
 */
const log = prefab('gui/guild/GuildRecordWin', () => (
  <Window title="guild.log" width={670}>
    <List name="listView" cell={day} uneven height={760} hug empty="guild.noLog" />
  </Window>
))

export default [manage, apply, call, mail, log]
