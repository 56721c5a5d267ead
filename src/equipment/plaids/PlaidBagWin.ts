import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BaseWinComp, BtnColorType, type ClickRecord, RichEventComp, XButton, XList, XListItem } from '../../ui'
import type { PlaidVO } from '../PlaidVO'
import { attributeWords } from '../tips/gearTips'
import { goToFirst, wayLinks } from '../wayLinks'
import { drawPlaid, plaidName } from './drawPlaid'

const CHANGES = [10223, 10224] as const
const Tab = { free: 0, worn: 1 } as const
const FREE = '未装配'

export interface PlaidSlot {
  readonly vo: CardVO
  readonly other: { readonly type: number }
}
interface PlaidEntry {
  /** none: the way to more */
  readonly plaid: PlaidVO | null
  readonly view: PlaidBagWin
}

const ways = () => zq.cfg.get('Equip').get('Config').skip_module2

/** Which stone lies in a partner's slot. */
export class PlaidBagWin extends BaseWinComp<PlaidSlot> {
  static readonly links = ['onClickWay']
  private slot = 0
  private tab: number = Tab.free

  override initEvents(): void {
    this.get('richWay', RichEventComp)?.setReceiver(this)
    this.get('listSlots', XList)?.setClickListener(({ index }: ClickRecord) => {
      this.slot = index + 1
      this.drawBag()
    })
    this.get('listTabs', XList)?.setSelectHandler((_: Node | null, tab: number) => {
      this.tab = tab
      this.drawBag()
    })
    for (const request of CHANGES) {
      this.onResActionSuc(request, this.drawBag)
    }
  }

  override initView(): void {
    this.slot = this._vdata.other.type
    this.updateRichText('richWay', this.localized('equip.gogetSx', [wayLinks(ways())]))
    this.updateXList('listTabs', [{ text: FREE }, { text: this.localized('equip.yzp') }]).selectedId = Tab.free
  }

  get partner(): CardVO {
    return this._vdata.vo
  }

  /** what lies in the chosen slot; empty slots are stones without a level */
  get worn(): PlaidVO {
    return this.partner.getPlaid(this.slot, true) as PlaidVO
  }

  private drawBag(): void {
    const { worn, slot, partner } = this
    const slots = partner.getPlaids().map((plaid, at) => ({ plaid, isChosen: at + 1 === slot }))
    this.updateXList('listSlots', slots)
    const own = worn.getValid() ? [worn] : []
    const plaids =
      this.tab === Tab.free
        ? [...own, ...models.BagModel.getPlaidsInBagBySlot(slot)]
        : models.CardModel.getWearedPlaids(false, slot, partner.code)
    const entries: PlaidEntry[] = plaids.map((plaid) => ({ plaid, view: this }))
    this.updateXList('listPlaids', plaids.length > 0 ? [...entries, { plaid: null, view: this }] : [])
    this.get('emptyNode', plaids.length === 0)
  }

  wear(plaid: PlaidVO): void {
    const { partner, slot } = this
    if (plaid.plaid_id === this.worn.plaid_id) {
      zq.proxy.partner.reqPlaidTakeOff(partner.code, slot)
    } else if (plaid.owner) {
      zq.module.open(UIID.PlaidReplaceWin, { vo: partner, other: { itemPlaid: plaid } })
    } else {
      zq.proxy.partner.reqPlaidWear(partner.code, plaid.plaid_id, slot)
    }
  }

  onClickWay(_event: unknown, module: string): void {
    zq.module.openModule(module)
  }
}

/** One of the partner's four slots. */
export class PlaidSlotItem extends XListItem<{ readonly plaid: PlaidVO; readonly isChosen: boolean }> {
  override dataChanged(): void {
    const { plaid, isChosen } = this.data
    drawPlaid(this, plaid)
    this.updateLabel('labName', plaidName(this, plaid))
    this.get('imgSelect', isChosen)
  }
}

/** Attributes in pairs, two a line. */
function attributesOf(plaid: PlaidVO | null): string {
  const lines = plaid?.getAttributes().toDescriptions() ?? []
  return lines
    .map((line, at) => attributeWords(line) + (at % 2 === 0 ? '     ' : '\n'))
    .join('')
    .slice(0, -1)
}

/** A stone to put on or take off. */
export class PlaidBagItem extends XListItem<PlaidEntry> {
  override initEvents(): void {
    const openWays = () => goToFirst(ways())
    this.setOnClickButton('btnMore', openWays)
    this.setOnClickButton('btnIcon', () =>
      this.data.plaid ? zq.display.openTips(this.data.plaid.carry({ btnVisible: false })) : openWays(),
    )
    this.setOnClickButton('btnWear', () => this.data.plaid && this.data.view.wear(this.data.plaid))
  }

  override dataChanged(): void {
    const { plaid, view } = this.data
    const { worn } = view
    drawPlaid(this, plaid)
    this.updateLabel('labName', plaid ? plaidName(this, plaid) : '')
    this.updateLabel('labAttr', attributesOf(plaid))
    this.get('btnMore', plaid === null)
    this.get('btnWear', plaid !== null)
    const isWorn = worn.isReal && plaid?.plaid_id === worn.plaid_id
    const words = worn.isReal ? (isWorn ? 'role.xx' : 'role.cd') : 'equip.zp'
    this.get('btnWear', XButton)
      ?.setBtnLabel(this.localized(words))
      .setDefaultBgByType(isWorn ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
  }
}

register('PlaidSlotItem', PlaidSlotItem)
register('PlaidBagItem', PlaidBagItem)
