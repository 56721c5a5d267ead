import { feature } from '../../../app/registry'
import type { SkinPreviewData } from './SkinPriview'

export default feature({
  name: 'skins',
  gui: 'yunying',
  views: {
    SkinPriview: { id: 25080, hide_below: 0, load: () => import('./SkinPriview') },
  },
})

declare module '../../../app/registry' {
  interface Views {
    SkinPriview: SkinPreviewData
  }
}
