/** findings that are meant so: view, kind and place, with the reason */
const MEANT: readonly (readonly [finding: RegExp, reason: string])[] = [
  [/^MiningWin cut_picture .*img_[lr]$/, 'the wheels reach beyond the screen'],
  [/^RedPaperWin (cut|covered)_control/, 'red packets fall through the screen'],
  [/^GuildFreePkIngWin cut_control SpriteSplash$/, 'the ground takes taps beyond the screen, too'],
  [/^HeavenActivityPage covered_control /, 'a closed place covers its awards'],
  [/^RankPage covered_control .*btnArea$/, "the flag before a figure leads to the leader's guild"],
  [/^WelfarePage covered_control .*signDay\/btnNode$/, 'a tap on the thing claims it as well'],
  [/^ZiroDuvMeetWin covered_control .*xjunBtn$/, 'the list slides out from behind its title'],
  [/^PartnerJJPreviewWin cut_picture listLevel/, 'the way up stands still at the level that was reached'],
  [/^PartnerReset(HS)?Win text_/, 'it never opens without a refund'],
  [/^MailPage shortened .*richContent$/, 'the list has the beginning of each mail'],
  [/^NineTrialsWin text_below_picture .*labNeeded$/, "the moon's picture has free room around it"],
  [/^ZiroDuvMeetWin text_below_picture /, 'news pass over the map'],
  [/^RealmsPage text_beyond_its_panel .*labEnergyTime$/, 'the time stands on the edge of its pill'],
  [/^YunyingPage text_beyond_its_panel .*labelPercent$/, 'the discount is a stamp on the edge'],
  [/^FairyTreeGainWin hidden_rows /, 'prizes appear one after the other'],
  [/^GmWin /, 'for developers'],
]

/**
 * Each pattern is anchored to the start of the finding, so the view's name must come first, and
 * those ending in $ fix the end of the place as well: "MiningWin cut_picture bg/img_l" is meant,
 * "MiningWin cut_picture bg/img_left" is not. The first match is enough, so a broad pattern such
 * as the one for GmWin hides every finding of its view. The patterns must stay without the g flag,
 * because test would then remember a position between calls.
 */
export const isMeant = (finding: string): boolean => MEANT.some(([meant]) => meant.test(finding))
