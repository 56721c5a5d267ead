/*
 * Lays out the hatchery's windows, list cells and small overlays as JSX trees, each prefab under
 * its own gui/hatch path. The trees hold no behaviour: the is attribute names the class that
 * drives a node, and such classes find their nodes by name, so a rename here needs the same rename
 * there. List cells and repeated pieces are built by helpers and placed into the prefabs below
 * them. Nodes marked hidden stay out of sight until code shows them, and labels without a text
 * wait for code to fill them.
 */
import { prefab } from '../../engine/jsx/prefab'
import { TipBlock } from '../../equipment/tips/blocks'
import { RaceSelector } from '../../items/widgets/RaceSelector'
import { UnitCard } from '../../partners/cells/UnitCard'
import { Success } from '../../partners/growth/blocks'
import {
  BlankHint,
  Button,
  Buttons,
  ChosenRing,
  Column,
  FILLED,
  Grid,
  Holder,
  Image,
  ImageButton,
  Item,
  Label,
  Layer,
  Link,
  List,
  Progress,
  Rays,
  RichText,
  Row,
  SkillIcon,
  Stars,
  Tip,
  Toggle,
  Window,
} from '../../ui/blocks'

/**
 * Settings for an item that is only looked at: it keeps its normal scale and ignores clicks. The
 * item in HatchPopWin uses them.
 */
const STILL = { BaseItem: { itemScale: 1, canClick: false } }
/**
 * Each id becomes part of three node names in a card, for example labAttrName1001, labAttr1001 and
 * imgArr1001. With two columns the four ids fill two rows. Code that fills a card must build the
 * names from the same ids.
 */
const ATTRIBUTES = [1001, 1002, 1003, 1004] as const

/**
 * The count may be wider than the picture: pins of -60 on both sides stretch its label to 110 +
 * 120 = 230, and the bottom pin of -30 lets it hang below the layer. mNode is a tiny anchor, so
 * whatever is put there is placed by its centre line and not by a box.
 */
const drop = prefab('gui/hatch/HatchDrop', () => (
  <Layer name="HatchDrop" is="HatchDrop" width={110} height={110}>
    <Holder name="mNode" width={2} height={2} pin={{ centreX: 0, bottom: 12 }} />
    <Image name="img" size={96} />
    <Label name="labCount" look="lightSmall" align="centre" pin={{ left: -60, right: -60, bottom: -30 }} />
  </Layer>
))

/**
 * The XButton sits on a layer that fills the strip, so the whole strip takes the click and not
 * just the text. The text keeps 20 from either side.
 */
const trumpet = prefab('gui/hatch/HatchTrumpet', () => (
  <Layer name="HatchTrumpet" is="HatchTrumpet" width={460} height={76}>
    <Layer name="btnGoods" on="glass" pin={FILLED} padding={[10, 20, 10, 20]} with={{ XButton: {} }}>
      <RichText name="labInfo" look="light" size={22} pin={{ left: 20, right: 20, centreY: 0 }} />
    </Layer>
  </Layer>
))

/** Draws a new partner: beside the member he could replace, or alone and larger on a broken shell. */
const card = (name: string) => (
  <Column name={name} is="HatchCard" width={332} gap={8} with={{ BlockInput: {} }}>
    <Layer name="standNode" height={330}>
      <Image name="imgFrame" pin={FILLED} />
      <Image name="imgStage" image="skin#stage" width={210} height={84} pin={{ centreX: 0, bottom: 42 }} />
      <Image name="imgShell" image="hatch2#shell" width={460} height={170} pin={{ centreX: 0, bottom: 0 }} hidden />
      <Layer name="mcNode" width={2} height={2} pin={{ centreX: 0, bottom: 92 }} />
      <Image name="imgQualification" width={100} height={38} pin={{ left: 14, top: 14 }} />
      <Row gap={4} pin={{ right: 14, top: 14 }}>
        <Image name="imgRace" size={42} />
        <Image name="imgJob" size={42} />
      </Row>
    </Layer>
    <Label name="labName" look="banner" size={44} align="centre" />
    <Stars name="stars" size={28} self="centre" />
    <Grid name="attrNode" on="glass" columns={2} gap={4} padding={[10, 14, 12, 14]}>
      {ATTRIBUTES.map((id) => (
        <Column gap={0}>
          <Label name={`labAttrName${id}`} look="lightSmall" tone="lightQuiet" align="centre" />
          <Row gap={2} height={32} justify="centre">
            <Label name={`labAttr${id}`} look="light" align="centre" />
            <Image name={`imgArr${id}`} size={24} hidden />
          </Row>
        </Column>
      ))}
    </Grid>
    <Label name="labInfo3" look="lightSmall" size={20} align="centre" lines={2} />
    <List name="listSkill" horizontal centre gap={10} height={88} cell={<SkillIcon name="skill" size={76} />} />
  </Column>
)

