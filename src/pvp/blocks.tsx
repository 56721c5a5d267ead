import { FILLED, Image, Layer, List, PanelHolder } from '../ui/blocks'

/** `PanelPage`: pictures that lead to its panels; a single one is hidden */
export function PanelTabs() {
  const tab = (
    <Layer name="tab" is="PanelPageTab" width={106} height={100} with={{ XButton: {} }}>
      <Image name="imgIcon" width={104} height={98} />
    </Layer>
  )
  return <List name="listTab" horizontal centre cell={tab} gap={44} height={104} padding={[2, 2, 2, 2]} />
}

/** the panels themselves, one over the other; their layouts lie in the folder */
export function Panels({ folder, names }: { folder: string; names: readonly string[] }) {
  return (
    <Layer grow>
      {names.map((name) => (
        <PanelHolder name={name} is={name} prefab={`gui/${folder}/${name}`} grow={false} pin={FILLED} hidden />
      ))}
    </Layer>
  )
}
