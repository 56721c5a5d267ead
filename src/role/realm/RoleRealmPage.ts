/*
 * Runs the hero's realm page, where the player looks through realms and stages and pays for steps
 * and breaks. Choosing a realm arrives as an event, sets the realm's first stage and leads through
 * a stage button to the drawing of that stage. A press on the action button marks the page busy
 * and sends a request, after a lightning scene for the greater breaks. The answer's handlers
 * redraw from the hero's data, play the effects and free the page again. Progress that arrives
 * while the page is idle is redrawn without effects.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { Layout, type Node, NodeEvent, ScrollView, stopTweens, tween } from '../../engine'
import { openOther } from '../../items/otherViews'
import { BaseWinComp, ComBuyButton, playFirst, uiidOf, XButton } from '../../ui'
import { RoleModel, RoleVal } from '../RoleModel'
import { ASIDE, heightOf, nameOf, type RealmSkill, type RealmTitle, RoleRealmInfoItem } from './cells'
import { drawRealmButton, RealmButton } from './realmButton'
import {
  type BigBreak,
  bigBreakAfter,
  firstPoint,
  hasStages,
  LAST_STAGE,
  levelGains,
  type RealmStep,
  realmAt,
  realms,
  realmValues,
  StageType,
  stageRow,
  stageToShow,
  stepsOf,
} from './steps'
import { drawBody, Tribulation } from './Tribulation'

const Request = { steps: Ask.refineRealm, stage: Ask.breakRealm, occupation: Ask.changeOccupation } as const
const Effect = { wheel: 51001108, light: 51001112, flash: 51001113 } as const
/** class -> its emblem */
const EMBLEMS: { readonly [orienta: number]: number | undefined } = { 1: 51001212, 3: 51001213, 5: 51001214 }
/**
 * Offsets from a realm's first stage: with first stage 10, button 2 shows stage 12.
 */
const BUTTONS = [0, 1, 2] as const
/**
 * Node names such as pointNode7 and imgPoint7 are made from these. They must keep to one digit, as
 * showPoint reads a single character of the name.
 */
const POINTS = [0, 1, 2, 3, 4, 5, 6, 7] as const
const SCROLL = 0.2
const LIGHT_X = -20
/** of a point's tip, in seconds */
const Shown = { comes: 0.1, stays: 2, goes: 3 } as const
/** seconds in which the hero moves to the middle, and back */
const SLIDE = 1
/** seconds: nine strokes and both slides take less */
const LONGEST_TRIBULATION = 30
/** parts of the page that are hidden during the lightning */
const AT_REST = ['boxTitles', 'boxSide', 'infoNode'] as const

/** The hero's realm: the road, the steps of a stage, and the one that comes next. */
export class RoleRealmPage extends BaseWinComp {
  /** the stage that counts as the hero's */
  private ownStage = 0
  /**
   * -1 stands for no stage, so the next showStage draws whatever it is given.
   */
  private shownStage = -1
  /** first stage of the chosen realm */
  private realmStage = 0
  /**
   * Quality that the wheel has now; 0 before the first stage is drawn.
   */
  private wheel = 0
  /**
   * Set by a press and cleared by `free`; while it is set, further presses are ignored and catchUp
   * leaves the drawing to the answer's handlers.
   */
  private isBusy = false
  /** where the hero stood last */
  private standing = ''
  /** the first entry of the list of steps */
  private stepsFrom = 0
  /**
   * Steps of the shown stage, kept because the mark may be moved later than they are drawn.
   */
  private steps: readonly RealmStep[] = []
  private readonly tribulation = new Tribulation(this)
  private readonly button = new RealmButton(this, 'btnUpdate')

