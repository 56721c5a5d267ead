import { zq } from '../app/zq'
import { log } from '../framework/log'
import type { PropSource } from '../items/PropVO'
import type { CardTypes } from './CardGrowthVO'
import { CardVO } from './CardVO'
import type { PartnerGear } from './PartnerGear'
import type { PartnerSkins } from './PartnerSkins'
import { doStagesPass } from './passing'

type Field = keyof CardTypes['meta']

/** The fields of a partner's identity and look. */
const IDENTITY: ReadonlySet<Field> = new Set<Field>(['code', 'star', 'fetter_cids', 'dresses', 'skin_skill'])
const STAGES: ReadonlySet<Field> = new Set<Field>(['refining', 'god_level'])

/** A partner made of two: it is one of them, and has grown as far as the other. */
export abstract class PairedCardVO extends CardVO {
  /** the partner who gives the identity */
  protected abstract get identity(): CardVO | null
  /** the partner who gives level and gear */
  protected abstract get growth(): CardVO | null

  override getMeta<Key extends Field>(key: Key): CardTypes['meta'][Key] {
    const { identity, growth } = this
    const isOwn = IDENTITY.has(key) || (STAGES.has(key) && !this.hasStages())
    return (isOwn ? identity : growth)?.getMeta(key) ?? super.getMeta(key)
  }

  private hasStages(): boolean {
    const { identity, growth } = this
    return !!identity && !!growth && doStagesPass(zq.cfg.get('Partner').get('Config'), identity, growth)
  }

  override getGear(): PartnerGear | null {
    return this.growth?.getGear() ?? null
  }

  override getWardrobe(): PartnerSkins | null {
    return this.identity?.getWardrobe() ?? null
  }

  override toJSON(): CardTypes['meta'] {
    const { identity, growth } = this
    return { ...(growth?.toJSON() ?? super.toJSON()), code: identity?.code ?? 0, star: identity?.star ?? 0 }
  }

  /** One partner that is as these two are together, and can be changed. */
  joined(): CardVO {
    const stages = Object.fromEntries([...STAGES].map((key) => [key, this.getMeta(key)]))
    return new CardVO({ ...this.toJSON(), ...stages }, this.getOwner())
  }

  /** It changes only with its two partners. */
  override update(data?: PropSource<CardTypes> | null, keepOthers = false): this {
    if (this.isInited) {
      log.model.error(`${this.constructor.name}-Error => this vo cannot be updated`)
      return this
    }
    return super.update(data, keepOthers)
  }
}
