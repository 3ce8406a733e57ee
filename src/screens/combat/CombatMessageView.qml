import Game.combat
import Game.ui

GText {
    required property CombatMessage screen

    widget: screen.text
    font: Theme.small
    height: 24
}