  override initEvents(): void {
    this.addEvent('ChangeUpdateState', this.free)
    // The first stage and the button come with the event. A realm that is merely announced,
    // neither first nor touched, changes the labels but not the shown stage.
    this.addEvent('ShowBreakInfos', (_, [first, button, isFirst, byTouch]) =>
      this.showRealm(first, button, isFirst || byTouch),
    )
    this.addEvent('RoleBreakSucc', this.enterNextRealm)
    this.onResActionSuc(Request.steps, this.playSteps)
    this.onResActionSuc(Request.stage, this.playBreak)
    this.onResActionSuc(Request.occupation, this.beginAnew)
    // new steps are laid out later than they are asked for
    this.get('scrollSteps', ScrollView)?.content?.on(NodeEvent.Size, this.scrollSteps, this)
    this.initTaps()
  }

  private initTaps(): void {
    const taps: { readonly [name: string]: () => unknown } = {
      btnFanHui: this.showOwnRealm,
      btnUpdate: this.onAction,
      btnYMJ: () => zq.module.toast(Tip.realmIsTop),
      btnXZ: () => openOther('RoleInfoPage', { vo: RoleModel.ins.vo, tabIdx: 1 }),
      btnChangeOcc: () => openOther('RoleOccWin'),
      btnAward: () => openOther('RoleRealmAwardWin'),
    }
    for (const [name, tap] of Object.entries(taps)) {
      this.setOnClickButton(name, tap)
    }
    for (const button of BUTTONS) {
      this.setOnClickButton(`btn${button}`, () => this.selectStage(button))
    }
    for (const point of POINTS) {
      const name = `pointNode${point}`
      this.makeButton(name, () => this.showPoint(this.get(name)))
    }
  }

  override initView(): void {
    this.get('btnFanHui', XButton)?.setBtnLabel(this.localized('role.fanhuidangqian'))
    this.bindRed(RoleVal.Red.realm_award, undefined, 'btnAward')
    this.showOwnRealm()
    drawBody(this)
    this.drawAttributes()
    this.drawSkills()
    // The first run finds no earlier standing and just notes the present one, so the page is not
    // drawn twice on opening.
    this.keepDrawn(this.catchUp)
    this.registerGuide('RoleRefiningPanel.btnUpdate', 'btnUpdate')
    this.registerGuide('RoleRealmPage.btnChangeOcc', 'btnChangeOcc')
  }

  /** The answer to a step may have gone with the line: nothing is played then. */
  private catchUp(): void {
    const { refining_level, refining_break_level } = RoleModel.ins.vo
    // Both levels joined, so a step and a break each make a different text: "23 4" becomes "24 4"
    // or "23 5".
    const standing = `${refining_level} ${refining_break_level}`
    const isOther = this.standing !== '' && standing !== this.standing
    // Noted even while busy; otherwise the change that an answer's handler has already played
    // would count as new later on.
    this.standing = standing
    if (isOther && !this.isBusy) {
      // Without this showStage would return early when the stage is still the same.
      this.shownStage = -1
      this.showOwnRealm()
      this.drawAttributes()
      this.drawSkills()
    }
  }

  private free(): void {
    this.isBusy = false
    this.button.rest()
  }

  // ---------------------------------------------------------------- the road

  private showOwnRealm(): void {
    // Puts the list of realms on the hero's own one. No stage is drawn from here directly: that
    // follows when 'ShowBreakInfos' reaches showRealm.
    const { vo } = RoleModel.ins
    const stage = stageToShow(vo)
    const own = realmAt(stage)
    // Has to be set before the list is updated, since showStage compares with it to tell the
    // hero's stage from others.
    this.ownStage = stage
    // The hero's realm carries the offset of the stage in it: realm_id 10 and stage 12 give 2.
    // Other realms get -1, which matches no button.
    const titles = realms().map(
      (row, at): RealmTitle => ({ row, offset: at === own ? stage - row.realm_id : -1, isFirst: true }),
    )
    const list = this.updateXList('listTitle', titles)
    list.selectedId = own
    // Keeps the realm before the hero's in view as well; the first realm has none, hence the lower
    // bound.
    list.scrollTo(Math.max(own - 1, 0), SCROLL)
  }

