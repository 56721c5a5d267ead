/*
 * Lays out the fishing waters: three rows of two boats on a picture, with the player's bar above
 * and the task, the rest notice, the buttons and the ranking around them. Seat builds a boat from
 * its number, while the other parts are trees built once as the module loads and placed in the
 * exported prefab. Texts and pictures that change have just a named node here, so the names, and
 * the classes given with `is`, must stay in step with the code that fills them.
 */
import { prefab } from '../../engine/jsx/prefab'
import { RankBox } from '../../ranks/blocks'
import {
  Column,
  Holder,
  Icon,
  Image,
  ImageButton,
  Label,
  Layer,
  Panel,
  Progress,
  Row,
  type Word,
} from '../../ui/blocks'
import { SEATS } from './FishingVar'

const LOOSE = { loose: true }
/**
 * Serves twice: as the height of btnSwitch and, halved to -46, as the upward shift of the ranking
 * in the prefab below. The handle therefore lies 46 above and 46 below the border between the
 * first two rows of boats, and stays centred there if the height changes.
 */
const HANDLE = 92
const SEAT = { width: 350, height: 262 } as const

/** A boat with its two anglers. Boats on the right side are mirrored. */
function Seat({ seat }: { seat: number }) {
  // The parity of the number, not the column, decides the mirroring: seat 1 measures its distances
  // from the left, seat 2 from the right with the boat flipped. The left place of a row therefore
  // needs an odd number from SEATS.
  const isLeft = seat % 2 === 1
  const side = (far: number) => (isLeft ? { left: far } : { right: far })
  // The boat spans 14 to 284 from its own side, and both boxes, at 82 and 196, stand within that.
  // They are mere points of 2 by 2. figureArea spans 28 to 138, which centres it on roleBox.
  return (
    <Layer grow>
      <Layer name={`pos${seat}Spr`} is="FishingPostionItem" {...SEAT} pin={{ centreX: 0, centreY: 0 }}>
        <Image name="boat" width={270} height={104} flip={!isLeft} pin={{ ...side(14), bottom: 34 }} />
        <Layer name="roleBox" width={2} height={2} pin={{ ...side(82), bottom: 82 }}>
          <Holder name="roleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
        <Layer name="partnerBox" width={2} height={2} pin={{ ...side(196), bottom: 82 }}>
          <Holder name="rod" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
          <Holder name="partner" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
        <Layer name="figureArea" width={110} height={120} pin={{ ...side(28), bottom: 90 }} with={{ BaseButton: {} }} />
        <Layer width={2} height={2} pin={{ ...side(10), bottom: 0 }}>
          <Image name="incomSpr" size={96} pin={LOOSE} hidden />
        </Layer>
        <Column
          name="nameBg"
          on="glass"
          width={250}
          gap={-6}
          padding={[2, 10, 4, 10]}
          // leaves room for the handle of the ranking at the left edge
          pin={{ ...side(isLeft ? 44 : 10), top: 0 }}
        >
          <Label name="nameTxt" look="light" size={21} />
          <Row name="fightSpr" gap={4} height={30}>
            <Icon icon="power" size={26} />
            <Label name="numTxt" look="golden" size={20} grow />
          </Row>
          <Holder name="effectBox" width={2} height={2} pin={LOOSE} />
        </Column>
        <ImageButton name="btn" width={132} height={60} pin={{ ...side(84), bottom: 0 }} />
      </Layer>
    </Layer>
  )
}

const player = (
  <Row on="glass" height={100} gap={12} padding={[8, 14, 8, 18]} pin={{ left: 12, right: 12, top: 10 }}>
    <Column width={300} gap={4}>
      <Label name="lvTxt" look="light" size={24} />
      <Progress name="expBar" value="expTxt" height={28} colour="blue" />
    </Column>
    <Column grow gap={0}>
      <Label name="groundName" look="golden" size={28} align="centre" />
      <Label name="timeTxt" look="lightSmall" tone="lightGood" size={20} align="centre" />
    </Column>
    <ImageButton name="tanhao" image="icon#heavenEye" size={64} />
  </Row>
)

