/*
 * Lays out the looks page, its three panels and the preview window of a scene as prefabs. Cells,
 * tab strips and rows that several panels need are built once above them, so one change reaches
 * each user. The node names are the contract with the panel and cell classes, which look nodes up
 * by these strings to fill, show or hide them. Parts marked hidden stay so until code shows them.
 */
import { Currency } from '../../../app/items/GlobalConst'
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  Entrance,
  FILLED,
  Head,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  Link,
  List,
  NameRibbon,
  Page,
  Panel,
  PanelHolder,
  type Placed,
  paper,
  RichText,
  Row,
  Stars,
  Tabs,
} from '../../../ui/blocks'
import { SPACE } from '../../../ui/theme'
import { PageTab } from '../../widgets/PageTab'
import { timeLeft, totalBox } from './parts'

/**
 * Each string is node name, class name and last part of the prefab path at once, so it must match
 * a register call and a prefab key. The order agrees with tabIdx in the samples: 0 has three
 * shelves, 1 has five and 2 has two.
 */
const PANELS = ['RoleImageSetPanel', 'RoleDressSetPanel', 'RoleImageSetBgPanel'] as const

/**
 * The panels lie over each other in one layer, all pinned to its full size, so they start hidden
 * and showing two would overlay them.
 */
const page = prefab('gui/role/RoleImagePage', () => (
  <Page
    title="role.looks"
    costs={[Currency.Velmora]}
    bare
    imageName="imgPage"
    image="role7_bg#bg1"
    foot={
      <Row justify="centre">
        <Tabs name="tabs" cell={<PageTab width={160} />} width={492} />
      </Row>
    }
  >
    <Layer grow>
      {PANELS.map((panel) => (
        <PanelHolder name={panel} is={panel} prefab={`gui/role/${panel}`} pin={FILLED} hidden />
      ))}
    </Layer>
  </Page>
))

// ---------------------------------------------------------------- cells

const worn = (
  <Image name="imgCD" image="common1_zh#img_yichuandai" width={64} height={30} pin={{ left: -2, top: -2 }} hidden />
)
/**
 * The name decides which code lights the dot: markEdges, for one, looks up redLeft and redRight.
 */
const dot = (name: string, pin: object) => <Image name={name} image="common1#red_01" size={26} pin={pin} hidden />

/** figures stand above their stars, scenes fill their card */
const lookCell = (isScene: boolean) => (
  <Layer name="look" is="RoleImageItem" width={128} height={172}>
    <Image name="imgCardBg" image="common1#card_1" pin={FILLED} />
    <Image
      name="imgCard"
      pin={isScene ? { left: 7, right: 7, top: 7, bottom: 7 } : { left: 9, right: 9, top: 12, bottom: 28 }}
    />
    <Stars name="comStars" size={24} pin={{ bottom: 8 }} />
    <Row name="timeNode" on="pill" height={28} pin={{ left: 12, right: 12, bottom: 34 }} padding={[0, 2, 0, 2]} hidden>
      <Label name="labTime" look="lightSmall" size={20} align="centre" grow />
    </Row>
    <Image name="imgLock" image="common1#lock" size={40} pin={{ right: 2, top: 2 }} hidden />
    <Row name="canNode" on="toast" height={34} pin={{ left: 6, right: 6, centreY: 0 }} padding={[0, 6, 2, 6]} hidden>
      <Label text="role.canUnlock" look="lightSmall" size={20} align="centre" grow />
    </Row>
    {worn}
    {dot('redSpriteUp', { right: -4, bottom: 20 })}
    {dot('redSprite', { right: -4, top: -6 })}
    <ChosenRing />
  </Layer>
)

/**
 * Both variants share their node names and the class RoleImageItem; only the inset of imgCard
 * differs. On a card of 128 by 172 a figure gets 110 by 132, with 28 left free at the bottom, and
 * a scene gets 114 by 158.
 */
const look = lookCell(false)
const scene = lookCell(true)

/**
 * One cell serves every shelf that is shown in listLook of the dress tab, so it carries a Head as
 * well as an Item; the marks over them start hidden.
 */
const dress = (
  <Layer name="dress" is="RoleHeadItem" width={116} height={116}>
    <Image image="skin#panelLight" sliced pin={FILLED} />
    <Head size={98} />
    <Item step={3} />
    <Image name="imgKong" image="role7#img_kong" width={80} height={54} hidden />
    <Image name="imgLock" image="common1#lock" size={36} pin={{ right: 0, top: 0 }} hidden />
    {worn}
    {dot('redSprite', { right: -4, top: -6 })}
    <ChosenRing />
  </Layer>
)

