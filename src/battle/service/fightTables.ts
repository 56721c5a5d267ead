import { zq } from '../../app/zq'
import { perConfig } from '../../items/perConfig'
import { StoreCfg } from '../StoreCfg'

const store = perConfig(() => [new StoreCfg(zq.cfg)])

/** The game's tables as battles read them: one object for each load, since battles keep derived values with it. */
export const fightTables = (): StoreCfg => store()[0] as StoreCfg
