/*
 * Stacks one hidden holder for each name in PANELS on a bare page, so that the window can show the
 * one asked for.
 */
import { prefab } from '../../engine/jsx/prefab'
import { FILLED, Layer, Page, PanelHolder } from '../../ui/blocks'
import { PANELS } from './names'

export default prefab('gui/role/RolePanelsWin', () => (
  <Page place="pines" title="role.heroPanels" bare>
    <Layer grow>
      {PANELS.map((name) => (
        <PanelHolder name={name} is={name} prefab={`gui/role/${name}`} pin={FILLED} hidden />
      ))}
    </Layer>
  </Page>
))
