import { Duel } from '../../../src/battle/duels'
import { BattleType } from '../../../src/battle/FightConst'
import { TAB_BAR } from '../../../src/ui/rules'
import { table, tablesOf } from '../../table'
import { modes } from '../names'
import { costumeRows } from './costumes'
import { effectRows } from './effects'
import { skillLooks, spellLooks, throwLooks } from './looks'
import { statusFigures, statusLooks } from './statusLooks'

type Point = readonly [x: number, y: number]

/** The places of the own side, from the middle of the battle: two units in front, three behind them, the hero at the back. */
const PLACES: { readonly [slot: string]: Point } = {
  1: [-112, 108],
  2: [-112, -108],
  // so far from the edge that spread wings are whole
  3: [-262, 216],
  4: [-262, 0],
  5: [-262, -216],
  // no lower, or the boots would cover the name of the unit in front
  6: [-140, 352],
  // divine powers, fairies, matrices
  ...Object.fromEntries([11, 12, 13, 14, 15].map((slot) => [slot, [-300, 300] as const])),
  21: [-196, 120],
  22: [-196, 30],
  23: [-196, -60],
  31: [-190, -10],
  32: [-190, -10],
  33: [-190, -10],
}
const across = Object.fromEntries(
  Object.entries(PLACES).map(([slot, [x, y]]) => [Number(slot) + 100, [-x, y] as const]),
)
/**
 * On the home page units stand between two columns of icons. Each is drawn after the one behind it, and far enough below it to
 * leave its figure and its name free.
 */
const CLOSE: typeof PLACES = {
  6: [-76, 164],
  3: [-202, 164],
  1: [-76, 3],
  4: [-202, 3],
  2: [-76, -158],
  5: [-202, -158],
  // fairies are seen only while they act: between the sides, below the hero's mount
  21: [16, 0],
  22: [16, -70],
  23: [16, -140],
}
/** Foes come in twos and threes, or as one boss in the second place, so they have more room. */
const CLOSE_PLACES: typeof PLACES = {
  ...CLOSE,
  101: [130, 52],
  102: [124, -122],
  103: [208, 164],
  104: [208, 3],
  105: [208, -158],
  106: [92, 164],
  121: [16, 0],
  122: [16, -70],
  123: [16, -140],
}

/** back and forth, each time less */
const shake = (x: number, y: number, ms: number) =>
  [
    [x, -y, ms],
    [-x * 0.7, y * 0.7, ms],
    [x * 0.35, -y * 0.35, ms],
    [0, 0, ms],
  ] as const

/** words begin above the name of their unit, so that both can be read */
const word = (size: number, colour: string, outline: string) => [size, colour, outline, 28] as const

const PATHS = [BattleType.TOWER_CAMP, BattleType.TOWER_CAMP2, BattleType.TOWER_CAMP3, BattleType.TOWER_CAMP4]
const DEMONS = [
  BattleType.DEMON_1,
  BattleType.DEMON_2,
  BattleType.DEMON_3,
  BattleType.DEMON_4,
  BattleType.DEMON_5,
  BattleType.DEMON_6,
]
/** for fights against gods and large bosses */
const BOSS_MUSIC = 'bg_boss'
const mode = (type: string, id_type: string, scene_map: string, voice = 'bg_battle') => ({
  id: Number(type),
  id_type,
  scene_map,
  voice,
})

/** The ground of the idle battle begins so far above the lower edge, and on tall screens ends behind the tab bar. */
const GROUND_FROM = -120

