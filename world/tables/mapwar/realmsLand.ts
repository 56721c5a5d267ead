// The positions of the realms' buildings: rings around the emperor's palace, with the homes of guilds at the rim.
import type { BuildingRow } from '../../../src/mapwar/realms/tables'

const MIDDLE = [64, 59] as const
/** the land is wider than high */
const WIDER = 1.16

interface Ring {
  readonly far: number
  readonly count: number
  /** in turns */
  readonly levels: readonly number[]
  readonly names: readonly string[]
  /** the ring is turned: its buildings stand between the directions of other rings' buildings */
  readonly turned?: boolean
}

/** From the rim inwards: the palace has the highest number. */
const RINGS: readonly Ring[] = [
  {
    far: 50,
    count: 12,
    levels: [0],
    turned: true,
    names: ['东篱', '青丘', '栖霞', '云梦', '落星', '寒江', '白鹿', '听涛', '凤鸣', '苍梧', '流沙', '雁回'].map(
      (name) => `${name}营`,
    ),
  },
  {
    far: 38,
    count: 12,
    levels: [1, 2],
    names: [
      '临渊村',
      '望月坞',
      '春溪村',
      '铁石坞',
      '杏花村',
      '松风坞',
      '芦荻村',
      '长亭坞',
      '麦浪村',
      '断桥坞',
      '桃源村',
      '飞瀑坞',
    ],
  },
  {
    far: 26,
    count: 8,
    levels: [3, 4],
    turned: true,
    names: ['北固镇', '玄武城', '东临镇', '青龙城', '南屏镇', '朱雀城', '西陵镇', '白虎城'],
  },
  { far: 13, count: 4, levels: [5], names: ['天枢关', '天璇关', '天玑关', '天权关'] },
  { far: 0, count: 1, levels: [6], names: ['紫宸宫'] },
]

const firstOf = (ring: number): number => 1 + RINGS.slice(0, ring).reduce((sum, { count }) => sum + count, 0)
const codeAt = (ring: number, at: number): number => {
  const { count = 1 } = RINGS[ring] ?? {}
  return firstOf(ring) + ((Math.round(at) + count) % count)
}

/** Homes lead to two villages; from there on one goes inwards, or to the neighbour. */
function linksOf(ring: number, at: number): number[] {
  const { count = 1 } = RINGS[ring] ?? {}
  const inner = RINGS[ring + 1]
  if (ring === 0) {
    return [codeAt(1, at), codeAt(1, at + 1)]
  }
  const beside = count > 1 ? [codeAt(ring, at + 1)] : []
  return inner ? [...beside, codeAt(ring + 1, Math.floor((at * inner.count) / count))] : beside
}

export type BuildingPlace = Pick<BuildingRow, 'id' | 'name' | 'level' | 'position' | 'connection'>

export const buildings: readonly BuildingPlace[] = RINGS.flatMap(({ far, count, levels, names, turned }, ring) =>
  Array.from({ length: count }, (_, at): BuildingPlace => {
    const angle = (2 * Math.PI * (at + (turned ? 0.5 : 0))) / count - Math.PI / 2
    const [x, y] = [MIDDLE[0] + WIDER * far * Math.cos(angle), MIDDLE[1] + far * Math.sin(angle)]
    return {
      id: codeAt(ring, at),
      name: names[at] ?? '',
      level: levels[at % levels.length] ?? 0,
      position: [Math.round(x), Math.round(y)],
      connection: linksOf(ring, at),
    }
  }),
)
