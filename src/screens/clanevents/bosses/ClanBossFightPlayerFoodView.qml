import Game.clanevents
import Game.ui

GIcon {
    required property ClanBossFightPlayerFood viewModel

    widget: viewModel.food
    size: 28
}
