/*
 * Registers the war's windows with their ids and loaders; a module is imported when its loader is
 * called, and windows with the same import path share one module.
 */
import { feature } from '../../../app/registry'
import type { MemberRow } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import type { Settlement } from './windows'

/** The windows of the war outside its scene. */
export default feature({
  name: 'ziroduvSeason',
  gui: 'ziroduvmeet',
  endsWithGuild: true,
  views: {
    ZiroDuvSearonWin: { id: 3701, needsGuild: true, load: () => import('./ZiroDuvSearonWin') },
    ZiroDuvTipBattleView: { id: 1881, load: () => import('./windows') },
    ZiroDuvBaoMingSucView: { id: 1882, load: () => import('./windows') },
    ZiroDuvSettlementWin: { id: 1883, endsWithGuild: false, load: () => import('./windows') },
    ZiroDuvRankWin: { id: 1884, load: () => import('../ranks/ZiroDuvRankWin') },
    ZiroDuvRankAwardWin: { id: 1885, load: () => import('../ranks/ZiroDuvRankAwardWin') },
    ZiroDuvReportWin: { id: 1886, load: () => import('../ranks/reports') },
    ZiroDuvReportDetailWin: { id: 1887, load: () => import('../ranks/reports') },
  },
  entries: {
    // A function, so that each call judges anew whether the war is on, instead of once at load.
    ZiroDuvSearonWin: () => ({ show: ZiroDuvMeetModel.ins.isOnNow() }),
  },
  commands: { 天道大会: 'ziroduv 4' },
})

/**
 * Merges into the registry's interface the type of the data for each window above; undefined means
 * that it opens without data.
 */
declare module '../../../app/registry' {
  interface Views {
    ZiroDuvSearonWin: undefined
    ZiroDuvTipBattleView: undefined
    ZiroDuvBaoMingSucView: undefined
    ZiroDuvSettlementWin: Settlement
    ZiroDuvRankWin: undefined
    ZiroDuvRankAwardWin: undefined
    ZiroDuvReportWin: undefined
    ZiroDuvReportDetailWin: MemberRow
  }
}
