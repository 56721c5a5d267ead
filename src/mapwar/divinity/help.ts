import { openView } from '../../ui'

const PAGES = { source_tag: 'divinity', max_index: 5 } as const

/** Explains the war in pictures. */
export const openHelp = (): void => openView('WonderLandHelpWin', PAGES)
