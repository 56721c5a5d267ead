import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { storage } from '../../../framework/storage'
import type { Samples } from '../../../samples'
import { RedPaperVal } from './RedPaperModel'

/** some packets were opened */
function caught(actId: number): { actId: number } {
  models.YunModel.getModel(actId)?.setDatas({ [RedPaperVal.Keys.use_count]: 3 }, false, 0)
  return { actId }
}

/** whoever has seen the first packet gets many at once */
function raining(actId: number): { actId: number } {
  storage.set(`${StorageKey.RedPaperGuide}#${actId}`, '1')
  return { actId }
}

export const samples: Samples = {
  YunyingWin: () => [{ actId: 100901 }, { actId: 102501 }],
  RedPaperWin: () => [caught(100901), raining(102501)],
}
