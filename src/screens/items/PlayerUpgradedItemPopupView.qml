import Game.items
import Game.ui

GBanner {
    required property PlayerUpgradedItemPopup screen

    popup: screen
    panel: screen.panel
    icon: screen.image
    text: screen.text
}
