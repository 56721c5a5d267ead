import type { CfgCache } from './cfg/CfgCache'
import type { GameCache } from './GameCache'
import type { GameMgr } from './GameMgr'
import type { GmsMgr } from './GmsMgr'
import type { ProxyManager } from './ProxyManager'
import type {
  BattleService,
  DesignerService,
  DisplayService,
  FightCacheService,
  GuideService,
  HttpService,
  LayerService,
  ModuleService,
  NetService,
  RedDotService,
  ResService,
  SoundService,
  SysTipsService,
  ZiroDuvService,
} from './services'
import type { TimerMgr } from './TimerMgr'

/**
 * The one place through which features reach the client's services. It knows
 * them by type only, so that every file may import it; the start-up fills it.
 */
export class zq {
  // there before anything is loaded
  static gameMgr: GameMgr
  static rd: RedDotService
  static gms: typeof GmsMgr
  static res: ResService
  static display: DisplayService

  // made by the entry component, in this order
  static timer: TimerMgr
  static cache: GameCache
  static cfg: CfgCache
  static http: HttpService
  static module: ModuleService
  static layerMgr: LayerService

  // not there yet while the login page has just opened: their code is still on its way
  static designer: DesignerService
  static battleMgr: BattleService
  static fightCache: FightCacheService
  static sysTipsMgr: SysTipsService
  static ziroDuvModel: ZiroDuvService
  static guide: GuideService
  static net: NetService
  static proxy: ProxyManager
  static sound: SoundService
}
