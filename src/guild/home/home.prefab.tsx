/*
 * Lays out the guild's main page and the window of its hall, including the row for a member and
 * the panel of actions. The window classes find nodes by the names given here, so renaming a node
 * also means changing the code that looks it up. Nodes marked as hidden start out invisible and
 * wait for code to show them. The entrances come from a table, and the locks and notes on them are
 * built once and reused.
 */
import type { IconName } from '../../../art/kit/icon-table'
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  Entrance,
  FILLED,
  Head,
  Image,
  ImageButton,
  Label,
  Layer,
  List,
  Page,
  Progress,
  Row,
  Stage,
  Window,
} from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'
import { FlagIcon } from '../blocks'
import { BloodBar } from '../boss/blocks'

/**
 * The order here is the order on the page: the first five entries fill the upper row and the
 * others the lower one. The button names have to equal those in ACTIVITIES, which binds the taps
 * and locks. The boss is missing here because btnBoss has a layer of its own on the page.
 */
const ENTRANCES: readonly (readonly [button: string, icon: IconName, text: Word])[] = [
  ['btnXiansu', 'skillBook', 'guild.skills'],
  ['btnQuestion', 'quest', 'guild.tasks'],
  ['btnWuzi', 'arena', 'guild.freePk'],
  ['btnTdao', 'map', 'guild.tdao'],
  ['btnTrans', 'chestGold', 'guild.escort'],
  ['btnQuiz', 'chat', 'question.title'],
  ['btnWar', 'castle', 'war.title'],
  ['btnZuwei', 'defence', 'guild.zuwei'],
  ['btnZhenba', 'crown', 'guild.zhenba'],
  ['btnPaiwei', 'starMedal', 'guild.paiwei'],
]

/** a text above an entrance */
const note = (name: string, label: string) => (
  <Layer name={name} on="glass" height={64} pin={{ left: 4, right: 4, top: 24 }} hidden>
    <Label name={label} look="lightSmall" size={20} lines={2} align="centre" pin={{ left: 9, right: 9, centreY: 0 }} />
  </Layer>
)
/** the condition for opening */
const lock = note('condNode', 'labCond')
/** a mark for things to do, and the time at which they begin */
const news = [
  <Layer name="effNode" height={38} pin={{ left: 10, right: 10, top: -6 }} hidden>
    <Image image="skin#flag" sliced pin={FILLED} />
    <Label name="labTag" look="lightSmall" size={20} align="centre" pin={{ left: 6, right: 6, centreY: 1 }} />
  </Layer>,
  note('timeNode', 'labStart'),
]
const entrance = ([button, icon, text]: (typeof ENTRANCES)[number]) => {
  // Yields a plain description of a node, which is why the next line can copy it and extend its
  // children.
  const node = <Entrance name={button} icon={icon} text={text} size={96} width={136} />
  // Adds the lock after the entrance's own children, and for btnWuzi also effNode and timeNode,
  // because drawFights looks for those two only there. The same lock object goes into each
  // entrance, so it must not be altered for a single one.
  return { ...node, children: [...(node.children ?? []), lock, ...(button === 'btnWuzi' ? news : [])] }
}

/**
 * The whole card is the button btnHall; the words for entering the hall are just a label on it. In
 * btnBoss the stage is 330 high and stands 74 above the bottom, which adds up to the layer's 404,
 * so these three numbers have to change together. The boss's red mark sits on nodeBoss, as its
 * activity asks. Five entrances of 136 with four gaps of 2 make a row 688 wide; any entry after
 * the tenth would widen the lower row.
 */
const main = prefab('gui/guild/GuildMainPage', () => (
  <Page place="palace" bare>
    <Column padding={[10, 10, 0, 10]}>
      <Row name="btnHall" on="panel" height={176} gap={18} padding={[12, 24, 14, 18]} with={{ BaseButton: {} }}>
        <FlagIcon size={140} />
        <Column grow gap={2}>
          <Row gap={10}>
            <Label name="labGuildName" look="heading" grow />
            <Label name="labLevel" look="strong" tone="power" align="right" width={80} />
          </Row>
          <Row gap={4}>
            <Label text="guild.people" look="small" />
            <Label name="labManCount" look="small" tone="ink" grow />
            <Label text="guild.enterHall" look="link" align="right" />
          </Row>
          <Label name="labNotice" look="small" lines={2} />
        </Column>
      </Row>
    </Column>
    <Layer grow>
      <Layer name="btnBoss" width={420} height={404} pin={{ centreX: 0, bottom: 0 }} with={{ BaseButton: {} }}>
        <Stage name="bossSkeNode" size={420} height={330} rays pin={{ centreX: 0, bottom: 74 }} />
        {lock}
        <Column name="nodeBoss" on="glass" gap={2} padding={[4, 20, 10, 20]} pin={{ left: 0, right: 0, bottom: 0 }}>
          <Label name="labBossName" text="guild.boss" look="golden" align="centre" />
          <BloodBar height={30} />
        </Column>
      </Layer>
      <Column gap={14} pin={{ right: 14, top: 20 }}>
        <Entrance name="btnRank" icon="ranking" text="guild.rank" size={84} />
        <Entrance name="btnApply" icon="friends" text="guild.shenqing" size={84} />
      </Column>
    </Layer>
    <Column name="nodeBtns" gap={8} padding={[0, 10, 44, 10]}>
      {[ENTRANCES.slice(0, 5), ENTRANCES.slice(5)].map((some) => (
        <Row gap={2} justify="centre">
          {some.map(entrance)}
        </Row>
      ))}
    </Column>
  </Page>
))

