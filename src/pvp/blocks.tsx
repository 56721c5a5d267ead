import type { Pin } from '../engine/layout'
import { ClaimButton, Column, FILLED, Image, Item, Label, Layer, List, Progress, Rays, Row } from '../ui/blocks'

export interface Winner {
  readonly across: number
  readonly width: number
  /** height and size of the figure on the podium */
  readonly feet: number
  readonly size: number
}
/** the first three players of a contest; the best one is the largest */
export const WINNERS: readonly Winner[] = [
  { across: 0, width: 252, feet: 212, size: 1.8 },
  { across: -238, width: 210, feet: 166, size: 1.25 },
  { across: 238, width: 210, feet: 146, size: 1.25 },
]

/** at the foot of its layer, with light behind the winners */
export const podium = [
  <Layer pin={FILLED} with={{ Mask: {} }}>
    <Rays size={900} pin={{ centreX: 0, bottom: -30 }} />
  </Layer>,
  <Image image="peakDuel1#podium" width={720} height={300} pin={{ bottom: 0 }} />,
]

/** `PanelPage`: pictures that open its panels; a single one is hidden */
export function PanelTabs() {
  const tab = (
    <Layer name="tab" is="PanelPageTab" width={100} height={92} with={{ XButton: {} }}>
      <Image name="imgIcon" width={98} height={92} />
    </Layer>
  )
  return <List name="listTab" horizontal centre cell={tab} gap={48} height={96} padding={[2, 2, 2, 2]} />
}

/** `TaskLineItem`: a task, its progress and its award */
export function TaskLine({ is }: { is: string }) {
  return (
    <Row name="task" is={is} on="row" height={124} gap={12} padding={[0, 14, 8, 14]}>
      <Item name="item" step={6} />
      <Column grow gap={8}>
        <Label name="labelDec" look="strong" size={24} lines={2} />
        <Progress name="progress" value="labelPro" />
      </Column>
      <ClaimButton size="small" done="imgGet" />
    </Row>
  )
}

/** The servers whose players meet, for `listenToServers`; a tap anywhere closes the bubble. */
export function ServersBubble({ pin }: { pin: Pin }) {
  return (
    <Layer name="boxArea" pin={FILLED} with={{ BaseButton: {}, BlockInput: {} }} hidden>
      <Column on="bubble" width={300} height={330} gap={6} padding={[18, 20, 18, 20]} pin={pin}>
        <Label text="arena.servers" look="strong" align="centre" />
        <List
          name="listArea"
          cell={
            <Row name="server" is="ArenaServerItem" height={36}>
              <Label name="lbArea" grow />
            </Row>
          }
          grow
        />
      </Column>
    </Layer>
  )
}
