/*
 * Lets the player pick a kind of blood egg, hatch one or many, and claim awards for points. A tap
 * goes through hatch, which plays the breaking animation or skips it, and ask then sends the
 * request with a count from IncubateModel. When the award window closes, tokens fly to the score,
 * and the first to land copies the model's score into the drawn one. Counts and progress are drawn
 * through keepDrawn, while the chosen kind is a plain field, so changes to it go through choose.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { Known } from '../../app/reads'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { isTweened, Node, ProgressBar, Sprite, stopTweens, tween } from '../../engine'
import { storage } from '../../framework'
import { BaseViewComp, BaseWinComp, playFirst, playOnce, uiidOf, XButton, XToggle } from '../../ui'
import { shine } from '../../ui/display/shine'
import { IncubateModel } from './IncubateModel'
import { IncubateVal } from './IncubateVal'
import { single } from './single'

const [HATCH, CLAIM] = [Ask.incubate, Ask.takeIncubated]
const [IDLE, HATCHING, CHOSEN, ARRIVED] = [51009101, 51009102, 51009104, 51009106]
const RANKING = 1
const TOKENS = 3
const [TOKEN_GAP, TOKEN_SECONDS, AGAIN_SECONDS] = [0.2, 0.5, 0.1]
/** seconds of the light along the whole bar */
const LIGHT_SECONDS = 1.2
const DIM = '#7a7a7a'
const BADGE = [-12, -8] as const

/** Hatches blood eggs of one kind, one or many at once. */
export class IncubateWin extends BaseWinComp {
  private type = 1
  private isHatching = false
  /** an egg has hatched: when the window of its award closes, tokens fly to the score */
  private hasHatched = false
  /** score as it is drawn */
  private readonly score = new Known<Pick<IncubateModel, 'sorce' | 'nextAward'>>({ sorce: 0, nextAward: null })

  private get model(): IncubateModel {
    return IncubateModel.ins
  }

  // ---------------------------------------------------------------- opening

  override initEvents(): void {
    // The names must match the cells of the page prefab, which draws kinds 1 to 5; a kind beyond
    // those would have no node to tap.
    for (const type of this.model.kinds) {
      this.setOnClickButton(`eggNode${type}`, () => this.choose(type))
      this.registerGuide(`IncubateWin.eggNode${type}`, `eggNode${type}`)
    }
    this.setOnClickButton('btnL', () => this.step(-1))
    this.setOnClickButton('btnR', () => this.step(1))
    this.setOnClickButton('btnHatch', () => this.hatch(false))
    this.setOnClickButton('clickNode', () => this.hatch(true))
    this.setOnClickButton('btnReward', this.claim)
    this.setOnClickButton('btnEgg', this.claim)
    this.setOnClickButton('btnRank', () => zq.module.openModule(`${uiidOf('RakingActPage')}#5`))
    this.get('XToggle', XToggle)?.setOnClickToggle(() => this.flip(StorageKey.IncubateContinueTag))
    this.get('toggleMult', XToggle)?.setOnClickToggle(() => this.flip(StorageKey.IncubateMultHatch))
    this.registerGuide('IncubateWin.btnHatch', 'btnHatch')
    this.registerGuide('IncubateWin.btnBlank', 'btnClose')
    this.addEvent('IncubateGain', (_, params) => this.scheduleOnce(() => this.again(params), AGAIN_SECONDS))
    this.addEvent('CommonGainWinClose', this.onAwardSeen)
    this.onResActionSuc(CLAIM, this.countScore)
  }

  override initView(): void {
    // Given a kind, checkCanHatch compares the bag with the price and leaves the badge alone. Kind
    // 1 is taken if no kind can be paid for.
    this.type = this.model.kinds.find((type) => this.model.checkCanHatch(type)) ?? 1
    this.bindRed(IncubateVal.Red.canGet, BADGE, 'btnReward')
    // The score is copied before drawProgress runs for the first time; otherwise the bar would
    // start from the field's initial null award, which is drawn as full.
    this.countScore()
    this.drawEgg()
    this.keepDrawn(this.drawCounts)
    this.keepDrawn(this.drawProgress)
    this.showHatching(false)
  }

  private flip(key: string): void {
    storage.set(key, storage.getNumber(key) === 1 ? 0 : 1)
    this.keepDrawn(this.drawCounts)
  }

  private choose(type: number): void {
    this.type = type
    this.drawEgg()
    this.keepDrawn(this.drawCounts)
  }

  private step(way: 1 | -1): void {
    const { length } = this.model.kinds
    // The choice wraps round at both ends, and adding length keeps the remainder from going
    // negative. With five kinds, back from 1 gives (0 - 1 + 5) % 5 + 1 = 5, and on from 5 gives (4
    // + 1 + 5) % 5 + 1 = 1. This needs kinds numbered from 1 without gaps.
    this.choose(((this.type - 1 + way + length) % length) + 1)
  }

  /** The window can't be closed while an egg breaks. */
  private showHatching(isOn: boolean): void {
    this.isHatching = isOn
    this.setShown('unClickNode', isOn)
    this.setShown('eggEffect', !isOn)
  }

