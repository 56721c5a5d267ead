import { View } from './adapter/kit/View'

/** A line of the common scroll adapter, which does nothing when it comes or goes. */
export class ComeView extends View {
  override onVisible(): void {}
  override onDisable(): void {}
}
