/** Console aids for designers, by name. */
export const DesignerUtils = {}
