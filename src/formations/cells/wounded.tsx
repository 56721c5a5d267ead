import { Image } from '../../ui/blocks'
import { LifeBar } from './Figure'

/** parts of cells and figures whose units keep their HP between fights */
export const WOUNDED = {
  cell: [
    <LifeBar pin={{ left: 8, right: 8, bottom: 4 }} />,
    <Image name="imgDead" image="common1_zh#img_zhenwang" width={96} height={48} hidden />,
  ],
  figure: <LifeBar width={96} pin={{ centreX: 0, top: -8 }} />,
}