  override close(): void {
    if (!this.isHatching) {
      super.close()
    }
  }

  // ---------------------------------------------------------------- drawing

  private drawEgg(): void {
    const { model, type } = this
    const code = model.eggOf(type)
    const item = GameUtils.createOneProp([code, 0])
    this.updateImg('imgBigEgg', `picture@treasure/${code}`, false)
    zq.display.addSkeleton(IDLE, this.get('eggEffect'), { actName: `effect${type}`, isAutoPlay: true, loop: true })
    this.updateLabel('labelName', {
      text: item?.name ?? '',
      colour: CfgUtils.getQualityColor(item?.cfg?.quality ?? 0, QualityType.Drak),
    })
    this.updateRichText('richRate', zq.cfg.get('HatchEgg').get('Config').prob_reveal[type] ?? '')
  }

  private drawCounts(): void {
    const { model, type } = this
    const { skip_hatch, unpack } = zq.cfg.get('HatchEgg').get('Config')
    // This is the capped number for one request and goes on the button, while labelNum shows the
    // whole stock. If the cap were 10, a player with 14 eggs would see x14 and a button for 10.
    const count = model.countFor(type)
    this.get('XToggle', XToggle, { isChecked: storage.getNumber(StorageKey.IncubateContinueTag) === 1 })
    this.get('toggleMult', XToggle, { isChecked: storage.getNumber(StorageKey.IncubateMultHatch) === 1 })
    this.setShown('toggleMult', models.RoleModel.vip >= skip_hatch[0])
    this.updateLabel('toggleMult.xtxt', this.localized('common.lianchou', skip_hatch[1]))
    this.updateLabel('labelNum', `x${models.BagModel.getItemCount(model.eggOf(type))}`)
    const canHatch = count >= unpack[0]
    this.get('btnHatch', XButton)
      ?.setBtnLabel(canHatch ? this.localized('hatch.fuhuaxuedan', count) : this.localized('hatch.xuedanbuzu'))
      .setGrayScale(!canHatch)
    for (const kind of model.kinds) {
      this.drawKind(kind)
    }
    this.drawRank()
  }

  private drawKind(type: number): void {
    const { model } = this
    const place = `eggNode${type}`
    const code = model.eggOf(type)
    const [least] = zq.cfg.get('HatchEgg').get('Config').unpack
    this.updateImg(`${place}.imgItemicon`, CfgUtils.getIconByCode(code), false)
    this.get(`${place}.imgItemicon`, Sprite, { colour: model.countFor(type) < least ? DIM : '#ffffff' })
    this.updateLabel(`${place}.labelItemNum`, models.BagModel.getItemCount(code))
    this.setShown(`${place}.imgSelect`, type === this.type)
    shine(this.get(`${place}.nodeMark`), type === this.type ? CHOSEN : 0)
    this.showRed(model.checkCanHatch(type), undefined, place)
  }

  private drawRank(): void {
    const isOpen = models.RankingModel.getActOpenById(RANKING)
    const own = models.ActLoopModel.getSelfRankById(RANKING)
    this.setShown('btnRank', isOpen)
    this.setShown('richRank', isOpen)
    this.updateLabel('richRank', own ? this.localized('rank.rank_index', own) : this.localized('common.wsb'))
  }

  /** Draws the new score, once the tokens have arrived. */
  private countScore(): void {
    const { sorce, nextAward } = this.model
    this.score.value = { sorce, nextAward }
  }

  /**
   * Reads the drawn score, not the model, so the bar stays put while tokens are in flight. With 30
   * of 120 points the bar is at 0.25 and 90 are missing; with 150 it stops at 1 and 0 are missing.
   * After the last award the bar is full, the egg is hidden and the button is grey.
   */
  private drawProgress(): void {
    const { sorce, nextAward } = this.score.value
    const isReady = nextAward !== null && sorce >= nextAward.points
    const reward = nextAward && GameUtils.createOneProp([nextAward.reward, 1])
    this.updateLabel('labelSchedule', `${this.localized('copy.jf')}${sorce}${nextAward ? `/${nextAward.points}` : ''}`)
    this.setShown('imgEgg', nextAward !== null)
    this.updateImg('imgEgg', nextAward ? CfgUtils.getIconByCode(nextAward.reward) : '', false)
    this.updateRichText(
      'richSchedule',
      reward && nextAward
        ? [
            {
              text: this.localized('hatch.xuedanlingqujindu', Math.max(0, nextAward.points - sorce)),
              textColor: 'e7ffbe',
            },
            { text: reward.name, textColor: CfgUtils.getQualityColor(reward.cfg?.quality ?? 0, QualityType.Drak) },
          ]
        : this.localized('hatch.full'),
    )
    this.get('btnReward', XButton)?.setGrayScale(!isReady)
    this.get('proScore', ProgressBar, { progress: nextAward ? Math.min(1, sorce / nextAward.points) : 1 })
    this.sweep(isReady)
  }

