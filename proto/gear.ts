import { schema } from './schema'

/**
 * Gear, each piece with an id. A piece in the bag is sent by itself, with the reason: `action` as in `MsgAction`; without it
 * the piece has changed.
 */
export const gear = schema(
  {
    Equipment_Data: {
      code: [1, 'int32'],
      level: [2, 'int32'],
      break_level: [3, 'int32'],
      /** tempering: the permanent attributes, and the random ones */
      permanent_attribute: [4, 'Int_String[]'],
      attribute_list: [5, 'Equipment_Line[]'],
      quench_count: [6, 'int32'],
    },
    Equipment_Line: {
      key: [1, 'int32'],
      value: [2, 'string'],
      quality: [3, 'int32'],
      is_lock: [4, 'int32'],
    },
    Life_Data: { code: [1, 'int32'], level: [2, 'int32'], attribute: [3, 'int32'], islock: [4, 'int32'] },
    Plaid: { plaid_id: [1, 'int64'], code: [2, 'int32'], level: [3, 'int32'], action: [9, 'int32?'] },
    Soul: {
      soul_id: [1, 'int64'],
      code: [2, 'int32'],
      star: [3, 'int32'],
      skills: [4, 'Int_Int[]'],
      /** the new skills after a wash, until the player accepts them */
      skills_wash: [5, 'Int_Int[]'],
      soul_fire: [6, 'Soul_Fire?'],
      action: [9, 'int32?'],
    },
    Soul_Fire: { uid: [1, 'int64'], code: [2, 'int32'], new_code: [3, 'int32'], action: [9, 'int32?'] },
    Spirit: { spirit_id: [1, 'int64'], code: [2, 'int32'], level: [3, 'int32'], action: [9, 'int32?'] },
    Spirit_Hole: { pos: [1, 'int32'], spirit: [2, 'Spirit'] },
    Essence: {
      essence_id: [1, 'int32'],
      level: [2, 'int32'],
      break_level: [3, 'int32'],
      /** skill slot -> place of the chosen skill in the slot's list, from 1 */
      skills: [4, 'Int_Int[]'],
    },
    Artifact: {
      equipment_id: [1, 'int64'],
      code: [2, 'int32'],
      level: [3, 'int32'],
      star: [4, 'int32'],
      is_lock: [5, 'int32'],
      spirits: [6, 'Spirit_Hole[]'],
      essence: [7, 'Essence'],
      action: [9, 'int32?'],
      /** the pieces that the player has chosen for its stars, minus the copies and items that these pieces replaced */
      instead: [10, 'Int_Int[]'],
    },
    Relic: {
      relic_id: [1, 'int64'],
      code: [2, 'int32'],
      star: [4, 'int32'],
      spirits: [6, 'Spirit_Hole[]'],
      essence: [7, 'Essence'],
      action: [9, 'int32?'],
    },
    Monster_Soul: {
      uid: [1, 'int64'],
      code: [2, 'int32'],
      level: [3, 'int32'],
      exp: [4, 'int64'],
      is_lock: [5, 'int32'],
      attributes: [6, 'Int_String[]'],
      action: [9, 'int32?'],
    },
  },
  {},
  {
    artifact: [31601, 'Artifact'],
    plaid: [31602, 'Plaid'],
    soul: [31603, 'Soul'],
    relic: [31606, 'Relic'],
    spirit: [31607, 'Spirit'],
    beastSoul: [31609, 'Monster_Soul'],
    soulFlame: [31610, 'Soul_Fire'],
  },
)

declare module './schema' {
  interface Parts {
    gear: typeof gear
  }
}
