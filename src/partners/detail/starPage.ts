import { AttrEnum } from '../../app/attributes/AttrEnum'
import { type AttrLine, getAttr } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { PartnerStarRow } from '../../app/cfg/rows'
import { GlobalVar } from '../../app/GlobalVar'
import { Race } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { big } from '../../app/utils/big'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ProgressBar } from '../../engine'
import type { ItemVO } from '../../items/ItemVO'
import { openOther } from '../../items/otherViews'
import { BaseItem, type BaseViewComp, ComStars, XButton } from '../../ui'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'

const { A1004: Speed } = AttrEnum.Attr
const STARS = 5

const config = () => zq.cfg.get('Partner').get('Config')
const held = (code: number): number => models.BagModel.getItemCount(code)
const nameOf = (code: number): string => CfgUtils.getCfgByCode(code)?.name ?? ''

// the gains of the next star

/** The gain of each attribute: a share of its value, unless values are only added up. */
export function starGains(card: CardVO): AttrLine[] {
  const given = (row: PartnerStarRow | null) => row?.[`star_attribute${card.qualification}`] ?? {}
  const now = given(card.getStarCfg())
  const lines = Object.entries(given(card.getStarCfg(1))).map(([key, value]) => {
    const [before, after] = [big(now[key] ?? 0), big(value ?? 0)]
    const isAdded = GlobalVar.formulaFlag || Number(key) === Speed
    const gain = isAdded ? after.minus(before) : after.plus(1).div(before.plus(1)).minus(1)
    return getAttr(key, gain)
  })
  const place = ({ key }: AttrLine) => (key === Speed ? Number.MAX_SAFE_INTEGER : key)
  return lines.sort((a, b) => place(a) - place(b))
}

export function drawStarPage(view: BaseViewComp, card: CardVO, isSame: boolean, isShownOnly: boolean): void {
  const next = card.getStarCfg(1)
  const chips = held(card.chip)
  const isFull = !next
  view.updateXList('attrList', starGains(card))
  view.setShown('boxFull', isFull)
  view.setShown('boxChips', !isShownOnly)
  view.setShown('btnUp', !isShownOnly)
  drawChip(view, card)
  if (next) {
    if (!isSame) {
      drawStarRows(view, card)
    }
    const need = next.fragment_cost ?? 0
    view.get('barChip', ProgressBar, { progress: need > 0 ? Math.min(1, chips / need) : 1 })
    view.updateLabel('labChip', `${MathUtls.toOneSimple(chips)}/${need}`)
    view
      .get('btnUp', XButton)
      ?.setClickEnable(true)
      .setGrayScale(chips < need)
      .setBtnLabel(view.localized('cards.sx'))
  } else {
    view.get('barChip', ProgressBar, { progress: 1 })
    view.updateLabel('labChip', MathUtls.toOneSimple(chips))
    view
      .get('btnUp', XButton)
      ?.setClickEnable(chips > 0, true)
      .setBtnLabel(view.localized('cards.exchang'))
  }
  view.setShown(
    'btnAdd',
    !isFull && (card.cfg?.camp !== Race.Creation || !!config().special_omnipotent_cost?.[card.code]),
  )
}

/** Without a star the first one is shown, but grey. */
export function drawStarRows(view: BaseViewComp, card: CardVO): void {
  view
    .get('ComStarsNow', ComStars)
    ?.setStars(Math.max(card.star, 1))
    .setStarGrayByIdx(0, card.star === 0)
  view.get('ComStarsNext', ComStars)?.setStars(card.getStarCfg(1)?.id ?? 0)
}

/** The star that was just won lights up. */
export function celebrateStar(view: BaseViewComp, card: CardVO): void {
  drawStarRows(view, card)
  view.get('ComStarsNow', ComStars)?.playStarActiveEff(card.star === 0 ? 0 : card.star % STARS || STARS)
}

function drawChip(view: BaseViewComp, { chip, quality }: CardVO): void {
  const item = GameUtils.createOneProp([chip, 1]) as ItemVO | null
  view.get('itemChip', BaseItem, { data: item })
  const label = view.updateLabel('labChipName', item?.name ?? '')
  if (label) {
    label.colour = CfgUtils.getQualityColor(quality)
  }
}

// buying it

type StarView = BaseViewComp & { isCanClickUp: boolean }
/** seconds: by then the window that celebrates a star lies over the page, or it never comes */
const CELEBRATES = 3

function freeStars(this: StarView): void {
  this.isCanClickUp = true
}

/** One star at a time: the next one waits until this one was celebrated. */
export function askForStar(view: StarView, card: CardVO): void {
  view.isCanClickUp = false
  // that of the last star would free this one too early
  view.unschedule(freeStars)
  view.scheduleOnce(freeStars, CELEBRATES)
  view.whenAnswered(
    () => zq.proxy.partner.reqUpStar(card.code),
    (state) => state !== 'done' && freeStars.call(view),
  )
}

/** The effect of a tap on the star button. */
export function raiseStar(view: StarView, card: CardVO): void {
  const next = card.getStarCfg(1)
  if (!next) {
    exchangeSurplus(card)
  } else if (held(card.chip) < (next.fragment_cost ?? 0)) {
    zq.module.toast(Tip.fewChips)
  } else {
    askForStar(view, card)
  }
}

/** Offers to exchange the chips of a partner with all stars, if others of its quality still need chips. */
function exchangeSurplus({ chip, quality }: CardVO): void {
  if (CardModel.ins.isAllFullStarByQua(quality)) {
    zq.module.toast('bag.chipFullStar', true)
    return
  }
  const count = held(chip)
  const [needId = 0] = [(CfgUtils.getCfgByCode(chip) as { use_id?: number | readonly number[] } | null)?.use_id].flat()
  openOther('PartnerChipExchangeWin', {
    costId: chip,
    bagCnt: count,
    needId,
    needCnt: count,
    dec: GameUtils.localized('cards.chiptxt1', [count, nameOf(chip), count, nameOf(needId)]),
  })
}

/** Chips that stand for any partner's. */
export function takeWildChips(card: CardVO): void {
  const { code, quality, chip } = card
  const { special_omnipotent_cost, omnipotent_cost } = config()
  const costId = special_omnipotent_cost?.[code] ?? omnipotent_cost?.[quality] ?? 0
  const bagCnt = held(costId)
  if (bagCnt <= 0) {
    zq.module.toast(Tip.noWildChips)
    return
  }
  const needCnt = Math.max(1, (card.getStarCfg(1)?.fragment_cost ?? 0) - held(chip))
  openOther('PartnerChipExchangeWin', {
    costId,
    bagCnt,
    needId: chip,
    needCnt,
    dec: GameUtils.localized('cards.exchangeCnt', [nameOf(costId), bagCnt, needCnt, nameOf(chip)]),
  })
}
