// Controls that the tutorial's steps and its code know by name.

/** attacks in the idle battle */
export const ATTACK = 'FightQuickClick.btn'
/** raises the hero's level */
export const RAISE_HERO = 'PartnerPageRoleItem.btnUp'
