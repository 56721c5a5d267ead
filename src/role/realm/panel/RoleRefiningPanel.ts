/*
 * Runs the panel on which the hero climbs his realm step by step. A tap is counted in `taps` and
 * sent through ask(); a successful answer plays its effect, and goOn() asks again while taps are
 * left and the cost can be paid. Drawing is kept apart from this: drawRealm() and drawButton() are
 * handed to keepDrawn() and take what they show from RoleModel. growthOf() prepares the attribute
 * rows, and showPreview() swaps the info box for a list of the stages.
 */
import { Ask } from '../../../../proto'
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import { type AttrLine, getAttr } from '../../../app/attributes/attrLine'
import type { AttributeMap } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { big } from '../../../app/utils/big'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BasePanelComp, ComBuyButton, ComStars, XList, XListItem } from '../../../ui'
import { RoleModel, RoleVal } from '../../RoleModel'
import { drawRealmButton } from '../realmButton'
import { ownStrength } from '../strength'
import { type PreviewStage, previewStages } from './preview'
import { lightStars, placeStars, putAt, STAR_COUNT, starsOf } from './stars'

/**
 * Success is handled apart for the two: a step goes to playStep(), a break to celebrate(), and
 * both end in goOn().
 */
const Request = { steps: Ask.refineRealm, stage: Ask.breakRealm } as const
const Effect = { scenery: 51001103, marker: 51001102, light: 51001104 } as const
/** row of the top bar's looks */
const CURRENCIES = '1100#1'
/** stages name the attributes of their breaks so much higher */
const OF_STAGE = 1000

/** An attribute before and after the next step. */
export interface Growth {
  /**
   * The plain id of the attribute; for a break the 1000 is already taken off.
   */
  readonly key: number
  /** how many times as much; 0 at the top of the ladder */
  readonly factor: number
  readonly now: AttrLine
  /**
   * Null when there is no next step to compare with.
   */
  readonly next: AttrLine | null
  readonly isBreak: boolean
}

/** The hero's realm as a constellation: a star for each step. */
export class RoleRefiningPanel extends BasePanelComp {
  /** taps that wait for their turn */
  private taps = 0

  override initEvents(): void {
    this.setOnClickButton('btnUpdate', this.onAction)?.setQuick()
    this.setOnClickButton('btnYMJ', () => zq.module.toast('equip.levelFull', true))
    this.setOnClickButton('btnShow', () => this.showPreview(true))
    this.setOnClickButton('btnClosePre', () => this.showPreview(false))
    this.addEvent('ChangeUpdateState', this.forgetTaps)
    this.addEvent('RoleBreakSucc', this.tellTop)
    this.onResActionSuc(Request.steps, this.playStep)
    this.onResActionSuc(Request.stage, this.celebrate)
    // A stage marked `end` is shown by its name alone; for the others the name fills both gaps of
    // the text.
    this.get('listStage', XList)?.setSelectHandler((_: unknown, __: number, stage: PreviewStage | undefined) =>
      this.updateLabel(
        'labPreview',
        stage?.end ? stage.name : this.localized('role.yulanmingzi', [stage?.name, stage?.name]),
      ),
    )
  }

  override initShow(): void {
    const { sex } = RoleModel.ins
    zq.display.addSkeleton(Effect.scenery, this.get('nodeSky'), { loop: true, isAutoPlay: true })
    this.updateImg('imgBody', `resources@gui/role/img/role3/role_jiany${sex || 1}`, false)
    placeStars(this, sex)
    this.keepDrawn(this.drawRealm)
    this.keepDrawn(this.drawButton)
    this.registerGuide('RoleRefiningPanel.btnUpdate', 'btnUpdate')
  }

  private forgetTaps(): void {
    this.taps = 0
  }

  private tellTop(): void {
    const { currency } = zq.cfg.get('Systemopen').get('SystemCurrency').get(CURRENCIES) ?? {}
    if (currency) {
      // Sends a copy, so that a listener that changes the list leaves the config row as it was.
      this.dispatchEvent('UpdateTopCurrency', [...currency])
    }
  }

  // ---------------------------------------------------------------- drawing

