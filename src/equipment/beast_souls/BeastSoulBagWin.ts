/*
 * Fills the bag window for beast souls with a partner's holes, the souls that fit the chosen hole
 * and the requests to exchange them. Candidates come from two places: free ones from the bag,
 * sorted by score, and those that other partners wear. A free soul is put in directly, but a worn
 * one goes through a question window first.
 */
import { models, UIID, type Views } from '../../app/registry'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import type { BeastSoulVO } from '../BeastSoulVO'
import { PieceBag, type PieceSlot } from '../pieces/PieceBag'
import type { WayLink } from '../souls/tables'
import { stepLines } from './suits'

const SKILL_WORDS = '1d7a52'

/** Gives the link to the place where beast souls are won, with the name of its function. */
function ways(): WayLink[] {
  const { get_way } = zq.cfg.get('MonsterSoul').get('Config')
  const name = zq.cfg
    .get('Systemopen')
    .get('SystemOpen')
    .get(get_way ?? 0)?.name
  // Without a configured place the list is empty, so the lookup under 0 has no effect.
  return get_way ? [[name ?? '', String(get_way)]] : []
}

/** Shows the souls in a partner's holes with their suits, and lets the player exchange them. */
export class BeastSoulBagWin extends PieceBag<CardVO, BeastSoulVO, Views['BeastSoulBagWin']> {
  protected override readonly hint = 'equip.gogetSh'

  protected override get firstSlot(): number {
    // The caller can name the hole to start with; otherwise it is the first.
    return this._vdata.part ?? 1
  }

  protected override get ways(): WayLink[] {
    return ways()
  }

  private get partner(): CardVO {
    return this._vdata.vo
  }

  override get inside(): BeastSoulVO {
    return this.partner.getBeastSoul(this.slot, true) as BeastSoulVO
  }

  protected override slots(): PieceSlot[] {
    return this.partner.getBeastSouls().map((piece) => ({
      piece,
      name: piece.getValid() ? piece.name : this.localized('beastSoul.hole', piece.beast),
    }))
  }

  protected override free(): BeastSoulVO[] {
    const souls = models.BagModel.getBeastSoulsInBagByBeast({ beast: this.slot })
    // Scores are read once for each soul before sorting, not in every comparison. `recoreScore`
    // computes a score only if the soul has none since its last update.
    const scores = new Map(souls.map((soul) => [soul, soul.recoreScore]))
    // Sorts a copy, highest score first, so the list from the model keeps its order.
    return [...souls].sort((a, b) => (scores.get(b) ?? 0) - (scores.get(a) ?? 0))
  }

  protected override taken(): BeastSoulVO[] {
    return models.CardModel.getWearedBeastSouls(false, this.slot, this.partner.code)
  }

  override isInside({ realId }: BeastSoulVO): boolean {
    // An empty hole matches nothing, even a piece whose realId is equally 0.
    return this.inside.isReal && realId === this.inside.realId
  }

  override takeOut(): void {
    zq.proxy.partner.reqBeastSoulTakeOff(this.partner.code, this.slot)
  }

  override putIn({ realId }: BeastSoulVO): void {
    zq.proxy.partner.reqBeastSoulWear(this.partner.code, realId, this.slot)
  }

  override move(itemBeastSoul: BeastSoulVO): void {
    // Sends no request yet; that happens in the opened window once the player agrees.
    zq.module.open(UIID.BeastSoulReplaceWin, { vo: this.partner, other: { itemBeastSoul } })
  }

  protected override drawMore(): void {
    // Each suit gives a heading with its count out of four, such as 2/4, and below it the lines of
    // its steps.
    const lines = this.partner
      .getBeastSuitCfgs()
      .flatMap(({ suitName, cnt, cfgs }) => [
        `${suitName}（${cnt}/4）`,
        ...cfgs.flatMap(({ cfg, qua }) => stepLines(cfg, qua, SKILL_WORDS)),
      ])
    this.updateRichText('richSuit', lines.length > 0 ? lines.join('\n') : this.localized('beastSoul.noSuit'))
  }
}
