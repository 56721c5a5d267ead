/*
 * Supplies view data to open windows with, under each window's name. The entries are functions, so
 * the bag and the cards are read when a sample is asked for and not on import. The helpers pick
 * existing treasures by sort; a sort that nothing fits is left out, so a list can be shorter than
 * its sorts or empty.
 */
import { CfgUtils } from '../app/cfg/CfgUtils'
import { models } from '../app/registry'
import type { CardVO } from '../partners/CardVO'
import type { Samples } from '../samples'
import { RelicVO } from './RelicVO'
import { TreasuredVO } from './TreasuredVO'
import type { TreasureVO } from './TreasureVO'

const artifacts = (): TreasureVO[] => models.BagModel.getAllTreasure()
const relics = (): TreasureVO[] => models.BagModel.getAllRelics()
const isWorn = ({ owner }: TreasureVO): boolean => owner !== null
const isLoose = (one: TreasureVO): boolean => !isWorn(one)

/** The first of each sort. */
const some = (list: readonly TreasureVO[], ...sorts: readonly ((one: TreasureVO) => unknown)[]): TreasureVO[] =>
  sorts.flatMap((isRight) => list.find(isRight) ?? [])

/**
 * Gives at most one card, the wearer of the first worn treasure.
 */
const wearers = (list: readonly TreasureVO[]): CardVO[] =>
  some(list, isWorn).map(({ owner }) => owner as unknown as CardVO)
const bare = (): CardVO[] => models.CardModel.getAllCards().filter((card) => !card.getTreasured() && !card.getRelic())

/**
 * A worn piece comes with its wearer, a loose one with the settings for a jump to wearing it;
 * either is left out if the list has none.
 */
const tips = (list: readonly TreasureVO[]) => [
  ...some(list, isWorn).map((vo) => ({
    vo,
    other: { btnVisible: true, curPartner: vo.owner as unknown as CardVO },
  })),
  ...some(list, isLoose).map((vo) => ({ vo, other: { btnVisible: true, btnWearJump: true, openType: 2 } })),
]
/**
 * Needs at least one card that wears neither artifact nor relic, as the one to move the piece to.
 */
const moves = (list: readonly TreasureVO[]) =>
  some(list, isWorn).map((vo) => ({ vo, other: { curPartner: bare()[0] as CardVO } }))

/** Every tab, of one on its way and one that begins; the stars of one at the top. */
const tabs = (list: readonly TreasureVO[]) => [
  ...some(
    list,
    (one) => isWorn(one) && !one.isFullStar && one.getEssence(),
    ({ star, quality, isCost }) => star < 4 && quality > 3 && !isCost,
  ).flatMap((vo) => [0, 1, 2].map((tabIdx) => ({ vo, tabIdx }))),
  ...some(list, ({ isFullStar }) => isFullStar).map((vo) => ({ vo, tabIdx: 0 })),
]

export const samples: Samples = {
  EquipArtifactMainWin: () => tabs(artifacts()),
  EquipRelicMainWin: () => tabs(relics()),
  // Covers a card with an artifact, a card without treasures, and the player's own role.
  PartnerFbSelectedWin: () => [
    ...wearers(artifacts()),
    ...bare().slice(0, 1),
    models.RoleModel.vo as unknown as CardVO,
  ],
  EquipRelicSelectedWin: () => wearers(relics()),
  ArtifaceReplaceWin: () => moves(artifacts()),
  RelicReplaceWin: () => moves(relics()),
  // The role's artifact joins only if there is one. As a list of one piece it gives one sample,
  // worn or loose. The last sample is built from a code and a star alone and lies in no bag.
  EquipFbTipsWin: () => [
    ...tips(artifacts()),
    ...tips(models.RoleModel.vo.getTreasured() ? [models.RoleModel.vo.getTreasured() as TreasureVO] : []),
    { vo: new TreasuredVO({ code: 32000800, star: 15 }), other: { btnVisible: false, showTab: true } },
  ],
  EquipRelicTipsWin: () => [
    ...tips(relics()),
    { vo: new RelicVO({ code: 36000600, star: 15 }), other: { btnVisible: false, showTab: true } },
  ],
  // The sorts are searched independently, so a loose piece at star 8 can appear twice.
  EquipArtifactRefineSuccWin: () => some(artifacts(), ({ star }) => star === 8, isLoose),
  EquipRelicSuccWin: () => some(relics(), ({ star }) => star > 1),
  EquipArtifactResetStarWin: () => some(artifacts(), isWorn, (one) => isLoose(one) && one.star > 2),
  EquipRelicResetStarWin: () => some(relics(), isWorn),
  // Index 1 asks for the tab of the stars; the window itself lowers it when the artifact has a
  // single tab.
  EquipArtifactResetWin: () =>
    some(artifacts(), (one) => (one as TreasuredVO).canReset, isLoose).map((data) => ({
      data: data as TreasuredVO,
      index: 1,
    })),
  // The last entry opens the window without a treasure; a pick that finds nothing comes out as
  // undefined too.
  EquipArtifactWin: () => [
    some(artifacts(), (one) => isLoose(one) && one.quality === 5)[0] as TreasuredVO,
    some(artifacts(), ({ star }) => star === 15)[0] as TreasuredVO,
    undefined,
  ],
  EquipArtifactUpStarPropWin: () =>
    some(artifacts(), (one) => isLoose(one) && one.quality === 5 && one.star === 1).map((vo) => ({
      index: 0,
      selectList: new Map(),
      vo: vo as TreasuredVO,
    })),
  EquipArtifactBreakSuccWin: () => some(artifacts(), (one) => (one as TreasuredVO).canReset) as TreasuredVO[],
  // A skill at level 0 is looked up at level 1, so that it is shown with its first effect.
  EquipArtifactSkill: () =>
    some(artifacts(), ({ cfg }) => cfg?.partner_id, isLoose).flatMap((owner) =>
      owner.getSkills(true).map(([skill, level]) => ({
        cfg: CfgUtils.getSkillEffByCode(skill, Math.max(level, 1)),
        owner: owner as never,
      })),
    ),
}
