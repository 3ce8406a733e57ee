import Game.combat
import Game.ui

GText {
    required property CombatMessage viewModel

    widget: viewModel.text
    font: Theme.small
    height: 24
}
