/*
 * Lays out the windows of a guild melee as JSX trees, from buying boosts through the fights to
 * quests and awards. Each tree is wrapped by prefab under a path in gui/guildfreepk; rows that
 * repeat are built as constants or by a function and handed to a list as its cell. Texts are given
 * as keys, and labels with a name but no text wait for code to fill them. Renaming a node
 * therefore needs the same change wherever it is looked up by name.
 */
import { BelowTerrace, Terrace, Versus } from '../../battle_view/result/result.prefab'
import { PackRow } from '../../commerce/blocks'
import { prefab } from '../../engine/jsx/prefab'
import { Success } from '../../partners/growth/blocks'
import { BandRow } from '../../pvp/arena/blocks'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  FILLED,
  Head,
  Holder,
  Image,
  ImageButton,
  Item,
  Label,
  Layer,
  List,
  Progress,
  Rays,
  Rewards,
  Row,
  Stage,
  Tabs,
  Window,
} from '../../ui/blocks'
import { BlankHint } from '../../ui/blocks/frames'
import { FlagIcon, ListOrMark, TabPair } from '../blocks'

// ---------------------------------------------------------------- before the fights

const tier = (
  <Row name="tier" is="GuildFreePkBuyItem" on="row" height={132} gap={14} padding={[6, 16, 10, 18]}>
    <Image name="imgTier" size={96} />
    <Column grow gap={4}>
      <Label name="itemName" look="heading" />
      <Label name="itemDec" look="strong" tone="good" size={24} />
    </Column>
    <Column width={150} gap={2} align="centre">
      <Row name="costBox" gap={4} height={36}>
        <Image name="costIcon" size={34} />
        <Label name="costNum" look="small" tone="ink" />
      </Row>
      <Button name="buyBtn" size="row" text="common.free" means="agree" />
    </Column>
  </Row>
)

/**
 * Three rows of 132 with two gaps of 10 take 416 of the list's 436, so a fourth has to be scrolled
 * to. Weigh a change of the row's height against this number.
 */
const boost = prefab('gui/guildfreepk/GuildFreePkBuyWin', () => (
  <Window title="melee.boost" gap={12}>
    <List name="conBox" cell={tier} gap={10} height={436} />
    <Label text="melee.boostHint" look="small" align="centre" lines={2} />
  </Window>
))

/**
 * Offsets of -2 let the ring stand out on all four sides, so it measures 100 by 100 around a tab
 * of 96. With tabList's gap of 8, the rings of two neighbours would still be 4 apart.
 */
const memberTab = (
  <Layer name="member" is="GuildFreePkAttrTab" width={96} height={96}>
    <ChosenRing name="imgSel" pin={{ left: -2, right: -2, top: -2, bottom: -2 }} />
    <Item step={5} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
)
/** only basic attributes have a label for their increase */
const attribute = (isBasic: boolean) => (
  <Row name="attribute" is="GuildFreePkAttrItem" height={40} gap={6} padding={[0, 8, 0, 8]}>
    <Label name="lbName" look="small" grow />
    <Label name="lbVal" look="small" tone="ink" align="right" width={110} />
    {isBasic && <Label name="lbMore" look="small" tone="good" align="right" width={64} />}
  </Row>
)

/**
 * The first list calls attribute with true, the second with false, so lbMore exists in the cells
 * of listAttr1 alone; code that fills contentAttr must not count on it. At 40 a line, listAttr1
 * has room for three lines as long as the gaps between them stay within the remaining 20.
 */
const attributes = prefab('gui/guildfreepk/GuildFreePkAttrWin', () => (
  <Window title="melee.team" width={680} gap={12}>
    <Label name="htxt" look="small" tone="bad" align="centre" lines={2} />
    <List name="tabList" horizontal centre cell={memberTab} gap={8} height={112} />
    <Column on="panelLight" gap={4}>
      <Label text="melee.basic" look="strong" align="centre" />
      <List name="listAttr1" cell={attribute(true)} columns={2} gap={[16, 2]} height={140} />
    </Column>
    <Column on="panelLight" gap={4}>
      <Label text="melee.special" look="strong" align="centre" />
      <List name="contentAttr" cell={attribute(false)} columns={2} gap={[16, 2]} height={360} />
    </Column>
  </Window>
))

/**
 * The label txt has no key of its own, so the question has to be set by the code that opens the
 * window. It is laid out for nine lines.
 */
const alert = prefab('gui/guildfreepk/GuildFreePkAlertWin', () => (
  <Window title="melee.oneKeyTitle">
    <Label name="txt" lines={9} />
    <Buttons>
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="melee.start" means="forward" />
    </Buttons>
  </Window>
))

