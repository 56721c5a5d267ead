/*
 * Runs the sound manager against clips that exist only as names and lengths, on a clock that the
 * tests advance by hand. Each test asks for music or effects through SoundManager, lets loading
 * finish, moves time on and then looks at the player, at the calls it got or at the clips still
 * held by the bundle. Because loading and time are separate steps, a test can act before a clip
 * arrives, in the middle of a fade or after it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { GlobalVar } from '../../app/GlobalVar'
import { testFacade } from '../../app/testing'
import { AudioSource, assets, game, MemorySource } from '../../engine'
import { advance, settled, testGame } from '../../engine/testing'
import { log } from '../../framework/log'
import { memoryStore, storage } from '../../framework/storage'
import { SoundManager } from './SoundMgr'

/** seconds */
const LENGTHS = {
  'music/bg_main': 4,
  'music/fight': 4,
  'ui/click': 0.2,
  'ui/choir': 1.1,
  'voice/hello': 4,
  'voice/bye': 4,
}
let sound: SoundManager

beforeEach(async () => {
  const clips = Object.fromEntries(
    Object.entries(LENGTHS).map(([name, duration]) => [name, { kind: 'sound', file: 'x', duration } as const]),
  )
  // All clips share one empty file; only their declared lengths differ.
  testGame(new MemorySource({ audio: { assets: clips } }, { 'audio/x': '' }))
  testFacade()
  useTables({
    Resources: {
      ResourcesAudio: [
        { id: 'hello', type: 3 },
        { id: 'bye', type: 3 },
      ],
    },
  })
  // Without this flag `hello` and `bye` would be played as overlapping sounds, not on the channel
  // for voices.
  GlobalVar.isLoadCfg = true
  storage.keepIn(memoryStore())
  log.sink = () => {}
  // Comes after the game and the store are set up, because making the manager adds a node to
  // game.root and reads the stored settings.
  sound = SoundManager.instance
  await settled()
})

const isHere = (name: string) => assets.bundle('audio')?.get(`music/${name}`)?.isValid ?? false
/**
 * Loading is finished before time moves. If a fade ends during the advance, the track after it
 * needs another wait to arrive.
 */
const wait = async (seconds = 0.1) => {
  await settled()
  advance(seconds)
}

test('music that was switched off stays silent when the game comes back', async () => {
  sound.playMusic('bg_main')
  await wait(1)
  sound.pauseAll()
  sound.resumeAll()
  expect([sound.music.playing, Math.round(sound.music.currentTime)]).toEqual([true, 1])
  sound.setSwitch(false)
  sound.pauseAll()
  sound.resumeAll()
  expect(sound.music.playing).toBe(false)
  sound.setSwitch(true)
  expect(sound.music.playing).toBe(true)
})

test('a track that arrives after the music was switched off waits for the switch', async () => {
  sound.playMusic('bg_main')
  // The clip hasn't arrived yet. The pause is remembered in the player, so the clip is taken in
  // without being started, and switching on needs no new request.
  sound.setSwitch(false)
  await wait()
  expect(sound.music.playing).toBe(false)
  sound.setSwitch(true)
  expect(sound.music.playing).toBe(true)
})

test('a track that plays goes on, another takes its place', async () => {
  const heard: string[] = []
  sound.playMusic('bg_main', true, () => heard.push('one'))
  await wait(1)
  sound.playMusic('bg_main', true, () => heard.push('same'))
  // Asking for the track that plays calls onLoaded at once and leaves the position at 1 second.
  expect([heard, Math.round(sound.music.currentTime)]).toEqual([['one', 'same'], 1])
  sound.playMusic('fight')
  await wait(0.4)
  const fading = sound.music.heard
  // Halfway through the fade of 0.8 seconds only `heard` has dropped; `volume` still gives what
  // the player wants.
  expect([sound.music.url, fading > 0.2 && fading < 0.8, sound.music.volume]).toEqual(['bg_main', true, 1])
  await wait(0.6)
  await wait()
  expect([sound.music.url, sound.music.playing, sound.music.heard]).toEqual(['fight', true, 1])
})

