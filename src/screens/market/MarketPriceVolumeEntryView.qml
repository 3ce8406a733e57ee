import Game.market
import Game.ui

GButton {
    required property MarketPriceVolumeEntry viewModel

    widget: viewModel.text
    implicitHeight: 44
}
