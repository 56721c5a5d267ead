import type { Grouped, Single } from '../../app/cfg/rows'

/** One step of the tutorial: its control or text, and its conditions. */
export interface GuideStepRow {
  /** below 1000: the steps for players who have just created their role */
  readonly id: number
  /** `GuideType` */
  readonly type: number
  /** name under which a view has registered the control */
  readonly control?: string
  /** milliseconds before the pointer shows and the actions run */
  readonly delay?: number
  /** an action that runs when the step shows, such as "window#201" */
  readonly open_window?: string
  readonly open_window_2?: string
  /** range of idle stages for the step; both numbers are excluded */
  readonly explore_min?: number
  readonly explore_max?: number
  /** the hero's level from which the step is useful */
  readonly hero_min?: number
  /** open days of the server, both included */
  readonly open_day?: readonly [from: number, to: number]
  /** 1: never counts as done */
  readonly repeatable?: number
  /** above 0: the step is obsolete after that step; below 0: it waits for that step */
  readonly end_id?: number
  /** the next step */
  readonly follow_id?: number
  /** the step that replaces this one while the player can't pay for the levels to which it leads */
  readonly poor_id?: number
  /** the step with which a new login continues after this one */
  readonly resume_id?: number
  /** code for the operators */
  readonly record?: number
  /** 1: all windows close first */
  readonly popup?: number
  /** 1: the left menu stays open */
  readonly navigation?: number
  /** 1: a touch beside the control ends the step */
  readonly cancel?: number
  /** 1: the dialogue can be skipped */
  readonly jump?: number
  /** 1: the step begins only while the idle battle is visible, and doesn't wait for that */
  readonly watched?: number
  /** set: the whole chain can't be skipped here */
  readonly exclude?: number
  /** how dark the screen becomes: 0 to 1 */
  readonly dark?: number
}

/** portraits on both sides (-1 none, 0 the player), and the speaker: 0 left, 1 right */
export type Portraits = readonly [left: number, right?: number, speaker?: number]

/** The dialogue of a step. The lists belong together, line by line. */
export interface GuideDialogueRow {
  /** "plot_" and the step */
  readonly id: string
  readonly guide_dialogue: readonly string[]
  /** 0: the player himself */
  readonly guide_name?: readonly (string | number)[]
  readonly guide_image?: readonly Portraits[]
  readonly guide_dub?: readonly string[]
  readonly position?: readonly [x: number, y: number]
}

export const PlotSide = { left: 0, right: 1, narration: 2 } as const

/** A line of a conversation that grows like a chat. */
export interface GuidePlotRow {
  /** `PlotSide` */
  readonly head_pos: number
  /** the player when absent */
  readonly head_id?: number
  readonly plot: string
}

/** The steps for a moment that features announce, the first choice first. */
export interface GuideMomentRow {
  readonly id: string
  readonly steps: readonly number[]
}

type ChatTime = readonly [words: string, milliseconds: number]

export interface GuideConfig {
  /** idle stage -> steps that begin there */
  readonly explore_guide: { readonly [stage: string]: readonly number[] }
  /** the time for which the first line can't be tapped away, and the time after which a line disappears by itself */
  readonly limit_condition_2: ChatTime
  readonly limit_condition_3: ChatTime
}

declare module '../../app/registry' {
  interface Tables {
    Guide: {
      GuideStep: GuideStepRow
      GuideDialogue: GuideDialogueRow
      GuiePlot: Grouped<GuidePlotRow>
      Moment: GuideMomentRow
      Config: Single<GuideConfig>
    }
  }
}
