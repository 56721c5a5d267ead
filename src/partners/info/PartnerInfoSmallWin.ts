/*
 * Opens a partner or a hero to be looked at, either from an object already at hand or from the
 * server's answer. `initView` settles whose unit it is and then draws it or asks for it; the two
 * replies are turned into cards by `filled`. Both ways end in `drawUnit`, which works on a copy
 * and fills the head, attributes, gear, skills and skins before it measures the scroll. Heroes
 * take the same path but have no gear boxes and no star line.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { AttrEnum } from '../../app/attributes/AttrEnum'
import { AttributesVO } from '../../app/attributes/AttributesVO'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { GameEvent, models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { EquipEnum } from '../../equipment/EquipEnum'
import { PartnerEquipItem } from '../../equipment/slots/PartnerEquipItem'
import type { Gear, SlotOptions } from '../../equipment/slots/slotKinds'
import { openOther } from '../../items/otherViews'
import { fitScroll } from '../../items/ways/fitScroll'
import type { RoleVO } from '../../role/RoleVO'
import { BaseItem, BaseWinComp, XList } from '../../ui'
import '../attributes/attributeCells'
import { CardVO } from '../CardVO'
import { skillAt, skinSkillCell } from '../detail/levelPage'
import '../skills/PartnerSkillItem'
import type { SkillData } from '../../items/widgets/SkillIcon'

/**
 * Every field is optional, and the combination decides: `vo` alone is drawn at once, while
 * `role_id` with a partner's card or code leads to a question to the server.
 */
export interface SmallInfo {
  vo?: CardVO | RoleVO
  /** the owner, when the server has to be asked */
  role_id?: number | string
  /** a partner by its code */
  partner?: number
  hideBtn?: number
  showTip?: boolean
}
type BattlePartner = Message<'Res_Rank_Partner_Info'>['info']

/**
 * Options shared by the places for souls and beast souls.
 */
const QUIET: SlotOptions = { noWear: true, btnVisible: false, noSend: true }
/** merges of the server from which beast souls are known */
const BEASTS_FROM = 2
const WIDE_SKILLS = 20
/** of the scrolling part */
const HEIGHTS = [200, 880] as const

/** Any player's partner or hero, to be looked at. */
export class PartnerInfoSmallWin extends BaseWinComp<SmallInfo> {
  private vo: CardVO | RoleVO | null = null
  private isOthers = true

  override initEvents(): void {
    this.setOnClickButton('btnDetails', () => this.vo && zq.module.open(UIID.PartnerAllAttrWin, this.vo))
    this.setOnClickButton('btnGear', () => this.vo && openOther('EquipCuiLianInfoWin', this.vo))
    // Two messages for the two questions that `ask` can send; each carries the same kind of
    // record.
    this.onProxyMsg(Tell.rankedPartnerDetails, (_, { info }) => this.onRanked(info))
    this.onProxyMsg(Tell.othersPartner, (_, { data }) => this.onOther(data))
    // Paired with `onDispose`, which sends true again; without that the hidden state would outlast
    // the window.
    this.dispatchEvent(GameEvent.ShowOrHideGameClub, false)
  }

  override initView(): void {
    const { vo, partner = 0, role_id } = this._vdata
    const { RoleModel, CardModel } = models
    // Ids are compared as text because they may be numbers or strings. Without an id, a unit
    // counts as the player's own only if it is the very object that the model holds, so a copy
    // counts as another's.
    this.isOthers = role_id ? String(role_id) !== String(RoleModel.role_id) : !vo || CardModel.getCard(vo.code) !== vo
    const isPartner = vo instanceof CardVO || partner > 0
    // Becomes part of the keys: a partner's title is `common.ysxx`, a hero's `common.zjxx`.
    const of = isPartner ? 'ys' : 'zj'
    this.updateLabel('labTitle', this.localized(`common.${of}xx`))
    this.updateLabel('labTitleInfo', this.localized(`common.${of}xx`))
    this.updateLabel('labTitleSkill', this.localized(`common.${of}jn`))
    this.updateLabel('labTitleGear', this.localized(`common.${of}zb`))
    // An id goes before the object at hand, whose values may differ from the server's. With
    // neither, nothing is drawn.
    if (role_id) {
      this.ask(role_id, vo, partner)
    } else if (vo) {
      this.keepDrawn(() => this.drawUnit(vo))
    }
  }

  override onDispose(): void {
    this.dispatchEvent(GameEvent.ShowOrHideGameClub, true)
  }

  // ---------------------------------------------------------------- other players' units

  private ask(role_id: number | string, vo: CardVO | RoleVO | undefined, partner: number): void {
    // A card wins over a code if both are given. A hero is not asked for at all but drawn from
    // what was passed in.
    if (vo instanceof CardVO) {
      zq.proxy.partner.Req_Rank_Partner_Info(role_id, vo.code)
    } else if (partner > 0) {
      this.reqModuleAction(Ask.othersPartner, { role_id: Number(role_id), partner })
    } else if (vo) {
      this.drawUnit(vo)
    }
  }

  private onRanked(info: BattlePartner): void {
    // a copy, since the window may have been opened with the player's own partner
    const card = this._vdata.vo instanceof CardVO ? this._vdata.vo.clone() : new CardVO()
    // Until this answer arrives nothing has been drawn for a partner that was asked for.
    this.drawUnit(filled(card, info))
  }

  private onOther(data: BattlePartner): void {
    // Starts from an empty card, since only the code was known.
    this.drawUnit(filled(new CardVO(), data))
  }

  // ---------------------------------------------------------------- drawing

