/*
 * Works out which bonds between partners can be activated or raised, and passes the counts to
 * `zq.rd`. Fetters belong to an owner and their reached level is read from its card, while the
 * levels of yokes are kept here and filled by `setYokes`. For both, a step opens when the stars of
 * the members add up to what the next row asks. The counts are as fresh as the last
 * `checkAllBonds`, so it has to run again after cards or yoke levels change.
 */
import type { CfgTable } from '../../app/cfg/CfgTable'
import { KnownMap } from '../../app/reads'
import { big } from '../../app/utils/big'
import { zq } from '../../app/zq'
import { CardEnum, type YokeSheet } from '../CardEnum'
import { CardRed } from '../CardRed'
import { CardVO } from '../CardVO'
import type { PartnerRelationLvRow, PartnerRelationRow, YokeRow } from '../tables'
import { Handbook } from './Handbook'

/** The possible actions of an owner with its fetters. */
export const FetterAction = { activate: 0, upgrade: 1 } as const

type Relations = ReadonlyMap<number, readonly number[]>
const { FETTER, RACE } = CardEnum
const partnerTable = () => zq.cfg.get('Partner')

/** member -> the bonds that name it, each once */
function relationsOf(bonds: readonly (readonly [bond: number, members: readonly number[]])[]): Relations {
  const relations = new Map<number, Set<number>>()
  for (const [bond, members] of bonds) {
    for (const member of members) {
      // The set keeps a bond once even if it names the member twice, as when `relation` also lists
      // the owner.
      relations.set(member, (relations.get(member) ?? new Set()).add(bond))
    }
  }
  return new Map([...relations].map(([member, own]) => [member, [...own]]))
}

class Yokes {
  /** yoke -> reached level */
  readonly levels = new KnownMap<number, number>()

  constructor(readonly sheet: YokeSheet) {}

  get rows(): CfgTable<CfgTable<YokeRow>> {
    return partnerTable().get(this.sheet)
  }
}

/** Fetters of partners with each other, and yokes of whole groups. */
export abstract class Bonds extends Handbook {
  private fetterRelations: Relations | null = null
  private readonly yokes = {
    [FETTER.Card]: new Yokes(FETTER.Card),
    [FETTER.Skin]: new Yokes(FETTER.Skin),
  }

  // fetters

  /** partner -> the owners of the fetters to which it belongs */
  getFettersRelations(): Relations {
    // Built on the first call and kept, since it comes from the tables alone. The owner is put
    // among its own members: a fetter of owner 5 with `relation` [7, 9] is found under 5, 7 and 9.
    this.fetterRelations ??= relationsOf(
      partnerTable()
        .get('PartnerRelation')
        .values.flatMap(({ values }) => values.map(({ id, relation }) => [id, [id, ...relation]] as const)),
    )
    return this.fetterRelations
  }

  getFetterRed(owner: number): ReadonlySet<number> {
    const actions = new Set<number>()
    const card = this.getCard(owner)
    for (const group of card?.getFetterCfgs()?.values ?? []) {
      const reached = card?.getFetterLvCfg(group.cid) ?? null
      const next = this.nextFetterLevel(reached)
      // Enough stars aren't sufficient: a next level that adds no attribute gives no action.
      if (next && this.fetterStars(group) >= next.star_num && this.getFettersDiff(group, reached, next)) {
        actions.add(reached ? FetterAction.upgrade : FetterAction.activate)
      }
    }
    return actions
  }

  private nextFetterLevel(reached: PartnerRelationLvRow | null): PartnerRelationLvRow | null {
    const levels = partnerTable().get('PartnerRelationLv')
    // The offset 1 asks for the row after the reached one; with nothing reached, the table's first
    // row is next.
    return reached ? levels.get(reached.id, 1) : levels.getFirst()
  }

  /** Stars of all members; below 0 when one is missing. */
  private fetterStars({ id, relation }: PartnerRelationRow): number {
    // A missing partner adds -Infinity, which no number of stars can make up for: 5 + 4 - Infinity
    // stays below any `star_num`.
    return [id, ...relation].reduce((sum, code) => sum + (this.getCard(code)?.star ?? Number.NEGATIVE_INFINITY), 0)
  }

