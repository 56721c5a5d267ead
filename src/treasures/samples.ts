import { models } from '../app/registry'
import type { Samples } from '../samples'

export const samples: Samples = {
  EquipArtifactMainWin: () =>
    models.BagModel.getAllTreasure()
      .slice(0, 2)
      .map((vo) => ({ vo })),
  EquipRelicMainWin: () =>
    models.BagModel.getAllRelics()
      .slice(0, 1)
      .map((vo) => ({ vo })),
}
