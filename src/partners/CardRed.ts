/** Badges of the partners. */
export const CardRed = {
  starUp: 70020101,
  levelUp: 70020102,
  sage: 70020103,
  skin: 70020104,
  /** chips make a new partner */
  compose: 70020105,

  atlasLevel: 70020301,
  atlasPartner: 70020302,
  atlasArtifact: 70020303,
  atlasBeauty: 70020304,
  atlasFairy: 70020305,
  atlasRelic: 70020306,
  atlasMatrix: 70020307,
  /** the upgrade-all button of the handbook */
  atlasAll: 70020308,

  fetterActive: 70020801,
  fetterUp: 70020802,
  yokes: { Fetter: 700210101, PartnerSkinFetter: 700210201 },

  equip: 70030101,
} as const
