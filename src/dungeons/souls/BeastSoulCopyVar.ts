export const BeastSoulCopyVar = {
  Keys: {
    ResetTime: 1,
    /** used since the last reset */
    FreeTimes: 2,
    /** and the type: the highest floor passed */
    Progress: 10,
    DashengProgress: 11,
    WahuangProgress: 12,
    KaitianProgress: 13,
    MozuProgress: 14,
    DaozuProgress: 15,
  },
  CopyType: { NONE: 0, Dasheng: 1, Wahuang: 2, Kaitian: 3, Mozu: 4, Daozu: 5 },
  Red: { BeastSoulCopy: 700519, FreeTimes: 70051901 },
} as const
