export const TowerCampVar = {
  Keys: {
    ResetTime: 1,
    /** and the camp: sweeps used today */
    SweepAll: 10,
    SweepHeaven: 11,
    SweepOcean: 12,
    SweepHakkou: 13,
    SweepHell: 14,
    /** and the camp: the highest barrier cleared */
    Progress: 20,
    ProgressHeaven: 21,
    ProgressOcean: 22,
    ProgressHakkou: 23,
    ProgressHell: 24,
  },
  Red: { main: 700506, camp: 70050600 },
} as const
