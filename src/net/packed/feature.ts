import { gunzipSync } from 'fflate'
import { feature } from '../../app/registry'

// The first page needs nothing that is packed, and to make ready for it takes longer than most of its code.
feature({ name: 'packed', shared: { gunzipSync } })

declare module '../../app/registry' {
  interface Shared {
    gunzipSync: typeof gunzipSync
  }
}
