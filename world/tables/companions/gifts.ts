import type { AttributeMap } from '../../../src/app/cfg/rows'
import { rateOf } from '../core/attributes'

/** The rate that each companion gives to the whole line-up besides its plain attributes: it suits the companion's skills. */
const GIFTS: { readonly [name: string]: number | undefined } = {
  // fairies
  素衣: 2317,
  青梧: 2319,
  流萤: 2307,
  霜见: 2313,
  璇玑: 2316,
  瑶光: 2305,
  听雪: 2308,
  晚照: 2311,
  折柳: 2314,
  云栖: 2312,
  疏影: 2303,
  沧溟: 2315,
  扶光: 3011,
  太微: 2502,
  // divine powers
  织霞: 3031,
  凌波: 2313,
  惊鸿: 2303,
  晴岚: 2315,
  朱绛: 2311,
  琼华: 2317,
  沉鱼: 2319,
  拂晓: 2314,
  采薇: 2308,
  望舒: 2312,
  青女: 2306,
  太真: 2305,
  // matrices
  两仪阵: 2315,
  三才阵: 2311,
  四象阵: 2305,
  五行阵: 2317,
  六合阵: 2313,
  七星阵: 3031,
  八卦阵: 3032,
  九宫阵: 3011,
  周天阵: 3012,
}

export function giftOf(name: string, worth: number): AttributeMap {
  const attribute = GIFTS[name]
  if (!attribute) {
    throw new Error(`${name} gives nothing of its own`)
  }
  return rateOf(attribute, worth)
}
