// Runs in the page: plays a fight frame by frame, and puts pictures of it side by side.
import type { BattleInput } from '../../src/battle/BattleInput'

export interface Scene {
  readonly name: string
  readonly fight: BattleInput
  /** the pictures begin with this bout */
  readonly bout: number
  /** statuses that the figures get, without a fight: slot, status, layers */
  readonly states?: readonly (readonly [slot: number, status: number, layers: number])[]
  readonly pictures: number
  /** milliseconds from one picture to the next */
  readonly every: number
  readonly columns: number
  /** width of a picture; the screen has 720 */
  readonly width: number
}

export async function play(scene: Scene): Promise<string> {
  // the part of the screen that is shown: the battlefield
  const [top, wide, high] = [320, 720, 740]
  const step = 25
  const longest = 60_000
  const from = <Module>(file: string) => import(`/src/${file}.ts`) as Promise<Module>
  const { game } = await from<typeof import('../../src/engine')>('engine/index')
  const { zq } = await from<typeof import('../../src/app/zq')>('app/zq')
  const { BattleCtr } = await from<typeof import('../../src/battle/BattleCtr')>('battle/BattleCtr')
  const { FightSence } =
    await from<typeof import('../../src/battle_view/scene/FightSence')>('battle_view/scene/FightSence')
  const { trigerBuffEffect } = await from<typeof import('../../src/battle_view/scene/statusEffects')>(
    'battle_view/scene/statusEffects',
  )
  const sleep = (ms: number) => new Promise((done) => setTimeout(done, ms))
  const canvas = document.querySelector('canvas') as HTMLCanvasElement
  const { tick, renderer } = game
  const { source } = game.clock
  let time = source.now()
  let steps = 0
  game.tick = () => {}
  game.renderer = undefined
  game.clock.source = { now: () => time, wall: () => source.wall() }
  /** Lets time pass with small pauses, so that pictures can arrive over the network. */
  const pass = async (ms: number, rest: number) => {
    for (let passed = 0; passed < ms; passed += step) {
      time += step
      tick.call(game, step / 1000)
      if (rest > 0 || ++steps % 20 === 0) {
        await sleep(rest)
      }
    }
  }
  const sheet = document.createElement('canvas')
  const height = Math.round((scene.width * high) / wide)
  sheet.width = scene.columns * scene.width
  sheet.height = Math.ceil(scene.pictures / scene.columns) * height
  const paper = sheet.getContext('2d') as CanvasRenderingContext2D
  let taken = 0
  const take = () => {
    game.renderer = renderer
    tick.call(game, 0)
    const scale = canvas.width / wide
    const [x, y] = [(taken % scene.columns) * scene.width, Math.floor(taken / scene.columns) * height]
    paper.drawImage(canvas, 0, top * scale, canvas.width, high * scale, x, y, scene.width, height)
    taken++
    game.renderer = undefined
  }

  const fight = () => zq.fightCache.getFightCache('999')
  BattleCtr.Ins.executeBattle({ ...BattleCtr.Ins.testRecord(1, 1, 5), ...scene.fight }, false, false, true)
  const units = () => FightSence.ins?.units.all() ?? []
  const { challenge_team, rival_team } = scene.fight
  const count = [challenge_team, rival_team].reduce((sum, { stance }) => sum + Object.keys(stance).length, 0)
  const areThere = () => units().filter(({ bodyMc }) => bodyMc?.asset).length >= count
  // waits until all figures are there, which takes long on a busy machine, and until the clouds in front of the scene have
  // gone
  for (let looks = 0; looks < 100 || (looks < 2000 && !areThere()); looks++) {
    await pass(step, 30)
    BattleCtr.Ins.pushBattle(false)
  }
  BattleCtr.Ins.playBattle(false)
  if (scene.states) {
    BattleCtr.Ins.pushBattle(false)
    scene.states.forEach(([slot, id, layer], at) => {
      const unit = FightSence.ins?.getUnitByIdx(slot)
      const status = { id, unique_id: 9000 + at, life: 2, layer }
      unit?.addBuff(status)
      trigerBuffEffect(FightSence.ins, 1, unit, slot, status)
    })
    await pass(1000, 30)
    take()
  }
  let begun = false
  for (let passed = 0; passed < longest && taken < scene.pictures && fight(); passed += step) {
    begun ||= (fight()?.currentBout ?? -1) >= scene.bout
    await pass(step, begun ? 6 : 0)
    if (begun && passed % scene.every < step) {
      take()
    }
  }
  FightSence.ins?.outFightView('999', 0)
  zq.module.clear(true)
  await pass(500, 6)
  Object.assign(game, { tick, renderer })
  game.clock.source = source
  return sheet.toDataURL('image/png')
}
