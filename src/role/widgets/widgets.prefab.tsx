// How players are shown everywhere.
import { prefab } from '../../engine/jsx/prefab'
import { Head } from '../../ui/blocks'

/** `HEAD_SIZE` of the widget */
const SIZE = 120

export default prefab('gui/common/RoleIcon', () => <Head name="RoleIcon" size={SIZE} />)
