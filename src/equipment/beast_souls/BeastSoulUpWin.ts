import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, BaseWinComp, XButton, XList, XListItem } from '../../ui'
import type { BeastSoulVO } from '../BeastSoulVO'
import { drawPiece } from '../pieces/drawPiece'
import { type Choice, costOf, countIn, type Food, keyOf, nextLevel, previewOf, usefulPart, worthOf } from './feeding'
import { lockImage, placeOf, toggleLock } from './requests'
import { sonRows } from './sonRows'

const GAIN = '188d1c'
const INK = '4a3023'
/** text for a soul at its highest level */
const FULL = 'beastSoul.fullLevelTip'
/** height of the list of attributes, which scrolls if it is longer */
const MOST = 164

interface FoodEntry {
  readonly food: Food
  readonly view: BeastSoulUpWin
}

/** Raises a beast soul with items and other souls as food. */
export class BeastSoulUpWin extends BaseWinComp<BeastSoulVO> {
  /** souls between which the arrows switch */
  private all: readonly BeastSoulVO[] = []
  private place = 0
  private foods: readonly Food[] = []
  private choice: Choice = new Map()

  override initEvents(): void {
    this.setOnClickButton('btnLeft', () => this.step(-1))
    this.setOnClickButton('btnRight', () => this.step(1))
    this.setOnClickButton('btnUp', this.feed)
    this.setOnClickButton('btnOneKey', this.chooseForLevel)
    this.setOnClickButton('btnLock', () => toggleLock(this.soul))
    this.onResActionSuc(Ask.raiseBeastSoul, this.chooseAnew)
  }

  override initView(): void {
    const { _vdata: soul } = this
    const wearer = soul.owner as unknown as CardVO | null
    // empty holes are left out
    this.all = wearer ? wearer.getBeastSouls().filter(({ isReal }) => isReal) : [soul]
    this.place = Math.max(
      0,
      this.all.findIndex(({ realId }) => realId === soul.realId),
    )
    this.showSoul()
  }

  /** the soul as it is now */
  private get soul(): BeastSoulVO {
    const soul = this.all[this.place] ?? this._vdata
    return models.CardModel.getBeastSoul(soul) ?? models.BagModel.getBeast(soul.realId) ?? soul
  }

  private step(way: 1 | -1): void {
    this.place += way
    this.showSoul()
  }

  private showSoul(): void {
    this.keepDrawn(this.drawSoul)
    this.keepDrawn(this.drawFoods)
  }

  /** Clears the chosen food, which has been eaten. */
  private chooseAnew(): void {
    this.choice = new Map()
    this.keepDrawn(this.drawFoods)
  }

  private drawSoul(): void {
    const { soul, place, all } = this
    const [main] = soul.getLevelAttributes().toDescriptions()
    this.setShown('btnLeft', place > 0)
    this.setShown('btnRight', place < all.length - 1)
    drawPiece(this, soul)
    this.updateLabel('labMain', main ? `${main.name}：${main.showValue}` : '')
    this.updateXList('listSons', sonRows(soul, false)).setScrollMaxSize(MOST)
    this.updateImg('imgLock', lockImage(soul))
  }

  private drawFoods(): void {
    this.foods = [...itemFoods(), ...soulFoods(this.soul)]
    this.choice = usefulPart(this.soul, this.foods, this.choice)
    this.updateXList(
      'listFood',
      this.foods.map((food): FoodEntry => ({ food, view: this })),
    )
    this.drawPreview()
  }

  private drawPreview(): void {
    const { soul, foods, choice } = this
    const { name, quality, level } = soul
    const exp = Number(soul.exp)
    const more = worthOf(foods, choice)
    const { levels, added, raised } = previewOf(soul, more)
    const cost = costOf(soul, level + 1)
    this.updateRichText('richName', [
      { text: name, textColor: CfgUtils.getQualityColor(quality) },
      { text: `+${level}`, textColor: INK },
      ...(levels > 0 ? [{ text: `+${levels}`, textColor: GAIN }] : []),
    ])
    this.updateRichText('richExp', [
      { text: cost ? this.localized('beastSoul.exp', [exp, cost]) : this.localized(FULL), textColor: INK },
      ...(more > 0 ? [{ text: `+${Math.floor(more)}`, textColor: GAIN }] : []),
    ])
    this.get('barGain', ProgressBar, { progress: cost ? Math.min(1, (exp + more) / cost) : 0 })
    this.get('barExp', ProgressBar, { progress: cost ? Math.min(1, exp / cost) : 1 })
    this.updateLabel('labNote', this.noteOf(added, raised))
    for (const name of ['btnOneKey', 'btnUp']) {
      this.get(name, XButton)?.setGrayScale(cost === 0)
    }
  }

