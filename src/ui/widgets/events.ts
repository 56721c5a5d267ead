declare module '../../app/registry' {
  interface GameEvents {
    /** a button was tapped, and its work is done */
    ClickBaseButton: undefined
    /** the joystick is held: where it points, of length 1 */
    RockerMove: { x: number; y: number }
    /** an event's choice slot was tapped; with its data */
    // biome-ignore lint/suspicious/noExplicitAny: the event's view built them
    ChooseClick: any
  }
}

export {}
