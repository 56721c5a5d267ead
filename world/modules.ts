// The numbers of the client's models, under which players' records and messages keep their values.
import '../src/features'

export { ModuleId } from '../src/app/registry'
