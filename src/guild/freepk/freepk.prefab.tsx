/*
 * Lays out three views of the free fights: the main page, the window that presents a found rival,
 * and the camp with its three opponents. Larger or repeated pieces are built first as constants or
 * small functions and then placed in the prefabs, which leave as one list. Nothing here reacts to
 * taps or fills in values; that is left to the classes of the windows, which know the nodes by
 * their names. Renaming a node therefore needs the same change in the code that uses it.
 */
import { prefab } from '../../engine/jsx/prefab'
import { ServersBubble } from '../../pvp/blocks'
import { RankBox } from '../../ranks/blocks'
import {
  Button,
  Column,
  Entrance,
  FILLED,
  Holder,
  Icon,
  Image,
  ImageButton,
  Knob,
  Label,
  Layer,
  Page,
  Progress,
  Row,
  Stage,
  TimeLeft,
  Toggle,
  Window,
} from '../../ui/blocks'
import { FlagIcon } from '../blocks'

// ---------------------------------------------------------------- the main page

const ranking = (
  <Layer name="rankNode" width={330} height={360} pin={{ left: 0, top: 70 }}>
    <RankBox width={330} />
  </Layer>
)

/**
 * The lower middle of the main page: the big button, the count of matches and the price. matchBtn
 * and noSprite have the same size and centre, so that one can take the place of the other.
 * noSprite, notjoin and costBox start hidden and stay so until code shows them. The negative
 * insets let labMatch stick out by 40 on both sides of the button: 200 + 80 = 280, still within
 * the 300 of the layer around it.
 */
const match = (
  <Column width={440} gap={8} align="centre" pin={{ centreX: 0, bottom: 30 }}>
    <Layer width={300} height={210}>
      <Holder name="btEff" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      <ImageButton name="matchBtn" image="guildfreepk#match" size={200} pin={{ centreX: 0, centreY: 0 }}>
        <Label
          name="labMatch"
          text="melee.match"
          look="banner"
          size={36}
          align="centre"
          pin={{ left: -40, right: -40, bottom: -6 }}
        />
      </ImageButton>
      <Image name="noSprite" image="guildfreepk#closed" size={200} pin={{ centreX: 0, centreY: 0 }} hidden />
    </Layer>
    <Label name="notjoin" text="melee.notIn" look="light" align="centre" hidden />
    <Row gap={12} justify="centre" height={46}>
      <Row name="img_shuliang" on="pill" height={46} gap={6} padding={[0, 18, 0, 10]}>
        <Icon icon="arena" size={34} />
        <Label name="countLabel" look="light" align="centre" width={130} />
      </Row>
      <Row name="costBox" on="pill" height={46} gap={6} padding={[0, 18, 0, 10]} hidden>
        <Image name="costIcon" size={36} />
        <Label name="costLabel" look="light" width={90} align="centre" />
      </Row>
    </Row>
    <Label name="addCountLabel" look="lightSmall" align="centre" />
  </Column>
)

/**
 * Several pinned pieces depend on each other's measures. btnSHRank starts at 4 and is 56 high, so
 * it ends at 60, just above the leaderboard that starts at 70. The stage keeps 330 free below it
 * for the match column, which starts at 30 and reaches 302 with its button, its row of pills and
 * two gaps, before any label is counted.
 */
