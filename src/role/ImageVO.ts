import { LookVO } from './LookVO'

/** A skin of the hero. */
export class ImageVO extends LookVO {
  override get traceName(): string {
    return 'Image'
  }
}
