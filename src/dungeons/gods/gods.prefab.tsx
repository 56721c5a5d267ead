/*
 * Lays out the screens of the two ancient gods and exports them as one list of prefabs. The code
 * that drives the screens finds nodes by name: the season panel writes labFightCount, the result
 * windows write hpBar, labHp and labBoxCont, and tellGod writes labName, labTips and skillList. A
 * renamed node therefore has to be renamed in that code too. Pieces that recur, such as the skill
 * list, are built once and placed where needed, and screens that both gods have in the same form
 * come from one function that takes the prefab's name.
 */
import { Result } from '../../battle_view/result/result.prefab'
import { prefab } from '../../engine/jsx/prefab'
import { BossPlace } from '../../guild/boss/blocks'
import { RankLine } from '../../ranks/blocks'
import {
  Award,
  Button,
  Column,
  Entrance,
  FILLED,
  Image,
  ImageButton,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Panel,
  PictureTabs,
  Progress,
  Rewards,
  RichText,
  Row,
  SkillIcon,
  Stage,
  Window,
} from '../../ui/blocks'

/**
 * Tied to the height of tabList: 98 for a tab and a padding of 3 above and below make its 104, so
 * change them together.
 */
const TAB = { width: 232, height: 98 } as const

/**
 * Cell of tabList. The XButton sits on the whole layer, so a tap on the picture or on the time
 * picks the tab. The picture has no image in this layout.
 */
const tab = (
  <Layer name="tab" is="AncientGodTabItem" {...TAB} with={{ XButton: {} }}>
    <Image name="imgIcon" pin={FILLED} />
    <RichText name="richTime" look="light" size={20} align="centre" pin={{ loose: true }} />
  </Layer>
)

/**
 * Frame around the two gods: the tabs stand in the foot, and viewNode grows into the space that is
 * left. tabIdx in the view data picks the tab on opening, 1 being the god of the season. The
 * hidden tips_bb shares a layer with the tab list, so showing it does not move the tabs or the
 * entrance beside them.
 */
const page = prefab('gui/ancientgod/AncientGodPage', () => (
  <Page
    place="lava"
    grounded
    bare
    back="btnClose"
    foot={
      <Row gap={10}>
        <Layer grow height={104}>
          <List name="tabList" horizontal cell={tab} gap={8} height={104} padding={[3, 2, 3, 2]} pin={FILLED} />
          <Label name="tips_bb" text="copy.godTips" look="light" lines={2} pin={{ left: 8, right: 8 }} hidden />
        </Layer>
        <Entrance name="btnOrder" icon="ticket" text="copy.godOrder" size={70} />
      </Row>
    }
  >
    <Layer name="viewNode" grow />
  </Page>
))

// ---------------------------------------------------------------- a god

const target = (
  <Layer name="target" is="AncientGodAwardListItem" width={148} height={136}>
    <Progress name="pbLeft" value="" height={14} width={74} pin={{ left: 0, top: 92 }} />
    <Progress name="pbRight" value="" height={14} width={74} pin={{ left: 74, top: 92 }} />
    <Image name="imgFirst" image="ancientgod4#line_an1" size={22} pin={{ left: -6, top: 88 }} hidden />
    <Image name="imgPoint" image="ancientgod4#line_an2" size={30} pin={{ centreX: 0, top: 84 }} />
    <ImageButton name="btnChest" size={84} pin={{ centreX: 0, top: 0 }}>
      <Image name="imgIcon" image="ancientgod1#chest" size={80} />
    </ImageButton>
    <Label name="labHit" look="small" tone="power" align="centre" pin={{ left: 2, right: 2, bottom: 0 }} />
  </Layer>
)

/**
 * The size is that of one icon, and the list is 12 higher: 62 gives 74 in the panels, 68 gives 80
 * in the previews. tellGod fills the list by its name.
 */
const skills = (size: number) => (
  <List name="skillList" horizontal cell={<SkillIcon name="skill" size={size} />} gap={10} height={size + 12} />
)

