import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { storage } from '../../../framework/storage'
import type { Samples } from '../../../samples'
import { RedPaperVal } from './RedPaperModel'

/** the player has opened some packets */
function caught(actId: number): { actId: number } {
  models.YunModel.getModel(actId)?.setDatas({ [RedPaperVal.Keys.use_count]: 3 }, false, 0)
  return { actId }
}

/** many packets fall at once if the first one was opened before */
function raining(actId: number): { actId: number } {
  storage.set(`${StorageKey.RedPaperGuide}#${actId}`, '1')
  return { actId }
}

export const samples: Samples = {
  YunyingWin: () => [{ actId: 100901 }, { actId: 102501 }],
  RedPaperWin: () => [caught(100901), raining(102501)],
}
