/** Panels of the hero for layouts of their own. */
export const PANELS = ['RoleRefiningPanel', 'RoleLevelInfoPanel', 'RoleSkinPanel', 'RoleRiderPanel'] as const
export type PanelName = (typeof PANELS)[number]
