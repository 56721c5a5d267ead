import { Ask } from '../../../proto'
import { CHIP, LING_QI } from '../../app/items/things'
import { models, type ViewName } from '../../app/registry'
import { planOf } from '../../equipment/gear/plan'
import type { CardVO } from '../../partners/CardVO'

/** One kind of growth, and the way to its next step. */
export interface Step {
  readonly view: ViewName
  readonly data?: () => unknown
  /** a request that makes the step possible */
  readonly first?: () => [id: number, body: object]
  /** the chosen partner, who gets chips */
  readonly chosen?: () => { readonly code: number; readonly chip: number } | undefined
  /** controls that are tapped one after the other; the last one pays */
  readonly taps: readonly string[]
  /** seconds until the last tap is answered, when an animation plays first */
  readonly seconds?: number
  /** the item is put on and has no last step */
  readonly isLoose?: true
  /** the gain depends on chance and may be negative */
  readonly isChance?: true
}

/** enough for levels, which cost as much as a player has earned by then */
export const energy = { key: LING_QI, value: 1_000_000_000 }

const members = () => models.FormModel.getMain().getMembers(true) as CardVO[]
/** Returns the first item of a kind that a member of the line-up has. */
const first = <T>(of: (card: CardVO) => T | null | undefined | false | 0): T | null =>
  members().reduce<T | null>((found, card) => found || of(card) || null, null)
const broken = (part: number) => () =>
  first((card) => card.getEquips().find((piece) => piece.cfg?.part === part && planOf(piece).isBreakDue))
const sage = () => members().find((card) => card.quality > 4 && card.getRefiningCfg(1))
/** Tells whether the player has all partners of the card's bonds. */
const isAmongFriends = (card: CardVO): boolean =>
  card.getFetterCfgs()?.values.every(({ relation }) => relation.every((code) => models.CardModel.getCard(code))) ===
  true
const hero = () => models.RoleModel.vo
const best = <T extends { readonly quality: number }>(all: readonly T[], slots: number): T[] =>
  [...all].sort((a, b) => b.quality - a.quality).slice(0, slots)
const powers = () => best(models.BeautyModel.getAllBeauty(), 5)
const fairies = () => best(models.FairyModel.getAllFairies(), 3)
const matrices = () => best(models.MatrixModel.getAllMatrixes(), 3)
/** companions of the line-up, and the requests that add them */
export const companions = {
  powers: { own: powers, request: Ask.addPower },
  fairies: { own: fairies, request: Ask.addFairy },
  matrices: { own: matrices, request: Ask.addMatrix },
} as const

const risingTreasure = () => models.PreciousModel.getAllPreciouses().find((one) => one.getStarCfg(1))

