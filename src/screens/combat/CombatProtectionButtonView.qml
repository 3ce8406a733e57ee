import QtQuick
import Game.combat
import Game.ui

GChoice {
    required property CombatProtectionButton screen

    widget: screen.button
    selected: widget.value > 0
    card: true
}