export const battleViewTables = [
  table('Fight', 'FightPosConfig', {
    our_pos: PLACES,
    enemy_pos: across,
    idle_pos: CLOSE_PLACES,
    screen_center: 440,
    idle_screen_center: 580,
    idle_size: 0.72,
    idle_tall: { from: 1280, land: 0.55, most_land: TAB_BAR - GROUND_FROM, rise: 0.3, apart: 0.0018, size: 0.0005 },
    our_center: [-190, 0],
    enemy_center: [190, 0],
    screen_shock: { 0: [], 1: shake(4, 3, 32), 2: shake(9, 7, 36), 3: shake(15, 12, 42) },
  }),
  table('Fight', 'FightDisplayConfig', {
    // the factors of the speed with a torch, as its card names them
    Combat_Speed: { 1: 1.1, 1.5: 1.65, 2: 2.2, 3: 3.3 },
    combo_speed: { '1x': 1.6, '2x': 2.4, spell_blue: 1.7, spell_purple: 2, spell_orange: 2.4 },
    matrix_scale: 0.8,
    Next_Wave: [300, 420],
    Sprint_Action: [
      ['move', 900],
      ['stand', 200],
    ],
    Sprint_Distance: {
      distance0: [
        [46, 300],
        [-14, 350],
        [0, 250],
      ],
      distance1: [
        // one tile of the ground: the field looks as before
        [628, 700],
        [140, 200],
      ],
      distance2: [
        [190, 700],
        [40, 200],
      ],
      distance3: [
        [56, 700],
        [12, 200],
      ],
    },
    Scence_Pos: { 1: GROUND_FROM, 2: 750 },
    Blood_Setting: [0, 142],
    battle_scene_size: 1.05,
    fire_offset: [0, 0],
    Book_Skill_Word: {
      // both sides may show theirs at once
      effectmy: [
        [1, -740, 196],
        [240, -14, 196],
        [560, 0, 196],
        [200, 740, 196],
      ],
      effectemy: [
        [1, -740, 56],
        [240, -14, 56],
        [560, 0, 56],
        [200, 740, 56],
      ],
      black: [110],
    },
    fairy_skill_word: { time: [1, 300, 560] },
    SCT_Setting: { default: [42], 904: [60], 905: [62], 906: [44], 901: [40], 902: [42], 19998: [38], 20000: [38] },
    SCT_blink_Setting: {
      default: [1.25, 90],
      904: [1.7, 130],
      905: [1.8, 140],
      immunity: [1.15, 90],
      shield: [1.15, 90],
    },
    BUFF_SCT_Setting: {
      default: word(22, '#fff8e4', '#15262e'),
      buff: word(22, '#b8ffb0', '#0c3a18'),
      debuff: word(22, '#ffc0a8', '#4f1206'),
      control: word(24, '#f0c8ff', '#2a0c46'),
      passive: word(28, '#fff6c8', '#6a2a04'),
      resist: word(22, '#d8f2ff', '#0e2f4c'),
    },
    DMG_SCT_Offset: { time: 620, offset: [0, 74] },
    BUFF_SCT_Offset: { time: 900, offset: [0, 62] },
    Skill_Word: {
      effect: [
        [70, 0, 4, 255, 0.95],
        [70, 0, 10, 255, 0.72],
        [430, 0, 16, 255, 0.72],
        [160, 0, 36, 0, 0.72],
      ],
    },
    Boss_Come: {
      bg: [
        [1, -720, 40, 0, 1],
        [260, 0, 40, 255, 1],
        [900, 18, 40, 255, 1.03],
        [240, 720, 40, 0, 1.03],
      ],
      name: [
        [1, 720, -210, 0, 1],
        [300, 0, -210, 255, 1],
        [860, -14, -210, 255, 1],
        [240, -720, -210, 0, 1],
      ],
    },
  }),
  table('Fight', 'BattleSettlementConfig', [
    mode(BattleType.PASS, '山海历练', 'explore'),
    mode(BattleType.PATA, modes.trialTower, 'tower'),
    mode(BattleType.GUSHEN, modes.gods, 'gods', BOSS_MUSIC),
    mode(BattleType.WONDERLAND, modes.wonderland, 'wonderland'),
    mode(BattleType.GUILD_BOSS, modes.guildBoss, 'guild', BOSS_MUSIC),
    mode('110', modes.escort, 'escort'),
    mode(BattleType.NEW_KUNLUN, modes.kunlun, 'kunlun'),
    mode(BattleType.NINESKY, modes.trials, 'nine'),
    mode(BattleType.ANCIENTYJ, modes.seasonGod, 'otherworld', BOSS_MUSIC),
    mode(BattleType.TRIALRUEL, modes.law, 'law'),
    mode(BattleType.FUSANGTREE, modes.worldTree, 'tree'),
    mode(BattleType.ActBOSS, '三阵镇魔', 'camp', BOSS_MUSIC),
    ...PATHS.map((type) => mode(type, modes.camps, 'camps')),
    ...DEMONS.map((type) => mode(type, modes.resources, 'demon')),
    mode('131', modes.beastSouls, 'souls'),
    mode(BattleType.FAIRYLAND, modes.fairyland, 'fairyland'),
    mode('127', modes.ruins, 'ruins'),
    mode('105', modes.arena, 'arena'),
    mode('106', modes.ladder, 'stairs'),
    mode(BattleType.PEAKDUEL, modes.peakDuel, 'peak'),
    mode(BattleType.MATCHING, modes.tierMatch, 'maples'),
    {
      ...mode(BattleType.FREEPKTYPE, '自由切磋', 'arena'),
      names: { [Duel.guildWar]: modes.guildWar, [Duel.ziroduv]: modes.ziroduv },
    },
    mode(BattleType.BAZHU, '仙仆之争', 'garden'),
    mode(BattleType.RESIS, '反叛尊主', 'garden'),
    { ...mode(BattleType.FRIENDFIGHT, '切磋', 'shore'), names: { [Duel.fishing]: modes.fishing } },
    mode(BattleType.SPIRITTREASURE, '灵宝之争', 'desert'),
    mode(BattleType.TEST, '演武', 'arena'),
  ]),
  table('Fight', 'FightSpellConfig', spellLooks()),
  table('SkillEffect', 'SkillEffectClient', skillLooks()),
  table('SkillEffect', 'EffectSkinConfig', costumeRows),
  table('Explore', 'Torch', throwLooks()),
  ...tablesOf({ Skill: { StatusEffect: statusLooks(), StatusConfig: statusFigures() } }),
  // last: the others name the effects
  table('SkillEffect', 'EffectConfig', effectRows()),
]
