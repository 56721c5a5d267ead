/*
 * Builds the walkable city with its visitors, figures and speech bubbles, and the window that
 * presents an award. Two measures meet here: the ground counts in units of the map and is enlarged
 * by MAP.scale, while the backdrop and statues are laid out in pixels. Whatever is added to the
 * ground at run time therefore carries the inverse scale. Crowd loads the visitor prefab by its
 * path, finds roleBtn, RoleImage and rockerArea by name, and sorts figures behind the fixed
 * children of the ground, so paths, names and the order of children must change together with it.
 */
import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  Entrance,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  nodeRef,
  Page,
  PanelHolder,
  placed,
  RichText,
  Row,
} from '../../ui/blocks'
import { Corners } from '../chat/blocks'
import { MAP, STATUE_PLACES, WALLS, WAYPOINTS } from './scene/map'

/**
 * Size of the whole city in pixels, shared by the content node and the four quarters of the
 * backdrop, so that they always cover it exactly.
 */
const WIDTH = MAP.width * MAP.scale
const HEIGHT = MAP.height * MAP.scale
/** scale of the fire, which fills its pit */
const BLAZE = 2

/**
 * Returns a copy and leaves the given node as it was. A scale already on the node is replaced, not
 * multiplied; only nesting multiplies. If MAP.scale were 4, a visitor at 1 / 4 would come out at 1
 * on the ground, and the fire at 2 / 4 would come out at 2.
 */
const scaled = (node: SavedNode, scale: number): SavedNode => ({ ...node, scale: [scale, scale] })

/** a move with the joystick that begins on a button doesn't tap it */
const TAPPED = { BaseButton: { blockAfterMove: true } }

// ---------------------------------------------------------------- visitors

/** units of the city become pixels again */
const figure = prefab('gui/heavenscene/HeavenSceneItem', () =>
  scaled(
    <Layer name="HeavenSceneItem" is="HeavenSceneItem" width={2} height={2}>
      <Holder name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 0 }} />
      <Layer name="roleBtn" width={90} height={130} pin={{ centreX: 0, bottom: 0 }} with={TAPPED} />
      <Label name="labName" look="lightSmall" align="centre" width={170} pin={{ centreX: 0, bottom: -36 }} />
    </Layer>,
    1 / MAP.scale,
  ),
)

/**
 * The root is a mere point at the feet, like that of a visitor, and has the same inverse scale, so
 * it comes out at full size only below the scaled ground. The tap area runs from 46 below the feet
 * to 144 above, which takes in most of the name plate.
 */
const npc = prefab('gui/heavenscene/HeavenNpcItem', () =>
  scaled(
    <Layer name="HeavenNpcItem" is="HeavenNpcItem" width={2} height={2}>
      <Holder name="npc" width={2} height={2} pin={{ centreX: 0, bottom: 0 }} />
      <Layer name="npcBtn" width={130} height={190} pin={{ centreX: 0, bottom: -46 }} with={TAPPED} />
      <Layer width={150} height={44} pin={{ centreX: 0, bottom: -52 }}>
        <Image name="nameBg" pin={FILLED} />
        <Label name="labName" look="light" size={22} align="centre" pin={{ left: 12, right: 12, centreY: 2 }} />
      </Layer>
    </Layer>,
    1 / MAP.scale,
  ),
)

/** the upper part of a bubble's box is empty: bubbles overlap by so much */
const FREE = 40
/** bubbles are stacked from the shoulders up, but don't cover the speaker's face */
const OVER_THE_HEAD = 50

/**
 * The visible bubble starts FREE below the top of its box, so the image, the corners and the text
 * padding must all move with FREE. The width of the text follows from the padding: 245 - 16 - 30 =
 * 199. At the least height, 98 - 40 = 58 are visible. There is no inverse scale here, so below the
 * ground a bubble would be enlarged with it.
 */