  private drawRealm(): void {
    const { vo } = RoleModel.ins
    const next = vo.getRefiningCfg(1)
    // A next step that belongs to another stage means that this stage is complete: the stars are
    // then all lit and the gains are those of the break. At the top of the ladder there is no next
    // step, which differs from the current stage too and so counts as full.
    const isStageFull = next?.breakthrough !== vo.getRefiningCfg()?.breakthrough
    this.drawStars(isStageFull ? STAR_COUNT : (vo.getRefiningCfg()?.level ?? 0))
    this.updateLabel('labPower', this.localized('cards.zhan', MathUtls.toOneSimple(ownStrength(vo).getPower(0))))
    this.updateLabel('labName', vo.getRefiningName())
    this.setShown('boxNext', next !== null)
    this.updateLabel('labNext', vo.getRefiningName(1))
    this.drawStages()
    this.updateXList('listAttr', growthOf(isStageFull))
  }

  private drawStars(lit: number): void {
    const { sex } = RoleModel.ins
    lightStars(this, lit)
    // Places count from 0, so with four stars lit this is the place of the fifth, the next to be
    // won. When there is no such place the marker is hidden.
    const place = starsOf(sex)[lit]
    const marker = this.setShown('nodeMarker', place !== undefined)
    if (place) {
      putAt(this, 'nodeMarker', place)
      // Moves along with the marker, because playStep() plays its light in this node.
      putAt(this, 'nodeLight', place)
      zq.display.addSkeleton(Effect.marker, marker, { loop: true, isAutoPlay: true })
    }
  }

  /** A new stage may have another rank. */
  private drawStages(): void {
    const { vo } = RoleModel.ins
    const stages = zq.cfg.get('Role').get('RefiningBreak')
    const rank = vo.getRefiningBreakCfg()?.lv ?? 0
    // Without a next step the key -1 is meant to find no row. The box then still shows the present
    // stars, but no arrow and no second row. With equal ranks the whole box is hidden.
    const next = stages.get(vo.getRefiningCfg(1)?.breakthrough ?? -1)?.lv
    this.setShown('boxStars', next !== rank)
    this.get('starsNow', ComStars)?.setStars(rank)
    this.setShown('starsNext', next !== undefined)
    this.setShown('imgStarsArrow', next !== undefined)
    this.get('starsNext', ComStars)?.setStars(next ?? 0)
  }

  private drawButton(): void {
    const { isBreak } = RoleModel.ins.onGetRoleRefinCanUpLv()
    const hasNext = drawRealmButton(this, 'btnUpdate')
    this.get('btnUpdate', ComBuyButton)?.bindRed(RoleVal.Red.refining)
    this.setShown('btnYMJ', !hasNext)
    if (isBreak) {
      // Taps saved up during the steps must not set off a break; it needs a tap of its own.
      this.taps = 0
      this.get('btnUpdate', ComBuyButton)?.setActionText(this.localized('role.break'))
    }
    if (!hasNext) {
      lightStars(this, STAR_COUNT)
    }
  }

  // ---------------------------------------------------------------- growing

  private onAction(): void {
    // Counted before asking, so that taps made during a request are there for goOn() to find.
    this.taps++
    this.ask()
  }

  private ask(): void {
    // Any outcome but 'done' drops the waiting taps, so a failed step is not followed by further
    // requests.
    this.oneAtATime(() =>
      this.whenAnswered(
        () => zq.proxy.role.reqRoleRefiningUp(),
        (state) => state !== 'done' && this.forgetTaps(),
      ),
    )
  }

  /** Takes the next step if the player has tapped again meanwhile. */
  private goOn(): void {
    const { isBreak, cost } = RoleModel.ins.onGetRoleRefinCanUpLv()
    // Takes off the tap that was just answered: of three, two are left and one more request goes
    // out. The floor of 0 matters when the taps were forgotten in the meantime.
    this.taps = isBreak ? 0 : Math.max(this.taps - 1, 0)
    if (this.taps > 0 && GameUtils.isEnoughItem(cost, false)) {
      this.ask()
    }
  }

  private playStep(): void {
    zq.display.addSkeleton(Effect.light, this.get('nodeLight'), { isAutoPlay: true })
    this.goOn()
  }

