import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { DAY } from '../../app/spans'
import type { BaseViewComp } from '../../ui'
import { ExploreModel } from '../ExploreModel'

/** Shows the possible income of idling: the amount a day at each level, resources of later stages, and extra items. */
export class IncomePreview {
  constructor(private readonly view: BaseViewComp) {}

  listen(): void {
    this.view.addEvent('ExpAwardSelectGk', (_, level) => this.showLevel(level))
  }

  show(): void {
    this.view.updateXList('listStages', stageThings())
    this.view.updateXList('listPreview', GameUtils.createProps(previewItems()))
    this.showLevel(ExploreModel.ins.gain_level)
  }

  private showLevel(level: number): void {
    const byDay = ExploreModel.ins
      .getLingqiEfficiency(level)
      .map(([code, rate]): ItemPair => [code, Math.round(rate * DAY)])
    this.view.updateXList('listIncome', GameUtils.createProps(byDay))
  }
}

/** Running events add items to the possible income; the newest event comes first. */
function previewItems(): ItemPair[] {
  const { extra_rewrad = [], drop_rewrad = {} } = ExploreModel.ins.getCfg('Config')
  const events = Object.entries(drop_rewrad).filter(([id]) => models.ActLoopModel.getIsOpenById(Number(id)))
  return [...events.reverse().map(([, code]): ItemPair => [code, 1]), ...extra_rewrad]
}

/** The resources that are part of the income only from a later stage on: [code, stage to pass]. */
function stageThings(): [code: number, stage: number][] {
  const first = new Map<number, number>()
  for (const { explore = 0, income = [] } of ExploreModel.ins.getCfg('Idle').values) {
    for (const [code] of income) {
      first.set(code, first.get(code) ?? explore - 1)
    }
  }
  return [...first].filter(([, stage]) => stage > 0)
}
