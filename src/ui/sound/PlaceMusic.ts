import { zq } from '../../app/zq'
import { Component } from '../../engine'

const HOME = 'bg_main'
/** seconds on a page before its music begins: a player who taps through the pages hears one piece */
const STAY_SECONDS = 5

/** Plays the music of the place where the player stays. */
export class PlaceMusic extends Component {
  private place = HOME

  /** From now on it follows the player from place to place. */
  begin(): void {
    for (const event of ['GlobalOpenUI', 'GlobalCloseUI'] as const) {
      if (!zq.gms.has(event, this.onMove, this)) {
        zq.gms.on(event, this.onMove, this)
      }
    }
    this.play()
  }

  /** The place's piece takes over at once, as after a fight. */
  play(): void {
    zq.sound.playMusic(this.place)
  }

  private onMove(): void {
    this.unschedule(this.settle)
    this.scheduleOnce(this.settle, STAY_SECONDS)
  }

  private readonly settle = (): void => {
    const { music = HOME } = zq.layerMgr
    if (music !== false) {
      this.place = music
      this.play()
    }
  }

  override onDestroy(): void {
    zq.gms.off('GlobalOpenUI', this.onMove, this)
    zq.gms.off('GlobalCloseUI', this.onMove, this)
  }
}
