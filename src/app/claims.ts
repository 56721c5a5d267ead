// The states of awards. Messages and records count them differently, so the same names have different numbers here. Each
// enumeration is a type of its own, and the compiler refuses to compare states of different ones.

/** How an award stands. */
export enum Claim {
  pending = 0,
  ready = 1,
  claimed = 2,
}

/** The same for awards whose record is 1 once they are claimed. */
export enum RecordedClaim {
  pending = 0,
  claimed = 1,
  ready = 2,
}

/** The state of a goal, in the order in which lists show goals. */
export enum GoalState {
  ready = 0,
  running = 1,
  claimed = 2,
}

/** The state of a finished task. It stands in the place of the progress that an unfinished one has. */
export enum FinishedTask {
  ready = -1,
  claimed = -2,
}
