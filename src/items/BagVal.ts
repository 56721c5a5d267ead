/** Badges of the bag. */
export const BagVal = {
  Red: {
    /** drawers */
    props: 700401,
    partnerChip: 700402,
    treasured: 700403,
    relic: 700404,
    spirit: 700405,
    plaid: 700406,
    soul: 700407,
    flame: 700408,
    beast: 700409,

    gift: 70040101,
    sell: 70040102,
    outStars: 70040103,
    propsOneKey: 70040104,
    outStars_CardSkin: 70040105,
    outStars_RoleSkin: 70040106,
    outStars_Rider: 70040107,
    outStars_Wing: 70040108,
    compose: 70040201,
    /** surplus chips of partners */
    CardChip: 70040202,
    treasureUpStar: 70040301,
    relicUpStar: 70040401,
    spiritForge: 70040501,
    plaidWearedForge: 70040601,
    plaidUnwearedForge: 70040602,
    soulWearedForge: 70040701,
    soulUnwearedForge: 70040702,
    beastSoulUp: 70040901,
  },
} as const
