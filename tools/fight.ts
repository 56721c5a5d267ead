// npm run fight -- FIGHT [FIGHT] [SEED]: prints a sample battle line by line. With --draws also every random number, with
// the skill effect that has drawn it: the first line that differs between two runs shows the cause.
import { endingOf, runBattle } from '../src/battle/runBattle'
import type { SkillEffect } from '../src/skills/effects/SkillEffect'
import { effectName } from '../src/skills/SkillSort'
import { sampleCfg, sampleFight } from '../world/tables/battle/sampleFight'

const OWN_SIDE = 49900001
const numbers = process.argv.slice(2).map(Number)
const fights = numbers.filter((number) => number > 9999999)
const seed = numbers.find((number) => number <= 9999999) ?? 1
const rival = fights.at(-1) ?? 49900002
const own = fights.length > 1 ? (fights[0] as number) : OWN_SIDE

const draws: string[] = []
const onDraw = process.argv.includes('--draws')
  ? (value: number, effect?: SkillEffect) => {
      const { id, cid, sort } = effect?.cfg ?? {}
      draws.push(`${draws.length + 1} ${value} ${effect ? `${id}/${cid} ${effectName(sort ?? 0)}` : ''}`)
    }
  : undefined
const outcome = runBattle(sampleFight(own, rival, seed), sampleCfg, { log: true, onDraw })
console.log(outcome.log.join('\n'))
for (const line of draws) {
  console.log(line)
}
console.log(`${own} against ${rival}, seed ${seed}: ${endingOf(outcome)}`)
for (const [slot, { hp, maxHp }] of Object.entries(outcome.stats.preUnitVo)) {
  console.log(`${slot}: ${hp}/${maxHp}`)
}
