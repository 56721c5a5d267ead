/*
 * Describes the node tree of the fight scene: the ground with its units, two alternative heads,
 * the lower buttons and the skill banners. Helpers build the parts and the prefab at the end puts
 * them together; nothing here reacts to taps or changes during a fight. Other code finds the nodes
 * by name, as `FightControls` does with `BtnSpeed` and `fadeMask` with `BView`, so a renamed node
 * is no longer found. Siblings are drawn in the order in which they are listed.
 */
import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import { HaloBadge } from '../../formations/bonuses/badges'
import {
  Button,
  Column,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  ImageButton,
  Label,
  Layer,
  type Placed,
  placed,
  Row,
  skin,
  Toggle,
} from '../../ui/blocks'
import { plain } from '../../ui/blocks/refs'
import { skillBanners } from './banners'
import { ownFairies, powers, rivalFairies } from './companionBars'

/** units stand so far above the lower edge, and the ground with them; it reaches beyond every phone */
const MAP = { width: 720, height: 1680, pin: { bottom: -200 } }
/**
 * The head's picture is 238 high and starts 120 above the field, so its lower edge is at 118,
 * where the contents end too. The buttons below are placed relative to this height.
 */
const HEAD_HEIGHT = 118
const FOOT_HEIGHT = 168
/** head and foot also cover the area beyond the safe area */
const BEYOND = 120

/** A small round button that opens a list. */
function Medal({ name, children, ...props }: Placed & { name: string; children?: SavedNode }) {
  // `props` come after the 52 by 52, so a caller can choose another size.
  return placed(
    { name, width: 52, height: 52, ...props },
    'medal',
    { Layout: {}, BaseButton: {}, Sprite: skin('medal') },
    [children ?? <Icon icon="yinYang" size={34} />],
  )
}

// ---------------------------------------------------------------- the bars at the top

function HpBar({ side, ...props }: Placed & { side: 0 | 1 }) {
  // Each bar is filled from its outer edge, so the two sides shrink away from the middle like
  // mirror images.
  const from = side === 0 ? ('left' as const) : ('right' as const)
  const bar = (
    <Image
      name={`hpMask${side}`}
      image={side === 0 ? 'gui/fight/img/battle#prog_own' : 'gui/fight/img/battle#prog_rival'}
      pin={FILLED}
    />
  )
  // The picture's own `Sprite` settings are kept and only the filling is added. The changed copy
  // goes into the tree as a plain node object, inside a frame 4 smaller on each side than the
  // track: 150 by 18.
  const Sprite = { ...bar.components.Sprite, mode: 'filled', fillFrom: from }
  return (
    <Layer width={158} height={26} {...props}>
      <Image image="skin#track" sliced pin={FILLED} />
      <Layer pin={{ left: 4, right: 4, top: 4, bottom: 4 }}>
        {{ ...bar, components: { ...bar.components, Sprite } }}
      </Layer>
      <Label name={`labHp${side}`} look="count" size={20} align="centre" pin={{ left: 0, right: 0 }} />
    </Layer>
  )
}

function Player({ side }: { side: 0 | 1 }) {
  // The letter starts the names of the labels, as in `Lname` and `Rpower`. Side 1 is mirrored: its
  // text is aligned to the right and its face comes last, so that both faces are at the outer
  // edges.
  const [letter, head, align, end] =
    side === 0 ? (['L', 'LeftHead', 'left', 'start'] as const) : (['R', 'RightHead', 'right', 'end'] as const)
  const words = (
    <Column gap={2} align={end}>
      <Label name={`${letter}name`} look="light" width={158} align={align} />
      <HpBar side={side} />
      <Label name={`${letter}power`} look="lightSmall" size={20} tone="golden" width={158} align={align} />
    </Column>
  )
  const face = <Head name={head} size={88} />
  return (
    <Row gap={10} pin={side === 0 ? { left: 14, top: 8 } : { right: 14, top: 8 }}>
      {side === 0 ? [face, words] : [words, face]}
    </Row>
  )
}

