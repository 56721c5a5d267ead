/** The two events have the fields of the seven days under names of their own. */
type OfEvent<Suffix extends '_1' | '_2'> = {
  readonly [Field in `property${Suffix}` | `weeks_charge_id${Suffix}` | `show${Suffix}`]?: number
} & { readonly [Field in `points_restrict${Suffix}`]?: readonly number[] }

export interface OrderConfig extends OfEvent<'_1'>, OfEvent<'_2'> {
  /** day -> what its last tab is called */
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
