import { LookVO } from './LookVO'

/** What the hero rides. */
export class RiderVO extends LookVO {
  override get traceName(): string {
    return 'Rider'
  }
}
