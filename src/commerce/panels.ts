// What the welfare page shows behind its tabs of offers.
import './charge/BuyShopItem'
import './charge/BuyShopView'
import './charge/BuyVipView'
import './charge/VipBar'
import './daily/XianShiGiftView'
import './recharge/RechargeView'
import './svip/SVIPShopView'
