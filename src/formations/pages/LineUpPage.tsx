/*
 * Builds the node tree of the pages on which a line-up is placed. The battlefield goes to `Page`
 * as its scene, while the race selector, the unit list and the confirming button are its children.
 * The props choose the variant: `wounded` and `tagged` change the list cell and the figures, the
 * others add or replace whole nodes. The page classes look nodes up by name, for example
 * `boxField`, `listView` and `btnSave`, so a name changed here has to be changed there too.
 */
import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import { RaceSelector } from '../../items/widgets/RaceSelector'
import { FormatCell } from '../../partners/cells/FormatCell'
import {
  Column,
  EmptyMark,
  Entrance,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  List,
  MainButton,
  Page,
  type Placed,
  Row,
} from '../../ui/blocks'
import { AureoleButton, HaloBadge } from '../bonuses/badges'
import { Figure } from '../cells/Figure'
import { WOUNDED } from '../cells/wounded'

/**
 * Spread into the row `compAlone`, which `PartnerFormatPage` looks up as a `FormatSide`. The
 * settings in `with` are keyed by the name given in `is`, so the two have to change together.
 */
const ALONE = { is: 'FormatSide', with: { FormatSide: { hasCompanions: true } } } as const

/** points on the battlefield count from the lower left corner */
const ground = (name: string, children?: Child, hidden?: boolean): SavedNode => ({
  ...(
    <Layer name={name} pin={FILLED} hidden={hidden}>
      {children}
    </Layer>
  ),
  anchor: [0, 0],
})

/**
 * Built once when the module loads, so each call of `LineUpPage` uses this same object; don't
 * change it in place.
 */
const power = (
  <Row name="nodePower" on="pill" height={46} gap={6} padding={[0, 20, 0, 10]}>
    <Icon icon="power" size={34} />
    <Label name="labPower" look="golden" />
  </Row>
)

/**
 * `props` is spread last and so wins over the name and gap set here. `Player` uses it to pin the
 * row, while in `compAlone` the row takes its place from its parent.
 */
const companions = (props?: Placed) => (
  <Row name="nodeMyBtns" gap={6} {...props}>
    <Entrance name="btnGodton" icon="lotus" text="cards.beauty" size={60} />
    <Entrance name="btnFairy" icon="butterfly" text="cards.fairy" size={60} />
    <Entrance name="btnMatrix" icon="yinYang" text="cards.matrix" size={60} />
  </Row>
)

const bonuses = (gap = 14) => (
  <Row gap={gap}>
    <HaloBadge size={58} />
    <AureoleButton size={58} />
  </Row>
)

/** Name and power of a player above the battlefield. The buttons for companions are between the two players. */
function Player({ name, isRight }: { name: string; isRight?: boolean }) {
  // The column has a fixed width so that the sums work out: 170 for the name, 10 for the gap and
  // 82 for the head make the 262 of the right side. The left side is 180 wider, for the companion
  // buttons.
  const words = (
    <Column gap={2} align={isRight ? 'end' : 'start'}>
      <Label name="labName" look="light" width={170} align={isRight ? 'right' : 'left'} />
      <Row gap={4}>
        <Icon icon="power" size={28} />
        <Label name="labPower" look="lightSmall" tone="golden" />
      </Row>
    </Column>
  )
  const head = <Head size={82} />
  // Starts hidden, since `PartnerFormatPage` shows the two players when there are enemies and
  // `compAlone` when there are none. The right side is mirrored, which leaves the head at the
  // outer edge on both sides.
  return (
    <Layer
      name={name}
      is="FormatSide"
      with={{ FormatSide: { hasHead: true, hasCompanions: !isRight } }}
      width={isRight ? 262 : 442}
      height={180}
      pin={isRight ? { right: 14, top: 10 } : { left: 14, top: 10 }}
      hidden
    >
      <Column gap={4} align={isRight ? 'end' : 'start'} pin={isRight ? { right: 0, top: 0 } : { left: 0, top: 0 }}>
        <Row gap={10}>{isRight ? [words, head] : [head, words]}</Row>
        {/* beside the heroes' wings */}
        {bonuses(4)}
      </Column>
      {!isRight && companions({ pin: { right: 0, top: 36 } })}
    </Layer>
  )
}

interface LineUpProps {
  /** units keep their HP between fights */
  wounded?: boolean
  /** each unit has a mark with the number of its line-up */
  tagged?: boolean
  /** replaces the battlefield while no line-up is selected */
  teams?: SavedNode
  /** nodes between the battlefield and the list */
  above?: Child
  /** replaces the button that confirms */
  button?: SavedNode
}

/** Layout of line-up pages: a battlefield, and a list of all units that can fight. */
export function LineUpPage({ wounded, tagged, teams, above, button }: LineUpProps) {
  // Template for the cells of `listView`. With `wounded` the cell carries `PartnerFormatCopyItem`,
  // the component that `PartnerFormatFairyPage` asks for to show the remaining life.
  const unit = (
    <FormatCell name="unit" is={wounded ? 'PartnerFormatCopyItem' : undefined} picked>
      {wounded && WOUNDED.cell}
      {tagged && <Image name="imgTag" width={48} height={27} pin={{ right: -6, top: 25 }} />}
    </FormatCell>
  )

  // The height is just a start value, as `PartnerFormatPage` sets it again from the size of the
  // page. `teams` lies beside `boxBattle` and not in it, so one can be hidden while the other is
  // shown.
  const field = (
    <Layer name="boxField" height={573}>
      <Layer name="boxBattle" pin={FILLED}>
        {ground('nodeMatrix', [
          <Holder name="matrix1" width={2} height={2} pin={{ loose: true }} />,
          <Holder name="matrix2" width={2} height={2} pin={{ loose: true }} />,
        ])}
        {ground('nodeRole', [
          <Holder name="role1" is="RoleImage" width={2} height={2} pin={{ loose: true }} />,
          <Holder name="role2" is="RoleImage" width={2} height={2} pin={{ loose: true }} />,
        ])}
        {ground(
          'nodeMark',
          <Image name="compImage" image="skin#slot" width={150} height={72} pin={{ loose: true }} />,
          true,
        )}
        {ground('nodeEnemies')}
        {ground(
          'nodeFormat',
          <Figure is={wounded ? 'PartnerFormatCopyImage' : undefined}>{wounded ? WOUNDED.figure : undefined}</Figure>,
        )}
        <Row name="compAlone" {...ALONE} justify="between" pin={{ left: 16, right: 16, top: 12 }}>
          <Row gap={14}>
            {power}
            {bonuses()}
          </Row>
          {companions()}
        </Row>
        <Player name="compMine" />
        <Player name="compEnemy" isRight />
      </Layer>
      {teams}
    </Layer>
  )
  // The hint gives way to whatever is passed as `above`; the test is for undefined, so even null
  // would remove the hint.
  return (
    <Page place="pines" title="cards.format" scene={field}>
      {above}
      <RaceSelector name="compSelector" />
      {above === undefined && <Label text="cards.formatHint" look="small" align="centre" />}
      <Layer grow>
        <List name="listView" columns={5} gap={[0, 8]} cell={unit} pin={FILLED} />
        <EmptyMark name="imgNothing" text="cards.noPartner" pin={{ top: 20 }} />
      </Layer>
      {button ?? <MainButton name="btnSave" text="common.sure" taps="once" />}
    </Page>
  )
}
