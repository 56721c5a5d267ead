import { openViews } from './testing'

openViews(1)
