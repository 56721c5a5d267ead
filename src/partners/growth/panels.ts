// Panels of growth that the partner windows hold.
import './PartnerWordPanel'
import './sage/PartnerHuaShengPanel'
import './skins/PartnerSkinPanel'
import './star/CommonStarPanel'
import './star/PartnerStarUpPanel'
