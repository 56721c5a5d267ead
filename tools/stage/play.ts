// Runs in the page: plays a fight frame by frame, and puts pictures of it side by side.
import type { TeamRecord } from '../../src/battle/BattleInput'
import type { SkillEntry } from '../../src/battle/report/BattleRecord'

export interface Scene {
  readonly name: string
  readonly own: TeamRecord
  readonly rival: TeamRecord
  /** the pictures begin with the first bout that contains this skill; without it with the first bout */
  readonly skill?: number
  /** or with the first bout in which this effect of the skill acts */
  readonly part?: number
  /** the effect gives a status, and may fail by chance */
  readonly gives?: boolean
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
  const record = BattleCtr.Ins.testRecord(1, 1, 5)
  const [challenge_team, rival_team] = [scene.own, scene.rival]
  BattleCtr.Ins.executeBattle({ ...record, challenge_team, rival_team }, false, false, true)
  const units = () => FightSence.ins?.units.all() ?? []
  const count = [scene.own, scene.rival].reduce((sum, { stance }) => sum + Object.keys(stance).length, 0)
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
  /** whether a bout contains the skill, or this effect of it */
  const tells = (told: unknown): boolean => {
    if (typeof told !== 'object' || told === null) {
      return false
    }
    const { skillid, skillId = skillid, cid, addStatus } = told as Partial<SkillEntry & { skillId: number }>
    const isPart = !scene.part || (cid === scene.part && (!scene.gives || Boolean(addStatus)))
    return (
      (skillId === scene.skill && isPart) ||
      Object.entries(told).some(([key, one]) => key !== 'fightData' && tells(one))
    )
  }
  const isAwaited = () => {
    const bout = fight()?.getCurBoutInfo()
    return bout !== undefined && (scene.skill === undefined || tells(bout))
  }
  let begun = false
  for (let passed = 0; passed < longest && taken < scene.pictures && fight(); passed += step) {
    begun ||= isAwaited()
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
  return taken > 0 ? sheet.toDataURL('image/png') : ''
}