/**
 * BlockInput on the root keeps touches from what lies below, and SpriteSplash, which fills the
 * same area, carries a BaseButton so that a tap anywhere can be handled.
 */
const running = prefab('gui/guildfreepk/GuildFreePkIngWin', () => (
  <Layer width={720} height={1680} with={{ BlockInput: {} }}>
    <Layer name="SpriteSplash" pin={FILLED} with={{ BaseButton: {} }} />
    <Row on="glass" width={440} height={130} justify="centre" pin={{ centreX: 0, centreY: 0 }}>
      <Image image="icon#arena" size={66} />
      <Label name="labelName" look="lightStrong" width={250} />
    </Row>
  </Layer>
))

// ---------------------------------------------------------------- after a fight

const side = (at: 0 | 1) => ({
  head: `${at === 0 ? 'L' : 'R'}iconHead`,
  name: `name${at}`,
  about: (
    <Progress name={`img_jdtdb${at}`} value={`jl${at}`} colour={at === 0 ? 'green' : 'red'} width={190} height={28} />
  ),
})

/**
 * Both outcomes share their node names, so the same code can fill either. side(0) gives LiconHead,
 * name0 and a green bar with the value jl0; side(1) gives RiconHead, name1 and a red bar with jl1.
 * The rays belong to a victory alone: 720 high from -460, they centre at -100, close to the middle
 * of anim, which spans -190 to 0.
 */
const result = (name: string, isWon: boolean) =>
  prefab(`gui/guildfreepk/${name}`, () => (
    <Layer width={700} height={600} with={{ BlockInput: {} }}>
      {isWon && <Rays size={720} pin={{ centreX: 0, top: -460 }} />}
      <Terrace isWon={isWon} />
      <Versus left={side(0)} right={side(1)} />
      <BelowTerrace>
        <Label name="scNum" look="golden" size={34} align="centre" />
      </BelowTerrace>
      <Holder name="anim" width={600} height={190} pin={{ centreX: 0, top: -190 }} />
      <BlankHint pin={{ bottom: -84 }} />
    </Layer>
  ))

const restored = prefab('gui/guildfreepk/GuildFreePkLianSunWin', () => (
  <Success effect="anim">
    <Row justify="centre" gap={14}>
      <Image image="icon#health" size={80} />
      <Label name="scNum" look="golden" size={34} />
    </Row>
  </Success>
))

/**
 * RoleImage is a holder of 2 by 2, so it serves as a point for the figure, 52 above the foot of
 * the stage, and not as a frame around it. The parts of the prize line sit in itemNode, so they
 * can be shown or hidden together.
 */
const ended = prefab('gui/guildfreepk/GuildFreePkEndWin', () => (
  <Success effect="anim">
    <Label name="titLabel" look="lightStrong" align="centre" lines={2} />
    <Row gap={10}>
      <Stage size={230} height={290}>
        <Holder name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 52 }} />
      </Stage>
      <Column grow gap={10}>
        <Row gap={8} height={56}>
          <Label text="melee.beaten" look="light" grow />
          <Label name="sucNum" look="golden" size={44} align="right" width={90} />
        </Row>
        <Label name="myInfo" look="light" tone="lightGood" />
        <Label name="emyInfo" look="light" tone="lightBad" />
        <Row name="itemNode" gap={8} height={48}>
          <Label name="itemName" look="light" grow />
          <Image name="costIcon" size={44} />
          <Label name="itemCount" look="golden" width={60} />
        </Row>
      </Column>
    </Row>
  </Success>
))

// ---------------------------------------------------------------- packs, quests, awards

const packs = prefab('gui/guildfreepk/GuildFreePkGiftWin', () => (
  <Window title="act.guildgift" width={680}>
    <ListOrMark name="aBox" cell={<PackRow name="pack" is="GuildFreePkGiftItem" />} text="melee.noPacks" height={780} />
  </Window>
))

/**
 * The button and the imgGet mark lie in the same box of 116 by 72, and the mark starts hidden, so
 * one can take the other's place without moving the row. ClaimButton refers to the mark by name:
 * the string in done and the image's name have to change together.
 */
