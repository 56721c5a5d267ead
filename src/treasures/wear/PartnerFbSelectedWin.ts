/*
 * Lets a partner change the treasure in one slot: the piece worn now stands on top, and below it
 * two tabs list loose pieces and those worn by others. Picking a tab starts `drawChoices`, which
 * wraps each treasure with the partner in a `Choice` for the row items. A row's button calls
 * `toggleWear`; the window does not close on the press itself but waits for an update event and
 * compares the worn uid with `wornAtFirst`. The `twin` field decides between artifacts and relics.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import '../../equipment/rows/EquipAttrItem'
import { wayLinks, waysOf } from '../../equipment/wayLinks'
import { headOf } from '../../items/headOf'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, BaseWinComp, BtnColorType, RichEventComp, XButton, XList, XListItem } from '../../ui'
import { drawSkillBoxes } from '../drawSkills'
import type { TreasureVO } from '../TreasureVO'
import type { PartnerData } from '../tips/EquipFbTipsWin'
import { ARTIFACT, isHero, isIdle, isOthers, RELIC, type Twin } from '../twins'
import { isWearable, isWornBy, lenderOf, toggleWear, wearerOf } from './wearing'

const Tab = { free: 0, worn: 1 } as const
const FREE = 'common.notWorn'

interface Choice {
  /** none: the way to more */
  readonly treasure: TreasureVO | null
  readonly partner: CardVO
  readonly openWays: () => void
}

/** Which artifact a partner or the hero wears. */
export class PartnerFbSelectedWin extends BaseWinComp<CardVO> {
  static readonly links = ['onClickWay']
  protected readonly twin: Twin = ARTIFACT
  private tab: number = Tab.free
  /**
   * The uid worn when the window opened, 0 for none; `onGear` measures changes against it.
   */
  private wornAtFirst = 0

  override initEvents(): void {
    this.get('richWay', RichEventComp)?.setReceiver(this)
    this.get('listTabs', XList)?.setSelectHandler((_: Node | null, tab: number) => {
      this.tab = tab
      this.keepDrawn(this.drawChoices)
    })
    this.addEvent('PartnerEquipUpdate', this.onGear)
    this.addEvent('RoleInfoChange', this.onGear)
  }

  override initView(): void {
    const ways = waysOf(zq.cfg.get('Equip').get('Config')[this.twin.ways])
    this.updateRichText('richWay', this.localized(this.twin.words.ways, [wayLinks(ways)]))
    if (isHero(this._vdata)) {
      this.updateLabel('labNow', this.localized('equip.heroWears'))
    }
    this.wornAtFirst = this.worn?.uid ?? 0
    const tabs = this.updateXList('listTabs', [{ text: this.localized(FREE) }, { text: this.localized('equip.yzp') }])
    // The choices are drawn only through the select handler, so this first selection is what fills
    // the list.
    tabs.selectedId = Tab.free
  }

  /** the piece that the partner wears, or that its line-up lends it */
  private get worn(): TreasureVO | null {
    const { _vdata: partner, twin } = this
    // A loan is kept in the line-up, so a member of a lending team is asked as given. Another card
    // is looked up again by code, and the given object serves only if the model has none.
    return twin.wornBy(lenderOf(partner) ? partner : (models.CardModel.getCard(partner.code) ?? partner))
  }

  /** Closes the window after a choice. */
  private onGear(): void {
    // Updates about other gear leave the window open: with uid 12 at first, 12 keeps it, while 15
    // after a change or 0 after a removal closes it.
    if ((this.worn?.uid ?? 0) !== this.wornAtFirst) {
      this.close()
    }
  }

  private drawChoices(): void {
    const { _vdata: partner, worn, twin } = this
    const openWays = () => GameUtils.openGetWayWinBySysType(twin.kind)
    const choice = (treasure: TreasureVO | null): Choice => ({ treasure, partner, openWays })
    this.get('topItem', PartnerFbTopItem, { data: choice(worn) })
    // The worn piece already stands on top and material cannot be worn, so neither is listed.
    const treasures = (this.tab === Tab.free ? twin.loose(partner) : twin.wornByOthers(partner)).filter(
      (treasure) => !treasure.isCost && treasure.uid !== worn?.uid,
    )
    const choices = treasures.map(choice)
    // The row without a treasure comes last and only follows real choices: two treasures give
    // three rows, while none give an empty list and `emptyNode`.
    this.updateXList('listChoices', choices.length > 0 ? [...choices, choice(null)] : [])
    this.setShown('emptyNode', choices.length === 0)
  }

  onClickWay(_event: unknown, module: string): void {
    zq.module.openModule(module)
  }
}

/** Which relic a partner wears. */
export class EquipRelicSelectedWin extends PartnerFbSelectedWin {
  protected override readonly twin = RELIC
}

/** A treasure to put on. */
export class PartnerFbSelectedItem extends XListItem<Choice> {
  /** the text of its button while another partner wears it */
  protected readonly wearWord: string = 'equip.zp'

  override initEvents(): void {
    this.setOnClickButton('lbMore', () => this.data.openWays())
    this.setOnClickButton('btnWear', () => this.data.treasure && toggleWear(this.data.treasure, this.data.partner))
  }

  protected isAsleep(_treasure: TreasureVO, _level: number, _skill: number): boolean {
    return true
  }

  override dataChanged(): void {
    const { treasure, partner, openWays } = this.data
    this.setShown('lbMore', treasure === null)
    this.setShown('imgAdd', treasure === null)
    this.setShown('btnWear', treasure !== null && isWearable(treasure, partner))
    this.updateLabel('labelItemName', treasure?.name ?? '')
    this.updateXList('listAttr', treasure?.getAttributes().toDescriptions() ?? [])
    // Without a treasure, `isAsleep` is not called and the skill counts as asleep.
    drawSkillBoxes(this, treasure, (level, skill) => treasure === null || this.isAsleep(treasure, level, skill))
    this.drawIcon(treasure, partner, openWays)
    if (treasure) {
      const isOwn = isWornBy(treasure, partner)
      this.get('btnWear', XButton)
        ?.setBtnLabel(this.localized(isOwn ? 'role.xx' : this.wearWord))
        .setDefaultBgByType(isOwn ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
    }
  }

  /** A tap tells about the treasure, or where there are more. */
  private drawIcon(treasure: TreasureVO | null, partner: CardVO, openWays: () => void): void {
    const tips: PartnerData = { btnVisible: true, btnUpHide: true, curPartner: partner }
    const head = treasure && headOf(wearerOf(treasure, partner))
    // The tips data and the wearer's head are put on a clone, not on the treasure that the choice
    // holds.
    this.get('BaseItem', BaseItem, { data: treasure?.clone().carry({ ...tips, head }) ?? null })
    this.setShown('btnIcon', treasure === null)
    this.setOnClickButton('btnIcon', openWays)
  }
}

/** The treasure that the partner wears now. */
export class PartnerFbTopItem extends PartnerFbSelectedItem {
  protected override readonly wearWord = 'equip.zhuangpei1'

  /**
   * Unlike a choice in the list, the worn piece can have skills awake: the level must be above 0,
   * the piece must not count as another's, and the skill must not be idle.
   */
  protected override isAsleep(treasure: TreasureVO, level: number, skill: number): boolean {
    return level <= 0 || isOthers(treasure) || isIdle(treasure, skill)
  }
}

register('PartnerFbSelectedItem', PartnerFbSelectedItem)
register('PartnerFbTopItem', PartnerFbTopItem)
