// What other pages show behind their tabs.
import './ads/AdvertView'
