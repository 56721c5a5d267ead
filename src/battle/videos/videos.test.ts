/*
 * Plays the gallery through real taps, from the cell's buttons to the requests sent and the state
 * of the model. The battle is put into the played world before the window opens, because the
 * window requests its list on opening. The first test follows requests that are answered; the
 * second then cuts the answers off to show what the client does without them.
 */
import { expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named, textOf } from '../../engine/testing'
import { pass, play, press } from '../../playing'
import { VideoModel, VideoVal } from '../VideoModel'

test('the player praises, keeps and shares a battle that he has fought', async () => {
  const { visitor, net, faults } = await play()
  const [owner] = visitor.world.players.values()
  owner?.state.battles.push({ uuid: 'my-1', time: 1_767_254_400 })
  await zq.module.openAsync(UIID.VideoWin)
  await pass(1)
  expect([textOf('labDianZan'), textOf('labZan')]).toEqual(['0', '今日还可点赞 10/10'])
  await press('btnDianZan')
  // The second tap must change nothing: the count stays at 1, and 9 of 10 praises are left.
  await press('btnDianZan')
  expect([textOf('labDianZan'), textOf('labZan')]).toEqual(['1', '今日还可点赞 9/10'])
  await press('btnSC')
  expect(VideoModel.ins.getVideo(1, 99).length).toBe(1)

  // An empty guild id makes the guild button show a message only, so the choice stays open. With
  // id 7 the same button shares and closes it.
  models.GuildModel.guild_id = ''
  await press('btnShare')
  await press('btnGuild')
  expect(named('nodeShare')).not.toBeNull()
  models.GuildModel.guild_id = 7
  // the advice to join a guild lies over the choice for a while
  await pass(3)
  await press('btnGuild')
  expect(named('nodeShare')).toBeNull()
  // Keeps ids 17902 to 17905, so other traffic does not disturb the comparison. A single likeVideo
  // proves that the second praise was not sent.
  const sent = net.sent.filter(([id]) => id > 17901 && id < 17906)
  expect(sent).toEqual([
    [Ask.likeVideo, { uuid: 'my-1' }],
    [Ask.keepVideo, { uuid: 'my-1', act: 1 }],
    [Ask.shareVideo, { uuids: '["my-1"]', chat_type: 3 }],
  ])
  expect(faults).toEqual([])
})

test('a request that the server refuses is not reported as done', async () => {
  const { visitor, net } = await play()
  const [owner] = visitor.world.players.values()
  owner?.state.battles.push({ uuid: 'my-1', time: 1_767_254_400 })
  await zq.module.openAsync(UIID.VideoWin)
  await pass(1)
  const toast = vi.spyOn(zq.module, 'toast')
  // a second tap counts half a second later
  await press('btnSC', 0.6)
  await press('btnSC')
  await press('btnShare')
  await press('btnKF')
  expect(toast.mock.calls.map(([text]) => text)).toEqual(['收藏成功', '取消收藏', 'video.share'])

  toast.mockClear()
  // The share just made left its time in the model. It is put back to 0 so that the next one can
  // pass canShare and reach the spy.
  VideoModel.ins.setDatas({ [VideoVal.Keys.share_time]: 0 }, true, 0)
  // Requests are recorded here but go no further, so no answer arrives.
  const asked = vi.spyOn(net, 'sendMsg').mockReturnValue()
  await press('btnSC')
  await press('btnShare')
  await press('btnKF')
  await press('btnDianZan')
  expect(asked.mock.calls.map(([id]) => id)).toEqual([Ask.keepVideo, Ask.shareVideo, Ask.likeVideo])
  // Three requests and no message: success is reported on an answer, not on the tap. The praise is
  // marked all the same, since onPraise does so at once.
  expect([toast.mock.calls, VideoModel.ins.isDianzan('my-1')]).toEqual([[], true])
  // New data in the model drops the mark of the praise that was never answered.
  VideoModel.ins.setDatas({ [VideoVal.Keys.share_count]: 1 }, true, 0)
  expect(VideoModel.ins.isDianzan('my-1')).toBe(false)
})
