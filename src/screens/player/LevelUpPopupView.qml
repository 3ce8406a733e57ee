import Game.player
import Game.ui

GBanner {
    required property LevelUpPopup viewModel

    popup: viewModel
    panel: viewModel.panel
    icon: viewModel.icon
    text: viewModel.text
}