/**
 * Holds the layouts for several kinds of find in one window. Two cards of 332 with a gap of 16
 * take 680 of the 720 available, so both fit side by side. thingNode, pgNode and labPower3 start
 * hidden, and within them figureNode and the row called double are hidden too, so showing the
 * outer node alone doesn't reveal them. pgMaskG and pgMask fill the same layer 26 high and
 * therefore cover the same stretch; the green bar comes first and the other is marked to lie
 * above.
 */
const pop = prefab('gui/hatch/HatchPopWin', () => (
  <Layer pin={FILLED}>
    <Column pin={{ centreX: 0, centreY: 0 }} width={720} gap={14} align="centre">
      <Rays name="imgRays" size={900} pin={{ centreX: 0, top: -190 }} />
      <Row gap={16} justify="centre" align="start">
        {card('viewNode')}
        {card('viewNode2')}
      </Row>
      <Column name="thingNode" on="glass" width={480} align="centre" gap={8} hidden>
        <Layer name="figureNode" width={260} height={230} hidden>
          <Image image="skin#stage" width={210} height={84} pin={{ centreX: 0, bottom: 0 }} />
          <Holder name="thingFigure" width={2} height={2} pin={{ centreX: 0, bottom: 50 }} />
        </Layer>
        <Layer name="iconNode" width={112} height={112}>
          <Item name="biDrop" with={STILL} pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
        <Label name="labThing" look="golden" size={30} align="centre" />
        <Label name="labInfo5" look="light" align="centre" lines={3} />
      </Column>
      <Column name="pgNode" on="glass" width={480} gap={6} padding={[10, 18, 14, 18]} hidden>
        <Row name="double" justify="centre" gap={12} hidden>
          <Label text="hatch.chognfuyishou" look="lightStrong" />
          <Item name="chips" step={4} />
        </Row>
        <Row gap={10} justify="centre">
          <Label name="labPgTitle" look="lightSmall" />
          <RichText name="labPg" look="lightSmall" size={22} width={150} />
        </Row>
        <Layer height={26}>
          <Progress name="pgMaskG" colour="green" value="" height={26} pin={FILLED} />
          <Progress name="pgMask" value="" isAbove height={26} pin={FILLED} />
        </Layer>
      </Column>
      <Label name="labPower3" look="lightStrong" size={30} align="centre" hidden />
      <Buttons>
        <Button name="btnTH" means="forward" />
        <Layer width={232} height={80}>
          <Button name="btnSure" means="agree" pin={FILLED} />
          <Holder name="skeNodeS" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
      </Buttons>
      <Button name="btnChange" text="hatch.byHand" means="neutral" size="small" />
      <BlankHint name="btnClose1" pin={undefined} />
    </Column>
  </Layer>
))

/**
 * Builds a cell for QuickReplaceItem, which switches imgFormat and imgSelected by these names. The
 * name is a parameter because the same cell serves as the new partner, the chosen member and the
 * list's members.
 */
const unit = (name: string) => (
  <UnitCard name={name} is="QuickReplaceItem">
    <Image
      name="imgFormat"
      image="common1_zh#img_shangzhen"
      width={62}
      height={28}
      pin={{ right: -2, top: 2 }}
      hidden
    />
    <ChosenRing name="imgSelected" />
  </UnitCard>
)