const bubble = prefab('gui/heavenscene/HeavenSceneChatItem', () => (
  <Layer name="HeavenSceneChatItem" is="HeavenSceneChatItem" width={2} height={2}>
    <Layer
      name="boxContnet"
      width={245}
      minHeight={98}
      padding={[FREE + 16, 16, 22, 30]}
      pin={{ centreX: 0, top: -OVER_THE_HEAD }}
      with={{ BaseButton: {} }}
    >
      <Image name="imgBubble" image="skin#bubble" sliced pin={{ ...FILLED, top: FREE }} />
      <Layer pin={{ ...FILLED, top: FREE }}>
        <Corners />
      </Layer>
      <RichText name="lbContent" size={22} width={199} />
    </Layer>
  </Layer>
))

// ---------------------------------------------------------------- the city

const statue = ([x, y]: readonly [number, number], order: number) => (
  <Layer
    name={`item${order}`}
    is="HeavenModelItem"
    width={200}
    height={250}
    pin={{ centreX: x * MAP.scale, centreY: y * MAP.scale + 90 }}
    with={TAPPED}
  >
    <Image image="skin#stage" width={190} height={80} pin={{ centreX: 0, bottom: 6 }} />
    <Image name="imgEmpty1" image="common1#player1" size={96} opacity={130} pin={{ centreX: 0, bottom: 56 }} />
    <Holder name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 50 }} />
    <Holder name="btnArea" width={230} height={186} pin={{ centreX: 0, bottom: 40 }} />
    {/* it grows downwards once the server is known: above it stands the title */}
    <Column name="nodeInfo" on="glass" gap={-6} padding={[2, 8, 4, 8]} width={184} pin={{ centreX: 0, top: 243 }}>
      <Label name="labName" look="golden" size={21} align="centre" />
      <Label name="labValue1" look="lightSmall" size={20} align="centre" />
    </Column>
  </Layer>
)

/**
 * Marks a place by its centre and size, with nothing to see. The numbers go in as units of the
 * map, since the ground above scales them; multiplying by MAP.scale here, as statue does for
 * itself, would apply the scale twice.
 */
const area = (x: number, y: number, width: number, height: number) => (
  <Holder width={width} height={height} pin={{ centreX: x, centreY: y }} />
)

/** the first four children stay in place; visitors are added after them */
const ground = () =>
  scaled(
    <Layer name="groud" width={2} height={2} pin={{ centreX: 0, centreY: 0 }}>
      <Layer name="waypoints" width={2} height={2} pin={{ centreX: 0, centreY: 0 }}>
        {WAYPOINTS.map(([x, y]) => area(x, y, 2, 2))}
      </Layer>
      <Layer name="airWall" width={2} height={2} pin={{ centreX: 0, centreY: 0 }}>
        {WALLS.map(({ x, y, width, height }) => area(x, y, width, height))}
      </Layer>
      <Holder width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      <Holder width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      {scaled(<Holder name="fire" width={2} height={2} pin={{ loose: true }} hidden />, BLAZE / MAP.scale)}
    </Layer>,
    MAP.scale,
  )

/**
 * One extra pixel each way makes neighbours overlap, so that no seam shows. With a WIDTH of 2000
 * the left half covers 0 to 1001 and the right half 999 to 2000.
 */
const quarter = (name: string, pin: object) => (
  <Image name={name} width={WIDTH / 2 + 1} height={HEIGHT / 2 + 1} pin={pin} />
)

/**
 * The ScrollView refers to its parts by path, so view and content can't be renamed alone. Dragging
 * is off in both directions, so the content moves only when code moves it. Statues are numbered
 * from 1: the first place becomes item1. In the ground, the two nameless holders fill the indexes
 * 2 and 3, which puts the fire at 4, where Crowd starts sorting; without them the figures' indexes
 * would no longer match.
 */
const map = () =>
  placed(
    { name: 'map', pin: FILLED },
    'map',
    {
      Layout: { align: 'stretch' },
      ScrollView: { content: nodeRef('view/content'), view: nodeRef('view'), horizontal: false, vertical: false },
    },
    [
      placed({ name: 'view', pin: FILLED }, 'view', { Layout: {}, Mask: {} }, [
        <Layer name="content" width={WIDTH} height={HEIGHT} pin={{ left: 0, top: 0 }}>
          {quarter('bg', { left: 0, top: 0 })}
          {quarter('bg2', { right: 0, top: 0 })}
          {quarter('bg3', { left: 0, bottom: 0 })}
          {quarter('bg4', { right: 0, bottom: 0 })}
          {STATUE_PLACES.map((place, at) => statue(place, at + 1))}
          {ground()}
        </Layer>,
      ]),
    ],
  )

