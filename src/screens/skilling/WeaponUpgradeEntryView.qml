import QtQuick
import Game.skilling
import Game.ui

GSlot {
    id: view
    required property WeaponUpgradeEntry screen

    widget: screen.itemImage
    selected: screen.selected

    Accessible.name: Theme.plainText(screen.itemName.text)
    GHint { text: Theme.plainText(view.screen.itemName.text) }
}
