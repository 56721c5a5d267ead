import { Race } from '../../../src/app/items/GameEnum'
import { LING_QI, PILL } from '../../../src/app/items/things'
import { CardRed } from '../../../src/partners/CardRed'
import { table, tablesOf } from '../../table'
import { SIDE_THINGS, uiidOf } from '../../views'
import { SPEED } from '../gear/growth'
import { hang, marked } from '../items/badges'
import { voicesOf } from '../voices'
import { atlasTables } from './atlas'
import { bondTables } from './bonds'
import { growthConfig, growthTables, SAGE_FROM, strengthOf } from './growth'
import { partnerItemTables, wildCosts } from './items'
import { lookTables } from './looks'
import { type PartnerDesign, roster, skillOf, skillsOf, skinOf } from './roster'
import { partnerSkillTables } from './skills'
import { sageSkins, skinTables } from './skins'
import { partnerTipTables } from './tips'

const FIRST_STAGE = 10_000
/** the badges above those of the partners, and other badges below them */
const PARTNERS = 7002
const ABOVE = [700201, 700202, 700203, 700206, 700207, 700208, 700210]
const HANDBOOK = '700203'
const EQUIPMENT = 7003

const { yokes, equip, ...own } = CardRed

/** The qualification of a partner: 1 to 5. */
const qualificationOf = ({ quality, camp }: PartnerDesign): number => (camp === Race.Creation ? 5 : quality - 1)

/** Everything about the partners but their fights. */
export const partnerTables = [
  table(
    'Partner',
    'Partner',
    roster.map((design) => ({
      id: design.id,
      name: design.name,
      dec: design.dec,
      camp: design.camp,
      orienta: design.orienta,
      quality: design.quality,
      qualification: qualificationOf(design),
      normal_attack: skillOf(design.id, 1),
      skill: skillsOf(design),
      attribute: { ...strengthOf(design.orienta, design.quality - 1), [SPEED]: 90 + design.orienta * 4 },
      qualification_attribute: strengthOf(design.orienta, 0.1 * qualificationOf(design)),
      head_id: skinOf(design.id) - 1_000_000,
      voice: `partner_${design.id}`,
      dlc: FIRST_STAGE,
      skin_limit: 0,
      ...(sageSkins.has(design.id) && { sage_skin: sageSkins.get(design.id) }),
    })),
  ),
  voicesOf(roster.map(({ id }) => ({ voice: `partner_${id}` }))),
  table('Partner', 'Config', { ...growthConfig, ...wildCosts, fetter_limit: 1 }),
  ...growthTables,
  ...skinTables,
  ...bondTables,
  ...partnerSkillTables,
  ...partnerItemTables,
  ...atlasTables,
  ...partnerTipTables,
  ...lookTables,
  table('Image', 'ShowTime', []),
  table('Systemopen', 'SystemCurrency', [{ id: String(uiidOf('PartnerPage')), currency: [PILL, LING_QI] }]),
  table('Systemopen', 'SystemOpen', [{ id: '300#5', open_prompt: `红品异兽升至${SAGE_FROM}星后可化圣` }]),
  ...tablesOf({
    RedDot: {
      RedDot: [
        ...hang(PARTNERS, [...ABOVE, ...Object.values(own)]).map((row) =>
          String(row.id).startsWith(HANDBOOK) ? { ...row, system_id: SIDE_THINGS } : row,
        ),
        ...Object.values(yokes).map((id) => marked({ id, parent: [700210] })),
        ...hang(EQUIPMENT, [equip]),
      ],
    },
  }),
]