  private showRealm(first: number, button: number, isChosen: boolean): void {
    this.realmStage = first
    // A realm without stages shows its name in place of the three buttons, though its stage is
    // still chosen through selectStage.
    const hasButtons = hasStages(first)
    this.setShown('boxStages', hasButtons)
    this.setShown('labRealm', !hasButtons)
    this.updateLabel('labRealm', realms()[realmAt(first)]?.name ?? '')
    for (const at of BUTTONS) {
      // An offset beyond the table finds no row and leaves the label empty.
      this.get(`btn${at}`, XButton)?.setBtnLabel(stageRow(first + at)?.name ?? '')
    }
    if (isChosen) {
      this.selectStage(button)
    }
  }

  private selectStage(chosen: number): void {
    for (const button of BUTTONS) {
      this.get(`btn${button}`, XButton)?.getBgImgShow(button === chosen)
    }
    this.showStage(this.realmStage + chosen)
  }

  // ---------------------------------------------------------------- a stage

  private showStage(stage: number, { forced = false, isBroken = false } = {}): void {
    // Choosing the shown stage again costs nothing. Callers that know the hero has changed pass
    // `forced`, as the stage number alone would not tell.
    if (stage === this.shownStage && !forced) {
      return
    }
    this.shownStage = stage
    const { vo } = RoleModel.ins
    const row = stageRow(stage)
    const isOwn = stage === this.ownStage || isBroken
    const isTop = stage === LAST_STAGE
    this.updateLabel('labStage', row?.name ?? '')
    this.setShown('btnYMJ', isTop)
    this.setShown('btnFanHui', !isOwn)
    this.setShown('btnUpdate', isOwn && !isTop)
    this.updateLabel('labName', isOwn ? vo.getRefiningName() : (row?.name ?? ''))
    // After a break the hero's data is already one stage ahead, so a button drawn now would belong
    // to the next stage and not to the one on show.
    if (isOwn && !isBroken) {
      this.drawButton()
    }
    // Must come before drawSteps, moveMarker and bigBreakAfter, which work on these steps.
    this.steps = stepsOf(stage)
    this.drawSteps(isOwn)
    // Forced callers move the mark themselves: playSteps when its light is over, beginAnew at
    // once. After a break it stays where it is, since the stage is about to change.
    if (!forced && !isBroken) {
      this.moveMarker()
    }
    this.drawBigBreak(bigBreakAfter(this.steps, vo))
    this.turnWheel(row?.quality ?? 1)
  }

  private drawSteps(isOwn: boolean): void {
    this.setShown('boxSteps', this.steps.length > 0)
    this.setShown('imgMark', isOwn && this.steps.length > 0)
    this.updateSimpleList('listInfo', this.steps, ({ node, data }: { node: Node; data: RealmStep }) => {
      const cell = node.getComponent(RoleRealmInfoItem)
      if (cell) {
        cell.data = data
      }
    })
  }

  /** The mark stands at the step that comes next, and the list shows it below the one that was taken last. */
  private moveMarker(): void {
    // Relies on steps in ascending order of id: the number of those taken is then also the index
    // of the next one.
    const taken = this.steps.filter(({ row }) => row.id <= RoleModel.ins.vo.refining_level)
    // Heights may differ from step to step, so they are summed. With three steps of 40 taken, the
    // mark stands at 120 and the list scrolls to 80, which leaves the third step visible above it.
    const top = taken.reduce((sum, step) => sum + heightOf(step), 0)
    const last = taken.at(-1)
    const marked = this.steps[taken.length] ?? last
    this.get('imgMark', Layout, { height: marked && heightOf(marked), pin: { left: 0, right: 0, top } })
    // Kept in a field because the content may get its size after this call, and the size event
    // then scrolls again.
    this.stepsFrom = last ? top - heightOf(last) : 0
    this.scrollSteps()
  }

  private scrollSteps(): void {
    this.get('scrollSteps', ScrollView)?.scrollTo({ y: this.stepsFrom }, SCROLL)
  }

