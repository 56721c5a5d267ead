// The client's views: the game tables name them by their UI ids.
import '../src/features'

export { uiidOf } from '../src/ui/names'
