// Who stands beside whom decides fights between equals: whoever is held up tries other places.
import { Ask } from '../../proto'
import type { Player } from '../../world/Player'
import { type Asking, MAIN } from './gathering'

export class Places {
  private changes = 0

  constructor(
    private readonly player: Player,
    private readonly ask: Asking,
  ) {}

  /** Two others of the line-up stand beside each other. */
  change(): void {
    const places = (this.player.facts.formations[MAIN]?.formation_data ?? []).map(({ key }) => key)
    const at = this.changes++ % Math.max(1, places.length - 1)
    this.ask(Ask.swapPartners, { formation_id: MAIN, first_index: places[at], second_index: places[at + 1] })
  }
}