/** the contents of a tapped chest */
const chest = (
  <Layer name="awardNode" pin={FILLED} hidden>
    <Layer name="awardBg" pin={FILLED} with={{ XButton: {} }} />
    <Layer name="awardBox" on="bubble" width={280} height={130} pin={{ loose: true }}>
      <Rewards name="itemList1" step={5} pin={FILLED} />
    </Layer>
  </Layer>
)

/**
 * The name serves as the prefab's path and as the class that drives it, so both must stay equal.
 * Only the season panel gets labFightCount, because only there are tries limited. The list of
 * targets needs its gap of 0: each cell is 148 wide with two bars of 74, so the right bar of one
 * target runs on into the left bar of the next. Its height of 144 is a cell of 136 with 4 above
 * and below. The hidden chest contents come last and fill the panel.
 */
const panel = (name: 'AncientGodPanel' | 'AncientGodYJPanel') =>
  prefab(`gui/ancientgod/${name}`, () => (
    <Panel is={name} gap={8}>
      <Layer grow>
        <BossPlace name="modelNode" />
        <Row on="glass" gap={14} padding={[10, 16, 12, 18]} pin={{ left: 10, right: 10, top: 8 }}>
          <Column gap={4} grow align="start">
            <Label name="labName" look="golden" size={34} />
            <RichText name="labTips" look="light" size={21} width={330} />
          </Column>
          <Column width={290}>{skills(62)}</Column>
        </Row>
        <Column gap={8} pin={{ right: 14, bottom: 16 }}>
          <Knob name="btnHelp" sign="help" size={62} />
          <Entrance name="btnAdv" icon="scroll" text="copy.godNext" size={78} />
          <Entrance name="btnInfo" icon="chestGold" text="copy.godAwards" size={78} />
        </Column>
      </Layer>
      <Column gap={8} padding={[0, 10, 10, 10]}>
        <RankLine />
        <Column on="panel" gap={8} padding={[10, 16, 16, 16]}>
          <List name="listAward" horizontal cell={target} gap={0} height={144} padding={[4, 10, 4, 10]} />
          <Row gap={14} height={88}>
            <Button name="btnFormat" text="climb.lineUp" means="neutral" width={170} />
            <Button name="btnFight" text="copy.tz" means="danger" icon="arena" size="large" grow />
            {name === 'AncientGodYJPanel' && (
              <Layer on="pill" width={166} height={50}>
                <RichText name="labFightCount" look="light" size={21} align="centre" pin={{ left: 4, right: 4 }} />
              </Layer>
            )}
          </Row>
        </Column>
      </Column>
      {chest}
    </Panel>
  ))

// ---------------------------------------------------------------- after a fight

const record = prefab('gui/ancientgod/AncientGodNewWin', () => (
  <Layer pin={FILLED}>
    <Layer name="rootNode" pin={FILLED}>
      <Award title="copy.godRecord" pin={{ centreX: 0, centreY: 0 }}>
        <Stage name="modelNode" size={360} height={380} />
        <Label text="copy.godDamage" look="light" align="centre" />
        <Label name="labCombat" look="banner" size={56} align="centre" />
      </Award>
    </Layer>
  </Layer>
))

/**
 * Adds a row below the common result of a won fight. labHp lies on hpBar, as both are centred in
 * the same layer, and shows the damage against the next goal. labBoxCont, beside the chest, takes
 * the number of goals that this fight passed for the first time, which can be 0.
 */
const won = (name: string) =>
  prefab(`gui/ancientgod/${name}`, () => (
    <Result
      isWon
      below={
        <Row on="glass" height={72} gap={14} padding={[6, 20, 6, 20]} pin={{ left: 0, right: 0, bottom: -176 }}>
          <Layer grow height={34}>
            <Progress name="hpBar" value="" height={26} pin={{ left: 0, right: 0, centreY: 0 }} />
            <Label name="labHp" look="count" size={21} align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
          </Layer>
          <Image image="ancientgod1#chest" size={56} />
          <Label name="labBoxCont" look="golden" size={30} width={60} />
        </Row>
      }
    />
  ))

// ---------------------------------------------------------------- awards of a god

