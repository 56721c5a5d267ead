// Parts of the permanent draws.
import type { Child } from '../../engine/jsx/jsx-runtime'
import { FILLED, Holder, Image, Layer, PanelHolder, type Placed } from '../../ui/blocks'

/** text about the guaranteed prize -> its quality */
export const PRIZES = { 'hunt.purple': 4, 'hunt.orange': 5, 'hunt.red': 6, 'hunt.rare': 5 } as const
export type Prize = keyof typeof PRIZES

/** The altar with the vessel. */
export function Vessel({ pin = { centreX: 0, centreY: -50 } }: Pick<Placed, 'pin'>) {
  return (
    <Layer name="vessel" width={440} height={440} pin={pin}>
      <Image image="findbaby1#altar" size={440} pin={{ centreX: 0, centreY: 0 }} />
      <Holder name="bgEff" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      <Holder name="boxEff1" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
  )
}

interface PanelsProps {
  /** classes of the panels, which are also the names of their layouts */
  names: readonly string[]
  /** name of the node that blocks all touches while a vessel opens */
  blocker: string
  /** names of the panels' nodes, if they differ from the classes */
  places?: readonly string[]
  /** nodes behind the panels */
  behind?: Child
  /** nodes over the panels */
  children?: Child
}

/** Panels of several tabs at the same place. */
export function BlockedPanels({ names, blocker, places = names, behind, children }: PanelsProps) {
  return (
    <Layer grow>
      {behind}
      {names.map((name, at) => (
        <PanelHolder name={places[at]} is={name} prefab={`gui/findbaby/${name}`} grow={false} pin={FILLED} hidden />
      ))}
      {children}
      <Layer name={blocker} pin={FILLED} with={{ BlockInput: {} }} hidden />
    </Layer>
  )
}
