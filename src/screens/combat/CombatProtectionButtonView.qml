import QtQuick
import Game.combat
import Game.ui

GChoice {
    required property CombatProtectionButton viewModel

    widget: viewModel.button
    selected: widget.value > 0
    card: true
}
