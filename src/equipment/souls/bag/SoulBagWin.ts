/*
 * Lets the player pick a soul for one slot of a partner, with the partner's slots in one list and
 * the souls of the chosen tab in another. The window keeps the selected slot and tab; the list
 * handlers change them and redraw both lists through drawBag. Each soul row carries the window in
 * its entry, so its button calls wear there and its skill text asks which souls would be worn
 * beside it.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import type { CardVO } from '../../../partners/CardVO'
import { BaseWinComp, BtnColorType, type ClickRecord, RichEventComp, XButton, XList, XListItem } from '../../../ui'
import type { SoulVO } from '../../SoulVO'
import { wayLinks } from '../../wayLinks'
import { drawSoul, drawSoulName } from '../cells'
import { soulConfig } from '../forge/choice'
import { openSkill } from '../openSkill'
import { soulsBeside, soulsWith } from '../repeats'
import { skillLinks, skillNames } from '../skillNames'

export interface SoulSlot {
  readonly vo: CardVO
  readonly other: { readonly index: number }
}

interface SlotEntry {
  readonly soul: SoulVO
  readonly isChosen: boolean
}
interface BagEntry {
  /** null for the entry with the ways to get more */
  readonly soul: SoulVO | null
  readonly view: SoulBagWin
}

const Tab = { free: 0, worn: 1 } as const

/** Lets the player choose the soul for a partner's slot. */
export class SoulBagWin extends BaseWinComp<SoulSlot> {
  static readonly links = ['onClickWay']
  private index = 0
  private tab: number = Tab.free

  override initEvents(): void {
    this.get('richWay', RichEventComp)?.setReceiver(this)
    this.get('listSlots', XList)?.setClickListener(({ index }: ClickRecord) => {
      // List positions start at 0 but slots at 1, so a tap on the first slot selects slot 1.
      this.index = index + 1
      this.keepDrawn(this.drawBag)
    })
    this.get('listTabs', XList)?.setSelectHandler((_: unknown, tab: number) => {
      this.tab = tab
      this.keepDrawn(this.drawBag)
    })
  }

  override initView(): void {
    this.index = this._vdata.other.index
    this.updateRichText('richWay', this.localized('equip.huoquyihuotishi', [wayLinks(soulConfig().skip_module3)]))
    const tabs = this.updateXList('listTabs', [
      { text: this.localized('equip.wzp') },
      { text: this.localized('equip.yzp') },
    ])
    // Only the two list handlers call drawBag, so index has to be set before this selection can
    // lead to the first drawing.
    tabs.selectedId = Tab.free
  }

  get partner(): CardVO {
    return this._vdata.vo
  }

  /** Lists the souls that the partner would wear beside this one. */
  othersOf(soul: SoulVO): readonly SoulVO[] {
    // The answer depends on the selected slot, which is why a tap on another slot has to redraw
    // the soul rows too.
    return soulsWith(this.partner.getSouls(), soul, this.index)
  }

  private drawBag(): void {
    const { CardModel, BagModel } = models
    const slots = this.partner.getSouls()
    this.updateXList(
      'listSlots',
      slots.map((soul, at): SlotEntry => ({ soul, isChosen: at + 1 === this.index })),
    )
    const souls =
      this.tab === Tab.free
        ? [...CardModel.getWearedSouls(false, this.partner.code), ...BagModel.getAllSoulsInBag()]
        : CardModel.getWearedSouls()
    const entries: BagEntry[] = souls.map((soul) => ({ soul, view: this }))
    // Three souls give four rows, the last with a null soul. With no souls that row is left out as
    // well, and emptyNode takes the place of the list.
    this.updateXList('listSouls', souls.length > 0 ? [...entries, { soul: null, view: this }] : [])
    this.setShown('emptyNode', souls.length === 0)
  }

  /** Takes off a soul that the partner wears, or puts another soul into the selected slot. */
  wear(soul: SoulVO): void {
    // Partners are compared by code. Taking off uses the soul's own slot, not the selected one:
    // with slot 1 selected, the button on the partner's soul from slot 2 empties slot 2.
    if (soul.owner?.code === this.partner.code) {
      zq.proxy.partner.reqSoulTakeOff(this.partner, soul.index)
    } else {
      zq.proxy.partner.reqSoulWear(this.partner, this.index, soul, true)
    }
  }

  onClickWay(_event: unknown, module: string): void {
    zq.module.openModule(module)
  }
}

/** Shows one of the partner's slots. */
export class SoulSlotItem extends XListItem<SlotEntry> {
  override dataChanged(): void {
    const { soul, isChosen } = this.data
    drawSoul(this, soul)
    // An empty slot still has a SoulVO; getValid turns it into null, which gives a blank name.
    drawSoulName(this, soul.getValid())
    this.updateRichText('richSkills', skillNames(soul.getSkills(), soulsBeside(soul)))
    this.setShown('imgSelect', isChosen)
  }
}

/** Shows a soul with a button that puts it on or takes it off. */
export class SoulWearItem extends XListItem<BagEntry> {
  static readonly links = ['onClickSkill']

  override initEvents(): void {
    this.get('richSkills', RichEventComp)?.setReceiver(this)
    // The entry is read at the tap, so a row that has been given another soul acts on that one.
    // The entry without a soul does nothing here.
    this.setOnClickButton('btnWear', () => this.data.soul && this.data.view.wear(this.data.soul))
    this.setOnClickButton('btnIcon', () =>
      this.data.soul ? zq.display.openTips(this.data.soul, false, {}) : this.openWays(),
    )
    this.setOnClickButton('btnMore', this.openWays)
  }

  override dataChanged(): void {
    const { soul, view } = this.data
    drawSoul(this, soul)
    drawSoulName(this, soul)
    this.setShown('btnMore', soul === null)
    this.setShown('btnWear', soul !== null)
    this.updateRichText('richSkills', soul ? skillLinks(soul.getSkills(), view.othersOf(soul)) : '')
    // A soul without an owner, or no soul at all, gives false and so the label for putting on. In
    // the second case the button is hidden anyway.
    const isOwn = soul?.owner?.code === view.partner.code
    this.get('btnWear', XButton)
      ?.setBtnLabel(this.localized(isOwn ? 'role.xx' : 'role.cd'))
      .setDefaultBgByType(isOwn ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
  }

  onClickSkill(_event: unknown, skill: string): void {
    // The link hands over the skill as text, but openSkill is called with a number.
    openSkill(Number(skill))
  }

  private openWays(): void {
    // The first row of the first group in the table stands for souls in general; if there is none,
    // id 0 is passed.
    const kind = zq.cfg.get('Equip').get('EquipSoul').getFirst()?.getFirst()
    zq.module.open(UIID.ItemGetWayWin, GameUtils.createOneProp([kind?.id ?? 0, 0]))
  }
}

register('SoulSlotItem', SoulSlotItem)
register('SoulWearItem', SoulWearItem)
