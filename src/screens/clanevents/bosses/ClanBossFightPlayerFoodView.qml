import Game.clanevents
import Game.ui

GIcon {
    required property ClanBossFightPlayerFood screen

    widget: screen.food
    size: 28
}
