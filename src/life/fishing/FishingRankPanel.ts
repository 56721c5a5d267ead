import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RankEnum } from '../../pvp/ranks/RankEnum'
import type { RankRow } from '../../pvp/ranks/rankValue'
import { XListItem } from '../../ui'
import { FishingModelItem } from './FishingModelItem'
import { FishingPanel } from './FishingPanel'
import { FishRankItem } from './FishRankItem'

const { Rank, RankMine } = RankEnum.Tag
const ASK = 11505
const CHANGES = [ASK, 11502, 13901] as const
const PODIUM = [1, 2, 3] as const
const NEW_SERVER = 7
const [LABEL, LEFT, NONE_LEFT, TIME] = ['ebeae7', '8aff92', 'ff7272', 'c2ff87'] as const
const OUTLINE = { outlineColor: '623c0c', outlineSize: 2 } as const

/** Who fishes best on both servers. */
export class FishingRankPanel extends FishingPanel {
  override initEvents(): void {
    this.setOnClickButton('btnAward', this.showAwards)
    this.setOnClickButton('imgTitle', this.openHelp)
    this.setOnClickButton('labArea', this.toggleServers)
    this.setOnClickButton('boxArea', () => this.get('boxArea', false))
    for (const request of CHANGES) {
      this.onResActionSuc(request, this.setView)
    }
    this.addEvent(`FishingUpdateRank_${this.actId}`, () => this.setView())
  }

  override initShow(): void {
    models.RankModel.deleteRankDatas(Rank, this.actId)
    this.get('btnHelp', false)
    this.setView()
    this.ask()
    this.onSecond()
  }

  override onResume(): void {
    super.onResume()
    if (this.isShow) {
      this.ask()
    }
  }

  private ask(): void {
    this.reqModuleAction(ASK, { type: this.actId })
  }

  override openHelp(): void {
    const { dec } = this.actModel.rankings[0] ?? {}
    if (dec) {
      zq.module.open(UIID.HelpWin, { name: this.getHelpName(), dec })
    }
  }

  private get stored(): readonly (RankRow | undefined)[] {
    return models.RankModel.getRankDatas(Rank, this.actId)
  }

  private showAwards(): void {
    const { index: my_rank = 0 } = models.RankModel.getRankDatas(RankMine, this.actId) ?? {}
    zq.module.open(UIID.RankAwardsYunYingWin, { my_rank, confs: this.actModel.rankings, model: this.actModel })
  }

  // ---------------------------------------------------------------- drawing

  private setView(): void {
    const { actId: type, stored, actModel: model } = this
    const places = Array.from({ length: Math.max(PODIUM.length, stored.length) }, (_, at) => at)
    this.updateLabel('labelTitle', model.rankings[0]?.dec_title ?? '')
    this.updateXList(
      'listView',
      places.map((at): RankRow => stored[at] ?? { index: at + 1, type }),
    )
    this.get('myRank', FishRankItem, { data: models.RankModel.getRankDatas(RankMine, type) ?? { index: 0, type } })
    for (const place of PODIUM) {
      this.get(`modelItem${place}`, FishingModelItem)?.setViewData(stored[place - 1])
    }
    const { likesLeft } = model
    this.updateRichText('labZanNum', [
      { text: this.localized('welfare.canzan'), textColor: LABEL, props: OUTLINE },
      {
        text: `${likesLeft}/${model.Config.good_limit}`,
        textColor: likesLeft > 0 ? LEFT : NONE_LEFT,
        props: OUTLINE,
      },
    ])
    model.checkSawZanRed()
  }

  private toggleServers(): void {
    const box = this.get('boxArea')
    this.get('boxArea', !box?.active)
    const isNew = models.ServerModel.open_days <= NEW_SERVER
    const known = new Map(this.stored.flatMap((row) => (row?.role_id ? [[row.server_id, row.role_id] as const] : [])))
    this.updateXList('listArea', isNew || known.size === 0 ? [models.RoleModel.role_id] : [...known.values()])
  }

  override onSecond(): void {
    const left = models.YunModel.getActLeftTime(this.actId)
    const text =
      left > 0
        ? [
            { text: this.localized('copy.fight_last_time1'), textColor: 'ffffff' },
            { text: DateUtils.getFormatBySecond3(left), textColor: TIME },
          ]
        : [{ text: this.localized('copy.isend'), textColor: 'ffffff' }]
    this.updateRichText('labTime', text)
  }
}

/** A server that takes part, known by one of its players. */
export class FishingAreaName extends XListItem<number | string> {
  override dataChanged(): void {
    const role = this.data
    const write = (name: string) => this.data === role && this.updateLabel('lbArea', name)
    write(this.getServerNameById(role, write))
  }
}

register('FishingAreaName', FishingAreaName)
