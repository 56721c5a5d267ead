import { openViews } from './testing'

openViews(2)
