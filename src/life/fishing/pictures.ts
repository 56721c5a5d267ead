// Paths of the contest's pictures.
import type { FishingModel } from './FishingModel'

/** `name`: "fish_3", "bg_1", "img_chuan_2" */
export const waterPicture = ({ skin }: FishingModel, name: string): string => `picture@yunying/fish_${skin}/${name}`
/**
 * Picture within an atlas, with the frame after `#`: a skin of `53_1` and the name `btn_creel`
 * give `yunying53_1#btn_creel`.
 */
export const atlasPicture = ({ skin }: FishingModel, name: string): string => `yunying${skin}#${name}`
export const widePicture = ({ skin }: FishingModel, name: string): string => `gui/yunying/img/yunying${skin}/${name}`

/**
 * Converts ten-thousandths: 9376 becomes "93.76%", and 0 an empty text.
 */
export const percentOf = (perfect: number): string => (perfect > 0 ? `${perfect / 100}%` : '')
