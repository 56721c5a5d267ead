/*
 * Offers a replay of a finished fight and a choice of channels to share it on. The owner hands
 * over the replay with setData, and the buttons read it at the moment of a click, so it may arrive
 * after the events are set up.
 */
import { zq } from '../../app/zq'
import { VideoModel } from '../../battle/VideoModel'
import { closeUnlessTouched, onChannelChosen } from '../../battle/videos/shareChoice'
import { register, type TouchEvent, TouchEventName } from '../../engine'
import { BaseViewComp } from '../../ui/views/BaseViewComp'

interface Replay {
  uuid: string | string[]
  fightType: string
  cheVideo(ids: string | string[]): void
  selfObj: unknown
}

/** Beside a result: watch the fight again, or show it to others. */
export class ComVideoPanel extends BaseViewComp {
  private replay: Replay | null = null

  setData(replay: Replay): void {
    this.replay = replay
  }

  override initEvents(): void {
    this.setShown('nodeShare', false)
    // The callback runs with selfObj as its this, so an owner can pass a plain method without
    // binding it.
    this.setOnClickButton('btnVideo', () => this.replay?.cheVideo.call(this.replay.selfObj, this.replay.uuid))
    this.setOnClickButton('btnShare', () => this.setShown('nodeShare', true))
    onChannelChosen(this, (channel) => this.share(channel))
    this.scheduleOnce(() => this.node.parent?.on(TouchEventName.Start, this.onTouch, this, true))
  }

  private share(channel: number): void {
    // Without a replay, or when the model refuses sharing, the chosen channel is ignored and no
    // request goes out.
    if (this.replay && VideoModel.ins.canShareFight()) {
      zq.proxy.video.reqShareFight(this.replay.uuid, channel)
    }
  }

  private onTouch(event: TouchEvent): void {
    closeUnlessTouched(this.get('nodeShare'), event)
  }

  override onDispose(): void {
    this.node.parent?.off(TouchEventName.Start, this.onTouch, this)
  }
}

register('ComVideoPanel', ComVideoPanel)