  private celebrate(): void {
    const { vo, sex } = RoleModel.ins
    const isMan = sex === 1
    // The effects of a break follow the light's number: 51001105 for a man, 51001106 otherwise.
    zq.display.addSkeleton(Effect.light + (isMan ? 1 : 2), this.get('nodeBreak'), {
      x: 20,
      y: isMan ? -50 : -48,
      isAutoPlay: true,
    })
    // Hands over a clone, so that the news keeps to this stage even if the hero grows on while it
    // is open.
    zq.module.open(UIID.RoleRefiningBreakSucWin, vo.clone())
    this.goOn()
  }

  // ---------------------------------------------------------------- all stages

  private showPreview(isShown: boolean): void {
    if (isShown) {
      const list = this.updateXList('listStage', previewStages())
      const own = RoleModel.ins.vo.refining_break_level
      // The stage's number serves as its place in the list, for the choice and for the scrolling.
      list.selectedId = own
      list.scrollTo(own)
    }
    this.setShown('boxPreview', isShown)
    this.setShown('boxInfo', !isShown)
    // The event tells whether the controls are seen, so opening the preview sends false.
    this.dispatchEvent('HideControl', !isShown)
  }
}

/** The gains of the next step; the break at a stage's end counts by the stages. */
function growthOf(isBreak: boolean): Growth[] {
  const { vo } = RoleModel.ins
  const nextRow = vo.getRefiningCfg(1)
  const stages = zq.cfg.get('Role').get('RefiningBreak')
  const after = stages.get(nextRow?.breakthrough ?? -1)
  const [now, next] = isBreak
    ? [vo.getRefiningBreakCfg()?.upgrade_attribute, after?.upgrade_attribute]
    : [vo.getRefiningCfg()?.attribute, nextRow?.attribute]
  const keys = Object.keys(now ?? {})
  // For a break the key 1003 means attribute 3; the keys of a step are plain ids.
  const idOf = (key: string) => Number(key) - (isBreak ? OF_STAGE : 0)
  // Reads the values for the whole list of keys first and calls recover() last, so that nothing is
  // asked of `strength` after it.
  const valuesOf = (hero: typeof vo) => {
    const strength = ownStrength(hero)
    const values = keys.map((key) => getAttr(idOf(key), strength.getBasicValue(idOf(key), false)))
    strength.recover()
    return values
  }
  const current = valuesOf(vo)
  // The hero's own values are complete before the trial hero one step ahead is made. Without a
  // next row the list is empty, and `next` becomes null in the rows.
  const then = next ? valuesOf(vo.getTempByRefine(1)) : []
  const shareOf = (map: AttributeMap | undefined, key: string) => Number(map?.[key] ?? 0)
  return keys.flatMap((key, at): Growth | never[] => {
    // Leaves out an attribute whose share does not rise, such as 5 followed by 5. `at` still
    // counts along the full list of keys, so the values keep to their attribute. At the top
    // nothing is left out.
    if (next && shareOf(next, key) <= shareOf(now, key)) {
      return []
    }
    // Shares of 1 now and 2 next give a factor of (2 + 1) / (1 + 1) = 1.5; the added 1 keeps a
    // share of 0 from dividing by zero.
    return {
      key: idOf(key),
      factor: next ? (shareOf(next, key) + 1) / (shareOf(now, key) + 1) : 0,
      now: current[at] as AttrLine,
      next: then[at] ?? null,
      isBreak,
    }
  })
}

/** An attribute and its value after the next step. */
export class RoleRefiningAttrItem extends XListItem<Growth> {
  override dataChanged(): void {
    const { key, factor, now, next, isBreak } = this.data
    this.updateImg('imgAttr', AttrEnum.getAttrIcon(key))
    this.updateLabel('labName', now.name)
    this.setShown('nextRow', next !== null)
    this.updateLabel('labNext', next?.showValue ?? '')
    const gain = next ? big(next.value).minus(now.value) : null
    // A break shows the factor, so 1.5 becomes (x150.00%); a step shows the difference of the two
    // values.
    const words = isBreak || !gain ? `(x${(factor * 100).toFixed(2)}%)` : `(+${MathUtls.toOneSimple(gain)})`
    // A factor of 0 marks the top of the ladder, where the value stands without brackets.
    this.updateLabel('labValue', factor > 0 ? `${now.showValue} ${words}` : now.showValue)
  }
}

register('RoleRefiningPanel', RoleRefiningPanel)
register('RoleRefiningAttrItem', RoleRefiningAttrItem)