const rest = (
  <Column name="restSpr" on="toast" gap={0} padding={[10, 30, 12, 30]} pin={{ centreX: 0, top: 118 }} hidden>
    <Label text="yunying53_1.rest" look="golden" size={26} align="centre" />
    <Label name="restTimeTxt" look="lightSmall" align="centre" />
  </Column>
)

/** The ranking, which slides in from the left edge. Its handle stays visible between the first boats and the next ones. */
const ranking = (
  <Row name="rankStrip" gap={0} width={330} pin={{ left: -330, top: 0 }} align="start">
    <RankBox width={330} />
    <ImageButton name="btnSwitch" width={46} height={HANDLE} pin={{ left: 330, top: 0 }} />
  </Row>
)

/**
 * Without a text there is no caption, as for shrinkBtn. A caption hangs 10 below the button's
 * lower edge.
 */
const entry = (name: string, image: string, text?: Word) => (
  <ImageButton name={name} image={image} size={74} pin={LOOSE}>
    {text && <Label text={text} look="light" size={20} align="centre" pin={{ left: -3, right: -3, bottom: -10 }} />}
  </ImageButton>
)

/** The view sets the positions of the buttons, from the right edge. */
const buttons = (
  <Layer width={2} height={2} pin={{ right: 0, bottom: 64 }}>
    <Image name="heidi" image="skin#pill" sliced width={410} height={102} pin={{ right: 0, centreY: -13 }} />
    {entry('changeBtn', 'yunying53_1#btn_change', 'yunying53_1.change')}
    {entry('baitBtn', 'yunying53_1#btn_bait', 'yunying53_1.baits')}
    {entry('bagBtn', 'yunying53_1#btn_creel', 'yunying53_1.creel')}
    {entry('btnHelp', 'yunying53_1#btn_help', 'yunying53_1.help')}
    {entry('shrinkBtn', 'yunying53_1#btn_fold')}
  </Layer>
)

/**
 * Reaches up to 112 from the bottom, which keeps it below the boats, whose column ends at 118.
 */
const task = (
  <Row
    name="taskBtn"
    on="glass"
    width={292}
    height={92}
    gap={8}
    padding={[6, 12, 6, 8]}
    pin={{ left: 8, bottom: 20 }}
    with={{ BaseButton: {} }}
  >
    <Icon icon="scroll" size={54} />
    <Column grow gap={2}>
      <Label name="taskDec" look="lightSmall" size={20} />
      <Progress name="taskBar" value="taskTxt" height={26} />
    </Column>
  </Row>
)

/**
 * SEATS must hold six numbers, read in pairs from 0, 2 and 4; the casts would hide a missing one
 * from the type check. The second column repeats the pins and the three growing parts of the
 * first, so that its middle layer begins where the second row of boats does. Change both together.
 */
export default prefab('gui/yunying/Yunying53_1', () => (
  <Panel>
    <Image name="waters" width={720} height={1400} pin={{ top: 0 }} />
    <Column gap={0} pin={{ left: 0, right: 0, top: 112, bottom: 118 }}>
      {[0, 2, 4].map((at) => (
        <Row grow gap={0}>
          <Seat seat={SEATS[at] as number} />
          <Seat seat={SEATS[at + 1] as number} />
        </Row>
      ))}
    </Column>
    {player}
    {rest}
    {task}
    {buttons}
    <Column gap={0} pin={{ left: 0, right: 0, top: 112, bottom: 118 }}>
      <Layer grow />
      <Layer grow>
        <Layer pin={{ left: 0, right: 0, top: HANDLE / -2, bottom: 0 }}>{ranking}</Layer>
      </Layer>
      <Layer grow />
    </Column>
  </Panel>
))
