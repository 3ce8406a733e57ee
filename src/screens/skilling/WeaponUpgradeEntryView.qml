import QtQuick
import Game.skilling
import Game.ui

GSlot {
    id: view
    required property WeaponUpgradeEntry screen

    widget: screen.itemImage
    selected: screen.selected

    Accessible.name: Theme.plain(screen.itemName.text)
    GHint { text: Theme.plain(view.screen.itemName.text) }
}
