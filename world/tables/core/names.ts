import { tablesOf } from '../../table'

const SURNAMES = '顾 苏 沈 叶 萧 慕容 上官 司徒 白 楚 云 洛 温 谢 陆 江'.split(' ')
const GIVEN_NAMES = '长风 清璃 若尘 晚晴 无涯 凌霄 月白 听雪 怀瑾 星河 归尘 问渠 南烛 扶光 青岚 照夜'.split(' ')

/** Names to draw from. */
export const nameTables = [
  ...tablesOf({
    Image: {
      RoleName: SURNAMES.map((surname, at) => ({ id: at + 1, surname, name: GIVEN_NAMES[at] })),
    },
  }),
]
