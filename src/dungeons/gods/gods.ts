// The two ancient gods: the god of the player's server, and the god of a season. They share their screens.
import { Ask } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import { AncientGodModel } from './AncientGodModel'
import { AncientGodVal, AncientGodYJVal } from './AncientGodVal'
import { AncientGodYJModel } from './AncientGodYJModel'
import type { Goal } from './chain'
import type { GodRow } from './tables'

const { Type } = RankEnum

/**
 * What differs between the two gods, so that panels, previews and results can be written once.
 * Whatever comes from a model or a table is a function: it is read at each call, not when the
 * module loads, and so follows a change of boss or of record.
 */
export interface God {
  readonly model: () => AncientGodModel | AncientGodYJModel
  /** the most damage that the player has done in one fight */
  readonly record: () => number
  readonly goals: () => readonly Goal[]
  /** award for taking part in one of the first fights, with any damage */
  readonly joined: () => ItemPair | undefined
  /** all possible awards of the next god */
  readonly nextAwards: () => readonly ItemPair[]
  readonly ask: typeof Ask.ancientGod | typeof Ask.seasonGodPlaces
  /** ends a fight */
  readonly end: { readonly pbId: number; readonly res: object }
  readonly ranks: readonly number[]
  readonly red: number
  readonly help: () => number | string
  readonly views: {
    readonly next: 'AncientGodAdvWin' | 'AncientGodYJAdvWin'
    readonly won: 'AncientGodSucWin' | 'AncientGodYJSucWin'
  }
}

const tables = () => zq.cfg.get('Ancientgod')
const local = () => AncientGodModel.ins
const season = () => AncientGodYJModel.ins
/**
 * Target awards can be minutes of income as well as items, so they pass through here before they
 * are shown. The awards for taking part are handed on as they stand.
 */
const byTime = (awards: readonly ItemPair[]) => models.ExploreModel.byTime(awards)

export const localGod: God = {
  model: local,
  record: () => local().my_hurt,
  goals() {
    const { award_state } = local()
    const targets = local().getBossConfigByKey()?.target_award ?? []
    // The state is looked up by the damage of the goal, and a goal without an entry counts as 0.
    return targets.map(([hit, awards]) => ({ hit, awards: byTime(awards), state: award_state[hit] ?? 0 }))
  },
  joined() {
    // challengeTime counts upwards here, and the limit is included: with a fight_free of 2, a
    // count of 2 is still due and 3 is not.
    const isDue = local().challengeTime <= tables().get('Config').fight_free
    return isDue ? local().getBossConfigByKey()?.target_award2 : undefined
  },
  nextAwards: () => (local().getNextBossCfg()?.target_award ?? []).flatMap(([, awards]) => byTime(awards)),
  ask: Ask.ancientGod,
  end: { pbId: Ask.fightAncientGod, res: { hard: 1 } },
  ranks: [Type.AncientGod],
  red: AncientGodVal.Red.first,
  help: () => UIID.AncientGodPage,
  views: { next: 'AncientGodAdvWin', won: 'AncientGodSucWin' },
}

export const seasonGod: God = {
  model: season,
  record: () => season().hurt,
  goals() {
    const { award_state, targetAward } = season()
    // Unlike the local god, the state is found by the position of the goal, so the order of
    // targetAward must match that of award_state. A target has a single award, hence the list
    // around it.
    return targetAward.map(([hit, award], at) => ({ hit, awards: byTime([award]), state: award_state[at]?.value ?? 0 }))
  },
  joined() {
    // Compares fights, not challengeTime, which in this model is the number of tries left.
    const isDue = season().fights <= tables().get('CrossConfig').fight_free
    return isDue ? season().getBossConfigByKey()?.target_exp : undefined
  },
  nextAwards() {
    // Without a next boss the key is 0, and a group that is not found ends as an empty list.
    const rows = tables()
      .get('CrossAwardConfig')
      .get(season().getNextBossCfg()?.id ?? 0)?.values
    return byTime((rows ?? []).map(({ target_award }) => target_award))
  },
  ask: Ask.seasonGodPlaces,
  end: { pbId: Ask.fightSeasonGod, res: {} },
  ranks: [Type.AncientGodYJPerson, Type.AncientGodYJGuild],
  red: AncientGodYJVal.Red.free,
  // Both gods stand on the same page, so the suffix keeps their help keys apart.
  help: () => `${UIID.AncientGodPage}#1`,
  views: { next: 'AncientGodYJAdvWin', won: 'AncientGodYJSucWin' },
}

/**
 * Null when the model has no row for the present boss, which callers have to handle.
 */
export const bossOf = ({ model }: God): GodRow | null => model().getBossConfigByKey()
