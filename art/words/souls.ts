export const words = {
  // tabs of the page for growing souls
  cz_l: '洗练',
  cz_g: '洗练',
  sp_l: '熔炼',
  sp_g: '熔炼',
  xq_l: '魂火',
  xq_g: '魂火',
}
