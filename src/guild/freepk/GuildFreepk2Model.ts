import { AttrEnum } from '../../app/attributes/AttrEnum'
import { AttributesVO } from '../../app/attributes/AttributesVO'
import { BaseModel } from '../../app/BaseModel'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { big } from '../../app/utils/big'
import { zq } from '../../app/zq'
import { FULL_HP } from '../../items/rules'
import type { CardVO } from '../../partners/CardVO'
import { GuildFreepk2Val } from './GuildFreepkVal'
import './tables'

const { Attr, ExtraAttr } = AttrEnum
const { Keys, _default } = GuildFreepk2Val
const SCALED = [Attr.A1001, Attr.A1002, Attr.A1003]

const config = () => zq.cfg.get('Melee').get('Config')

/** The running match: the opposing guild, and the state of the player's team. */
export class GuildFreepk2Model extends BaseModel {
  declare static readonly ins: GuildFreepk2Model

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  override onSetMetaDatas(): void {
    const { GuildFreepkModel } = models
    if (!this.isMatched) {
      GuildFreepkModel.forgetMatch()
    }
  }

  get isMatched(): boolean {
    return Number(this.get(Keys.searGuildId) ?? 0) !== 0
  }

  /** the boost in percent; 0 before the player has chosen one */
  get boost(): number {
    return Number(this.get<string>(Keys.extMsg) ?? 0)
  }

  get vigor(): number {
    return Math.max(0, config().vigor_limit - (this.get(Keys.costPower) ?? 0))
  }

  /** Only whole steps of the remaining vigor count. */
  private get share() {
    const [step, rate] = config().vigor_attenuation
    return big(Math.floor(this.vigor / step)).times(rate)
  }

  /** The percentage by which lost vigor weakens the team. */
  get weakness(): number {
    return big(1).minus(this.share).times(100).round().toNumber()
  }

  getVigorAttenuation(): string {
    return String(big(this.boost).div(100).plus(1).times(this.share))
  }

  /**
   * Gives the partners their attributes for this match, for the battle and for windows that show them. `all`: the partners in
   * the line-up, with all bonuses; otherwise the partners that could join it.
   */
  prepareMyTeam(all: boolean, debug = false): void {
    const team = models.FormModel.getOneCopy(FormConst.GuildFreePk)
    const factor = this.getVigorAttenuation()
    team?.whileUnchanged(() => {
      for (const partner of all ? team.getMembers(true) : team.getOptionalCards()) {
        this.prepare(partner, { all }, factor, debug)
      }
    })
  }

  private prepare(partner: CardVO, options: { all: boolean }, factor: string, debug: boolean): void {
    partner.setExtraInfo({})
    // the bonuses of a fight don't count as power, neither here nor for opponents
    const power = big(partner.power).times(factor).toFixed(0)
    const { [ExtraAttr.A1000]: _, ...values } = partner.getAttributes(options, debug).toFinally(true)
    const own = AttributesVO.create(values)
    own.mutiply(Object.fromEntries(SCALED.map((id) => [id, factor])))
    const left = this.get(partner.code) ?? FULL_HP
    own.insertValue(ExtraAttr.A1000, big(own.getBasicValue(Attr.A1001, false)).times(left).div(FULL_HP))
    partner.setExtraInfo({ attributes: own.toFinally(true), power })
  }

  /** The share of HP that the prepared team has left. */
  getHpPercent(): number {
    const members = models.FormModel.getOneCopy(FormConst.GuildFreePk)?.getMembers(true) ?? []
    const sum = (of: (member: CardVO) => string) => members.reduce((all, member) => all.plus(big(of(member))), big(0))
    const most = sum((member) => member.getAttributes().getBasicValue(Attr.A1001))
    return most.gt(0)
      ? sum(({ getHpLeft }) => getHpLeft)
          .div(most)
          .toNumber()
      : 0
  }
}
