// Every feature of the client. Importing this file registers them all: whatever is called feature.ts.
import './firstFeatures'

import.meta.glob('./*/**/feature.ts', { eager: true })
