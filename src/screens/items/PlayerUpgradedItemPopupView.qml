import Game.items
import Game.ui

GBanner {
    required property PlayerUpgradedItemPopup viewModel

    popup: viewModel
    panel: viewModel.panel
    icon: viewModel.image
    text: viewModel.text
}