/** the races' halo and the matrix of a side */
function SideButtons({ side, top }: { side: 0 | 1; top: number }) {
  // `faicon` has the same name under every medal, so it has to be looked up from `Lfa` or `Rfa`.
  const [letter, pin] = side === 0 ? (['L', { left: 14, top }] as const) : (['R', { right: 14, top }] as const)
  return (
    <Row gap={8} pin={pin}>
      <HaloBadge name={`${letter}Halo`} size={52} />
      <Medal name={`${letter}fa`}>
        <Image name="faicon" size={38} />
      </Medal>
    </Row>
  )
}

/**
 * The head for two players is visible at first, while `boss` starts hidden in the same place.
 */
function twoSides() {
  return placed(
    { name: 'BattleStyle1TopHead', is: 'BattleStyle1TopHead', pin: { left: 0, right: 0, top: 0 } },
    'head',
    { Layout: {} },
    [
      <Layer height={HEAD_HEIGHT} pin={{ left: 0, right: 0, top: 0 }}>
        <Player side={0} />
        <Player side={1} />
        <Layer width={96} height={104} pin={{ top: 4 }}>
          <Image image="skin#stamp" pin={FILLED} />
          <Row gap={0} justify="centre" pin={{ left: 4, right: 4, top: 30 }} height={44}>
            <Label name="RoundNum" digits="battle1_round" size={38} sign="1" />
            <Label name="RoundNumMax" digits="battle1_round" size={28} sign="l20" />
          </Row>
        </Layer>
      </Layer>,
      <SideButtons side={0} top={HEAD_HEIGHT + 8} />,
      <SideButtons side={1} top={HEAD_HEIGHT + 8} />,
    ],
  )
}

/**
 * One wide bar instead of two. It repeats names of the other head, such as `LeftHead`, `Lname`,
 * `RoundNum` and `Rfa`, so a search must begin at the head that is meant. On a field 720 wide the
 * bar starts at 117, just right of the face, which ends at 102.
 */
function boss() {
  const bar = <Image name="hpMasks" image="gui/fight/img/battle#prog_boss" pin={FILLED} />
  const Sprite = { ...bar.components.Sprite, mode: 'filled', fillFrom: 'left' }
  return placed(
    { name: 'BattleStyle2TopHead', is: 'BattleStyle2TopHead', pin: { left: 0, right: 0, top: 0 }, hidden: true },
    'head',
    { Layout: {} },
    [
      <Layer height={HEAD_HEIGHT} pin={{ left: 0, right: 0, top: 0 }}>
        <Head name="LeftHead" size={88} pin={{ left: 14, top: 8 }} />
        <Label name="Lname" look="lightStrong" width={300} pin={{ left: 114, top: 10 }} />
        <Label
          name="RoundNum"
          digits="battle1_round"
          size={28}
          width={150}
          align="right"
          // the number of the server stands above
          pin={{ right: 16, top: 20 }}
        />
        <Layer width={587} height={34} pin={{ right: 16, top: 58 }}>
          <Image image="skin#track" sliced pin={FILLED} />
          <Layer pin={{ left: 5, right: 5, top: 5, bottom: 5 }}>
            {{ ...bar, components: { ...bar.components, Sprite } }}
          </Layer>
          <Label name="hpLabel" look="count" align="centre" pin={{ left: 10, right: 10 }} />
        </Layer>
      </Layer>,
      <SideButtons side={0} top={HEAD_HEIGHT + 8} />,
      <Row gap={8} pin={{ right: 14, top: HEAD_HEIGHT + 8 }}>
        <Image name="imgBox" image="gui/fight/img/battle#icon_chest" size={52} />
        <Label name="labBoxCont" look="lightStrong" width={40} />
        <HaloBadge name="RHalo" size={52} />
        <Medal name="Rfa">
          <Image name="faicon" size={38} />
        </Medal>
      </Row>,
    ],
  )
}

// ---------------------------------------------------------------- the whole