  private drawBigBreak(big: BigBreak | null): void {
    const { vo } = RoleModel.ins
    const box = this.setShown('breakInfoNode', big !== null)
    if (!big || !box) {
      return
    }
    // A break that lies ahead is dimmed, one that was reached is fully opaque.
    box.opacity = big.isReached ? 255 : 190
    this.setShown('boxBreakSkill', big.skill !== null)
    if (big.skill) {
      // The first number is a place among the hero's common skills, the others are the level
      // before and after the break.
      const [place, before, after] = big.skill
      const skill = vo.getCommonSkills(undefined, true)[place]?.[0] ?? 0
      this.updateLabel('labBreakSkill', `【${CfgUtils.getSkillByCode(skill)?.name ?? ''}】Lv.${before}`)
      this.updateLabel('labBreakSkillNext', after)
    }
    this.setShown('boxBreakGift', big.aptitude !== null)
    this.updateImg('imgBreakGift', big.aptitude === null ? '' : `common1_zh#zz${big.aptitude}`)
    this.setShown('boxBreakRealm', big.realm !== null)
    this.updateImg('imgBreakRealm', big.realm ? `common1#img_lv${big.realm.quality}` : '', false)
    this.updateLabel('labBreakRealm', big.realm?.name1 ?? '')
  }

  /** It turns in the colour of the stage. */
  private turnWheel(quality: number): void {
    // Adding the skeleton again would restart its turning, so stages of the same quality leave it
    // alone.
    if (quality !== this.wheel) {
      this.wheel = quality
      zq.display.addSkeleton(Effect.wheel, this.get('nodePalm'), {
        actName: `effect${quality}`,
        loop: true,
        isAutoPlay: true,
      })
    }
  }

  // ---------------------------------------------------------------- the hero

  private drawAttributes(): void {
    const { vo } = RoleModel.ins
    // The attribute's key is part of the label's name: key 1001 would go to labAttr1001.
    for (const { key, showValue } of realmValues(vo)) {
      this.updateLabel(`labAttr${key}`, `${nameOf(key)}：+${showValue}`)
    }
    this.updateLabel('labGift', `${this.localized('role.zizhi')}：${vo.qualification}`)
    this.updateLabel('labOcc', `${this.localized('role.zhiye')}：${vo.cfg?.name ?? ''}`)
    this.drawPoints()
  }

  private drawPoints(): void {
    const { vo } = RoleModel.ins
    // The last point is there just for stages of exactly eight steps.
    this.setShown(`pointNode${POINTS.length - 1}`, stepsOf(stageToShow(vo)).length === POINTS.length)
    for (const point of POINTS) {
      // firstPoint is the distance from the hero's level to the step of point 0. At -3, points 0
      // to 3 are lit and point 4 is the next to take.
      const isReached = firstPoint(vo) + point <= 0
      this.updateImg(`imgPoint${point}`, `role5#img_point_${isReached ? 1 : 2}`, false)
    }
  }

  private drawSkills(): void {
    const { vo } = RoleModel.ins
    const emblem = EMBLEMS[vo.cfg?.orienta ?? 0]
    zq.display.addSkeleton(emblem, this.get('nodeOcc'), { loop: true, isAutoPlay: true })
    this.setShown('imgChange', GameUtils.checkOpenLimit(uiidOf('RoleOccWin'), false))
    const levels = vo.getRefiningBreakCfg()?.skill_level ?? []
    const nextSkill = RoleModel.ins.getSkillChangeBreak()
    this.updateXList(
      'listSkill',
      vo.getCommonSkills(undefined, true).map(([skill], place): RealmSkill => {
        // A missing level and a level of 0 both count as 1, so the skill can still be previewed.
        const level = levels[place] || 1
        const cfg = CfgUtils.getSkillEffByCode(skill, level)
        return { skillData: { cfg, owner: vo, level, isPreview: true, isGray: false }, nextSkill }
      }),
    )
  }

