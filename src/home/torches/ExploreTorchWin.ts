/*
 * Shows the torches, lights them and leads to the ways of getting more. The cards just display;
 * their buttons are wired here, with the torch number bound into the handlers. Lighting runs from
 * use through askToSwap and choose to light, which remembers the torch and sends the request, and
 * the reply arrives in tellLit. Drawing takes its state from ExploreModel, and an event each
 * second refreshes the remaining time and the ad button.
 */
import { Ask } from '../../../proto'
import { AdType, AdVal } from '../../app/items/AdVal'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared, UIID } from '../../app/registry'
import { MINUTE } from '../../app/spans'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ZqNative } from '../../net/host/ZqNative'
import { BaseWinComp, openView, XButton } from '../../ui'
import { WatchOffer } from '../awards/WatchOffer'
import { ExploreModel } from '../ExploreModel'
import { FIRST_TORCH, TORCH_SHARE } from '../rules'
import './TorchCard'
import type { TorchCard } from './TorchCard'
import { blessing, costOf, hasFirstCharge, held, isBlessed, isLocked, pictureOf, rowOf, TORCHES } from './torchRows'

const USE = Ask.lightTorch

/** Torches make the idle battle faster and throw fire at the enemies. */
export class ExploreTorchWin extends BaseWinComp {
  /** the torch of the last request */
  private asked = 0
  private readonly ad = new WatchOffer(this, AdType.XianFu, 'explore.ad_torch', 'common.ad_cool_time')

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.onResActionSuc(USE, this.tellLit)
    this.ad.listen()
    this.setOnClickButton('btnShare', this.onShare)
    for (const torch of TORCHES) {
      const card = this.card(torch)
      card?.setOnClickButton('btnUse', () => this.use(torch))
      for (const button of ['btnBuy', 'btnAdd']) {
        card?.setOnClickButton(button, () => this.buy(torch))
      }
      // A tap on the number buys more, except for the first torch once it is blessed: then the
      // left side is true and nothing happens.
      card?.setOnClickButton('imgCntBg', () => (torch === FIRST_TORCH && isBlessed()) || this.buy(torch))
      card?.setOnClickButton('imgCompose', () => openView('ExpComTorchWin'))
      card?.setOnClickButton('imgForevent', () => this.askForBlessing())
    }
  }

  override initView(): void {
    ExploreModel.ins.hasManyTorches = false
    for (const torch of TORCHES) {
      this.registerGuide(`ExploreTorchWin.torchNode${torch}`, `torchNode${torch}`)
    }
    this.ad.show()
    this.bindRed(AdVal.Red.XianFu, undefined, 'btnAd')
    models.AdModel.tellShown(AdType.XianFu)
    // Without the SDK the sharing check falls back to false, and overseas the button is hidden as
    // well.
    this.setShown('btnShare', (shared.SdkUtils?.shareEnable() ?? false) && !ZqNative.isOversea())
    this.keepDrawn(this.drawTorches)
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('UpdateXfInfoView')
  }

  private card(torch: number): TorchCard | null {
    return this.partAt<TorchCard>(`torchNode${torch}`, 'TorchCard')
  }

  // ---------------------------------------------------------------- display

  private drawTorches(): void {
    for (const torch of TORCHES) {
      this.card(torch)?.showTorch(torch)
    }
    // A torchID of 0 means that nothing burns. burning and labNone exclude each other, and without
    // a torch there is no name or picture to look up.
    const { torchID } = ExploreModel.ins
    this.setShown('burning', torchID > 0)
    this.setShown('labNone', torchID === 0)
    if (torchID > 0) {
      this.updateLabel('labTorch', rowOf(torchID)?.name)
      this.updateImg('imgTorch', pictureOf(torchID))
    }
    // With 2 shares left the label ends in (2). At 0 the button turns grey, and onShare has its
    // own check that answers with a toast.
    const shares = ExploreModel.ins.getZfShareLeftTimes()
    this.get('btnShare', XButton)
      ?.setBtnLabel(`${this.localized('common.share')}(${shares})`)
      .setGrayScale(shares === 0)
    this.showTime()
  }

  private onSecond(): void {
    this.showTime()
    this.ad.draw()
  }

  /**
   * A lasting torch gets a fixed text, because a countdown would mean nothing for it.
   */
  private showTime(): void {
    const model = ExploreModel.ins
    const left = DateUtils.getFormatBySecond1(model.getTorchLeftTime())
    this.updateLabel(
      'labTime',
      model.isTorchLasting ? this.localized('explore.left_time2') : `${this.localized('explore.left_time')}${left}`,
    )
  }

  // ---------------------------------------------------------------- lighting

  private use(torch: number): void {
    // The order of the cases matters. A lock wins over the rest, and the blessing comes before the
    // count of items, because it must not fail for lack of them and skips the question about a
    // burning torch.
    const [item, count] = costOf(torch)
    const bless = torch === FIRST_TORCH ? blessing() : 0
    if (isLocked(torch)) {
      this.tellLock('explore.openCondition', torch)
    } else if (bless) {
      // one item is enough forever
      this.light(1, torch)
    } else if (held(item) < count) {
      zq.module.toast('common.not_enough', true)
    } else {
      this.askToSwap(torch, () => this.choose(torch, item))
    }
  }

  /** Asks before the player replaces a burning torch, because its remaining time would be lost. */
  private askToSwap(torch: number, goOn: () => void): void {
    // goOn runs at once if nothing burns, if the same torch is used again, or if isTorchLasting is
    // set, since no remaining time is lost then.
    const { torchID, isTorchLasting } = ExploreModel.ins
    if (torchID === 0 || torchID === torch || isTorchLasting) {
      goOn()
      return
    }
    GameUtils.openAlertWin({
      content: this.localized('explore.torch_tips', [rowOf(torchID)?.name, rowOf(torch)?.name]),
      sureObj: { func: goOn },
    })
  }

  /** With a single torch there is no number to choose. */
  private choose(torch: number, itemId: number): void {
    if (held(itemId) === 1) {
      this.light(1, torch)
    } else {
      // light is handed over unbound, so self must go with it. TorchUseWin calls it with the count
      // first and the torch second, which is the order of light's parameters.
      zq.module.open(UIID.TorchUseWin, { itemId, num: 1, id: torch, callBack: this.light, self: this })
    }
  }

  private light(count: number, torch: number): void {
    // Set before the request goes out, because tellLit compares it with the torch that burns after
    // the reply.
    this.asked = torch
    this.reqModuleAction(USE, { id: torch, num: count })
  }

  private tellLit(): void {
    const model = ExploreModel.ins
    const row = rowOf(model.torchID)
    // a blessed torch may still wait until a better one has burned down
    if (row && !model.isTorchLasting && this.asked === model.torchID) {
      // The model's added time comes first, then the time in the row, then 0. The toast rounds
      // down, so 150 seconds are announced as 2 minutes.
      const seconds = model.getAddTime() || row.time || 0
      zq.module.toast(Tip.torchIsLit, false, [
        row.name,
        this.localized('common.minutes', [Math.floor(seconds / MINUTE)]),
      ])
    }
  }

  // ---------------------------------------------------------------- getting more torches

  private tellLock(word: string, torch: number): void {
    zq.module.toast(this.localized(word, [rowOf(torch)?.open]))
  }

  /**
   * Picks the way to more torches: a locked one gets a toast, the blessed first one leads to the
   * exchange, an item with a shop entry opens the shop if that view exists, and TorchBuyWin serves
   * the rest.
   */
  private buy(torch: number): void {
    const [item] = costOf(torch)
    const shopItem = zq.cfg.get('Prop').get('Prop').get(item)?.shop_id
    if (isLocked(torch)) {
      this.tellLock('explore.openCondition2', torch)
    } else if (torch === FIRST_TORCH && isBlessed()) {
      openView('ExpComTorchWin')
    } else if (shopItem && 'ShopBuyWin' in UIID) {
      openView('ShopBuyWin', { shopItem, shareFlag: false })
    } else {
      zq.module.open(UIID.TorchBuyWin, { id: torch })
    }
  }

  private askForBlessing(): void {
    const { skip_id } = rowOf(FIRST_TORCH) ?? {}
    // A view to open isn't enough: without hasFirstCharge the player gets the toast instead.
    if (skip_id && hasFirstCharge()) {
      zq.module.openModule(skip_id)
    } else {
      zq.module.toast(Tip.aboutLamp)
    }
  }

  private onShare(): void {
    if (ExploreModel.ins.getZfShareLeftTimes() > 0) {
      shared.SdkUtils?.wxShare(1, TORCH_SHARE)
    } else {
      zq.module.toast('common.no_share_times', true)
    }
  }
}

register('ExploreTorchWin', ExploreTorchWin)
