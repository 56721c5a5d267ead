// What other pages show behind their tabs.
import './targets/ActDaBiaoView'
