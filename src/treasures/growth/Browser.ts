import type { TreasureVO } from '../TreasureVO'

/** Opened from a partner's slot, a growth window steps through worn pieces, otherwise through all of them. */
export const FROM_SLOT = 1

/** stands by itself in lists, however alike others are */
const isSingle = (treasure: TreasureVO): boolean =>
  !!treasure.owner || !!treasure.getEssence() || treasure.getSpirits(false, false).length > 0

const isSameStack = (one: TreasureVO, other: TreasureVO): boolean =>
  !isSingle(one) && !isSingle(other) && one.code === other.code && one.star === other.star

/** Steps through treasures. An entry may stand for several equal ones: each of them takes a step. */
export class Browser {
  private list: readonly TreasureVO[]
  /** the current one as it was when it became that */
  private before: TreasureVO
  /** which of the equal ones, counted down */
  private place: number

  constructor(
    private shown: TreasureVO,
    private readonly read: () => readonly TreasureVO[],
  ) {
    this.list = read()
    this.before = shown.clone()
    this.place = shown.count
  }

  get current(): TreasureVO {
    return this.shown
  }

  private get index(): number {
    const { list, shown } = this
    const own = list.findIndex(({ uid }) => uid === shown.uid)
    return own >= 0 ? own : list.findIndex((one) => isSameStack(one, shown))
  }

  private get isLast(): boolean {
    return this.index === this.list.length - 1
  }

  get hasPrevious(): boolean {
    return this.index > 0 || (this.place > 1 && this.place < this.shown.count)
  }

  get hasNext(): boolean {
    return !this.isLast || this.place > 1
  }

  private show(treasure: TreasureVO | undefined, place?: number): void {
    if (treasure) {
      this.shown = treasure
      this.before = treasure.clone()
      this.place = place ?? treasure.count
    }
  }

  /** Tells whether another entry is current now. */
  step(way: 1 | -1): boolean {
    const { index, isLast, shown } = this
    this.place -= way
    const isBeyond = this.place <= 0 || this.place > shown.count || (this.place <= 1 && isLast)
    if (isBeyond) {
      this.show(this.list[index + way], way === 1 ? undefined : 1)
    }
    return isBeyond
  }

  /** The same treasure as it is now. */
  refresh(): void {
    this.list = this.read()
    const own = this.list.find(({ uid }) => uid === this.shown.uid)
    // it may no longer be one of several equal ones
    this.show(own, own && Math.min(this.place, own.count))
  }

  /** The same treasure after it has gained a star, wherever it stands now. */
  follow(): void {
    const { before, shown } = this
    this.list = this.read()
    const star = before.getStarCfg(1)?.id
    const family = (one: TreasureVO) => (before.awake ? one.cfg?.public : one.code)
    const own = isSingle(before) ? this.list.find(({ uid }) => uid === shown.uid) : undefined
    this.show(own ?? this.list.find((one) => family(one) === family(before) && one.star === star))
  }
}