  /** Shows the attributes that the step of a point adds. */
  private showPoint(point: Node | null): void {
    const box = this.get('boxTip')
    if (!point || !box?.parent) {
      return
    }
    const { vo } = RoleModel.ins
    // At level 23 with a first point of -3, point 5 belongs to level 25, and the tip shows what is
    // gained from 24 to 25.
    const to = vo.refining_level + firstPoint(vo) + Number(point.name.charAt(NAME_LENGTH))
    const lines = levelGains(to - 1, to).map(({ key, showValue }) => `${nameOf(key)}+${showValue}`)
    // A step that adds no attributes would leave the tip blank, so a fixed text takes its place.
    this.updateLabel('labPointTip', lines.join('\n') || this.localized('role.breakLifts'))
    // The point and the tip have different parents, so the place goes through world coordinates
    // into those of the tip's parent.
    const { x, y } = box.parent.toLocal(point.worldPosition.x, point.worldPosition.y)
    box.setPosition(x, y - BELOW_POINT)
    // A fade still running from an earlier press would otherwise go on and hide the new tip.
    stopTweens(box)
    Object.assign(box, { active: true, opacity: 0 })
    tween(box).to(Shown.comes, { opacity: 255 }).delay(Shown.stays).to(Shown.goes, { opacity: 0 }).start()
  }

  // ---------------------------------------------------------------- the next step

  private get isAtEnd(): boolean {
    // The type comes from the hero's own row, so it does not depend on the stage that is being
    // looked at.
    return RoleModel.ins.vo.getRefiningBreakCfg()?.type === StageType.last
  }

  private drawButton(): void {
    // showStage sets these buttons just before it calls this, so hiding them here has the last
    // word.
    if (this.isAtEnd) {
      this.setShown('btnFanHui', false)
      this.setShown('btnUpdate', false)
      return
    }
    this.get('btnUpdate', ComBuyButton)?.bindRed(RoleVal.Red.realm_update)
    this.button.rest()
    this.keepDrawn(this.drawPrice)
  }

  /** A press takes as many steps as can be paid by then. */
  private drawPrice(): void {
    // The price belongs to the hero's stage. It is left alone while another stage is shown, at the
    // end of the road and while the button is at work.
    if (this.shownStage === this.ownStage && !this.isAtEnd && !this.button.isWorking) {
      drawRealmButton(this, 'btnUpdate', { onlyFirst: true })
    }
  }

  private onAction(): void {
    const { cost, isBreak } = RoleModel.ins.onGetRoleRefinCanUpLv()
    // The busy check comes first, so a second press during a request or its effects has no result
    // at all.
    if (this.isBusy || !GameUtils.isEnoughItem(cost, false, false, true)) {
      return
    }
    // From here on each way out has to end in `free`, or the button stays dead.
    this.isBusy = true
    // 0 means plain steps, 1 a break that is asked for directly, and more than 1 a break that goes
    // through the lightning first.
    if (isBreak > 1) {
      this.undergoTribulation()
      return
    }
    if (isBreak === 1) {
      this.button.work()
    }
    this.ask()
  }

  /**
   * Anything but 'done' frees the page at once. On 'done' the success handlers do it, because
   * their effects still have to play.
   */
  private ask(type?: number): void {
    this.whenAnswered(
      () => zq.proxy.role.reqRoleRefiningUp(type),
      (state) => state !== 'done' && this.free(),
    )
  }

  /** Steps were taken: light shows them, then the mark goes on. */
  private playSteps(): void {
    this.drawAttributes()
    this.drawButton()
    // Forced because the stage is the same while its steps have changed. The mark stays at its old
    // place until the light is over.
    this.showStage(this.ownStage, { forced: true })
    this.playLight(() => {
      this.free()
      this.moveMarker()
    })
  }

  private playLight(onDone: () => void): void {
    // A frame event within the light already frees the page, so the next press need not wait for
    // the end of the effect.
    const play = (over: () => void) =>
      zq.display.addSkeleton(Effect.light, this.get('nodeLight'), {
        x: LIGHT_X,
        isAutoPlay: true,
        frameEventCall: Handler.create(this, this.free, null, true),
        playCompeletCall: Handler.create(this, over, null, true),
      })
    playFirst(this, { play, ask: onDone, left: () => this.free() })
  }