  private drawUnit(unit: CardVO | RoleVO): void {
    // The window works on a copy from here on, and the shared data is pointed at it too.
    const vo = unit.clone()
    this.vo = vo
    this._vdata.vo = vo
    const hasStars = vo instanceof CardVO && vo.star > 0
    const options = { starVisible: hasStars, lvVisible: true, canClick: false, showCreateEffect: false }
    // Cloned once more, so the options for the small picture are carried by a card of its own and
    // not by the one that the buttons pass on.
    this.get('BaseItem', BaseItem, { data: vo.clone().carry(options) })
    const label = this.updateLabel('labName', vo.name)
    if (label) {
      label.colour = CfgUtils.getQualityColor(vo.quality)
    }
    this.updateLabel('labDec', vo.cfg?.dec ?? '')
    this.updateLabel('labPower', this.localized('common.zhanli', MathUtls.toOneSimple(vo.power)))
    this.updateXList('listAttr', vo.getAttributes().toDescriptions(AttrEnum.DescType.BasicValue))
    const isPartner = vo instanceof CardVO
    this.updateLabel('labStar', isPartner ? this.growthWords(vo) : '')
    this.setShown('boxGearTitle', isPartner)
    this.setShown('boxGear', isPartner)
    if (isPartner) {
      this.drawGear(vo)
    }
    this.drawSkills(vo)
    this.drawSkins(vo)
    // Stays last, because the boxes and lists above have to be filled or hidden before the content
    // can be measured.
    fitScroll(this, 'scrollInfo', ...HEIGHTS)
  }

  /** Its star, and the highest stage that it has reached. */
  private growthWords(vo: CardVO): string {
    const star = `${this.localized('guild.starNum')}${this.localized('cards.starLevel', vo.star)}`
    // A god level takes precedence over a refining level. With neither, or with a stage that has
    // no name, the star stands alone.
    const stage = vo.god_level > 0 ? vo.getGodCfg() : vo.refining_level > 0 ? vo.getRefiningCfg() : null
    return stage?.state_name ? `${star}   ${stage.state_name}` : star
  }

  private drawGear(vo: CardVO): void {
    // An empty place gets undefined, since there is no piece to carry the options.
    const put = (place: string, piece: Gear | null | undefined, options: SlotOptions) =>
      this.get(place, PartnerEquipItem)?.setData(piece?.carry(options))
    for (const [at, piece] of vo.getEquips().entries()) {
      // Entries count from 0 and nodes from 1, so the first piece goes to `item1`.
      put(`item${at + 1}`, piece, { noCLBtn: true })
    }
    put('itemTreasure', vo.getTreasured(true), { noWear: true, btnVisible: false })
    put('itemRelic', vo.getRelic(true), { noWear: true, btnVisible: false })
    const { isOthers } = this
    // Souls are also told whether they belong to another player, as settled in `initView`.
    put('soul1', vo.getSoul(EquipEnum.Index.First, true), { ...QUIET, isOthers })
    put('soul2', vo.getSoul(EquipEnum.Index.Last, true), { ...QUIET, isOthers })
    for (const [slot, piece] of vo.getPlaids(true)) {
      put(`plaid${slot}`, piece, { justShow: true })
    }
    for (const [position, piece] of vo.getBeastSouls(true)) {
      put(`beast${position}`, piece, { ...QUIET, justShow: true })
    }
    // The places are filled regardless, and only their box depends on the merges: a count of 1
    // hides it, 2 shows it.
    this.setShown('boxBeast', models.ServerModel.flyCnt >= BEASTS_FROM)
  }

  private drawSkills(owner: CardVO | RoleVO): void {
    const skills: SkillData[] =
      owner instanceof CardVO
        ? owner.getCommonSkills().map((skill, place) => {
            // The place is passed along with the skill, so the order of `getCommonSkills` matters
            // here.
            const { cfg, isSage, isAwake } = skillAt(owner, place, skill)
            return { cfg, owner, showJueX: isSage, isJX: isAwake }
          })
        : owner.getCommonSkills().map(([skill, level]) => ({
            cfg: CfgUtils.getSkillEffByCode(skill, level || 1, true) ?? CfgUtils.getSkillEffByCode(skill, 1),
            owner,
            showLevel: false,
          }))
    if (owner instanceof CardVO && owner.skinSkill) {
      // Added after the common skills, and the gap is widened before the list is filled.
      skills.push(skinSkillCell(owner, true))
      this.get('listSkill', XList, { gap: [WIDE_SKILLS, 0] })
    }
    this.updateXList('listSkill', skills)
    // Title and list vanish together, so no heading is left above an empty space.
    for (const name of ['labTitleSkill', 'listSkill']) {
      this.setShown(name, skills.length > 0)
    }
  }

  private drawSkins(vo: CardVO | RoleVO): void {
    const skins = vo.getSkins()
    // A single skin offers nothing to compare, so the list begins at two.
    this.setShown('listSkin', skins.length > 1)
    if (skins.length > 1) {
      // Sorted on a copy, because `sort` works in place. Quality comes first, then stars, both
      // falling, then the code rising: quality 5 with 1 star stands before quality 4 with 3.
      const sorted = [...skins].sort((a, b) => b.quality - a.quality || b.star - a.star || a.code - b.code)
      this.updateXList('listSkin', sorted)
    }
  }
}

/** A partner as a fight's record tells it, with the values that count there. */
function filled(card: CardVO, info: BattlePartner): CardVO {
  // The record is translated into the fields of a card here, but its attributes are read from the
  // record itself; the cast is needed because its type does not declare them.
  const { partner } = GameUtils.transferBattlePartner(info)
  const attributes = AttributesVO.transferAttrs((info as unknown as { attribute?: never }).attribute)
  // The attributes are set after the update, as extra information on the same card.
  return card.update(partner).setExtraInfo({ attributes })
}
