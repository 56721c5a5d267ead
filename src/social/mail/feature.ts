import type { Single } from '../../app/cfg/rows'
import { feature } from '../../app/registry'
import { type Mail, MailModel } from './MailModel'

export default feature({
  name: 'mail',
  views: {
    MailPage: { id: 1940, hide_below: 0, load: () => import('./MailPage') },
    MailWin: { id: 1941, hide_below: 0, load: () => import('./MailWin') },
  },
  models: { 1508: () => MailModel },
})

export interface MailRow {
  readonly id: number
  /** 1 of the system, 2 a notice */
  readonly type: number
  readonly name: string
  readonly content: string
  /** which placeholder of the body holds the player's place */
  readonly rank_key?: number
}

declare module '../../app/registry' {
  interface Models {
    MailModel: MailModel
  }
  interface Views {
    MailPage: undefined
    MailWin: Mail
  }
  interface Tables {
    Mail: {
      MailConfig: MailRow
      Config: Single<{ readonly mail_expire_time: number }>
    }
  }
}
