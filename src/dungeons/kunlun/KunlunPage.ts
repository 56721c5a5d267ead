/*
 * Shows the climb's main page: the carousel, the ranks, and the entrances to awards and to the
 * next fight. Two paths keep it current: climbOn rebuilds the carousel and ranks when Progress
 * changes, while drawOffers handles the texts and button looks. Nothing about progress is stored
 * here.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { RankComp } from '../../ranks/RankComp'
import { RankEnum } from '../../ranks/RankEnum'
import { BaseWinComp, XButton } from '../../ui'
import { offersPrivileges, openPrivileges } from '../climb/privileges'
import { Carousel } from './Carousel'
import { hasFloor } from './floors'
import './KunlunItem'
import { KunlunModel } from './KunlunModel'
import { KunlunVar } from './KunlunVar'

const { Keys, Red } = KunlunVar
const TRACK_RED = 70200406
const TRACKS_TAB = 30

/** The page of the kunlun climb: floors side by side, the next one in the middle. */
export class KunlunPage extends BaseWinComp<undefined> {
  private carousel!: Carousel
  private readonly model = KunlunModel.ins

  override initEvents(): void {
    // Created here because initView already calls climbOn, which needs it.
    this.carousel = new Carousel(this)
    this.setOnClickButton('btnGo', this.go)
    this.setOnClickButton('btnDay', () => zq.module.open(UIID.KunlunAwardsWin))
    this.setOnClickButton('btnPass', () => zq.module.open(UIID.KunlunPassWin))
    this.setOnClickButton('btnAct', () => openPrivileges(TRACKS_TAB))
    // Other keys, such as a claimed award, must not rebuild the carousel, since that would move it
    // back to the next floor.
    this.addEvent('KunlunModelUpdate', (_, { key }) => key === Keys.Progress && this.climbOn())
    this.bindRed(TRACK_RED, undefined, 'btnAct')
    this.bindRed(Red.day, undefined, 'btnDay')
    this.bindRed(Red.pass, undefined, 'btnPass')
  }

  override initView(): void {
    this.keepDrawn(this.drawOffers)
    this.climbOn()
  }

  private climbOn(): void {
    this.carousel.show(this.model.progress)
    this.get('rankComp', RankComp)?.setViewData({ ranks: [RankEnum.Type.Kunlun] })
  }

  private drawOffers(): void {
    const { model } = this
    const { progress } = model
    const order = model.getNextOrderAwardsCfg()
    // With progress 7 and a next award at 10, the number shown is 3. Past the last award `order`
    // is undefined and the label is emptied.
    const words = order && `${this.localized('copy.zaitong')}${order.exp - progress}${this.localized('copy.xceng')}`
    this.updateLabel('labAct', words ?? '')
    this.setShown('btnAct', offersPrivileges(TRACKS_TAB) && model.checkActOpen())
    // Grey is a look and does not block the press: go() checks the same condition again and tells
    // the player why nothing opens.
    this.get('btnGo', XButton)?.setGrayScale(!hasFloor(progress + 1))
    this.get('btnDay', XButton)?.setGrayScale(!model.isDayDue)
    const pass = model.getNextPassAwardsCfg()
    this.setShown('nodePass', !!pass)
    if (pass) {
      // Shows the floors still missing, not the target: 10 - 7 gives 3.
      this.updateLabel('labPass', this.localized('kunlun.pass_prompt', [pass.explore - progress]))
      this.updateXList('listPass', GameUtils.createProps(pass.award))
    }
  }

  private go(): void {
    if (hasFloor(this.model.progress + 1)) {
      zq.module.open(UIID.KunlunWin)
    } else {
      zq.module.toast(Tip.noFloorAbove)
    }
  }
}
