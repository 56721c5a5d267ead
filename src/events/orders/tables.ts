/** The fields of the seven-day event, which have a suffix for each of the two events. */
type OfEvent<Suffix extends '_1' | '_2'> = {
  readonly [Field in `property${Suffix}` | `weeks_charge_id${Suffix}` | `show${Suffix}`]?: number
} & { readonly [Field in `points_restrict${Suffix}`]?: readonly number[] }

export interface OrderConfig extends OfEvent<'_1'>, OfEvent<'_2'> {
  /** day -> name of its last tab */
  readonly tab?: { readonly [day: string]: string }
  readonly tab_2?: { readonly [day: string]: string }
}

declare module '../../welfare/tables' {
  interface RankingactConfig extends OrderConfig {}
  interface RankingactTables {
    NuwaQuest: GoalRow
    NuwaMake: GoalLevelRow
    PanguQuest: GoalRow
    PanguMake: GoalLevelRow
  }
}