const quest = (
  <Row name="quest" is="GuildFreePkTaskItem" on="row" height={124} gap={12} padding={[4, 14, 8, 18]}>
    <Column grow gap={8}>
      <Label name="labelDec" look="strong" size={24} />
      <Progress name="progress" value="labelPro" />
    </Column>
    <Rewards name="itemBox" width={130} step={6} />
    <Layer width={116} height={72}>
      <Button name="btnGet" size="small" pin={{ centreX: 0, centreY: 0 }} with={{ ClaimButton: { done: 'imgGet' } }} />
      <Image name="imgGet" image="common1_zh#img_yilingqu" width={104} height={70} hidden />
    </Layer>
  </Row>
)

const quests = prefab('gui/guildfreepk/GuildFreePkTaskAwardsWin', () => (
  <Window title="melee.quests" width={670} gap={14}>
    <TabPair />
    <ListOrMark name="aBox" cell={quest} text="melee.noQuests" height={700} />
  </Window>
))

/**
 * The BandRow marked own is a sibling of rankList and not one of its rows, so it stays in place
 * while the bands scroll.
 */
const awards = prefab('gui/guildfreepk/GuildFreePkAwardsWin', () => (
  <Window title="melee.awards" gap={14}>
    <Tabs name="tabBarCom" tabWidth={190} />
    <List name="rankList" cell={<BandRow name="band" />} height={560} />
    <BandRow name="ArenaAwardItem" own />
    <Label name="labEndTime" look="small" align="centre" />
  </Window>
))

// ---------------------------------------------------------------- players that can be challenged

const record = (
  <Row name="record" is="GuildFreePkClientItem" on="row" height={136} gap={12} padding={[4, 14, 8, 14]}>
    <ImageButton name="iconHead" image="common1#player1_kuang" size={90}>
      <Image name="imgHead" size={76} pin={{ centreX: 0, centreY: 0 }} />
    </ImageButton>
    <Column grow gap={0}>
      <Label name="labelName" look="strong" size={24} />
      <Label name="labelTag" look="small" />
      <Label name="labelCount" look="small" tone="power" />
      <Label name="labelDel" look="small" size={20} />
    </Column>
    <Button name="selBtn" size="small" text="melee.fight" means="danger" />
  </Row>
)

/**
 * labEndTime has both a name and a key: it shows melee.condition unless code sets something else,
 * unlike the label of that name in the awards window, which starts without text.
 */
const records = prefab('gui/guildfreepk/GuildFreePkClientSelectWin', () => (
  <Window title="melee.records" width={680} gap={12}>
    <TabPair />
    <ListOrMark name="consList" cell={record} text="melee.noNotices" height={670} />
    <Label name="labEndTime" text="melee.condition" look="small" align="centre" />
  </Window>
))

/**
 * Just the column with the name grows; post and power keep widths of 90 and 100, so they line up
 * from row to row whatever the length of the names.
 */
const member = (
  <Row name="member" is="GuildFreePkInfoItem" on="row" height={108} gap={10} padding={[2, 16, 6, 12]}>
    <Head name="iconHead" size={82} />
    <Column grow gap={0}>
      <Label name="labName" look="strong" />
      <Label name="labJinjie" look="small" />
    </Column>
    <Label name="labPost" look="strong" size={24} align="centre" width={90} />
    <Column width={100} gap={0}>
      <Label name="labPower" look="strong" tone="power" align="centre" />
      <Label name="labState" look="small" align="centre" />
    </Column>
  </Row>
)

/**
 * labAllPower grows and so pushes the count of people to the right edge of its row.
 */
const guild = prefab('gui/guildfreepk/GuildFreePkInfoWin', () => (
  <Window title="melee.guild" width={670} gap={12}>
    <Row on="panel" gap={16} padding={[10, 18, 12, 16]}>
      <FlagIcon size={116} />
      <Column grow gap={2}>
        <Row gap={8} height={42}>
          <Label name="labName" look="heading" grow />
          <Label name="labLevel" look="strong" tone="power" align="right" width={70} />
        </Row>
        <Row gap={4} height={30}>
          <Label name="labAllPower" look="small" grow />
          <Label text="guild.people" look="small" />
          <Label name="labManCount" look="small" tone="ink" />
        </Row>
        <Label name="labCommond" look="small" tone="ink" lines={2} />
      </Column>
    </Row>
    <List name="listView" cell={member} height={660} empty="common.empty" />
  </Window>
))

/**
 * The two fight results are built here under their own paths. A prefab declared above but not
 * entered in this array would not reach the importing module.
 */
export default [
  boost,
  attributes,
  alert,
  running,
  result('GuildFreePkSucWin', true),
  result('GuildFreePkLoseWin', false),
  restored,
  ended,
  packs,
  quests,
  awards,
  records,
  guild,
]
