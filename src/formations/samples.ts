import { CfgUtils } from '../app/cfg/CfgUtils'
import { zq } from '../app/zq'
import type { Samples } from '../samples'
import { FormModel } from './FormModel'

const main = () => FormModel.ins.getMain()
const enemies = () => CfgUtils.getTeamInFightCfg(zq.cfg.get('Fight').get('FightConfig').getFirst()?.id ?? 0)

export const samples: Samples = {
  PartnerFormatPage: () => [
    {},
    { succession: () => undefined, sureText: '开战', enemies: main() },
    { succession: () => undefined, sureText: '开战', enemies: enemies() },
  ],
  PartnerHaloWin: () => [{ formation: main() }],
  PartnerAureoleWin: () => [{ formation: main() }],
  PartnerExchangeWin: () => [{ formation: main(), index: 1 }],
}
