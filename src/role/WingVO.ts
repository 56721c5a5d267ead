import { LookVO } from './LookVO'

/** The hero's back decoration. */
export class WingVO extends LookVO {
  override get traceName(): string {
    return 'Wing'
  }

  /** skeleton; 0 for the empty decoration */
  get spineId(): number {
    return this.cfg?.is_kong ? 0 : this.code
  }
}
