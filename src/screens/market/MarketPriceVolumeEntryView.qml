import Game.market
import Game.ui

GButton {
    required property MarketPriceVolumeEntry screen

    widget: screen.text
    implicitHeight: 44
}
