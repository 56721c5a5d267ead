import { zq } from '../../app/zq'

/** Nothing is seen of a text that was copied. */
export const tellInvitation = (): void => zq.module.toast('login.invitation', true)
