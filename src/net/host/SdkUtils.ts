import * as ads from './ads'
import * as editing from './editing'
import * as hostFeatures from './hostFeatures'
import * as launch from './launch'
import * as pay from './pay'
import * as reports from './reports'
import * as review from './review'
import * as sharing from './sharing'

/** All calls to the host application. Each has a fallback for hosts that lack the function. */
export const SdkUtils = {
  ...launch,
  ...sharing,
  ...ads,
  ...reports,
  ...review,
  ...editing,
  ...hostFeatures,
  ...pay,
}

type Bridge = typeof SdkUtils

declare module '../../app/services' {
  interface HostBridge extends Bridge {}
}
