/*
 * Lays out the page and its bonds view, which reuses the older draw layout. The node names must
 * match those that FindBabyPage looks up and registers.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Page, PictureTabs } from '../../ui/blocks'
import { BlockedPanels } from '../hunt/blocks'
import { olderDraw } from '../hunt/page/page.prefab'

const page = prefab('gui/findbaby/FindBabyPage', () => (
  <Page image="findbaby1_bg#bg_xxg" bare back="btnClose" foot={<PictureTabs name="tabNode" is="FindBabyTabItem" />}>
    <BlockedPanels names={['TreasureView', 'FindBabyView']} blocker="nodeClick" />
  </Page>
))

const bonds = prefab('gui/findbaby/FindBabyView', () => olderDraw('hunt.red'))

export default [page, bonds]
