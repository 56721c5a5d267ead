import { table } from '../../table'
import { uiidOf } from '../../views'

const STARS = [
  '同名的一星神器或圣器可作升星材料，每升一星，所需之数渐多。',
  '升至六星、十一星之时即为觉醒：品质提升，形貌一新，沉睡的技能随之苏醒。',
  '以回退可取回升星所耗，宝物则回到初时一星。',
]
const ESSENCE = ['升至二星后，择一专精，此后可升级、突破。', '星级渐高，可选的专精技能渐多，技能等级随突破而升。']
const SPIRITS = ['器灵有风、火、水、土四种，各入其孔。', '宝物星级渐高，灵孔逐一开启。', '同种同级的器灵可合而升阶。']
const FORGE = ['选一件神器，依次放入材料，即可升星。', '已装配或已锁定的神器不会作为材料放入。']

/** view or tab -> what its help button tells */
const HELP: { readonly [view: string]: readonly string[] } = {
  EquipArtifactMainWin: STARS,
  EquipArtifactUpStarWin: STARS,
  EquipArtifactEssenceView: ESSENCE,
  EquipArtifactSpiritView: SPIRITS,
  EquipRelicMainWin: STARS,
  EquipRelicUpStarWin: STARS,
  EquipRelicEssenceView: ESSENCE,
  EquipRelicSpiritView: SPIRITS,
  EquipArtifactRefine: FORGE,
}

/** What is said about artifacts and relics. */
export const treasureScreenTables = [
  table(
    'Systemopen',
    'SystemExplain',
    Object.entries(HELP).map(([view, lines]) => ({ id: uiidOf(view), name: '规则', dec: lines.join('\\n') })),
  ),
]