const main = prefab('gui/guildfreepk/GuildFreePkMain', () => (
  <Page place="camp" title="guild.freePk" bare>
    <Row gap={10} padding={[12, 16, 0, 16]}>
      <TimeLeft name="labTime" width={480} />
      <Layer name="labArea" on="pill" grow height={46} with={{ XButton: {} }}>
        <Label text="melee.area" look="light" size={23} align="centre" pin={{ left: 8, right: 8, centreY: 2 }} />
      </Layer>
      <Knob name="tipBtn" sign="help" size={60} />
    </Row>
    <Layer grow>
      <Stage size={420} height={420} rays pin={{ centreX: 0, bottom: 330 }}>
        <Holder name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 96 }} />
      </Stage>
      {ranking}
      <Row
        name="btnSHRank"
        on="pill"
        height={56}
        gap={6}
        padding={[0, 18, 0, 12]}
        width={150}
        pin={{ left: 12, top: 4 }}
        with={{ XButton: {} }}
      >
        <Label text="melee.ranks" look="light" align="centre" grow />
        <Image name="shNode" image="skin#arrowNext" width={34} height={24} />
      </Row>
      <Column gap={10} pin={{ right: 12, top: 4 }}>
        <Entrance name="reportBtn" icon="scroll" text="melee.records" size={84} />
        <Entrance name="achieveBtn" icon="quest" text="melee.quests" size={84} />
        <Entrance name="giftBtn" icon="gift" text="act.guildgift" size={84} />
        <Entrance name="stopBtn" icon="shop" text="melee.shop" size={84} />
        <Entrance name="awardBtn" icon="chestGold" text="melee.awards" size={84} />
      </Column>
      {match}
      <ServersBubble pin={{ right: 80, top: 4 }} />
    </Layer>
  </Page>
))

// ---------------------------------------------------------------- a rival is found

const search = prefab('gui/guildfreepk/GuildFreePkSearchWin', () => (
  <Column width={700} gap={10} align="centre">
    <Label text="melee.searching" look="banner" size={54} align="centre" />
    <Column on="glass" width={640} gap={6} align="centre" padding={[20, 20, 22, 20]}>
      <Layer width={470} height={230} with={{ Mask: {} }}>
        <Layer name="flagIcon" width={200} height={200} pin={{ centreX: 0, centreY: 0 }}>
          <FlagIcon name="flag" size={200} pin={FILLED} />
        </Layer>
      </Layer>
      <Row gap={10} height={40} justify="centre">
        <Label name="labServer2" look="light" />
        <Label name="labName2" look="golden" size={30} />
      </Row>
    </Column>
    <Layer width={200} height={120}>
      <Label sign="VS" look="banner" align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
      <Holder name="effNode" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
    <Stage size={320} height={330}>
      <Holder name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 72 }} />
    </Stage>
    <Row on="glass" gap={10} height={56} justify="centre" width={640}>
      <Label name="labServer1" look="light" />
      <Label name="labName1" look="golden" size={28} />
    </Row>
  </Column>
))

// ---------------------------------------------------------------- the camp

/** places of the three opponents: the one worth most points in front, then left and right */
const PLACES = [
  [0, 28],
  [-197, -118],
  [197, -118],
] as const
/**
 * Added to the vertical place of all three opponents, so they move together: 28 becomes 112 and
 * -118 becomes -34. The front card, 300 high, then reaches from -38 to 262, and conBox cuts off
 * what lies beyond 280. A value above 102 would push that card over the edge.
 */
const RAISED = 84

/**
 * Builds one opponent's card; the index gives the names rival0 to rival2, in the order of PLACES.
 * At 196 wide and 197 apart, the cards stand side by side without overlapping. The figure starts
 * at 150, about the middle of its platform, which covers 118 to 184. Its holder measures just 2 by
 * 2, so bodyNode, a layer with a button, provides an area to tap over the figure. The card is
 * hidden until there is an opponent to show.
 */
const rival = ([x, y]: (typeof PLACES)[number], at: number) => (
  <Layer
    name={`rival${at}`}
    is="GuildFreePkEmyIItem"
    width={196}
    height={300}
    pin={{ centreX: x, centreY: y + RAISED }}
    hidden
  >
    <Image image="skin#stage" width={160} height={66} pin={{ bottom: 118 }} />
    <Holder name="NodeEff" width={2} height={2} pin={{ centreX: 0, bottom: 150 }} />
    <Holder name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 150 }} />
    <Layer name="bodyNode" width={150} height={140} pin={{ centreX: 0, bottom: 150 }} with={{ BaseButton: {} }} />
    <Column on="glass" gap={-4} padding={[4, 6, 8, 6]} pin={{ left: 0, right: 0, bottom: 50 }}>
      <Label name="emyName" look="light" size={23} align="centre" />
      <Row gap={4} justify="centre" height={28}>
        <Icon icon="power" size={26} />
        <Label name="emypow" look="lightSmall" size={20} />
      </Row>
      <Label name="delJf" look="lightSmall" size={20} tone="golden" align="centre" />
    </Column>
    <Button name="pkBtn" size="small" text="melee.fight" means="danger" width={130} pin={{ centreX: 0, bottom: -8 }} />
  </Layer>
)

