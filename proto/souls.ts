import { schema } from './schema'

/** Requests for souls, besides wearing, forging and washing them. */
export const souls = schema(
  {
    /** the kinds of souls that the player has selected for forging all at once */
    Soul_Kinds: { list: [1, 'int32[]'] },
    /** `code`: the soul's item id; skills by their places, from 0 */
    Req_Soul_Define: { code: [1, 'int32'], skills: [2, 'Int_Int[]'] },
    Req_Soul_Forge_All: {},
  },
  {
    saveSoulKinds: [11631, 'Soul_Kinds'],
    forgeSouls: [11632, 'Req_Soul_Forge_All'],
    defineSoul: [11657, 'Req_Soul_Define'],
  },
  {
    soulKinds: [31605, 'Soul_Kinds'],
  },
)

declare module './schema' {
  interface Parts {
    souls: typeof souls
  }
}
