/*
 * Registers all parts of the gods' feature with the app: windows, models, proxies, fights and
 * rankings. Windows are loaded by dynamic import when needed, while models and proxies are
 * imported at once. Entries refer to models through functions, so `ins` is read only when a value
 * is asked for. The module declaration at the end gives the same names their types, so a renamed
 * entry must change in both places.
 */
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import type { EventPageData } from '../../events/hosts/YunyingPage'
import { RankEnum } from '../../ranks/RankEnum'
import { AncientGodModel } from './AncientGodModel'
import type { RecordData } from './AncientGodNewWin'
import { AncientGodYJModel, Ranked } from './AncientGodYJModel'
import type { Target } from './chain'
import { settleGod } from './godFight'
import { AncientGodProxy, AncientGodYJProxy } from './proxies'
import type { Chest } from './TargetItem'
import './tables'

const { GUSHEN, ANCIENTYJ } = BattleType
const { AncientGod, AncientGodYJPerson, AncientGodYJGuild } = RankEnum.Type
/**
 * Returns a function, so the window opens when that is called and not while the feature is being
 * registered.
 */
const openAwards = (type: number) => () => zq.module.open(UIID.AncientGodRankWin, type)
/**
 * The ranking type chooses the window's content and the kind chooses the model's sheet; the two
 * are different numbers and must be passed as a matching pair.
 */
const ofSeason = (type: number, kind: number) => ({
  awards: (place: number) => AncientGodYJModel.ins.getRankAwards(place, kind),
  openAwards: openAwards(type),
})

/**
 * Only the `GUSHEN` fight has a `settle` step here, and it is skipped when the fight carries no
 * extra data. `ANCIENTYJ` is registered without one, so `settleGod` is not called for it from this
 * table.
 */
export default feature({
  name: 'ancientgod',
  views: {
    AncientGodPage: { id: 1554, underFight: true, layer: LayerType.UI, load: () => import('./AncientGodPage') },
    AncientGodNewWin: { id: 1555, hide_below: 0, load: () => import('./AncientGodNewWin') },
    AncientGodSucWin: { id: 1556, hide_below: 0, load: () => import('./successes') },
    AncientGodYJSucWin: { id: 1557, hide_below: 0, load: () => import('./successes') },
    AncientGodAdvWin: { id: 1558, load: () => import('./previews') },
    AncientGodYJAdvWin: { id: 1559, load: () => import('./previews') },
    AncientGodRankWin: { id: 1560, load: () => import('./AncientGodRankWin') },
    AncientGodAwardWin: { id: 1561, load: () => import('./AncientGodAwardWin') },
    AncientGodChallengeWin: { id: 1562, layer: LayerType.UI, load: () => import('./AncientGodChallengeWin') },
  },
  models: { 100: () => AncientGodYJModel, 1516: () => AncientGodModel },
  proxies: { ancientgod: () => AncientGodProxy, ancientgodYJ: () => AncientGodYJProxy },
  fights: {
    [GUSHEN]: { isAgainstBoss: true, settle: (_, ext) => ext && settleGod(GUSHEN, ext) },
    [ANCIENTYJ]: { isAgainstBoss: true },
  },
  ranks: {
    [AncientGod]: {
      // The place has to be passed on, because `getRankAwards` without an argument uses the
      // player's own rank.
      awards: (place) => AncientGodModel.ins.getRankAwards(place),
      openAwards: openAwards(AncientGod),
    },
    [AncientGodYJPerson]: ofSeason(AncientGodYJPerson, Ranked.persons),
    [AncientGodYJGuild]: ofSeason(AncientGodYJGuild, Ranked.guilds),
  },
})

/**
 * Adds types only and leaves nothing at run time; each name here needs its entry in the feature
 * above.
 */
declare module '../../app/registry' {
  interface Models {
    AncientGodModel: AncientGodModel
    AncientGodYJModel: AncientGodYJModel
  }
  interface Proxies {
    ancientgod: AncientGodProxy
    ancientgodYJ: AncientGodYJProxy
  }
  interface GameEvents {
    /** a chest of a god was tapped */
    ClickUUIDWin: Chest
    /**
     * Carries no data. The events window sends it and the page of the gods closes on it.
     */
    CloseAncientGodWin: undefined
  }
  interface Views {
    /**
     * `tabIdx` counts from 0 over the tabs that are open at that moment, so the same index can
     * mean another god on another day.
     */
    AncientGodPage: { readonly tabIdx?: number } | undefined
    AncientGodNewWin: RecordData
    AncientGodSucWin: ResultData
    AncientGodYJSucWin: ResultData
    /** 1: the god comes tomorrow */
    AncientGodAdvWin: number | undefined
    AncientGodYJAdvWin: number | undefined
    /** type of the ranking */
    AncientGodRankWin: number
    /**
     * The targets are computed by the opener; a window that is already open does not follow later
     * damage.
     */
    AncientGodAwardWin: { readonly awards_list: readonly Target[] }
    AncientGodChallengeWin: EventPageData
  }
}