/**
 * A function, since the width depends on how many tabs share the strip. The dividing line is 2
 * wide and stands 1 beyond the right edge, so it straddles the border to the next tab.
 */
const shelf = (width: number) => (
  <Layer name="tab" is="RoleImageTabItem" with={{ XButton: {} }} width={width} height={64}>
    <Image name="imgSelectBg" image="skin#tabOn" sliced pin={{ left: 2, right: 2, top: 0, bottom: 0 }} hidden />
    <Label name="labelTxt" look="strong" align="centre" pin={{ left: 6, right: 6 }} />
    <Image name="img_diban_line" image="skin#white" width={2} height={30} opacity={70} pin={{ right: -1 }} />
  </Layer>
)

/** The shelves of a tab, on a strip of lacquer. */
function Shelves({ count, ...props }: Placed & { count: number }) {
  // The tabs share 640 less the gaps between them, one gap fewer than there are tabs: five tabs
  // have four. Rounding down keeps tabs and gaps from exceeding 640.
  const width = Math.floor((640 - (count - 1) * SPACE.cell) / count)
  return (
    <Layer height={72} {...props}>
      <Image image="skin#tabOff" sliced pin={FILLED} />
      <Tabs name="tabs" cell={shelf(width)} height={68} pin={{ left: 8, right: 8, top: 2 }} />
    </Layer>
  )
}

// ---------------------------------------------------------------- parts of all tabs

const way = (
  <Row name="boxWay" gap={10} justify="centre" hidden>
    <Label name="lbWay" />
    <Link name="lbGo" text="cards.skinGo" />
  </Row>
)
/**
 * Shared by the button rows of all three panels, so a new name here has to suit the code of each.
 */
const wear = <Button name="btnCD" text="role.cd" means="forward" />

// ---------------------------------------------------------------- tabs

const wardrobe = prefab('gui/role/RoleImageSetPanel', () => (
  <Panel gap={0}>
    <Layer grow minHeight={360}>
      <Image image="skin#stage" width={470} height={170} pin={{ centreX: 0, bottom: 20 }} />
      <Holder name="skeNode" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 104 }} />
      {timeLeft}
      <Entrance name="btnInfo" icon="scroll" text="role.totalAttributes" size={76} pin={{ right: 16, top: 12 }} />
    </Layer>
    <Column height={628} gap={8} padding={[38, 28, 20, 28]}>
      {paper}
      <NameRibbon />
      <Shelves count={3} />
      <Layer height={374}>
        <List name="listLook" horizontal columns={2} gap={[8, 8]} padding={[8, 10, 8, 10]} cell={look} pin={FILLED} />
        {dot('redLeft', { left: -16, centreY: 0 })}
        {dot('redRight', { right: -16, centreY: 0 })}
      </Layer>
      <RichText name="labAllInfo" size={22} align="centre" height={30} />
      <Layer height={80}>
        {way}
        <Buttons name="btnNode">
          <Button name="btnUpStar" text="cards.sx" means="agree" />
          {wear}
        </Buttons>
      </Layer>
    </Column>
    {totalBox}
  </Panel>
))

/**
 * Two shelves, as in SCENES. In keeping with those shelves, which define neither own nor total,
 * there is no star button, btnInfo or totalBox.
 */
const scenes = prefab('gui/role/RoleImageSetBgPanel', () => (
  <Panel gap={0}>
    <Column grow padding={[16, 22, 56, 22]}>
      <Layer grow>
        <Image name="imgSBg" covering pin={{ left: 8, right: 8, top: 8, bottom: 8 }} />
        <Image image="skin#select" sliced pin={FILLED} />
        {timeLeft}
        <Button name="btnPreview" text="common.preview" size="small" means="neutral" pin={{ right: 24, top: 22 }} />
      </Layer>
    </Column>
    <Column height={450} gap={12} padding={[38, 28, 8, 28]}>
      {paper}
      <NameRibbon />
      <Shelves count={2} />
      <List name="listLook" horizontal gap={12} padding={[8, 10, 8, 10]} cell={scene} height={196} />
      <Layer height={84}>
        {way}
        <Buttons name="btnNode">{wear}</Buttons>
      </Layer>
    </Column>
  </Panel>
))

/**
 * Used with icon1 and labChat1, and with icon2 and labChat3, the names under which beginTrial
 * fills in heads and words.
 */
