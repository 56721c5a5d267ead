/*
 * Lays out the wonderland windows: the page with its entrance and board, the challenge of the
 * lord, the victory, the revival prompt and the help. Components and tests find the nodes by the
 * names given here, so a renamed node must be renamed there too. The board takes its size and the
 * numbering of its cells from ROWS and COLUMNS, and the entrance and the board both start hidden,
 * so code has to reveal the one it needs.
 */
import { Result } from '../../battle_view/result/result.prefab'
import { prefab } from '../../engine/jsx/prefab'
import { LifeBar } from '../../formations/cells/Figure'
import { TeamCells } from '../../formations/panels/blocks'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Grid,
  Holder,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  Page,
  Rewards,
  RichText,
  Row,
  Stars,
  Window,
} from '../../ui/blocks'
import { pictureWindow } from '../../ui/windows/common.prefab'
import { CELLS, COLUMNS, ROWS } from './board'

const CELL = 112
const GAP = 6
/**
 * Comes to 5 * 118 + 22 = 612 by 6 * 118 + 22 = 730. The grids are 22 narrower than this, 590,
 * which holds five cells and four gaps, 584 in all.
 */
const BOARD = { width: COLUMNS * (CELL + GAP) + 22, height: ROWS * (CELL + GAP) + 22 } as const
/** rows are counted from below, and drawn from above */
const keys = Array.from({ length: CELLS }, (_, at) => {
  // The grid is filled from the upper left, while cells are numbered from the lower left. Position
  // 0 gives (6 - 0 - 1) * 5 + 0 + 1 = 26 and position 29, the lower right, gives 5. This must
  // match the numbering in the board module, or taps and effects would land on other cells.
  const row = Math.floor(at / COLUMNS)
  return (ROWS - row - 1) * COLUMNS + (at % COLUMNS) + 1
})

/**
 * The name carries the cell's number, so itemCell26 is the upper left one. The brick follows the
 * floor and the number and so covers them when shown; effects come last, over everything in the
 * cell.
 */
function BoardCell({ id }: { id: number }) {
  return (
    <Layer name={`itemCell${id}`} is="WonderLandCell" width={CELL} height={CELL} with={{ BaseButton: {} }}>
      <Image image="wonderland#floor" pin={FILLED} />
      <Label name="labNum" look="golden" size={44} align="centre" pin={{ left: 4, right: 4, centreY: 0 }} />
      <Image name="imgBrick" pin={FILLED} hidden />
      <Holder name="nodeEffects" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
  )
}

/** effects above all cells: fires that glow and burst */
const above = (
  <Grid columns={COLUMNS} gap={GAP} width={BOARD.width - 22} pin={{ centreX: 0, centreY: 0 }}>
    {keys.map((key) => (
      <Layer width={CELL} height={CELL}>
        <Holder name={`eff${key}`} width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      </Layer>
    ))}
  </Grid>
)

/**
 * This grid has the same columns, gap and width as the one for the effects, which puts each eff
 * holder over the middle of its cell. Change both together.
 */
const chess = (
  <Layer name="nodeChess" is="WonderLandChess" {...BOARD}>
    <Image image="wonderland#frame" pin={FILLED} />
    <Grid columns={COLUMNS} gap={GAP} width={BOARD.width - 22} pin={{ centreX: 0, centreY: 0 }}>
      {keys.map((key) => (
        <BoardCell id={key} />
      ))}
    </Grid>
  </Layer>
)

/**
 * Five slots and four gaps of 6 take 5 * 132 + 24 = 684 of the row's 720.
 */
const SLOT = { width: 132, height: 176 } as const

/**
 * place goes into the node's name and into the component's index, so the two can't differ.
 * nodeSpine and nodeRevive are mere points to hang skeletons on, the second 14 higher. labHurt
 * stays hidden because it is a pattern: playHurt clones it, then shows and moves the copy, which
 * is why it is pinned loose.
 */
