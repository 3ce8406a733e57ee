import QtQuick
import Game.market
import Game.ui

GRow {
    required property ShopManagentItemSlotEntry screen

    widget: screen.item
    note: Theme.plainText(screen.amount.text)
    value: Theme.plainText(screen.price.text)
}
