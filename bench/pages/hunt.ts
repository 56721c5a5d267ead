/*
 * Lists one page with panels and adds neither rows nor model data.
 */
import type { Plenty } from '.'

export const plenty: Plenty = {
  pages: [{ name: 'draws.hunt', view: 'Xunbao2Win', hasPanels: true }],
}