  private playBreak(): void {
    const { vo } = RoleModel.ins
    // The break level has already risen, so the stage just left is one below: at level 13 it is
    // row 12.
    const before = stageRow(vo.refining_break_level - 1)
    // ownStage still names the stage that was broken, as showOwnRealm has not run since; the
    // player sees its steps once more before the page moves on.
    this.showStage(this.ownStage, { forced: true, isBroken: true })
    const finish = () => {
      this.free()
      // Entering a stage of type `pass` leads straight on. For others the success window opens
      // with a copy of the hero's data, and the page moves on when 'RoleBreakSucc' comes.
      if (vo.getRefiningBreakCfg()?.type === StageType.pass) {
        this.enterNextRealm()
      } else {
        zq.module.open(UIID.RoleRefiningBreakSucWin, vo.clone())
      }
    }
    // A break out of a plain stage gets the light; after other types the result comes at once.
    if (before?.type === StageType.plain) {
      this.playLight(finish)
    } else {
      finish()
    }
  }

  private enterNextRealm(): void {
    const { vo } = RoleModel.ins
    // The flash is left out for the step from a plain stage into a passing one; playBreak has
    // already played the light there.
    const isIntoPass =
      vo.getRefiningBreakCfg()?.type === StageType.pass &&
      stageRow(vo.refining_break_level - 1)?.type === StageType.plain
    if (!isIntoPass) {
      zq.display.addSkeleton(Effect.flash, this.get('nodeFlash'), { isAutoPlay: true })
    }
    // Makes the coming showStage draw even if the stage number has not changed.
    this.shownStage = -1
    this.showOwnRealm()
    this.drawAttributes()
    this.drawSkills()
    this.free()
  }

  /** Shows another hero, and the next step. */
  private beginAnew(): void {
    this.drawAttributes()
    this.drawSkills()
    // Stays on the stage being looked at, and is forced because the hero's name and values are
    // new. The mark needs its own call, as forced drawing leaves it alone.
    this.showStage(this.shownStage, { forced: true })
    this.moveMarker()
  }

  // ---------------------------------------------------------------- the tribulation

  /** Everything makes room, the game's bars too; they come back with the page's end at the latest. */
  private undergoTribulation(): void {
    // Comes before the scene starts, so the titles, side box and info are gone when the hero
    // begins to slide.
    this.makeRoom(true)
    playFirst(this, {
      play: (over) => this.showTribulation(over),
      // This break is asked for with type 1, unlike the ones that onAction sends directly.
      ask: () => this.ask(1),
      free: () => this.makeRoom(false),
      left: () => this.free(),
      longest: LONGEST_TRIBULATION,
    })
  }

  /**
   * The hero slides aside, powerNode appears and the strokes run; then powerNode goes and the hero
   * slides back. `over` is handed to that last slide, so the scene ends with the hero in place
   * again.
   */
  private showTribulation(over: () => void): void {
    const slideOut = () => {
      this.setShown('powerNode', false)
      this.slide(0, over)
    }
    this.slide(ASIDE, () => {
      this.setShown('powerNode', true)
      this.tribulation.start(slideOut)
    })
  }

  private makeRoom(isMade: boolean): void {
    for (const name of AT_REST) {
      this.setShown(name, !isMade)
    }
    // Works the other way round from the parts above: it is shown while they are hidden.
    this.setShown('barsAway', isMade)
  }

  private slide(x: number, onDone: () => void): void {
    const content = this.get('contentNode')
    if (content) {
      // Two slides of one second leave 28 of the scene's 30 seconds for the strokes.
      tween(content).to(SLIDE, { x, y: 0 }).call(onDone).start()
    }
  }
}

/** names of points end with their number */
const NAME_LENGTH = 9
/**
 * Read when a point is pressed, long after the module has run, so it may stand below the class
 * that uses it.
 */
const BELOW_POINT = 62
