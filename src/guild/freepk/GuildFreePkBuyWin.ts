/*
 * Offers the boosts from the configuration as a list of tiers, from the smallest share to the
 * largest. The window turns the table into tiers, and each cell draws its own tier and requests
 * the purchase. Nothing is closed on the click itself: the window waits until the model reports a
 * boost above 0.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { ModuleId, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import { qualityOf } from '../../ui/theme'

/** quality of the weakest boost; stronger boosts look rarer */
const FIRST_QUALITY = 3

interface Tier {
  /** the boost's share, as the tables write it */
  readonly share: string
  readonly price: ItemPair
  readonly name: string
  readonly place: number
}

/** Sells boosts for this match; the player can choose one. */
export class GuildFreePkBuyWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.onModelEvent(ModuleId.GuildFreepk2Model, () => {
      if (models.GuildFreepk2Model.boost > 0) {
        this.close()
      }
    })
  }

  override initView(): void {
    // Keys that look like whole numbers come first in Object.entries, so "1" would precede "0.5";
    // sorting by value gives each tier its right place.
    const tiers = Object.entries(zq.cfg.get('Melee').get('Config').initiate_boost ?? {})
      .sort(([a], [b]) => Number(a) - Number(b))
      .map(([share, [price, name]], place): Tier => ({ share, price, name, place }))
    this.updateXList('conBox', tiers)
  }
}

export class GuildFreePkBuyItem extends XListItem<Tier> {
  override initEvents(): void {
    this.setOnClickButton('buyBtn', this.buy)
  }

  override dataChanged(): void {
    const { share, price, name, place } = this.data
    const [code, count] = price
    const isFree = count <= 0
    // Place 0 gets quality 3 and place 2 gets quality 5.
    this.updateLabel('itemName', { text: name, colour: qualityOf(FIRST_QUALITY + place).onPaper })
    this.updateImg('imgTier', `gui/guildfreepk/img/gfreepkbug#img_xzlieb_0${place + 1}`)
    // A share written as "0.15" is shown as 15; rounding removes floating-point remainders.
    this.updateLabel('itemDec', this.localized('melee.baseMore', [Math.round(100 * Number(share))]))
    this.setShown('costBox', !isFree)
    if (!isFree) {
      this.updateImg('costIcon', CfgUtils.getIconByCode(code))
      this.updateLabel('costNum', count)
    }
    this.get('buyBtn', XButton)?.setBtnLabel(this.localized(isFree ? 'common.free' : 'common.buy'))
  }

  private buy(): void {
    const { share, price } = this.data
    // A free tier passes this check too, since no item count is below a price of 0.
    if (models.BagModel.getItemCount(price[0]) < price[1]) {
      zq.module.toast('freepk.tooFewThings', true)
    } else {
      zq.proxy.guild.reqGuildMeleeBoost(share)
    }
  }
}

register('GuildFreePkBuyItem', GuildFreePkBuyItem)
