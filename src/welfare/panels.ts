// Panels that other pages show in their tabs.
import './ads/AdvertView'
