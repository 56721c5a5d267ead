/** Keyed values of the hero's module, and the hero's badges. Keys below 100 are VIP levels whose gift was bought. */
export const RoleVal = {
  Keys: { Vip_Level: 101, Vip_Exp: 102 },
  _default: { 101: 0, 102: 0 },
  /** a badge lies below the one whose id it begins with */
  Red: {
    /** the hero's own window */
    hero: 701200,
    upgrade: 70120001,
    jobUpgrade: 70120002,
    /** the page of his realm */
    realm: 701201,
    refining: 70120101,
    realm_update: 70120102,
    realm_award: 70120103,
    gift: 70120301,
    godton: 70120201,
    fairy: 70120202,
    matrix: 70120203,
    /** the profile, and the wardrobe that opens from it */
    dress: 701501,
    head_unlock: 70150101,
    frame_unlock: 70150102,
    title_unlock: 70150103,
    bubble_unlock: 70150104,
    calling_card: 70150105,
    freeChangeName: 701502,
    image: 701505,
    skin: 70150501,
    rider: 70150502,
    backDecoration: 70150503,
    skin_star: 70150504,
    rider_star: 70150505,
    backDecoration_star: 70150506,
    bg: 701506,
    explore_bg: 70150601,
    farm_bg: 70150602,
  },
  /** base attributes that the level panel lists for the whole team */
  baseAttrType: [1001, 1002, 1003, 1004],
} as const