  /** Whether the later level gives more of anything. */
  getFettersDiff(
    { id, cid }: PartnerRelationRow,
    from: PartnerRelationLvRow | null,
    to: PartnerRelationLvRow | null,
  ): boolean {
    const linesAt = (level: PartnerRelationLvRow | null) => {
      // The level is tried out on a temporary card, with 0 for no level, so the player's own card
      // keeps its state.
      const trial = CardVO.getTemp<CardVO>().update({ code: id, fetter_cids: [{ key: cid, value: level?.id ?? 0 }] })
      return trial.getFettersAttributes(cid).toDescriptions()
    }
    const before = new Map(linesAt(from).map(({ key, value }) => [key, value]))
    // A line that was absent before counts from 0, so a new attribute is a gain. One growing line
    // is enough.
    return linesAt(to).some(({ key, value }) => big(value).gt(before.get(key) ?? 0))
  }

  private get fetterOwners(): number[] {
    return [...new Set([...this.getFettersRelations().values()].flat())]
  }

  private checkFetterRed(): void {
    const found = this.fetterOwners.map((owner) => this.getFetterRed(owner))
    // This counts owners, not fetters: an owner with two fetters to activate adds 1.
    const count = (action: number) => found.filter((actions) => actions.has(action)).length
    zq.rd.setRdTimes(CardRed.fetterActive, count(FetterAction.activate))
    zq.rd.setRdTimes(CardRed.fetterUp, count(FetterAction.upgrade))
  }

  /** Whether a partner of the race can act on a fetter. */
  getFetterRaceRed(race: number): boolean {
    const rows = partnerTable().get('Partner')
    return this.fetterOwners.some(
      (owner) => (race === RACE.ALL || rows.get(owner)?.camp === race) && this.getFetterRed(owner).size > 0,
    )
  }

  // yokes

  getYokes(sheet: YokeSheet): ReadonlyMap<number, number> {
    return this.yokes[sheet].levels
  }

  getYoke(sheet: YokeSheet, yoke: number): number | undefined {
    return this.yokes[sheet].levels.get(yoke)
  }

  /** Takes the levels that the server tells; yokes that it leaves out stay. */
  setYokes(sheet: YokeSheet, levels: readonly { readonly key: number; readonly value: number }[]): void {
    for (const { key, value } of levels) {
      this.yokes[sheet].levels.set(key, value)
    }
  }

  forgetYoke(sheet: YokeSheet, yoke: number): void {
    // Without an entry the yoke counts as not reached, and `isRising` looks at its first level
    // again.
    this.yokes[sheet].levels.delete(yoke)
  }

  private isRising({ sheet, rows, levels }: Yokes, yoke: number): boolean {
    const own = rows.get(yoke)
    const reached = levels.get(yoke)
    const next = reached ? own?.get(reached, 1) : own?.getFirst()
    // The members come from the first level's row, whichever level is next.
    const stars = (own?.getFirst()?.relation ?? []).map((member) => this.starsOf(sheet, member))
    // A non-zero `fetter_lack` lets a yoke rise with members missing, which then add 0 stars;
    // otherwise a single null stops it.
    const isWhole = !!partnerTable().get('Config').fetter_lack || !stars.includes(null)
    // The next row's `cid` is the star total it needs: stars of 3, 4 and a tolerated null make 7,
    // enough for a `cid` of 7 but not of 8.
    return !!next && isWhole && stars.reduce<number>((sum, star) => sum + (star ?? 0), 0) >= next.cid
  }

  /** null while the player lacks the partner or skin */
  private starsOf(sheet: YokeSheet, member: number): number | null {
    if (sheet === FETTER.Card) {
      return this.getCard(member)?.star ?? null
    }
    const partner = partnerTable().get('PartnerSkin').get(member)?.code ?? 0
    return this.getCard(partner)?.getSkin(member)?.star ?? null
  }

  protected checkAllBonds(): void {
    this.checkFetterRed()
    for (const own of Object.values(this.yokes)) {
      const rising = own.rows.values.filter((levels) => this.isRising(own, levels.getFirst()?.id ?? 0))
      zq.rd.setRdTimes(CardRed.yokes[own.sheet], rising.length)
    }
  }
}
