/*
 * Lays out the panel that SVIPShopView fills; the view finds the title and the list by the names
 * imgTitle and listView.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Image, List } from '../../ui/blocks'
import { OfferPanel } from '../../welfare/blocks'
import { GiftPack } from '../blocks'

export default prefab('gui/welfare/SVIPShopView', () => (
  <OfferPanel height={210} scene={<Image name="imgTitle" width={720} height={230} pin={{ top: 0 }} />}>
    <List name="listView" cell={<GiftPack name="vipPack" />} gap={8} grow empty="events.soldOut" />
  </OfferPanel>
))
