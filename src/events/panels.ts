// Loads the panels of events that other pages show behind their tabs.
import './targets/ActDaBiaoView'