  /** Shows a moving light on a full bar. */
  private sweep(isReady: boolean): void {
    const light = this.setShown('img_light', isReady)
    // A redraw that doesn't change the state leaves a running light alone; restarting it would
    // throw the light back to its start.
    if (!light || isReady === isTweened(light)) {
      return
    }
    stopTweens(light)
    // Half the difference of the widths puts the light flush with one end of its parent, and -from
    // with the other. A light 60 wide in a parent 300 wide goes from -120 to 120.
    const from = (light.width - (light.parent?.width ?? 0)) / 2
    light.x = from
    if (isReady) {
      tween(light).set({ x: from }).to(LIGHT_SECONDS, { x: -from }).repeatForever().start()
    }
  }

  // ---------------------------------------------------------------- hatching

  private hatch(isSingle: boolean): void {
    const { model, type } = this
    const [code = 0, need = 1] = zq.cfg.get('HatchEgg').get('Config').expend[type] ?? []
    if (!GameUtils.isEnoughItem(code, isSingle ? 1 : need, true)) {
      return
    }
    // Kept for again: 1 repeats the single egg, and null lets the count be worked out afresh from
    // the bag.
    single().count = isSingle ? 1 : null
    // The kind is fixed at the tap, but countFor runs when the request is sent, so a stock that
    // changed during the animation is taken into account.
    const ask = () => this.ask(type, isSingle ? 1 : model.countFor(type))
    this.oneAtATime(() => {
      if (storage.getNumber(StorageKey.IncubateContinueTag) === 1) {
        ask()
        return
      }
      this.showHatching(true)
      playFirst(this, {
        play: (over) => playOnce(HATCHING, this.get('hatchEffect'), over, { actName: `effect${type}` }),
        ask,
        // This has to run in the end, since close does nothing while isHatching is set.
        free: () => this.showHatching(false),
      })
    })
  }

  private ask(type: number, cnt: number): void {
    this.whenAnswered(
      () => this.reqModuleAction(HATCH, { type, cnt }),
      (state) => {
        // An answer other than 'done' clears the flag, so the close of some other award window
        // throws no tokens.
        this.hasHatched = state === 'done'
      },
    )
  }

  private again([type]: readonly string[]): void {
    const kind = Number(type)
    const count = this.model.countFor(kind)
    const { count: chosen } = single()
    // A chosen count is kept while the bag can cover it. With 1 chosen and 6 eggs left, 1 is asked
    // for; with null, countFor decides.
    this.oneAtATime(() => this.ask(kind, chosen !== null && count >= chosen ? chosen : count))
  }

  /** Lets tokens fly to the score, if the closed window showed the award of an egg. */
  private onAwardSeen(): void {
    const { hatch_points } = zq.cfg.get('HatchEgg').get('Config')
    if (this.hasHatched && (hatch_points[this.type] ?? 0) > 0) {
      // The tokens start at 0, 0.2 and 0.4 seconds and fly for 0.5, so they land at 0.5, 0.7 and
      // 0.9; the first landing updates the score.
      for (let at = 0; at < TOKENS; at++) {
        this.scheduleOnce(() => this.throwToken(at === 0), TOKEN_GAP * at)
      }
    }
    this.hasHatched = false
  }

  private throwToken(isFirst: boolean): void {
    const goal = this.get('icon_xuedantubiao')
    const start = this.get('eggEffect')
    if (!goal || !start) {
      return
    }
    const token = this.node.addChild(new Node('token'))
    token.addComponent(BaseViewComp).updateImg(token, 'incubate#icon_xuedanbiaoqian')
    const [from, to] = [start, goal].map(({ worldPosition: { x, y } }) => this.node.toLocal(x, y))
    if (!from || !to) {
      return
    }
    token.setPosition(from.x, from.y)
    const along = { part: 0 }
    const bend = { x: -168, y: 110 }
    const move = () => {
      // Weights of a quadratic Bézier curve; their sum stays 1. Halfway they are 0.25, 0.5 and
      // 0.25, so between x 0 and x 100 the token is at 0 - 84 + 25 = -59, pulled aside by bend.
      const [a, b, c] = [(1 - along.part) ** 2, 2 * (1 - along.part) * along.part, along.part ** 2]
      token.setPosition(a * from.x + b * bend.x + c * to.x, a * from.y + b * bend.y + c * to.y)
    }
    tween(along)
      .to(TOKEN_SECONDS, { part: 1 }, { onUpdate: move })
      .call(() => {
        token.destroy()
        playOnce(ARRIVED, goal)
        if (isFirst) {
          this.countScore()
        }
      })
      .start()
  }

  /**
   * Judges by the model's score, not the drawn one, so a claim is possible before the tokens land.
   * The request goes out when an award is left and its points are reached; otherwise a toast tells
   * why not.
   */
  private claim(): void {
    const { sorce, nextAward } = this.model
    if (!nextAward) {
      zq.module.toast('hatch.full', true)
    } else if (sorce < nextAward.points) {
      const { name = '' } = GameUtils.createOneProp([nextAward.reward, 1]) ?? {}
      zq.module.toast('hatch.xuedanjifenbuzutishi', true, [name])
    } else {
      this.reqModuleAction(CLAIM, {})
    }
  }
}
