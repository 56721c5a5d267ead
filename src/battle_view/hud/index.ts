// The classes that the prefab of the fight scene names.
import './BattleShenTongComp'
import './BattleStyle1TopHead'
import './BattleStyle2TopHead'
import './BattleXianLvComp'
