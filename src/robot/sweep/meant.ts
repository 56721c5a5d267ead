/** findings that are meant so: view and place -> reason */
const MEANT: readonly (readonly [place: RegExp, reason: string])[] = [
  [/^MiningWin cut_picture .*img_[lr]$/, 'the wheels reach beyond the screen'],
  [/^RedPaperWin (cut|covered)_control/, 'red packets fall through the screen'],
  [/^HeavenActivityPage covered_control .*listAward/, 'a closed place covers its awards'],
  [/^PartnerJJPreviewWin cut_picture listLevel/, 'the way up stands still at the level that was reached'],
  [/^MailPage shortened .*richContent$/, 'the list has the beginning of each mail'],
  [/^NineTrialsWin text_below_picture .*labNeeded$/, "the moon's picture has free room around it"],
  [/^EquipPage text_below_picture /, 'the hint at the foot leads to rows further down'],
  [/^ZiroDuvMeetWin text_below_picture /, 'news pass over the map'],
  [/^RealmsPage text_beyond_its_panel .*labEnergyTime$/, 'the time stands on the edge of its pill'],
  [/^GmWin /, 'for developers'],
]

export const isMeant = (finding: string): boolean => MEANT.some(([place]) => place.test(finding))
