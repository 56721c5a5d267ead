// Loads the panels for the tabs of offers on the welfare page.
import './charge/BuyShopItem'
import './charge/BuyShopView'
import './charge/BuyVipView'
import './charge/VipBar'
import './daily/XianShiGiftView'
import './recharge/RechargeView'
import './svip/SVIPShopView'