function Slot({ place }: { place: number }) {
  return (
    <Layer
      name={`partnerItemNode${place}`}
      is="WonderPartnerCom"
      {...SLOT}
      with={{ BaseButton: {}, WonderPartnerCom: { index: place } }}
    >
      <Image name="imgNull" image="skin#slot" width={120} height={58} pin={{ centreX: 0, bottom: 42 }} />
      <Image image="skin#stage" width={128} height={50} pin={{ centreX: 0, bottom: 44 }} />
      <Holder name="nodeSpine" width={2} height={2} pin={{ centreX: 0, bottom: 66 }} />
      <Holder name="nodeRevive" width={2} height={2} pin={{ centreX: 0, bottom: 80 }} />
      <Label name="labLevel" look="count" size={20} pin={{ left: 4, top: 2 }} />
      <Stars name="stars" size={20} pin={{ centreX: 0, bottom: 42 }} />
      <LifeBar width={112} pin={{ centreX: 0, bottom: 28 }} />
      <Label name="labName" look="lightSmall" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 0 }} />
      <Image name="imgRevive" image="wonderland#img_revive" size={56} pin={{ centreX: 0, top: 44 }} hidden />
      <Label
        name="labHurt"
        look="lightStrong"
        tone="lightBad"
        size={30}
        align="centre"
        pin={{ loose: true }}
        width={130}
        hidden
      />
    </Layer>
  )
}

/**
 * The name goes to the label alone, so code can set the number without touching the icon.
 */
const counter = (icon: string, name: string) => (
  <Row gap={4} height={44}>
    <Image image={icon} size={40} />
    <Label name={name} look="light" size={23} />
  </Row>
)

/**
 * The number ties the highlight and the tag holder to their tool: imgSelect1 and nodeTag1 belong
 * to marking, imgSelect2 and nodeTag2 to opening. The opening tool stands first in the row
 * although it has number 2.
 */
const tool = (name: string, at: 1 | 2, image: string, text: 'wonderland.mark' | 'wonderland.open') => (
  <Layer name={name} width={132} height={76} with={{ BaseButton: {} }}>
    <Image image="skin#tabOff" sliced pin={FILLED} />
    <Image name={`imgSelect${at}`} image="skin#tabOn" sliced pin={FILLED} hidden />
    <Row gap={4} justify="centre" pin={{ left: 4, right: 4, top: 16 }}>
      <Image image={image} size={38} />
      <Label text={text} look="light" size={23} />
    </Row>
    <Holder name={`nodeTag${at}`} width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
)

/**
 * Fills the same area as the board, so showing both at once would lay one over the other. The
 * portal has a button component of its own besides btnEnter.
 */
const entry = (
  <Layer name="nodeEntry" pin={FILLED} hidden>
    <Layer name="nodePortal" width={330} height={420} pin={{ right: 40, centreY: -30 }} with={{ BaseButton: {} }}>
      <Holder name="nodeGate" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
    <Holder name="nodeRole" width={2} height={2} pin={{ left: 160, centreY: -170 }} />
    <Layer on="bubble" width={430} height={110} pin={{ left: 230, centreY: 200 }}>
      <Label name="labSpeech" look="strong" lines={3} pin={{ left: 32, right: 24, top: 18 }} />
    </Layer>
    <Row justify="centre" pin={{ left: 0, right: 0, bottom: 60 }}>
      <Button name="btnEnter" text="wonderland.enter" means="forward" size="large" />
    </Row>
  </Layer>
)

/**
 * The order inside the inner layer counts: the effects follow the cells to lie over them, then
 * comes the exit marker, and imgEnd comes last to cover the whole board. nodeEnter has the size of
 * one cell and is pinned loose, so code can put it over a cell.
 */
