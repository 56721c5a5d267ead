import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { GuideType } from '../../app/items/GameEnum'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { resources } from '../../framework'
import { BaseButton, BaseViewComp } from '../../ui'
import { GuideChat } from './chat/GuideChat'
import { GuideChat2 } from './chat/GuideChat2'
import { GuideChat3 } from './chat/GuideChat3'
import { GuideChat4 } from './chat/GuideChat4'
import { GuideChatEgg } from './chat/GuideChatEgg'
import { isNpcLine } from './chat/lines'
import type { GuideOverlay, NewOpenData } from './events'
import { GuideFinger } from './GuideFinger'
import { GuideNewOpenWin } from './GuideNewOpenWin'
import { NEWBIE_END } from './GuideProgress'
import { isStepAside } from './isCovered'
import type { GuideStepRow } from './tables'

const EGG = 'event#nodeEgg'
const SKIP_SECONDS = 3
/** seconds without taps after a conversation: a player who taps through it would hit the button that has just appeared */
const UNSEEN_SECONDS = 1
/** seconds for which the screen is locked until the next step */
const LOCK_SECONDS = 3
const LEAST_COVER_SECONDS = 0.4
/** a player who taps through a conversation notices its end a little later */
const LAST_TAP_SECONDS = 0.4

const { chat1, finger, event, weak, chat6, fight, chat8, lock } = GuideType

/** The parts of the view that a kind of step shows, besides the parts that all steps may have. */
interface Look {
  readonly points?: true
  /** nothing else can be tapped while new players are led */
  readonly covers?: true
  readonly canSkip?: true
  readonly speaks?: 'nodeChat' | 'nodeChat3' | 'nodeChat4'
}

const LOOKS: { readonly [type: number]: Look | undefined } = {
  [chat1]: { covers: true, canSkip: true, speaks: 'nodeChat' },
  [chat6]: { covers: true, canSkip: true, speaks: 'nodeChat3' },
  [chat8]: { covers: true, canSkip: true, speaks: 'nodeChat4' },
  [finger]: { covers: true, canSkip: true, points: true },
  [fight]: { covers: true, canSkip: true, points: true },
  [lock]: { covers: true, canSkip: true },
  [event]: { covers: true },
}

const SPEAKERS = {
  nodeChat: GuideChat,
  nodeChat2: GuideChat2,
  nodeChat3: GuideChat3,
  nodeChat4: GuideChat4,
} as const
type Speaker = keyof typeof SPEAKERS

/** Shows the running step over all pages and windows. */
export class GuideView extends BaseViewComp implements GuideOverlay {
  private step: GuideStepRow | null = null
  private isOpen = false
  private canSkip = false
  /** the cover stays for late taps on a conversation that has ended */
  private isLingering = false
  /** a tap on the cover tells the player to wait */
  private tipFlag = false
  private banner: GuideNewOpenWin | null = null
  private egg: GuideChatEgg | null = null

  override initEvents(): void {
    this.addEvent('GuideShowFinger', (_, { form }) => this.get('nodeFinger', GuideFinger)?.point(form))
    for (const button of ['btnJump', 'btnJump2']) {
      this.setOnClickButton(button, this.onSkip)
    }
    this.setOnClickButton('btnJumpChat', () => zq.guide.triggerNext())
    this.setOnClickButton('imgBlackBg', this.onTapCover)?.setPlayBtnSound(false)
  }

  // ---------------------------------------------------------------- visibility

  /** Windows of the system come first: a player without a connection must reach their buttons. */
  override update(): void {
    this.setShown('body', this.isOpen && !zq.module.hasSystem())
    this.setShown('nodeBtns', this.canSkip && !isStepAside())
  }

  private open(): void {
    this.isOpen = true
    this.update()
  }

  /** Also removes the egg that the step has put on the road. */
  close(): void {
    this.isOpen = false
    if (this.egg?.isValid) {
      this.egg.leave()
    }
    this.egg = null
    this.update()
  }

  private get isTalking(): boolean {
    return LOOKS[this.step?.type ?? weak]?.speaks !== undefined
  }

  get hidesBattle(): boolean {
    return this.isTalking || [this.egg, this.banner].some((one) => one?.isValid)
  }

  showBlackBg(isOn: boolean): void {
    this.unschedule(this.uncover)
    this.unschedule(this.clear)
    this.isLingering = false
    this.setShown('imgBlackBg', isOn)
  }

  lockView(): void {
    this.open()
    this.showBlackBg(true)
    this.scheduleOnce(this.uncover, LOCK_SECONDS)
  }

  private readonly clear = (): void => this.showBlackBg(false)

  private readonly uncover = (): void => {
    this.showBlackBg(false)
    this.tipFlag = true
  }

  // ---------------------------------------------------------------- a step

