/*
 * Shows the details of the fish that was tapped: picture, quality, place, points and description.
 * The FishCell handed over at opening supplies the fish and its flags, and the row from the
 * contest model supplies the texts. Everything is drawn once in initShow, while the two buttons
 * read the view data again at the moment of the tap. Sharing stays in the window and answers with
 * a toast.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import { rich, TipsColor } from '../../ui'
import { type FishCell, FishItem, rankTag } from './FishItem'
import { FishingPanel } from './FishingPanel'
import { FishingVar } from './FishingVar'
import { pointsOf } from './rules'

const PLACES: { readonly [rank: number]: readonly [text: string, outline: string] | undefined } = {
  1: ['#fff392', '#593f20'],
  2: ['#c4e1ff', '#2f3d57'],
  3: ['#fbdcbb', '#5d4228'],
}
/**
 * Same order as the entries of PLACES, text colour before outline, because drawPlace destructures
 * either of them.
 */
const OTHERS = ['#dbdbdb', '#424242'] as const
const [ABOUT, POINTS] = ['D4B289', '7cfc43'] as const

/** Describes a fish and opens its ranking and the packages of other players. */
export class FishItemTipView extends FishingPanel<FishCell | undefined> {
  override initEvents(): void {
    this.setOnClickButton('rankIcon', () =>
      this.actModel.openView(FishingVar.View.SingleRankView, this._vdata?.id ?? 0),
    )
    this.setOnClickButton('shareIcon', this.share)
  }

  override initShow(): void {
    const { _vdata: fish } = this
    const row = fish && this.actModel.fishRow(fish.id)
    if (!fish || !row) {
      // Without data or a row for the fish there is nothing to describe, so the window closes
      // before any node is filled.
      this.closeWin()
      return
    }
    const { name, quality, dec = '' } = row
    // The embedded cell gets a changed copy: place and name are drawn by this view itself, and
    // unClick keeps a tap on the picture from opening the same tip again.
    this.get('FishItem', FishItem, {
      data: { ...fish, rankTag: 0, showName: false, unClick: true },
    })
    this.updateImg('imgBg', `gui/common/img/common1_bg/tips${quality}_g3`, false)
    const label = this.updateLabel('labelName', name)
    if (label) {
      label.colour = CfgUtils.getQualityColor(quality, QualityType.TipsName)
    }
    this.updateLabel('labelType', `${this.localized('tips.leixing')}${this.text('yu')}`)
    this.updateLabel('labelQua', `${this.localized('tips.pinzhi')}${CfgUtils.getQualityName(quality)}`)
    this.setShown('rankIcon', fish.tipsShowRank === true)
    this.setShown('shareIcon', fish.tipsShowShare === true)
    this.drawPlace(fish.rankTag, name)
    // The points depend on the row as well as on the perfection of this catch; with 0 points the
    // line is hidden.
    const points = pointsOf(row, fish.percent)
    this.setShown('richTextDesc', points > 0)
    this.updateRichText('richTextDesc', [
      { text: `${this.text('dyjf')}：`, textColor: ABOUT },
      { text: points, textColor: POINTS },
    ])
    this.setShown('richTextDesc2', dec !== '')
    this.updateRichText('richTextDesc2', [{ text: rich(dec), textColor: TipsColor.tipsRule }])
  }

  private drawPlace(rank: number, name: string): void {
    this.setShown('boxRank', rank > 0)
    if (rank > 0) {
      this.updateImg('imgRank', rankTag(this.actModel, rank), false)
      // Ranks 1 to 3 have their own colours. Rank 5 finds no entry and takes the grey pair, and
      // its picture is the one shared from rank 4 on.
      const [colour, outline] = PLACES[rank] ?? OTHERS
      const label = this.updateLabel('labelRank', this.text('qgpm', [rank, name]))
      Object.assign(label ?? {}, { colour, outline })
    }
  }

  private share(): void {
    const { id = 0 } = this._vdata ?? {}
    // A positive result is the time still to wait. It is rounded up, so 2.3 is told as 3 and a
    // remainder never appears as 0.
    const wait = zq.proxy.chat.shareCatch(this.actId, id)
    zq.module.toast(wait > 0 ? this.text('fxtip', [Math.ceil(wait)]) : this.text('fxcg'))
  }
}
