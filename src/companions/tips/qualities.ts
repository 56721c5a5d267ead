import { QUALITY_COUNT } from '../../ui/theme'

const LOWEST = 3

/** what companions are, and can become */
export const QUALITIES = Array.from({ length: QUALITY_COUNT - LOWEST + 1 }, (_, at) => at + LOWEST)
