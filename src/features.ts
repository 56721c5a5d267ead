// Importing this file registers all features of the client: all files called feature.ts.
import './firstFeatures'

import.meta.glob('./*/**/feature.ts', { eager: true })
