import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import type { ItemObject } from '../../app/items/itemKinds'
import type { LineUp } from '../../app/items/teams/lineUp'
import { models } from '../../app/registry'
import { register } from '../../engine'
import { BaseItem, XListItem } from '../../ui'

/** A partner, the hero, or a companion. */
export type FormatUnit = ItemObject & {
  readonly tag?: number
  readonly quality?: number
  /** as its frame shows it: stars may raise it */
  readonly newQuality?: number
  carry(options: object): unknown
  getHpRate?(): number
}

const TAG = 'PartnerFormatItem.Options'

export interface FormatOptions {
  readonly tag?: string
  /** whether the unit is marked as standing in the line-up */
  readonly checkInFormation?: (unit: FormatUnit) => boolean
  /** palette of its name, see `QualityType` */
  readonly textType?: number
  /** picture of a badge, where cells have a place for it */
  readonly badge?: string
  readonly [more: string]: unknown
}

export interface FormatData {
  readonly vo?: FormatUnit | null
  readonly other?: FormatOptions
}

type Team = Pick<LineUp, 'getMemberIndex'>
type Rank = { readonly orienta?: number; readonly camp?: number; readonly qualification?: number } | null

const PARTNERS: readonly (number | undefined)[] = [SystemType.Development, SystemType.DevelopmentPartner]

function standsIn(team: Team | null, unit: FormatUnit): boolean {
  if (unit.tag === SystemType.Role) {
    return team !== null && (unit.getHpRate?.() ?? 0) > 0
  }
  return team !== null && PARTNERS.includes(unit.tag) && team.getMemberIndex(unit.code) > 0
}

const Options = {
  /** Marks the units of a line-up, which is given itself or by its id. */
  Default(lineUp: Team | number | null | undefined): FormatOptions {
    const team = typeof lineUp === 'number' ? models.FormModel.getOne(lineUp) : lineUp
    return { tag: TAG, checkInFormation: (unit) => standsIn((team as Team | null) ?? null, unit) }
  },
} as const

/** One unit with its name and class, wherever units are chosen or celebrated. */
export class PartnerFormatItem extends XListItem<FormatData | null> {
  static readonly Options = Options

  override dataChanged(): void {
    const { vo, other = {} } = this.data ?? {}
    const unit = vo?.getValid() ?? null
    const isInTeam = unit !== null && other.tag === TAG && other.checkInFormation?.(unit) === true
    unit?.carry({ ...other, lvVisible: true, showCreateEffect: false, hasFlag: isInTeam })
    this.get('BaseItem', BaseItem, { data: unit })
    const label = this.updateLabel('labName', unit?.name ?? '')
    if (label) {
      label.colour = unit ? CfgUtils.getQualityColor(unit.newQuality ?? unit.quality ?? 0, other.textType) : '#ffffff'
    }
    this.drawRank(unit)
    if (other.badge !== undefined) {
      this.updateImg('imgTag', other.badge, false)
    }
    this.setShown('imgFormat', isInTeam)
  }

  private drawRank(unit: FormatUnit | null): void {
    const { orienta = 1, camp, qualification } = (unit?.cfg as Rank | undefined) ?? {}
    const isHero = unit?.tag === SystemType.Role
    this.updateImg('imgJob', unit ? `common1#zhiye_${orienta}i` : '')
    this.setShown('imgRace', isHero && !!camp)
    this.updateImg('imgRace', isHero && camp ? `common1#zhongzu${camp}` : '')
    this.setShown('imgQualification', isHero && !!qualification)
    this.updateImg('imgQualification', isHero && qualification ? `partner1_zh#zz_x_ys${qualification}` : '')
  }
}

register('PartnerFormatItem', PartnerFormatItem)