/**
 * The window of QuickRelpaceWin. The card back lies in the same layer as itemNext and comes before
 * it, so it marks the empty place while itemNext is hidden, which is how the window starts. The
 * two buttons have no text here because initView sets their labels. imgNothing is a label, shown
 * in the list's area when no member matches the race.
 */
const replace = prefab('gui/hatch/QuickRelpaceWin', () => (
  <Window title="hatch.chooseWho" width={660}>
    <Row justify="centre" gap={34} height={176}>
      {unit('itemPrev')}
      <Image image="skin#arrowNext" width={60} height={40} />
      <Layer width={128} height={172}>
        <Image image="common1#card_0" width={116} height={132} pin={{ centreX: 0, top: 2 }} />
        {unit('itemNext')}
      </Layer>
    </Row>
    <RaceSelector name="compSelector" />
    <Layer height={380}>
      <List name="listView" columns={4} gap={[12, 10]} cell={unit('member')} pin={FILLED} />
      <Label name="imgNothing" text="hatch.nobody" tone="inkQuiet" align="centre" pin={{ left: 0, right: 0 }} hidden />
    </Layer>
    <Buttons>
      <Button name="btnDump" means="neutral" />
      <Button name="btnCarry" means="forward" />
    </Buttons>
  </Window>
))

/**
 * Draws one row of rates, either on a panel or on dark glass. The dark form has wider value
 * columns: 150 + 140 + 34 + 140 + 24 plus four gaps of 8 make 520, against 460 for the light form.
 * The arrow has its own layer of 24, which keeps its width while the image is hidden, so rows with
 * and without an arrow stay aligned. The light form leaves 60 free on the right, where the
 * imgUnlock pill is pinned.
 */
const rate = (dark: boolean) => (
  <Layer name="rate" is="HatchUpgradeItem" height={42}>
    <Image name="imgBg" pin={FILLED} />
    <Row pin={{ left: 16, right: dark ? 16 : 60, top: 0, bottom: 0 }} gap={8}>
      <Label name="lab0" look={dark ? 'light' : 'body'} size={23} width={150} />
      <Label name="lab1" look={dark ? 'light' : 'strong'} size={23} align="centre" width={dark ? 140 : 110} />
      <Image name="imgNext" image="skin#arrowNext" width={34} height={22} />
      <Label name="lab2" look={dark ? 'light' : 'strong'} size={23} align="centre" width={dark ? 140 : 110} />
      <Layer width={24} height={24}>
        <Image name="imgArr" size={24} hidden />
      </Layer>
    </Row>
    <Layer
      name="imgUnlock"
      width={76}
      height={34}
      on="pill"
      pin={{ right: 4, centreY: 0 }}
      with={{ XButton: {} }}
      hidden
    >
      <Label text="hatch.charged" look="golden" size={20} align="centre" pin={{ left: 4, right: 4 }} />
    </Layer>
    <Holder name="skeNode" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
)

/**
 * A centred line of partner items, shared by the upgrade window and the window after an upgrade.
 * Both use the default height of 116, which equals the layer that the upgrade window puts around
 * it.
 */
const partnerList = (name: string, height = 116) => (
  <List name={name} width={580} horizontal centre gap={10} height={height} cell={<Item name="item" step={3} />} />
)

/**
 * HatchUpgradeFZItem fills this cell and finds btnPrivilege, imgPrivilege and labelName by name.
 * At a width of 92 with gaps of 2, six privileges take 562, which fits one line of the window of
 * 660.
 */
const privilege = (
  <Column name="privilege" is="HatchUpgradeFZItem" width={92} gap={2} align="centre">
    <ImageButton name="btnPrivilege" size={66}>
      <Image name="imgPrivilege" size={60} pin={{ centreX: 0, centreY: 0 }} />
    </ImageButton>
    <Label name="labelName" look="small" size={20} align="centre" width={92} />
  </Column>
)

/**
 * The list of rates is 144 high: three rows of 42 with two gaps of 4 need 134, while a fourth
 * would need 180. labNoPartner shares a layer of fixed height with the partner list, so the window
 * keeps its size whichever of them is shown. boxSC wraps the first-charge button and its effect
 * anchor, so hiding that one node takes both away.
 */
