/*
 * Gives the sample data for VipFlPop2Win, which takes the isNew form.
 */
import type { Samples } from '../../samples'

export const samples: Samples = {
  VipFlPop2Win: () => [{ isNew: true }],
}
