import { prefab } from '../../engine/jsx/prefab'
import { LineUpPage } from './LineUpPage'

export default [prefab('gui/partner/PartnerFormatPage', () => <LineUpPage />)]
