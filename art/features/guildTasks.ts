import { icon, type Pictures } from '../drawing'

export const pictures: Pictures = [[/^guild_task#ing_qzls_01$/, () => icon('starMedal', 96)]]
