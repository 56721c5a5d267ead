// Layouts of teams in other windows. `is` names the component, which the view finds and gives a team.
import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import {
  Column,
  Grid,
  Head,
  Image,
  Item,
  Label,
  Layer,
  type Placed,
  Progress,
  Row,
  type SiteName,
} from '../../ui/blocks'
import { AureoleButton, HaloBadge } from '../bonuses/badges'
import { Figure, LifeBar } from '../cells/Figure'

/** partners and the hero */
const PLACES = [1, 2, 3, 4, 5, 6] as const

/** TeamInfoPanel: figures at their places, which count from the lower left corner. `land`: picture of the ground */
export function StandingTeam({ land, ...props }: Placed & { land?: SiteName }) {
  // Built apart from the panel so that its anchor can be replaced below. The panel finds a place
  // by its index among the children, so place1 must stay first and nothing else may stand between
  // the figures.
  const team = (
    <Layer name="teamNode" pin={{ left: 0, right: 0, top: 0, bottom: 0 }}>
      {PLACES.map((place) => (
        <Figure name={`place${place}`} />
      ))}
    </Layer>
  )
  // The ground picture, 720 by 1680, is larger than the panel of 560 by 480, so it sits in a
  // masked layer. Without land, that layer is left out as well.
  return (
    <Layer name="TeamInfoPanel" is="TeamInfoPanel" width={560} height={480} {...props}>
      {land && (
        <Layer pin={{ left: 0, right: 0, top: 0, bottom: 0 }} with={{ Mask: {} }}>
          <Image image={`picture@land/${land}`} width={720} height={1680} pin={{ centreX: 0, centreY: 130 }} />
        </Layer>
      )}
      {{ ...team, anchor: [0, 0] }}
      <Layer name="titleNode" height={64} pin={{ left: 0, right: 0, top: 0 }}>
        <Label text="cards.team" look="golden" size={30} align="centre" pin={{ left: 0, right: 0 }} />
      </Layer>
    </Layer>
  )
}

/**
 * Each name serves as node name, component name and prefab name, so it must match a class
 * registered in cellPanels.ts.
 */
type Kind = 'TeamInfoPanel2' | 'TeamInfoPanel3' | 'TeamInfoPanel4' | 'TeamInfoPanel6'

/**
 * TeamInfoPanel3 and TeamInfoPanel4 both write to this label by its name, so they can share it.
 */
const power = <Label name="labPower" look="strong" tone="power" align="centre" />
const bonuses = (
  <Row gap={16} justify="centre">
    <HaloBadge size={60} />
    <AureoleButton size={60} />
    <Label name="labHalo" look="small" lines={6} width={260} />
  </Row>
)
/**
 * The mapped type demands an entry for each kind, so a kind without further parts says undefined.
 */
const BELOW: { readonly [kind in Kind]: Child } = {
  TeamInfoPanel2: undefined,
  TeamInfoPanel3: power,
  TeamInfoPanel4: power,
  TeamInfoPanel6: bonuses,
}

/** A row of cells, with the further parts of its kind. */
export function TeamCells({ is, step = 6, ...props }: Placed & { is: Kind; step?: number }) {
  return (
    <Column name={is} is={is} gap={8} {...props}>
      <Row name="teamNode" gap={6} justify="centre">
        {PLACES.map((place) => (
          <Item name={`place${place}`} step={step} />
        ))}
      </Row>
      {BELOW[is]}
    </Column>
  )
}

/** a cell with the remaining HP of its unit */
function woundedItem(name: string): SavedNode {
  const item = <Item name={name} step={6} />
  // Copies the cell instead of changing it, and adds the bar after its other children. The bar
  // starts hidden and reaches 4 below the cell.
  return { ...item, children: [...(item.children ?? []), <LifeBar pin={{ left: 4, right: 4, bottom: -4 }} hidden />] }
}

/**
 * The side ends each name that showFighter() and fillTeam() look up, such as labPower1. Six cells
 * in three columns make two rows, and the wider gap of 8 leaves room for bars that reach below
 * their cells.
 */
function Fighter({ side, wounded, children }: { side: 0 | 1; wounded?: boolean; children?: Child }): SavedNode {
  return (
    <Column gap={6} align="centre" width={250}>
      <Head name={`iconHead${side}`} size={88} />
      <Label name={`labName${side}`} look="strong" align="centre" width={240} />
      <Label name={`labPower${side}`} tone="power" align="centre" width={240} />
      {children}
      <Grid name={`teamNode${side}`} columns={3} gap={wounded ? 8 : 4} width={248}>
        {PLACES.map((place) => (wounded ? woundedItem(`place${place}`) : <Item name={`place${place}`} step={6} />))}
      </Grid>
    </Column>
  )
}

const origin = (side: 0 | 1) => (
  <Column gap={2} width={240}>
    <Label name={`labServerName${side}`} look="small" align="centre" />
    <Label name={`labGuildName${side}`} look="small" align="centre" />
    <Progress name={`pbHp${side}`} value="" colour="green" height={22} />
  </Column>
)

interface FacingProps extends Placed {
  is: 'TeamInfoPanel5' | 'TeamInfoPanel7' | 'TeamInfoPanel8' | 'TeamInfoPanel9'
}

const BORDER = '#cdb384'

/** Two teams beside each other, the player's own on the left. */
export function FacingTeams({ is, ...props }: FacingProps) {
  // Only TeamInfoPanel8 writes server, guild and HP, so the other kinds get no nodes for them.
  const more = (side: 0 | 1) => (is === 'TeamInfoPanel8' ? origin(side) : undefined)
  // Only the player's side can have life bars, as showLives() in TeamInfoPanel9 goes through
  // teamNode0 alone.
  return (
    <Row name={is} is={is} gap={28} align="start" justify="centre" {...props}>
      <Fighter side={0} wounded={is === 'TeamInfoPanel9'}>
        {more(0)}
      </Fighter>
      <Label sign="VS" look="windowTitle" align="centre" pin={{ centreX: 0, top: 22 }} />
      {/* without it both teams read as one */}
      <Layer width={2} fill={BORDER} pin={{ centreX: 0, top: 112, bottom: 4 }} />
      <Fighter side={1}>{more(1)}</Fighter>
    </Row>
  )
}
