// Layouts of rankings, which `RaceBoard` fills.
import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import { ServersBubble } from '../../pvp/blocks'
import { PlaceMark } from '../../ranks/blocks'
import {
  Button,
  Column,
  FILLED,
  Head,
  Holder,
  Image,
  ImageButton,
  Label,
  Layer,
  Link,
  List,
  Rewards,
  RichText,
  Row,
} from '../../ui/blocks'

/**
 * Lays out a ranking as named nodes, which components look up to fill: one row of a list, and the
 * whole view around it. `RaceView` puts the scene at the back, then the node `board` with three
 * stages, the time, buttons, the list and the player's own row, and the tools last. The caller
 * passes component names as texts, so each must be registered under exactly that name. Renaming a
 * node here breaks code that looks it up by name.
 */
interface RowProps {
  name: string
  /** component of the row, a `RaceItem` */
  is: string
  /**
   * Changes only the row's background; the player's row has the same nodes as the others.
   */
  own?: boolean
  /** further nodes beside the likes */
  children?: Child
}

/**
 * Further nodes take their room from the texts: with children the text column shrinks from 190 to
 * 140 and the gaps from 7 to 4. The awards grow into whatever is left.
 */
export function RaceRow({ name, is, own, children }: RowProps) {
  return (
    <Row name={name} is={is} on={own ? 'rowOwn' : 'row'} height={116} gap={children ? 4 : 7} padding={[2, 12, 6, 8]}>
      <PlaceMark width={78} />
      <Layer width={76} height={76}>
        <Image image="common1#player1" size={64} opacity={90} />
        <Head name="iconRole" size={76} />
      </Layer>
      <Column width={children ? 140 : 190} gap={0}>
        <Label name="labName" look="strong" size={24} />
        <Label name="labInfo" look="small" tone="power" size={20} lines={2} />
      </Column>
      {/* room for four awards */}
      <Rewards name="listAward" grow step={10} gap={2} centre={false} />
      {children}
      <Layer width={60} height={60}>
        <ImageButton name="btnZan" width={60} height={60}>
          <Label name="labZan" look="count" size={20} align="centre" pin={{ left: 0, right: 0, bottom: -6 }} />
        </ImageButton>
      </Layer>
    </Row>
  )
}

/** a stage for one of the best three; `is` names a `RaceFigure` */
const podium = (is: string, place: number, middle: number, width: number, height: number) => (
  <Layer name={`modelItem${place}`} is={is} width={width} height={height} pin={{ centreX: middle, bottom: 12 }}>
    <Image image="skin#stage" width={width} height={84} pin={{ bottom: 46 }} />
    <Image
      name="imgEmpty"
      image="common1#nobody"
      size={150}
      opacity={190}
      with={{ VacantMark: {} }}
      pin={{ centreX: 0, bottom: 88 }}
    />
    <Holder name="spine" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 90 }} />
    <Column name="bg3" on="glass" gap={-4} padding={[3, 6, 5, 6]} pin={{ left: 0, right: 0, bottom: 0 }} hidden>
      <Label name="labName" look="light" size={22} align="centre" />
      <Label name="labValue1" look="golden" size={21} align="centre" />
    </Column>
    <Layer name="btnArea" pin={FILLED} with={{ BaseButton: {} }} />
    <Image image={`rank1#rank_${place}`} size={50} pin={{ left: 10, bottom: 188 }} />
  </Layer>
)

interface RaceProps {
  /**
   * Template from which the list makes its cells, whereas `own` is placed in the layout just once.
   */
  row: SavedNode
  own: Child
  /** component of the figures */
  figure: string
  /** nodes behind the figures */
  scene: Child
  /** buttons above the figures, which the view handles */
  tools: Child
  /**
   * Height of the area with the stages. It also moves the bubble of servers, which sits at height
   * + 76: 390 by default and 426 for a height of 350.
   */
  height?: number
}

/** Layout of a ranking: the best three on their stages, the list, and the player's own place below. */
export function RaceView({ row, own, figure, scene, tools, height = 314 }: RaceProps) {
  // The second place stands left of the first and the third right of it, both 226 from the middle.
  // Half widths of 108 and 103 leave 15 between neighbouring stages.
  return (
    <Layer pin={FILLED}>
      {scene}
      <Column name="board" is="RaceBoard" gap={0} pin={FILLED}>
        <Layer height={height}>
          {podium(figure, 1, 0, 216, 300)}
          {podium(figure, 2, -226, 206, 262)}
          {podium(figure, 3, 226, 206, 262)}
          <Row gap={6} height={44} on="pill" padding={[0, 16, 0, 16]} pin={{ left: 14, top: 12 }}>
            <RichText name="labTime" look="light" size={21} />
          </Row>
        </Layer>
        <Column grow gap={8} padding={[14, 20, 12, 20]}>
          <Image image="skin#sheet" sliced pin={{ left: -5, right: -5, top: -8, bottom: -4 }} />
          <Row height={60} gap={10}>
            <Label name="labelTitle" look="heading" grow />
            <Link name="labArea" text="events.servers" width={112} />
            <Button name="btnGo" size="small" means="agree" text="task.goto" hidden />
            <Button name="btnAward" size="small" means="neutral" text="events.awards" />
          </Row>
          <List name="listView" cell={row} grow />
          <Row height={40} justify="centre" on="pill" padding={[0, 20, 0, 20]} self="centre">
            <RichText name="labZanNum" look="light" size={21} />
          </Row>
          {own}
        </Column>
        <ServersBubble pin={{ right: 30, top: height + 76 }} />
      </Column>
      {tools}
    </Layer>
  )
}