/**
 * One bar with its caption, used for HP and for vigor so that both line up: the caption has a
 * fixed width and the bar takes the rest. The first two arguments become node names, so two gauges
 * in the same window need different ones.
 */
const gauge = (bar: string, value: string, text: 'melee.hp' | 'melee.vigor', colour: 'green' | 'blue') => (
  <Row gap={8} height={34}>
    <Label text={text} look="small" width={48} />
    <Progress name={bar} value={value} colour={colour} height={26} grow />
  </Row>
)

/**
 * From top to bottom: the rival guild, the field with the opponents, the player's own team, and
 * the buttons. The picture of the field is far larger than conBox, 1680 against 560 in height, and
 * the mask cuts off the rest. Moved by 160 from the centre, it still covers at least 680 on either
 * side, where 280 are needed. PLACES.map hands rival the place and its index, which is why that
 * function takes exactly these two arguments.
 */
const camp = prefab('gui/guildfreepk/GuildFreePkSelectWin', () => (
  <Window title="melee.camp" width={700} gap={12}>
    <Row name="guideMes" on="panel" height={112} gap={16} padding={[8, 20, 10, 16]} with={{ XButton: {} }}>
      <FlagIcon size={92} />
      <Column grow gap={0}>
        <Row gap={6} height={42}>
          <Label name="gName" look="heading" grow />
        </Row>
        <Label name="sName" look="small" />
      </Column>
      <Column width={130} gap={0}>
        <Label name="gNum" look="heading" tone="power" align="centre" />
        <Label text="melee.left" look="small" align="centre" />
      </Column>
    </Row>
    <Layer name="conBox" height={560} with={{ Mask: {} }}>
      <Image image="picture@land/camp" width={720} height={1680} pin={{ centreX: 0, centreY: 160 }} />
      {PLACES.map(rival)}
      <Stage size={190} height={200} pin={{ centreX: 0, bottom: 2 }}>
        <Holder name="ownImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 44 }} />
      </Stage>
      <Label name="addJf" look="lightSmall" tone="lightGood" pin={{ left: 12, top: 8 }} width={260} />
    </Layer>
    <Row on="panelLight" gap={14} padding={[10, 16, 12, 16]}>
      <Column grow gap={4}>
        <Row gap={8} height={36}>
          <Label name="myName" look="strong" grow />
          <Icon icon="power" size={30} />
          <Label name="powNum" look="strong" tone="power" size={24} align="right" width={110} />
        </Row>
        {gauge('img_jdt2', 'sm', 'melee.hp', 'green')}
        {gauge('img_jdt11', 'jl', 'melee.vigor', 'blue')}
        <Label name="jlTips" look="small" size={20} />
      </Column>
      <Column width={190} gap={4}>
        <Label name="jfenLabl" look="small" align="centre" lines={2} />
        <Row name="lianSucBox" gap={4} height={38} justify="centre" hidden>
          <Label text="melee.row" look="small" />
          <Label name="sucNum" look="heading" tone="bad" />
        </Row>
        <Button name="tipsBtn" size="small" text="melee.attributes" means="neutral" />
      </Column>
    </Row>
    <Row gap={18} justify="centre">
      <Toggle name="tgAuto" text="melee.skip" />
      <Button name="bzBtn" text="melee.lineUp" means="neutral" width={180} />
      <Button name="yjianBtn" text="melee.oneKey" means="forward" width={200} />
    </Row>
  </Window>
))

/**
 * A prefab added above must be listed here as well, or importers of this module won't receive it.
 */
export default [main, search, camp]
