/*
 * Fits two finished windows to the wonderland: the victory window unchanged, and the help window
 * with a list of pictures.
 */
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import { CustomHelpWin } from '../../ui/windows/CustomHelpWin'

/** The lord of a floor is beaten. */
export class WonderLandSuccWin extends ComSucWin {}

/**
 * Numbers start at 1: 'devas' with 6 pages gives devas1_1 and devas1_2 up to devas6_1 and
 * devas6_2.
 */
const pages = ({ source_tag, max_index }: { readonly source_tag: string; readonly max_index: number }) =>
  Array.from({ length: max_index }, (_, at) => {
    const picture = `picture@explainImage/${source_tag}${at + 1}`
    return { url: `${picture}_1`, subUrl: `${picture}_2` }
  })

/** Explains the boards in pictures. */
export class WonderLandHelpWin extends CustomHelpWin {
  override onAdded(data: never): void {
    super.onAdded(pages(data))
  }
}