export const growing: { readonly [name: string]: Step } = {
  'the hero': {
    view: 'RoleMainWin',
    first: () => [Ask.gmThings, { items: [energy] }],
    data: () => ({ tabIdx: 0 }),
    taps: ['btnUp'],
  },
  'his office': { view: 'RoleMainWin', data: () => ({ tabIdx: 2 }), taps: ['btnUp'] },
  'his realm': { view: 'RoleRealmPage', taps: ['btnUpdate'] },
  'his robe': {
    view: 'EquipStarUpWin',
    data: () =>
      hero()
        .getSkins()
        .find((one) => one.canUpStar()),
    taps: ['btnUpStar'],
  },
  'his mount': { view: 'EquipStarUpWin', data: () => hero().getRiders()[0], taps: ['btnUpStar'] },
  'his wings': { view: 'EquipStarUpWin', data: () => hero().getWings()[0], taps: ['btnUpStar'] },
  'a partner': { view: 'PartnerInfoPage', data: () => ({ vo: members()[1] }), taps: ['tab', 'btnUpLevel'] },
  "a partner's star": {
    view: 'PartnerMainWin',
    // later stars cost thousands of chips
    first: () => [Ask.gmThings, { items: [{ key: (members()[1]?.code ?? 0) + CHIP, value: 10_000 }] }],
    data: () => ({ vo: members()[1], tabIdx: 2 }),
    taps: ['btnUp'],
  },
  'a sage': {
    view: 'PartnerMainWin',
    first: () => [Ask.gmCommand, { command: `partner_develop ${sage()?.code} star 25` }],
    data: () => ({ vo: sage(), tabIdx: 4 }),
    taps: ['btnUp'],
    seconds: 4,
  },
  'a god': {
    view: 'PartnerMainWin',
    data: () => ({ vo: first((card) => card.god_level > 0 && card.getGodCfg(1) && card), tabIdx: 4 }),
    taps: ['btnGodUp'],
    seconds: 4,
  },
  "a partner's skin": {
    view: 'EquipStarUpWin',
    data: () => first((card) => card.getSkins().find((skin) => skin.canUpStar())),
    taps: ['btnUpStar'],
  },
  'a fetter': {
    view: 'PartnerFetterWin',
    data: () => ({ vo: first((card) => isAmongFriends(card) && card) }),
    taps: ['btnUp'],
  },
  'a yoke': { view: 'PartnerYokePage', taps: ['btnUp'] },
  ...Object.fromEntries(
    ['a sword', 'a crown', 'an armour', 'a pair of shoes'].flatMap((piece, at): [string, Step][] => [
      [
        piece,
        {
          view: 'EquipTipsWin',
          data: () =>
            first((card) =>
              card.getEquips().find((one) => one.cfg?.part === at + 1 && !planOf(one).isBreakDue && planOf(one).next),
            ),
          taps: ['btnUp'],
        },
      ],
      [`${piece} that breaks`, { view: 'EquipBreakLvWin', data: broken(at + 1), taps: ['btnSure'] }],
    ]),
  ),
  'an artifact': {
    view: 'EquipArtifactMainWin',
    data: () => ({ vo: first((card) => card.getTreasured()), tabIdx: 0 }),
    taps: ['btnUpStar'],
    seconds: 4,
  },
  "an artifact's essence": {
    view: 'EquipArtifactMainWin',
    data: () => ({ vo: first((card) => card.getTreasured()?.getEssence() && card.getTreasured()), tabIdx: 1 }),
    taps: ['btnUp'],
  },
  "an artifact's spirits": {
    view: 'EquipArtifactMainWin',
    data: () => ({ vo: first((card) => card.getTreasured()), tabIdx: 2 }),
    taps: ['btnWear'],
    isLoose: true,
  },
  'a relic': {
    view: 'EquipRelicMainWin',
    data: () => ({ vo: first((card) => card.getRelic()), tabIdx: 0 }),
    taps: ['btnUpStar'],
    seconds: 4,
  },
  "a relic's essence": {
    view: 'EquipRelicMainWin',
    data: () => ({ vo: first((card) => card.getRelic()?.getEssence() && card.getRelic()), tabIdx: 1 }),
    taps: ['btnUp'],
  },
  'an inner core': {
    view: 'LifeCaseWin',
    data: () => first((card) => card.getLifeCase()),
    taps: ['btnUp', 'btnSure'],
    isChance: true,
  },
  'a beast soul': {
    view: 'BeastSoulUpWin',
    data: () => first((card) => card.getBeastSouls().find(({ isReal }) => isReal)),
    taps: ['btnOneKey', 'btnUp'],
  },
  'a power': { view: 'GodtonInfoPage', chosen: () => powers().find((vo) => vo.getLevelCfg(1)), taps: ['btnUp'] },
  "a power's star": {
    view: 'GodtonInfoPage',
    chosen: () => powers().find((vo) => models.BeautyModel.hasNextStar(vo)),
    taps: ['btnStar', 'btnBreak'],
  },
  "a power's law": {
    view: 'GodtonInfoPage',
    chosen: () => powers().find(({ quality }) => quality > 4),
    taps: ['btnRule', 'btnUp'],
  },
  'a fairy': {
    view: 'FairyInfoPage',
    chosen: () => fairies().find(({ code }) => !models.FairyModel.getCanUpLvByCode(code).isBreak),
    taps: ['btnUp'],
  },
  "a fairy's star": {
    view: 'FairyInfoPage',
    chosen: () => fairies().find((vo) => models.FairyModel.hasNextStar(vo)),
    taps: ['btnStar', 'btnBreak'],
  },
  "a fairy's talent": {
    view: 'FairyInfoPage',
    chosen: () => fairies().find(({ quality }) => quality > 4),
    taps: ['btnRule', 'btnUp'],
  },
  'a matrix': {
    view: 'MatrixInfoPage',
    chosen: () => matrices().find((vo) => models.MatrixModel.hasNextStar(vo)),
    taps: ['btnStar', 'btnBreak'],
  },
  'a precious treasure': {
    view: 'PreciousInfoWin',
    data: () => models.PreciousModel.getAllPreciouses().find((one) => one.getLevelCfg(1)),
    taps: ['btnUp'],
  },
  "a precious treasure's star": {
    view: 'PreciousInfoWin',
    data: () => risingTreasure(),
    chosen: () => risingTreasure(),
    taps: ['btnStar'],
  },
  "a guild's skill": { view: 'GuildSkillPage', taps: ['btnLv'] },
  'the handbook': { view: 'TujianTrainWin', first: () => [Ask.claimAtlas, { msg: 1 }], taps: ['btnAct'] },
}
