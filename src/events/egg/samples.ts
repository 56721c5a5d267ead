import { zq } from '../../app/zq'
import type { Samples } from '../../samples'

export const samples: Samples = {
  JinDanWin: () => {
    zq.net.sendMsg(10405, { command: 'egg 130 600' })
    return [undefined]
  },
  JinDanTaskWin: () => [undefined],
  JinDanGiftWin: () => [undefined],
}