const said = (icon: string, words: string) => (
  <Row gap={10} align="centre">
    <Head name={icon} size={84} />
    <Layer on="bubble" minWidth={180} height={76} padding={[8, 26, 8, 36]}>
      <Label name={words} />
    </Layer>
  </Row>
)

/**
 * An anchor for a skeleton: drawBubble shows the corners that the bubble's effect lists and clears
 * the others, so the numbers must stay 1 to 4.
 */
const corner = (at: number, pin: object) => <Holder name={`bbEffect${at}`} width={2} height={2} pin={pin} hidden />

/**
 * The chat runs downwards in the order of the Config words: labChat1, then labChat2 in the
 * player's own bubble, then labChat3. imgBubble comes first in its layer so that sparkles and
 * words lie above it.
 */
const trial = (
  <Column name="chatNode" gap={26} padding={[34, 40, 10, 40]} pin={{ left: 0, right: 0, top: 0 }}>
    {said('icon1', 'labChat1')}
    <Row gap={14} align="centre">
      <Head name="iconMine" size={110} />
      <Column gap={2}>
        <Row padding={[0, 0, 0, 36]}>
          <Label name="labMine" look="lightSmall" />
        </Row>
        <Layer minWidth={260} height={112} padding={[14, 40, 14, 52]}>
          <Image name="imgBubble" sliced pin={FILLED} />
          {corner(1, { left: 20, top: 6 })}
          {corner(2, { right: 8, top: 6 })}
          {corner(3, { left: 20, bottom: 6 })}
          {corner(4, { right: 8, bottom: 6 })}
          <Label name="labChat2" />
        </Layer>
      </Column>
    </Row>
    {said('icon2', 'labChat3')}
  </Column>
)

/**
 * Takes the same upper part of the panel as chatNode, so it starts hidden; showing both would
 * overlay them.
 */
const card = (
  <Layer name="cardNode" pin={{ left: 24, right: 24, top: 18, bottom: 54 }} hidden>
    <Image name="imgCardShow" covering pin={{ left: 8, right: 8, top: 8, bottom: 8 }} />
    <Image image="skin#select" sliced pin={FILLED} />
    <Holder name="cardEffect" width={2} height={2} hidden />
    <Button name="btnPreview" text="common.preview" size="small" means="neutral" pin={{ right: 16, top: 16 }} />
  </Layer>
)

/**
 * listLook and listCard fill the same layer, so showing one means hiding the other. btnInfo starts
 * hidden too: among the DRESS shelves only TITLES has a total to tell.
 */
const dresses = prefab('gui/role/RoleDressSetPanel', () => (
  <Panel gap={0}>
    <Layer grow minHeight={380}>
      {trial}
      {card}
      {timeLeft}
      <Entrance
        name="btnInfo"
        icon="scroll"
        text="role.totalAttributes"
        size={76}
        pin={{ right: 16, top: 12 }}
        hidden
      />
    </Layer>
    <Column height={596} gap={8} padding={[38, 28, 8, 28]}>
      {paper}
      <NameRibbon />
      <Shelves count={5} />
      <Layer height={300}>
        <List name="listLook" columns={5} gap={[14, 12]} padding={[10, 10, 10, 10]} cell={dress} pin={FILLED} />
        <List name="listCard" horizontal gap={12} padding={[8, 10, 8, 10]} cell={scene} pin={FILLED} hidden />
      </Layer>
      <RichText name="labAllInfo" size={22} align="centre" height={30} />
      <Layer height={32}>{way}</Layer>
      <Buttons name="btnNode" height={84}>
        {wear}
      </Buttons>
    </Column>
    {totalBox}
  </Panel>
))

/**
 * bg_3 and bg_2 share the height and overlap by 80, while bg_1 is a single picture of 660 by 1120.
 * All three start hidden, so the window's code has to show those that it fills. closeNode comes
 * last to lie over the rest.
 */
const preview = prefab('gui/role/RoleImageBgPreWin', () => (
  <Layer pin={FILLED}>
    {/* the ground reaches up to where the sky ends, also where it is hollow */}
    <Column gap={-80} pin={FILLED}>
      <Image name="bg_3" grow hidden />
      <Image name="bg_2" grow hidden />
    </Column>
    <Image name="bg_1" width={660} height={1120} hidden />
    <Holder name="skeNode" width={2} height={2} />
    <Layer name="closeNode" pin={FILLED}>
      <Row on="toast" pin={{ centreX: 0, bottom: 60 }} padding={[8, 26, 10, 26]}>
        <Label text="role.tapToClose" look="light" />
      </Row>
    </Layer>
  </Layer>
))

export default [page, wardrobe, scenes, dresses, preview]
