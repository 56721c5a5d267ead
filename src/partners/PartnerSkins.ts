import { zq } from '../app/zq'
import { log } from '../framework/log'
import { green } from '../items/trace'
import type { Wearer } from '../items/Wearer'
import { CardSkinVO } from './CardSkinVO'

/** skin and star */
type Dress = { readonly key?: number; readonly value?: number }

/** Those that a partner can own: how a foe looks is told in the same way, and is no skin. */
export const realSkins = <T extends Dress>(dresses: readonly T[]): T[] =>
  dresses.filter(({ key }) => zq.cfg.get('Partner').get('PartnerSkin').has(Number(key)))

/** The skins that a partner owns. */
export class PartnerSkins {
  private readonly skins = new Map<number, CardSkinVO>()
  /** the worn one; 0 for none */
  worn = 0

  constructor(private readonly owner: Wearer) {}

  /** The first of the list is worn; unless `keepOthers`, skins that it lacks are gone. */
  update(dresses: readonly Dress[], keepOthers: boolean): void {
    for (const { key = 0, value = 0 } of dresses) {
      this.put(key, value)
    }
    if (!keepOthers) {
      const codes = new Set(dresses.map(({ key }) => key))
      this.worn = dresses[0]?.key ?? 0
      for (const code of this.skins.keys()) {
        if (!codes.has(code)) {
          this.skins.delete(code)
        }
      }
    }
  }

  private put(code: number, star: number): void {
    const known = this.skins.get(code)
    if (!zq.cfg.get('Partner').get('PartnerSkin').get(code)) {
      log.model.error(`CardVO-Error => skin ${green(code)} is not exist`)
    } else if (known) {
      known.update({ star }, true)
    } else {
      this.skins.set(code, new CardSkinVO({ code, star }, this.owner))
    }
  }

  get(code: number): CardSkinVO | null {
    return this.skins.get(code) ?? null
  }

  /** The worn one first. */
  all(): CardSkinVO[] {
    const worn = this.skins.get(this.worn)
    const others = [...this.skins.values()].filter((skin) => skin !== worn)
    return worn ? [worn, ...others] : others
  }
}