/**
 * It covers the whole scene, so buttons below it get their taps through the map of ComRocker,
 * where Crowd enters each visitor's roleBtn. The stick itself starts hidden. The square dir shares
 * its centre with the medal, so turning it carries the arrow around the rim.
 */
const joystick = (
  <Layer name="rockerArea" is="ComRocker" pin={FILLED}>
    <Layer name="rocker" width={180} height={180} hidden>
      <Image image="skin#medal" pin={FILLED} opacity={130} />
      <Layer name="dir" width={180} height={180} pin={{ centreX: 0, centreY: 0 }}>
        <Image image="skin#arrowUp" width={44} height={30} pin={{ centreX: 0, top: -26 }} />
      </Layer>
      <Image name="btn" image="skin#medal" size={84} pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
  </Layer>
)

/**
 * Goes into the foot of the page, outside the layer that the joystick fills, so the two don't
 * compete for touches.
 */
const talk = <PanelHolder name="ChatEnterPanel" is="ChatEnterPanel" prefab="gui/chat/ChatEnterPanel" height={76} grow />

/**
 * The order of the children matters: the joystick lies over the map, and what follows lies over
 * the joystick. A button moved in front of it in this list would be covered and would have to be
 * registered, as those of the visitors are. The marker, the time and the reward entrance start
 * hidden.
 */
const scene = prefab('gui/heavenscene/HeavenSceneWin', () => (
  <Page place="gate" title="heaven.title" bare foot={<Row>{talk}</Row>}>
    <Layer grow>
      {map()}
      {joystick}
      <Layer name="curPos" width={60} height={60} hidden pin={{ loose: true }}>
        <Head name="RoleIcon" size={56} pin={{ centreX: 0, centreY: 0 }} />
      </Layer>
      <Row name="boxTime" on="pill" height={52} gap={6} padding={[0, 24, 0, 8]} pin={{ centreX: 0, top: 20 }} hidden>
        <Icon icon="flameRed" size={42} />
        <RichText name="labTime" look="light" most={300} />
      </Row>
      {/* in the head bar: statues stand below it */}
      <Knob name="btnHelp2" sign="help" size={68} pin={{ right: 24, top: -92 }} />
      {/* statues stand at the upper edge */}
      <Column gap={10} align="centre" pin={{ right: 16, bottom: 16 }}>
        <Entrance name="btnReward" icon="woodPile" text="heaven.rewards" size={88} hidden />
      </Column>
    </Layer>
  </Page>
))

// ---------------------------------------------------------------- awards

const worship = prefab('gui/heavenscene/HeavenAwardWin', () => (
  <Column width={640} gap={14}>
    <Layer height={520}>
      <Holder name="bgSke" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      <Image image="skin#stage" width={340} height={140} pin={{ centreX: 0, bottom: 0 }} />
      <Holder name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 76 }} />
    </Layer>
    <Column on="glass" gap={14} padding={[22, 32, 26, 32]}>
      <Image image="skin#glass" sliced pin={FILLED} />
      <Row gap={10} justify="centre">
        <Layer name="boxJob" width={104} height={36} hidden>
          <Image name="imgJob" pin={FILLED} />
          <Label name="labelJob" look="count" size={20} align="centre" pin={{ left: 4, right: 4, centreY: 0 }} />
        </Layer>
        <Label name="lbArea" look="light" />
        <Label name="lbName" look="golden" size={30} />
        <Image name="imgTitle" width={140} height={36} />
      </Row>
      <Label name="lbDec" look="light" align="centre" lines={3} />
      <Row gap={10} justify="centre">
        <Image name="imgIcon" size={56} />
        <Label name="lbCnt" look="lightStrong" size={30} />
      </Row>
    </Column>
    <Row justify="centre">
      <Button name="btnClose" text="common.sure" means="forward" />
    </Row>
  </Column>
))

/**
 * Crowd asks for the first of these as gui/heavenscene/HeavenSceneItem, so that path must stay the
 * same in both places. The award window has no Window or Page around it, which makes btnClose the
 * one close button in its layout.
 */
export default [figure, npc, bubble, scene, worship]
