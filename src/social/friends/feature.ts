/*
 * Registers the friend windows with their ids, and loads the code of each by a dynamic import when
 * it is asked for. The declaration of `Views` gives the data that each window is opened with; its
 * names have to match the keys of `views`.
 */
import { feature, LayerType } from '../../app/registry'
import './events'
import type { FriendsData } from './FriendMainWin'

export default feature({
  name: 'friends',
  gui: 'friend',
  views: {
    FriendMainWin: { id: 1955, layer: LayerType.UI, load: () => import('./FriendMainWin') },
    FriendManageWin: { id: 1956, load: () => import('./FriendManageWin') },
    FriendDetailsView: { id: 1957, prefab: 'gui/role/FriendDetailsView', load: () => import('./FriendDetailsView') },
  },
})

declare module '../../app/registry' {
  interface Views {
    FriendMainWin: FriendsData | undefined
    FriendManageWin: undefined
    FriendDetailsView: { role_id: number | string; nid?: number }
  }
}
