export interface BattleResult {
  fight_id: number
  result: number
  uuid?: string
}

/** a fight id starts with the three digits of its battle type */
const typeOf = (fightId: number): number => Number(String(fightId).slice(0, 3))

/** The last battle of each type. */
export class FightCache {
  static readonly ins = new FightCache()

  private readonly last = new Map<number, BattleResult>()

  updateBattleResult(result: BattleResult): void {
    this.last.set(typeOf(result.fight_id), result)
  }

  getFightCache(fightType: number): BattleResult | undefined {
    return this.last.get(fightType)
  }
}
