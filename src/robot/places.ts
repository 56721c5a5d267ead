// Who stands beside whom, and who fights at all, decides fights between equals: whoever is held up tries others.
import { Ask } from '../../proto'
import { cfg } from '../../world/config'
import type { Player } from '../../world/Player'
import { type Asking, MAIN, membersOf } from './gathering'

/** those of whom he thinks, and how many stars a step of quality is worth to him */
const [BENCH, STARS_OF_QUALITY] = [12, 2]
/** pairs that have helped and are tried before others */
const REMEMBERED = 4

interface Pair {
  /** who stands aside, and who fights in his place */
  readonly away: number
  readonly code: number
}

export class Places {
  private changes = 0
  private turn = 0
  private now: Pair | undefined
  /** those who have won what the others couldn't, the last first */
  private helpful: readonly Pair[] = []

  constructor(
    private readonly player: Player,
    private readonly ask: Asking,
  ) {}

  /** Two others of a line-up stand beside each other. */
  change(formation_id: number = MAIN): void {
    const { formations, vibes } = this.player.facts
    const camp = vibes[formation_id]
    const team = camp?.formation_data ?? formations[formation_id]?.formation_data ?? []
    const at = this.changes++ % Math.max(1, team.length - 1)
    const [first_index, second_index] = [team[at]?.key, team[at + 1]?.key]
    if (camp) {
      const swapped = new Map([
        [first_index, second_index],
        [second_index, first_index],
      ])
      const formation_data = team.map(({ key, value }) => ({ key: swapped.get(key) ?? key, value }))
      this.ask(Ask.saveVibes, { ...camp, formation_data })
    } else {
      this.ask(Ask.swapPartners, { formation_id, first_index, second_index })
    }
  }

  /** Those who don't fight, the best first. */
  private get bench(): number[] {
    const { partners } = this.player.facts
    const rows = cfg.get('Partner').get('Partner')
    const worth = (code: number): number =>
      (partners[code]?.star ?? 0) + STARS_OF_QUALITY * (rows.get(code)?.quality ?? 0)
    const members = membersOf(this.player)
    const idle = Object.keys(partners)
      .map(Number)
      .filter((code) => !members.includes(code))
    return idle.sort((a, b) => worth(b) - worth(a)).slice(0, BENCH)
  }

  private next(): Pair {
    const [members, bench] = [membersOf(this.player), this.bench]
    this.turn++
    return { away: members[this.turn % members.length] ?? 0, code: bench[this.turn % bench.length] ?? 0 }
  }

  private replace(away: number, code: number): boolean {
    const places = this.player.facts.formations[MAIN]?.formation_data ?? []
    const index = places.find(({ value }) => value === away)?.key
    return !!index && this.ask(Ask.replacePartner, { formation_id: MAIN, index, code })
  }

  /** Another fights in place of a partner, with all that he has grown: a little weaker, but maybe the right one. */
  sendAnother(tried: number): void {
    this.comeBack()
    const pair = this.helpful[tried] ?? this.next()
    this.now = this.replace(pair.away, pair.code) ? pair : undefined
  }

  /** It was won. */
  remember(): void {
    const { now } = this
    if (now) {
      const others = this.helpful.filter(({ away, code }) => away !== now.away || code !== now.code)
      this.helpful = [now, ...others].slice(0, REMEMBERED)
    }
  }

  /** All who fight for him otherwise do so again. */
  comeBack(): void {
    if (this.now) {
      this.replace(this.now.code, this.now.away)
      this.now = undefined
    }
  }
}
