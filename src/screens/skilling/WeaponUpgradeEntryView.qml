import QtQuick
import Game.skilling
import Game.ui

GSlot {
    required property WeaponUpgradeEntry screen

    widget: screen.itemImage
    selected: screen.selected

    Accessible.name: Theme.plain(screen.itemName.text)
    GHint { text: Theme.plain(screen.itemName.text) }
}
