import type { Message } from '../../proto'
import { MsgAction } from '../app/items/GlobalConst'
import type { ItemObject } from '../app/items/itemKinds'
import { localized } from '../app/items/texts'
import type { Reader } from '../app/reads'
import { GameEvent, models } from '../app/registry'
import { big } from '../app/utils/big'
import { zq } from '../app/zq'
import { BeastSoulVO } from '../equipment/BeastSoulVO'
import { log } from '../framework/log'
import type { PropVO } from '../items/PropVO'
import { green } from '../items/trace'
import { CardRed } from './CardRed'
import { CardVO } from './CardVO'
import type { CardOwner } from './owner'
import { ChipWatch } from './store/ChipWatch'
import { Growth } from './store/Growth'
import { cardOrder, type Listed, propOrder } from './store/orders'

type PartnerRecord = Message<'Partner'>

/** Numbers of the tags on the home screen's tabs. */
const Tag = { none: 0, wear: 1, upStar: 2, soulUp: 3, plaidUp: 4, unlock: 6, essence: 11 } as const

/** The artifact and the relic that one of the player's partners wears. */
const treasuresOf = (card: CardVO | null) =>
  card && !card.isBare ? ([card.getTreasured(), card.getRelic()] as const) : [null, null]

/** The player's partners with everything that hangs on them. */
export class CardModel extends Growth {
  declare static readonly ins: CardModel

  /** owned skins that every partner gains from -> star */
  private readonly partner_skins = new Map<number, number>()
  private incubations: ReadonlyMap<number, number> = new Map()
  private readonly chips = new ChipWatch((partner) => this.getCard(partner))

  constructor() {
    super()
    zq.gms.on(GameEvent.BagItemUpdate, this.onBagItem, this)
  }

  override onDispose(): void {
    zq.gms.off(GameEvent.BagItemUpdate, this.onBagItem, this)
  }

  private onBagItem(_: string, item: PropVO): void {
    this.chips.follow(item)
  }

  // messages of the server

  /** One partner was added, has changed or is gone. */
  setOneCard({ action, partner }: { readonly action: number; readonly partner: PartnerRecord }): void {
    const { code } = partner
    if (!zq.cfg.get('Partner').get('Partner').get(code)) {
      log.model.error(`CardModel-Error => partner ${green(code)} is not exist`)
      return
    }
    this.checkNewSkin(action === MsgAction.Del ? { ...partner, dresses: [] } : partner)
    if (action === MsgAction.Del) {
      this.deleteCard(code)
    } else {
      this.putCard(partner, action)
    }
    models.CombatModel.checkStrength()
  }

  private putCard(partner: PartnerRecord, action: number): void {
    const known = this.getCard(partner.code)
    this.logTreasures(known, MsgAction.Del)
    const card = known ? known.update(partner) : new CardVO(partner, this.mainTeam)
    this.cards.set(partner.code, card)
    this.logTreasures(card, action)
    // nothing is known to be worn by a new one
    if (!card.isBare) {
      this.updateWearedGear(card)
    }
  }

  private deleteCard(code: number): void {
    const card = this.getCard(code)
    this.logTreasures(card, MsgAction.Del)
    // without its gear, but with its code: the indexes know it by that
    this.updateWearedGear(card?.update({ code }))
    this.cards.delete(code)
  }

  private logTreasures(card: CardVO | null, action: number): void {
    for (const treasure of treasuresOf(card)) {
      if (treasure) {
        models.BagModel.logArtifactStar(treasure, action)
      }
    }
  }

  /** Announces the first new skin of a record, and updates the skins that help all partners. */
  checkNewSkin({ code, dresses }: PartnerRecord): void {
    const card = this.getCard(code)
    const owned = card?.actSkins ?? []
    if (!card || owned.length !== dresses.length) {
      const isNew = (skin: number) => card !== null && !owned.includes(skin)
      const first = dresses.find(({ key }) => isNew(key) || this.isSkinUnseen(key))
      if (first) {
        this.markSkin(first.key)
      }
      if (first && isNew(first.key)) {
        models.RoleModel.showNewWin(first.key)
      }
    }
    for (const skin of owned) {
      this.partner_skins.delete(skin)
    }
    const rows = zq.cfg.get('Partner').get('PartnerSkin')
    for (const { key, value } of dresses.filter(({ key }) => hasAny(rows.get(key)?.attribute_2))) {
      this.partner_skins.set(key, value)
    }
  }

  setSoulWashes(list: readonly { readonly key: number; readonly value: number }[]): void {
    for (const { key, value } of list) {
      this.washes.set(key, value)
    }
  }

  setIncubations(list: readonly { readonly key: number; readonly value: number }[]): void {
    this.incubations = new Map([...this.incubations, ...list.map(({ key, value }) => [key, value] as const)])
  }

  // look-ups

  /** skin -> star, of those that help every partner */
  getCardSkins(): ReadonlyMap<number, number> {
    return this.partner_skins
  }

  /** The highest level of any equipment; -1 without a partner. */
  getMaxEquipLv(): number {
    return Math.max(-1, ...this.getAllCards().flatMap((card) => card.getEquips().map(({ level }) => level)))
  }

