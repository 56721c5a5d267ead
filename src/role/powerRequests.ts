import { Ask } from '../../proto'

/** Requests whose success can change combat power: growth of partners, gear, hero and companions. */
// biome-ignore format: a feature after the other
export const POWER_REQUESTS: readonly number[] = [
  Ask.breakPartner, Ask.levelPartner, Ask.starPartner, Ask.wearArtifact, Ask.resetPartner, Ask.removePartner,
  Ask.replacePartner, Ask.addPartner, Ask.removeAndResetPartner, Ask.takeOffArtifact, Ask.raisePartnerFetter,
  Ask.wearPlaid, Ask.takeOffPlaid, Ask.raiseYoke, Ask.wearSoul, Ask.takeOffSoul, Ask.raiseSage, Ask.resetSage,
  Ask.starPartners, Ask.wearRelic, Ask.takeOffRelic, Ask.setArtifactSpirit, Ask.takeOutArtifactSpirit,
  Ask.starPartnerSkin, Ask.setRelicSpirit, Ask.takeOutRelicSpirit, Ask.raiseSkinYoke, Ask.raiseGodhood,
  Ask.raiseYokes, Ask.wearBeastSoul, Ask.takeOffBeastSoul,
  Ask.composeThing,
  Ask.levelAtlas, Ask.claimAtlasEntry,
  Ask.strengthenGear, Ask.starArtifact, Ask.breakGear, Ask.resetAllGear, Ask.resetGear, Ask.unlockLifeCase,
  Ask.raiseLifeCase, Ask.moveArtifact, Ask.resetArtifact, Ask.resetArtifactLevel, Ask.starArtifacts,
  Ask.strengthenAllGear, Ask.breakAllGear, Ask.temperQuickly, Ask.forgeWornPlaid, Ask.forgeSoul, Ask.keepWashedSoul,
  Ask.unlockTemper, Ask.temper, Ask.defineTemper, Ask.starRelic, Ask.resetRelic, Ask.moveRelic, Ask.raiseSpirit,
  Ask.raiseArtifactEssence, Ask.breakArtifactEssence, Ask.setArtifactSpirits, Ask.takeOutArtifactSpirits,
  Ask.unlockArtifactEssence, Ask.unlockRelicEssence, Ask.raiseRelicEssence, Ask.breakRelicEssence,
  Ask.takeOutRelicSpirits, Ask.setRelicSpirits, Ask.wearPlaids, Ask.takeOffPlaids, Ask.raiseBeastSoul,
  Ask.wearBeastSouls, Ask.takeOffBeastSouls, Ask.keepRecastFlame, Ask.wearFlame, Ask.takeOffFlame,
  Ask.levelHero, Ask.breakHero, Ask.unlockLook, Ask.refineRealm, Ask.breakRealm, Ask.wearHeroArtifact,
  Ask.takeOffHeroArtifact, Ask.ride, Ask.starRobe, Ask.starMount, Ask.starBackDecoration, Ask.raiseOffice,
  Ask.buyVipPack,
  Ask.raiseGuildSkill, Ask.resetGuildSkills,
  Ask.levelPower, Ask.starPower, Ask.resetPower, Ask.raisePowerFetter, Ask.addPower, Ask.removePower,
  Ask.replacePower, Ask.levelPowerLaw,
  Ask.levelFairy, Ask.breakFairy, Ask.starFairy, Ask.resetFairy, Ask.addFairy, Ask.removeFairy, Ask.replaceFairy,
  Ask.swapFairies, Ask.orderFairySkills, Ask.raiseFairyTalent, Ask.raiseFairyTalents,
  Ask.starMatrix, Ask.addMatrix, Ask.removeMatrix, Ask.replaceMatrix, Ask.levelPrecious, Ask.starPrecious,
]
