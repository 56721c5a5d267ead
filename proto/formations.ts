/*
 * Describes how line-ups are saved, changed and sent back, in two forms: by codes alone, or with
 * full copies of the units. Single steps such as `swapPartners` name positions in one line-up,
 * while the saving requests carry the whole of it. Several messages share a shape, so only the id
 * tells them apart: 10208 replaces a partner and 10209 adds one, both with `Req_Formation_Join`.
 * `saveVibes` and the server's `vibes` share one shape too, so a change to it affects both
 * directions.
 */
import { schema } from './schema'

/** The fields of every line-up that is saved as a whole: partners' codes by position. */
const places = {
  formation_id: [1, 'int32'],
  /** the hero's position */
  role: [2, 'int32'],
  formation_data: [3, 'Int_Int[]'],
  beauties_data: [4, 'Int_Int[]'],
  fairies_data: [5, 'Int_Int[]'],
  matrixs_data: [6, 'Int_Int[]'],
} as const

/** A line-up with copies of its units from the time when it was saved. */
const copies = {
  formation_id: [1, 'int32'],
  role: [2, 'Formation_Role?'],
  formation_data: [3, 'Formation_Partner[]'],
  beauties_data: [5, 'Formation_Couple[]'],
  beauties_others: [6, 'Couple[]'],
  beauties_fetters: [7, 'Int_Int[]'],
  fairies_data: [8, 'Formation_Fairy[]'],
  fairies_others: [9, 'Fairy[]'],
  fairies_fetters: [10, 'Int_Int[]'],
  matrixs_data: [11, 'Formation_Matrix[]'],
  matrixs_others: [12, 'Matrix[]'],
  arts: [13, 'Formation_Arts?'],
  dlc: [14, 'int32'],
  partner_fetter: [15, 'Int_Int[]'],
  partner_skin_fetter: [16, 'Int_Int[]'],
  /** skin -> its star */
  partner_dresses: [17, 'Int_Int[]'],
} as const

/**
 * The shared tables leave gaps that the spreads below fill. `places` ends at 6, so `resonance` and
 * `operation` take 7; `copies` skips 4 and ends at 17, so `others` takes 4 and `atlas_level` 18. A
 * new shared field must avoid these numbers, or two fields of one message would have the same one.
 * `as const` keeps numbers and type names as literal types, which would otherwise widen to number
 * and string.
 */
export const formations = schema(
  {
    Res_Formation_Info: places,
    Formation_Role: { pos: [1, 'int32'], lead: [2, 'Role'] },
    Formation_Partner: { index: [1, 'int32'], partner: [2, 'Partner'] },
    Formation_Couple: { pos: [1, 'int32'], couple: [2, 'Couple'] },
    Formation_Fairy: { pos: [1, 'int32'], fairy: [2, 'Fairy'] },
    Formation_Matrix: { pos: [1, 'int32'], matrix: [2, 'Matrix'] },
    /** guild skills of one class, with their levels */
    Job_Arts: { key: [1, 'int32'], value: [2, 'Int_Int[]'] },
    Formation_Arts: { low: [1, 'Job_Arts[]'], high: [2, 'Job_Arts[]'] },
    Res_Formation_Copy_Info: { ...copies, others: [4, 'Partner[]'], atlas_level: [18, 'int32'] },
    Res_Formation_Group: copies,
    /** `resonance`: member -> the partner whose growth it uses */
    Res_Partner_Resonance_Info: { ...places, resonance: [7, 'Int_Int[]'] },
    Res_Formation_Remove: { formation_id: [1, 'int32'] },

    Req_Formation_Exit: { formation_id: [1, 'int32'], index: [2, 'int32'] },
    Req_Formation_Join: { formation_id: [1, 'int32'], index: [2, 'int32'], code: [3, 'int32'] },
    Req_Formation_Swap: { formation_id: [1, 'int32'], first_index: [2, 'int32'], second_index: [3, 'int32'] },
    /** `operation`: member -> the partner whose growth it takes over */
    Req_Formation_Copy: { ...places, operation: [7, 'Int_Int[]'] },
    Req_Formation_Group: places,
    Req_Formation_Wonder: places,
  },
  {
    removePartner: [10207, 'Req_Formation_Exit'],
    replacePartner: [10208, 'Req_Formation_Join'],
    addPartner: [10209, 'Req_Formation_Join'],
    swapPartners: [10213, 'Req_Formation_Swap'],
    saveFormationCopy: [10218, 'Req_Formation_Copy'],
    changeCopyMembers: [10219, 'Req_Formation_Copy'],
    saveVibes: [10220, 'Res_Partner_Resonance_Info'],
    saveGroupMember: [10225, 'Req_Formation_Group'],
    saveWonderFormation: [10232, 'Req_Formation_Wonder'],
  },
  {
    formation: [30202, 'Res_Formation_Info'],
    vibes: [30203, 'Res_Partner_Resonance_Info'],
    formationCopy: [30204, 'Res_Formation_Copy_Info'],
    formationGone: [30205, 'Res_Formation_Remove'],
    formationGroup: [30206, 'Res_Formation_Group'],
    wonderFormation: [30209, 'Res_Formation_Info'],
  },
)

declare module './schema' {
  interface Parts {
    /**
     * `places` and `copies` aren't exported; other files meet them only through the shapes built
     * from them.
     */
    formations: typeof formations
  }
}
