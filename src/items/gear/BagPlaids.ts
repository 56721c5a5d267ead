import { GlobalVar } from '../../app/GlobalVar'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { BeastSoulVO } from '../../equipment/BeastSoulVO'
import type { PlaidVO } from '../../equipment/PlaidVO'
import { BagVal } from '../BagVal'
import { BagSpirits } from './BagSpirits'
import { highestFirst } from './orders'

const plaidOrder = highestFirst<PlaidVO>(
  ({ owner }) => (owner ? 1 : 0),
  ({ level }) => level,
  ({ quality }) => quality,
  ({ code }) => code,
  ({ plaid_id }) => plaid_id,
)
const beastOrder = highestFirst<BeastSoulVO>(
  ({ owner }) => (owner ? 1 : 0),
  ({ quality }) => quality,
  ({ recoreScore }) => recoreScore,
  ({ realId }) => realId,
)
const itemCode = ({ code, level }: PlaidVO): number => code + level

/** Plaids and beast souls. */
export abstract class BagPlaids extends BagSpirits {
  /** @public */
  sortPlaid(a: PlaidVO, b: PlaidVO): number {
    return plaidOrder(a, b)
  }

  /** Worn ones first. */
  getAllPlaids(): PlaidVO[] {
    return [...models.CardModel.getWearedPlaids(), ...this.getPropsInBag(SystemType.Plaid)].sort(plaidOrder)
  }

  /** Unworn plaids of a slot, the best first. */
  getPlaidsInBagBySlot(slot: number): PlaidVO[] {
    return this.getPropsInBag(SystemType.Plaid)
      .filter((plaid) => plaid.slot === slot)
      .sort(plaidOrder)
  }

  /** Unworn plaids of the same kind and level, without the given one; unless `all`, as many as a forge takes. */
  getSimilarPlaidsInBag(plaid: PlaidVO, all = false): PlaidVO[] {
    const others = this.piecesOf(SystemType.Plaid, itemCode(plaid)).filter(
      ({ plaid_id }) => plaid_id !== plaid.plaid_id,
    )
    const most = Math.max((plaid.cfg?.nextnum || 1) - 1, 1)
    return (all ? others : others.slice(0, most)).sort(plaidOrder)
  }

  checkPlaidCanUp(plaid: PlaidVO): boolean {
    const need = plaid.cfg?.nextnum || 1
    return !!plaid.getLevelCfg(1) && this.getSimilarPlaidsInBag(plaid, true).length >= need
  }

  checkHasPlaidInBag(slot: number): boolean {
    return this.getSortsInBag(SystemType.Plaid).some((plaid) => plaid.slot === slot)
  }

  checkHasHigherPlaidInBag({ slot, level }: PlaidVO): boolean {
    return this.getSortsInBag(SystemType.Plaid).some((plaid) => plaid.slot === slot && plaid.level > level)
  }

  /** Badge of one slot: 1 anything can be done, 2 its plaid can be forged. */
  checkPlaidRed(plaid: PlaidVO, mode = 1): boolean {
    if (mode === 2 || !plaid.getValid()) {
      return mode === 2 ? this.checkPlaidCanUp(plaid) : this.checkHasPlaidInBag(plaid.slot)
    }
    return this.checkPlaidCanUp(plaid) || this.checkHasHigherPlaidInBag(plaid)
  }

  /** The one-key forge would make something of the unworn plaids. */
  checkPlaidsOneKey(): boolean {
    return [...this.getPropsMap(SystemType.Plaid).keys()].some((code) => {
      const [first] = this.piecesOf(SystemType.Plaid, code)
      return !!first && this.checkPlaidCanUp(first)
    })
  }

  private get canForgePlaids(): boolean {
    return GlobalVar.isEnterGame && GameUtils.checkOpenLimit(UIID.PlaidWin, false)
  }

  checkWearedPlaidCompose(): void {
    if (this.canForgePlaids) {
      const canForge = (plaid: PlaidVO) =>
        this.getPropsCountByMap(SystemType.Plaid, itemCode(plaid)) >= (plaid.getLevelCfg()?.nextnum || 1)
      const isLit = models.CardModel.getWearedPlaids().some(canForge)
      zq.rd.setRdTimes(BagVal.Red.plaidWearedForge, isLit ? 1 : 0)
    }
  }

  checkUnwearedPlaidCompose(): void {
    if (this.canForgePlaids) {
      zq.rd.setRdTimes(BagVal.Red.plaidUnwearedForge, this.checkPlaidsOneKey() ? 1 : 0)
    }
  }

  // beast souls

  /** Worn ones first. */
  getAllBeastSouls(): BeastSoulVO[] {
    return [...models.CardModel.getWearedBeastSouls(), ...this.getAllBeastSoulsInBag()].sort(beastOrder)
  }

  getAllBeastSoulsInBag(): BeastSoulVO[] {
    return this.getPropsInBag(SystemType.beast)
  }

  getBeast(uid: number): BeastSoulVO | null {
    const isIt = ({ realId }: BeastSoulVO) => realId === uid
    return this.getPropInBag(SystemType.beast, uid) ?? models.CardModel.getWearedBeastSouls().find(isIt) ?? null
  }

  /** Loose beast souls for a hole, and of one suit when it is given. */
  getBeastSoulsInBagByBeast({ beast, belong }: { beast: number; belong?: number }, _mode?: number): BeastSoulVO[] {
    return this.getAllBeastSoulsInBag()
      .filter((soul) => soul.beast === beast && (!belong || soul.belong === belong))
      .sort(beastOrder)
  }

  /** Neither of a lesser quality nor, for want of levels, weaker than the worn one. */
  getBetterBeastsInBag(soul: BeastSoulVO, belong = 0): BeastSoulVO[] {
    return this.getBeastSoulsInBagByBeast({ beast: soul.beast, belong }).filter(
      ({ quality, recoreScore }) => quality >= soul.quality && recoreScore > soul.recoreScore,
    )
  }

  checkHasHigherBeastInBag(soul: BeastSoulVO, belong?: number): boolean {
    return this.getBetterBeastsInBag(soul, belong).length > 0
  }
}
