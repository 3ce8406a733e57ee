import QtQuick
import Game.market
import Game.ui

GSlot {
    id: view
    required property ShopPseudoInventoryItem screen

    widget: screen.item
    selected: screen.item.value === 1
    Accessible.name: Theme.accessibleName([screen.name.text, text])

    GHint { text: view.screen.name.text }
}
