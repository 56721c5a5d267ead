// What the standing draws look like.
import type { Child } from '../../engine/jsx/jsx-runtime'
import { FILLED, Holder, Image, Layer, PanelHolder, type Placed } from '../../ui/blocks'

/** what so many draws are sure to bring, with its quality */
export const PRIZES = { 'hunt.purple': 4, 'hunt.orange': 5, 'hunt.red': 6, 'hunt.rare': 5 } as const
export type Prize = keyof typeof PRIZES

/** The altar on which a vessel waits and opens. */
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
  /** classes of the panels, whose layouts bear their names */
  names: readonly string[]
  /** takes all touches while a vessel opens */
  blocker: string
  /** names of their places, where they have others */
  places?: readonly string[]
  /** what stands behind them */
  behind?: Child
  /** what lies over them */
  children?: Child
}

/** Tabs one over the other. */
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
