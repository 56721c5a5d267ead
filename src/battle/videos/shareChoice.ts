import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node, TouchEvent } from '../../engine'
import type { BaseViewComp } from '../../ui/views/BaseViewComp'
import { VideoChat } from '../VideoProxy'

/** Buttons by which the player chooses the channel in which he shows a battle. */
export function onChannelChosen(view: BaseViewComp, share: (channel: number) => void): void {
  view.setOnClickButton('btnKF', () => share(VideoChat.CROSS_SERVER))
  view.setOnClickButton('btnGuild', () => {
    if (models.GuildModel.guild_id) {
      share(VideoChat.GUILD)
    } else {
      zq.module.toast('video.qinxian', true)
    }
  })
}

/** A touch elsewhere closes the choice. */
export function closeUnlessTouched(choice: Node | null, { x, y }: TouchEvent): void {
  if (choice?.active && !choice.hit(x, y)) {
    choice.active = false
  }
}
