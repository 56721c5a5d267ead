// The panel of a building, at the lower end of the war's scene.
import type { IconName } from '../../../../../art/kit/icon-table'
import type { SavedNode } from '../../../../engine/jsx/jsx-runtime'
import {
  Button,
  Column,
  FILLED,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  Link,
  nodeRef,
  paper,
  placed,
  Row,
  type Word,
} from '../../../../ui/blocks'
import { Bubble, CellScroll, fromLeft, WarBar, WarHead } from '../blocks'

/**
 * Builds the same path as warImage in look.ts.
 */
const image = (name: string): string => `gui/ziroduvmeet/img/ziroduvmain#${name}`

/** the height by which the panel slides out of view */
const HEIGHT = 500
/**
 * Room for one row: three heads of 130 with two gaps of 15 in Queues.ts are exactly 420 wide, and
 * their height of 88 fits into 92. A second row has to be scrolled to.
 */
const LIST = { width: 420, height: 92 } as const
/**
 * The size of each of the three facts. The HP bar with its help button needs 162 + 4 + 44 = 210 of
 * the 216.
 */
const THIRD = { width: 216, height: 56 } as const

interface QueueProps {
  /**
   * Must equal the list's index in KINDS of Queues.ts, since the names of the nodes are made from
   * it.
   */
  at: 0 | 1 | 2
  icon: IconName
  title: Word
  go: Word
  empty: Word
}

/**
 * One list with its title and the two ways to open all teams. For index 0 the code finds its parts
 * as teamTipBtn0, goText0, Scroll0 and kongLabel0. The padding leaves 98 - 1 - 5 = 92 for the
 * list, which is the height in LIST.
 */
function Queue({ at, icon, title, go, empty }: QueueProps) {
  return (
    <Row on="panelLight" height={98} gap={8} padding={[1, 10, 5, 10]}>
      <Layer name={`teamTipBtn${at}`} width={64} height={64} with={{ XButton: {} }}>
        <Image image="skin#medal" pin={FILLED} />
        <Icon icon={icon} size={46} pin={{ centreX: 0, centreY: 2 }} />
      </Layer>
      <Column gap={0} grow align="start">
        <Label text={title} look="strong" />
        <Link name={`goText${at}`} text={go} />
      </Column>
      <CellScroll name={`Scroll${at}`} content={`NodeList${at}`} {...LIST}>
        <Label
          name={`kongLabel${at}`}
          text={empty}
          look="small"
          align="centre"
          pin={{ left: 0, right: 0, centreY: 0 }}
        />
      </CellScroll>
    </Row>
  )
}

/**
 * Template for the entries of attackers and defenders, which Queues takes by its name. Its width
 * and height also set the grid there, so a wider head would no longer fit three times into LIST.
 */
const head = <WarHead name="roleItem" width={130} height={88} size={78} pin={{ loose: true }} hidden />

/**
 * Template for a fight, also taken by name. It is as wide as the list, because fights stand one
 * below the other and not in columns.
 */
const fight: SavedNode = fromLeft(
  <Row
    name="roleBattleItem"
    is="ZiroDuvBattleRoleView"
    {...LIST}
    height={88}
    gap={16}
    justify="centre"
    pin={{ loose: true }}
    hidden
  >
    <WarHead name="tBattleLrole" size={80} />
    <Column gap={0} align="centre" width={130}>
      <Image image={image('icon_zhandou')} size={40} />
      <Label name="timeBattle" look="strong" size={22} align="centre" />
    </Column>
    <WarHead name="tBattleRrole" size={80} />
  </Row>,
)

/**
 * Scrolls the three lists as a whole, and updateView moves it to the top for a new building. The
 * rows fill it exactly: 3 * 98 + 2 * 6 = 306. Both references are paths of node names, so renaming
 * view or queues breaks them.
 */
const queues = placed(
  { name: 'teamScro', height: 306 },
  'scroll',
  {
    Layout: { align: 'stretch' },
    ScrollView: { content: nodeRef('view/queues'), view: nodeRef('view'), vertical: true },
  },
  [
    placed({ name: 'view', pin: FILLED }, 'view', { Layout: {}, Mask: {} }, [
      <Column name="queues" gap={6} pin={{ left: 0, right: 0, top: 0 }}>
        <Queue at={0} icon="attack" title="ziroduvmeet.attackers" go="ziroduvmeet.gotoact" empty="ziroduvmeet.nobody" />
        <Queue
          at={1}
          icon="defence"
          title="ziroduvmeet.defenders"
          go="ziroduvmeet.gotodef"
          empty="ziroduvmeet.nobody"
        />
        <Queue at={2} icon="arena" title="ziroduvmeet.fights" go="ziroduvmeet.gotolook" empty="ziroduvmeet.noFight" />
      </Column>,
    ]),
  ],
)

/** The building's points, the time of the way, and the building's HP. */
const facts = (
  <Row height={THIRD.height} gap={8} justify="centre">
    <Row {...THIRD} gap={4} justify="centre">
      <Icon icon="starMedal" size={40} />
      <Label name="dianNum" look="strong" size={24} />
      <Knob name="click1" sign="help" size={44} />
    </Row>
    <Layer {...THIRD}>
      <Row name="icon_daojishi" gap={4} justify="centre" pin={FILLED}>
        <Icon icon="limited" size={40} />
        <Label name="dwTime" look="strong" size={24} />
        <Knob name="click2" sign="help" size={44} />
      </Row>
    </Layer>
    <Row {...THIRD} gap={4} justify="centre">
      <WarBar name="dProgress" bar="dBar" value="dhp" width={162} height={28} />
      <Knob name="click3" sign="help" size={44} />
    </Row>
  </Row>
)

/**
 * Button, label and switch start hidden, because showParts reveals them only once the team's
 * position has been judged.
 */
const actions = (
  <Layer height={80}>
    <Button name="sxJunBtn" means="danger" width={250} pin={{ centreX: 0, centreY: 0 }} hidden />
    <Row gap={4} pin={{ right: 0, centreY: 0 }}>
      <Label name="autoLabe" text="ziroduvmeet.auto" look="small" size={20} hidden />
      <Layer name="autoBtn" width={60} height={60} with={{ XButton: {} }} hidden>
        <Image name="autoMark" image={image('icon_suod01')} size={48} pin={{ centreX: 0, centreY: 0 }} />
      </Layer>
    </Row>
  </Layer>
)

/**
 * Starts hidden and a full height below the lower edge. The content needs 32 + 56 + 4 + 306 + 4 +
 * 80 + 6 = 488 of the 500, so little room is left for a taller part. The templates stand outside
 * the column and take no space in it.
 */
export const buildingPanel = (
  <Layer
    name="bownMesBox"
    is="ZiroDuvBuildToDoView"
    height={HEIGHT}
    pin={{ left: 0, right: 0, bottom: -HEIGHT }}
    with={{ BlockInput: {} }}
    hidden
  >
    {paper}
    <Column gap={4} padding={[32, 20, 6, 20]} pin={FILLED}>
      {facts}
      {queues}
      {actions}
    </Column>
    <Layer on="nameRibbon" pin={{ centreX: 0, top: -34 }} minWidth={280} height={64} padding={[0, 64, 6, 64]}>
      <Label name="buildName" look="golden" size={28} align="centre" />
    </Layer>
    <Layer width={0} height={0} pin={{ centreX: 0, top: 120 }}>
      <Bubble name="tipTxtBox" label="miaoLabel" />
    </Layer>
    {head}
    {fight}
  </Layer>
)