const upgrade = prefab('gui/hatch/HatchUpgradeWin', () => (
  <Window title="hatch.upgradeTitle" width={660} gap={12}>
    <Row gap={14}>
      <Layer width={76} height={76}>
        <Image image="skin#medal" pin={FILLED} />
        <Label name="expLv" look="golden" size={32} align="centre" pin={{ left: 4, right: 4 }} />
      </Layer>
      <Column grow gap={4}>
        <Progress name="expMask" value="labExp" />
        <Label name="labTips" look="small" />
      </Column>
      <Link name="btnInfo" text="hatch.info" />
    </Row>
    <Column on="panel" gap={4} padding={[10, 12, 14, 12]}>
      <Row height={36} gap={40} justify="centre">
        <Label name="labLevel1" look="strong" />
        <Image name="imgNext" image="skin#arrowNext" width={40} height={26} />
        <Label name="labLevel2" look="strong" tone="good" />
      </Row>
      <List name="listRates" gap={4} cell={rate(false)} height={144} />
    </Column>
    <Label name="nextTitle" look="strong" align="centre" />
    <Layer height={116}>
      {partnerList('listPartner')}
      <Label
        name="labNoPartner"
        text="hatch.noPartner"
        tone="inkQuiet"
        align="centre"
        pin={{ left: 0, right: 0 }}
        hidden
      />
    </Layer>
    <List name="listPrivileges" horizontal centre gap={2} cell={privilege} height={100} />
    <Buttons>
      <Layer name="boxSC" width={176} height={80}>
        <Button name="btnSC" text="hatch.firstCharge" means="agree" width={176} pin={{ centreY: 0 }} />
        <Holder name="skeSC" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      </Layer>
      <Button name="btnUpgrade" means="forward" />
    </Buttons>
  </Window>
))

/**
 * The holder for the egg is spread into a new object so that scale can be set on the node itself,
 * next to its props; whatever hangs there is drawn at twice its size. nextPartner groups the
 * heading with its list, so both can be hidden together when a level brings no newcomers. The
 * rates use the dark form because they stand on glass.
 */
const risen = prefab('gui/hatch/HatchUpgradeSucWin', () => (
  <Column width={640} gap={14} align="centre">
    <Rays size={720} pin={{ centreX: 0, top: -200 }} />
    <Layer width={200} height={170}>
      {{ ...(<Holder name="eggEffNode" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />), scale: [2, 2] }}
    </Layer>
    <Label text="hatch.upgraded" look="banner" align="centre" />
    <Column on="glass" width={620} gap={10} padding={[20, 26, 24, 26]}>
      <Label name="labLevel" look="golden" size={34} align="centre" />
      <List name="listRates" gap={4} cell={rate(true)} height={144} />
      <Column name="nextPartner" gap={6}>
        <Label text="hatch.newcomers" look="light" align="centre" />
        {partnerList('listPartner')}
      </Column>
    </Column>
    <BlankHint pin={undefined} />
  </Column>
))

/**
 * Shows one level with its awards, five to a row. The height of 116 suits a single row; a level
 * with more than five awards needs further rows, so cells can differ in height.
 */
const level = (
  <Column name="level" is="HatchUpgradeInfoItem" gap={6} padding={[6, 4, 10, 4]}>
    <Label name="nextTip" look="strong" align="centre" />
    <List
      name="nextAward"
      columns={5}
      centre
      gap={[10, 10]}
      padding={[0, 0, 0, 0]}
      cell={<Item name="item" step={3} />}
      height={116}
    />
  </Column>
)

/**
 * The list is marked uneven because its level cells need not share one height.
 */
const info = prefab('gui/hatch/HatchUpgradeInfoWin', () => (
  <Window title="hatch.info" width={660}>
    <List name="listLevels" uneven gap={8} cell={level} height={760} />
  </Window>
))

/**
 * HatchUpgradeFZItem opens this tip with the icon, name and description of a privilege, and there
 * is one node here for each of the three.
 */
