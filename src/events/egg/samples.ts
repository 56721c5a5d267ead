/*
 * Gives undefined as the argument for each of the three egg windows, after a command to the server
 * in the case of the egg's page.
 */
import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'

export const samples: Samples = {
  JinDanWin: () => {
    zq.net.sendMsg(Ask.gmCommand, { command: 'egg 130 600' })
    return [undefined]
  },
  JinDanTaskWin: () => [undefined],
  JinDanGiftWin: () => [undefined],
}
