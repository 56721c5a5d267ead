/*
 * Lays out the mining window and the window for the automatic miner's targets. The parts of the
 * first, such as shaft, flights and guide, are built as constants and put together in page and
 * led, while the target row serves as the cell of the second window's list. Code finds the nodes
 * by their names, so a name changed here must also change there. Siblings that come later lie on
 * top, which is why the order of the children matters.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  FILLED,
  Holder,
  Icon,
  Image,
  ImageButton,
  Knob,
  Label,
  Layer,
  List,
  Page,
  placed,
  RichText,
  Row,
  Window,
} from '../../ui/blocks'

/**
 * Names no edge or centre, for nodes whose place is set while the game runs.
 */
const LOOSE = { loose: true }
/**
 * Room for 6 by 7 cells with the side of 106 that MiningShaft uses: 6 * 106 is 636 and 7 * 106 is
 * 742. A change of that side must be made here too.
 */
const SHAFT = { width: 636, height: 742 } as const

/** a tool with its number, or with the ad that gives more */
const tool = (name: string, label: string, width: number) => (
  <ImageButton name={name} width={width} height={132}>
    <Label name={label} look="count" size={24} align="centre" pin={{ left: 10, right: 10, bottom: 9 }} />
    <Label
      name="ggn"
      look="lightSmall"
      size={20}
      tone="golden"
      align="centre"
      pin={{ left: 6, right: 6, top: 4 }}
      hidden
    />
  </ImageButton>
)

/** above the shaft, because its uppermost row can be dug */
const ahead = (
  <Row
    name="roleNode"
    on="glass"
    width={330}
    height={54}
    gap={10}
    padding={[3, 18, 3, 6]}
    pin={{ right: 70, top: -68 }}
    hidden
  >
    <Image name="imgHead" size={48} />
    <Label name="roleNmae" look="light" size={22} grow />
    <Label name="dethRoleText" look="lightSmall" tone="lightGood" />
  </Row>
)

/** covers the tools while the automatic miner digs */
const auto = placed({ name: 'autoNode', pin: FILLED, hidden: true }, 'auto', { Layout: {}, BaseButton: {} }, [
  <Row on="glass" height={56} gap={8} padding={[0, 22, 0, 14]} pin={{ centreX: 0, bottom: 24 }}>
    <Icon icon="settings" size={40} />
    <Label text="mining.running" look="light" />
  </Row>,
])

/**
 * The frame is 16 higher than the view, which leaves 8 above and below. The mask is needed because
 * a section's background may begin above the window and would otherwise show over the frame. The
 * wheels stand outside the masked view so that they aren't cut off, and MiningWin turns them by
 * their names.
 */
const shaft = (
  <Layer width={720} height={SHAFT.height + 16}>
    <Image image="mining#frame" pin={FILLED} />
    {placed({ ...SHAFT, pin: { centreX: 0, centreY: 0 } }, 'view', { Layout: {}, Mask: {} }, [
      <Holder name="miContent" {...SHAFT} pin={LOOSE} />,
    ])}
    <Image name="img_l" image="mining#wheel" size={92} pin={{ left: -24, top: -30 }} />
    <Image name="img_r" image="mining#wheel" size={92} pin={{ right: -24, top: -30 }} />
    {ahead}
    {auto}
  </Layer>
)

/**
 * The cover comes first, so that the frame around the target and the bubble with the text lie
 * above it. Targets differ in size, from a cell to a tool button, so the frame has no fixed width
 * or height. The finger is a tiny holder in the middle of the frame and stays centred at any size.
 */
const guide = (
  <Layer name="guildNode" pin={FILLED} hidden>
    <Layer name="guildBgMask" pin={FILLED} with={{ BaseButton: {}, HoleCover: { radius: 28 } }} />
    {placed({ name: 'guildBox', pin: LOOSE }, 'box', { Layout: { sized: true }, BaseButton: {} }, [
      <Image image="skin#select" sliced pin={FILLED} />,
      <Holder name="finger" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />,
    ])}
    <Layer name="nodeChat" on="bubble" width={560} height={84} pin={LOOSE}>
      <Label name="labDec" look="strong" align="centre" pin={{ left: 24, right: 24 }} />
    </Layer>
  </Layer>
)