const privilegeTips = prefab('gui/hatch/HatchTeQuanInfoWin', () => (
  <Tip>
    <Row gap={18}>
      <Image name="imgIcon" size={84} />
      <Label name="labelName" look="lightStrong" size={30} />
    </Row>
    <TipBlock>
      <RichText name="richTextDesc2" look="light" />
    </TipBlock>
  </Tip>
))

/**
 * The job badge reaches 4 beyond the item's top left corner and starts hidden, since a find need
 * not be a partner.
 */
const found = (
  <Column name="found" is="HatchBagBaseItem" width={122} gap={2} align="centre" padding={[6, 0, 6, 0]}>
    <Layer width={104} height={104}>
      <Item name="baseitem" step={3} />
      <Image name="imgJob" size={32} pin={{ left: -4, top: -4 }} hidden />
    </Layer>
    <Label name="labelName" look="small" size={20} align="centre" width={120} />
  </Column>
)

/**
 * Four cells of 122 with three gaps of 6 need a width of 506, so a wider cell has to be checked
 * against the window. The text for an empty bag belongs to the list itself and needs no extra
 * label.
 */
const autoBag = prefab('gui/hatch/HatchAutoBagWin', () => (
  <Window title="hatch.bagTitle">
    <List name="listView" columns={4} gap={6} cell={found} height={480} empty="hatch.bagEmpty" />
    <Label name="labAuto" text="hatch.takingEnds" align="centre" />
    <Buttons>
      <Button name="btnGet" text="hatch.onekey_get" means="forward" size="large" />
    </Buttons>
  </Window>
))

/**
 * lab1 is drawn without a text beside the toggle, so its words have to come from the code of the
 * window.
 */
const setting = prefab('gui/hatch/HatchSettingWin', () => (
  <Window title="hatch.settingTitle">
    <Label name="labAbout" text="hatch.settingAbout" align="centre" lines={3} />
    <Row on="panelLight" height={84} justify="centre" gap={14}>
      <Toggle name="XToggle" />
      <RichText name="lab1" />
    </Row>
    <Buttons>
      <Button name="btnSure" text="hatch.begin" means="forward" size="large" />
    </Buttons>
  </Window>
))

/**
 * Builds one step of the score track. The number goes into every node name that code has to reach,
 * such as round3, received3 and labPoint3, so it must match the numbers that code counts with.
 * Clicks belong to the outer layer with its XButton; the item inside has canClick off so that it
 * doesn't answer them itself.
 */
const round = (at: number) => (
  <Column width={116} gap={6} align="centre">
    <Layer name={`round${at}`} width={104} height={104} with={{ XButton: {} }}>
      <Item name={`baseItem${at}`} step={3} with={{ BaseItem: { itemScale: 3, canClick: false } }} />
      <Holder name={`skeNode${at}`} width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      <Image
        name={`received${at}`}
        image="common1_zh#img_yilingqu"
        width={96}
        height={62}
        pin={{ centreX: 0, centreY: 0 }}
        hidden
      />
    </Layer>
    <Image name={`imgPoint${at}`} size={34} />
    <Label name={`labPoint${at}`} look="lightSmall" align="centre" width={100} />
  </Column>
)

/**
 * The bar runs behind the round points. In a step the item takes 104 and the gap 6, so a point of
 * 34 has its middle at 110 + 17 = 127; the bar starts at 119 and is 16 high, which gives the same
 * middle. Its side pins of 58 are half a step's width of 116. A change to the sizes in round
 * therefore calls for new pins here.
 */
const score = prefab('gui/hatch/HatchScoreWin', () => (
  <Success effect="effTitle" width={680}>
    <Label name="labTips" look="golden" size={28} align="centre" />
    <Row gap={4} justify="centre" align="start">
      <Progress name="pgScore" value="" height={16} pin={{ left: 58, right: 58, top: 119 }} />
      {[1, 2, 3, 4, 5].map(round)}
    </Row>
    <Buttons>
      <Button name="btnGet" means="forward" />
    </Buttons>
  </Success>
))

/**
 * Only whole prefabs belong in this list. Pieces such as unit, rate and level are already part of
 * the prefabs that use them.
 */
export default [drop, trumpet, pop, replace, upgrade, risen, info, privilegeTips, autoBag, setting, score]