  /** The highest star of a partner that could become a sage. */
  getMaxSageStar(): number {
    const [quality] = zq.cfg.get('Partner').get('Config').sage_quality
    return Math.max(-1, ...this.getAllCards().map((card) => (card.quality >= quality ? card.star : -1)))
  }

  getMaxSageStage(): number {
    return Math.max(0, ...this.getAllCards().map((card) => card.refining_level))
  }

  getSortCardsFn(lineUp?: CardOwner | number | null, first = 0): (a: CardVO, b: CardVO) => number {
    return cardOrder(lineUp, first)
  }

  getSortPropsFn(first = 0): (a: Listed, b: Listed) => number {
    return propOrder((code) => this.checkUpStarRdByCode(code), first)
  }

  /** The rarest first. */
  sortCardByHatch(a: Listed, b: Listed): number {
    const rank = ({ code }: Listed) => zq.cfg.get('Partner').get('Partner').get(code)?.qualification ?? 0
    return (b.quality ?? 0) - (a.quality ?? 0) || rank(b) - rank(a) || b.code - a.code
  }

  /** A beast soul of an award, whose random attributes are already fixed. */
  getCustomBeastVoByCode(code: number, count: number | string = 1): ItemObject | null {
    const tables = zq.cfg.get('MonsterSoul')
    const row = tables.get('CustomMonsterSoul').get(code)
    if (!row) {
      return null
    }
    const text = String(code)
    const quality = Number(text.charAt(3))
    const attributes = [1, 2, 3, 4, 5].flatMap((place) => {
      const key = row[`extra_value${place}`] ?? 0
      const extra = key ? tables.get('ExtraValue').get(key) : null
      const value = big(extra?.extra_attribute ?? 0).times(big(extra?.[`addition_${quality}`] ?? 0).plus(1))
      return extra ? [{ key, value: String(value) }] : []
    })
    const soul = new BeastSoulVO({ attributes, level: 0, code: Number(text.slice(0, 8)), exp: 0, count })
    soul.randomAttrDec = localized('beastSoul.random', row.lab ?? '')
    return soul
  }

  // badges

  /** All partners, fetters and yokes. */
  override get badgeChecks(): readonly (() => void)[] {
    return [
      this.checkUpStarAllCard,
      this.checkUpLvAllCard,
      this.checkHSAllCard,
      this.checkChipAllCard,
      this.checkSkinRd,
      this.checkEquipAllRed,
      this.checkAllBonds,
      this.updateTJAllRd,
    ]
  }

  // tags on the home screen's tabs

  getMainPartnerAct(): number {
    if ((zq.rd.checkRedTimes(CardRed.compose) ?? 0) > 0) {
      return Tag.unlock
    }
    return this.checkStarRedByCards(this.getTeamCards()) ? Tag.upStar : Tag.none
  }

  /** The most important thing that the player can do in the mansion; a higher number is more important. */
  getFarmAct(): number {
    const { BeautyModel, FairyModel, MatrixModel, PreciousModel } = models
    return Math.max(
      BeautyModel.getGodtonAct(),
      FairyModel.getFairyAct(),
      MatrixModel.getMatrixAct(),
      PreciousModel.getEffAct(),
    )
  }

  /**
   * The most important thing that the player can do with the gear of the main line-up. One check a frame, since each searches
   * the bag. The reader runs again when the result may have changed.
   */
  async getMainEquipAct(reader: Reader): Promise<number> {
    const checks: readonly (readonly [tag: number, check: (card: CardVO) => boolean])[] = [
      [Tag.wear, (card) => this.checkTreasureWearRd(card)],
      [Tag.wear, (card) => this.getSoulRed(card, 1)],
      [Tag.wear, (card) => this.getPlaidRed(card, 1)],
      [Tag.wear, (card) => this.getBeastRed(card.code)],
      [Tag.upStar, (card) => this.checkTreasureUpStarRed(card)],
      [Tag.soulUp, (card) => this.getSoulRed(card, 2)],
      [Tag.plaidUp, (card) => this.getPlaidRed(card, 2)],
      [Tag.wear, (card) => this.checkRelicWearRd(card)],
      [Tag.wear, (card) => this.getSpiritRed(card.getTreasured(), 1) || this.getRelicSpiritRed(card.getRelic(), 1)],
      [Tag.essence, (card) => this.checkEssenceRed(card.getTreasured()) || this.checkRelicEssenceRed(card.getRelic())],
      [Tag.upStar, (card) => this.checkRelicUpStarRed(card)],
    ]
    let team: readonly CardVO[] = []
    reader.run(() => {
      team = this.getTeamCards()
    })
    for (const card of team) {
      for (const [tag, check] of checks) {
        let isDue = false
        reader.goOn(() => {
          isDue = check(card)
        })
        if (isDue) {
          return tag
        }
        await new Promise<void>((goOn) => zq.timer.scheduleOnce(goOn, 0))
      }
    }
    return Tag.none
  }
}

const hasAny = (attributes: object | null | undefined): boolean => Object.keys(attributes ?? {}).length > 0
