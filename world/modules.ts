// The numbers under which players' data and messages hold what a model of the client shows.
import '../src/features'

export { ModuleId } from '../src/app/registry'
