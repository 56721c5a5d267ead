// Words on pictures of artifacts.
export const words = {
  'systab/sx': '精炼',
  'systab/yjsj': '查看',
}
