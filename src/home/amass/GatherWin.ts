/*
 * Runs the window in which the player gathers spirit energy, from the tap to the result. A tap
 * goes through gather, which checks the day's remaining count and then, unless the portion is
 * free, the price. From there ask sends the request, either at once or after the animation. The
 * answer doesn't return to ask: it arrives as its own message, which opens the result window.
 * Counts and prices are read from JulingModel each time they are needed, so refresh can redraw
 * from the present state.
 */
import { Ask, Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { AdType, AdVal } from '../../app/items/AdVal'
import { GameUtils } from '../../app/items/GameUtils'
import { Currency } from '../../app/items/GlobalConst'
import { models, shared } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { storage } from '../../framework'
import { openInTurn } from '../../items/gain/openInTurn'
import { hasView, openOther } from '../../items/otherViews'
import { BaseWinComp, ComBuyButton, playFirst, playOnce, rich, uiidOf, XButton, XToggle } from '../../ui'
import { shine } from '../../ui/display/shine'
import { COLOUR } from '../../ui/theme'
import { WatchOffer } from '../awards/WatchOffer'
import { JulingModel, JulingVal } from '../JulingModel'
import { MOST_PORTIONS } from '../rules'

const GATHER = Ask.gatherSpirit
const RESULT = Tell.gatheredSpirit
/** the recharge tab of the welfare page */
const RECHARGE = 6
const Effect = { ground: 51000301, gather: 51000302, more: 51000331 } as const
/** the currencies that the window shows, by the number of their controls */
const HOLDINGS = [
  [1, Currency.Velmora],
  [2, Currency.LingQi],
] as const

/**
 * Drops the first character, so '#a1b2c3' becomes 'a1b2c3', the form handed to textColor.
 */
const plain = (colour: string): string => colour.slice(1)

/** Spirit energy in portions: a few are free each day, the rest cost something. */
export class GatherWin extends BaseWinComp {
  private readonly ad = new WatchOffer(this, AdType.JuLing, 'juling.ad_get', 'common.ad_cool_time')

  override initEvents(): void {
    // opens the new result after the old one has closed
    this.onProxyMsg(RESULT, (_, body) => this.scheduleOnce(() => openInTurn('GatherGainWin', body)))
    this.ad.listen()
    this.addEvent('GlobalPerSecond', this.ad.draw)
    // The same button serves when the day is used up: gather then leads to more portions instead
    // of asking for a free one.
    this.setOnClickButton('btnFree', () => this.gather(1, true))
    this.setOnClickButton('btnOnce', () => this.gather(1))
    // The count is read at the tap, not when the handler is set, so it follows what is left by
    // then.
    this.setOnClickButton('btnTen', () => this.gather(this.many))
    this.setOnClickButton('btnCost1', () => openOther('WelfarePage', { tabIdx: RECHARGE }))
    this.get('btnJump', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      storage.set(StorageKey.GatherContinue, isChecked ? '1' : '0'),
    )
  }

  override initView(): void {
    const model = JulingModel.ins
    this.get('btnOnce', ComBuyButton)
      ?.setCost([model.getCost(1)])
      .setActionText(this.localized('juling.once'))
    this.bindRed(JulingVal.Red.free, undefined, 'btnFree')
    this.registerGuide('JulingWin.btnFree', 'btnFree')
    this.updateImg('imgIcon', CfgUtils.getIconByCode(Currency.LingQi))
    shine(this.get('boxEff'), Effect.ground)
    this.ad.show()
    this.bindRed(AdVal.Red.JuLing, undefined, 'btnAd')
    models.AdModel.tellShown(AdType.JuLing)
    // The choice is stored as '1' or '0'; with nothing stored the toggle is off and the animation
    // plays.
    this.get('btnJump', XToggle, { isChecked: storage.get(StorageKey.GatherContinue) === '1' })
    this.setShown('btnCost1', hasView(uiidOf('WelfarePage')))
    // Changes that arrive while the window is open, such as a higher VIP level, must reach the
    // labels and buttons too.
    this.keepDrawn(this.refresh)
  }

  private get left(): number {
    return JulingModel.ins.topTimes - JulingModel.ins.times
  }

  /**
   * The larger button shrinks with the day: with at most 10 portions at once and 3 left, it asks
   * for 3.
   */
  private get many(): number {
    return Math.min(MOST_PORTIONS, this.left)
  }

  // ---------------------------------------------------------------- display

  private refresh(): void {
    const model = JulingModel.ins
    this.updateLabel('labOnce', MathUtls.toOneSimple(model.getSingleGain()))
    this.updateRichText('labTips', [
      { text: this.localized('juling.times'), textColor: plain(COLOUR.ink) },
      { text: String(Math.max(0, this.left)), textColor: plain(this.left > 0 ? COLOUR.good : COLOUR.bad) },
      { text: rich(`/${model.topTimes}   ${model.getCfg('reset_dec')}`), textColor: plain(COLOUR.ink) },
    ])
    const isFull = this.left <= 0
    // A full day shows the free row as well, because its button then offers the way to more
    // portions.
    const isFree = model.times < model.freeTimes || isFull
    this.setShown('free', isFree)
    this.setShown('paid', !isFree)
    this.get('btnFree', XButton)?.setBtnLabel(this.localized(isFull ? 'juling.get_times' : 'juling.do_free'))
    shine(this.get('boxMore'), isFull && !shared.SdkUtils?.isOnReviewMode() ? Effect.more : 0)
    // With nothing left the price is still worked out for one portion, so it never becomes zero or
    // negative.
    this.get('btnTen', ComBuyButton)
      ?.setCost([model.getCost(Math.max(1, this.many))])
      .setActionText(this.localized('juling.juling_times', [this.many]))
    this.showHoldings()
  }

  private showHoldings(): void {
    for (const [at, code] of HOLDINGS) {
      this.updateImg(`imgIcon${at}`, CfgUtils.getIconByCode(code))
      this.updateLabel(`labelNum${at}`, MathUtls.toOneSimple(models.BagModel.getItemCount(code)))
    }
  }

  // ---------------------------------------------------------------- gathering

  private gather(times: number, isFree = false): void {
    // This comes before the price check, so a player without portions left is led on rather than
    // told that an item is lacking.
    if (this.left <= 0) {
      this.leadToMore()
    } else if (isFree || GameUtils.isEnoughItem([JulingModel.ins.getCost(times)], true)) {
      this.oneAtATime(() => this.ask(times))
    }
  }

  private leadToMore(): void {
    // The target comes from the config and may name a view that doesn't exist here, hence the
    // check before opening it.
    const jump = JulingModel.ins.getCfg('jump')
    if (hasView(jump)) {
      zq.module.openModule(jump)
    } else {
      zq.module.toast('bag.weikaifang', true)
    }
  }

  /** Plays the animation before the request, unless the player has switched it off. */
  private ask(cnt: number): void {
    // Only the count is sent; whether the portion was free isn't part of the request.
    const ask = () => this.reqModuleAction(GATHER, { cnt })
    if (this.get('btnJump', XToggle)?.isChecked) {
      ask()
      return
    }
    // The portion makes room for the animation, and the free callback below brings it back.
    // Without that callback the amount and icon would stay hidden.
    this.setShown('portion', false)
    playFirst(this, {
      play: (over) => playOnce(Effect.gather, this.get('boxEff1'), over),
      ask,
      free: () => this.setShown('portion', true),
    })
  }
}

register('GatherWin', GatherWin)