const board = (
  <Column name="nodeBoard" gap={8} pin={FILLED} align="centre" hidden>
    <Row on="glass" gap={20} width={690} height={56} padding={[4, 18, 4, 18]} justify="between">
      {counter('wonderland#icon_box', 'labelBox')}
      {counter('wonderland#icon_boom', 'labelBoom')}
      {counter('wonderland#icon_boss', 'labelBoss')}
      {counter('wonderland#icon_flag', 'labelTag')}
    </Row>
    <Layer grow width={720}>
      <Layer {...BOARD} pin={{ centreX: 0, centreY: 0 }}>
        {chess}
        {above}
        <Layer name="nodeEnter" width={CELL} height={CELL} pin={{ loose: true }} hidden>
          <Holder name="nodeExit" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
          <Image name="img_jt" image="fairyland#img_arrow" width={44} height={50} pin={{ centreX: 0, top: -26 }} />
        </Layer>
        <Layer name="imgEnd" pin={FILLED} hidden>
          <Image image="wonderland#img_end" pin={FILLED} />
          <Label
            text="wonderland.end"
            look="golden"
            size={34}
            align="centre"
            pin={{ left: 20, right: 20, bottom: 90 }}
          />
        </Layer>
      </Layer>
    </Layer>
    <Row gap={6} justify="centre" width={720} height={SLOT.height}>
      {[1, 2, 3, 4, 5].map((place) => (
        <Slot place={place} />
      ))}
    </Row>
    <Layer height={6} />
  </Column>
)

/**
 * nodeFlights is the last child, so what is hung there is drawn over both the entrance and the
 * board. The tools stand in the foot, outside nodeBoard, and hiding the board doesn't hide them.
 */
const page = prefab('gui/wonderland/WonderLandPage', () => (
  <Page
    title="wonderland.title"
    image="gui/wonderland/img/wonderland_bg/bg3"
    imageName="imgScene"
    bare
    foot={
      <Row gap={10}>
        <Knob name="btnRules" sign="help" size={68} />
        <Label name="labelTime" look="lightSmall" grow lines={2} />
        {tool('tagUnSelectedNode', 2, 'wonderland#icon_open', 'wonderland.open')}
        {tool('tagSelectedNode', 1, 'wonderland#icon_flag', 'wonderland.mark')}
        <Button name="btnRank" text="wonderland.rank" means="neutral" size="small" width={104} height={72} />
      </Row>
    }
  >
    <Layer grow>
      {entry}
      {board}
      <Holder name="nodeFlights" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
  </Page>
))

const challenge = prefab('gui/wonderland/WonderLandChallengeWin', () => (
  <Window title="wonderland.boss" gap={16}>
    <TeamCells is="TeamInfoPanel4" name="formatPanel" width={528} />
    <Column on="panel" gap={6}>
      <Label text="wonderland.award" look="small" align="centre" />
      <Rewards name="listAward" step={4} />
    </Column>
    <Row justify="centre">
      <Button name="btnGo" text="copy.tz" means="danger" size="large" />
    </Row>
  </Window>
))

const won = prefab('gui/wonderland/WonderLandSuccWin', () => <Result isWon />)

/**
 * btnAd starts hidden, so the prompt offers just cancel and sure until code reveals it.
 */
const rebirth = prefab('gui/wonderland/WonderLandRebirthWin', () => (
  <Window title="common.prompt" gap={18}>
    <RichText name="labContent" look="strong" align="centre" />
    <RichText name="labContent2" look="small" align="centre" />
    <Rewards name="listView" />
    <Layer name="toggle" hidden height={2} />
    <Buttons gap={24}>
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnAd" text="wonderland.revive_ad" means="agree" hidden>
        <Icon name="Sprite" icon="ticket" size={36} />
      </Button>
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

const help = prefab('gui/wonderland/WonderLandHelpWin', pictureWindow)

/**
 * The last part of each prefab's path is the name of a view registered for this dungeon.
 */
export default [page, challenge, won, rebirth, help]
