import { openViews } from './testing'

openViews(0)
