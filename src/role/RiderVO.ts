import { LookVO } from './LookVO'

/** The hero's mount. */
export class RiderVO extends LookVO {
  override get traceName(): string {
    return 'Rider'
  }
}
