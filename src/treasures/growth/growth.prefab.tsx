/*
 * Lays out the growth window as one page: three hidden panels, each with a view of its own, share
 * a layer with a column that holds the stage, its two arrow knobs and an empty sheet below. A
 * hidden node above them carries a BlockInput, so showing it stops taps over the whole page.
 */
import { LING_QI, SAND } from '../../app/items/things'
import { prefab } from '../../engine/jsx/prefab'
import { Column, FILLED, Knob, Layer, Page, PanelHolder, Tabs } from '../../ui/blocks'
import { TREASURE_SHEET, TREASURE_STAGE } from '../blocks'

/** over the whole page, beyond the room of the tabs */
const OVER_ALL = { left: 0, right: 0, top: -140, bottom: -140 }

/**
 * The view's name serves twice, as the holder's component and as the end of its prefab path, so
 * both must bear the same name.
 */
const panel = (name: string, view: string) => (
  <PanelHolder name={name} is={view} prefab={`gui/equip/${view}`} grow={false} pin={FILLED} hidden />
)

export default prefab('gui/equip/EquipArtifactMainWin', () => (
  <Page
    place="waterfall"
    grounded
    title="cards.sx"
    help
    costs={[LING_QI, SAND]}
    bare
    foot={<Tabs name="tabBar" tabWidth={218} />}
  >
    <Layer grow>
      {panel('starPanel', 'EquipArtifactUpStarWin')}
      {panel('essencePanel', 'EquipArtifactEssenceView')}
      {panel('spiritPanel', 'EquipArtifactSpiritView')}
      <Column gap={0} pin={FILLED}>
        <Layer {...TREASURE_STAGE}>
          <Knob name="btnL" sign="back" pin={{ left: 16, bottom: 152 }} />
          <Knob name="btnR" sign="next" pin={{ right: 16, bottom: 152 }} />
        </Layer>
        <Layer height={TREASURE_SHEET} />
      </Column>
      <Layer name="unClickNode" pin={OVER_ALL} with={{ BlockInput: {} }} hidden />
    </Layer>
  </Page>
))
