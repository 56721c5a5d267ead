// What other pages show behind their tabs.
import './tree/FusangTreeCardView'
