import type { Node, Vec2 } from '../engine'
import type { FightDataVO } from './FightDataVO'
import type { Video } from './VideoModel'

declare module '../app/registry' {
  interface GameEvents {
    /** the player wants to share a video: where, and which */
    VideoNodeShareSetPos: { worldPosition: Vec2; selectData: Video }
    FightDoneEvent: { fightType: string; fightId: string; result: boolean }
    /** a fight other than the idle one is over: its window comes next */
    BattleResult: FightDataVO
    /** an idle fight is over, won or lost */
    GuaJiLose: FightDataVO
    /** the items of idle enemies fly to the bag */
    CollectExploreDrop: undefined
    /** the meeting window of the map war shows itself again, or hides */
    ZiroDuvViewActiveState: boolean
    UseTorchIDChange: undefined
    /** a tap became an attack */
    ClickFightGJ: undefined
    /** an idle enemy was killed by a torch or tap hit */
    ShowExploreDrop: { parent: Node; pos: Vec2; is_boss: boolean }
    /** false: torch and tap attacks are held back */
    ExpTorchFireStatu: boolean
  }
}
