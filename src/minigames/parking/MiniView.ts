import { Handler } from '../../app/Handler'
import { BaseViewComp } from '../../ui'

/** Requests of a mini-game to the page around it. */
export const MiniEvent = {
  Show_Close_Btn: 'Show_Close_Btn',
  Force_Close_Game: 'Force_Close_Game',
} as const
export type MiniEvent = (typeof MiniEvent)[keyof typeof MiniEvent]

type Callback = (...args: never[]) => unknown

/** The base class of a mini-game's root view. */
export class MiniView extends BaseViewComp {
  private readonly miniHandler = new Handler()

  /** The callback gets the preset arguments, then the event and its data. */
  addMiniEvent(target: unknown, callback: Callback, args: readonly unknown[] = []): void {
    this.miniHandler.setTo(target, callback, args)
  }

  dispatchMiniEvent(event: MiniEvent, data?: unknown): void {
    this.miniHandler.runWith([event, data])
  }
}