  setData(): void {
    const step = zq.guide.getGuideCfg(zq.guide.currGuideId)
    if (!step) {
      return
    }
    this.step = step
    this.tipFlag = false
    this.open()
    this.setShown('btnJumpChat', step.jump === 1)
    this.setShown('btnJump', false)
    this.setShown('btnJump2', GlobalVar.pkgType === GamePkgType.DevLocal)
    this.unschedule(this.offerSkip)
    if (!step.exclude) {
      this.scheduleOnce(this.offerSkip, SKIP_SECONDS)
    }
    this.coverFor(step, step.type !== weak)
    this.unschedule(this.show)
    this.scheduleOnce(this.show)
  }

  private readonly offerSkip = (): void => {
    this.setShown('btnJump', true)
    this.get('btnJump', BaseButton)?.setClickEnable(false)
    this.scheduleOnce(this.hearSkip, UNSEEN_SECONDS)
    // developers have had their own skip button from the beginning
    this.setShown('btnJump2', false)
    this.setShown('btnJumpChat', false)
  }

  private readonly hearSkip = (): void => {
    this.get('btnJump', BaseButton)?.setClickEnable(true)
  }

  private readonly show = (): void => {
    const { step } = this
    if (!step) {
      return
    }
    const { type, open_window } = step
    const { points = false, canSkip = false, speaks } = LOOKS[type] ?? {}
    this.cover(step)
    this.setShown('nodeFinger', points)
    this.canSkip = canSkip
    this.update()
    if (open_window === EGG) {
      this.addEgg(step.id)
    }
    const isNpc = type !== weak && isNpcLine(zq.guide.getDiaCfg(step.id))
    this.speak(isNpc && speaks !== 'nodeChat3' && speaks !== 'nodeChat4' ? 'nodeChat2' : speaks)
  }

  private speak(place: Speaker | undefined): void {
    if (place) {
      this.setShown(place, true)
      this.get(place, SPEAKERS[place] as typeof GuideChat)?.setData()
    }
  }

  /** A weak hint doesn't remove a cover that still blocks taps. */
  private coverFor({ type }: GuideStepRow, isOn: boolean): void {
    if (type !== weak || !this.isLingering) {
      this.showBlackBg(isOn)
    }
  }

  private cover(step: GuideStepRow): void {
    const { id, type, delay = 0 } = step
    const { covers, points } = LOOKS[type] ?? {}
    const isOn = type === lock || (covers === true && id < NEWBIE_END && zq.guide.isNewGuide)
    this.coverFor(step, isOn)
    this.tipFlag = !points
    if (isOn && points) {
      this.scheduleOnce(this.uncover, Math.max(delay / 1000, LEAST_COVER_SECONDS))
    }
  }

  hide(): void {
    const blocked = this.step !== null && this.step.type !== weak
    const hasTalked = this.isTalking
    this.step = null
    this.unschedule(this.show)
    this.unschedule(this.offerSkip)
    this.get('nodeFinger', GuideFinger)?.hide()
    for (const [place, type] of Object.entries(SPEAKERS)) {
      if (this.get(place)?.active) {
        this.get(place, type as typeof GuideChat)?.hide()
        this.setShown(place, false)
      }
    }
    this.canSkip = false
    this.update()
    if (blocked && (zq.guide.isNewGuide || zq.guide.logic.isInGuanka8())) {
      this.lockView()
    } else {
      this.showBlackBg(hasTalked)
      // no step is coming: a late tap isn't told to wait
      this.tipFlag = false
      if (hasTalked) {
        this.isLingering = true
        this.scheduleOnce(this.clear, LAST_TAP_SECONDS)
      }
    }
  }

  // ---------------------------------------------------------------- taps

  private onSkip(): void {
    zq.guide.jumpNewGuide()
  }

  private onTapCover(): void {
    const tip = this.tipFlag ? zq.cfg.get('Tips').get('Tips').get(Tip.patience) : null
    if (tip) {
      zq.module.toast(tip.dec)
    }
  }

  // ---------------------------------------------------------------- extra parts

  private addEgg(step: number): void {
    this.showBlackBg(true)
    resources.loadPrefabNode('gui/guide/GuideChatEgg', (node) => {
      if (zq.guide.currGuideId !== step) {
        node.destroy()
        return
      }
      this.get('body')?.addChild(node, 1)
      this.egg = node.getComponent(GuideChatEgg)
    })
  }

  /** Shows one banner at a time. */
  addGuideNewOpen(data: NewOpenData): void {
    this.removeGuideNewOpen()
    this.open()
    resources.loadPrefabNode('gui/guide/GuideNewOpenWin', (node) => {
      if (zq.guide.currGuideId !== data.currGuideId) {
        node.destroy()
        return
      }
      this.get('body')?.addChild(node)
      this.banner = node.getComponent(GuideNewOpenWin)?.setData(data) ?? null
    })
  }

  removeGuideNewOpen(): void {
    if (this.banner) {
      this.banner.node.destroy()
      this.banner = null
      this.showBlackBg(false)
    }
  }
}

register('GuideView', GuideView)