const next = (name: string) =>
  prefab(`gui/ancientgod/${name}`, () => (
    <Window title="copy.xiaquyugao">
      <Row on="panel" gap={16} align="start">
        <Image name="imgBoss" width={170} height={234} />
        <Column grow gap={8}>
          <Label name="labName" look="heading" />
          <RichText name="labTips" size={22} width={290} />
          {skills(68)}
        </Column>
      </Row>
      <Label text="copy.godAwards" look="small" align="centre" />
      <List name="awardsList" columns={5} gap={[10, 10]} cell={<Item name="thing" step={5} />} height={250} />
    </Window>
  ))

/**
 * One row of the ranking. imgRank and labRank share one spot, so a number written there lies on
 * the picture. The slots are named by their index, item0 to item2, and code that fills them has to
 * use the same names; a row has room for three awards.
 */
const place = (
  <Layer name="place" is="AncientGodRankItem" height={112}>
    <Image name="imgBg" image="rank1#img_liebiao_g9" sliced pin={FILLED} />
    <Row gap={12} padding={[8, 18, 10, 18]} pin={FILLED}>
      <Layer width={130} height={80}>
        <Image name="imgRank" size={70} pin={{ centreX: 0, centreY: 0 }} />
        <Label name="labRank" look="strong" align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
      </Layer>
      <Row grow gap={12}>
        {[0, 1, 2].map((slot) => (
          <Item name={`item${slot}`} step={6} />
        ))}
      </Row>
    </Row>
  </Layer>
)

/**
 * The list is as high as six rows of 112, which makes 672. labNone stands in the same layer as
 * awardList and starts hidden, so a player without awards can be told so without a change of the
 * layout.
 */
const ranks = prefab('gui/ancientgod/AncientGodRankWin', () => (
  <Window title="copy.godRanks" gap={14}>
    <List name="rankList" cell={place} height={672} />
    <Column on="panel" gap={6}>
      <RichText name="labMyRank" size={22} align="centre" width={480} />
      <Layer height={92}>
        <Rewards name="awardList" step={6} pin={FILLED} />
        <Label name="labNone" text="rank.noAwards" look="small" align="centre" pin={{ left: 0, right: 0 }} hidden />
      </Layer>
    </Column>
  </Window>
))

/**
 * One goal in the window of all awards. The tick is pinned, so it takes no room in the column, and
 * its offsets of -4 let it stick out over the upper right corner. It starts hidden, as a goal
 * begins without a claimed chest.
 */
const award = (
  <Column
    name="award"
    is="AncientGodAwardItem"
    on="panelLight"
    width={122}
    height={170}
    gap={4}
    align="centre"
    padding={[12, 4, 8, 4]}
  >
    <Item name="awardItem" step={4} />
    <Label name="labHit" look="small" tone="power" align="centre" width={110} />
    <Image name="imgGet" image="skin#checkOn" size={34} pin={{ right: -4, top: -4 }} hidden />
  </Column>
)

/**
 * The samples open this window with awards_list, the chain of goals that chainOf makes for a
 * certain damage. The cells thus belong to the same goals as the targets in the panel, here in
 * four columns and without the bars.
 */
const awards = prefab('gui/ancientgod/AncientGodAwardWin', () => (
  <Window title="copy.godAwards">
    <Label text="copy.godAwardTips" look="small" align="centre" lines={2} />
    <List name="awardList" columns={4} gap={[10, 12]} cell={award} height={728} hug />
  </Window>
))

/**
 * A frame like that of AncientGodPage, with viewNode for the content, but its tabs are a
 * PictureTabs driven by YunyingTab, and it has neither the order entrance nor the hidden tip.
 */
const events = prefab('gui/ancientgod/AncientGodChallengeWin', () => (
  <Page place="lava" bare back="btnClose" foot={<PictureTabs name="actTab" is="YunyingTab" />}>
    <Layer name="viewNode" grow />
  </Page>
))

/**
 * map also hands over an index and the array, which won and next ignore because they take one
 * parameter. The four names in these lists are those in the views of localGod and seasonGod, so a
 * new name has to be entered in both places.
 */
export default [
  page,
  panel('AncientGodPanel'),
  panel('AncientGodYJPanel'),
  record,
  ranks,
  awards,
  events,
  ...['AncientGodSucWin', 'AncientGodYJSucWin'].map(won),
  ...['AncientGodAdvWin', 'AncientGodYJAdvWin'].map(next),
]
