import { schema } from './schema'

/** What players ask for their souls beside wearing, forging and washing them. */
export const souls = schema(
  {
    /** kinds that the player ticked for the one-key forge */
    Soul_Kinds: { list: [1, 'int32[]'] },
    /** `code`: item id of the soul; skills by their place, from 0 */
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