function controls() {
  // Positions count from `Bottom`, a node without size at the lower edge: x 0 is the middle and y
  // grows upwards.
  const at = (node: SavedNode, x: number, y: number) => ({ ...node, position: [x, y] as const })
  // The place -211, 94 is used twice, by the hidden `BtnAllJump` and by `BtnSpeed`.
  // `FightControls` has the same numbers in `SPEED_PLACE` and moves both buttons, so change them
  // together.
  const loose = { loose: true }
  // The foot's picture is 288 high with its centre at 24, so it reaches from 120 below the edge up
  // to 168.
  return (
    <Layer name="Bottom" width={0} height={0} hidden pin={{ bottom: 0 }}>
      {at(
        <Image image="skin#footBar" sliced width={720} height={FOOT_HEIGHT + BEYOND} pin={loose} />,
        0,
        (FOOT_HEIGHT - BEYOND) / 2,
      )}
      {at(
        <ImageButton name="BtnJump" image="gui/fight/img/battle#skip" width={76} height={62} pin={loose} />,
        -291,
        94,
      )}
      {at(
        <ImageButton
          name="BtnAllJump"
          image="gui/fight/img/battle#skipAll"
          width={76}
          height={62}
          pin={loose}
          hidden
        />,
        -211,
        94,
      )}
      {at(<Button name="BtnSpeed" means="neutral" width={76} height={62} pin={loose} />, -211, 94)}
      {at(
        <ImageButton name="BtnSplit" image="gui/fight/img/battle#quit" width={76} height={62} pin={loose} />,
        291,
        94,
      )}
      {at(<Toggle name="tgAuto" text="common.autotimejump" width={240} pin={loose} light hidden />, -210, 32)}
      {at(ownFairies('LxuanLv'), 80, FOOT_HEIGHT / 2)}
    </Layer>
  )
}

/**
 * The order inside `ground` matters: `BView` lies above `UnBottomLayer` and below `UnTopLayer`, so
 * the mask darkens the map and what is in the lower layer but leaves the upper layer and the words
 * bright. It is larger than the map and starts hidden, as `fadeMask` expects of a mask not in use.
 * Map, units and words are all inside `GShake` and move with it, while heads and buttons are
 * outside and stay still. The banners come last and so cover everything else in the field.
 */
export default prefab('gui/fight/FightSence', () =>
  placed(
    { pin: FILLED },
    'fight',
    { Layout: {}, Sprite: plain('#16323e'), BlockInput: {}, OwnBars: { top: true, bottom: true } },
    [
      placed({ name: 'the field', pin: FILLED, with: { SafeArea: {} } }, 'field', { Layout: {} }, [
        <Layer name="ground" pin={FILLED}>
          <Layer name="GShake" pin={FILLED}>
            <Image name="MapBg" {...MAP} />
            <Layer name="UnitLayer" width={0} height={0}>
              <Holder name="UnBottomLayer" width={0} height={0} />
              <Layer name="BView" fill="#04080c" width={900} height={2000} hidden />
            </Layer>
            <Holder name="UnTopLayer" width={0} height={0} />
            <Holder name="WordLayer" width={0} height={0} />
          </Layer>
        </Layer>,
        <Image image="skin#headBar" sliced height={HEAD_HEIGHT + BEYOND} pin={{ left: 0, right: 0, top: -BEYOND }} />,
        twoSides(),
        boss(),
        <Layer name="the upper edge" height={0} pin={{ left: 0, right: 0, top: 0 }}>
          {powers('leftShenTong', 0)}
          {powers('rightShenTong', 1)}
        </Layer>,
        rivalFairies('RxuanLv'),
        <Row gap={12} pin={{ top: HEAD_HEIGHT + 10 }}>
          <Layer name="indexBox" on="pill" height={44} padding={[0, 24, 0, 24]} hidden>
            <Label name="indexLabel" look="light" align="centre" />
          </Layer>
          <ImageButton name="siZhan" image="gui/fight/img/battle#dead_match" width={84} height={62} hidden>
            <Label name="labSiZhan" look="count" size={20} align="centre" pin={{ left: 0, right: 0, bottom: -14 }} />
          </ImageButton>
        </Row>,
        controls(),
        ...skillBanners(),
      ]),
    ],
  ),
)
