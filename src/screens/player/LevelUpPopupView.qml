import Game.player
import Game.ui

GBanner {
    required property LevelUpPopup screen

    popup: screen
    panel: screen.panel
    icon: screen.icon
    text: screen.text
}
