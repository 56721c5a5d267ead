import type { Node, Vec2 } from '../../engine'

/** A control at which a step points. */
export interface TargetForm {
  readonly worldPos: Vec2
  /** has the size and the anchor */
  readonly uiForm: Node
  /** 1: the hole has a fixed size */
  readonly hollType: number
}

/** The data of events that a step's action sends. */
export interface StepEvent {
  readonly lastGuideId: number | null
  readonly currGuideId: number | null
  readonly param2: string | undefined
}

declare module '../../app/registry' {
  interface GameEvents {
    /** a step of the tutorial has begun; null: none runs any more */
    GuideTrigger: { guideId: number | null }
    /** the control of the running step has appeared */
    GuideShow: undefined
    GuideShowFinger: { form: TargetForm }
    /** from now on the first line of a conversation can be tapped away */
    GuideChatShieldChange: undefined
    ClickCloseGuide: { guideId: number }
    /** the server has sent the finished steps of a returning player */
    ResumeLoginGuide: undefined
    /** the left menu covers the control */
    GoCloseLeftMenu: undefined
    AutoClickMainTask: StepEvent | undefined
  }
}

/** A function that has just opened. */
export interface NewOpenData {
  readonly icon: string
  readonly tip: string
  readonly currGuideId: number
}

/** Shows the running step over everything else. */
export interface GuideOverlay {
  /** a conversation, a banner or the egg lies over the idle battle: hints there would not be read */
  readonly hidesBattle: boolean
  /** shows the running step */
  setData(): void
  /** the step is over */
  hide(): void
  /** blocks all taps until the next step is shown */
  lockView(): void
  close(): void
  addGuideNewOpen(data: NewOpenData): void
  removeGuideNewOpen(): void
}
