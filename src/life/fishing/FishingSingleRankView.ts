/*
 * Shows the best players for one fish, whose id is the value the window is opened with, and the
 * player's own standing below. Opening asks the server; rows then arrive one by one as events and
 * are collected until the request reports success. Only then does drawRanking split them into the
 * visible places and the player's own row. List entries carry the model along, because the items
 * need it for texts and level names.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { Answers } from '../../app/Answers'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { showPlace } from '../../ranks/marks'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { type BaseViewComp, XListItem } from '../../ui'
import { type FishCell, FishItem } from './FishItem'
import type { FishingModel } from './FishingModel'
import { FishingPanel } from './FishingPanel'

type Row = Message<'Res_Fishing_Rank'>
const ASK = Ask.anglers
const SHOWN = 10
/**
 * Stands in the type field of a place nobody holds; the list item tests it to choose between
 * player and empty label.
 */
const FILLER = -1

interface Entry {
  readonly row: Pick<Row, 'type' | 'order'> & Partial<Row>
  readonly model: FishingModel
}

function nameWithServer(view: BaseViewComp, roleId: number | string, name: string): string {
  return `[${view.localized('common.server_name', [GameUtils.roleID2SID(roleId)])}]${name}`
}
const levelText = (model: FishingModel, level: number): string =>
  model.text('lvDesc2', [level, model.levelRow(level)?.name ?? ''])

/** Ranks players by their perfect catches of one fish. */
export class FishingSingleRankView extends FishingPanel<number> {
  private readonly rows = new Answers<Row>()

  override initEvents(): void {
    // Rows for another fish are dropped, so a late answer to a different ranking can't mix into
    // this one.
    this.addEvent('FishingSingleRank', (_, row) => row.type === this._vdata && this.rows.add(row))
    this.onResActionSuc(ASK, () => this.rows.end())
    this.get('selfHead', RoleIcon)?.setClickHandler(Handler.create(this, () => zq.module.open(UIID.MyInfoWin)))
  }

  override initShow(): void {
    const model = this.actModel
    this.setShown('btnHelp', !!model.Config.explain_2)
    this.updateLabel('labTitle', `${model.fishRow(this._vdata)?.name ?? ''}${this.localized('rank.rank')}`)
    // Stays hidden until drawOwn has data to show, so no stale or blank standing appears while the
    // answer is awaited.
    this.setShown('selfNode', false)
    this.keepAsked(this.ask)
    this.keepDrawn(this.drawRanking)
  }

  private ask(): void {
    this.actModel.reqFishingRank(this._vdata)
  }

  override openHelp(): void {
    const { explain_2: dec } = this.actModel.Config
    if (dec) {
      zq.module.open(UIID.HelpWin, { name: this.getHelpName(), dec })
    }
  }

  private drawRanking(): void {
    const model = this.actModel
    const { list, isTold } = this.rows
    // Until the answer has ended the list may be partial, and a missing own row would wrongly read
    // as "not ranked".
    if (!isTold) {
      return
    }
    // Ids are compared as text, so a number and a string with the same digits match. The search
    // covers the full list, as the player may be placed below the visible ones.
    const own = list.find(({ role_id }) => String(role_id) === String(models.RoleModel.role_id))
    const first = list.filter(({ order }) => order <= SHOWN)
    // Fills up to ten places: with three rows, the entries 4 to 10 become fillers with those
    // numbers. If more than ten rows have an order of 10 or less, all of them are shown.
    const entries = Array.from({ length: Math.max(SHOWN, first.length) }, (_, at): Entry => {
      return { model, row: first[at] ?? { type: FILLER, order: at + 1 } }
    })
    this.updateXList('listView', entries)
    this.drawOwn(own)
  }

  private drawOwn(row: Row | undefined): void {
    const { actModel: model, _vdata: id, actId } = this
    const { head, head_frame, title, role_id, role_name } = models.RoleModel
    this.setShown('selfNode', true)
    this.setShown('labNone', !row)
    showPlace(this, row?.order ?? 0, 'selfRank', 'selfImgRank')
    this.get('selfHead', RoleIcon)?.setHead({ head, head_frame, title })
    this.updateLabel('selfName', nameWithServer(this, role_id, role_name))
    this.updateLabel('selfLv', levelText(model, model.lv))
    const own = model.getPackageFishInfo(id)
    this.setShown('selfFish', !!own)
    this.setShown('labNull', !own)
    if (own) {
      // The ranking row wins over the stored catch, so percentage and place agree with the list
      // above. A player without a row still sees the catch from the package.
      const { perfect: percent, order: rankTag } = row ?? own
      const data: FishCell = { actId, id, percent, rankTag, showRank: false, tipsShowShare: true }
      this.get('selfFish', FishItem, { data })
    }
  }
}

export class FishSingleItem extends XListItem<Entry> {
  override initEvents(): void {
    const showPlayer = () => GameUtils.checkPlayerInfo(this.data.row.role_id, this.data.row.server_nid)
    this.get('RoleIcon', RoleIcon)?.setClickHandler(Handler.create(this, showPlayer))
  }

  /**
   * Items are reused for other entries, so both the player box and the empty label are set each
   * time.
   */
  override dataChanged(): void {
    const { row, model } = this.data
    const isThere = row.type !== FILLER
    showPlace(this, row.order)
    this.setShown('boxRole', isThere)
    this.setShown('labEmpty', !isThere)
    if (isThere) {
      const {
        type: id,
        perfect: percent = 0,
        order: rankTag,
        head,
        head_fram: head_frame,
        role_id = 0,
        name = '',
      } = row
      this.get('FishItem', FishItem, { data: { actId: model.type, id, percent, rankTag, showRank: false } })
      this.get('RoleIcon', RoleIcon)?.setHead({ head, head_frame })
      this.updateLabel('roleName', nameWithServer(this, role_id, name))
      this.updateLabel('lvTxt', levelText(model, row.fish_level ?? 1))
    }
  }
}

register('FishSingleItem', FishSingleItem)
