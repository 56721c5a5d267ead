/*
 * Holds what the bag's button does for each drawer. A table maps the drawer's tag to a function,
 * which first checks whether there is anything to do. Most then ask the player before sending a
 * request and show a toast if nothing can be done, while others open a further view.
 */
import { Ask } from '../../../proto'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { BagModel, BagVal } from '../BagModel'
import { openOther } from '../otherViews'
import { isOpen, type Tag } from './bagTabs'

const { Red } = BagVal

/**
 * The extra options are spread last, so they can add to the alert or replace its content and
 * sureObj.
 */
function ask(content: string, func: () => void, more: object = {}): void {
  GameUtils.openAlertWin({ content, sureObj: { func }, ...more })
}

/** Asks before all plaids that make better ones are spent. */
export function composePlaids(rememberKey?: string): void {
  // The second argument lets the check show its own tip, so this returns without a toast.
  if (!isOpen('PlaidWin', true)) {
    return
  }
  if (BagModel.ins.checkPlaidsOneKey()) {
    ask(localized('equip.plaid_compose_prompt'), () => zq.proxy.module.sendMsg(Ask.composePlaids, { msg: 0 }), {
      rememberKey,
    })
  } else {
    zq.module.toast(Tip.noPlaidCanRise)
  }
}

function useItems(): void {
  // its badge waits for the end of the quiet stages
  if (BagModel.ins.checkPropsOneKeyUse(10)) {
    zq.module.open(UIID.BagUseOneKeyWin)
  } else {
    zq.module.toast(Tip.nothingToUse)
  }
}

function convertChips(): void {
  if (zq.rd.checkRedTimes(Red.CardChip)) {
    ask(localized('equip.chipPartner_change_prompt'), () => zq.proxy.module.sendMsg(Ask.exchangeSpareChips, { msg: 0 }))
  } else {
    // Two messages tell apart why no chips can be converted, depending on the card model's answer.
    zq.module.toast(models.CardModel.checkChipAllCard2() ? 'bag.chipFullStar' : 'bag.chipFullCnt', true)
  }
}

function forgeSouls(): void {
  // Souls from either model are enough to open the forge on tab 1; otherwise it opens on tab 0.
  const canRise = models.CardModel.getSoulWichLowAndCanUp() || BagModel.ins.getSoulsWichLowAndCanUp().length > 0
  openOther('SoulForgePage', { other: { tabIdx: canRise ? 1 : 0 } })
}

function raiseArtifacts(): void {
  if (!isOpen('PartnerFbSelectedWin')) {
    return
  }
  if (BagModel.ins.checkAllTreasureCanUpStar() !== 0) {
    // The prompt names the last value below the limit: a first entry of 11 puts 10 into the text.
    const [awake = 0] = zq.cfg.get('Equip').get('Config').awake_limit
    ask(localized('equip.treasure_compose_prompt', awake - 1), () => zq.proxy.partner.reqArtifactsAllUpStar(), {
      horizontalAlign: 'centre',
    })
  } else {
    zq.module.toast(Tip.noArtifactCanRise)
  }
}

function composeSpirits(): void {
  if (BagModel.ins.checkSpiritsOneKey()) {
    ask(localized('equip.spirit_compose_prompt'), () => zq.proxy.partner.reqAllSpiritsSynthesis())
  } else {
    zq.module.toast(Tip.noSpiritCanRise)
  }
}

/** The effect of each drawer's button on all things in it. */
const ONE_KEYS: { readonly [tag: string]: (() => void) | undefined } = {
  10: useItems,
  20: convertChips,
  [SystemType.Soul]: forgeSouls,
  [SystemType.Plaid]: () => composePlaids(),
  [SystemType.Treasured]: raiseArtifacts,
  [SystemType.Spirit]: composeSpirits,
}

/**
 * A tag without an entry, such as the relics, does nothing.
 */
export const runOneKey = (tag: Tag): void => ONE_KEYS[tag]?.()