  private noteOf(added: number, raised: number): string {
    if (added > 0 && raised > 0) {
      return this.localized('beastSoul.randomCnt2', [added, raised])
    }
    if (added > 0) {
      return this.localized('beastSoul.randomCnt', added)
    }
    return raised > 0 ? this.localized('beastSoul.randomCnt3', raised) : ''
  }

  countOf(food: Food): number {
    return countIn(this.choice, food)
  }

  /** Adds or removes a piece of food. A soul at its highest level takes no more. */
  change(food: Food, by: 1 | -1): void {
    const { soul, foods, choice } = this
    const { levels } = previewOf(soul, worthOf(foods, choice))
    if (by > 0 && costOf(soul, soul.level + levels + 1) === 0) {
      zq.module.toast(FULL, true)
      return
    }
    const count = Math.max(0, Math.min(food.most, this.countOf(food) + by))
    this.choice = new Map([...choice, [keyOf(food), count]])
    this.drawPreview()
  }

  private chooseForLevel(): void {
    const more = nextLevel(this.soul, this.foods, this.choice)
    if (more === null) {
      zq.module.toast(FULL, true)
      return
    }
    this.choice = more
    this.get('listFood', XList)?.updateAll()
    this.drawPreview()
  }

  private feed(): void {
    if (costOf(this.soul, this.soul.level + 1) === 0) {
      zq.module.toast(FULL, true)
      return
    }
    const chosen = (kind: Food['kind']) => this.foods.filter((food) => food.kind === kind && this.countOf(food) > 0)
    zq.proxy.partner.Req_Beast_Soul_Upgrade(
      ...placeOf(this.soul),
      chosen('item').map((food) => ({ key: food.id, value: this.countOf(food) })),
      chosen('soul').map(({ id }) => ({ key: id, value: id })),
    )
  }
}

function itemFoods(): Food[] {
  const { exp_materials } = zq.cfg.get('MonsterSoul').get('Config')
  return Object.entries(exp_materials)
    .map(([code, worth = 0]) => ({ id: Number(code), worth, most: models.BagModel.getItemCount(Number(code)) }))
    .filter(({ most }) => most > 0)
    .sort((a, b) => a.id - b.id)
    .flatMap((food) => {
      const vo = models.BagModel.getItemInfo(food.id)
      return vo ? [{ ...food, vo, kind: 'item' as const }] : []
    })
}

const soulFoods = (fed: BeastSoulVO): Food[] =>
  models.BagModel.getAllBeastSoulsInBag()
    .filter((soul) => !soul.lock && soul.realId !== fed.realId)
    .sort((a, b) => a.quality - b.quality)
    .map((vo) => ({ kind: 'soul', id: vo.realId, vo, most: 1, worth: vo.damageExp }))

/** Shows a kind of food, with the chosen number. */
export class BeastFoodItem extends XListItem<FoodEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnAdd', () => this.change(1))
    this.setOnClickButton('btnSub', () => this.change(-1))
  }

  private change(by: 1 | -1): void {
    const { food, view } = this.data
    view.change(food, by)
    this.drawCount()
  }

  override dataChanged(): void {
    this.get('BaseItem', BaseItem, { data: this.data.food.vo.clone().carry({ canClick: false, HideCount: true }) })
    this.drawCount()
  }

  private drawCount(): void {
    const { food, view } = this.data
    const count = view.countOf(food)
    this.updateLabel('labCount', `${count}/${food.most}`)
    this.setShown('imgSelect', count > 0)
    this.setShown('btnSub', count > 0)
  }
}

register('BeastFoodItem', BeastFoodItem)