test('a track that is called back while it fades is as loud as before; a pause and silence hold during the change', async () => {
  sound.playMusic('bg_main')
  await wait(1)
  sound.playMusic('fight')
  await wait(0.4)
  sound.playMusic('bg_main')
  await wait(2)
  // The position is 3.4 seconds, 1 + 0.4 + 2, so the track ran on through the fade that was called
  // off.
  expect([sound.music.url, sound.music.heard, Math.round(sound.music.currentTime * 10)]).toEqual(['bg_main', 1, 34])
  sound.playMusic('fight')
  await wait(0.4)
  // The fade still runs to its end and brings `fight`, which then stays silent because the pause
  // is remembered.
  sound.pauseAll()
  await wait(2)
  await wait()
  expect(sound.music.playing).toBe(false)
  sound.resumeAll()
  await wait()
  expect([sound.music.url, sound.music.playing, sound.music.heard]).toEqual(['fight', true, 1])
  sound.playMusic('bg_main')
  // Volume 0 during the fade: at its end the old track is unloaded and `bg_main` is only noted, to
  // be loaded once the volume rises.
  sound.setVolume(0)
  await wait(2)
  expect([sound.music.playing, sound.music.url]).toEqual([false, ''])
  sound.setVolume(0.5)
  await wait()
  expect([sound.music.url, sound.music.playing]).toEqual(['bg_main', true])
})

test('a track that comes back goes on where it was left, also when it was unloaded or silenced meanwhile', async () => {
  /** Plays a track for a second, from the end of the fade, and gives its first moment. */
  const visit = async (name: string) => {
    sound.playMusic(name)
    // Slightly more than the fade of 0.8 seconds; the empty wait after it lets the new track
    // arrive before its position is read.
    await wait(0.85)
    await wait(0)
    const from = sound.music.currentTime
    await wait(1)
    return [sound.music.url, Math.round(from)]
  }
  sound.playMusic('bg_main')
  await wait(0.1)
  // A track also plays on while it fades. `bg_main` is left at about 0.1 + 0.8 = 0.9, which rounds
  // to 1; `fight` at 1 + 0.8 = 1.8; then `bg_main` at 0.9 + 1 + 0.8 = 2.7.
  const fights = [await visit('fight'), await visit('bg_main'), await visit('fight'), await visit('bg_main')]
  expect(fights).toEqual([
    ['fight', 0],
    ['bg_main', 1],
    ['fight', 2],
    ['bg_main', 3],
  ])
  // The clip has been released; the position survives because it is kept by name, apart from the
  // clip.
  expect(isHere('fight')).toBe(false)
  const silencedAt = sound.music.currentTime
  sound.setVolume(0)
  sound.playMusic('fight')
  // The request before this one has already noted the place of `bg_main` and unloaded it. This one
  // merely replaces the track to be loaded later, so the noted place stays.
  sound.playMusic('bg_main')
  await wait(3)
  sound.setVolume(1)
  await wait(0)
  expect(sound.music.currentTime).toBeCloseTo(silencedAt)
  sound.stopAll()
  // Stopping differs from silencing: the track is back at 0, and that is where it begins.
  sound.playMusic('bg_main')
  await wait(0)
  expect(sound.music.currentTime).toBe(0)
})

test('a track that was played once to its end is heard again', async () => {
  sound.playMusic('fight', false)
  // Longer than the 4 seconds of the track, so it has ended. As it isn't repeated, 0 is noted as
  // its place; otherwise it would come back at its end.
  await wait(5)
  sound.playMusic('bg_main')
  await wait(1)
  sound.playMusic('fight', false)
  await wait(0.9)
  await wait()
  expect([sound.music.url, sound.music.playing]).toEqual(['fight', true])
})

test('the next track is fetched while the one before fades, and let go when the player turns back', async () => {
  sound.playMusic('bg_main')
  await wait(1)
  sound.playMusic('fight')
  await wait(0.4)
  expect([sound.music.url, isHere('fight')]).toEqual(['bg_main', true])
  sound.playMusic('bg_main')
  // The fetched track is freed within the call itself, without waiting for the fade.
  expect([isHere('bg_main'), isHere('fight')]).toEqual([true, false])
  // turns back before the track has come
  sound.playMusic('fight')
  // Here there is nothing to free yet. The track is let go when it arrives, since it is no longer
  // the one requested.
  sound.playMusic('bg_main')
  await wait()
  expect([sound.music.playing, isHere('bg_main'), isHere('fight')]).toEqual([true, true, false])
  // the pause ends the fade: the old track goes, too
  sound.playMusic('fight')
  sound.pauseAll()
  await wait(2)
  await wait()
  expect([isHere('bg_main'), isHere('fight')]).toEqual([false, true])
})