/**
 * The names iconHead, labName, labPower, labLine and labPost are the ones that drawMember and
 * drawPost fill. The two right columns have fixed widths and only the name's column grows, so
 * posts and points stand below each other in all rows. The caption above the list relies on this:
 * its right padding of 140 is the row's padding of 14, the last column's 116 and the gap of 10.
 * Change these widths and that padding together.
 */
const member = (
  <Row name="member" is="GuildHallItem" on="row" height={112} gap={10} padding={[4, 14, 8, 12]}>
    <Head name="iconHead" size={86} />
    <Column grow gap={0}>
      <Row gap={6} height={36}>
        <Label name="labName" look="strong" grow />
        <Image name="imgVip" width={76} height={31} hidden />
      </Row>
      <Label name="labPower" look="small" />
    </Column>
    <Column width={130} gap={0}>
      <Label name="labPost" look="strong" size={24} align="centre" />
      <Label name="labPoint" look="small" align="centre" />
    </Column>
    <Column width={116} gap={4}>
      <Label name="labLine" look="small" align="centre" />
      <Button name="btnPost" size="small" text="guild.zhiwei" means="neutral" />
    </Column>
  </Row>
)

/**
 * Only the removal gets the warning look. The width of 190 and a padding of 16 on both sides make
 * up the 222 of the panel around the buttons.
 */
const choice = (name: string, text: Word) => (
  <Button name={name} size="small" width={190} text={text} means={name === 'btnTick' ? 'danger' : 'agree'} />
)

/**
 * ScrollBtns comes last among the window's children and is pinned by itself, outside the flow of
 * the column. Its pin here is just a starting place, because PostPanel replaces it whenever the
 * panel opens. PostPanel also counts on a height of 290, so another choice, gap or padding in the
 * panel calls for a look at ROOM there.
 */
const hall = prefab('gui/guild/GuildHallWin', () => (
  <Window title="guild.hall" width={690} gap={10}>
    <Column on="panel" gap={8} padding={[12, 18, 14, 16]}>
      <Row gap={14}>
        <Layer name="btnFlag" width={116} height={116} with={{ BaseButton: {} }}>
          <FlagIcon size={116} pin={FILLED} />
        </Layer>
        <Column grow gap={2}>
          <Row gap={8} height={44}>
            <Label name="labGuild" look="heading" grow />
            <ImageButton name="btnSet" image="icon#brush" size={44} />
            <Label name="labLevel" look="strong" tone="power" align="right" width={70} />
          </Row>
          <Row gap={4}>
            <Label name="labAllPower" look="small" grow />
            <Label text="guild.people" look="small" />
            <Label name="labManCount" look="small" tone="ink" />
          </Row>
          <Progress name="nodePro" value="labPro" />
        </Column>
      </Row>
      <Label name="labCommond" look="small" tone="ink" lines={2} />
    </Column>
    <Row height={28} padding={[0, 140, 0, 0]}>
      <Label text="guild.gongxian" look="small" size={20} align="right" grow />
    </Row>
    <List name="listView" cell={member} height={560} />
    <Row name="nodeBtns2" gap={6} justify="centre">
      <Button name="btnOut" size="small" width={112} text="guild.tuichu" means="danger" />
      <Button name="btnGG" size="small" width={112} text="guild.rizhi" means="neutral" />
      <Button name="btnMail" size="small" width={112} text="guild.youjian" means="neutral" hidden />
      <Button name="btnManage" size="small" width={112} text="guild.guanli" means="neutral" />
      <Button name="btnSign" size="small" width={124} text="guild.qiandao" means="forward" />
    </Row>
    <Column
      name="ScrollBtns"
      on="bubble"
      width={222}
      gap={6}
      padding={[14, 16, 16, 16]}
      pin={{ left: 240, top: 300 }}
      hidden
    >
      <Column name="nodeBtns" gap={6}>
        {choice('btnLeader', 'guild.zongzhu2')}
        {choice('btnSurLeader', 'guild.zhiwei')}
        {choice('btnMember', 'guild.chengyuan')}
        {choice('btnTick', 'guild.tichu2')}
      </Column>
    </Column>
  </Window>
))

export default [main, hall]
