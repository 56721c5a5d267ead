import { feature, LayerType } from '../../app/registry'
import './events'

export default feature({
  name: 'friends',
  gui: 'friend',
  views: {
    FriendMainWin: { id: 1955, layer: LayerType.UI, load: () => import('./FriendMainWin') },
  },
})

declare module '../../app/registry' {
  interface Views {
    FriendMainWin: { readonly tabIdx?: number } | undefined
    FriendDetailsView: { role_id: number | string; nid?: number }
  }
}