test('silenced music is not loaded; the track of the page is loaded when the player turns the music on', async () => {
  sound.playMusic('bg_main')
  await wait()
  sound.setVolume(0)
  sound.playMusic('fight')
  await wait()
  expect([sound.music.playing, isHere('bg_main'), isHere('fight')]).toEqual([false, false, false])
  sound.playMusic('bg_main')
  // Only the last request made in silence is loaded, so `fight` never reaches the bundle.
  sound.setVolume(0.5)
  await wait()
  expect([sound.music.url, sound.music.playing, isHere('fight')]).toEqual(['bg_main', true, false])
})

test('a voice that is stopped before it has arrived stays silent', async () => {
  const start = vi.spyOn(AudioSource.prototype, 'play')
  sound.playEffect('hello')
  // Stopping withdraws the pending load, so the clip has no player to start when it comes.
  sound.stopEffect()
  await wait()
  expect(start).not.toHaveBeenCalled()
  sound.playEffect('hello')
  await wait()
  expect(start).toHaveBeenCalledOnce()
  start.mockRestore()
})

test('short sounds of one moment are all heard, also the first time', async () => {
  const start = vi.spyOn(AudioSource.prototype, 'playOneShot')
  sound.playEffect('choir')
  // Both clips are still on their way to the same player; the second request mustn't push out the
  // first.
  sound.playEffect('click')
  await wait()
  expect(start).toHaveBeenCalledTimes(2)
  start.mockRestore()
})

test('a new voice replaces the one before, and a finished voice is released', async () => {
  const voice = sound.effectList.getChild('channelNode')?.components[0] as unknown as { url: string; playing: boolean }
  expect(sound.playEffect('hello')).toBe('hello')
  await wait()
  sound.playEffect('bye')
  await wait()
  expect([voice.url, voice.playing]).toEqual(['bye', true])
  // Outlasts the 4 seconds of the voice, after which the player's update finds it finished,
  // releases it and clears its name.
  await wait(5)
  expect([voice.url, voice.playing]).toEqual(['', false])
})

test('hits in the same moment make one sound, and a later hit makes another', async () => {
  const start = vi.spyOn(AudioSource.prototype, 'playOneShot')
  // Gives the number of sounds that really started; calls from earlier rounds are cleared first.
  const hits = async (count: number, after = 0, name = 'click') => {
    await wait(after)
    start.mockClear()
    for (let i = 0; i < count; i++) {
      sound.playEffect(name)
    }
    await settled()
    return start.mock.calls.length
  }
  // the first are asked for before the file has come: it is fetched once, and stays
  expect([await hits(6), await hits(6), await hits(6, 0.1)]).toEqual([1, 0, 1])
  // longer sounds would pile up
  const choirs = [await hits(1, 0, 'choir'), await hits(1, 0.1, 'choir'), await hits(1, 0.1, 'choir')]
  // At 1.1 seconds `choir` counts as long and needs 200 ms between starts. The second hit, after
  // 100 ms, is swallowed and doesn't restart the count, so the third, at 200 ms, is heard.
  expect(choirs).toEqual([1, 0, 1])
  expect(assets.bundle('audio')?.get('ui/click')?.isValid).toBe(true)
  start.mockRestore()
})

test('no sound is loaded before the first touch', async () => {
  const speaker = { isHeard: false, start: vi.fn() }
  game.speaker = speaker
  expect(sound.playEffect('click')).toBe(undefined)
  await settled()
  expect(assets.bundle('audio')?.get('ui/click') ?? null).toBe(null)
  speaker.isHeard = true
  expect(sound.playEffect('click')).toBe('click')
  // With no speaker set, as in the other tests, effects aren't held back.
  game.speaker = undefined
})

test('a click is silent in the frame in which it opens something', () => {
  sound.ignoreEffectForOneFrame('click')
  expect(sound.playEffect('click')).toBe(undefined)
  // One frame is enough to run the timer that takes the name off the ignored ones.
  advance(0.05)
  expect(sound.playEffect('click')).toBe('click')
})

test('stores only the settings that the player has changed, and works with a damaged store', () => {
  sound.setVolume(0, 1)
  expect(storage.get('game_sound')).toBe('{"volume_effect":0}')
  // Reads the store again: the 0 for effects must survive and reach the player, while the music,
  // never stored, falls back to 1.
  sound.initAudiostorage()
  expect([sound.getVolume(0), sound.getVolume(1), sound.getSwitch()]).toEqual([1, 0, true])
  expect([sound.music.volume, sound.effectList.volume]).toEqual([1, 0])
  // Cut off in the middle, so parsing fails. The volume of effects is then 1, not the 0 that was
  // in force before.
  storage.set('game_sound', '{"volume')
  sound.initAudiostorage()
  expect(sound.getVolume(1)).toBe(1)
})
