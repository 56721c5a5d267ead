import { feature } from '../../app/registry'
import { InviteModel } from './InviteModel'
import { OverseaProxy } from './OverseaProxy'

const page = () => import('./InvitePage')

export default feature({
  name: 'invites',
  views: {
    InvitePage: { id: 1947, hide_below: 0, load: page },
    InviteAlertWin: { id: 1948, hide_below: 0, load: page },
  },
  models: { 263: () => InviteModel },
  proxies: { oversea: () => OverseaProxy },
})

declare module '../../app/registry' {
  interface Models {
    InviteModel: InviteModel
  }
  interface Proxies {
    oversea: OverseaProxy
  }
  interface Views {
    InvitePage: undefined
    InviteAlertWin: undefined
  }
}
