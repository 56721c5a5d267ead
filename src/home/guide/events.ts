import type { Node, Vec2 } from '../../engine'

/** A control that a step points at. */
export interface TargetForm {
  readonly worldPos: Vec2
  /** has the size and the anchor */
  readonly uiForm: Node
  /** 1: the hole has a size of its own */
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
    /** the control of the running step is there */
    GuideShow: undefined
    GuideShowFinger: { form: TargetForm }
    /** the first line of a conversation can be tapped away from now on */
    GuideChatShieldChange: undefined
    ClickCloseGuide: { guideId: number }
    /** the server has sent the finished steps of a returning player */
    ResumeLoginGuide: undefined
    /** the left menu is in the way */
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
  /** the running step is to be seen */
  setData(): void
  /** it is over */
  hide(): void
  /** nothing can be tapped until the next step shows itself */
  lockView(): void
  close(): void
  addGuideNewOpen(data: NewOpenData): void
  removeGuideNewOpen(): void
}