/**
 * Last child of the page, so that flying items pass over the shaft, the tools and the bag. The row
 * with a number and the single picture start hidden.
 */
const flights = (
  <Layer pin={{ left: 0, top: 0 }}>
    <Holder name="itemBox" width={2} height={2} />
    <Row name="itemCountPrefab" gap={4} height={44} hidden>
      <Image name="itemSprite" size={40} />
      <Label name="itemNum" look="golden" size={28} />
    </Row>
    <Image name="itemPrefab" size={52} hidden />
  </Layer>
)

/**
 * The tools are 176, 236 and 176 wide with two gaps of 14, together 616, and so stay within the
 * 636 of the shaft. Each of them has a label called ggn, so a search for that name has to start at
 * the button and not at the window.
 */
const page = (
  <Page
    image="mining#cliff"
    grounded
    bare
    back="btnClose"
    foot={
      <Row gap={14}>
        <ImageButton name="btnRank" image="mining#btn_rank" size={84} />
        <ImageButton name="btnCard" image="mining#btn_card" size={84}>
          <RichText
            name="btnLabel"
            look="lightSmall"
            size={20}
            align="centre"
            pin={{ left: -6, right: -6, bottom: -8 }}
          />
        </ImageButton>
        <Layer grow />
        <ImageButton name="btnTargets" image="mining#btn_targets" size={84} />
        <Button name="btnNode" means="forward" width={230} height={84}>
          <Holder name="btnEffNode" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
          <Holder name="redNode" width={40} height={40} pin={{ right: 0, top: 0 }} />
        </Button>
      </Row>
    }
  >
    <Row gap={12} height={72} padding={[8, 20, 0, 20]}>
      <Row on="pill" width={200} height={60} gap={6} padding={[0, 18, 0, 8]}>
        <Icon icon="mountain" size={46} />
        <Label name="depthLabel" look="golden" size={30} grow />
      </Row>
      <Layer grow />
      <Row name="btnLing" on="pill" width={340} height={60} gap={6} padding={[0, 38, 0, 8]} with={{ XButton: {} }}>
        <Image name="lingIcon" image="mining#icon_linqi" size={46} />
        <Label name="fenLabel" look="light" grow />
        <Label text="mining.exchange" look="golden" />
      </Row>
      <Knob name="btnHelp2" sign="help" size={60} />
    </Row>
    <Column grow justify="end" align="centre" padding={[34, 0, 0, 0]}>
      {shaft}
    </Column>
    <Row gap={14} height={140} justify="centre">
      {tool('btnLeft', 'leftLabel', 176)}
      {tool('btnMid', 'midLabel', 236)}
      {tool('btnRight', 'rightLabel', 176)}
    </Row>
    <Image name="bagSprite" image="icon#bag" size={84} pin={{ right: 16, bottom: 230 }} hidden />
    {flights}
  </Page>
)

/** the tutorial covers the whole window, since it also points at buttons of the lower edge */
const led = prefab('gui/mining/MiningWin', () => ({ ...page, children: [...(page.children ?? []), guide] }))

/**
 * The tick lies exactly over the empty box and has the same size, so showing or hiding it is
 * enough to change the state.
 */
const target = (
  <Row name="target" is="MingAutoItem" on="row" height={96} gap={16} padding={[8, 24, 8, 20]} with={{ BaseButton: {} }}>
    <Image name="itemIcon" size={72} />
    <Label name="itemName" look="strong" grow />
    <Layer width={52} height={52}>
      <Image image="skin#checkOff" size={52} />
      <Image name="received" image="skin#checkOn" size={52} hidden />
    </Layer>
  </Row>
)

/**
 * The list gets the row above as its cell, so a change to that row reaches all targets.
 */
const settings = prefab('gui/mining/MiningAutoWin', () => (
  <Window title="mining.auto">
    <Label text="mining.targets" look="small" align="centre" />
    <List name="listAuto" cell={target} height={540} />
    <RichText name="topTxt" look="body" align="centre" />
    <Row justify="centre">
      <Button name="btnNode" means="forward" size="large" />
    </Row>
  </Window>
))

/**
 * The row isn't listed, as it only exists inside the list of the second window.
 */
export default [led, settings]
