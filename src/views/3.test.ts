import { openViews } from './testing'

openViews(3)
